#pragma once

#include <array>
#include <vector>

#include "engine/draw/batch.h"
#include "engine/draw/view.h"

namespace vt {

/// What lies along a band: a picture that repeats, every so many units.
struct StripSkin {
    const Picture* picture = nullptr;
    float tile = 1;
    float start = 0;  // so far along it the band begins
};

/// A band through points that faces the viewer: what lines and trails draw. Its pieces meet without
/// overlapping, so that it may be see-through.
class Strip {
  public:
    void clear() { points_.clear(); }
    void add(vec3 place, float width, const Color& color);
    void draw(Batch& batch, const View& view, bool closed, bool round, const StripSkin& skin = {});

  private:
    struct Point {
        vec3 place;
        float half;
        Color color;
        float along = 0;  // the skin; counted only where there is one
    };
    /// From one point to the next, and the unit vector to its left as the viewer sees it.
    struct Piece {
        vec3 way;
        vec3 side;
    };
    Piece piece_from(const Point& a, const Point& b, const View& view) const;
    /// A corner of what is drawn around a point, as an offset from it.
    struct Corner {
        const Point& at;
        vec3 offset;
    };
    static void draw_quad(Batch& batch, const Piece& piece, const std::array<Corner, 4>& corners,
                          const StripSkin& skin);
    static void draw_fan(Batch& batch, const Point& at, const Piece& piece, vec3 from, vec3 middle, vec3 to,
                         const StripSkin& skin);

    std::vector<Point> points_;
    std::vector<Piece> pieces_;
};

}  // namespace vt
