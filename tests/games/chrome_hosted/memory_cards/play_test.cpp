// Plays the memory game through the program's own input, with a perfect memory and with none.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

class CardGamePlay : public testing::Test {
  protected:
    /// Waits until the cards lie face down.
    void SetUp() override {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(12);
        cards_ = game_.children("GameLevel");
        // 18 cards are nine pairs. If this fails, the test's body isn't run, so the tests may use
        // cards_[0] without asking.
        ASSERT_EQ(cards_.size(), 18u);
    }
    // The places come from the one look in SetUp, so the cards must stay where they were dealt.
    void turn(const Seen& card) {
        game_.tap(card.x, card.y);
        game_.seconds(0.2);
    }

    /// Another card than the first, with another picture.
    std::vector<Seen>::const_iterator unlike_first() const {
        return std::find_if(cards_.begin(), cards_.end(),
                            [&](const Seen& card) { return card.name != cards_[0].name; });
    }
    // Cards with the same name form a pair. k starts after i, so a pair is met once, and count
    // ends the search early.
    void find_pairs(int count) {
        for (std::size_t i = 0; i < cards_.size(); ++i)
            for (std::size_t k = i + 1; k < cards_.size() && count > 0; ++k)
                if (cards_[i].name == cards_[k].name) {
                    // The game must still be running before each pair. A failure here leaves only
                    // this method; the calling test goes on.
                    ASSERT_FALSE(game_.shows("PanelResult"));
                    turn(cards_[i]);
                    turn(cards_[k]);
                    --count;
                }
        game_.seconds(1);
    }

    Script game_{{"CardGame", "--size", "320x240"}};
    std::vector<Seen> cards_;
};

TEST_F(CardGamePlay, FindingAllPairsWins) {
    // The misses cost points. Without them eight pairs would already win, as the next test shows,
    // and the ninth would never be turned.
    for (int misses = 0; misses < 2; ++misses) {
        turn(cards_[0]);
        turn(*unlike_first());
        // Gives the unlike cards time to turn back, since the first one is used again at once.
        game_.seconds(2);
    }
    find_pairs(9);
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("370"));
}

TEST_F(CardGamePlay, EnoughPointsWinWhileCardsAreLeft) {
    find_pairs(8);
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("380"));
}

TEST_F(CardGamePlay, MissesLose) {
    for (int misses = 0; misses < 30; ++misses) {
        // Asked before each miss, so the last of the 30 has to be the one that loses.
        ASSERT_FALSE(game_.shows("PanelResult"));
        turn(cards_[0]);
        turn(*unlike_first());
        game_.seconds(2);
    }
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

}  // namespace
}  // namespace vt
