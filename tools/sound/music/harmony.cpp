/*
 * Reads chord names into tones from 0 to 11 and finds the keys on which they lie. The constructor
 * fills tones, root and bass, or throws. The searches then compare a key's remainder by 12 with
 * the tones, so one chord serves in every octave.
 */
#include "tools/sound/music/harmony.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "tools/sound/pitch.h"

namespace content {
namespace {

// Half steps above the root. A ninth is a 2 and not a 14, since tones are compared within one
// octave.
const std::map<std::string, std::vector<int>> kinds{
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},         {"5", {0, 7}},
    {"6", {0, 4, 7, 9}},     {"m6", {0, 3, 7, 9}},     {"7", {0, 4, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"m7", {0, 3, 7, 10}},    {"sus2", {0, 2, 7}},
    {"sus4", {0, 5, 7}},     {"7sus4", {0, 5, 7, 10}}, {"add9", {0, 2, 4, 7}},
    {"madd9", {0, 2, 3, 7}}, {"9", {0, 2, 4, 10}},     {"maj9", {0, 2, 4, 11}},
    {"m9", {0, 2, 3, 10}},   {"dim", {0, 3, 6}},       {"dim7", {0, 3, 6, 9}},
    {"m7b5", {0, 3, 6, 10}}, {"aug", {0, 4, 8}}};

int tone_of(const std::string& letter) {
    return key_of(letter + "4") % 12;
}

}  // namespace

Chord::Chord(const std::string& name) {
    const std::size_t letters = name.size() > 1 && (name[1] == '#' || name[1] == 'b') ? 2 : 1;
    const std::size_t slash = std::min(name.find('/'), name.size());
    // In "F/C" nothing stands between letter and slash, so the kind is major: root 5, tones 5, 9
    // and 0, bass 0.
    const auto kind = kinds.find(name.substr(std::min(letters, slash), slash - std::min(letters, slash)));
    if (name.empty() || name[0] < 'A' || name[0] > 'G' || kind == kinds.end())
        throw std::runtime_error("\"" + name + "\" is no chord that is known here");
    root = tone_of(name.substr(0, letters));
    for (const int step : kind->second) tones.push_back((root + step) % 12);
    bass = slash == name.size() ? root : tone_of(name.substr(slash + 1));
}

Chord Chord::transposed(int steps) const {
    Chord moved = *this;
    // Adding 12 keeps the remainder from being negative for up to twelve steps down: 0 moved by -3
    // is 9.
    const auto move = [steps](int& tone) { tone = (tone + steps + 12) % 12; };
    std::for_each(moved.tones.begin(), moved.tones.end(), move);
    move(moved.root);
    move(moved.bass);
    return moved;
}

int Chord::tone_above(int lowest, int number) const {
    // A chord with a major seventh leaves out its root, which would lie a half step above that:
    // Cmaj7 from 60 gives 64, 67, 71.
    int key = lowest - 1;
    while (number > 0)
        if (has(++key % 12) && !(key % 12 == root && has((root + 11) % 12))) --number;
    return key;
}

int Chord::tone_below(int key, int distance) const {
    key -= distance;
    while (!has(key % 12)) --key;
    return key;
}

bool Chord::has(int tone) const {
    return std::find(tones.begin(), tones.end(), tone) != tones.end();
}

int key_above(int lowest, int tone) {
    // From 55, whose tone is 7, to tone 4: (4 - 7 + 12) % 12 is 9, which gives 64.
    return lowest + (tone - lowest % 12 + 12) % 12;
}

}  // namespace content
