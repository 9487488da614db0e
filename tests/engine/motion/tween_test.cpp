/*
 * Runs tweens frame by frame, at 1/60 second each, and checks where they bring an object, what
 * replaces or ends them, and when their callbacks run. Exact comparisons at the end are meant: a
 * tween has to land on its target, not close to it.
 */
#include "engine/motion/tween.h"

#include <cmath>

#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

using testing::ElementsAre;

class TweenTest : public EngineTest {
  protected:
    float x() const { return object_.transform().local_position().x; }
    Object& object_ = Object::make("thing");
};

TEST_F(TweenTest, MovesLinearlyAndEndsExactlyOnTheTarget) {
    int ended = 0;
    move_to(object_, {0.3f, 0, 0}, 0.5f).then([&] { ++ended; });
    frames(15);
    EXPECT_NEAR(x(), 0.15f, 1e-4f);
    frames(15);
    EXPECT_EQ(x(), 0.3f);
    EXPECT_EQ(ended, 1);
}

TEST_F(TweenTest, ANewerOneOnTheSamePropertyReplacesTheOlder) {
    int ended = 0;
    move_to(object_, {100, 0, 0}, 1).then([&] { ++ended; });
    frames(6);
    move_to(object_, {0, 0, 0}, 0.1f);
    // Scale is another property, so this one runs beside the move instead of replacing it. The
    // replaced move never calls back.
    scale_to(object_, 3, 0.1f);
    frames(120);
    EXPECT_EQ(x(), 0);
    EXPECT_EQ(object_.transform().local_scale().x, 3);
    EXPECT_EQ(ended, 0);
}

TEST_F(TweenTest, DelaysRepeatsAndRealTime) {
    // Half a second of waiting, then there and back: the turning point comes at frame 60 and the
    // end at frame 90.
    move_to(object_, {10, 0, 0}, 0.5f).delay(0.5f).repeat(2, true);
    frames(29);
    EXPECT_EQ(x(), 0);
    frames(31);
    EXPECT_NEAR(x(), 10, 0.4f);
    frames(30);
    EXPECT_EQ(x(), 0);

    // Game time now stands still, so of the next two tweens just the one in real time can end by
    // itself.
    Time::set_scale(0);
    Tween still = move_to(object_, {5, 0, 0}, 0.1f);
    Tween real = scale_to(object_, 0, 0.1f).in_real_time();
    frames(10);
    EXPECT_TRUE(still.running());
    EXPECT_FALSE(real.running());
    still.complete();
    EXPECT_EQ(x(), 5);
}

TEST_F(TweenTest, GoesWithItsTargetAndMayStartOthersFromItsCallBack) {
    Object& other = Object::make("other");
    move_to(other, {1, 0, 0}, 1).then([] { FAIL(); });
    destroy(other);
    move_to(object_, {1, 0, 0}, 0.1f).then([&] { move_to(object_, {2, 0, 0}, 0.1f); });
    frames(30);
    EXPECT_EQ(x(), 2);
}

/// What drawing sees of an object.
struct Eye : System {
    explicit Eye(Object& object) : object(object) {}
    void draw() override {
        farthest = std::max(farthest, std::abs(object.transform().local_position().y));
        largest = std::max(largest, object.transform().local_scale().x);
    }
    Object& object;
    float farthest = 0, largest = 0;
};

TEST_F(TweenTest, BumpsAndShakesAreSeenAndDisturbNobodyWhoMovesTheObject) {
    auto owned = std::make_unique<Eye>(object_);
    // The engine takes ownership; this reference is for reading the records afterwards.
    const Eye& eye = *owned;
    engine_.add(std::move(owned));
    move_to(object_, {5, 0, 0}, 0.2f);
    scale_to(object_, 2, 0.2f);
    // A new bump starts every 5 frames while the earlier ones, 18 frames long, still run.
    // Overlapping bumps must not add up in the resting scale and position.
    for (int i = 0; i < 3; ++i) {
        punch_scale(object_, 0.3f, 0.3f);
        shake(object_, 0.5f, 0.3f);
        frames(5);
    }
    EXPECT_GT(eye.farthest, 0.05f);
    EXPECT_GT(eye.largest, 2.05f);
    frames(30);
    EXPECT_EQ(x(), 5);
    EXPECT_EQ(object_.transform().local_scale().x, 2);
}

TEST_F(TweenTest, AFailureIsLoggedWithTheObjectsPath) {
    move_to(object_, {1, 0, 0}, 0.1f).then([] { throw std::runtime_error("lost"); }).then([&] {
        object_.set_name("renamed");
    });
    frames(10);
    EXPECT_THAT(logged(), ElementsAre("thing: tween: lost"));
    EXPECT_EQ(object_.name(), "renamed");
}

TEST_F(TweenTest, AWholePropertyReplacesItsParts) {
    move_x_to(object_, 100, 1);
    frames(2);
    move_to(object_, {3, 0, 0}, 0.2f);
    frames(90);
    EXPECT_EQ(x(), 3);
}

}  // namespace
}  // namespace vt
