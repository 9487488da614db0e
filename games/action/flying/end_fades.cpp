/*
 * Holds the steps that the fades at a level's end share: slowing time, and moving the bloom
 * towards given values and back.
 */
#include "games/action/flying/end_fades.h"

#include "engine/draw/screen_effects.h"
#include "engine/scene/time.h"

namespace vt::flying {
namespace {

constexpr float fixed_step = 0.02f;

}  // namespace

void slow_time(float scale) {
    Time::set_scale(scale);
    // The physics step shrinks along, to 0.01 at a scale of 0.5, so that motion stays smooth in
    // slow time.
    Time::set_fixed_step(fixed_step * scale);
}

void let_time_run() {
    Time::set_fixed_step(fixed_step);
    if (Time::own_scale() > 0) Time::set_scale(1);  // at 0 the host has stopped it
}

void blend_bloom(float intensity, float threshold, float share) {
    Bloom* bloom = Bloom::current();
    if (!bloom) return;
    // After a long frame the share could pass 1, and mix() would overshoot.
    share = glm::clamp(share, 0.0f, 1.0f);
    bloom->intensity = glm::mix(bloom->intensity, intensity, share);
    bloom->threshold = glm::mix(bloom->threshold, threshold, share);
}

void UsualBloom::remember() {
    const Bloom* bloom = Bloom::current();
    if (!bloom) return;
    intensity_ = bloom->intensity;
    threshold_ = bloom->threshold;
}

Sequence UsualBloom::come_back() const {
    // Runs in scaled time, so time has to flow again before this can end.
    for (float left = 1; left > 0.1f; co_await end_of_frame()) {
        blend_bloom(intensity_, 0, 2 * Time::step());
        left -= left * 3 * Time::step();
    }
    blend_bloom(intensity_, threshold_, 1);
}

}  // namespace vt::flying
