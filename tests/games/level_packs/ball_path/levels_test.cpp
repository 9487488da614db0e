// The rules, and that all levels keep what the game promises.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <set>
#include <sstream>

#include "games/level_packs/framework/level_text.h"
#include "tests/games/level_packs/ball_path/levels.h"

namespace vt::ball_path {
namespace {

using testing::HasSubstr;

/// Of the tiles row by row.
Board board_of(const std::string& tiles, int columns, int rows) {
    // Builds the text of a level and has the real reader parse it, so the tests use the same
    // notation as the packs. The tiles "S> G<" of a 2 by 1 board become "test 2 1 S> G< S> G< 0
    // 0", where the zeros stand for two empty lists of moves.
    std::istringstream words(tiles);
    std::string text = "test " + std::to_string(columns) + " " + std::to_string(rows);
    for (int row = 0; row < rows; ++row) {
        std::string line;
        for (int column = 0; column < columns; ++column) {
            std::string word;
            words >> word;
            line += " " + word;
        }
        text += line + line;  // a level has two boards side by side
    }
    return read_levels(text + " 0 0").at(0).start;
}

TEST(BallBoard, ATrackIsWholeOnlyWhenItEndsAtTheGoal) {
    EXPECT_EQ(board_of("S> -* 7  . G> J*", 3, 2).stars(), 2);
    // Cells are column first, then row: the track runs right along the top, down at the corner and
    // back left into the goal.
    EXPECT_EQ(board_of("S> - 7  . G> J", 3, 2).track(),
              (std::vector<Cell>{{0, 0}, {1, 0}, {2, 0}, {2, 1}, {1, 1}}));
    const char* broken[] = {
        "S> - 7  . - J",   // leads out of the tiles
        "S> - 7  . G< J",  // past the goal's end
        "S> - |  . G> J",  // a tile lies the wrong way
        "S> . 7  . G> J",  // a gap
        "S> - -  . G> J",  // into the rim
        "S> G> -  . - J",  // the goal shows its back
        "- - 7  . G> J",   // no start
    };
    for (const char* rows : broken) EXPECT_FALSE(board_of(rows, 3, 2).complete()) << rows;
}

TEST(BallBoard, TilesSlideIntoFreeCellsAndTurnClockwise) {
    // '@' marks a tile that turns and '!' one that is fixed. The last tile has both, and the cell
    // above it is free, so only its being fixed can forbid the slide up.
    Board board = board_of("L@ . #! F!@", 2, 2);
    EXPECT_TRUE(board.accepts({{0, 0}, Way::right}));
    EXPECT_FALSE(board.accepts({{0, 0}, Way::up})) << "the rim";
    EXPECT_FALSE(board.accepts({{0, 0}, Way::down})) << "another tile";
    EXPECT_FALSE(board.accepts({{1, 1}, Way::up})) << "it is screwed down";
    EXPECT_TRUE(board.accepts({{1, 1}, Way::none})) << "and may turn all the same";
    EXPECT_FALSE(board.accepts({{1, 0}, Way::left})) << "nothing is there";
    board.make({{0, 0}, Way::right});
    EXPECT_TRUE(board.is_free({0, 0}));
    std::vector<Kind> kinds;
    // Four quarter turns bring the tile back to the kind it began with.
    for (int i = 0; i < 4; ++i) {
        board.make({{1, 0}, Way::none});
        kinds.push_back(board.at({1, 0}).kind);
    }
    EXPECT_EQ(kinds, (std::vector{Kind::right_down, Kind::down_left, Kind::left_up, Kind::up_right}));
}

TEST(BallLevels, AMistakeIsNamed) {
    const auto message = [](const char* text) -> std::string {
        try {
            read_levels(text);
        } catch (const level_packs::LevelTextError& error) {
            return error.what();
        }
        // Returned when the text was accepted; it contains none of the expected pieces, so a
        // missing error fails the test.
        return "none";
    };
    EXPECT_THAT(message("A 2 1 S> G< S> X< 0 0"), HasSubstr("X<"));
    EXPECT_THAT(message("A 2 1 S> G<? S> G< 0 0"), HasSubstr("G<?"));
    EXPECT_THAT(message("A 9 1 S> G<"), HasSubstr("9"));
    // Column c doesn't exist on a board two cells wide.
    EXPECT_THAT(message("A 2 1 S> G< S> G< 1 c1> 0"), HasSubstr("c1"));
    EXPECT_THAT(message("A 2 1 S> G< S> G< 1 a1x 0"), HasSubstr("a1x"));
    EXPECT_THAT(message("A 2 1 S> G<"), HasSubstr("ends"));
}

/// Makes the moves; the track may be whole after the last one only.
Board play(const Level& level, const std::vector<Move>& moves) {
    Board board = level.start;
    for (const Move& move : moves) {
        // Checked before each move, since the ball sets off as soon as the track is whole and the
        // remaining moves could no longer be made.
        EXPECT_FALSE(board.complete()) << level.name << ": the ball rolls too early";
        EXPECT_TRUE(board.accepts(move)) << level.name;
        board.make(move);
    }
    EXPECT_TRUE(board.complete()) << level.name;
    return board;
}

// What a pack promises about its levels; all ranges include both ends.
struct Pack {
    const char* name;
    std::size_t levels;
    int free_least, free_most;
    std::size_t least, most;  // moves
};

TEST(BallLevels, EachCanBeSolvedAsItsTextSays) {
    // Lives outside the loop over the packs, so a board that comes again in another pack is found
    // too.
    std::set<std::string> boards;
    for (const Pack& pack : {Pack{"LP1", 40, 2, 3, 1, 6},
                             {"LP2", 40, 2, 2, 5, 10},
                             {"LP3", 40, 1, 2, 8, 14},
                             {"LP4", 40, 1, 2, 10, 18},
                             {"RP1", 20, 2, 3, 2, 8},
                             {"RP2", 20, 1, 2, 6, 14}}) {
        const auto levels = levels_of(pack.name);
        ASSERT_EQ(levels.size(), pack.levels);
        for (std::size_t i = 0; i < levels.size(); ++i) {
            const Level& level = levels[i];
            SCOPED_TRACE(level.name);
            // Names count from 1, as in "LP1_level-1". The play tests cut the number out of them
            // and use them as keys in the saved data.
            EXPECT_EQ(level.name, std::string(pack.name) + "_level-" + std::to_string(i + 1));
            const auto count = [&](auto which) {
                const auto& tiles = level.start.tiles();
                // Only the first cells().count() tiles belong to the board, so the count must not
                // run to the end of the container.
                return std::count_if(tiles.begin(), tiles.begin() + level.start.cells().count(), which);
            };
            EXPECT_EQ(count([](Tile tile) { return is_start(tile.kind); }), 1);
            EXPECT_EQ(count([](Tile tile) { return is_goal(tile.kind); }), 1);
            EXPECT_EQ(count([](Tile tile) { return tile.star; }), 3);
            const auto free = count([](Tile tile) { return tile.kind == Kind::free; });
            EXPECT_TRUE(free >= pack.free_least && free <= pack.free_most) << free;
            EXPECT_TRUE(level.quickest.size() >= pack.least && level.quickest.size() <= pack.most);
            EXPECT_LE(level.all_stars.size(), 2 * level.quickest.size());
            // The quickest way has to pass at least one star; the other one, at most twice as
            // long, has to pass all three and end on exactly the board given in the text.
            EXPECT_GE(play(level, level.quickest).stars(), 1);
            const Board solved = play(level, level.all_stars);
            EXPECT_EQ(solved, level.solved);
            EXPECT_EQ(solved.stars(), 3);
            // Written without name and moves, so two levels with the same start are equal however
            // else they differ.
            EXPECT_TRUE(boards.insert(write_level({"", level.start, level.start, {}, {}})).second) << "twice";
        }
    }
}

/// What matters for the track, for a set of boards.
std::string key_of(const Board& board) {
    // One character per cell: the kind in the low four bits, then a bit for fixed and one for
    // turning. Kind 3 on a fixed tile that doesn't turn gives 3 + 16 = 19. Stars are left out
    // because they don't decide whether the track is whole, so boards that differ in them alone
    // count as one.
    std::string key;
    for (const Cell cell : board.cells())
        key += static_cast<char>(static_cast<int>(board.at(cell).kind) | board.at(cell).fixed << 4 |
                                 board.at(cell).turns << 5);
    return key;
}

/// All boards after one move more, but for those that were seen.
std::vector<Board> after_a_move(const std::vector<Board>& boards, std::set<std::string>& seen) {
    // One step of a breadth-first search. `seen` is kept over all steps, so a board reached
    // earlier, and thus in no more moves, isn't followed again; without that the number of boards
    // would explode.
    std::vector<Board> next;
    for (const Board& board : boards)
        for (const Cell cell : board.cells())
            for (const Way way : {Way::none, Way::up, Way::down, Way::left, Way::right}) {
                if (!board.accepts({cell, way})) continue;
                Board moved = board;
                moved.make({cell, way});
                if (seen.insert(key_of(moved)).second) next.push_back(moved);
            }
    return next;
}

TEST(BallLevels, NoneCanBeFinishedInFewerMoves) {
    for (const char* pack : {"LP1", "LP2"})  // the others take long
        for (const Level& level : levels_of(pack)) {
            std::set<std::string> seen{key_of(level.start)};
            std::vector<Board> boards{level.start};
            // At the head of round n, `boards` holds what takes exactly n moves to reach. For a
            // level with a quickest way of 3, the boards after 0, 1 and 2 moves are searched; that
            // 3 are enough is shown by playing them in the test above.
            for (std::size_t moves = 0; moves < level.quickest.size(); ++moves) {
                EXPECT_TRUE(std::none_of(boards.begin(), boards.end(), std::mem_fn(&Board::complete)))
                    << level.name << " in " << moves;
                boards = after_a_move(boards, seen);
            }
        }
}

}  // namespace
}  // namespace vt::ball_path
