// Writes characters with a finger, through the program's own input.
#include <algorithm>

#include "games/chrome_hosted/letter_tracing/letters.h"
#include "tests/app/script.h"

namespace vt::letter_tracing {
namespace {

using testing::ElementsAre;

constexpr double width = 320, height = 240;

class AlphabetBoardPlay : public testing::Test {
  protected:
    void SetUp() override { game_.seconds(2); }
    void open(const std::string& board, const std::string& character) {
        game_.click("startGame");
        game_.seconds(0.5);
        game_.click(board + "/Card/" + character);
        game_.seconds(1);
    }
    void touch(vec2 place, bool first) {
        // A letter's unit is 24 pixels, its y grows upwards and {0, 0.5} is the middle of the
        // window: {1, 1.5} becomes 184, 96.
        const double x = width / 2 + place.x * height / 10, y = height / 2 - (place.y - 0.5) * height / 10;
        first ? game_.press(x, y) : game_.move(x, y);
        // A frame for each place, so that the game sees the finger there before it goes on.
        game_.frames(1);
    }
    void write(const std::vector<vec2>& way) {
        // Every fourth point is enough. The loop may miss the last one, which is therefore touched
        // separately: of ten points it takes 0, 4 and 8, then 9 follows. The way must not be
        // empty.
        for (std::size_t i = 0; i < way.size(); i += 4) touch(way[i], i == 0);
        touch(way.back(), false);
        game_.release();
        game_.frames(2);
    }
    /// Strokes, the finished and the one being drawn.
    int strokes() {
        const std::vector<Seen> all = game_.look();
        return static_cast<int>(
            std::count_if(all.begin(), all.end(), [](const Seen& seen) { return seen.name == "Stroke"; }));
    }

    Script game_{{"AlphabetBoard", "--size", "320x240"}};
};

TEST_F(AlphabetBoardPlay, TheNextCharacterComesAtOnceAndTheLastOneWins) {
    open("Alphabet", "Y");
    // Y and Z are the entries 24 and 25. write lifts the finger after each stroke, so the next
    // stroke begins with a press.
    const std::vector<Letter>& all = letters(false);
    for (const Alphabet_TracingPart& part : all[24].parts) write(part.way);
    EXPECT_TRUE(game_.shows("LetterZ"));

    const std::vector<vec2>& way = all[25].parts[0].way;
    write({way.rbegin(), way.rend()});
    game_.seconds(1);
    EXPECT_FALSE(game_.shows("PanelResult")) << "written backwards";
    EXPECT_EQ(strokes(), 0);

    write(way);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("-1"));
    EXPECT_TRUE(game_.shows("PanelResult"));
}

TEST_F(AlphabetBoardPlay, AStrokeEndsWhereItLeavesTheCharacter) {
    // Switches from letters to digits. This has to come before open, which already clicks
    // startGame.
    game_.click("chooseList1");
    game_.seconds(0.5);
    game_.click("Option1");
    game_.seconds(0.5);
    open("Number", "9");
    const std::vector<vec2>& way = letters(true)[9].parts[0].way;
    touch(way[0], true);
    // Three units are 72 pixels to the side, off the character, while the finger stays down.
    touch(way[0] + vec2(3, 0), false);
    game_.seconds(1);
    EXPECT_EQ(strokes(), 0);
    // Follows the whole stroke correctly but without a new press, so nothing may be drawn.
    for (const vec2 place : way) touch(place, false);
    game_.release();
    game_.seconds(1);
    EXPECT_EQ(strokes(), 0) << "the finger was not set down anew";
    write(way);
    EXPECT_TRUE(game_.shows("PanelResult"));
}

}  // namespace
}  // namespace vt::letter_tracing
