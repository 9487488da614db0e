/*
 * Reads the player's stored switches and volume and passes those for sound on to the engine.
 */
#include "games/arcade/box_tunnel/options.h"

#include <algorithm>

#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"

namespace vt::box_tunnel {

bool read_switch(std::string_view key, bool otherwise) {
    // Only 1 is on; another stored number reads as off.
    return Preferences::integer(key, otherwise ? 1 : 0) == 1;
}

float stored_volume() {
    return std::clamp(Preferences::real(zr_KeyMasters::Volume, 1), 0.0f, 1.0f);
}

void apply_sound() {
    const bool on = read_switch(zr_KeyMasters::Sound, true);
    // Setters are called only on a difference, which keeps repeated calls cheap.
    if (Sound::music_on() != on) Sound::set_music_on(on);
    if (Sound::effects_on() != on) Sound::set_effects_on(on);
    // While the host has stopped time, it has also silenced everything.
    const float volume = stored_volume();
    if (Time::own_scale() > 0 && Sound::volume() != volume) Sound::set_volume(volume);
}

}  // namespace vt::box_tunnel
