// Plays the odd-colour game through the program's own input.
#include "games/chrome_hosted/odd_colour/rules.h"
#include "tests/app/script.h"

namespace vt::odd_colour {
namespace {

using testing::ElementsAre;

TEST(ColorChoice, TheOddCellIsAlwaysThereToBeSeen) {
    // Shows that look_alike can say yes; otherwise the check in the loop would prove nothing.
    EXPECT_TRUE(look_alike({0.4f, 0.4f, 0.4f}, {0.401f, 0.399f, 0.4f}));
    // Deals are random, hence the many rounds. The three channels must differ by the same amount,
    // at most strongest, with a little room for rounding.
    for (int i = 0; i < 20000; ++i) {
        const Deal dealt = deal(64);
        const float offset = std::abs(dealt.odd_color.g - dealt.color.g);
        EXPECT_LE(offset, strongest + 1e-6f);
        EXPECT_NEAR(std::abs(dealt.odd_color.r - dealt.color.r), offset, 1e-6f);
        EXPECT_NEAR(std::abs(dealt.odd_color.b - dealt.color.b), offset, 1e-6f);
        EXPECT_FALSE(look_alike(dealt.color, dealt.odd_color));
    }
}

class ColorChoicePlay : public testing::Test {
  protected:
    void SetUp() override {
        game_.seconds(2);
        // The place is kept, because the second tap goes beside where the button was.
        const Seen start = *game_.find("startGame");
        game_.tap(start.x, start.y);
        game_.frames(6);
        game_.tap(start.x + 20, start.y);  // a second tap picks no cell, though 13 mm beside the first
        game_.seconds(0.5);
        EXPECT_EQ(score(), 100);
    }
    bool over() { return game_.shows("PanelResult"); }
    int score() { return std::stoi(game_.text("value1")); }

    Script game_{{"ColorChoice", "--size", "320x240"}};
};

TEST_F(ColorChoicePlay, WhoeverSurvivesWins) {
    for (int picks = 1; picks <= 14; ++picks) {
        // Looked up anew in each round, as the odd cell may lie elsewhere after a pick.
        const Seen cell = *game_.find("Grid/OddCell");
        game_.tap(cell.x, cell.y);
        game_.frames(6);
        game_.tap(cell.x, cell.y);  // a second tap isn't meant for the next colours
        game_.seconds(0.3);
        EXPECT_EQ(score(), 100 + 3 * picks);
    }
    // The 14 picks have made 142 points. Each late pick costs 3, so 43 of them take 129 and leave
    // the 13 below.
    game_.seconds(181);
    ASSERT_TRUE(over());
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("13"));  // 43 picks were too late
    game_.click("continueGame");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("PanelStart"));
}

TEST_F(ColorChoicePlay, WrongAndLatePicksLoseOnce) {
    for (const int left : {97, 94}) {
        game_.click("Grid/Cell");
        game_.seconds(0.4);
        EXPECT_EQ(score(), left);
    }
    const Seen odd = *game_.find("Grid/OddCell");
    // Presses on the right cell and holds until the time for these colours runs out, which takes
    // the score from 94 to 91. The release then falls on the next colours and must change nothing.
    game_.press(odd.x, odd.y);
    while (score() == 94) game_.frames(1);
    game_.release();
    game_.frames(2);
    EXPECT_EQ(score(), 91) << "a press isn't meant for the colours that came meanwhile";
    // 30 late picks leave 1 of the 91 points. The next would make -2, but the record must say 0.
    game_.seconds(160);
    ASSERT_TRUE(over());
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

}  // namespace
}  // namespace vt::odd_colour
