#pragma once

#include <vector>

#include "engine/ui/part.h"

namespace vt::level_packs {

/// A thick line through a list of points, with round ends and round corners.
class ShuntboxUILine : public UiPart {
  public:
    /// From the middle of the line to each edge.
    float Thickness() const { return thickness; }
    void SetThickness(float value);
    /// The triangles of each end and each corner; 0 leaves both out.
    int LineRoundness() const { return lineRoundness; }
    void SetLineRoundness(int value);
    /// Call LinePointsUpdated after changing them.
    std::vector<vec2>& LinePoints() { return linePoints; }
    /// Leaves out each point that lies on the one before it.
    void SetPoints(const std::vector<vec2>& newPoints);
    void LinePointsUpdated() { dirty = true; }

    const Color& color() const { return tint; }
    void set_color(const Color& color) { tint = color; }

    /// Its triangles, three corners each.
    const std::vector<vec2>& mesh();

    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;

  private:
    void build();
    void PopulateCircle(vec2 centre, vec2 direction, float angle);
    void FillGap(vec2 point1, vec2 point2, vec2 pivot, float angle);

    float thickness = 0;
    int lineRoundness = 0;
    std::vector<vec2> linePoints;
    std::vector<vec2> triangles;
    Color tint;
    bool dirty = true;
};

}  // namespace vt::level_packs
