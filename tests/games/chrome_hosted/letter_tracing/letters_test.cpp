/*
 * Runs a simulated finger along the strokes of the letters and digits and compares the points it
 * passes with the order that each stroke asks for. trace makes the list of points; the tests hold
 * it against the stroke's order, and part_for and done decide which stroke is next and whether the
 * letter is finished. The smoothing of a drawn line is checked by itself.
 */
#include "games/chrome_hosted/letter_tracing/letters.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>

namespace vt::letter_tracing {
namespace {

/// The points that a finger passes which swings around the way and drifts to its side; empty when it leaves
/// the letter.
std::vector<int> trace(const Letter& letter, const std::vector<vec2>& way, float wobble, float drift = 0) {
    std::vector<int> passed;
    for (std::size_t i = 0; i < way.size(); ++i) {
        // The direction comes from the neighbours on both sides, at the ends from one. The way
        // needs two or more points, and these neighbours must differ, since a zero vector can't be
        // normalized.
        const vec2 ahead = way[std::min(i + 1, way.size() - 1)] - way[i > 0 ? i - 1 : 0];
        const vec2 across = glm::normalize(vec2(-ahead.y, ahead.x));
        // One full swing takes about 25 points of the way, as 25 * 0.25 is close to 2 pi.
        const vec2 place = way[i] + across * (drift + wobble * std::sin(static_cast<float>(i) * 0.25f));
        if (!letter.covers(place)) return {};
        // Point 0 means none. A finger stays over a point for several steps, so repeats are
        // dropped: 1, 1, 0, 1, 2 gives 1, 2.
        if (const int point = letter.point_at(place); point && (passed.empty() || passed.back() != point))
            passed.push_back(point);
    }
    return passed;
}

TEST(AlphabetBoardLetters, EachStrokeIsAcceptedInItsTurnAlsoFromAWobblyFinger) {
    for (const bool digits : {false, true})
        for (Letter letter : letters(digits)) {
            for (std::size_t i = 0; i < letter.parts.size(); ++i) {
                const std::vector<vec2> way = letter.parts[i].way;
                for (const float wobble : {0.3f, -0.3f, 0.0f})
                    EXPECT_EQ(trace(letter, way, wobble), letter.parts[i].order)
                        << letter.name << " stroke " << i + 1 << " wobble " << wobble;
                for (const float drift : {0.55f, -0.55f})
                    EXPECT_EQ(trace(letter, way, 0, drift), letter.parts[i].order)
                        << letter.name << " stroke " << i + 1 << " drifts " << drift;
                // Holds only while no stroke's order reads the same from both ends.
                EXPECT_NE(trace(letter, {way.rbegin(), way.rend()}, 0), letter.parts[i].order)
                    << letter.name << " stroke " << i + 1 << " backwards";
                if (i > 0) {
                    EXPECT_EQ(letter.part_for(letter.parts[i].order) == &letter.parts[i], true)
                        << letter.name;
                }
                EXPECT_FALSE(letter.done());
                // letter is the loop's own copy, so the mark stays in this test. It must be set
                // before the next round, since part_for refuses a stroke while an earlier one is
                // open.
                letter.parts[i].succeded = true;
            }
            EXPECT_TRUE(letter.done());
        }
}

TEST(AlphabetBoardLetters, AWrongOrderIsRefused) {
    Letter letter = letters(false)[0];
    EXPECT_EQ(letter.part_for(letter.parts[1].order), nullptr) << "the first stroke is still open";
    std::vector<int> backwards(letter.parts[0].order.rbegin(), letter.parts[0].order.rend());
    EXPECT_EQ(letter.part_for(backwards), nullptr);
}

TEST(AlphabetBoardLetters, SmoothingKeepsTheEndsAndBearsALongScribble) {
    std::vector<vec2> scribble;
    for (int i = 0; i < 3000; ++i)
        scribble.emplace_back(static_cast<float>(i) * 0.01f, std::sin(static_cast<float>(i)));
    const auto curve = MakeSmoothCurve(scribble, 10);
    // 3000 points come back as 4000, and these must still span the whole scribble, from x = 0 to
    // 29.99.
    EXPECT_EQ(curve.size(), 4000u);
    EXPECT_EQ(curve.front(), scribble.front());
    EXPECT_NEAR(curve.back().x, scribble.back().x, 1e-3f);
    EXPECT_TRUE(MakeSmoothCurve({}, 10).empty());
}

}  // namespace
}  // namespace vt::letter_tracing
