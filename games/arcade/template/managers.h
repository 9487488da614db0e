#pragma once

// The whole frame, for the headers of its games.
#include "games/arcade/template/character_manager.h"
#include "games/arcade/template/coin_manager.h"
#include "games/arcade/template/daily_reward_controller.h"
#include "games/arcade/template/game_manager.h"
#include "games/arcade/template/score_manager.h"
#include "games/arcade/template/sound_manager.h"

namespace vt::arcade {

/// What a game's shop is made of: its goods are the characters, the first of them free.
inline Shop::Table shop_table(const Copy& copy, std::vector<Good> goods) {
    return {
        .coins = std::string(copy.coins), .chosen = std::string(copy.character), .goods = std::move(goods)};
}

}  // namespace vt::arcade
