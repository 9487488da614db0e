#pragma once

#include "engine/draw/color.h"
#include "engine/scene/object.h"

/// What the player sees happen: for looks only.
namespace vt::spindrel {

/// The creature has eaten a food, one of so many in a row, or picked up a coin.
void show_bite(Object& food, Object& creature, int in_a_row);
void show_coin(Object& coin);
/// So many foods were eaten in a row.
void show_feast(const Object& creature, int in_a_row);
/// Missed food trembles while it swells, and has gone bad.
void show_swelling(Object& food, float seconds);
void show_gone_bad(Object& enemy);
/// The creature has been around the planet once more.
void show_lap(Object& creature, int laps);
/// A star wakes.
void show_waking(Object& star);
/// An enemy bursts.
void show_burst(vec3 place, const Color& crumbs);
/// What touched the creature stays for a while as a frown in a cloud.
void show_culprit(Object& enemy);
void show_splash(vec3 place);
/// The creature takes off or comes down.
void show_dust(vec3 place);

}  // namespace vt::spindrel
