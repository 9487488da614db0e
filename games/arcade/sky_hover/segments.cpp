/*
 * Holds the layout of the track as a fixed table: three environments of six segments, with the x
 * of the obstacles in two rows and a line of coins for each segment. The segment builder turns an
 * entry into objects. A wall segment names one wall per row, at its starting place.
 */
#include "games/arcade/sky_hover/segments.h"

namespace vt::sky_hover {
namespace {

/// At the right end of their way: every leg lasts as long as the first.
constexpr float wall_start = 94;

}  // namespace

// The table is built on the first call and then shared, so the reference stays valid.
const std::vector<std::vector<SegmentPlan>>& environments() {
    using enum Obstacle;
    // Coins and rows have to be changed together. In the first rock segment 7 coins run at x 0
    // from z -86 to -32: they pass the near row at z -62.5 between the rocks at -36 and 36, and
    // end well before the far row, which has a rock at x 0.
    static const std::vector<std::vector<SegmentPlan>> all{
        {{pine, {-62, 0, 62}, {-94, -30, 30, 94}, {.x = 16, .first_z = -95, .count = 6}},
         {rock, {-36, 36}, {-76, 0, 76}, {.x = 0, .first_z = -86, .count = 7}},
         {cone, {-80, -20, 50}, {-50, 20, 80}, {.x = -50, .first_z = -90, .count = 6}},
         {pine, {-94, -45, 8, 54}, {-58, -14, 36, 94}, {.x = 11, .first_z = 34, .count = 7}},
         {wall, {wall_start}, {wall_start}, {.x = -24, .first_z = -36, .count = 8, .aside = 6}},
         {rock, {-93, -34, 18, 70}, {-60, -8, 44, 93}, {.x = -60, .first_z = -98, .count = 8}}},
        {{thorn, {-45, 10, 64}, {-72, -18, 36}, {.x = -18, .first_z = -92, .count = 7}},
         {pyramid, {-70, 0, 70}, {-36, 36}, {.x = 0, .first_z = 28, .count = 8}},
         {spindle, {-28, 28}, {-64, 0, 64}, {.x = 0, .first_z = -98, .count = 7}},
         {thorn, {-93, -40, 6, 52}, {-64, -16, 30, 93}, {.x = 8, .first_z = 30, .count = 6}},
         {box, {-74, 0, 74}, {-37, 37}, {.x = -37, .first_z = -95, .count = 6}},
         {pyramid, {-93, -30, 24, 60}, {-60, -24, 30, 93}, {.x = -2, .first_z = -90, .count = 8}}},
        {{spindle, {-60, -6, 48}, {-34, 20, 74}, {.x = -34, .first_z = -96, .count = 8}},
         {wall, {wall_start}, {wall_start}, {.x = 30, .first_z = -32, .count = 7, .aside = -7}},
         {cone, {-93, -44, 0, 44}, {-44, 0, 44, 93}, {.x = 22, .first_z = -100, .count = 8}},
         {box, {-78, -26, 26, 78}, {-52, 0, 52}, {.x = 0, .first_z = -90, .count = 6}},
         {rock, {-80, -22, 30, 93}, {-93, -50, 4, 56}, {.x = -22, .first_z = 30, .count = 8}},
         {spindle, {-92, -38, 12, 62}, {-62, -12, 38, 92}, {.x = 37, .first_z = -98, .count = 7}}}};
    return all;
}

}  // namespace vt::sky_hover
