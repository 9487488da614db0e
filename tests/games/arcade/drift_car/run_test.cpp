// Plays the drift car through the real program.
#include "engine/draw/picture.h"
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Starts the program by the host's message instead of a scene name on the command line. The
// destructor checks for each test that nothing was logged as an error and that the program ends
// with 0, so the tests need not do it.
class DriftCarRun : public testing::Test {
  protected:
    DriftCarRun() {
        game_.say(R"(ReceiveGameConfigMessage {"SceneName":"Cindral",)"
                  R"("RasterName":"spiral_red_green","RasterTypeID":4,"RasterSpeed":100})");
        game_.seconds(1);
    }
    ~DriftCarRun() override {
        EXPECT_THAT(game_.log(), Not(HasSubstr("error: ")));
        EXPECT_EQ(game_.end(), 0);
    }

    void begin() {
        game_.tap(right, low);
        game_.frames(1);
        EXPECT_TRUE(game_.shows("Game"));
    }
    /// Drives into the first ring and around in it.
    void fill_ring() {
        // Straight on for 108 frames, 1.8 s at 60 a second, and then with the right side held
        // until the refuel text shows, at most 180 frames more.
        game_.frames(108);
        game_.press(right, low);
        for (int i = 0; i < 30 && !game_.shows("increaseText"); ++i) game_.frames(6);
        game_.release();
    }
    /// Nobody steers until the tank is empty.
    void run_dry() {
        for (int i = 0; i < 400 && !over(); ++i) game_.seconds(0.1);
        // Waits up to 40 s. A failed ASSERT leaves just this helper, and the test goes on after
        // it.
        ASSERT_TRUE(over());
    }
    bool over() { return game_.shows("UGUI_Settlement"); }
    void go_on() {
        game_.seconds(1);
        game_.click("Button_ContinueGame");
        game_.seconds(1);
        EXPECT_TRUE(game_.shows("Menu"));
    }
    /// What of the picture shows the car that waits at the start.
    std::string car() {
        // Takes a strip of one row, 6 pixels of 4 bytes, from 3 pixels left of the car's middle.
        // The car must be on the screen, as the result of find is used unchecked.
        const Seen seen = *game_.find("Car");
        const Pixels all = Pixels::decode(game_.picture());
        const auto x = static_cast<int>(seen.x) - 3, y = static_cast<int>(seen.y);
        const auto* from = all.bytes.data() + (y * all.width + x) * 4;
        return {from, from + 6 * 4};
    }

    // Near the lower right corner of the 400x300 picture; both change with the size below.
    static constexpr double right = 390, low = 280;
    Script game_{{"--size", "400x300"}};
};

TEST_F(DriftCarRun, ALapRefuelsAndTheDistanceIsNotedOnce) {
    game_.say(":key left");
    game_.frames(5);
    EXPECT_FALSE(game_.shows("Game")) << "keys begin no run";
    begin();
    EXPECT_FALSE(over());
    fill_ring();
    const int coins = std::stoi(game_.text("coinText"));
    EXPECT_GT(coins, 100);
    // The fuel gained is 7 and as much again as the coins earned: 105 coins, 5 above the first
    // 100, would show "+12".
    EXPECT_EQ(game_.text("increaseText"), "+" + std::to_string(7 + coins - 100) + "\n燃料");
    run_dry();
    const std::string distance = game_.text("Current_Text");
    EXPECT_GT(std::stoi(distance), 8);
    EXPECT_EQ(game_.text("Coin_Text"), game_.text("coinText"));
    EXPECT_THAT(game_.text("Text_Title/Text"), HasSubstr("漂移小车排行榜"));
    go_on();
    // One entry for one run, although the result panel was shown and then left.
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(distance));
    EXPECT_EQ(game_.text("maxDistanceText"), distance + "m");
}

