#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "games/level_packs/ball_path/ball_board.h"

namespace vt::ball_path {

/// A level as it is stored: two boards side by side, the start and a solution with all stars on its track,
/// and two ways from the one on:
///
///     LP1_level-7 3 3
///     S>!  .    7     S>!  -*   7*
///     L    #    -     .    #    L*  ...
///     2 b2^ a3>
///     3 ...
///
/// `- | L F 7 J` are tracks with the ends that they look like, `S>` starts to the right, `G<` is a goal that
/// is entered from the left, `#` is solid, `.` free. Marks behind them: `!` does not slide, `@` turns, `*`
/// bears a star. A move names column and row and where the tile slides; `@` turns it.
struct Level {
    std::string name;
    Board start;
    Board solved;
    std::vector<Move> quickest;   // the fewest moves that finish a track
    std::vector<Move> all_stars;  // the fewest to the solved board
};

/// All levels of a text; throws a LevelTextError that names the level and what is wrong with it.
std::vector<Level> read_levels(std::string_view text);
std::string write_level(const Level& level);

}  // namespace vt::ball_path
