/*
 * Plays small dot-joining boards cell by cell and checks what each stroke leaves behind. level_of
 * turns rows of characters into a level, Game ties that level to a board and its save, and the
 * tests send touches that end in a lift. The lift settles a stroke: cuts into other lines become
 * final then, and undo and hints wait for it. Later tests rebuild boards from the save, first
 * damaged on purpose, then after thousands of random strokes. The last one draws the stored
 * solution of each level in the catalogue.
 */
#include "games/level_packs/connect_dots/board.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <set>
#include <utility>

#include "engine/engine.h"
#include "engine/scene/random.h"
#include "games/level_packs/connect_dots/catalogue.h"
#include "games/level_packs/framework/level_text.h"
#include "tests/paths.h"

namespace vt::connect_dots {
namespace {

using testing::ElementsAre;
using Pos = LinePuzzleGame_CellPos;

/// A level of open cells whose lines go along each row, up to blocks (#) and missing cells (blanks).
LinePuzzleGame_LevelData level_of(const std::vector<std::string>& rows) {
    std::string cells, lines;
    for (std::size_t row = 0; row < rows.size(); ++row) {
        std::string kinds, path;
        for (std::size_t col = 0; col < rows[row].size(); ++col) {
            const char kind = rows[row][col];
            kinds += (col ? "," : "") + std::string(kind == '#' ? "1" : kind == ' ' ? "2" : "0");
            if (kind == '.')
                path += (path.empty() ? "" : ",") + std::to_string(row) + "," + std::to_string(col);
            // A run of open cells ends at a block, a missing cell or the last column, and only
            // then is written out as a line. So "...#..." gives two lines, columns 0 to 2 and 4 to
            // 6. An empty path is skipped, or two blocks in a row would add a line without cells.
            if (path.empty() || (kind == '.' && col + 1 < rows[row].size())) continue;
            lines += (lines.empty() ? "[" : ",[") + path + "]";
            path.clear();
        }
        cells += (row ? ",[" : "[") + kinds + "]";
    }
    // The column count comes from the first row alone, so the rows passed in must be equally long
    // and there must be at least one.
    return LinePuzzleGame_LevelData::from_text("test", "test\n{\"rows\":" + std::to_string(rows.size()) +
                                                           ",\"cols\":" + std::to_string(rows[0].size()) +
                                                           ",\"cells\":[" + cells + "],\"line_coords\":[" +
                                                           lines + "]}");
}

struct Game {
    explicit Game(const std::vector<std::string>& rows) : level(level_of(rows)), board(level, saved) {}
    /// A stroke of the finger through these cells.
    bool draw(const CellPositions& cells) {
        // Ends with the finger up. Tests that look at a board in the middle of a stroke call touch
        // themselves.
        for (const Pos cell : cells) board.touch(cell);
        return board.lift();
    }
    // The cells run from the dot the line grows out of to its open end, followed by the opposite
    // dot even while a gap remains between them.
    const CellPositions& line(int index) const { return board.lines()[index].cells; }

