#pragma once

#include "engine/draw/color.h"
#include "engine/scene/object.h"

namespace vt::twin_ball {

/// A ball bursts: splinters in its colour, and the view shakes.
void make_burst(vec3 place, const Color& color);
/// The balls take a new colour.
void make_color_splash(vec3 place, const Color& color);
/// A pickup is taken.
void make_sparkle(vec3 place);
/// Shrinks away, and takes no more presses.
void close_panel(Object& panel);
/// The balls roll together over that screen: the scene is about to change.
void make_transition(Object& screen, float seconds);

}  // namespace vt::twin_ball
