#pragma once

#include <array>
#include <functional>
#include <vector>

#include "engine/draw/color.h"
#include "engine/model/mesh.h"

namespace vt {

/// A low-poly body in the making. The functions in engine/model/solids.h make simple ones; the calls below
/// return a changed copy, `+` joins two, and `mesh()` ends the work:
///
///     const Solid wheel = cylinder(0.3f, 0.1f).turned({0, 0, 90}).coloured(dark);
///     const MeshPtr cart = (box({1, 0.5f, 2}).coloured(red) + wheel.at({0.5f, -0.3f, 0}) + wheel.at({-0.5f,
///     -0.3f, 0})).mesh();
class Solid {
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

    Solid() = default;
    explicit Solid(Part part) { parts_.push_back(std::move(part)); }

    // Place. Turns are in degrees, as in Transform.
    Solid at(vec3 offset) const;
    Solid turned(vec3 degrees) const;
    Solid scaled(vec3 factors) const;
    Solid scaled(float factor) const { return scaled(vec3(factor)); }
    /// Moved up or down until its lowest point is at height 0.
    Solid standing() const;
    /// Copies at equal angles about the upright axis.
    Solid around(int copies) const;
    /// Any other change of form, point by point: tapered, bent, wavy.
    Solid warped(const std::function<vec3(vec3)>& warp) const;
    /// Moves each point by up to `amount`, always the same way for the same seed: rocks, leaves, snow.
    Solid roughened(float amount, unsigned seed = 1) const;

    /// Cuts its triangles at all multiples of these lengths along x, y and z (0: nowhere), so that long
    /// bodies can bend: those that are cut alike bend alike.
    Solid cut(vec3 steps) const;

    // Look.
    Solid coloured(Color colour) const;
    /// From one colour at the lowest point to another at the highest.
    Solid shaded(Color low, Color high) const;
    /// A colour by place and by the direction that the triangle faces: snow on top, sand at the edge.
    Solid painted(const std::function<Color(vec3 place, vec3 facing)>& paint) const;
    /// From 0, dull as cloth, to 1, polished.
    Solid glossy(float gloss) const;
    /// Shines by itself: lamps, windows at night.
    Solid glowing(float glow) const;
    /// Edges that bend more than this stay sharp.
    Solid creased(float degrees) const;
    Solid faceted() const { return creased(0); }
    Solid smooth() const { return creased(180); }

    Solid& operator+=(const Solid& other);
    friend Solid operator+(Solid a, const Solid& b) { return std::move(a += b); }

    Mesh::Bounds bounds() const;
    const std::vector<Part>& parts() const { return parts_; }

    /// The finished mesh: with normals, and with corners and joints a little darker, as they are in daylight.
    MeshPtr mesh() const;

  private:
    std::vector<Part> parts_;
};

}  // namespace vt
