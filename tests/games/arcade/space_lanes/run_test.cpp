// Flies the rocket through the real program by what a player sees.
#include <cmath>
#include <fstream>

#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Sizes in pixels of the small window given to the program. Neighbouring lanes are 30 apart.
constexpr double width = 400, height = 300, lane = height / 10;

class SpaceLanesRun : public testing::Test {
  protected:
    SpaceLanesRun() {
        std::filesystem::create_directories(folder_);
        // The members exist before this body runs, so the wallet is written after game_ is
        // constructed, but before the message that names the scene. The tests count from these 30
        // coins.
        std::ofstream(folder_ / "preferences.json") << R"({"SpaceAdventureWalletAmount": 30})";
        game_.say(R"(ReceiveGameConfigMessage {"SceneName":"SpaceAdventureMain",)"
                  R"("RasterName":"spiral_red_green","RasterTypeID":4,"RasterSpeed":100})");
        game_.seconds(0.2);
    }
    ~SpaceLanesRun() override {
        EXPECT_THAT(game_.log(), Not(HasSubstr("error: ")));
        EXPECT_EQ(game_.end(), 0);
    }

    /// Meets the next things of that name until the text has changed; the others only by chance.
    void fly_for(const std::string& thing, const std::string& text) {
        const std::string before = game_.text(text);
        // Ends at a changed text, at a crash or after 1200 turns of 8 frames. Callers must check
        // which it was.
        for (int i = 0; i < 1200 && !over() && game_.text(text) == before; ++i) steer_to(thing);
    }
    void crash() {
        // Steers into rocks on purpose. A failed ASSERT leaves only this helper and not the test.
        for (int i = 0; i < 300 && !over(); ++i) steer_to("Obstacle");
        ASSERT_TRUE(over());
        game_.seconds(1);
    }
    bool over() { return game_.shows("UGUI_Settlement"); }

    void steer_to(const std::string& thing) {
        const Seen rocket = *game_.find("Rocket/Back");
        // Pixels count downwards, so the nearest thing ahead is the one with the greatest y. The
        // -1 stands for nothing found and also keeps out things still above the picture.
        double nearest = -1, aside = 0;
        bool blocked = false;
        for (const Seen& seen : game_.look("ObstacleLineSpawner")) {
            // Leaves out what is not placed, what is over a lane below the rocket and what is over
            // a lane above the picture.
            if (!seen.placed || seen.y > rocket.y + lane || seen.y < -lane) continue;
            // Whole lanes from the rocket, negative to the left: with the rocket at 200, a thing
            // at 260 is 2 lanes to the right.
            const double way = std::round((seen.x - rocket.x) / lane);
            blocked |= seen.name == "Obstacle" && way == 0 && seen.y > 0;
            if (seen.name != thing || seen.y > rocket.y || seen.y < nearest) continue;
            nearest = seen.y;
            aside = way;
        }
        // Away from a rock: towards the middle, or from there to the left.
        if (nearest < 0 && blocked) aside = rocket.x < width / 2 - lane / 2 ? 1 : -1;
        // One tap moves one lane at most, left or right by the half of the window. A thing 2 lanes
        // away takes two calls, and each looks at the scene afresh.
        if (aside != 0) game_.tap(aside < 0 ? 100 : 300, 200);
        game_.frames(8);
    }

    std::size_t rocks_of(const std::string& line) {
        std::size_t count = 0;
        for (const Seen& seen : game_.children(line)) count += seen.name == "Obstacle";
        return count;
    }

    // Only lends its data folder, in which the folder of game_ lies. The three members depend on
    // each other in this order, and game_ goes first at the end.
    const Script keeper_;
    const std::filesystem::path folder_ = keeper_.data() / "rich";
    // The fixed seed makes the same lines come in each run of the test.
    Script game_{{"--size", "400x300", "--seed", "4", "--data", folder_}};
};

TEST_F(SpaceLanesRun, TakesACoinAndAFruitAndTheCrashIsRecordedOnce) {
    fly_for("Coin", "Wallet/Value");
    EXPECT_EQ(game_.text("Wallet/Value"), "31");
    // The score also changes by less than a fruit is worth, so one changed text is no proof of a
    // fruit. The loop below goes on until 10 points have been added.
    const int before = std::stoi(game_.text("ScoreText"));
    fly_for("Fruit", "ScoreText");
    while (std::stoi(game_.text("ScoreText")) < before + 10 && !over()) fly_for("Fruit", "ScoreText");
    EXPECT_GE(std::stoi(game_.text("ScoreText")), before + 10);

    game_.click("PauseButton");
    game_.seconds(0.5);
    EXPECT_EQ(game_.text("Difficulty/Text"), "简单模式");
    game_.click("Difficulty");
    game_.seconds(0.2);
    EXPECT_EQ(game_.text("Difficulty/Text"), "一般模式");
    game_.click("Resume");
    crash();
    const std::string score = game_.text("ScoreText");
    // Exactly one entry: the crash itself writes the record, and going on afterwards must not add
    // another.
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(score));
    EXPECT_EQ(game_.text("Text_Title/Text"), "水果乐园排行榜");
    EXPECT_EQ(game_.text("Coin_Text"), game_.text("Wallet/Value"));

    game_.click("Button_ContinueGame");
    game_.seconds(1.2);
    // The difficulty chosen in the pause outlives the crash, so the first lines of the new run
    // already have two rocks instead of one.
    EXPECT_EQ(rocks_of("Line-0"), 2u);
    EXPECT_EQ(rocks_of("Line-1"), 2u);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(score));
}

TEST_F(SpaceLanesRun, ARocketBoughtInTheGarageFliesNext) {
    EXPECT_TRUE(game_.shows("Parts/0"));
    game_.click("PauseButton");
    game_.seconds(0.5);
    game_.click("Garage");
    game_.seconds(1.5);
    // Buying alone does not change the rocket, Add does that. The part next to the first costs all
    // 30 coins, hence the empty wallet at the end.
    for (const char* button : {"Next", "Buy", "Add", "Back"}) {
        game_.click(button);
        game_.seconds(0.4);
    }
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("Parts/1"));
    EXPECT_FALSE(game_.shows("Parts/0"));
    EXPECT_EQ(game_.text("Wallet/Value"), "0");
}

}  // namespace
}  // namespace vt
