#pragma once

#include "games/level_packs/color_sort_puzzle/score.h"

namespace vt::color_sort {

/// The treat that a level brings, which its field in the list then bears.
std::shared_ptr<const Picture> treat_of(int level);

/// What shows when the level is won: its treat and its stars; after the last level all treats.
void build_win_card(Object& canvas, ColorSortPuzzleGameManager& manager, const Goal& goal);

}  // namespace vt::color_sort
