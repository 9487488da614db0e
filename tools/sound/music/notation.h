#pragma once

#include <map>
#include <string>
#include <vector>

#include "tools/sound/music/harmony.h"

namespace content {

/// Written lengths and moments are counted in ticks.
constexpr int ticks_a_quarter = 960;

/// How loud a note is written, from 1 (pp) to 5 (f); 0 is for "as before".
int dynamic_of(const std::string& name);

struct WrittenNote {
    int start = 0;
    int length = 0;
    int key = 60;
    int dynamic = 0;
    int accent = 0;      // added to how hard it is played
    int graces = 0;      // how many short notes come first, on the beat
    bool grace = false;  // is one of those
};

/// The chords of a section, each from its tick on.
struct Harmony {
    std::map<int, Chord> chords;
    int bars = 0;

    const Chord& at(int tick) const;
    /// When the chord after that tick begins.
    int next_change(int tick) const;
};

/// What a line of notes is read by.
struct Measure {
    int bar = 4 * ticks_a_quarter;
    int unit = ticks_a_quarter / 2;
    int sharps = 0;  // of the key; flats are negative
};

/// "| C | Am7 F | G |": the chords of a bar share it evenly.
Harmony read_chords(const std::string& text, const Measure& measure);

/// Notes in ABC notation: "| E2 EG Ac cA | G4 z4 |".
std::vector<WrittenNote> read_notes(const std::string& text, const Measure& measure);

int count_bars(const std::string& text);

/// A figure for the chords, one step a character, repeated to the end: "b-2-3-2-". Pitches lie around
/// `lowest`.
std::vector<WrittenNote> read_figure(const std::string& text, const Measure& measure, const Harmony& harmony,
                                     int lowest);

/// The number of sharps in a key like "G", "Bb" or "F#m".
int sharps_of(const std::string& key);

}  // namespace content
