#pragma once

#include <functional>

#include "tools/levels/one_stroke/figure.h"

namespace vt::one_stroke {

/// Cuts an outline into fields by lines between its dots and some new ones, at random but with its symmetry;
/// `take` gets each figure that a finger can draw.
void cut(const Figure& outline, int tries, const std::function<void(Figure)>& take);

}  // namespace vt::one_stroke
