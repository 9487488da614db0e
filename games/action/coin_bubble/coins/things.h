#pragma once

#include <vector>

#include "games/action/coin_bubble/coins/player.h"
#include "games/action/coin_bubble/coins/records.h"

/// The things of the coin-collecting game, as they are made.
namespace vt::coin_bubble {

enum Powerup { double_points, fast_feet, giant_size };
inline constexpr const char* powerup_pictures[] = {"double", "wings", "giant"};

DBXPlayer& make_player();
/// All that may lie on the ground, and all that may wander on it.
std::vector<DBXSpawn> all_items();
std::vector<DBXSpawn> all_creatures();
/// A ring on the ground where the player points.
Object& make_mark();
/// Sand blows over the ground, before a new game.
Object& make_gust();
/// The moving lines on the ground, and what lies and sits around it.
void make_ground(const GameArea& area);

}  // namespace vt::coin_bubble
