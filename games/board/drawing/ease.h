#pragma once

#include <algorithm>

#include "engine/scene/time.h"

namespace vt::drawing {

/// The share of the way still ahead that is covered in this frame: quick at first, slower towards the end.
inline float eased_share(float speed) {
    return std::clamp(speed * Time::smooth_step(), 0.0f, 1.0f);
}

}  // namespace vt::drawing
