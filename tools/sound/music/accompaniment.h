#pragma once

#include <map>

#include "tools/sound/music/harmony.h"
#include "tools/sound/music/notes.h"

namespace content {

/// The chords of a section, each from its tick on.
struct Harmony {
    std::map<int, Chord> chords;
    int bars = 0;

    const Chord& at(int tick) const;
    /// When the chord after that tick begins.
    int next_change(int tick) const;
};

/// "| C | Am7 F | G |": the chords of a bar share it evenly.
Harmony read_chords(const std::string& text, const Measure& measure);

/// A figure for the chords, one step a character, repeated to the end: "b-2-3-2-". Pitches lie around
/// `lowest`.
std::vector<WrittenNote> read_figure(const std::string& text, const Measure& measure, const Harmony& harmony,
                                     int lowest);

}  // namespace content
