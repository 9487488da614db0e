/*
 * Feeds made-up presses, keys and mouse moves to InputFeed and checks what Input tells after the
 * next frames. What is fed waits until a frame takes it in, so each test feeds first, then calls
 * frames() and looks. Components that poll in on_frame() stand for games: they add up the flags
 * they see, which tells a flag that is up for one frame from one that stays. Time scale, pauses
 * and reset_for_run() decide which of this a game gets to hear.
 */
#include "engine/input/input.h"

#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

class InputTest : public EngineTest {};

// Press and release both come before the frame. It must hold both events, not just the last state,
// and the next frame starts empty.
TEST_F(InputTest, ATapWithinOneFrameIsSeenWhole) {
    InputFeed::press(0, {10, 20});
    InputFeed::release(0, {12, 20});
    frames(1);
    EXPECT_EQ(Input::events().size(), 2u);
    frames(1);
    EXPECT_TRUE(Input::events().empty());
    EXPECT_FALSE(Input::pointer().down);
}

// Adds flags as 0 or 1 per frame, so a flag that stayed up for two frames would count twice.
struct Poller : Component {
    int presses = 0, releases = 0, keys = 0;
    void on_frame() override {
        presses += Input::pointer().pressed;
        releases += Input::pointer().released;
        keys += Input::pressed("space");
    }
};

TEST_F(InputTest, GamesPollOnlyWhatIsMeantForTheWorld) {
    Poller& poller = Object::make("poller").add<Poller>();
    InputFeed::press(0, {1, 1});
    frames(3);
    // A cancelled finger counts as a release, so a game that saw the press isn't left waiting.
    InputFeed::cancel(0);
    InputFeed::key_down("space");
    // The key comes down again without having gone up, as when it repeats while held. That is
    // still one press.
    InputFeed::key_down("space");
    frames(3);
    EXPECT_EQ(poller.presses, 1);
    EXPECT_EQ(poller.releases, 1);
    EXPECT_EQ(poller.keys, 1);
    // While time stands still, a press doesn't reach the poller, and its count stays at 1.
    Time::set_scale(0);
    InputFeed::press(0, {1, 1});
    frames(1);
    EXPECT_EQ(poller.presses, 1);
    engine_.reset_for_run();
    frames(1);
    EXPECT_FALSE(Input::pointer().down);
    EXPECT_FALSE(Input::held("space"));
}

TEST_F(InputTest, TheMouseTellsItsWayWithoutAPressItsWheelAndItsRightButton) {
    EXPECT_FALSE(Input::mouse().present);
    InputFeed::press(3, {1, 1});
    frames(1);
    EXPECT_FALSE(Input::mouse().present) << "a finger is no mouse";
    struct Watcher : Component {
        vec2 place{0};
        // Summed over two frames: the two turns before the first one add up to 2, and the second
        // frame must add nothing.
        float wheel = 0;
        int pressed = 0, released = 0;
        void on_frame() override {
            place = Input::mouse().position;
            wheel += Input::mouse().wheel;
            pressed += Input::mouse().right_pressed;
            released += Input::mouse().right_released;
        }
    };
    Watcher& watcher = Object::make("watcher").add<Watcher>();
    InputFeed::move(0, {30, 40});
    InputFeed::wheel(1);
    InputFeed::wheel(1);
    frames(2);
    EXPECT_EQ(watcher.place, vec2(30, 40));
    EXPECT_EQ(watcher.wheel, 2);
    InputFeed::right_button(true, {30, 40});
    // After three frames right_down still holds, while the watcher's count shows that
    // right_pressed was up in just one of them.
    frames(3);
    EXPECT_TRUE(Input::mouse().right_down);
    InputFeed::right_button(false, {50, 40});
    frames(3);
    EXPECT_EQ(watcher.pressed, 1);
    EXPECT_EQ(watcher.released, 1);
    EXPECT_EQ(watcher.place, vec2(50, 40));
}

