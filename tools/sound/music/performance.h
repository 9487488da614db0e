#pragma once

#include "tools/sound/instruments.h"
#include "tools/sound/music/score.h"

namespace content {

/// How a player plays a part: beats are felt, phrases swell, nothing is as even as a machine's. The same part
/// is always played the same.
std::vector<Note> perform(const Score& score, const Part& part);

/// Plays a score as a loop that can be repeated without a seam: what still sounds at its end lies over its
/// start.
Audio render_score(const Score& score, const Instruments& instruments);

}  // namespace content
