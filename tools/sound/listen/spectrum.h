#pragma once

#include "tools/sound/audio.h"

namespace content {

/// The strengths of all frequencies around a moment, from 0 Hz up in steps of sample_rate / spectrum_size.
constexpr std::size_t spectrum_size = 4096;
std::vector<float> spectrum_at(const Wave& wave, std::size_t middle);

}  // namespace content
