#pragma once

#include <iterator>
#include <string>

#include "engine/platform/log.h"

namespace vt {

/// What a player chose from a list, such as a skin; the first, and a line in the log, where the list has
/// nothing of that number.
template <class List>
const auto& picked(const List& list, int number) {
    const bool known = number >= 0 && number < static_cast<int>(std::size(list));
    if (!known) log_error("there is no choice " + std::to_string(number) + ": the first one takes its place");
    return list[known ? number : 0];
}

}  // namespace vt
