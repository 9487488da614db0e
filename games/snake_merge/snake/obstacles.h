#pragma once

#include "engine/model/solid.h"

/// What the snake had better go around: round things, a unit wide, on height 0.
namespace vt::snake::obstacle_models {

Solid stump();
Solid mushroom();
Solid mossy_rock();
Solid small_cactus();
Solid clay_pot();
Solid red_rock();
Solid pumpkin();
Solid moon_lantern();
Solid night_rock();
Solid snowball();
Solid ice_crystal();
Solid frozen_stump();

}  // namespace vt::snake::obstacle_models
