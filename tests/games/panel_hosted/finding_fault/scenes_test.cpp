/*
 * Composes each scene by its number and checks that the puzzle in it can be solved. The
 * differences are applied to a copy of the things, and both pictures must be free of things that
 * lie too near each other.
 */
#include "games/panel_hosted/finding_fault/finding_fault_scenes.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace vt::finding_fault {
namespace {

/// The things of the second picture.
std::vector<Thing> changed(const Scene& scene) {
    // Works on a copy, so the scene keeps its first picture; each difference names its thing by
    // index.
    std::vector<Thing> things = scene.things;
    for (const Difference& difference : scene.differences) things[difference.thing] = difference.changed;
    return things;
}

bool covers_another(const std::vector<Thing>& things) {
    for (std::size_t i = 0; i < things.size(); ++i)
        for (std::size_t j = 0; j < i; ++j)
            if (things[i].area.near(things[j].area)) return true;
    return false;
}

TEST(FindingFaultScenes, EachHasFiveDifferencesThatLieApartAndAreSeen) {
    for (int number = 0; number < scene_count; ++number) {
        SCOPED_TRACE(number);
        const Scene scene = compose(number);
        // Composing the same number twice must give the same things.
        EXPECT_EQ(compose(number).things, scene.things);
        EXPECT_GE(scene.things.size(), 25u);
        EXPECT_FALSE(covers_another(scene.things));
        EXPECT_FALSE(covers_another(changed(scene)));
        ASSERT_EQ(scene.differences.size(), 5u);
        for (const Difference& difference : scene.differences) {
            EXPECT_TRUE(difference.gone || difference.changed != scene.things[difference.thing]);
            // The count includes the difference itself, so exactly 1 means that no other lies near
            // it.
            EXPECT_EQ(std::ranges::count_if(
                          scene.differences,
                          [&](const Difference& other) { return other.area.near(difference.area); }),
                      1);
        }
    }
}

}  // namespace
}  // namespace vt::finding_fault
