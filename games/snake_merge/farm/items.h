// The three items: what they are called, and what they cost.
#pragma once

#include <string_view>

#include "games/snake_merge/farm/codes.h"
#include "games/snake_merge/farm/game_data.h"

namespace vt::farm {

struct Item {
    const char* name;  // of its object, and in the data
    int code;
    int GV_GameData::*owned;
    const char* key;   // under which that is stored
    const char* plus;  // the object that shows that it can be bought
    int cost;
    const char* shown_name;
    const char* detail;
};

inline constexpr Item items[] = {
    {"allfit", allfit, &GV_GameData::nAllFit, "nAllFit", "redplus1", 200, "全部比赛",
     "可以搭配任何对象组合。\n如果没有可以合成的对象，\n则种植一棵1级植物。"},
    {"bomb", bomb, &GV_GameData::nBomb, "nBomb", "redplus2", 125, "炸弹",
     "移除任何物体。如果是一个动物，\n则把动物变成小坟墓。"},
    {"shove", shove, &GV_GameData::nShove, "nShove", "redplus3", 250, "铲子",
     "挖掉所选物体，并把它作为当前物件，\n可被下次使用。"},
};

/// Null for any other name.
constexpr const Item* find_item(std::string_view name) {
    for (const Item& item : items)
        if (name == item.name) return &item;
    return nullptr;
}

}  // namespace vt::farm
