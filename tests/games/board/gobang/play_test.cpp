// Plays through the program's own input.
#include "tests/app/script.h"

namespace vt::gobang {
namespace {

using testing::HasSubstr;
using testing::Not;

class GobangPlay : public testing::Test {
  protected:
    void begin(const char* mode) {
        game.seconds(0.8);
        game.click(mode);
        game.seconds(0.8);
        const Seen button = *game.find("Begin");
        game.tap(button.x, button.y);
        game.frames(6);
        game.tap(button.x, button.y);  // a second tap places no stone
        game.seconds(0.5);
    }
    /// A crossing on the screen, as many cells from the middle.
    vec2 crossing(double i, double j) {
        const Seen room = *game.find("Game/Room");
        // Fifteen cells fit the room's shorter side, so a side of 300 gives cells of 20. j counts
        // upwards but the screen's y downwards, hence the minus below.
        const double cell = std::min(room.width, room.height) / 15;
        return {room.x + i * cell, room.y - j * cell};
    }
    void tap(double i, double j) {
        const vec2 at = crossing(i, j);
        game.tap(at.x, at.y);
        game.frames(4);
    }
    void place(double i, double j) {
        tap(i, j);
        game.seconds(0.4);
    }
    /// The last stone's crossing.
    vec2 last_stone() {
        const Seen stone = game.children("Parent").back();
        // unit is one cell right and one up, so its y is negative and the division turns y upwards
        // again; rounding then gives the nearest crossing.
        const vec2 middle = crossing(0, 0), unit = crossing(1, 1) - middle;
        return glm::round((vec2(stone.x, stone.y) - middle) / unit);
    }
    int stones() { return static_cast<int>(game.children("Parent").size()); }
    std::string tip() { return game.text("tipUIText"); }

    Script game{{"GobangStart", "--size", "400x300"}};
};

// The first stone is Black's and the colours alternate. Taking back removes a pair, so 3 stones
// become 1, but that first stone remains. Four more pairs make 9 stones with Black's five from (0,
// 0) to (4, 0), and the win stands even when a pair is taken back.
TEST_F(GobangPlay, TwoPeoplePlayToAWinTakeBackAndSwapColours) {
    begin("Double");
    place(0, 0);
    place(0, 0);    // taken
    place(7.7, 0);  // beside the board
    EXPECT_EQ(stones(), 1);
    game.click("UnDo");
    EXPECT_EQ(stones(), 1) << "one stone stays";
    place(0, 1);
    place(5, 5);
    game.click("UnDo");
    game.seconds(0.1);
    EXPECT_EQ(stones(), 1);
    for (int i = 1; i <= 4; ++i) {
        place(-i, 3);  // white
        place(i, 0);
    }
    EXPECT_EQ(tip(), "黑棋胜！");
    place(-5, 3);
    EXPECT_EQ(stones(), 9) << "the game is over";
    EXPECT_TRUE(game.shows("Won"));
    game.click("UnDo");
    place(-5, 3);
    EXPECT_EQ(stones(), 7) << "what is taken back doesn't open it again";
    EXPECT_FALSE(game.shows("Won")) << "four stones are no row";
    EXPECT_EQ(tip(), "黑棋胜！");
    game.click("Swap");
    game.seconds(0.5);
    EXPECT_EQ(game.text("BlackName"), "朋友");
    EXPECT_EQ(game.text("WhiteName"), "你");
    // The missing first letter lets this match both "Error: " and "error: ".
    EXPECT_THAT(game.log(), Not(HasSubstr("rror: ")));
}

// 3.4 rounds to 3 and 3.6 to 4, so a stone goes to the nearest crossing. The tap between them
// comes too soon after the first and must place nothing.
TEST_F(GobangPlay, AStoneLiesWhereItWasPressedAndNotTooSoon) {
    begin("Double");
    tap(3.4, -4.4);
    EXPECT_EQ(last_stone(), vec2(3, -4));
    tap(0, 0);
    EXPECT_EQ(stones(), 1) << "a moment lies between two stones";
    game.seconds(0.4);
    tap(3.6, -4.4);
    EXPECT_EQ(last_stone(), vec2(4, -4));
}

TEST_F(GobangPlay, TheComputerAnswersAtEveryLevelAndBeatsWhoPlaysAtTheEdge) {
    for (const char* level : {"Level1", "Level2", "Level3"}) {
        begin(level);
        for (int i = 0; i < 12 && tip() != "白棋胜！"; ++i) {
            // Every second crossing along the bottom edge, then along the top, so these stones
            // never form a row and White has up to twelve turns to win.
            place(-7 + 2 * (i % 6), i < 6 ? -7 : 7);
            game.seconds(0.4);
        }
        EXPECT_EQ(tip(), "白棋胜！") << level;
        game.click("Controls/Buttons/Row/MenuPlace/Menu");
        game.seconds(0.5);
    }
}

TEST_F(GobangPlay, ComputersPlayEachOtherToTheEnd) {
    begin("Watch");
    // The loop gives up after 100 rounds of a second; without a winner the board must then be
    // full, 15 * 15 = 225 stones.
    for (int i = 0; i < 100 && tip().find("胜") == std::string::npos; ++i) game.seconds(1);
    EXPECT_TRUE(tip().find("胜") != std::string::npos || stones() == 225) << stones();
}

}  // namespace
}  // namespace vt::gobang
