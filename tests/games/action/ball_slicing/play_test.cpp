// Plays ball slicing through the real program.
#include <algorithm>

#include "tests/app/script.h"
#include "tests/new_folder.h"

namespace vt::ball_slicing {
namespace {

using testing::HasSubstr;
using testing::Not;

// Drives the program as a player would: it reads what is on screen, then presses and moves in
// pixels of a 640 by 480 window. Two players given the same folder share their stored scores.
class Player {
  public:
    // The fixed seed makes the launches repeat from run to run, so the loops below meet the same
    // balls.
    explicit Player(const std::string& folder)
        : game({"--size", "640x480", "--seed", "2", "--data", folder}) {
        game.say(
            R"(ReceiveGameConfigMessage {"SceneName":"BallSlicing_1_MainMenu","RasterName":"oblique_redandblue"})");
        game.seconds(1);
    }

    /// Cuts the ball in the menu that is the first or the second.
    void open_mode(int ball) {
        // Sorted from left to right, so 0 is the left ball. A failed ASSERT returns from this
        // function only, and the test that called it goes on.
        const std::vector<Seen> balls = things("Balls/MenuBall");
        ASSERT_EQ(balls.size(), 2u);
        stroke({balls[ball]});
        game.seconds(1.5);
    }
    /// What is well in view, from left to right.
    std::vector<Seen> things(const std::string& path) {
        std::vector<Seen> found;
        // Leaves out a band of 60 pixels at the top and the bottom, where something may be gone
        // before the stroke gets to it.
        for (const Seen& each : game.look())
            if (each.path == path && each.y > 60 && each.y < 420) found.push_back(each);
        std::sort(found.begin(), found.end(), [](const Seen& a, const Seen& b) { return a.x < b.x; });
        return found;
    }
    std::vector<Seen> balls() { return things("BallPools/Pool/Ball"); }
    std::vector<Seen> bombs() { return things("OtherPools/Bombs/Bomb"); }
    /// Through all of them, at a frame each.
    void stroke(const std::vector<Seen>& through) {
        // Starts 50 pixels to the left so that the blade travels through the first one. The list
        // must not be empty, as its front is read here.
        game.press(through.front().x - 50, through.front().y);
        for (const Seen& each : through) {
            game.frames(1);
            game.move(each.x, each.y);
        }
        game.frames(1);
        game.release();
        game.frames(1);
    }
    bool over() { return game.shows("GameOver"); }
    // Throws if the text is not a number, so ask only while the value is shown.
    int number(const std::string& value) { return std::stoi(game.text(value + "/Value")); }
    void leave() {
        game.seconds(3);
        game.click("Panel/Home");
        game.seconds(1.5);
    }

    Script game;
};

TEST(BallSlicing, BothModesAreCutOpenPlayedToAllTheirEndsAndTheirBestScoresStay) {
    const NewFolder folder;
    int best = 0;
    {
        // Lives in a block of its own: this program has to end before the second one opens the
        // same folder, so that what the second shows comes from storage.
        Player player(folder.path);
        Script& game = player.game;
        player.open_mode(0);
        EXPECT_TRUE(game.shows("Life3"));
        // Nothing is cut, so misses alone must end the round within a minute.
        for (int seconds = 0; seconds < 60 && !player.over(); ++seconds) game.seconds(1);
        EXPECT_TRUE(player.over()) << "three balls were missed";
        EXPECT_TRUE(game.shows("Lost3"));
        player.leave();

        player.open_mode(1);
        game.seconds(4);
        bool combo = false;
        // A combo needs its cuts close together in time, so one stroke through three balls may not
        // be enough. It tries again every few frames until the number appears.
        for (int steps = 0; steps < 200 && !combo; ++steps) {
            const std::vector<Seen> balls = player.balls();
            if (balls.size() >= 3) player.stroke(balls);
            combo = !game.text("Combo/Place/Shown/Number").empty();
            game.frames(6);
        }
        EXPECT_TRUE(combo);
        for (int seconds = 0; seconds < 90 && !player.over(); ++seconds) game.seconds(1);
        EXPECT_TRUE(player.over()) << "the time has run out";
        best = player.number("ChillScore");
        // A combo of three is worth 5 by itself.
        EXPECT_GE(best, 5);
        game.seconds(3);
        // The regular round brought no points, so the experience equals the score of this one.
        EXPECT_EQ(player.number("Panel/Values/Experience"), best);
        EXPECT_TRUE(game.record().ScoresList.empty());
        // Matches both "Error: " and "error: ".
        EXPECT_THAT(game.log(), Not(HasSubstr("rror: ")));
    }
    Player player(folder.path);
    Script& game = player.game;
    EXPECT_EQ(player.number("Panel/Values/Experience"), best);
    player.open_mode(1);
    game.seconds(0.5);
    EXPECT_EQ(player.number("ChillBest"), best);
    game.click("Pause");
    game.seconds(1);
    game.click("Panel/Home");
    game.seconds(1.5);
    player.open_mode(0);
    for (int steps = 0; steps < 1000 && !player.over(); ++steps) {
        // A bomb in view goes first, since a bomb has to end this round. Otherwise a ball is cut,
        // to keep three misses from ending it earlier.
        const std::vector<Seen> bombs = player.bombs(), balls = player.balls();
        if (!bombs.empty())
            player.stroke({bombs.front()});
        else if (!balls.empty())
            player.stroke({balls.front()});
        game.frames(4);
    }
    EXPECT_TRUE(game.shows("Splinters")) << "a bomb went off";
    EXPECT_TRUE(game.shows("Lost1"));
}

}  // namespace
}  // namespace vt::ball_slicing
