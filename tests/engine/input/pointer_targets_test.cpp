/*
 * Sends taps and drags through PointerTargets and checks who hears them and in which order. The
 * fixture sets two functions that answer what lies under a point, one for the UI and one for the
 * world, and components write each event they hear into the shared list heard. InputFeed queues
 * the fingers and a frame hands them out, so several events can fall into one frame. The later
 * tests are about presses that are withheld for a while, after ignore_presses() or after a click
 * that closed what it hit, and about when such a press still counts.
 */
#include "engine/input/pointer_targets.h"

#include <algorithm>

#include "engine/draw/batch.h"
#include "engine/input/ignore_presses.h"
#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

using testing::ElementsAre;

// Shared by all components and tests in here; the fixture's constructor empties it.
std::vector<std::string> heard;

struct Pressed : Component {
    void on_pointer_down(const PointerEvent&) override { note("down"); }
    // Both endings arrive through the same call, and just the flag tells them apart.
    void on_pointer_up(const PointerEvent& event) override { note(event.cancelled ? "cancelled" : "up"); }
    void on_click(const PointerEvent&) override { note("click"); }
    void note(const char* what) const { heard.push_back(object().name() + ":" + what); }
};
// Has no handler for presses, so on the list it leaves these to others and takes the drags.
struct Dragged : Component {
    void on_drag_begin(const PointerEvent&) override { heard.push_back("begin"); }
    void on_drag(const PointerEvent&) override { heard.push_back("drag"); }
    void on_drag_end(const PointerEvent&) override { heard.push_back("end"); }
};

// Adds its start to the same log, so that the order of start and press can be checked.
struct Started : Pressed {
    void on_started() override { note("started"); }
};

struct Entered : Component {
    void on_pointer_enter(const PointerEvent&) override { heard.push_back("entered"); }
};

/// A list with a button in it, left of 100; the world to the right.
class PointerTargetsTest : public EngineTest {
  protected:
    // The UI answers with the label, which has no handlers: a press has to climb to the button and
    // a drag on to the list. The world answers for each point, even left of 100, so it is up to
    // PointerTargets to ask the UI first.
    PointerTargetsTest() {
        heard.clear();
        list_.add<Dragged>();
        button_.add<Pressed>();
        world_.add<Pressed>();
        PointerTargets::set_ui([this](vec2 at) -> std::optional<PointerHit> {
            if (at.x >= 100) return std::nullopt;
            return PointerHit{&label_, {}};
        });
        PointerTargets::set_world([this](vec2) { return PointerHit{&world_, {}}; });
    }
    // The functions refer to this fixture and must be gone before it is. The base class ends the
    // engine after this.
    ~PointerTargetsTest() override {
        PointerTargets::set_ui({});
        PointerTargets::set_world({});
    }
    // Both halves of the tap fall into one frame.
    void tap(float x) {
        InputFeed::press(0, {x, 0});
        InputFeed::release(0, {x, 0});
        frames(1);
    }
    // The order matters: each object is made with the one above as its parent, and members are
    // made in the order in which they stand here.
    Object& list_ = Object::make("list");
    Object& button_ = Object::make("button", list_);
    Object& label_ = Object::make("label", button_);
    Object& world_ = Object::make("world");
};

TEST_F(PointerTargetsTest, TheNearestPartUpwardsHearsAPressAndTheWorldOnlyWhatTheUiLeaves) {
    tap(50);
    tap(150);
    EXPECT_THAT(heard, ElementsAre("button:down", "button:up", "button:click", "world:down", "world:up",
                                   "world:click"));
}

TEST_F(PointerTargetsTest, WhatHearsAPressHasStarted) {
    Object& fresh = Object::make("fresh");
    fresh.add<Started>();
    // The object was made just now and has seen no frame, so the tap is the first thing that
    // happens to it.
    PointerTargets::set_world([&fresh](vec2) { return PointerHit{&fresh, {}}; });
    tap(150);
    EXPECT_THAT(heard, ElementsAre("fresh:started", "fresh:down", "fresh:up", "fresh:click"));
}

TEST_F(PointerTargetsTest, APausedGameCanNotBePlayedButItsPanelsCan) {
    Time::set_scale(0);
    tap(50);
    tap(150);
    EXPECT_THAT(heard, ElementsAre("button:down", "button:up", "button:click"));
}

