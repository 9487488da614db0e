#pragma once

#include "engine/draw/color.h"
#include "engine/scene/object.h"

/// What the player sees happen: for looks only.
namespace vt::orbit {

/// The creature has eaten a food, or picked up a coin.
void show_bite(Object& food, Object& creature);
void show_coin(Object& coin);
/// Missed food trembles while it swells, and has gone bad.
void show_swelling(Object& food, float seconds);
void show_gone_bad(Object& enemy);
/// A star wakes.
void show_waking(Object& star);
/// An enemy bursts.
void show_burst(vec3 place, const Color& crumbs);
/// An enemy vanishes.
void show_vanishing(const Object& enemy);
void show_splash(vec3 place);
/// The creature takes off or comes down.
void show_dust(vec3 place);

}  // namespace vt::orbit
