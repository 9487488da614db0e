#pragma once

#include <string>
#include <vector>

#include "tools/sound/audio.h"

namespace content {

/// A note for an instrument: seconds, key (60 is middle C) and how hard it is played, 1 to 127.
struct Note {
    double start = 0;
    double length = 0;
    int key = 60;
    int velocity = 80;
};

/// Real instruments: the samples of a General MIDI soundfont.
class Instruments {
  public:
    explicit Instruments(std::string soundfont) : soundfont_(std::move(soundfont)) {}

    /// Knows names like "flute" and "shaker".
    static bool knows(const std::string& name);
    /// A drum or another one that has a sound but no pitch.
    static bool unpitched(const std::string& name);

    /// Plays notes in a dry room until the last one has died away. May be called on any thread.
    Audio play(const std::string& instrument, std::vector<Note> notes) const;

  private:
    std::string soundfont_;
};

}  // namespace content
