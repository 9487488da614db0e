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
    const std::vector<Seen> friends = game_.children("Friends");
    EXPECT_EQ(friends.size(), 3u) << "after 10, 30 and 60 steps";
    hop(!left());
    game_.seconds(2);
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("60"));
}

TEST_F(StairvexPlay, WhoeverStandsStillFallsWithTheStep) {
    hop(left());
    game_.seconds(15);
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1"));
    EXPECT_EQ(game_.text("gameState/3/Word"), "台阶塌了，跳快一点");
}

TEST_F(StairvexPlay, AChildThatLooksLongAtEachStepClimbsOn) {
    for (int hops = 0; hops < 40; ++hops) hop(left(), 2.2);
    EXPECT_EQ(game_.text("value1"), "40");
}

}  // namespace
}  // namespace vt
