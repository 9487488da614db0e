#pragma once

#include "engine/input/input.h"

namespace vt::coin_bubble {

inline constexpr const char* submit_key = "return";
inline constexpr const char* cancel_key = "escape";

/// Where the arrow keys point: -1, 0 or 1 along x and y.
inline vec2 arrow_keys() {
    const auto held = [](const char* key) { return Input::held(key) ? 1.0f : 0.0f; };
    return {held("right") - held("left"), held("up") - held("down")};
}

}  // namespace vt::coin_bubble
