#pragma once

#include <vector>

#include "tools/sound/audio.h"

namespace content {

/// How loud people hear a long piece, in LUFS (ITU-R BS.1770: weighted by frequency, pauses left out).
double loudness(const Audio& audio);

/// How loud people hear a short sound: its strongest fifth of a second on the same scale.
double burst_loudness(const Audio& audio);

/// What a phone's small speaker plays of it: the tones above 550 Hz.
Audio on_small_speaker(Audio audio);

/// How loud each tenth of a second is, in LUFS.
std::vector<double> loudness_over_time(const Audio& audio);

}  // namespace content
