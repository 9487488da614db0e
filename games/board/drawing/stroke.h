#pragma once

#include <vector>

#include "engine/draw/line.h"

namespace vt::drawing {

/// Colours along a stroke, evenly spread. The first one fills areas and tints stickers and texts.
using Gradient = std::vector<Color>;

/// Paint that runs down from a stroke.
class DrawingAndColoring_PaintLine : public Component {
  public:
    vec3 firstPoint{0};
    vec3 targetPoint{0};
    float startWidth = 0;
    float targetWidth = 0;
    float speed = 1;

    /// Begins to run; its object has the line that it draws.
    void Begin();
    void on_frame() override;

  private:
    Ref<Line> lineRenderer;
    bool isLerping = false;
};

/// Drawn from a press to its release, through all places where the finger was, smoothed.
class DrawingAndColoring_Line : public Component {
  public:
    static constexpr float offsetBetweenPoints = 0.05f;

    bool createPaintLines = false;  // paint runs down from it
    bool roundedEdges = true;       // of that paint

    void on_created() override;

    /// The finger is there in this frame.
    void AddPoint(vec2 point);
    int GetPointsCount() const { return static_cast<int>(points.size()); }

    /// A tap leaves a dot.
    void become_dot();
    /// It stays as it is: from now on it costs next to nothing.
    void finish();

  private:
    void BezierInterpolate();
    void CreatePaintLine(vec3 position);

    std::vector<vec3> points;
    std::vector<std::size_t>
        curve_ends_;  // how many of the line's points there are up to the end of each curve
    Ref<Line> lineRenderer;
    double previousTime = 0;  // when paint last began to run
};

}  // namespace vt::drawing
