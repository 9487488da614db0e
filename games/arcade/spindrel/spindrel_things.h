#pragma once

#include <vector>

#include "games/arcade/spindrel/spindrel_food.h"

/// What is made again and again in a run.
namespace vt::spindrel {

/// Of the shop's four.
Object& make_creature(int number);
/// As it stands in the shop.
Object& make_portrait(int number);

std::vector<Template> foods();
std::vector<Template> trees();
Object& make_coin();
Object& make_magnet();
Object& make_star();

}  // namespace vt::spindrel
