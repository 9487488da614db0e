// Runs in the game's own scene, without a display.
#include "engine/input/input.h"
#include "engine/platform/host.h"
#include "engine/ui/label.h"
#include "games/arcade/lane_runner/controller.h"
#include "games/arcade/lane_runner/game_controller.h"
#include "games/arcade/lane_runner/track.h"
#include "hub/host_bridge.h"
#include "tests/engine/engine_fixture.h"
#include "tests/games/arcade/lane_runner/pilot.h"

namespace vt::lane_runner {
namespace {

// Starts the game by a message like the host's and fails any test during which an error was
// logged. The runner is not there yet after the constructor: a test has to call wait_for_runner()
// or open_empty_track() before it uses runner() or place().
class LaneRunnerRun : public EngineTest, public Host {
  protected:
    LaneRunnerRun() {
        set_current(this);
        Scenes::load("Main");
        frames(1);
        GantryOrAndroid::Instance->ReceiveGameConfigMessage(R"({"SceneName":"Parkour_GamePlay"})");
        set_log_sink([](LogLevel level, std::string_view text) {
            if (level == LogLevel::error) logged().emplace_back(text);
        });
        // The list may hold entries from before; the check in the destructor is about this test
        // only.
        logged().clear();
        frames(2);
    }
    ~LaneRunnerRun() override {
        EXPECT_THAT(logged(), testing::IsEmpty()) << "errors";
        set_current(nullptr);
    }
    void call(const std::string&, const std::vector<std::string>&) override {}

    /// Until the runner is there and runs on the track.
    void wait_for_runner() {
        // The runner starts behind z = 0, so its mere existence is not enough. The limit of 1000
        // frames turns a runner that never comes into a failure instead of an endless loop.
        for (int i = 0; i < 1000 && !(Controller::Instance && place().z > 1); ++i) frames(1);
        ASSERT_TRUE(Controller::Instance);
    }
    /// The same on a track without items.
    void open_empty_track() {
        // Has to come before the wait, during which the track is laid from these patterns.
        track().patternItem = {SetItem{}};
        wait_for_runner();
    }
    void swipe(float x, float y) {
        InputFeed::press(0, {300, 300});
        frames(1);
        InputFeed::move(0, {300 + x, 300 + y});
        frames(1);
        InputFeed::release(0, {300 + x, 300 + y});
        frames(1);
    }
    void swipe_left() { swipe(-40, 1); }
    void swipe_right() { swipe(40, 1); }
    // One step aside, since an exactly vertical swipe gives no command.
    void swipe_up() { swipe(1, 40); }
    void swipe_down() { swipe(1, -40); }

    /// An item of that type, so far ahead of the runner.
    static EndlessRunItem& put(int type, float ahead, float x = 0) {
        // Types count from 1 and the list from 0, so a coin, type 1, is made by entry 0.
        Object& thing = track().item_Pref[static_cast<std::size_t>(type) - 1]();
        thing.transform().set_position({x, 0, place().z + ahead});
        thing.set_active(true);
        return thing.need<EndlessRunItem>();
    }

