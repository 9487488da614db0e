/*
 * Drives the engine frame by frame and checks when components hear their callbacks, what
 * destruction, scene changes and delayed calls do to them, and how time, look-ups and transforms
 * behave. Witness components append what they hear to one shared list, which tests compare as a
 * whole, so order and absence both count. A component of an active object wakes as it is added;
 * its start and frame callbacks, and an end asked for with destroy(), come with the next frame.
 */
#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

std::vector<std::string> calls;

/// Notes its callbacks as "name:callback".
struct Witness : Component {
    void on_created() override { note("created"); }
    void on_enabled() override { note("enabled"); }
    void on_started() override { note("started"); }
    void on_fixed_step() override { ++fixed_steps; }
    void on_frame() override {
        // Notes the first frame alone, which keeps the lists the same however many frames a test
        // runs.
        if (++frames == 1) note("frame");
    }
    void on_late_frame() override {
        if (frames == 1) note("late");
    }
    void on_disabled() override { note("disabled"); }
    void on_destroyed() override { note("destroyed"); }
    void note(const std::string& what) const { calls.push_back(object().name() + ":" + what); }
    int frames = 0;
    int fixed_steps = 0;
};

// The negative run_order puts its callbacks ahead of those of a Reader made earlier, as the scene
// test below shows.
struct EarlyWitness : Witness {
    static constexpr int run_order = -10;
};

class LifecycleTest : public EngineTest {
  protected:
    LifecycleTest() { calls.clear(); }
};

TEST_F(LifecycleTest, CallbacksComeInOrder) {
    Object& object = Object::make("a");
    object.add<Witness>();
    EXPECT_THAT(calls, ElementsAre("a:created", "a:enabled"));
    frames(2);
    EXPECT_THAT(calls, ElementsAre("a:created", "a:enabled", "a:started", "a:frame", "a:late"));
    calls.clear();
    destroy(object);
    EXPECT_THAT(calls, ElementsAre());
    frames(1);
    EXPECT_THAT(calls, ElementsAre("a:disabled", "a:destroyed"));
}

TEST_F(LifecycleTest, AnObjectThatIsInactiveFromTheStartWakesAtItsFirstActivation) {
    Object& object = Object::make("a");
    object.set_active(false);
    Witness& witness = object.add<Witness>();
    // Both switches are off now: activating the object brings on_created alone, and on_enabled
    // waits until the component is on as well.
    witness.set_enabled(false);
    frames(1);
    EXPECT_THAT(calls, ElementsAre());
    object.set_active(true);
    frames(1);
    EXPECT_THAT(calls, ElementsAre("a:created"));
    witness.set_enabled(true);
    frames(1);
    EXPECT_THAT(calls, ElementsAre("a:created", "a:enabled", "a:started", "a:frame", "a:late"));
}

TEST_F(LifecycleTest, WhatASceneBuildsSleepsUntilItIsWhole) {
    struct Reader : Witness {
        Ref<Object> other;
        void on_created() override { note("sees " + other->name()); }
    };
    // Nothing wakes while the builder runs, so the reader can be handed an object made after it
    // and find it complete in on_created.
    load([] {
        Reader& reader = Object::make("reader").add<Reader>();
        Object& late = Object::make("late");
        late.add<EarlyWitness>();
        reader.other = late;
        EXPECT_THAT(calls, ElementsAre());
    });
    // The early witness leads in each phase. Created and enabled come as a pair for one component;
    // start, frame and late each pass over both before the next begins.
    EXPECT_THAT(calls, ElementsAre("late:created", "late:enabled", "reader:sees late", "reader:enabled",
                                   "late:started", "reader:started", "late:frame", "reader:frame",
                                   "late:late", "reader:late"));
}

TEST_F(LifecycleTest, HandlesReadAsNoneOnceTheFrameOfDestructionEnds) {
    static Ref<Witness> kept;
    Object& parent = Object::make("parent");
    Object& child = Object::make("child", parent);
    kept = child.add<Witness>();
    destroy(parent);
    // destroy() waits for the end of the frame, so the handle holds until then; the child goes
    // with its parent.
    EXPECT_TRUE(kept);
    frames(1);
    EXPECT_FALSE(kept);
    EXPECT_THROW(kept->note(""), NoneError);
}

TEST_F(LifecycleTest, AFailureEndsThatCallbackAlone) {
    struct Faulty : Component {
        Ref<Object> nothing;
        int frames = 0;
        void on_frame() override {
            ++frames;
            nothing->set_active(true);
        }
    };
    Object& object = Object::make("outer");
    Faulty& faulty = Object::make("inner", object).add<Faulty>();
    Witness& witness = object.add<Witness>();
    frames(2);
    EXPECT_EQ(faulty.frames, 2);
    EXPECT_EQ(witness.frames, 2);
    ASSERT_EQ(logged().size(), 2u);
    EXPECT_THAT(logged()[0], HasSubstr("outer/inner"));
}

