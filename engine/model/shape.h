#pragma once

#include <array>
#include <functional>
#include <vector>

#include "engine/draw/color.h"
#include "engine/model/mesh.h"

namespace vt {

/// A low-poly body in the making. The functions in engine/model/shapes.h make simple ones; the calls below
/// return a changed copy, `+` joins two, and `mesh()` ends the work:
///
///     const Shape wheel = cylinder(0.3f, 0.1f).turned({0, 0, 90}).coloured(dark);
///     const MeshPtr cart = (box({1, 0.5f, 2}).coloured(red) + wheel.at({0.5f, -0.3f, 0}) + wheel.at({-0.5f,
///     -0.3f, 0})).mesh();
class Shape {
  public:
    struct Triangle {
        std::array<int, 3> points;  // clockwise, seen from outside
        std::array<Color, 3> colours{};
    };
    /// A piece with a surface of its own: light runs smoothly over its triangles, never from one part to
    /// another.
    struct Part {
        std::vector<vec3> points;
        std::vector<Triangle> triangles;
        float crease = 50;  // degrees: edges that bend more stay sharp
        float gloss = 0.3f;
        float glow = 0;
    };

    Shape() = default;
    explicit Shape(Part part) { parts_.push_back(std::move(part)); }

    // Place. Turns are in degrees, as in Transform.
    Shape at(vec3 offset) const;
    Shape turned(vec3 degrees) const;
    Shape scaled(vec3 factors) const;
    Shape scaled(float factor) const { return scaled(vec3(factor)); }
    /// Moved up or down until its lowest point is at height 0.
    Shape standing() const;
    /// Copies at equal angles about the upright axis.
    Shape around(int copies) const;
    /// Any other change of form, point by point: tapered, bent, wavy.
    Shape warped(const std::function<vec3(vec3)>& warp) const;
    /// Moves each point by up to `amount`, always the same way for the same seed: rocks, leaves, snow.
    Shape roughened(float amount, unsigned seed = 1) const;

    // Look.
    Shape coloured(Color colour) const;
    /// From one colour at the lowest point to another at the highest.
    Shape shaded(Color low, Color high) const;
    /// A colour by place and by the direction that the triangle faces: snow on top, sand at the edge.
    Shape painted(const std::function<Color(vec3 place, vec3 facing)>& paint) const;
    /// From 0, dull as cloth, to 1, polished.
    Shape glossy(float gloss) const;
    /// Shines by itself: lamps, windows at night.
    Shape glowing(float glow) const;
    /// Edges that bend more than this stay sharp.
    Shape creased(float degrees) const;
    Shape faceted() const { return creased(0); }
    Shape smooth() const { return creased(180); }

    Shape& operator+=(const Shape& other);
    friend Shape operator+(Shape a, const Shape& b) { return std::move(a += b); }

    Mesh::Bounds bounds() const;
    const std::vector<Part>& parts() const { return parts_; }

    /// The finished mesh: with normals, and with corners and joints a little darker, as they are in daylight.
    MeshPtr mesh() const;

  private:
    std::vector<Part> parts_;
};

}  // namespace vt