// Finger 0 leaves the button and ends over the world, which hears nothing of it. The entered and
// the world's three lines come from finger 1, which began there.
TEST_F(PointerTargetsTest, AFingerThatBeganOnTheUiNeverReachesTheWorld) {
    world_.add<Entered>();
    InputFeed::press(0, {50, 0});
    InputFeed::move(0, {150, 0});
    InputFeed::release(0, {150, 0});
    InputFeed::press(1, {150, 0});
    InputFeed::release(1, {150, 0});
    frames(1);
    EXPECT_THAT(heard, ElementsAre("button:down", "button:cancelled", "begin", "drag", "end", "entered",
                                   "world:down", "world:up", "world:click"));
}

TEST_F(PointerTargetsTest, DraggingTheListLetsGoOfTheButton) {
    InputFeed::press(0, {50, 0});
    // 4 pixels are too little for a drag and leave no line. The move to 40 takes the press from
    // the button, begins the drag and is its first step.
    InputFeed::move(0, {50, 4});
    InputFeed::move(0, {50, 40});
    InputFeed::release(0, {50, 50});
    frames(1);
    EXPECT_THAT(heard, ElementsAre("button:down", "button:cancelled", "begin", "drag", "end"));
}

// Both fingers are released in the same frame. The first click destroys the button, while the
// second release still has it as its target.
TEST_F(PointerTargetsTest, TwoFingersClickAButtonThatGoesOnce) {
    struct Leaving : Component {
        void on_click(const PointerEvent&) override { destroy(object()); }
    };
    list_.add<Leaving>();
    button_.add<Leaving>();
    for (int finger : {0, 1}) InputFeed::press(finger, {50, 0});
    for (int finger : {0, 1}) InputFeed::release(finger, {50, 0});
    frames(1);
    EXPECT_EQ(std::count(heard.begin(), heard.end(), "button:click"), 1);
}

TEST_F(PointerTargetsTest, WhileAScreenComesNeitherUiNorWorldHearsATap) {
    struct Opening : Component {
        void on_click(const PointerEvent&) override { ignore_presses(0.2f); }
    };
    button_.add<Opening>();
    // This finger is down before the other one's click opens the screen, so its release is heard
    // later as an up, but without a click.
    InputFeed::press(1, {50, 0});
    tap(50);
    heard.clear();
    InputFeed::release(1, {50, 0});
    tap(50);
    // Pressed while presses are ignored and lifted after that time. It leaves nothing behind: the
    // world's lines below come from the tap alone.
    InputFeed::press(0, {150, 0});
    frames(1);
    EXPECT_FALSE(Input::pointer().down) << "nor who polls it";
    EXPECT_THAT(heard, ElementsAre("button:up"));
    pass_seconds(0.2);
    InputFeed::release(0, {150, 0});
    tap(150);
    frames(1);
    EXPECT_THAT(heard, ElementsAre("button:up", "world:down", "world:up", "world:click"));
    heard.clear();

    ignore_presses(0.2f);
    InputFeed::press(0, {50, 0});
    frames(1);
    InputFeed::move(0, {150, 0});
    // A finger that stays down past the 0.2 s gets its press after all, at the place where it is
    // by then: 150, in the world, and not 50 on the button.
    pass_seconds(0.4);
    EXPECT_TRUE(Input::pointer().down) << "a finger that holds on is no second tap";
    EXPECT_THAT(heard, ElementsAre("world:down"));
}

struct Clicked : Component {
    bool leaves = true;
    void on_click(const PointerEvent& event) override {
        // The area reaches from 140 to 160. Another tap soon after the click is held back at 155
        // but not at 165.
        PointerTargets::keep_second_tap(event, {{140, -10}, {160, 10}});
        // Hides what was hit, so that the next tap at this place would fall through to what lies
        // below.
        if (leaves) object().set_active(false);
    }
};

TEST_F(PointerTargetsTest, ASecondTapIsMeantForWhatTheFirstOneHit) {
    Object& front = Object::make("front");
    Clicked& clicked = front.add<Clicked>();
    PointerTargets::set_ui([&](vec2) {
        return front.active() ? std::optional(PointerHit{&front, {}}) : std::nullopt;
    });
    // Counts the lines of the second tap: a tap that is heard gives three (down, up, click), one
    // that is held back none. The second at the start lets the effects of the round before run
    // out.
    const auto heard_after = [&](double wait, float x) {
        front.set_active(true);
        pass_seconds(1);
        tap(150);
        pass_seconds(wait);
        heard.clear();
        tap(x);
        return heard.size();
    };
    EXPECT_EQ(heard_after(0.1, 155), 0u) << "what lies below isn't meant";
    EXPECT_FALSE(Input::anything_pressed()) << "nor is who polls";
    EXPECT_EQ(heard_after(0.1, 165), 3u) << "its neighbours are";
    EXPECT_EQ(heard_after(0.1, 400), 3u) << "elsewhere is another tap";
    EXPECT_EQ(heard_after(0.4, 155), 3u) << "and so is a later one";

    front.set_active(true);
    // The front stays in place now and logs for itself, so the three lines come from it and not
    // from the world.
    clicked.leaves = false;
    front.add<Pressed>();
    EXPECT_EQ(heard_after(0.1, 155), 3u) << "what stays may be pressed as fast as one likes";
    tap(150);
    // Asks for the protection by hand, for an object that is still active; without this call the
    // tap at 150 would be heard, as just before.
    PointerTargets::lose_second_tap(front);
    heard.clear();
    tap(150);
    EXPECT_TRUE(heard.empty());
}

