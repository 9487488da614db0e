#pragma once

#include <string>

#include "tools/sound/instruments.h"

namespace content {

/// A Chinese word as an instrument would say it: each syllable glides as its tone does. "tai4,bang4,le0" are
/// syllables with their tones, 0 for those without one. Melodies lie on C, D, E, G and A above middle C's
/// octave; one begins every `step` seconds.
Audio speak(const std::string& instrument, const std::string& syllables, double step,
            const Instruments& instruments);

}  // namespace content
