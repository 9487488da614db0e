#pragma once

#include <string>
#include <string_view>

#include "engine/scene/object.h"

namespace vt::duel {

/// What is drawn over what.
namespace depth {
inline constexpr int floor = -20, zone = -10, walls = 0, figure = 10, bar = 20, bullet = 25, burst = 30;
}

/// The screen that an object belongs to. What comes into being there goes with it.
Object& screen_of(Object& object);
/// A copy of a template on the screen of `near`.
Object& spawn(std::string_view name, Object& near, vec2 place, float degrees = 0);

/// A canvas that stands in the world. `size` in units of the world; its own are hundredths of them.
inline constexpr float canvas_unit = 0.01f;
Object& add_world_canvas(Object& parent, std::string name, vec2 size, int order);

/// What a gun spits out in that direction, for a moment.
void flash(Object& near, vec2 place, float degrees);
/// A blast that wide, to be seen for a second on the screen of `near`.
void explode(Object& near, vec2 place, float width, float degrees = 0);
/// Pieces that fly off a wall along its whole length.
void splinter(Object& wall, float length);

}  // namespace vt::duel
