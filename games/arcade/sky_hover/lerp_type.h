#pragma once

#include <cmath>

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
        using enum ZephraneLerpType;
        const float rest = t - 1;
        switch (type) {
            case Liner:
                break;
            case EaseInQuad:
                return t * t;
            case EaseOutQuad:
                return t * (2 - t);
            case EaseInOutQuad:
                return t < 0.5f ? 2 * t * t : (4 - 2 * t) * t - 1;
            case EaseInCubic:
                return t * t * t;
            case EaseOutCubic:
                return rest * rest * rest + 1;
            case EaseInOutCubic:
                return t < 0.5f ? 4 * t * t * t : 4 * rest * rest * rest + 1;
            case EaseInQuart:
                return std::pow(t, 4.0f);
            case EaseOutQuart:
                return 1 - std::pow(rest, 4.0f);
            case EaseInOutQuart:
                return t < 0.5f ? 8 * std::pow(t, 4.0f) : 1 - 8 * std::pow(rest, 4.0f);
            case EaseInQuint:
                return std::pow(t, 5.0f);
            case EaseOutQuint:
                return 1 + std::pow(rest, 5.0f);
            case EaseInOutQuint:
                return t < 0.5f ? 16 * std::pow(t, 5.0f) : 1 + 16 * std::pow(rest, 5.0f);
        }
        return t;
    }
};

}  // namespace vt::sky_hover
