/*
 * Maps each growth kind to its easing function and applies it to a share of time.
 */
#pragma once

#include <iterator>

#include "engine/motion/easing.h"

namespace vt::sky_hover {

/// How an obstacle grows. `t` may slightly exceed 1 in the last step.
enum class ZephraneLerpType {
    Liner,
    EaseInQuad,
    EaseOutQuad,
    EaseInOutQuad,
    EaseInCubic,
    EaseOutCubic,
    EaseInOutCubic,
    EaseInQuart,
    EaseOutQuart,
    EaseInOutQuart,
    EaseInQuint,
    EaseOutQuint,
    EaseInOutQuint
};

struct ZephraneEasyType {
    static float MatchedLerpType(ZephraneLerpType type, float t) {
        // The order must match the enum's, since the type is used as the index: EaseInQuad is 1
        // and picks ease::in_quad.
        constexpr Ease kinds[] = {
            ease::linear,    ease::in_quad,      ease::out_quad,    ease::in_out_quad, ease::in_cubic,
            ease::out_cubic, ease::in_out_cubic, ease::in_quart,    ease::out_quart,   ease::in_out_quart,
            ease::in_quint,  ease::out_quint,    ease::in_out_quint};
        const auto kind = static_cast<std::size_t>(type);
        // A value beyond the table falls back to t itself, which is linear growth.
        return kind < std::size(kinds) ? kinds[kind](t) : t;
    }
};

}  // namespace vt::sky_hover