TEST_F(LifecycleTest, DestroyingAndHidingOthersWhileTheyTakeTheirTurnIsSafe) {
    struct Killer : Component {
        Ref<Object> now, later, hidden;
        void on_frame() override {
            if (now) destroy_now(*now);
            if (later) destroy(*later);
            if (hidden) hidden->set_active(false);
        }
    };
    Killer& killer = Object::make("killer").add<Killer>();
    Witness& now = Object::make("now").add<Witness>();
    Witness& later = Object::make("later").add<Witness>();
    Witness& hidden = Object::make("hidden").add<Witness>();
    killer.now = now.object();
    killer.later = later.object();
    killer.hidden = hidden.object();
    calls.clear();
    frames(1);
    // destroy_now and hiding work at once, so those two miss their on_frame; what destroy() marks
    // finishes the frame and ends after the late pass.
    EXPECT_THAT(calls, ElementsAre("now:started", "later:started", "hidden:started", "now:disabled",
                                   "now:destroyed", "hidden:disabled", "later:frame", "later:late",
                                   "later:disabled", "later:destroyed"));
    EXPECT_FALSE(find_object("now"));
    EXPECT_FALSE(find_object("later"));
}

TEST_F(LifecycleTest, CallbacksOfAnEndingObjectMayMakeMoveAndDestroy) {
    static Ref<Object> effect;
    struct Restless : Witness {
        // Moves the effect to the top while the parent is only being disabled, which is early
        // enough to save it. Witness::on_disabled is not called, so the list has no
        // parent:disabled.
        void on_disabled() override { object().at("effect").set_parent(nullptr); }
        void on_destroyed() override {
            Witness::on_destroyed();
            // An object made under one that is ending does not wake: the list has no callback of
            // it and it can't be found later.
            Object::make("late", object()).add<Witness>().delay(0, [] {});
            // By now it is too late to escape: the child still ends, and asking again for both
            // ends brings no second callback.
            object().at("child").set_parent(nullptr);
            object().set_active(true);
            destroy_now(object().at("child"));
            destroy_now(object());
        }
    };
    const auto make = [] {
        Object& parent = Object::make("parent");
        Object::make("child", parent).add<Witness>();
        effect = Object::make("effect", parent);
        parent.add<Restless>();
    };
    make();
    frames(1);
    calls.clear();
    destroy(*find_object("parent"));
    frames(2);
    EXPECT_THAT(calls, ElementsAre("child:disabled", "parent:destroyed", "child:destroyed"));
    EXPECT_TRUE(effect && effect->active());
    EXPECT_FALSE(find_object("late"));
    EXPECT_FALSE(find_object("child"));
    // A whole scene ends the same way.
    make();
    // The effect has left its parent but not its scene, so this time it ends with the others.
    load([] {});
    frames(2);
    EXPECT_FALSE(effect);
    EXPECT_FALSE(find_object("late"));
}

TEST_F(LifecycleTest, WhatIsBeingDestroyedCanNotBeSwitchedOnAgain) {
    struct Stubborn : Witness {
        void on_disabled() override {
            Witness::on_disabled();
            // Neither switch may take effect while the end is under way: the list holds no second
            // enabled.
            object().set_active(true);
            set_enabled(true);
        }
    };
    Stubborn& first = Object::make("a").add<Stubborn>();
    Object::make("b").add<Stubborn>();
    calls.clear();
    destroy(first);
    destroy(*find_object("b"));
    frames(1);
    EXPECT_THAT(calls, ElementsAre("a:started", "b:started", "a:frame", "b:frame", "a:late", "b:late",
                                   "b:disabled", "b:destroyed", "a:disabled", "a:destroyed"));
}

TEST_F(LifecycleTest, ADeactivationUnderWayIsHeardByWhatItsFirstListenerDestroys) {
    struct Killer : Component {
        Ref<Object> other;
        // Made before the victim, the killer hears the deactivation first and destroys the victim
        // before the news has reached it; the victim must still hear disabled before destroyed.
        void on_disabled() override { destroy_now(*other); }
    };
    struct Caller : Witness {
        Ref<Component> other;
        void on_destroyed() override {
            Witness::on_destroyed();
            // The witness has had its on_destroyed by now, so a call delayed on it must not come,
            // though the 0.2 seconds below would be long enough.
            other->delay(0.1f, [] { calls.push_back("never"); });
        }
    };
    Object& parent = Object::make("parent");
    Killer& killer = Object::make("killer", parent).add<Killer>();
    Object& victim = Object::make("victim", parent);
    killer.other = victim;
    Witness& witness = victim.add<Witness>();
    Object::make("child", victim).add<Caller>().other = witness;
    calls.clear();
    parent.set_active(false);
    EXPECT_THAT(calls,
                ElementsAre("victim:disabled", "victim:destroyed", "child:disabled", "child:destroyed"));
    calls.clear();
    pass_seconds(0.2);
    EXPECT_THAT(calls, ElementsAre());
}

