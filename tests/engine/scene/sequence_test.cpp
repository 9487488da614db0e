/*
 * Runs coroutines on an Actor component and checks when they go on, stop and report failures, then
 * does the same for delayed calls. Each Sequence writes to the actor's list at the points it
 * passes, so the list shows how far it came. run() starts a sequence at once and gives a handle
 * that reads as none when it has ended; frames and scaled time carry it further.
 */
#include <cmath>

#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Actor : Component {
    std::vector<std::string> said;

    Sequence greet() {
        said.push_back("hello");
        co_await next_frame();
        said.push_back("again");
    }
    Sequence visit() {
        // The nested sequence has to end first; what follows then goes on in the same frame, not
        // one later.
        co_await greet();
        said.push_back("after");
        co_await seconds(0.5f);
        said.push_back("later");
    }
    Sequence fail() {
        co_await next_frame();
        throw std::runtime_error("lost");
    }
    Sequence careful() {
        try {
            co_await fail();
        } catch (const std::runtime_error&) {
            said.push_back("caught");
        }
    }
    Sequence hide() {
        co_await next_frame();
        // Ends this sequence, but only at its next wait: the line after still runs.
        object().set_active(false);
        said.push_back("still in the same step");
        co_await next_frame();
        said.push_back("never");
    }
    Sequence wait_for(Ref<SequenceRun> other) {
        co_await finished(other);
        said.push_back("other ended");
    }
};

class SequenceTest : public EngineTest {
  protected:
    Actor& actor_ = Object::make("actor").add<Actor>();
    std::vector<std::string>& said_ = actor_.said;
};

TEST_F(SequenceTest, RunsToItsFirstWaitAndNestedOnesGoOnInTheSameFrame) {
    Ref<SequenceRun> run = actor_.run(actor_.visit());
    EXPECT_THAT(said_, ElementsAre("hello"));
    frames(1);
    EXPECT_THAT(said_, ElementsAre("hello", "again", "after"));
    // 0.5 s are 30 frames, so 29 fall just short and the two that follow leave room for rounding.
    frames(29);
    EXPECT_EQ(said_.size(), 3u);
    EXPECT_TRUE(run);
    frames(2);
    EXPECT_EQ(said_.back(), "later");
    EXPECT_FALSE(run);
}

TEST_F(SequenceTest, StandsStillAtScaleZeroAndStopsByHandleNameOrWithItsObject) {
    actor_.run(actor_.visit(), "visit");
    frames(1);
    Time::set_scale(0);
    frames(100);
    EXPECT_EQ(said_.size(), 3u);
    Time::set_scale(1);
    actor_.stop("visit");
    frames(100);
    EXPECT_EQ(said_.size(), 3u);

    said_.clear();
    actor_.run(actor_.hide());
    frames(1);
    EXPECT_THAT(said_, ElementsAre("still in the same step"));
    actor_.object().set_active(true);
    frames(3);
    EXPECT_EQ(said_.size(), 1u);

    Ref<SequenceRun> run = actor_.run(actor_.greet());
    run->stop();
    frames(2);
    EXPECT_EQ(said_.back(), "hello");
}

TEST_F(SequenceTest, FailuresReachTheCallerOrTheLog) {
    actor_.run(actor_.careful());
    actor_.run(actor_.fail());
    frames(2);
    EXPECT_THAT(said_, ElementsAre("caught"));
    // Only the failure that nobody catches is logged; the other one surfaced at the co_await in
    // careful().
    EXPECT_THAT(logged(), ElementsAre("actor: sequence: lost"));
}

TEST_F(SequenceTest, WaitingForAnotherRunGoesOnInTheFrameOfItsEnd) {
    Ref<SequenceRun> run = actor_.run(actor_.greet());
    actor_.run(actor_.wait_for(run));
    frames(1);
    EXPECT_THAT(said_, ElementsAre("hello", "again", "other ended"));
}

TEST_F(SequenceTest, WhoWaitsForAnotherIsNotWokenByWhatEndsBoth) {
    Object& parent = Object::make("parent");
    actor_.object().set_parent(&parent);
    Actor& other = Object::make("other", parent).add<Actor>();
    const auto begin = [&] {
        Ref<SequenceRun> run = actor_.run(actor_.visit());
        actor_.run(actor_.wait_for(run));
        other.run(other.wait_for(run));
        said_.clear();
    };
    begin();
    // Ends all three runs at once, so the end of the first must not wake those that wait for it.
    parent.set_active(false);
    parent.set_active(true);
    frames(2);
    EXPECT_THAT(other.said, IsEmpty());
    begin();
    // Ends the visit and the actor's own wait, but not that of the other actor, which is therefore
    // woken.
    actor_.stop_all();
    frames(2);
    EXPECT_THAT(said_, IsEmpty());
    EXPECT_THAT(other.said, ElementsAre("other ended"));
    // One that has ended already is not waited for.
    actor_.run(actor_.wait_for(nullptr));
    EXPECT_THAT(said_, ElementsAre("other ended"));
}

TEST_F(SequenceTest, WhatIsNoNumberHoldsUpNothing) {
    const float nonsense = std::nanf("");
    int calls = 0;
    actor_.delay(nonsense, [&] { ++calls; });
    // Asks for a repeat each 1e-9 s: the 12 frames last 0.2 s and would hold about a hundred
    // million of them, so the bound of 200 shows that repeats are limited.
    actor_.delay(
        "often", 0.1f, [&] { ++calls; }, 1e-9f);
    Time::set_scale(nonsense);
    Time::set_fixed_step(nonsense);
    frames(12);
    EXPECT_GT(calls, 1);
    EXPECT_LT(calls, 200);
    EXPECT_EQ(Time::scale(), 1);
}

TEST_F(SequenceTest, DelayedCallsRepeatAreAskedForAndOutliveDeactivation) {
    int calls = 0;
    bool pending_inside = true;
    actor_.delay("once", 0.1f, [&] {
        ++calls;
        pending_inside = actor_.is_pending("once");
    });
    EXPECT_TRUE(actor_.is_pending("once"));
    // Unlike a sequence, a delayed call outlives the deactivation of its object.
    actor_.object().set_active(false);
    pass_seconds(0.2);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(pending_inside);

    calls = 0;
    actor_.delay(
        "again", 0.5f,
        [&] {
            // The calls come after 0.5, 0.75 and 1 s; the third cancels the rest from within
            // itself.
            if (++calls == 3) actor_.cancel("again");
        },
        0.25f);
    pass_seconds(3);
    EXPECT_EQ(calls, 3);
    actor_.delay("never", 0.1f, [&] { ++calls; });
    destroy(actor_.object());
    pass_seconds(1);
    EXPECT_EQ(calls, 3);
}

}  // namespace
}  // namespace vt