TEST_F(PointerTargetsTest, AFingerThatHoldsOnIsNoSecondTapInWhicheverFrameItComes) {
    // From 0 to 24 frames, that is up to 0.4 s after the click, so the press falls within the
    // protected time as well as after it.
    for (int wait = 0; wait < 25; ++wait) {
        Object& front = Object::make("front");
        front.add<Clicked>();
        PointerTargets::set_ui([&](vec2) {
            return front.active() ? std::optional(PointerHit{&front, {}}) : std::nullopt;
        });
        tap(150);
        // Each other round has both kinds of withholding at work together; even so the press must
        // come once, not twice.
        if (wait % 2) ignore_presses(0.2f);
        frames(wait);
        heard.clear();
        InputFeed::press(0, {150, 0});
        pass_seconds(0.4);
        EXPECT_TRUE(Input::pointer().down) << wait;
        EXPECT_THAT(heard, ElementsAre("world:down")) << wait;
        InputFeed::release(0, {150, 0});
        // Long enough that nothing from this round reaches into the next.
        pass_seconds(0.5);
    }
}

TEST_F(PointerTargetsTest, ASwipeThatFollowsAClickCountsFromWhereItBegan) {
    struct Swiped : Component {
        vec2 from{0}, to{0};
        int releases = 0;
        void on_frame() override {
            // Looks just at frames with a release. The tap on the front belongs to the UI and must
            // not count here.
            if (!Input::pointer().released) return;
            from = Input::pointer().press_position;
            to = Input::pointer().position;
            ++releases;
        }
    };
    const Ref<Swiped> seen = Object::make("seen").add<Swiped>();
    Object& front = Object::make("front");
    front.add<Clicked>();
    PointerTargets::set_ui([&](vec2) {
        return front.active() ? std::optional(PointerHit{&front, {}}) : std::nullopt;
    });
    tap(150);
    frames(5);
    // Lies in the protected area around 150, so the press is held back at first. The moves then
    // show that it is a swipe, and it has to start at 152, not where it left the area.
    InputFeed::press(0, {152, 0});
    frames(1);
    InputFeed::move(0, {250, 0});
    InputFeed::move(0, {350, 0});
    InputFeed::release(0, {350, 0});
    frames(3);
    EXPECT_EQ(seen->releases, 1);
    EXPECT_EQ(seen->from, vec2(152, 0));
    EXPECT_EQ(seen->to, vec2(350, 0));
    EXPECT_FALSE(Input::pointer().down);

    front.set_active(true);
    tap(150);
    frames(5);
    InputFeed::press(0, {152, 0});
    InputFeed::release(0, {152, 0});
    // The same finger far from 152, but with a release in between. Joined together, this would
    // look like a swipe from 152 to 350.
    InputFeed::press(0, {350, 0});
    frames(1);
    InputFeed::release(0, {350, 0});
    frames(3);
    EXPECT_EQ(seen->releases, 1) << "two taps within a long frame are no swipe";
}

TEST_F(PointerTargetsTest, APressHasExactlyOneRelease) {
    InputFeed::press(0, {50, 0});
    frames(1);
    // Takes the button away under the finger. It hears a cancel for that, and the real release
    // later must not give it a second ending.
    button_.set_active(false);
    frames(2);
    InputFeed::release(0, {50, 0});
    frames(1);
    EXPECT_THAT(heard, ElementsAre("button:down", "button:cancelled"));
    heard.clear();
    button_.set_active(true);
    InputFeed::press(1, {50, 0});
    // The same ending when the finger itself is cancelled, within the frame of its press.
    InputFeed::cancel(1);
    frames(1);
    EXPECT_THAT(heard, ElementsAre("button:down", "button:cancelled"));
}

}  // namespace
}  // namespace vt
