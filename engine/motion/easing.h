#pragma once

#include <algorithm>
#include <cmath>
#include <glm/glm.hpp>

namespace vt {

/// Turns the share of time that has passed into the share of the way; 0 gives 0 and 1 gives 1.
using Ease = float (*)(float);

namespace ease {

inline float linear(float t) {
    return t;
}
inline float in_sine(float t) {
    return 1 - std::cos(t * 1.5707963f);
}
inline float out_sine(float t) {
    return std::sin(t * 1.5707963f);
}
inline float in_out_sine(float t) {
    return 0.5f - 0.5f * std::cos(t * 3.1415927f);
}
inline float in_quad(float t) {
    return t * t;
}
inline float out_quad(float t) {
    return 1 - (1 - t) * (1 - t);
}
inline float in_out_quad(float t) {
    return t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
}
inline float in_cubic(float t) {
    return t * t * t;
}
inline float out_cubic(float t) {
    return 1 - in_cubic(1 - t);
}
inline float in_out_cubic(float t) {
    return t < 0.5f ? 4 * t * t * t : 1 - 4 * in_cubic(1 - t);
}
inline float in_quart(float t) {
    return t * t * t * t;
}
inline float out_quart(float t) {
    return 1 - in_quart(1 - t);
}
inline float in_out_quart(float t) {
    return t < 0.5f ? 8 * in_quart(t) : 1 - 8 * in_quart(1 - t);
}
inline float in_quint(float t) {
    return t * t * t * t * t;
}
inline float out_quint(float t) {
    return 1 - in_quint(1 - t);
}
inline float in_out_quint(float t) {
    return t < 0.5f ? 16 * in_quint(t) : 1 - 16 * in_quint(1 - t);
}
/// Draws back before it goes, or shoots past the end and comes back.
inline float in_back(float t) {
    return t * t * (2.70158f * t - 1.70158f);
}
inline float out_back(float t) {
    return 1 - in_back(1 - t);
}
inline float in_out_back(float t) {
    return t < 0.5f ? in_back(2 * t) / 2 : 0.5f + out_back(2 * t - 1) / 2;
}
inline float out_elastic(float t) {
    return t <= 0 ? 0 : t >= 1 ? 1 : std::exp2(-10 * t) * std::sin((10 * t - 0.75f) * 2.0943951f) + 1;
}
inline float out_bounce(float t) {
    constexpr float strength = 7.5625f;
    constexpr float span = 2.75f;
    if (t < 1 / span) return strength * t * t;
    if (t < 2 / span) return strength * (t - 1.5f / span) * (t - 1.5f / span) + 0.75f;
    if (t < 2.5f / span) return strength * (t - 2.25f / span) * (t - 2.25f / span) + 0.9375f;
    return strength * (t - 2.625f / span) * (t - 2.625f / span) + 0.984375f;
}

}  // namespace ease

/// A step of at most `step` from the value towards the target; never past it.
inline float move_towards(float value, float target, float step) {
    return std::abs(target - value) <= step ? target : value + std::copysign(step, target - value);
}
template <int N>
glm::vec<N, float> move_towards(glm::vec<N, float> value, glm::vec<N, float> target, float step) {
    const float distance = glm::length(target - value);
    return distance <= step || distance == 0 ? target : value + (target - value) * (step / distance);
}
/// The same for angles in degrees, the short way round.
inline float turn_towards(float degrees, float target, float step) {
    return degrees + move_towards(0, std::remainder(target - degrees, 360.0f), step);
}

/// Critically damped smoothing: follows the target softly, reaches it in about `seconds`, never swings past
/// it. Keep `velocity` between calls.
template <class T>
T smooth_damp(T value, T target, T& velocity, float seconds, float step) {
    if (step <= 0) return value;
    const float omega = 2 / std::max(seconds, 0.0001f);
    const float x = omega * step;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const T change = value - target;
    const T push = (velocity + change * omega) * step;
    velocity = (velocity - push * omega) * decay;
    return target + (change + push) * decay;
}

/// How far `value` lies on the way from a to b, 0 to 1.
inline float share_between(float a, float b, float value) {
    return a == b ? 0 : std::clamp((value - a) / (b - a), 0.0f, 1.0f);
}

}  // namespace vt
