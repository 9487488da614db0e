// Climbs the staircase through the program's own input, always towards the next step; then once the wrong
// way.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

class StairvexPlay : public testing::Test {
  protected:
    void SetUp() override {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(0.5);
    }
    /// Whether the path goes on to the left: by the lowest step above the character.
    bool left() {
        const Seen player = *game_.find("Player/Picture");
        Seen next;
        for (const Seen& seen : game_.children("Path"))
            if (seen.name == "Step" && seen.y < player.y - 1 && seen.y > next.y) next = seen;
        return next.x < player.x;
    }
    void hop(bool left, double seconds = 0.4) {
        game_.tap(left ? 20 : 300, 200);
        game_.seconds(seconds);
    }
    Script game_{{"Stairvex", "--size", "320x240"}};
};

TEST_F(StairvexPlay, WhoeverFollowsThePathClimbsOn) {
    for (int hops = 0; hops < 60; ++hops) hop(left());
    EXPECT_EQ(game_.text("value1"), "60");
    hop(!left());
    for (int frames = 0; frames < 120 && !game_.shows("PanelResult"); ++frames) game_.frames(1);
    game_.click("continueGame");  // the finger still hops
    game_.seconds(1);
    ASSERT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("60"));
    game_.click("continueGame");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("PanelStart"));
}

TEST_F(StairvexPlay, WhoeverStandsStillFallsWithTheStep) {
    hop(left());
    game_.seconds(10);
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1"));
}

TEST_F(StairvexPlay, AFallingStepCanBeLeft) {
    for (int hops = 0; hops < 10; ++hops) hop(left(), 1);
    const bool next_is_left = left();
    const double height = game_.find("Player/Picture")->y;
    for (int frames = 0; frames < 300 && game_.find("Player/Picture")->y < height + 3; ++frames)
        game_.frames(1);
    hop(next_is_left);
    EXPECT_EQ(game_.text("value1"), "11");
    EXPECT_LT(game_.find("Player/Picture")->y, height + 1);
}

}  // namespace
}  // namespace vt
