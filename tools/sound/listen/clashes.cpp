/*
 * Finds half-step rubs by brute force: print_clashes takes each pair of pitched parts once, and
 * compare holds every note of the first against all notes of the second. Overlaps that are long
 * enough and a half step apart go to belong_together, which excuses them if the chord at that
 * moment contains both tones. The rest are printed as they are found.
 */
#include "tools/sound/listen/clashes.h"

#include <algorithm>
#include <cstdio>

#include "tools/sound/instruments.h"
#include "tools/sound/music/score.h"
#include "tools/sound/pitch.h"

namespace content {
namespace {

/// Whether the chord itself asks for both tones, as a major seventh does.
bool belong_together(const Score& score, int tick, int key, int other_key) {
    // The chord in force is the last one starting at or before the tick, so the score must have
    // one there.
    const std::vector<int>& tones = std::prev(score.chords.upper_bound(tick))->second.tones;
    const auto has = [&](int tone) { return std::find(tones.begin(), tones.end(), tone) != tones.end(); };
    return has(key % 12) && has(other_key % 12);
}

void compare(const Score& score, const Part& part, const WrittenNote& note, const Part& other) {
    for (const WrittenNote& against : other.notes) {
        const int start = std::max(note.start, against.start);
        const int end = std::min(note.start + note.length, against.start + against.length);
        const int distance = std::abs(note.key - against.key) % 12;
        // Notes that never meet have a negative overlap and drop out here too. Keys 60 and 71 give
        // 11, keys 60 and 73 give 1.
        if (end - start < ticks_a_quarter || (distance != 1 && distance != 11)) continue;
        if (belong_together(score, start, note.key, against.key)) continue;
        std::printf("  bar %2d, beat %.1f: %s %s against %s %s\n", start / score.measure.bar + 1,
                    1 + static_cast<double>(start % score.measure.bar) / ticks_a_quarter, part.name.c_str(),
                    name_of(note.key).c_str(), other.name.c_str(), name_of(against.key).c_str());
    }
}

}  // namespace

void print_clashes(const std::string& score_file) {
    const Score score = read_score(score_file);
    std::printf("%s: %d bars, %.1f seconds\n", score_file.c_str(), score.length / score.measure.bar,
                score.length * 60.0 / ticks_a_quarter / score.tempo);
    // Comparing addresses within the one vector takes each pair once and no part with itself.
    for (const Part& part : score.parts)
        for (const Part& other : score.parts)
            if (&part < &other && !Instruments::unpitched(part.instrument) &&
                !Instruments::unpitched(other.instrument))
                for (const WrittenNote& note : part.notes) compare(score, part, note, other);
}

}  // namespace content
