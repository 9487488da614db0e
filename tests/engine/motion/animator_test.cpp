/*
 * Plays clips on an object through an Animator and checks what they leave behind: scale, the
 * visibility of a child, the current state and the events that a Listener on the same object
 * writes down. Time runs in frames of 1/60 second, so 15 frames are 0.25 seconds of a clip.
 */
#include "engine/motion/animator.h"

#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

using testing::ElementsAre;

struct Listener : Component {
    void on_clip_event(std::string_view name) override { heard.emplace_back(name); }
    std::vector<std::string> heard;
};

std::shared_ptr<const Clip> shared(Clip&& clip) {
    return std::make_shared<const Clip>(std::move(clip));
}

class AnimatorTest : public EngineTest {
  protected:
    AnimatorTest() { Object::make("lamp", object_); }
    float scale() const { return object_.transform().local_scale().x; }

    // Must stay the first member: the two below are added to it, and the constructor's body then
    // gives it the lamp as a child.
    Object& object_ = Object::make("thing");
    Listener& listener_ = object_.add<Listener>();
    Animator& animator_ = object_.add<Animator>();
};

TEST_F(AnimatorTest, AFinishedClipStaysAtItsEnd) {
    animator_.state("Pop", shared(Clip(0.5f)
                                      .scale({{0, 1}, {0.25f, 2}, {0.5f, 0}})
                                      .shown({{0, 1}, {0.4f, 0}}, "lamp")
                                      .event(0, "begin")
                                      .event(0.25f, "burst")
                                      .event(0.5f, "end")));
    animator_.play("Pop");
    EXPECT_EQ(scale(), 1);
    frames(15);
    EXPECT_NEAR(scale(), 2, 0.01f);
    EXPECT_TRUE(object_.at("lamp").active());
    frames(60);
    EXPECT_EQ(scale(), 0);
    EXPECT_FALSE(object_.at("lamp").active());
    EXPECT_TRUE(animator_.finished());
    EXPECT_EQ(animator_.current(), "Pop");
    EXPECT_THAT(listener_.heard, ElementsAre("begin", "burst", "end"));
    // An unknown name leaves the state as it was and costs one line in the log.
    animator_.play("Unknown");
    EXPECT_EQ(animator_.current(), "Pop");
    EXPECT_EQ(logged().size(), 1u);
}

TEST_F(AnimatorTest, TriggersSwitchesAndEndsChangeTheState) {
    animator_.state("Idle", shared(Clip(0.2f, true).event(0.1f, "breath")))
        .state("Hit", shared(Clip(0.2f)))
        .state("Slide", shared(Clip(0.2f)))
        .on_trigger("Hit", "Hit", "Idle")
        .at_end("Hit", "Idle")
        .on_switch("Sliding", true, "Slide")
        .on_switch("Sliding", false, "Idle", "Slide")
        .start_in("Idle");
    frames(60);
    // One second holds five turns of the 0.2 second loop, with one breath in each.
    EXPECT_EQ(listener_.heard.size(), 5u);
    animator_.trigger("Hit");
    frames(2);
    EXPECT_EQ(animator_.current(), "Hit");
    frames(15);
    EXPECT_EQ(animator_.current(), "Idle");
    animator_.set_switch("Sliding", true);
    frames(2);
    animator_.trigger("Hit");  // waits for a state that answers to it
    frames(30);
    EXPECT_EQ(animator_.current(), "Slide");
    // Leads back to Idle, where the waiting trigger is answered at once, so three frames are
    // enough to arrive in Hit.
    animator_.set_switch("Sliding", false);
    frames(3);
    EXPECT_EQ(animator_.current(), "Hit");
    // Switching the object off and on starts the Animator over in its first state.
    object_.set_active(false);
    object_.set_active(true);
    EXPECT_EQ(animator_.current(), "Idle");
}

}  // namespace
}  // namespace vt
