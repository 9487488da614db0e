#pragma once

#include <string>

namespace vt::arcade_template {

/// A sound effect under a name of the game's. Without an effect it is silence.
struct NamedSound {
    std::string effect;
    int playing = 0;  // plays that still hold a slot

    /// Plays it once; returns its length in seconds.
    float play(float volume) const;
};

}  // namespace vt::arcade_template
