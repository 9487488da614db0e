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
                if (seen.name.starts_with("animal_") && seen.name.size() == 8 && seen.name[7] >= first &&
                    seen.name[7] <= last)
                    game_.tap(seen.x, seen.y);
            game_.seconds(0.1);
        }
    }
    Script game_{{"WhackMole", "--size", "320x240"}};
};

TEST_F(WhackMolePlay, WhoeverHitsThoseWithAFaceWins) {
    hit('0', '2');
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("450"));
}

TEST_F(WhackMolePlay, WhoeverHitsThingsLoses) {
    hit('3', '4');
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

TEST_F(WhackMolePlay, FiveFacesInARowBringAGoldenOne) {
    // 50 to begin with, and 10 for each.
    for (int i = 0; i < 600 && !game_.shows("Rays"); ++i) {
        for (const Seen& seen : game_.look())
            if (seen.name == "animal_0" || seen.name == "animal_1" || seen.name == "animal_2")
                game_.tap(seen.x, seen.y);
        game_.seconds(0.1);
    }
    EXPECT_TRUE(game_.shows("Rays"));
    EXPECT_GE(std::stoi(game_.text("value1")), 100);
}

}  // namespace
}  // namespace vt
