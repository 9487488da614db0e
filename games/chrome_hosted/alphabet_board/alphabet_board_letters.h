// How capitals and digits are written: their strokes in order, as lines and bows on a sheet that reaches from
// -3.5 to 3.5 upwards. What is drawn, where a finger may go and the points that it must pass all come from
// these.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/scene/transform.h"

namespace vt::alphabet_board {

constexpr float point_radius = 0.75f;  // a line that drifts aside still passes it
constexpr float band_width = 1.6f;
constexpr float start_reach = 0.95f;  // round a stroke's start: its sign, and three millimetres around it

/// One stroke: the way of the pen, and the numbers of the tracing points on it, in order.
struct Alphabet_TracingPart {
    std::vector<vec2> way;
    std::vector<vec2> corners;  // where it turns sharply
    std::vector<int> order;
    int priority = 1;  // its place in the writing order; 1 may be written at any time
    bool succeded = false;
};

struct Letter {
    std::string name;
    std::vector<Alphabet_TracingPart> parts;
    std::vector<vec2> points;  // point number n is at n - 1

    /// The tracing point under a place, or 0.
    int point_at(vec2 place) const { return nearest_point(place, point_radius); }
    /// The nearest one within reach, or 0.
    int nearest_point(vec2 place, float reach) const;
    /// Whether a place lies on the letter, as wide as a finger needs it.
    bool covers(vec2 place) const;
    /// The stroke that is written by passing these points, or null: one that is still open, and whose turn it
    /// is.
    Alphabet_TracingPart* part_for(const std::vector<int>& passed);
    /// The stroke to be written next, or null when all are.
    const Alphabet_TracingPart* next() const;
    /// Whether that stroke begins with these points.
    bool begins_next(const std::vector<int>& passed) const;
    /// The beginning of that stroke up to where a finger comes down on its start or a little after it; empty
    /// when that is elsewhere.
    std::vector<vec2> begun(vec2 place) const;
    /// The tracing points along a way.
    std::vector<int> passed(const std::vector<vec2>& way) const;
    /// The stroke that a finger has written when it goes on to a point of another without lifting, or null.
    /// Where it turned it may have cut the corner.
    Alphabet_TracingPart* part_before(int point, const std::vector<int>& passed,
                                      const std::vector<vec2>& drawn);
};

/// "A" to "Z", or "0" to "9".
const std::vector<Letter>& letters(bool digits);

/// The place of a line that lies nearest.
template <class Place>
Place nearest(Place from, Place to, vec2 place) {
    return std::min_element(from, to,
                            [&](vec2 a, vec2 b) { return glm::length(a - place) < glm::length(b - place); });
}

/// A smooth curve after a wobbly line, by all of its points.
std::vector<vec2> MakeSmoothCurve(std::vector<vec2> points, float smoothness);
/// The same for a stroke, which keeps its corners. `neat`, from 0 to 1: so much nearer to the middle of the
/// way.
std::vector<vec2> smooth_stroke(const std::vector<vec2>& drawn, const Alphabet_TracingPart& part,
                                float neat = 0);

}  // namespace vt::alphabet_board
