#pragma once

#include <filesystem>

#include "tools/sound/music/accompaniment.h"

namespace content {

/// Who plays a part, and how it sits in the whole.
struct Part {
    std::string name;
    std::string instrument;
    double level = 0;    // decibels against the others
    double pan = 0;      // -1 is left, 1 is right
    int octave = 0;      // sounds that many octaves higher than written
    int lowest = 55;     // where figures lie
    double roll = 0;     // seconds between the notes of a chord
    double hold = 0.95;  // the share of its length for which a note is held
    double low = 0;      // hertz above which it is muffled, or 0
    bool ring = false;   // notes sound on until the chord changes
    std::vector<WrittenNote> notes;
};

/// A piece of music as it is written, with all repeats played out.
struct Score {
    double tempo = 80;   // quarter notes a minute
    double swing = 0.5;  // where the second half of a beat falls
    double room = 0.3;
    Measure measure;
    int length = 0;               // in ticks
    std::map<int, Chord> chords;  // each from its tick on
    std::vector<Part> parts;
};

Score read_score(const std::filesystem::path& file);

}  // namespace content
