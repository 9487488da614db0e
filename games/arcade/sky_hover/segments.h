#pragma once

#include <vector>

/// What stands on the segments of the track, as plain data. The track leads along z, x is to the right.
namespace vt::sky_hover {

inline constexpr float segment_depth = 250;
inline constexpr float track_half_width = 100;  // to the middle of the side walls
inline constexpr float row_distance = 125;      // from one row of obstacles to the next
inline constexpr float flight_height = 2.2f;

enum class Obstacle { cone, thorn, wall, box, pyramid, spindle, pine, rock };

/// A line of coins along the track; against the segment's middle.
struct CoinLine {
    float x;
    float first_z;
    int count;
    float aside = 0;  // from coin to coin
};
inline constexpr float coin_distance = 9;

struct SegmentPlan {
    Obstacle kind;
    std::vector<float> near, far;  // x of the obstacles in its two rows
    CoinLine coins;
};

inline constexpr float box_edge = 8;  // of the cubes that roll

/// The segments of each environment, in the order in which they are laid.
const std::vector<std::vector<SegmentPlan>>& environments();

}  // namespace vt::sky_hover
