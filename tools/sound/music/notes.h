#pragma once

#include <string>
#include <vector>

namespace content {

/// Written lengths and moments are counted in ticks.
constexpr int ticks_a_quarter = 960;

struct WrittenNote {
    int start = 0;
    int length = 0;
    int key = 60;
    int dynamic = 0;     // how loud it is written, from 1 (pp) to 5 (f); 0 is for "as before"
    int accent = 0;      // added to how hard it is played
    int graces = 0;      // how many short notes come first, on the beat
    bool grace = false;  // is one of those
};

/// What notes are read by.
struct Measure {
    int bar = 4 * ticks_a_quarter;
    int unit = ticks_a_quarter / 2;
    int sharps = 0;  // of the key; flats are negative
};

/// The bars of a line, without the strokes between them.
std::vector<std::string> bars_of(const std::string& text);

/// Notes in ABC notation: "| E2 EG Ac cA | G4 z4 |".
std::vector<WrittenNote> read_notes(const std::string& text, const Measure& measure);

/// The number of sharps in a key like "G", "Bb" or "F#m".
int sharps_of(const std::string& key);

/// The dynamic of a name: pp, p, mp, mf or f.
int dynamic_of(const std::string& name);

}  // namespace content