    static Parkour_PatternSystem& track() { return *Parkour_PatternSystem::Instance; }
    static Controller& runner() { return *Controller::Instance; }
    static GameAttribute& state() { return *GameAttribute::Instance; }
    static vec3 place() { return runner().transform().position(); }
    static bool alive() { return state().lives > 0; }
};

// The order has to match that of item_Pref, as put() takes its index from these values.
enum Types { coin = 1, barrier, block, gate, cart, wings, sprint, magnet, multiplier };

TEST_F(LaneRunnerRun, TheTrackIsLaidBeforeTheRunnerComes) {
    EXPECT_TRUE(find_object("Loading"));
    // Counts the frames itself instead of using wait_for_runner(), because the length of the wait
    // and the place of the start are what is tested.
    int waited = 0;
    for (; !Controller::Instance && waited < 1000; ++waited) frames(1);
    EXPECT_GT(waited, 150);
    EXPECT_LT(waited, 300);
    EXPECT_FALSE(find_object("Loading"));
    EXPECT_LT(place().z, 0);
}

TEST_F(LaneRunnerRun, SwipesAndKeysChangeTheLaneByOneAndNotBeyondTheOuterOnes) {
    open_empty_track();
    swipe_left();
    EXPECT_LT(place().x, 0);
    pass_seconds(0.5);
    EXPECT_NEAR(place().x, -1.8f, 0.05f);
    swipe_left();
    pass_seconds(0.5);
    EXPECT_NEAR(place().x, -1.8f, 0.05f);
    // From the left lane, three presses lead to the middle, to the right, and nowhere further.
    // Each key stays down for half a second, long enough for a repeat to show.
    for (const float x : {0.0f, 1.8f, 1.8f}) {
        InputFeed::key_down("d");
        pass_seconds(0.5);
        InputFeed::key_up("d");
        EXPECT_NEAR(place().x, x, 0.06f) << "a held key counts once";
    }
}

TEST_F(LaneRunnerRun, ASecondJumpTakesWings) {
    open_empty_track();
    // Swipes up twice, the second time 20 frames later in the air, and returns the greatest
    // height. The check for y = 0 makes sure that he has landed, so the next call starts from the
    // ground.
    const auto highest = [&] {
        float top = 0;
        swipe_up();
        for (int i = 0; i < 20; ++i, frames(1)) top = std::max(top, place().y);
        swipe_up();
        for (int i = 0; i < 90; ++i, frames(1)) top = std::max(top, place().y);
        EXPECT_EQ(place().y, 0);
        return top;
    };
    EXPECT_NEAR(highest(), 1.6f, 0.1f);
    put(wings, 1);
    pass_seconds(0.3);
    EXPECT_TRUE(runner().isDoubleJump());
    EXPECT_GT(highest(), 3);
    // Long enough for the wings to wear off; the second swipe is then without effect again.
    pass_seconds(10);
    EXPECT_NEAR(highest(), 1.6f, 0.1f);
}

TEST_F(LaneRunnerRun, OnlyWhoRollsGetsThroughAGate) {
    open_empty_track();
    put(gate, 3);
    swipe_down();
    EXPECT_TRUE(runner().isRoll());
    pass_seconds(0.5);
    EXPECT_TRUE(alive());
    pass_seconds(0.5);
    EXPECT_FALSE(runner().isRoll());
    // Rolls once more but breaks it off by a change of lane, so he meets the gate in the left lane
    // upright.
    swipe_down();
    swipe_left();
    EXPECT_FALSE(runner().isRoll()) << "a change of lane ends it";
    pass_seconds(0.5);
    put(gate, 3, -1.8f);
    pass_seconds(0.5);
    EXPECT_FALSE(alive());
}

TEST_F(LaneRunnerRun, TheSideOfABlockThrowsBackAndItsFrontEndsTheRun) {
    open_empty_track();
    // Beside the runner and only slightly ahead, so that he runs into its side. He gets to 0.75 of
    // the 1.8 and is thrown back to the middle.
    put(block, 0.5f, 1.8f);
    swipe_right();
    float farthest = 0;
    for (int i = 0; i < 40; ++i, frames(1)) farthest = std::max(farthest, place().x);
    EXPECT_NEAR(farthest, 0.75f, 0.02f);
    EXPECT_NEAR(place().x, 0, 0.06f);
    EXPECT_TRUE(alive());
    put(block, 3);
    pass_seconds(0.5);
    EXPECT_FALSE(alive());
}

TEST_F(LaneRunnerRun, ACoinCountsOnceTouchedOrPulled) {
    open_empty_track();
    put(coin, 3);
    // Out of reach in the next lane: without the magnet only the coin in his own lane counts.
    put(coin, 3, 1.8f);
    pass_seconds(1);
    EXPECT_EQ(state().coin, 1);
    put(magnet, 1);
    pass_seconds(0.3);
    // One in each lane, and the magnet brings in all three: 1 + 3 = 4.
    for (const float x : {-1.8f, 0.0f, 1.8f}) put(coin, 6, x);
    pass_seconds(1.5);
    EXPECT_EQ(state().coin, 4);
    put(multiplier, 1);
    pass_seconds(0.3);
    put(coin, 2);
    pass_seconds(0.5);
    // The multiplier makes the one coin count twice, 4 + 2; once it has worn off, the next adds 1
    // again.
    EXPECT_EQ(state().coin, 6);
    EXPECT_EQ(find_object("Cointext")->need<Label>().text, "6");
    pass_seconds(10);
    put(coin, 2);
    pass_seconds(0.5);
    EXPECT_EQ(state().coin, 7);
}

TEST_F(LaneRunnerRun, ASprintSmashesWhatStandsInTheWay) {
    open_empty_track();
    put(sprint, 1);
    pass_seconds(0.3);
    EXPECT_EQ(state().speed, 20);
    // Held by Ref, so that each can still be asked after it was hit. At speed 20 he covers 30
    // units in the 1.5 seconds, past the last one at 24.
    const Ref<EndlessRunItem> hit[] = {put(barrier, 4), put(block, 10), put(gate, 16), put(cart, 24)};
    pass_seconds(1.5);
    EXPECT_TRUE(alive());
    for (const auto& item : hit) EXPECT_FALSE(item->object().active());
    pass_seconds(2.5);
    const GameController& game = *GameController::Instance;
    EXPECT_GT(game.countAddSpeed, 0);
    // After the sprint the speed is back at what the steps so far give, not at a remembered value:
    // one step gives 8 + 0.5 * 2 = 9.
    EXPECT_EQ(state().speed, 8 + 0.5f * static_cast<float>(game.countAddSpeed + 1));
}

TEST_F(LaneRunnerRun, FromTheHostsMessageToTheNextRun) {
    wait_for_runner();
    Pilot pilot;
    // Up to four minutes of play, ended as soon as the pilot has used each kind of swipe and each
    // power-up.
    for (int i = 0; i < 60 * 240 && alive() && !pilot.has_had_all(); ++i) {
        pilot.steer();
        frames(1);
    }
    EXPECT_TRUE(alive()) << "after " << state().distance;
    EXPECT_TRUE(pilot.has_had_all());
    EXPECT_GT(state().coin, 20);
    for (int i = 0; i < 60 * 60 && alive(); ++i) frames(1);  // nobody steers
    ASSERT_FALSE(alive());
    // Brackets the restart: 1.9 seconds after the end the run is still over, at 2.2 a new one has
    // begun, without coins and with its runner yet to come.
    pass_seconds(1.9);
    EXPECT_FALSE(alive());
    pass_seconds(0.3);
    EXPECT_TRUE(alive());
    EXPECT_EQ(state().coin, 0);
    EXPECT_FALSE(Controller::Instance);
    wait_for_runner();
}

TEST_F(LaneRunnerRun, FiveMinutesAtTopSpeedNeverRunOutOfRoad) {
    wait_for_runner();
    state().speed = 20;
    float shortest = 1000;
    for (int i = 0; i < 30 * 300; ++i) {
        // Set anew before each frame, so that the sprint never runs out.
        runner().timeSprint = 1;  // nothing stops him
        engine_.frame(1.0 / 30);
        float end = 0;
        // The pieces of floor take turns in front, so the end of the road is the farthest of the
        // four.
        for (const char* floor : {"Floor[0]", "Floor[1]", "Floor[2]", "Floor[3]"})
            end = std::max(end, find_object(floor)->transform().position().z + 16);
        shortest = std::min(shortest, end - place().z);
    }
    // 300 seconds at 20 make 6000 units; the limit allows a little less, but would show a runner
    // who was held up.
    EXPECT_GT(place().z, 5900);
    EXPECT_GT(shortest, 78);
}

}  // namespace
}  // namespace vt::lane_runner
