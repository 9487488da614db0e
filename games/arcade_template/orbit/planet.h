#pragma once

#include <memory>

#include "engine/draw/drawable.h"
#include "engine/draw/picture.h"

/// The planet: a ball with three lands, and a sea between each two. Angles are in degrees from the top,
/// clockwise: the way that the creature goes.
namespace vt::orbit {

inline constexpr float planet_radius = 30, sea_depth = 1.2f;

/// Where a point of the world lies: its angle, and its distance from the planet's middle.
struct Polar {
    float angle = 0;
    float radius = 0;
};
Polar polar_of(vec3 place);
vec3 place_at(float angle, float radius);

/// How high the water stands there; 0 on land.
float water_at(float angle);

/// "Land": solid, with a trigger "Ground" on it, and "Water" where the seas are.
Object& make_planet();

}  // namespace vt::orbit
