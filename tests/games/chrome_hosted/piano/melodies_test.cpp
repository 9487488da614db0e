/*
 * Adds up the notes and beats of each melody and compares them with a table in the melodies'
 * order, then checks the points for a note's distance from the line.
 */
#include <gtest/gtest.h>

#include <utility>

#include "games/chrome_hosted/piano/melodies.h"

namespace vt::piano {
namespace {

TEST(PianoMelodies, HaveTheirNotesAndBeats) {
    const std::pair<std::size_t, float> lengths[] = {
        {42, 24}, {25, 13.5f}, {32, 17}, {30, 14}, {44, 19.75f}, {51, 24}, {53, 17}, {50, 19}, {33, 16.25f}};
    for (int number = 0; number < melody_count; ++number) {
        float beats = 0;
        for (const Note& note : melody(number)) beats += note.beats;
        // Compares floats exactly, so the beats must add up without rounding.
        EXPECT_EQ(std::pair(melody(number).size(), beats), lengths[number]) << number;
    }
    EXPECT_EQ(melody(99).size(), melody(0).size());
}

TEST(PianoPoints, FallWithTheDistanceFromTheLine) {
    // A point is lost for every 3 units, above or below: 15 leaves 5, and from 30 on it stays 0.
    const std::pair<float, int> cases[] = {{0, 10}, {2.9f, 9}, {15, 5}, {-15, 5},
                                           {30, 0}, {-30, 0},  {500, 0}};
    for (const auto& [above, points] : cases) EXPECT_EQ(points_for(above), points) << above;
}

}  // namespace
}  // namespace vt::piano
