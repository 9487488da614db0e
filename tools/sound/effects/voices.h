#pragma once

#include <random>
#include <string>

#include "tools/sound/filters.h"

namespace content {

/// One note for the synthesiser.
struct Tone {
    Sweep hertz;
    double length = 0.3;    // seconds until it has died away
    double attack = 0.002;  // seconds until it is at its loudest
    double hold = 0;        // seconds for which it stays so
    double vibrato_hertz = 0;
    double vibrato_depth = 0;  // in semitones
};

/// sine, triangle, square, saw, noise, pluck (a string), bell, glass, wood (a bar like a marimba's).
bool is_voice(const std::string& name);

/// Plays one note on such a voice.
Wave play_voice(const std::string& name, const Tone& tone, std::minstd_rand& random);

}  // namespace content