TEST_F(LifecycleTest, ADelayedCallThatAsksForItselfAgainRunsOnceAFrame) {
    struct Again : Component {
        int calls = 0;
        void call() {
            ++calls;
            // A delay of 0 means the next frame even from within a delayed call; otherwise this
            // would go round for ever in one frame.
            delay(0, [this] { call(); });
        }
    };
    Again& again = Object::make("a").add<Again>();
    again.call();
    frames(3);
    EXPECT_EQ(again.calls, 4);
}

TEST_F(LifecycleTest, SurvivorsOutliveTheirSceneAndTheLastLoadAskedForWins) {
    Scenes::add("first", [] { Object::make("of first").add<Witness>(); });
    Scenes::add("second", [] { Object::make("of second").add<Witness>(); });
    Object::make("survivor").survive_scenes();
    Scenes::load("second");
    Scenes::load("first");
    frames(1);
    EXPECT_EQ(Scenes::active(), "first");
    calls.clear();
    Scenes::load("second");
    EXPECT_TRUE(find_object("of first"));
    // An unknown name does not replace the request for the second scene, which is still carried
    // out.
    Scenes::load("unknown");
    frames(1);
    EXPECT_THAT(calls,
                ElementsAre("of first:disabled", "of first:destroyed", "of second:created",
                            "of second:enabled", "of second:started", "of second:frame", "of second:late"));
    EXPECT_TRUE(find_object("survivor"));
    EXPECT_FALSE(find_object("of first"));
}

TEST_F(LifecycleTest, FixedStepsFollowScaledTimeAndFramesGoOnAtScaleZero) {
    Witness& witness = Object::make("a").add<Witness>();
    pass_seconds(1);
    EXPECT_EQ(witness.fixed_steps, 50);
    Time::set_scale(0);
    pass_seconds(1);
    EXPECT_EQ(witness.fixed_steps, 50);
    // 60 frames for each of the two seconds, the second of them at scale 0.
    EXPECT_EQ(witness.frames, 120);
    EXPECT_EQ(Time::step(), 0);
}

TEST_F(LifecycleTest, APauseInAFixedStepHoldsTheFollowingOnes) {
    struct Pauser : Component {
        int steps = 0;
        void on_fixed_step() override {
            ++steps;
            Time::set_scale(0);
        }
    };
    Pauser& pauser = Object::make("a").add<Pauser>();
    // Has room for up to five steps of 0.02 s; the first sets the scale to 0, and the rest must be
    // dropped.
    engine_.frame(0.1);
    frames(3);
    EXPECT_EQ(pauser.steps, 1);
}

TEST_F(LifecycleTest, LookUpsFindActiveObjectsAndChildrenByPath) {
    Object& root = Object::make("root");
    Object& left = Object::make("left", root);
    Object& text = Object::make("text", left);
    text.set_tag("label");
    left.set_active(false);
    // A path from an object reaches inactive children, while the global look-ups skip what is
    // inactive itself or through a parent.
    EXPECT_EQ(root.find("left/text"), &text);
    EXPECT_EQ(find_tagged("label"), nullptr);
    EXPECT_EQ(find_object("root/left"), nullptr);
    left.set_active(true);
    EXPECT_EQ(find_tagged("label"), &text);
    EXPECT_EQ(find_object("root/left/text"), &text);
    EXPECT_EQ(text.path(), "root/left/text");
}

TEST_F(LifecycleTest, AChildKeepsItsPlaceInTheWorldWhenItsParentChanges) {
    Object& parent = Object::make("parent");
    parent.transform().set_local_position({10, 5, 0});
    parent.transform().set_local_degrees({0, 0, 90});
    parent.transform().set_local_scale(2);
    Object& child = Object::make("child");
    child.transform().set_local_position({1, 2, 3});
    child.set_parent(&parent);
    EXPECT_LT(glm::distance(child.transform().position(), vec3(1, 2, 3)), 1e-4f);
    // Seen from the parent the child lies at (1, 2, 3) - (10, 5, 0) = (-9, -3, 3); turned back by
    // 90 degrees that is (-3, 9, 3), and halved for the scale (-1.5, 4.5, 1.5).
    EXPECT_LT(glm::distance(child.transform().local_position(), vec3(-1.5f, 4.5f, 1.5f)), 1e-4f);
    parent.transform().move({1, 0, 0});
    EXPECT_LT(glm::distance(child.transform().position(), vec3(2, 2, 3)), 1e-4f);
}

TEST(Rotation, DegreesComeBack) {
    // Angles come back between 0 and 360 and not as negative ones: 300 stays 300 and does not turn
    // into -60.
    for (const vec3 degrees : {vec3(0, 0, 90), vec3(30, 40, 50), vec3(300, 200, 100), vec3(90, 20, 0)})
        EXPECT_LT(glm::distance(to_degrees(from_degrees(degrees)), degrees), 0.05f) << degrees.x;
    EXPECT_LT(glm::distance(look_rotation({1, 0, 0}) * vec3(0, 0, 1), vec3(1, 0, 0)), 1e-5f);
}

}  // namespace
}  // namespace vt