TEST_F(DriftCarRun, AnUpgradeAndACarCountInTheNextRun) {
    const std::string first_car = car();
    begin();
    run_dry();
    EXPECT_EQ(game_.text("Current_Text"), "49") << "12.5 s straight on";
    go_on();
    const int coins = std::stoi(game_.text("coinText"));
    game_.click("tankLoseMultiplierButton");
    game_.frames(2);
    // With 95% of the loss the same tank lasts 12.5 / 0.95 s, a little over 13.1 s, which brings
    // the 49 of the first run to 52.
    EXPECT_EQ(game_.text("tankLoseMultiplierButton/Value"), "95%");
    game_.click("Store");
    game_.seconds(0.5);
    game_.click("Skin2/Card");
    game_.click("Skin3/Card");  // too dear by now
    game_.seconds(0.5);
    EXPECT_EQ(game_.text("Store/Card/infoText"), "没有足够的金币!");
    EXPECT_EQ(game_.text("Skin2/Card/infoText"), "selected");
    EXPECT_EQ(game_.text("Skin1/Card/infoText"), "unlocked");
    game_.click("Close");
    // The store is already closing when this second click comes; it must not reach the menu and
    // start the car.
    game_.click("Close");
    game_.seconds(0.5);
    EXPECT_TRUE(game_.shows("Menu")) << "a second tap begins no run";
    // 45 for the upgrade and 50 for the second car; the refused third one costs nothing.
    EXPECT_EQ(game_.text("coinText"), std::to_string(coins - 45 - 50));
    begin();
    run_dry();
    EXPECT_EQ(game_.text("Current_Text"), "52") << "13.1 s";
    go_on();
    // Both strips are taken while the car waits in the menu, so a difference comes from the chosen
    // car and not from driving.
    EXPECT_NE(car(), first_car);
}

TEST_F(DriftCarRun, APauseHoldsTheCarAndAReplayIsNoResult) {
    begin();
    game_.seconds(1);
    game_.click("Pause");
    game_.seconds(0.5);
    const std::string distance = game_.text("Distance/Value");
    // The host stops and resumes the program while the player's own pause is on. Its resume must
    // not lift that pause, so the distance stays the same until resumeButton is clicked.
    game_.say("GameStopOrPlay 0");
    game_.seconds(1);
    game_.say("GameStopOrPlay 1");
    game_.seconds(1);
    EXPECT_EQ(game_.text("Distance/Value"), distance);
    game_.click("resumeButton");
    game_.seconds(1);
    EXPECT_NE(game_.text("Distance/Value"), distance);
    game_.click("Pause");
    game_.seconds(0.6);
    game_.click("replayButton");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("Menu"));
    // A run given up by replay counts neither for the best distance nor for the record.
    EXPECT_EQ(game_.text("maxDistanceText"), "0m");
    EXPECT_THAT(game_.record().ScoresList, IsEmpty());
    begin();
    game_.seconds(1);
    EXPECT_NE(game_.text("Distance/Value"), "0m") << "time runs again";
}

TEST_F(DriftCarRun, OnlyAFingerThatWasDownBeforeTheEndMayBeLiftedAfterIt) {
    for (const bool held : {true, false}) {
        begin();
        if (held) game_.press(right, low);
        // Goes frame by frame, so that the finger is lifted or set down right after the end shows
        // and not up to 0.1 s later, as with run_dry.
        for (int i = 0; i < 1000 && !over(); ++i) game_.frames(1);
        ASSERT_TRUE(over());
        if (held) game_.release();
        if (!held) game_.tap(right, low);  // the result has not grown over the pad yet
        game_.frames(3);
        // Lifting the old finger leaves the result on the screen, while a new tap closes it. Both
        // runs are in the record below.
        EXPECT_EQ(over(), held);
        if (held) go_on();
    }
    EXPECT_EQ(game_.record().ScoresList.size(), 2u);
}

TEST_F(DriftCarRun, BothThumbsMayBeLiftedAfterTheEnd) {
    for (const bool one_is_lifted_before : {true, false}) {
        begin();
        game_.press(right, low, 0);
        game_.press(10, low, 1);
        // In the first round one thumb goes up during the run and the other after the end; in the
        // second round both go up after it. In neither may lifting them close the result.
        if (one_is_lifted_before) game_.release(0);
        run_dry();
        if (!one_is_lifted_before) game_.release(0);
        game_.seconds(0.5);
        game_.release(1);
        game_.seconds(0.5);
        EXPECT_TRUE(over());
        go_on();
    }
}

}  // namespace
}  // namespace vt
