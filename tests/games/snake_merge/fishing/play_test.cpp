// Fishes through the real program: casts again and again until the time is over.
#include "tests/app/script.h"

namespace vt::fishing {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Fishing : public testing::Test {
  protected:
    Fishing() {
        game.say(R"(ReceiveGameConfigMessage {"SceneName":"FishingPlay","RasterName":"oblique_redandblue"})");
        game.seconds(1);
    }
    void start() {
        game.click("Button_StartGame");
        game.seconds(1);
    }
    /// Whether the hook is deeper than it ever swings at rest.
    bool is_out() { return game.find("TARGET")->y > 130; }
    int score() { return std::stoi(game.text("TextScore").substr(std::string("分数：").size())); }

    Script game{{"--size", "400x300", "--seed", "3"}};
};

TEST_F(Fishing, ACatchCountsThePauseHoldsItStillAndTheEmptyBarEndsTheRunOnce) {
    start();
    for (int i = 0; i < 40 && score() == 0; ++i) {
        game.tap(200, 200);
        game.seconds(0.4);
    }
    EXPECT_EQ(score(), 1);

    game.say("GameStopOrPlay 0");
    game.seconds(0.5);
    const auto hook = game.find("TARGET");
    game.stats();
    game.seconds(60);
    EXPECT_LT(game.stats().sound_db, -80);
    EXPECT_EQ(game.find("TARGET")->x, hook->x);
    EXPECT_FALSE(game.shows("UGUI_Settlement"));
    game.say("GameStopOrPlay 1");
    game.seconds(1);
    EXPECT_GT(game.stats().sound_db, -50);
    EXPECT_NE(game.find("TARGET")->x, hook->x);

    for (int i = 0; i < 50 && !game.shows("UGUI_Settlement"); ++i) {
        EXPECT_THAT(game.record().ScoresList, IsEmpty());
        game.tap(200, 200);
        game.seconds(1);
    }
    game.seconds(5);
    EXPECT_THAT(game.record().ScoresList, ElementsAre(game.text("Current_Text")));
    EXPECT_GE(std::stoi(game.text("Current_Text")), 1);
    EXPECT_EQ(game.text("UGUI_Settlement/Ground/Text_Title/Text"), "钓鱼排行榜");
    game.click("Button_ContinueGame");
    game.seconds(1);
    EXPECT_TRUE(game.shows("Button_StartGame"));
}

TEST_F(Fishing, ATapCastsOnlyTheHookAtRest) {
    game.tap(40, 150);  // beside the start panel
    game.seconds(0.5);
    EXPECT_FALSE(is_out());
    start();
    game.tap(200, 200);
    game.seconds(0.5);
    EXPECT_TRUE(is_out());
    // Whether it meets a fish or not, it is home again before a second cast could be.
    game.seconds(1.2);
    game.tap(200, 200);
    game.seconds(2.2);
    EXPECT_FALSE(is_out());
}

TEST_F(Fishing, TheHomeButtonLeadsBackWithoutAScore) {
    start();
    game.click("Game/Home");
    game.seconds(1);
    EXPECT_TRUE(game.shows("Button_StartGame"));
    EXPECT_FALSE(game.shows("TextScore"));
    EXPECT_THAT(game.record().ScoresList, IsEmpty());
}

}  // namespace
}  // namespace vt::fishing
