#pragma once

#include <vector>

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

/// Shows the one of these skins that the player has chosen.
void show_skin(const std::vector<Ref<Object>>& skins);

}  // namespace vt::space_lanes
