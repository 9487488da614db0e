#pragma once

#include <vector>

#include "games/arcade_template/orbit/food.h"

/// What is made again and again in a run.
namespace vt::orbit {

/// Of the shop's four.
Object& make_creature(int number);
/// As it stands in the shop.
Object& make_portrait(int number);

std::vector<Template> foods();
std::vector<Template> trees();
Object& make_coin();
Object& make_magnet();
Object& make_star();

}  // namespace vt::orbit
