#pragma once

#include <algorithm>
#include <iterator>
#include <string>

#include "engine/platform/log.h"

namespace vt {

/// The number that a player chose, such as a map's, among so many things; the nearest, and a line in the log,
/// where there is none of that number.
inline int known_choice(int number, int count) {
    const int nearest = std::clamp(number, 0, std::max(count - 1, 0));
    if (nearest != number)
        log_error("there is no choice " + std::to_string(number) + ": " + std::to_string(nearest) +
                  " takes its place");
    return nearest;
}

/// What a player chose from a list, such as a skin; the first, and a line in the log, where the list has
/// nothing of that number.
template <class List>
const auto& picked(const List& list, int number) {
    const bool known = number >= 0 && number < static_cast<int>(std::size(list));
    if (!known) log_error("there is no choice " + std::to_string(number) + ": the first one takes its place");
    return list[known ? number : 0];
}

}  // namespace vt
