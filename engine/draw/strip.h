#pragma once

#include <vector>

#include "engine/draw/batch.h"
#include "engine/draw/view.h"

namespace vt {

/// A band through points that faces the viewer: what lines and trails draw. Its pieces meet without
/// overlapping, so that it may be see-through.
class Strip {
  public:
    void clear() { points_.clear(); }
    void add(vec3 place, float width, const Color& color);
    void draw(Batch& batch, const View& view, bool closed, bool round);

  private:
    struct Point {
        vec3 place;
        float half;
        Color color;
    };
    /// From one point to the next, and the unit vector to its left as the viewer sees it.
    struct Piece {
        vec3 way;
        vec3 side;
    };
    Piece piece_from(const Point& a, const Point& b, const View& view) const;
    static void draw_fan(Batch& batch, const Point& at, vec3 from, vec3 middle, vec3 to);

    std::vector<Point> points_;
    std::vector<Piece> pieces_;
};

}  // namespace vt
