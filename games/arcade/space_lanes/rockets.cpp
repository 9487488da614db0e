/*
 * Shows the child that belongs to the stored rocket number and hides the others.
 */
#include "games/arcade/space_lanes/rockets.h"

#include <algorithm>
#include <iterator>

#include "engine/storage/preferences.h"

namespace vt::space_lanes {

void show_chosen(const Object& looks) {
    const int last = static_cast<int>(std::size(rockets)) - 1;
    // A stored number out of range still shows a rocket: 9 becomes 5, the last.
    const int chosen = std::clamp(Preferences::integer(skin_key), 0, last);
    int number = 0;
    for (const auto& look : looks.children())
        if (look->name() != "Base") look->set_active(number++ == chosen);
}

}  // namespace vt::space_lanes
