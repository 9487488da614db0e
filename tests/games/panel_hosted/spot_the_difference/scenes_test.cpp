/*
 * Composes every pair of pictures and checks that its two halves differ in five places, each
 * covered by a listed area. Things are compared by their position in the two lists, so both halves
 * must have the same length and order.
 */
#include "games/panel_hosted/spot_the_difference/scenes.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace vt::spot_the_difference {
namespace {

bool holds(const Area& area, const Area& part) {
    // The small margin keeps rounding at an edge from failing a thing that lies inside.
    return area.shared_with(part) > 0.99f;
}

TEST(FindingFaultScenes, EachPairHasFiveDifferencesThatLieApartAndAreSeen) {
    for (int number = 0; number < pair_count; ++number) {
        SCOPED_TRACE(number);
        const Scene scene = compose(number);
        const auto& [left, right] = scene.halves;
        // Composing the same number again must give the same pictures.
        EXPECT_EQ(compose(number).halves, scene.halves);
        EXPECT_GE(left.size(), 12u);
        ASSERT_EQ(right.size(), left.size());
        ASSERT_EQ(scene.differences.size(), 5u);
        std::size_t different = 0;
        for (std::size_t i = 0; i < left.size(); ++i) {
            if (left[i] == right[i]) continue;
            ++different;
            EXPECT_TRUE(std::any_of(
                scene.differences.begin(), scene.differences.end(),
                [&](const Area& area) { return holds(area, left[i].area) && holds(area, right[i].area); }))
                << left[i].icon;
        }
        EXPECT_EQ(different, 5u);
        // Each area is near itself, so a count of one means that no other lies close.
        for (const Area& area : scene.differences)
            EXPECT_EQ(std::count_if(scene.differences.begin(), scene.differences.end(),
                                    [&](const Area& other) { return other.near(area); }),
                      1);
        for (const auto& half : scene.halves)
            for (const Thing& thing : half)
                EXPECT_TRUE(holds({vec2(0), picture_size}, thing.area)) << thing.icon;
    }
}

}  // namespace
}  // namespace vt::spot_the_difference
