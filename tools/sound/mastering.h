#pragma once

#include "tools/sound/audio.h"

namespace content {

/// Makes a short sound ready to use: it begins at once, ends in silence and is as loud as the others, or by
/// `louder` decibels more. One that a phone's small speaker hardly plays is an error.
Audio master_effect(Audio audio, double louder);

/// Makes a sound that is repeated after so many seconds without a seam: what sounds on by then lies over its
/// start. It stays behind the others.
Audio master_loop(Audio audio, double seconds, double louder);

/// Makes a loop of music as loud as the others. Its soft and loud passages come closer to each other, so that
/// none is lost behind a game and none stands out or drowns an effect.
Audio master_music(Audio loop);

}  // namespace content
