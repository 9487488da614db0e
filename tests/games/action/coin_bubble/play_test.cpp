// Both games from the host's message to their ends, through the program's own input.
#include <cmath>

#include "tests/app/script.h"

namespace vt::coin_bubble {
namespace {

using testing::HasSubstr;
using testing::Not;

// Screen distance in which a vertical pixel counts 1.2 times: 30 across and 40 down give hypot(30,
// 48), about 56.6.
double apart(const Seen& a, const Seen& b) {
    return std::hypot(a.x - b.x, (a.y - b.y) * 1.2);
}

/// What a player who looks around would walk to: the nearest thing far from all creatures.
class Collector {
  public:
    explicit Collector(Script& game) : game_(game) {}

    /// False when the figure is gone.
    bool step() {
        std::vector<Seen> things, creatures;
        std::optional<Seen> player;
        for (const Seen& each : game_.look()) {
            if (each.path == "Player") player = each;
            if (each.path == "Creature") creatures.push_back(each);
            if (each.path == "Coin" || each.path == "Bag" || each.path == "Powerup") things.push_back(each);
        }
        if (!player) return false;
        // A coin costs its full distance, a bag or power-up 0.4 of it, so a bag at 100 equals a
        // coin at 40. Each creature within 40 adds 1000, more than any distance in the 400x300
        // view, so a guarded thing is chosen only when nothing unguarded is left.
        const auto cost = [&](const Seen& thing) {
            double cost = apart(*player, thing) * (thing.name == "Coin" ? 1 : 0.4);
            for (const Seen& creature : creatures)
                if (apart(creature, thing) < 40) cost += 1000;
            return cost;
        };
        const auto best = std::min_element(things.begin(), things.end(),
                                           [&](const Seen& a, const Seen& b) { return cost(a) < cost(b); });
        // With nothing to collect, no tap is sent, but frames still pass so that new things can
        // appear.
        if (best != things.end()) game_.tap(best->x, best->y);
        game_.frames(12);
        return true;
    }

  private:
    Script& game_;
};

TEST(CoinBubblePlay, CoinsAreCollectedUntilACreatureComes) {
    Script game({"Dablin", "--size", "400x300", "--seed", "3"});
    game.seconds(1);
    EXPECT_THAT(game.text("Prompt"), HasSubstr("TO START"));
    game.seconds(3);
    EXPECT_FALSE(game.shows("Coin")) << "it waits";
    game.click("Prompt");
    Collector collector(game);
    int level = 1;
    bool power = false;
    for (int steps = 0; steps < 3000 && collector.step(); ++steps) {
        // Remembered once seen, because the power-up may have run out before the level is reached.
        power = power || !game.children("Powerups").empty();
        const std::string shown = game.text("ProgressCanvas/Text");
        // stoi throws on empty text, so the last known level stays while the label is missing.
        if (!shown.empty()) level = std::stoi(shown);
        if (level > 1 && power) break;
    }
    EXPECT_GT(level, 1);
    EXPECT_TRUE(power);
    // It stands still until one comes by.
    for (int seconds = 0; seconds < 600 && !game.shows("GameOverCanvas"); ++seconds) game.seconds(1);
    const std::string score = game.text("Texts/TextScore");
    ASSERT_THAT(score, HasSubstr("分数 "));
    EXPECT_EQ(game.text("Texts/TextHighScore"), "最高 " + score);
    game.click("GameOverCanvas/Base/ButtonRestart");
    game.seconds(1);
    EXPECT_TRUE(game.shows("Prompt"));
    // The cut word matches both "Error: " and "error: ".
    EXPECT_THAT(game.log(), Not(HasSubstr("rror: ")));
}

TEST(CoinBubblePlay, BubblesAreSplitForAStarThatOpensAStage) {
    Script game({"FZK_StartMenu", "--size", "400x300", "--seed", "3"});
    game.seconds(1);
    game.click("ButtonNext");
    game.frames(5);
    EXPECT_EQ(game.text("StageText"), "还需要 1 个星解锁");
    game.click("ButtonPrev");
    game.click("ButtonStart");
    game.seconds(2);
    // The leading 0 turns an empty label into 0 instead of a throw, and leaves 37 as 037, which
    // stoi reads as 37.
    const auto score = [&] { return std::stoi("0" + game.text("GameCanvas/得分/TextScore")); };
    for (int steps = 0; steps < 2000 && score() < 100; ++steps) {
        for (const Seen& each : game.look())
            if (each.path == "Bubble" && each.y > 30 && each.y < 260) game.tap(each.x, each.y);
        game.frames(12);
    }
    EXPECT_GE(score(), 100);
    // No more shots: the bubbles fall until the game ends by itself.
    for (int steps = 0; steps < 6000 && !game.shows("GameOverCanvas"); ++steps) game.frames(6);
    game.click("ButtonMenu");  // as who still shoots might
    game.seconds(1);
    // The card is still here a second after the click, so a tap meant for a bubble doesn't leave
    // the game.
    const std::string shown = game.text("GameOverCanvas/Base/TextScore");
    game.click("ButtonRanking");
    game.seconds(1);
    ASSERT_EQ(game.record().ScoresList.size(), 1u);
    EXPECT_EQ(shown, "分数： " + game.record().ScoresList[0]);
    game.click("Button_ContinueGame");
    game.seconds(2.5);
    game.click("ButtonPause");
    game.frames(5);
    game.click("ButtonMenu");
    game.seconds(1);
    game.click("ButtonNext");
    game.frames(5);
    // The 100 points from above are worth the one star that this stage asked for.
    EXPECT_EQ(game.text("StageText"), "雪花");
    game.click("ButtonStart");
    game.seconds(1);
    EXPECT_TRUE(game.shows("GameCanvas"));
    EXPECT_THAT(game.log(), Not(HasSubstr("rror: ")));
}

}  // namespace
}  // namespace vt::coin_bubble
