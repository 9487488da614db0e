#pragma once

#include <vector>

#include "engine/scene/transform.h"

namespace vt::drawing {

/// A smooth curve through points: a cubic piece from each to the next.
class DrawingAndColoring_BezierPath {
  public:
    /// A piece whose ends lie closer together is drawn straight (the distance's square).
    static constexpr float MINIMUM_SQR_DISTANCE = 0.01f;
    /// So is one that bends less: the cosine of the angle at its middle.
    static constexpr float DIVISION_THRESHOLD = -0.99f;

    /// `scale`: how far the pieces keep to the direction in which they leave and reach a point.
    void Interpolate(const std::vector<vec3>& segmentPoints, float scale);
    int curveCount() const { return static_cast<int>(controlPoints_.size()) / 3; }

    vec3 CalculateBezierPoint(int curveIndex, float t) const;
    /// The points through which a piece is drawn, both ends included: few where it is straight.
    std::vector<vec3> FindDrawingPoints(int curveIndex) const;

  private:
    void find_between(int curve, float t0, float t1, std::vector<vec3>& points) const;

    std::vector<vec3> controlPoints_;  // point, two that steer, point, two that steer ... point
};

}  // namespace vt::drawing
