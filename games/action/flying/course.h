#pragma once

#include <vector>

#include "engine/scene/transform.h"

namespace vt::flying {

/// From one ring to the next: how far to the right of the way so far, how steeply up, and how far. Degrees.
struct Leg {
    float turn = 0;
    float climb = 0;
    float length = 300;
};

enum class Gauge { bar, ring, dial };

/// The ways bend around the platform, to which a crash puts the plane back.
struct Course {
    std::vector<Leg> way;  // to each of the rings
    float consumption_rate = 1;
    Gauge gauge = Gauge::bar;

    std::vector<vec3> rings() const;
};

const std::vector<Course>& courses();

inline constexpr float platform_length = 60;
inline constexpr float behind_plane = 14;  // of it lies behind the plane, which starts at the origin

}  // namespace vt::flying
