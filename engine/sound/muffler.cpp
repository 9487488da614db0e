/*
 * Fades one share by a tween and turns it into the level of high tones for all sound.
 */
#include "engine/sound/muffler.h"

#include <cmath>

#include "engine/motion/tween.h"
#include "engine/sound/sound.h"

namespace vt {
namespace {

constexpr float high_tones_left = 0.02f;

}  // namespace

void Muffler::fade(float muffled, float seconds) {
    change_value(
        *this, muffled_, muffled, seconds, [this](float share) { apply(share); }, "muffled")
        .in_real_time();
}

void Muffler::on_disabled() {
    // Stopped first, or a running fade would muffle the sound again.
    Tweens::stop(*this);
    apply(0);
}

/// Even steps for the ear.
void Muffler::apply(float muffled) {
    muffled_ = muffled;
    // A share of 0 gives 1, 0.5 about 0.14, and 1 gives 0.02.
    Sound::set_high_tones(std::pow(high_tones_left, muffled));
}

}  // namespace vt
