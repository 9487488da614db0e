#include "games/panel_hosted/finding_fault/finding_fault_scenes.h"

#include <gtest/gtest.h>

#include <cmath>

namespace vt::finding_fault {
namespace {

TEST(FindingFaultScenes, EachHasFiveDifferencesThatLieApartAndAreReal) {
    for (int number = 0; number < scene_count; ++number) {
        const Scene scene = compose(number);
        ASSERT_EQ(scene.differences.size(), 5u) << number;
        EXPECT_EQ(compose(number).things, scene.things) << number;
        for (const Difference& difference : scene.differences) {
            EXPECT_TRUE(difference.gone || difference.changed != scene.things[difference.thing]) << number;
            for (const Difference& other : scene.differences) {
                if (other.thing == difference.thing) continue;
                const vec2 apart = glm::abs(other.area - difference.area);
                EXPECT_TRUE(apart.x >= difference.area_size.x || apart.y >= difference.area_size.y) << number;
            }
        }
    }
}

}  // namespace
}  // namespace vt::finding_fault
