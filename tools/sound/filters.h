#pragma once

#include "tools/sound/audio.h"

namespace content {

/// A value that moves from its start to its end while a sound lasts, by equal ratios.
struct Sweep {
    double from = 0;
    double to = 0;

    double at(double part) const;
};

enum class Filter { low, high, band };

/// Lets low tones through, high ones, or those around the frequency. It may sweep.
void apply_filter(Wave& wave, Filter filter, Sweep hertz, double sharpness = 0.7);

/// Holds short peaks down to that height, as the attack of a plucked string.
void soften_peaks(Wave& wave, float height);

/// Repeats the sound every `seconds`, each time weaker by `amount` (below 1).
void add_echo(Audio& audio, double seconds, double amount);

/// The sound of a friendly room of that size behind it: `seconds` until its echo is gone.
Audio reverberation(const Audio& audio, double seconds);

}  // namespace content
