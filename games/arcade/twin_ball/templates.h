// Makes the balls, and what glides down to them.
#pragma once

#include "games/arcade/twin_ball/balls.h"
#include "games/arcade/twin_ball/sections.h"

namespace vt::twin_ball {

constexpr float rail = 5;  // how far to both sides the way ends

/// `place` is its middle, in the world.
Object& make_section(const Section& section, Object& course, float place);
/// A band from rail to rail.
Object& make_finish(Object& course, float place);
Object& make_pickup();
void make_rails();
/// Dresses an object as a ball, at that height.
void make_ball(PR_PlayerController& ball, float height);

}  // namespace vt::twin_ball
