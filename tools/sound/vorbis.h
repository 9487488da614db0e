#pragma once

#include <string>

#include "tools/sound/audio.h"

namespace content {

/// An Ogg Vorbis file, exact to the sample; one channel when both sides are the same. Quality: 0 to 1.
std::string encode_vorbis(const Audio& audio, float quality);

/// What a player gets from such a file.
Audio decode_vorbis(const std::string& file);

}  // namespace content
