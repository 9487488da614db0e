/*
 * Converts between note names, key numbers and frequencies in hertz, with no shared state.
 */
#include "tools/sound/pitch.h"

#include <cmath>
#include <stdexcept>

namespace content {

int key_of(const std::string& name) {
    constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};  // A to G above C
    const std::size_t mark = name.size() == 3 && (name[1] == '#' || name[1] == 'b') ? 1 : 0;
    if (name.size() != 2 + mark || name[0] < 'A' || name[0] > 'G' || name.back() < '0' || name.back() > '9')
        throw std::runtime_error("\"" + name + "\" is no note; notes are like C5, F#4 or Bb3");
    const int change = mark == 0 ? 0 : name[1] == '#' ? 1 : -1;
    // C4 gives 12 * 5 + 0 = 60, and Bb3 gives 12 * 4 + 11 - 1 = 58.
    return 12 * (name.back() - '0' + 1) + steps[name[0] - 'A'] + change;
}

std::string name_of(int key) {
    constexpr const char* names[] = {"C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"};
    // Needs a key of 0 or more; black keys come out as sharps, so Bb3 returns as A#3.
    return names[key % 12] + std::to_string(key / 12 - 1);
}

double hertz(double key) {
    return 440 * std::pow(2, (key - 69) / 12);
}

}  // namespace content
