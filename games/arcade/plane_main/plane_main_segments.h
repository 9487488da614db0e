#pragma once

#include <vector>

#include "engine/scene/object.h"
#include "games/common/way_finder.h"

/// What the tunnel is built of: segments of one length, each around the z axis from its own origin on. Angles
/// go around that axis, in degrees from the bottom.
namespace vt::plane_main {

inline constexpr float segment_length = 15;
inline constexpr float obstacle_depth = segment_length / 2;
inline constexpr float pipe_radius = 5.4f;
inline constexpr float orbit_radius = 3.7f;          // where planes fly, and coins lie
inline constexpr vec3 plane_size{0.9f, 0.4f, 1.7f};  // what of a plane gets caught

/// Solid things that end a flight, and breakable ones that shots can clear away.
enum class Thing { pillar, mine, turbine, ice, crate };
bool breakable(Thing thing);
/// Two pairs of shots break a thing, or three of which only one shot each hits.
inline constexpr float hits_to_break = 3;

struct Placed {
    Thing thing;
    float degrees;
};
/// The ordinary segments. Their obstacles stand at one depth, and none blocks more than a sixth of the way
/// around, the plane's own width included: whatever comes next and however it is turned, there is a way. The
/// first ones come as they stand here: four of ten stand at the bottom, where the plane flies by itself, and
/// leave free where the first coins lead to. Behind what breaks lie coins.
const std::vector<std::vector<Placed>>& ordinary_segments();
/// How far to each side of its middle an obstacle keeps planes away, in degrees.
float blocked_to_each_side(Thing thing);
/// A segment as the way finder reads it.
Rows rows_of(const std::vector<Placed>& segment, const WayFinder& finder);

Object& make_ordinary(const std::vector<Placed>& plan);
Object& make_coin_segment();
Object& make_ammunition_segment();
/// The wall alone: the way in.
Object& make_empty_segment();

/// Coins at equal distances, from one place along a segment and around it to another.
struct CoinLine {
    int count;
    vec2 from, to;  // units along the segment, and degrees
};
void add_coins(Object& segment, const CoinLine& line);

/// The tunnel changes its colours after so many units, that is every half minute or sooner.
inline constexpr float stretch_length = 300;
inline constexpr int stretches = 5;
inline int stretch_at(float z) {
    return z <= 0 ? 0 : static_cast<int>(z / stretch_length);
}

}  // namespace vt::plane_main
