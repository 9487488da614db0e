// Plays through the program's own input, and compares the pieces on the screen with a position of its own.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <random>

#include "games/board/chess/search_engine.h"
#include "tests/app/script.h"

namespace vt::chess {
namespace {

using testing::HasSubstr;
using testing::Not;

// The index is the piece id that board() writes into its cells, so the order has to match the ids.
constexpr const char* names[] = {"",      "b_jiang", "b_ju",   "b_ma",    "b_pao",
                                 "b_shi", "b_xiang", "b_bing", "r_shuai", "r_ju",
                                 "r_ma",  "r_pao",   "r_shi",  "r_xiang", "r_bing"};

std::string name(ChessSteps cell) {
    return "Item[" + std::to_string(cell.x) + "," + std::to_string(cell.y) + "]";
}

// The fixture is built anew for each test, so each has its own program in `game`. begin() comes
// first: the other helpers work on a game that is already open.
class ChineseChessPlay : public testing::Test {
  protected:
    // The mode's button must be on the screen already. With a level given, the same spot is tapped
    // twice before the level is clicked, so the button is copied before the first tap.
    void begin(const char* mode, const char* level = nullptr) {
        game.seconds(0.8);
        const Seen button = *game.find(mode);
        game.tap(button.x, button.y);
        game.frames(6);
        if (level) game.tap(button.x, button.y);  // a second tap chooses no level
        game.seconds(0.5);
        if (level) game.click(level);
        game.seconds(1.5);
    }
    void press(ChessSteps cell) {
        game.click(name(cell));
        game.frames(2);
    }
    void move(const Move& move) {
        press(move.from);
        press(move.to);
        game.frames(2);
    }

    /// The pieces as they stand on their cells.
    Position board() {
        Position::Cells cells{};
        for (const Seen& part : game.look()) {
            const std::size_t item = part.path.find("/Item[");
            int x = 0, y = 0;
            if (item == part.path.npos || std::sscanf(part.path.c_str() + item, "/Item[%d,%d]/", &x, &y) != 2)
                continue;
            for (int id = 1; id <= 14; ++id)
                if (part.name == names[id]) {
                    EXPECT_EQ(cells[x][y], 0) << "two pieces on a cell";
                    EXPECT_GT(part.width, 10) << part.path << " can't be seen";
                    cells[x][y] = id;
                }
        }
        return Position(cells);
    }
    std::string tip() { return game.text("tipUIText"); }
    void wait_for_reply() {
        // Waits for at most 600 times 10 frames and doesn't fail when they run out; the caller's
        // next check has to notice. It returns at once if the tip is already another one.
        for (int i = 0; i < 600 && tip() == "对方正在思考"; ++i) game.frames(10);
    }
    int count(const std::string& marker) {
        int found = 0;
        for (const Seen& part : game.look()) found += part.name == marker && part.x > 0;
        return found;
    }

