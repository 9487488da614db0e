#pragma once

#include <string>
#include <vector>

namespace content {

/// A chord as people write it: "Am7", "F/C". Tones are counted in half steps from C.
struct Chord {
    std::vector<int> tones;
    int root = 0;
    int bass = 0;

    /// A chord's name that can't be read is an error.
    explicit Chord(const std::string& name);

    /// The same chord that many half steps higher.
    Chord transposed(int steps) const;
    /// The chord's tones from a key upwards: 1 is the first at or above `lowest`. So neighbouring chords lie
    /// close to each other.
    int tone_above(int lowest, int number) const;
    /// The nearest tone of the chord that is at least `distance` half steps below a key.
    int tone_below(int key, int distance) const;

  private:
    bool has(int tone) const;
};

/// The lowest key at or above `lowest` of that tone.
int key_above(int lowest, int tone);

}  // namespace content
