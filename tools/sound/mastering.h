#pragma once

#include "tools/sound/audio.h"

namespace content {

/// Makes a short sound ready to use: it begins at once, ends in silence and is as loud as the others, or by
/// `louder` decibels more.
Audio master_effect(Audio audio, double louder);

/// Makes a piece of music as loud as the others.
Audio master_music(Audio audio);

}  // namespace content
