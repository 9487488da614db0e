#pragma once

#include <vector>

#include "engine/scene/object.h"

/// What the tunnel is built of: segments of one length, each around the z axis from its own origin on. Angles
/// go around that axis, in degrees from the bottom.
namespace vt::plane_tunnel {

inline constexpr float segment_length = 15;
inline constexpr float pipe_radius = 5.4f;
inline constexpr float orbit_radius = 3.7f;          // where planes fly, and coins lie
inline constexpr vec3 plane_size{0.9f, 0.4f, 1.7f};  // what of a plane gets caught

/// Solid things that end a flight, and breakable ones that shots can clear away.
enum class Thing { pillar, mine, turbine, ice, crate };
bool breakable(Thing thing);

struct Placed {
    Thing thing;
    float degrees;
};
/// The ordinary segments. Their obstacles stand at one depth, and none blocks more than a sixth of the way
/// around, the plane's own width included: whatever comes next and however it is turned, there is a way. The
/// first ones come as they stand here: nothing stands at the bottom, where the plane starts.
const std::vector<std::vector<Placed>>& ordinary_segments();
/// How far to each side of its middle an obstacle keeps planes away, in degrees.
float blocked_to_each_side(Thing thing);

Object& make_ordinary(const std::vector<Placed>& plan);
Object& make_coin_segment();
Object& make_ammunition_segment();
/// The wall alone.
Object& make_empty_segment();

}  // namespace vt::plane_tunnel
