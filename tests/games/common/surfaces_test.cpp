/*
 * Moves a road along with a car and scrolls a belt by its speed, then checks after each frame that
 * both are shifted by whole periods of 10 only, so that a repeating pattern seems to stand still
 * or flow on. A second test checks that a road mesh is exactly as long as its periods.
 */
#include "games/common/surfaces.h"

#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

class Surfaces : public EngineTest {};

TEST_F(Surfaces, RepeatByWholePeriodsOnly) {
    Object& car = Object::make("Car");
    Object &road = Object::make("Road"), &belt = Object::make("Belt");
    road.transform().set_local_position({1, 0, 40});
    road.add<Repeating>([&](Repeating& it) { it.around = car; });
    belt.transform().set_local_position({0, 2, 3});
    belt.add<Repeating>([](Repeating& it) { it.speed = {0, 0, -25}; });
    frames(1);
    // One frame has already run, so the clock starts at a sixtieth.
    double seconds = 1 / 60.0;
    for (int i = 0; i < 500; ++i) {
        car.transform().move({0.1f, 0, 1.7f});
        frames(1);
        seconds += 1 / 60.0;
        const vec3 place = road.transform().position();
        EXPECT_EQ(place.x, 1);
        EXPECT_EQ(std::fmod(place.z, 10), 0);
        EXPECT_NEAR(car.transform().position().z - place.z, -35, 5.01f)
            << "as far ahead as at the start, but for a period";
        const float scrolled = belt.transform().position().z;
        EXPECT_TRUE(scrolled >= 3 && scrolled <= 13) << scrolled;
        // Takes the way scrolled back out: after 0.2 seconds the belt has gone 5, lies at 3 - 5 +
        // 10 = 8, and (8 - 3 + 5) / 10 is one whole period.
        const double periods = (scrolled - 3 + 25 * seconds) / 10;
        EXPECT_NEAR(periods, std::round(periods), 0.01);
    }
}

TEST_F(Surfaces, RoadsOfWholePeriodsJoinWithoutASeam) {
    const surfaces::Road plan{.length = 20, .lanes = 5, .period = 10};
    const Mesh::Bounds bounds = surfaces::road(plan).bounds();
    EXPECT_NEAR(bounds.size().z, 20, 1e-4f);
    EXPECT_NEAR(bounds.size().x, plan.width(), 1e-4f);
    EXPECT_LT(bounds.high.y, 0.1f);
    // Five lanes from -6 to 6 are 3 apart, with the third at 0.
    EXPECT_FLOAT_EQ(plan.middle(0), -6);
    EXPECT_FLOAT_EQ(plan.middle(4), 6);
}

}  // namespace
}  // namespace vt