TEST_F(InputTest, AnythingThatGoesDownIsAPressForOneFrame) {
    struct Watcher : Component {
        int presses = 0;
        void on_frame() override { presses += Input::anything_pressed(); }
    };
    Watcher& watcher = Object::make("watcher").add<Watcher>();
    // Returns the total so far, not what this step added: a value that stays the same means no
    // press.
    const auto presses_after = [&](auto press) {
        press();
        frames(3);
        return watcher.presses;
    };
    EXPECT_EQ(presses_after([] { InputFeed::move(0, {1, 1}); }), 0);
    EXPECT_EQ(presses_after([] { InputFeed::press(0, {1, 1}); }), 1);
    EXPECT_EQ(presses_after([] { InputFeed::release(0, {1, 1}); }), 1);
    EXPECT_EQ(presses_after([] { InputFeed::key_down("k"); }), 2);
    EXPECT_EQ(presses_after([] { InputFeed::right_button(true, {1, 1}); }), 3);
}

TEST_F(InputTest, TheBackKeyBelongsToAGameOnlyWhileItAsksForEscape) {
    struct Leaver : Component {
        // The answer is dropped, because the asking itself is what claims the key.
        void on_frame() override { Input::pressed("escape"); }
    };
    frames(3);
    EXPECT_FALSE(Input::takes_escape());
    Object& page = Object::make("page");
    page.add<Leaver>();
    frames(3);
    EXPECT_TRUE(Input::takes_escape());
    // An inactive page no longer asks, and the claim has to lapse by itself within three frames.
    page.set_active(false);
    frames(3);
    EXPECT_FALSE(Input::takes_escape());
}

TEST_F(InputTest, FingersLiftedInAPauseOrInTheBackgroundAreReleased) {
    Poller& poller = Object::make("poller").add<Poller>();
    InputFeed::press(0, {1, 1});
    frames(2);
    Time::set_scale(0);
    frames(1);
    InputFeed::release(0, {1, 1});
    frames(3);
    // The release is held back during the pause and not lost: the poller gets it once time runs
    // again.
    EXPECT_EQ(poller.releases, 0);
    InputFeed::press(0, {9, 9});  // the same finger on the button that ends the pause
    frames(1);
    // Gives the second press to the UI. The poller then hears one release, that of its own first
    // press, and not another for the button.
    Input::claim_for_ui(0);
    InputFeed::release(0, {9, 9});
    frames(1);
    Time::set_scale(1);
    frames(3);
    EXPECT_EQ(poller.releases, 1);

    // Pressed between the last frame and the background: nobody will tell of the release.
    InputFeed::press(0, {1, 1});
    InputFeed::key_down("space");
    // Going to the background lets go of all fingers and keys, since their releases may never be
    // fed.
    engine_.pause(true);
    engine_.pause(false);
    frames(1);
    EXPECT_FALSE(Input::pointer().down);
    EXPECT_FALSE(Input::held("space"));
}

TEST_F(InputTest, TheFirstFingerThatIsDownIsThePointer) {
    Poller& poller = Object::make("poller").add<Poller>();
    // The finger with the higher number comes first, so that the order of pressing and not the
    // number decides.
    InputFeed::press(1, {100, 100});
    frames(2);
    InputFeed::press(0, {300, 100});
    frames(2);
    EXPECT_EQ(Input::pointer().id, 1);
    EXPECT_EQ(Input::touches().size(), 2u);
    InputFeed::release(1, {100, 100});
    frames(2);
    // The pointer passes to the finger that is still down. The counts below show that this is no
    // new press for a game.
    EXPECT_EQ(Input::pointer().id, 0);
    EXPECT_TRUE(Input::pointer().down);
    EXPECT_EQ(poller.presses, 1);
    EXPECT_EQ(poller.releases, 1);
}

TEST_F(InputTest, TheNextRunHearsNothingOfTheLastOnesFingers) {
    InputFeed::press(0, {1, 1});
    frames(2);
    // No frame follows, so this press is still waiting when the reset comes, while finger 0 has
    // already been taken in. Both have to be forgotten.
    InputFeed::press(1, {1, 1});
    Poller& poller = Object::make("poller").add<Poller>();
    engine_.reset_for_run();
    frames(2);
    EXPECT_EQ(poller.presses + poller.releases, 0);
    // Finger 0 was never released, yet it counts as newly pressed after the reset.
    InputFeed::press(0, {1, 1});
    frames(1);
    EXPECT_EQ(poller.presses, 1);
}

}  // namespace
}  // namespace vt
