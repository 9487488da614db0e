#pragma once

#include "tools/sound/audio.h"

namespace content {

/// Makes a short sound ready to use: it begins at once, ends in silence and is as loud as the others, or by
/// `louder` decibels more.
Audio master_effect(Audio audio, double louder);

/// Makes a loop of music as loud as the others. Its soft and loud passages come closer to each other, so that
/// none is lost behind a game and none stands out.
Audio master_music(Audio loop);

}  // namespace content
