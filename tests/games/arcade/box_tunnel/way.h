#pragma once

#include <optional>

#include "games/arcade/box_tunnel/layouts.h"

namespace vt::box_tunnel {

/// The way around the tunnel along all four walls, as the box slides to the player's right: from the lower
/// left corner over the floor to the right, up, back along the ceiling, and down.
namespace way {

inline constexpr float length = 8 * ride;

/// Where the middle of the box is after so much of the way.
vec2 place(float at);
float at(vec2 place);
zr_LevelSides side(float at);
/// Where a flip leads.
float opposite(float at);
/// How far it is to a place: below 0 to the left.
float between(float from, float to);

/// Whether a layout leaves a place free for a thing of that half size, whatever moves in it.
bool is_open(const Layout& layout, vec2 place, vec2 half = vec2(box_half));

}  // namespace way

/// What comes next.
struct Coming {
    const Layout* layout = nullptr;
    float ahead = 0;
    std::optional<vec2> item = {};
};

/// What a finger does next.
enum class Move { none, left, right, flip };

/// Gets through whatever comes, by the shortest way to a place with room around it; and takes items for which
/// there is time.
Move next_move(vec2 place, const Coming& next, float units_a_second);

}  // namespace vt::box_tunnel
