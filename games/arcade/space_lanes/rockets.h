#pragma once

#include "engine/scene/object.h"

namespace vt::space_lanes {

/// A rocket that the garage sells.
struct Rocket {
    const char* name;
    int price;
};
inline constexpr Rocket rockets[] = {{"火苗号", 0},   {"蜜蜂号", 30},  {"鲨鱼号", 60},
                                     {"蝴蝶号", 100}, {"飞龙号", 150}, {"星光号", 250}};

inline constexpr const char* skin_key = "SpaceAdventureSkin";  // the number of the rocket that flies

/// Of an object's children, one for each rocket in their order, shows the one that the player has chosen.
/// What is called "Base" doesn't count and stays.
void show_chosen(const Object& looks);

}  // namespace vt::space_lanes
