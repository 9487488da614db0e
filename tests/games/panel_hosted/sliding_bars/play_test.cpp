// Slides bars through the program's own input: reads where they lie and drags them.
#include <algorithm>
#include <cmath>
#include <fstream>

#include "games/panel_hosted/sliding_bars/board.h"
#include "tests/app/script.h"

namespace vt::sliding_bars {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr double width = 400, height = 300;
// One cell is 300 / 11.6, about 25.86 pixels. The two values below give the centre of the lowest
// left cell, about (109.5, 247): the eight columns lie evenly around the middle of the window, and
// rows count upward while pixels count downward. Both reading and dragging convert through these
// numbers, so they have to agree with the layout on the screen.
constexpr double cell = height / 11.6;  // in pixels
constexpr double board_x = width / 2 - 3.5 * cell, board_y = height / 2 + 3.75 * cell;

class BarquellPlay : public testing::Test {
  protected:
    void begin() {
        game.seconds(1);
        game.click("Button_StartGame");
        game.seconds(4);
    }

    /// The bars as they lie on the screen; those that wait below the board are left out.
    Board board() {
        Board seen;
        for (const Seen& part : game.look()) {
            int number = 0, end = 0;
            // %n isn't counted in the result, so 1 comes back even if the text after the number
            // differs. In that case end keeps its 0, and the comparison with the path's length
            // drops the part, as it drops longer paths.
            if (std::sscanf(part.path.c_str(), "Board/Bar%d/BlockImage%n", &number, &end) != 1) continue;
            if (end != static_cast<int>(part.path.size()) || part.y > board_y + cell / 2) continue;
            const int cells = static_cast<int>(std::lround(part.width / cell));
            // A part is placed by its centre, a bar by its left column: two cells whose centre
            // lies at column 3.5 give 3.5 - 0.5 = 3.
            seen.put({.number = number,
                      .x = static_cast<int>(std::lround((part.x - board_x) / cell - (cells - 1) / 2.0)),
                      .y = static_cast<int>(std::lround((board_y - part.y) / cell)),
                      .width = cells});
        }
        return seen;
    }

    // Takes the bar by its leftmost cell and lets go over the centre of the given column, so the
    // bar's left end follows the pointer. It returns at the release without waiting for the turn;
    // callers add the time they need.
    void slide(const Bar& bar, int column) {
        const double y = board_y - bar.y * cell;
        game.press(board_x + bar.x * cell, y);
        game.frames(2);
        game.move(board_x + column * cell, y);
        game.frames(2);
        game.release();
    }

    /// A move of the highest bar that can: that leads to an end soon.
    void slide_highest() {
        const Board now = board();
        const Bar* moved = nullptr;
        for (const Bar& bar : now.bars()) {
            const Stretch free = now.stretch(bar);
            // Only a strictly higher bar replaces the choice, so the first in the list wins within
            // a row.
            if (free.min < free.max && (!moved || bar.y > moved->y)) moved = &bar;
        }
        // A failure here leaves this helper but not the test that called it, so a loop that waits
        // for an outcome needs a way out of its own.
        ASSERT_TRUE(moved);
        const Stretch free = now.stretch(*moved);
        slide(*moved, moved->x == free.max ? free.min : free.max);
    }

    std::string score() { return game.text("Score/CurrentScore"); }

    /// What a program that is started after this one was killed would find.
    int stored_best() {
        std::ifstream file(game.data() / "preferences.json");
        const std::string text(std::istreambuf_iterator<char>(file), {});
        const std::size_t place = text.find("\"BestScore\": ");
        // 13 is the length of the searched text, so atoi starts at the number. A missing file
        // reads as empty text and gives 0 as well.
        return place == text.npos ? 0 : std::atoi(text.c_str() + place + 13);
    }

    Script game{{"Barquell", "--size", "400x300", "--seed", "4"}};
};

TEST_F(BarquellPlay, TheTutorialIsLearnedFromTheSettings) {
    begin();
    while (score() == "0" && !HasFailure()) {
        slide_highest();
        game.seconds(3);  // nothing begins during a turn
    }
    EXPECT_EQ(stored_best(), 0) << "a run counts when it has ended";
    game.click("BtnSettings");
    game.seconds(0.5);
    game.click("BtnTutorial");
    game.seconds(3);
    struct Lesson {
        int x, y, column;
    };
    // Each lesson names one cell of the lit bar, then the column to which its left end must go.
    for (const Lesson& lesson : {Lesson{5, 1, 3}, {0, 1, 4}, {2, 1, 3}, {6, 4, 4}}) {
        const Board before = board();
        const Bar* lit = before.at(lesson.x, lesson.y);
        ASSERT_TRUE(lit);
        for (const Bar& bar : before.bars())
            if (&bar != lit) slide(bar, bar.x > 3 ? 0 : 7);
        // One column short of the goal, on the side from which the bar comes: with goal 3, a bar
        // further right is dropped at 4.
        slide(*lit, lesson.column + (lit->x > lesson.column ? 1 : -1));
        game.seconds(1);
        ASSERT_EQ(board().find(lit->number)->x, lit->x) << "only the right move is taken";
        slide(*lit, lesson.column);
        game.seconds(9);
    }
    EXPECT_FALSE(game.shows("LessonTarget")) << "a game of one's own has begun";
    EXPECT_FALSE(board().row_empty(1));
    EXPECT_THAT(game.record().ScoresList, IsEmpty());
}

TEST_F(BarquellPlay, AFingerThatComesDuringATurnTakesNothing) {
    begin();
    for (int column = 0; column < gridWidth; ++column) {  // there may be a gap
        slide_highest();
        // The slide has only just been released, so this press falls into its turn. It is held for
        // two more seconds, and even then no bar may be taken up.
        game.press(board_x + column * cell, board_y - cell);
        game.seconds(2);
        EXPECT_FALSE(game.shows("MoveGuide"));
        game.release();
    }
}

TEST_F(BarquellPlay, AGameEndsWithAllItsPointsInTheRecord) {
    begin();
    // What lies behind the settings can't be picked up: a press there only closes them.
    const Board first = board();
    // One reading serves all rounds, because no bar may move in them.
    for (const Bar& bar : first.bars()) {
        game.click("BtnSettings");
        game.seconds(0.5);
        slide(bar, bar.x > 3 ? 0 : 7);
        game.seconds(1);
        ASSERT_EQ(board().find(bar.number)->x, bar.x);
        if (game.shows("Inbox")) game.click("BtnClose");
        game.seconds(0.5);
    }

    // The limit of 200 turns ends the loop if the game doesn't; the check after it tells the two
    // cases apart.
    for (int turn = 0; turn < 200 && !game.shows("UGUI_Settlement"); ++turn) {
        slide_highest();
        game.seconds(1.5);
    }
    ASSERT_TRUE(game.shows("UGUI_Settlement"));
    const std::string points = game.text("Current_Text");
    EXPECT_NE(points, "0");
    EXPECT_THAT(game.record().ScoresList, ElementsAre(points));
    EXPECT_EQ(game.text("Highest_Text"), points);
    game.seconds(1);
    game.click("Button_ContinueGame");
    game.seconds(1);
    EXPECT_TRUE(game.shows("Button_StartGame"));
    EXPECT_FALSE(game.shows("BestScore")) << "half under the start panel";
    begin();
    EXPECT_EQ(game.text("BestScore"), points);
}

}  // namespace
}  // namespace vt::sliding_bars
