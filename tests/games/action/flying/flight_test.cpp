// The plane's own flight, without a level around it.
#include "engine/draw/screen_effects.h"
#include "engine/physics/collider3.h"
#include "games/action/flying/controls.h"
#include "games/action/flying/crash.h"
#include "games/action/flying/landscape.h"
#include "games/action/flying/pilot.h"
#include "games/action/flying/plane.h"
#include "games/action/flying/take_off.h"
#include "tests/engine/engine_fixture.h"

namespace vt::flying {
namespace {

// The axes stay registered as long as the fixture lives, and tests set them by hand in place of a
// touch pad. The destructor takes them away again, so that the next test can register them afresh.
class Flight : public EngineTest {
  protected:
    Flight() {
        Controls::register_axis("Roll");
        Controls::register_axis("Pitch");
        load([this] {
            add_platform();
            plane = make_plane(vec3(0));
            // Counts the take-offs and keeps how far along the platform the last one happened.
            TakeOffPublisher::OnTakeOffEvent.tell(plane->need<AirplaneUserControl>(), [this] {
                ++take_offs;
                left_at = place().z;
            });
        });
        // No level hands over the control here, so the fixture does it.
        plane->need<AirplaneUserControl>().set_enabled(true);
    }
    ~Flight() override {
        Controls::unregister_axis("Roll");
        Controls::unregister_axis("Pitch");
    }
    vec3 place() const { return plane->transform().position(); }
    float speed() const { return glm::length(plane->need<Body3>().velocity()); }
    // Folds the angle into -180 to 180 degrees: 350 becomes -10.
    float heading() const { return std::remainder(plane->transform().degrees().y, 360.0f); }
    const AeroplaneController& model() const { return plane->need<AeroplaneController>(); }

    Ref<Object> plane;
    int take_offs = 0;
    float left_at = 0;
};

TEST_F(Flight, TakesOffOnceBeforeThePlatformEndsAndHoldsItsHeightHandsOff) {
    pass_seconds(2);
    EXPECT_EQ(take_offs, 0);
    pass_seconds(3);
    EXPECT_EQ(take_offs, 1);
    EXPECT_LT(left_at, 50);
    pass_seconds(20);
    EXPECT_EQ(take_offs, 1);
    EXPECT_NEAR(place().y, 5, 5);
    EXPECT_NEAR(speed(), 30, 1);
}

TEST_F(Flight, ClimbsWithTheStickUpTurnsWithItAsideAndLevelsByItself) {
    // Six seconds are enough to be in the air, as the test above shows a take-off within five.
    pass_seconds(6);
    const float low = place().y;
    // A negative pitch climbs. Two seconds of it and four of levelling out must gain 47 to 63
    // units.
    Controls::set_axis("Pitch", -0.5f);
    pass_seconds(2);
    Controls::set_axis("Pitch", 0);
    pass_seconds(4);
    EXPECT_NEAR(place().y - low, 55, 8);
    EXPECT_NEAR(model().PitchAngle(), 0, 0.05f);

    Controls::set_axis("Roll", 0.35f);
    pass_seconds(3.5);
    EXPECT_NEAR(heading(), 90, 15);
    Controls::set_axis("Roll", 0);
    pass_seconds(2);
    EXPECT_NEAR(model().RollAngle(), 0, 0.05f);
}

TEST_F(Flight, TheBrakesSlowItDown) {
    pass_seconds(8);
    // Braking also takes the throttle to 0, not just the speed below its usual 30.
    Controls::hold("Brakes", true);
    pass_seconds(6);
    Controls::hold("Brakes", false);
    EXPECT_LT(speed(), 27);
    EXPECT_EQ(model().Throttle(), 0);
}

TEST_F(Flight, WhatItRunsIntoHardPutsItBackOnThePlatformAtRest) {
    pass_seconds(8);
    ASSERT_TRUE(plane->at("Trails").active());
    Object& wall = Object::make("Wall");
    // At 30 units a second the near face of the wall, 19 units ahead, is reached after about 0.63
    // seconds, just within the 0.7 that pass below.
    wall.transform().set_position(place() + vec3(0, 0, 20));
    wall.add<BoxCollider3>().size = {20, 20, 2};
    // Starts switched off, so that only the crash can make it the current effect.
    Object::make("Effect").add<NoiseAndScratches>().set_enabled(false);
    pass_seconds(0.7);
    EXPECT_TRUE(NoiseAndScratches::current());
    EXPECT_FALSE(plane->at("Trails").active());
    // By now the plane is back on the platform with its trails, while the effect may last a little
    // longer.
    pass_seconds(0.45);
    EXPECT_LT(place().z, 10);
    EXPECT_TRUE(plane->at("Trails").active());
    pass_seconds(1);
    EXPECT_FALSE(NoiseAndScratches::current());
    EXPECT_NEAR(speed(), 30, 1) << "and it starts again";
}

}  // namespace
}  // namespace vt::flying
