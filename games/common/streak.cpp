/*
 * Counts pickups that follow one another within `soon_` seconds; a longer gap starts again at one.
 */
#include "games/common/streak.h"

#include <algorithm>

#include "engine/scene/time.h"
#include "engine/sound/sound.h"

namespace vt {

void Streak::add() {
    count_ = Time::now() - last_ < soon_ ? count_ + 1 : 1;
    last_ = Time::now();
}

float Streak::pitch() const {
    constexpr int highest_note = 14;
    // The first sounds note 0; from the fifteenth on it stays at 14.
    return Sound::pitch_of_note(std::min(count_ - 1, highest_note));
}

}  // namespace vt
