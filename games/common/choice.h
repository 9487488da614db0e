#pragma once

#include <iterator>

namespace vt {

/// What a player chose from a list, such as a skin; the first where the list has nothing of that number.
template <class List>
const auto& picked(const List& list, int number) {
    return list[number > 0 && number < static_cast<int>(std::size(list)) ? number : 0];
}

}  // namespace vt
