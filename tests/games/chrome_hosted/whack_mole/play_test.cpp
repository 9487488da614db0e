// Hits only what wants to be hit; then only what doesn't.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

class WhackMolePlay : public testing::Test {
  protected:
    void SetUp() override {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(0.5);
    }
    /// Taps the figures from that one to that one wherever they look out, until the run ends.
    void hit(char first, char last) {
        for (int i = 0; i < 1500 && !game_.shows("PanelResult"); ++i) {
            for (const Seen& seen : game_.look())
                if (looks_out(seen, first, last)) game_.tap(seen.x, seen.y);
            game_.seconds(0.1);
        }
    }
    static bool looks_out(const Seen& seen, char first, char last) {
        return seen.name.starts_with("animal_") && seen.name.size() == 8 && seen.name[7] >= first &&
               seen.name[7] <= last;
    }

    Script game_{{"WhackMole", "--size", "320x240", "--seed", "3"}};
};

TEST_F(WhackMolePlay, WhoeverHitsThoseWithAFaceWins) {
    hit('0', '2');
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("500"));
}

TEST_F(WhackMolePlay, WhoeverHitsThingsLoses) {
    hit('3', '5');
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

TEST_F(WhackMolePlay, AFigureIsHitOnce) {
    EXPECT_EQ(game_.text("value1"), "0");
    for (int i = 0; i < 200 && game_.text("value1") == "0"; ++i) {
        for (const Seen& seen : game_.look())
            if (looks_out(seen, '0', '2')) {
                game_.tap(seen.x, seen.y);
                game_.tap(seen.x, seen.y);
                break;
            }
        game_.seconds(0.1);
    }
    EXPECT_EQ(game_.text("value1"), "60");
}

TEST(WhackMole, HolesAreEmptyWhenTheRunBegins) {
    Script game({"WhackMole", "--size", "320x240"});
    game.seconds(2);
    const Seen start = game.find("startGame").value();
    game.press(start.x, start.y);
    game.frames(2);
    game.release();
    game.tap(66, 94, 1);  // a second finger, where a hole appears at this moment
    game.frames(5);
    EXPECT_EQ(game.text("value1"), "0");
}

}  // namespace
}  // namespace vt
