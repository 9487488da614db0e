#pragma once

#include "engine/scene/transform.h"

namespace vt::knife_throw {

/// Splinters where a knife sticks.
void throw_chips(vec3 place, bool blue);
/// Dust from behind a whole log that was hit.
void throw_dust(vec3 place, float scale, bool blue);
/// Where knife meets knife.
void throw_sparks(vec3 place);
/// An apple flies apart in two halves.
void split_apple(vec3 place);
/// Around a gift.
void throw_confetti(vec3 place);
/// A log flies to pieces from where it is.
void burst_log(const Transform& log, bool blue, int order);

}  // namespace vt::knife_throw
