#pragma once

#include <optional>
#include <vector>

#include "engine/scene/random.h"
#include "engine/scene/transform.h"

/// What player and traffic share: five lanes, and how a car changes between them.
namespace vt::racing {

inline constexpr float lane_width = 4;
inline constexpr float outer_lane = 8;  // the lanes lie at -8, -4, 0, 4 and 8

/// The player's speed when nobody presses for more, in units a second.
inline constexpr float cruising_speed = 45;

/// The nearest whole number; of two, the even one.
float whole(float x);

/// To which side a car in traffic tries to turn when something is close ahead: -1 left, 1 right, 0 neither.
/// Where both sides are open, a `toss` up to one half means right.
int side_to_try(float x, bool left_taken, bool right_taken, float toss);

/// How far a car is turned on its way to another lane: all of it in the middle, nothing at both ends.
float turned_share(float way);
/// Between two ways to stand.
quat blend(const quat& from, const quat& to, float share);

/// One of the places that `fits`, all equally likely; none where none does.
template <class Fits>
std::optional<vec3> draw_place(std::vector<vec3> places, Fits fits) {
    std::erase_if(places, [&](vec3 place) { return !fits(place); });
    if (places.empty()) return {};
    return Random::pick(places);
}

}  // namespace vt::racing
