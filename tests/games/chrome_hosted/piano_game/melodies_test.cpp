/*
 * Checks the tune data and the rules that turn a player's accuracy into points and stars. The
 * tables hold inputs next to expected results, and each failure message names the row. Nothing
 * here runs the game, so a wrong rule shows up apart from timing and input.
 */
#include <gtest/gtest.h>

#include <utility>

#include "games/chrome_hosted/piano_game/piano_game_melodies.h"

namespace vt::piano_game {
namespace {

TEST(PianoMelodies, HaveTheirNotesAndBeats) {
    const std::pair<std::size_t, float> lengths[] = {
        {42, 24}, {25, 13.5f}, {32, 17}, {30, 14}, {44, 19.75f}, {51, 24}, {53, 17}, {50, 19}, {33, 16.25f}};
    // Also ties the table to melody_count: a tenth melody would read past its nine rows.
    for (int number = 0; number < melody_count; ++number) {
        float beats = 0;
        for (const Note& note : melody(number)) beats += note.beats;
        EXPECT_EQ(std::pair(melody(number).size(), beats), lengths[number]) << number;
    }
    // A number past the end gives the last melody; the sizes all differ, so the size tells which
    // one came back.
    EXPECT_EQ(melody(99).size(), melody(melody_count - 1).size());
}

TEST(PianoMelodies, KnowTheirBassAndTheHeightOfEachKey) {
    EXPECT_EQ(bass_below("SI3", melody(1)), "SOL3");
    EXPECT_EQ(bass_below("DO4", melody(0)), "DO3");
    EXPECT_EQ(bass_below("DO4", {{"FA4", 1}}), "FA3");
    // Halftones count from DO4, so keys below it are negative.
    const std::pair<const char*, int> heights[] = {{"DO4", 0}, {"SOL3", -5}, {"FAs4", 6}, {"DO5", 12}};
    for (const auto& [key, height] : heights) EXPECT_EQ(halftones(key), height) << key;
}

TEST(PianoPoints, FallWithTheDistanceFromTheLine) {
    // A third of a point goes per unit on either side: 15 units leave 5, and 30 or more leave 0.
    const std::pair<float, int> cases[] = {{0, 10}, {2.9f, 9}, {15, 5}, {-15, 5},
                                           {30, 0}, {-30, 0},  {500, 0}};
    for (const auto& [above, points] : cases) EXPECT_EQ(points_for(above), points) << above;
}

TEST(PianoStars, ComeWithTheShareOfNotesThatWerePlayed) {
    const std::pair<int, int> cases[] = {{0, 0},  {41, 0}, {42, 1}, {58, 1},
                                         {59, 2}, {76, 3}, {83, 3}, {84, 4}};
    for (const auto& [hits, stars] : cases) EXPECT_EQ(stars_for(hits, 84), stars) << hits;
}

}  // namespace
}  // namespace vt::piano_game
