// How capitals and digits are written: their strokes in order, as lines and bows on a sheet that reaches from
// -3.5 to 3.5 upwards. What is drawn, where a finger may go and the points that it must pass all come from
// these.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/transform.h"

namespace vt::letter_tracing {

constexpr float point_radius = 0.75f;  // a line that drifts aside still passes it
constexpr float band_width = 1.6f;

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
    int point_at(vec2 place) const;
    /// Whether a place lies on the letter, as wide as a finger needs it.
    bool covers(vec2 place) const;
    /// The stroke that is written by passing these points, or null: one that is still open, and whose turn it
    /// is.
    Alphabet_TracingPart* part_for(const std::vector<int>& passed);
    /// Whether all strokes are written.
    bool done() const;
};

/// "A" to "Z", or "0" to "9".
const std::vector<Letter>& letters(bool digits);

/// A smooth curve after a wobbly line, by all of its points.
std::vector<vec2> MakeSmoothCurve(std::vector<vec2> points, float smoothness);

}  // namespace vt::letter_tracing
