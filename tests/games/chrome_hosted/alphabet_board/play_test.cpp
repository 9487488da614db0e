// Writes the last letter with a finger, through the program's own input.
#include "games/chrome_hosted/alphabet_board/alphabet_board_letters.h"
#include "tests/app/script.h"

namespace vt::alphabet_board {
namespace {

using testing::ElementsAre;

constexpr double width = 320, height = 240;

TEST(AlphabetBoardPlay, WritingTheLastLetterWins) {
    Script game({"AlphabetBoard", "--size", "320x240"});
    game.seconds(2);
    game.click("startGame");
    game.seconds(0.5);
    game.click("Alphabet/Card/Keys/Z");
    game.seconds(1);
    game.press(310, 230, 9);  // a palm, which stays
    const auto touch = [&](vec2 place, bool first) {
        const double x = width / 2 + place.x * height / 10, y = height / 2 - (place.y - 0.5) * height / 10;
        first ? game.press(x, y) : game.move(x, y);
        game.frames(1);
    };

    const std::vector<vec2>& way = letters(false).back().parts[0].way;
    for (std::size_t i = way.size(); i-- > 0; i -= i >= 3 ? 2 : 0) touch(way[i], i + 1 == way.size());
    game.release();
    game.seconds(2);
    EXPECT_FALSE(game.shows("PanelResult")) << "written backwards";

    for (std::size_t i = 0; i + 4 < way.size(); i += 6) touch(way[i], i == 0);
    game.release();  // quick, and a little too early
    game.frames(3);
    EXPECT_THAT(game.record().ScoresList, ElementsAre("-1"));
    EXPECT_FALSE(game.shows("PanelResult")) << "the letter is seen for a moment";
    game.seconds(4);
    EXPECT_TRUE(game.shows("PanelResult"));
}

}  // namespace
}  // namespace vt::alphabet_board
