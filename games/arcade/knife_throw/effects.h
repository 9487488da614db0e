#pragma once

#include "engine/draw/sprite.h"

namespace vt::knife_throw {

/// Splinters where a knife sticks.
void throw_chips(vec3 place, bool blue);
/// Splinters from behind a whole log that was hit, to all sides.
void throw_splash(vec3 place, float scale, bool blue);
/// Where knife meets knife.
void throw_sparks(vec3 place);
/// An apple flies apart in two halves.
void split_apple(vec3 place);
/// Around a gift.
void throw_confetti(vec3 place);
/// A log flies to pieces, among splinters.
void burst_log(const Sprite& log, bool blue);

}  // namespace vt::knife_throw