    Script game{{"ChineseChess", "--size", "400x300"}};
};

/// Takes the king where it can: the search finds a later capture as good. Else red's best move by the same
/// search: the board is turned for it.
Move red_choice(const Position& position, int level) {
    std::vector<Move> moves;
    CreatePossibleMove(position, red, moves);
    for (const Move& move : moves)
        if (position.at(move.to) == b_jiang) return move;
    Position::Cells turned{};
    for (int x = 0; x < rows; ++x)
        for (int y = 0; y < columns; ++y) {
            const int id = position.at({x, y});
            // Colours are swapped by 7 and rows mirrored, while columns stay: id 9 on (9, 1)
            // becomes id 2 on (0, 1). That is why only the rows are turned back in the answer.
            turned[rows - 1 - x][y] = id == 0 ? 0 : id <= 7 ? id + 7 : id - 7;
        }
    ChineChessSearchEngine engine;
    engine.SearchAGoodMove(Position(turned), level);
    while (!engine.think(100000)) {
    }
    const Move& best = *engine.best();
    return {{rows - 1 - best.from.x, best.from.y}, {rows - 1 - best.to.x, best.to.y}};
}

TEST_F(ChineseChessPlay, TwoPeopleMoveCaptureAndTakeBack) {
    begin("PVPMode");
    EXPECT_EQ(board(), Position());
    EXPECT_EQ(tip(), "红方走");

    press({9, 1});
    game.frames(2);
    // These are (7, 2) and (7, 0); the piece on (9, 2) bars the way to (8, 3).
    EXPECT_EQ(count("canMovePosUIGo"), 2);
    press({5, 5});  // a horse can't go there, and stays selected
    EXPECT_EQ(count("canMovePosUIGo"), 0);
    press({7, 2});
    game.frames(2);
    Position expected;
    expected.MakeMove({{9, 1}, {7, 2}});
    EXPECT_EQ(board(), expected);
    EXPECT_EQ(tip(), "黑方走");
    EXPECT_EQ(count("lastPosUIGo"), 1);

    move({{6, 0}, {5, 0}});  // it isn't red's turn
    EXPECT_EQ(board(), expected);
    // The red cannon on (7, 1) stands between, but the horse has left (9, 1), so there is nothing
    // to take. It must stay black's turn, or the capture after this would fail.
    move({{2, 1}, {9, 1}});  // no screen stands before an empty cell
    move({{2, 7}, {9, 7}});
    expected.MakeMove({{2, 7}, {9, 7}});
    EXPECT_EQ(board(), expected);
    EXPECT_EQ(tip(), "红方走");
    move({{9, 8}, {9, 7}});
    EXPECT_EQ(tip(), "黑色走");

    game.click("UnDo");
    game.frames(2);
    EXPECT_EQ(board(), expected);
    EXPECT_EQ(tip(), "红方走");
    // The selected piece stands elsewhere again: its empty cell moves nothing.
    press({9, 8});
    game.click("UnDo");
    game.frames(2);
    EXPECT_EQ(count("clickChessUIGo") + count("lastPosUIGo"), 0);
    press({8, 8});
    game.click("UnDo");
    // Only one move was left to take back, so this click finds none and must change nothing.
    game.click("UnDo");
    game.seconds(1);
    EXPECT_EQ(board(), Position());
    EXPECT_EQ(tip(), "红方走");
}

TEST_F(ChineseChessPlay, WhatIsTakenBackRightAfterACaptureIsSeen) {
    begin("PVPMode");
    move({{7, 1}, {0, 1}});
    // move() ends a few frames after the capture, so the undo follows almost at once. board() then
    // also demands that the restored piece is wide enough to be seen.
    game.click("UnDo");
    game.seconds(0.5);
    EXPECT_EQ(board(), Position());
}

TEST_F(ChineseChessPlay, AWonGameCanBeTakenBackByTheLastMoveAlone) {
    begin("PVEMode", "Level1");
    Position before;
    Move last{};
    std::vector<Position> seen;
    for (int turn = 0; turn < 150 && tip() != "红色棋子胜利"; ++turn) {
        ASSERT_THAT(tip(), Not(HasSubstr("胜利")));
        // When the loop ends by a win, `before` and `last` hold the position ahead of the winning
        // move and the move itself; the undo below is measured by them.
        before = board();
        // Levels are tried in this order until one leads to a position not seen yet. If all four
        // lead to known ones, the choice of level 1 is played all the same.
        for (const int level : {3, 2, 4, 1}) {
            last = red_choice(before, level);
            Position after = before;
            after.MakeMove(last);
            if (std::find(seen.begin(), seen.end(), after) != seen.end()) continue;  // no going in circles
            seen.push_back(after);
            break;
        }
        move(last);
        wait_for_reply();
    }
    ASSERT_EQ(tip(), "红色棋子胜利");
    press({9, 4});
    game.frames(2);
    EXPECT_EQ(count("clickChessUIGo"), 0) << "the game is over";

    // The computer has made no reply to the winning move, so one undo takes back red's move alone.
    game.click("UnDo");
    game.frames(2);
    EXPECT_EQ(board(), before);
    move(last);
    EXPECT_EQ(tip(), "红色棋子胜利");

    game.click("ReturnToMain");
    begin("PVPMode");
    EXPECT_EQ(board(), Position());
    EXPECT_EQ(tip(), "红方走");
    EXPECT_THAT(game.log(), Not(HasSubstr("error: ")));
}

TEST_F(ChineseChessPlay, WhoMovesAtRandomLosesToTheComputer) {
    begin("PVEMode", "Level2");
    std::mt19937 random(3);
    for (int turn = 0; turn < 150 && tip() != "黑色棋子胜利"; ++turn) {
        ASSERT_NE(tip(), "红色棋子胜利");
        std::vector<Move> moves;
        CreatePossibleMove(board(), red, moves);
        move(moves[random() % moves.size()]);
        wait_for_reply();
    }
    EXPECT_EQ(tip(), "黑色棋子胜利");
    // The king's fall and the move that allowed it are taken back.
    game.click("UnDo");
    game.frames(2);
    EXPECT_TRUE(board().has_king(red));
    EXPECT_THAT(tip(), Not(HasSubstr("胜利")));
}

TEST_F(ChineseChessPlay, WhileTheComputerThinksTheBoardWaits) {
    begin("PVEMode", "Level4");
    const Move opening{{7, 1}, {7, 4}};
    Position expected;
    expected.MakeMove(opening);
    move(opening);
    EXPECT_EQ(tip(), "对方正在思考");
    game.frames(20);
    move({{2, 1}, {3, 1}});  // its pieces aren't the player's
    EXPECT_EQ(board(), expected);
    game.click("UnDo");
    game.frames(2);
    EXPECT_EQ(board(), expected);
    wait_for_reply();
    EXPECT_NE(board(), expected);
    // One undo takes back the reply and the player's own move together, which leads to the start.
    game.click("UnDo");
    game.frames(2);
    EXPECT_EQ(board(), Position());
    EXPECT_EQ(tip(), "红方走");

    // A reply that is still being thought of never comes into another game.
    move(opening);
    // Level 4 gets 30 frames to think before the game is left; the 12 seconds in the next game
    // give a late reply time to show itself.
    game.frames(30);
    game.click("ReturnToMain");
    begin("PVPMode");
    game.seconds(12);
    EXPECT_EQ(board(), Position());

    game.click("Replay");
    game.seconds(0.8);
    EXPECT_TRUE(game.shows("PVEMode")) << "everything starts afresh";
}

}  // namespace
}  // namespace vt::chess
