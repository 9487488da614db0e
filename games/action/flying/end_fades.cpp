#include "games/action/flying/end_fades.h"

#include "engine/draw/screen_effects.h"
#include "engine/scene/time.h"

namespace vt::flying {
namespace {

constexpr float fixed_step = 0.02f;

}  // namespace

void slow_time(float scale) {
    Time::set_scale(scale);
    Time::set_fixed_step(fixed_step * scale);
}

void let_time_run() {
    Time::set_fixed_step(fixed_step);
    if (Time::own_scale() > 0) Time::set_scale(1);  // at 0 the host has stopped it
}

void blend_bloom(float intensity, float threshold, float share) {
    Bloom* bloom = Bloom::current();
    if (!bloom) return;
    share = glm::clamp(share, 0.0f, 1.0f);
    bloom->intensity = glm::mix(bloom->intensity, intensity, share);
    bloom->threshold = glm::mix(bloom->threshold, threshold, share);
}

}  // namespace vt::flying
