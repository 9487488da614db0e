// Plays the odd-colour game through the program's own input.
#include "games/chrome_hosted/color_choice/color_choice_rules.h"
#include "tests/app/script.h"

namespace vt::color_choice {
namespace {

using testing::ElementsAre;

TEST(ColorChoice, TheOddCellIsAlwaysThereToBeSeen) {
    // Deals are random, so many are checked; the odd colour may differ in either direction, hence
    // the absolute values.
    for (int i = 0; i < 2000; ++i) {
        const Deal dealt = deal(64);
        const float red = dealt.odd_color.r - dealt.color.r, green = dealt.odd_color.g - dealt.color.g;
        EXPECT_GE(std::abs(green), faintest_of_many - 1e-6f);
        EXPECT_LE(std::abs(green), strongest + 1e-6f);
        EXPECT_NEAR(red, green, 1e-6f) << "both eyes see it lighter, or both darker";
    }
}

class ColorChoicePlay : public testing::Test {
  protected:
    void SetUp() override {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(0.5);
    }
    bool over() { return game_.shows("PanelResult"); }
    int score() { return std::stoi(game_.text("value1")); }

    Script game_{{"ColorChoice", "--size", "320x240"}};
};

TEST_F(ColorChoicePlay, WhoeverSurvivesWins) {
    for (int picks = 1; picks <= 14; ++picks) {
        game_.click("Grid/OddCell");
        game_.frames(2);
        EXPECT_EQ(score(), 100 + 3 * picks);
        // A streak sets off a feast, which has to pass before the next pick.
        if (picks % feast_streak == 0) game_.seconds(feast_seconds + 0.1);
    }
    game_.seconds(181);
    ASSERT_TRUE(over());
    // The 14 picks brought the score to 142, and 35 late ones at 3 points each take 105 of it.
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("37"));  // 35 picks were too late
    game_.click("continueGame");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("PanelStart"));
}

TEST_F(ColorChoicePlay, PicksCountWhileTheGridSwaysAndItsLooksMix) {
    int hits = 0;
    for (int picks = 0; picks < 170; ++picks) {
        const int before = score();
        game_.click("Grid/OddCell");
        game_.frames(2);
        // Hits are told by the rising score, since a click may fall into a moment that doesn't
        // count.
        if (score() > before) ++hits;
        game_.seconds(hits % feast_streak == 0 ? 1.1 : 0.6);
    }
    EXPECT_GE(hits, 166) << "but for the moments in which a new minute is announced";
    // Clicks that weren't hits must not have cost anything either.
    EXPECT_EQ(score(), 100 + 3 * hits);
}

TEST_F(ColorChoicePlay, ATapMeantForTheColoursBeforeCountsNeitherWay) {
    const Seen odd = *game_.find("Grid/OddCell");
    game_.tap(odd.x, odd.y);
    game_.frames(4);
    EXPECT_EQ(score(), 103);
    game_.tap(odd.x, odd.y);
    game_.frames(2);
    // The same place may by chance hold the new odd cell, so the score may rise but not fall.
    EXPECT_GE(score(), 103);

    game_.seconds(0.5);
    const int before = score();
    game_.click("Grid/Cell");
    game_.frames(2);
    EXPECT_EQ(score(), before - 3);
    // So soon after a pick neither a right nor a wrong one counts; after 1.1 seconds they do
    // again, and a hit makes up for the 3 points lost.
    game_.click("Grid/OddCell");  // isn't seen yet
    game_.click("Grid/Cell");
    game_.frames(2);
    EXPECT_EQ(score(), before - 3);
    game_.seconds(1.1);
    game_.click("Grid/OddCell");
    game_.frames(2);
    EXPECT_EQ(score(), before);
}

TEST_F(ColorChoicePlay, WrongAndLatePicksLoseOnce) {
    game_.click("Grid/Cell");
    game_.frames(2);
    EXPECT_EQ(score(), 97);
    game_.seconds(175);
    ASSERT_TRUE(over());
    // The score ends at 0, although steps of 3 from 97 don't meet it exactly.
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

}  // namespace
}  // namespace vt::color_choice