    // Members are initialized in the order of declaration, so the level and the save must stand
    // before the board that is built from them.
    LinePuzzleGame_LevelData level;
    LevelSaveData saved;
    Board board;
};

TEST(LineBoard, AFastFingerGoesAlongTheLongerWayAndStopsBesideWhatIsInTheWay) {
    Game game({"....", "....", "...."});
    game.board.touch({0, 0});
    game.board.touch({1, 2});
    // From (0,0) to (1,2) is two columns but one row, so the stroke first goes right to (0,2) and
    // then down.
    EXPECT_THAT(game.line(0), ElementsAre(Pos{0, 0}, Pos{0, 1}, Pos{0, 2}, Pos{1, 2}, Pos{0, 3}));
    game.board.touch({1, 0});  // a dot of another line
    EXPECT_EQ(game.board.lines()[0].head(), (Pos{1, 1}));
    game.board.touch({0, 1});  // back over itself
    EXPECT_THAT(game.line(0), ElementsAre(Pos{0, 0}, Pos{0, 1}, Pos{0, 3}));

    Game blocked({"...", "...", "#..", " .."});
    blocked.board.touch({0, 0});
    // Straight down lies (1,0), a dot of the second line, so the stroke steps aside to (0,1) and
    // gets as far as (1,1).
    blocked.board.touch({3, 1});
    EXPECT_EQ(blocked.board.lines()[0].head(), (Pos{1, 1}));  // below lies a dot
}

TEST(LineBoard, ALineThatIsTakenHoldOfKeepsItsLongerPart) {
    Game game({"..........", ".........."});
    const Pos left{0, 0}, right{0, 9};
    game.draw({left, right});
    EXPECT_TRUE(game.board.lines()[0].joined());
    // Up to column 3 there are 4 cells from the left dot but 7 from the right one, so the right
    // part stays and the order of the cells turns round.
    game.board.touch({0, 3});  // in the first half: what remains grows out of the far dot
    EXPECT_THAT(game.line(0),
                ElementsAre(right, Pos{0, 8}, Pos{0, 7}, Pos{0, 6}, Pos{0, 5}, Pos{0, 4}, Pos{0, 3}, left));
    game.board.lift();

    Game half({"..........", ".........."});
    half.draw({left, right});
    // Here the left part has 6 cells and the right one 5, so the line keeps its direction.
    half.board.touch({0, 5});
    EXPECT_THAT(half.line(0),
                ElementsAre(left, Pos{0, 1}, Pos{0, 2}, Pos{0, 3}, Pos{0, 4}, Pos{0, 5}, right));
    half.board.lift();
    half.board.touch(right);  // a dot begins anew
    EXPECT_THAT(half.line(0), ElementsAre(right, left));
}

TEST(LineBoard, ACrossingCutsWhenTheFingerLifts) {
    // A line of 8 cells, and one that goes down through it.
    const auto level = [] {
        return LinePuzzleGame_LevelData::from_text(
            "test",
            "test\n{\"rows\":3,\"cols\":8,\"cells\":[[2,2,0,2,2,2,2,2],[0,0,0,0,0,0,0,0],[2,0,0,0,2,2,2,2]],"
            "\"line_coords\":[[1,0,1,1,1,2,1,3,1,4,1,5,1,6,1,7],[2,1,2,2,2,3],[0,2]]}");
    };
    EXPECT_THROW(level(), level_packs::LevelTextError);  // a line of one cell

    Game game({"........", "........", "........"});
    game.draw({{1, 0}, {1, 7}});
    game.board.touch({0, 0});
    game.board.touch({0, 2});
    // The crossing at (1,2) leaves 2 cells on the left and 5 on the right. The shorter left part
    // is cut along with the crossed cell, so (1,1) belongs to no line for now.
    game.board.touch({1, 2});
    EXPECT_TRUE(game.board.lines()[1].is_cut(1) && game.board.lines()[1].is_cut(2));
    EXPECT_EQ(game.board.at({1, 1}).line, -1);
    EXPECT_EQ(game.board.at({1, 2}).line, 0);
    game.board.touch({0, 2});  // back before lifting: the other line is whole again
    EXPECT_EQ(game.board.at({1, 1}).line, 1);
    game.board.touch({1, 2});
    game.board.lift();
    EXPECT_THAT(game.line(1), ElementsAre(Pos{1, 7}, Pos{1, 6}, Pos{1, 5}, Pos{1, 4}, Pos{1, 3}, Pos{1, 0}));
    EXPECT_FALSE(game.board.lines()[1].joined());

    // One that isn't joined loses all up to its open end, here its whole path.
    Game open({"......", "......"});
    open.draw({{1, 0}, {1, 3}});
    open.draw({{0, 0}, {0, 1}, {1, 1}});
    EXPECT_THAT(open.line(1), ElementsAre(Pos{1, 0}, Pos{1, 5}));

    // Until then its cells count for both lines, which makes no full board.
    Game full({"....", "...."});
    full.draw({{0, 0}, {0, 3}});
    // All 8 cells are covered, but the stroke crosses the first line at (0,1) and (0,2) and hasn't
    // been lifted. The percentage stays below 100 so that a cut still pending can't pass for a
    // full board.
    for (const Pos cell : CellPositions{{1, 0}, {1, 1}, {0, 1}, {0, 2}, {1, 2}}) full.board.touch(cell);
    EXPECT_EQ(full.board.fill_percent(), 99);
}

TEST(LineBoard, MovesCountLinesAndUndoGoesOneStepBack) {
    Game game({"....", "...."});
    game.draw({{0, 0}, {0, 1}});
    EXPECT_TRUE(game.draw({{0, 1}, {0, 2}}));  // the same line again
    EXPECT_EQ(game.board.moves(), 1);
    EXPECT_TRUE(game.board.lines()[0].joined());  // though the finger never touched the dot
    // The lift returns false because the line covers the same cells as before; the direction it
    // was drawn in makes no difference.
    EXPECT_FALSE(game.draw({{0, 3}, {0, 0}}));    // the same cells from the other end
    EXPECT_EQ(game.board.joined_lines(), 1);
    EXPECT_EQ(game.board.fill_percent(), 50);
    game.draw({{1, 3}, {1, 2}});
    EXPECT_EQ(game.board.moves(), 2);
    game.board.touch({1, 3});
    game.board.undo();  // not while a finger draws
    EXPECT_EQ(game.board.moves(), 2);
    game.board.touch({1, 2});
    game.board.lift();
    // The stroke before this changed nothing, so it left no step of its own, and undo takes back
    // the second line. After that one step there is nothing more to undo.
    game.board.undo();
    EXPECT_EQ(game.board.moves(), 1);
    EXPECT_FALSE(game.board.can_undo());
    EXPECT_THAT(game.line(1), ElementsAre(Pos{1, 0}, Pos{1, 3}));
}

TEST(LineBoard, AHintIsOneMoveAndStaysThroughAReset) {
    Game game({"....", "...."});
    game.board.touch({0, 0});
    // No hint is given while a finger is down; -1 stands for no line.
    EXPECT_EQ(game.board.hint(), -1);
    game.board.lift();
    // A line through another's cells, which the hint clears.
    game.draw({{0, 0}, {1, 1}, {1, 2}});
    const int line = game.board.hint();
    EXPECT_EQ(game.board.moves(), 2);
    EXPECT_TRUE(game.board.is_hinted(line));
    EXPECT_TRUE(game.board.lines()[line].joined());
    // level_of numbers the lines row by row, so in this level the index of a line is also its row.
    game.draw({{line, 1}});  // an edit of the same line right after it counts nothing
    EXPECT_EQ(game.board.moves(), 2);
    game.board.reset();
    // Only the hinted line is left, whole again: 4 of 8 cells, and its hint still counts as one
    // move.
    EXPECT_EQ(game.board.moves(), 1);
    EXPECT_EQ(game.board.joined_lines(), 1);
    EXPECT_EQ(game.board.fill_percent(), 50);
}

TEST(LineBoard, ASavedBoardComesBackUnlessItDoesNotFit) {
    Game game({"....", "...."});
    game.draw({{0, 0}, {0, 2}});
    game.draw({{1, 3}, {1, 2}});
    const LevelSaveData good = game.saved;
    // Takes the save by value, because building a board from one that doesn't fit changes it. The
    // sum packs three results into one number.
    const auto restored = [&game](LevelSaveData saved) {
        Board board(game.level, saved);
        return board.joined_lines() * 100 + board.fill_percent() + (saved.numMoves == 2 ? 1000 : 0);
    };
    // One joined line gives 100, 6 covered cells of 8 give 75, and the 2 moves that were kept give
    // 1000. The untouched dot at (1,0) doesn't count as covered.
    EXPECT_EQ(restored(good), 1175);
    const std::vector<std::function<void(LevelSaveData&)>> damages = {
        [](LevelSaveData& saved) { saved.placedLineSegments.pop_back(); },
        [](LevelSaveData& saved) {
            saved.placedLineSegments[0][1] = {-1, 0};
        },
        [](LevelSaveData& saved) {
            // (0,2) is no neighbour of the line's first cell (0,0), so the path has a gap.
            saved.placedLineSegments[0][1] = {0, 2};
        },
        [](LevelSaveData& saved) {
            // This one is a neighbour of (0,0), but it is a dot of the other line.
            saved.placedLineSegments[0][1] = {1, 0};
        },
        [](LevelSaveData& saved) { saved.placedLineSegments[1] = {}; },
        [](LevelSaveData& saved) {
            saved.placedLineSegments[1][0] = {0, 3};
        },
        [](LevelSaveData& saved) { saved.hintLineIndices = {2}; },
        [](LevelSaveData& saved) { saved.numMoves = -1; },
    };
    for (const auto& damage : damages) {
        LevelSaveData saved = good;
        damage(saved);
        // Zero means that the move count is gone too: one bad entry drops the whole save, not just
        // the line it is in.
        EXPECT_EQ(restored(saved), 0);
    }
}

TEST(LineBoard, WildFingersLeaveTheBoardAsItIsSaved) {
    Random::seed(7);
    Game game({".......", "...#...", ".......", "... ...", ".......", "......."});
    for (int stroke = 0; stroke < 3000; ++stroke) {
        const int moves = Random::range(1, 9);
        for (int i = 0; i < moves; ++i) game.board.touch({Random::range(0, 6), Random::range(0, 7)});
        game.board.lift();
        // These come after the lift, since undo and hint do nothing during a stroke.
        if (Random::chance(0.05f)) game.board.undo();
        if (Random::chance(0.02f)) game.board.hint();
        if (Random::chance(0.01f)) game.board.reset();
        // Works on a copy, so that a save the board turns down doesn't alter the running game. A
        // changed move count in the copy then gives the refusal away.
        LevelSaveData saved = game.saved;
        const Board restored(game.level, saved);
        ASSERT_EQ(saved.numMoves, game.saved.numMoves) << "the saved board does not fit";
        ASSERT_EQ(restored.joined_lines(), game.board.joined_lines());
        for (std::size_t line = 0; line < restored.lines().size(); ++line) {
            CellPositions cells = game.line(static_cast<int>(line));
            // A restored line may start at the other dot than the one the finger drew it from. The
            // same cells in reverse are the same line.
            if (cells.front() != restored.lines()[line].cells.front())
                std::reverse(cells.begin(), cells.end());
            ASSERT_EQ(restored.lines()[line].cells, cells);
        }
    }
}

TEST(LineLevels, AreWholeAndWonByTheirSolutions) {
    const Engine engine({.visible = false, .assets = paths::assets});
    std::set<std::string> ids;
    int levels = 0;
    for (const BundleInfo& bundle : catalogue())
        for (PackInfo pack : bundle.packInfos)
            for (LinePuzzleGame_LevelData& level : pack.LevelDatas()) {
                ASSERT_TRUE(level.readable()) << pack.packId << " " << level.LevelIndex;
                EXPECT_TRUE(ids.insert(level.Id()).second) << level.Id();
                LevelSaveData saved;
                Board board(level, saved);
                for (const CellPositions& line : level.LinePositions()) {
                    EXPECT_GE(line.size(), 3u) << level.Id();
                    for (const Pos cell : line) board.touch(cell);
                    board.lift();
                }
                EXPECT_TRUE(board.solved()) << level.Id();
                EXPECT_EQ(board.fill_percent(), 100) << level.Id();
                // One move for each line also shows that no solution line needs a second stroke.
                EXPECT_EQ(board.moves(), static_cast<int>(level.LinePositions().size())) << level.Id();
                ++levels;
            }
    // Without a fixed count, an empty or shortened catalogue would pass, since the loop would just
    // check fewer levels.
    EXPECT_EQ(levels, 250);
}

}  // namespace
}  // namespace vt::connect_dots
