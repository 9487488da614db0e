/*
 * Turns a list of points into cubic Bézier pieces and each piece into the points of a line.
 * Interpolate comes first, because it fills the control points that the other methods read; n
 * points give 3n - 2 of them and n - 1 pieces. FindDrawingPoints then halves a piece again and
 * again, so that bends get more points than straight stretches.
 */
#include "games/board/drawing/bezier_path.h"

#include <cmath>

namespace vt::drawing {
namespace {

vec3 unit(const vec3& way) {
    const float length = glm::length(way);
    // Points that coincide have no direction; zero stands for that and avoids a division by almost
    // nothing.
    return length < 1e-5f ? vec3(0) : way / length;
}

}  // namespace

void DrawingAndColoring_BezierPath::Interpolate(const std::vector<vec3>& segmentPoints, float scale) {
    controlPoints_.clear();
    const auto& s = segmentPoints;
    const std::size_t count = s.size();
    if (count < 2) return;
    for (std::size_t i = 0; i < count; ++i) {
        if (i == 0) {
            controlPoints_.insert(controlPoints_.end(), {s[0], s[0] + (s[1] - s[0]) * scale});
        } else if (i == count - 1) {
            controlPoints_.insert(controlPoints_.end(), {s[i] - (s[i] - s[i - 1]) * scale, s[i]});
        } else {
            // The curve passes an inner point parallel to the line between its neighbours, so both
            // pieces share one direction there and meet without a kink.
            const vec3 tangent = unit(s[i + 1] - s[i - 1]);
            controlPoints_.push_back(s[i] - tangent * scale * glm::distance(s[i], s[i - 1]));
            controlPoints_.push_back(s[i]);
            controlPoints_.push_back(s[i] + tangent * scale * glm::distance(s[i + 1], s[i]));
        }
    }
}

vec3 DrawingAndColoring_BezierPath::CalculateBezierPoint(int curveIndex, float t) const {
    // Neighbouring pieces share an end point, hence steps of three: piece 1 uses control points 3
    // to 6.
    const vec3* p = &controlPoints_[static_cast<std::size_t>(curveIndex) * 3];
    const float u = 1 - t;
    return u * u * u * p[0] + 3 * u * u * t * p[1] + 3 * u * t * t * p[2] + t * t * t * p[3];
}

std::vector<vec3> DrawingAndColoring_BezierPath::FindDrawingPoints(int curveIndex) const {
    std::vector<vec3> points{CalculateBezierPoint(curveIndex, 0)};
    find_between(curveIndex, 0, 1, points);
    points.push_back(CalculateBezierPoint(curveIndex, 1));
    return points;
}

/// Adds those between two places of a curve, in their order.
void DrawingAndColoring_BezierPath::find_between(int curve, float t0, float t1,
                                                 std::vector<vec3>& points) const {
    const vec3 a = CalculateBezierPoint(curve, t0), b = CalculateBezierPoint(curve, t1);
    if (glm::dot(a - b, a - b) < MINIMUM_SQR_DISTANCE) return;
    const float middle = (t0 + t1) / 2;
    const vec3 m = CalculateBezierPoint(curve, middle);
    const bool bends = glm::dot(unit(a - m), unit(b - m)) > DIVISION_THRESHOLD;
    // The whole piece is halved even if its middle looks straight, since an S-shaped one can have
    // its middle on the line between its ends.
    if (!bends && std::abs(middle - 0.5f) >= 0.0001f) return;
    find_between(curve, t0, middle, points);
    points.push_back(m);
    find_between(curve, middle, t1, points);
}

}  // namespace vt::drawing
