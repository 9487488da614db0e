#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/scene/transform.h"

namespace vt {

/// A corner of a mesh as the GPU reads it.
struct MeshVertex {
    vec3 position{0};
    std::int8_t normal[4] = {};   // x, y, z in 127ths; then the gloss
    std::uint8_t colour[4] = {};  // red, green, blue with the baked shade; then the glow
    bool operator==(const MeshVertex&) const = default;
};

/// A share from 0 to 1 as colours on the GPU have it.
inline std::uint8_t to_byte(float share) {
    return static_cast<std::uint8_t>(glm::clamp(share, 0.0f, 1.0f) * 255 + 0.5f);
}

/// A solid body of triangles that never changes once it is made. Seen from outside, the corners of a triangle
/// run clockwise. Several models may show the same mesh; that is also the cheapest way to show many things.
class Mesh {
  public:
    struct Bounds {
        vec3 low{0};
        vec3 high{0};
        vec3 centre() const { return (low + high) * 0.5f; }
        vec3 size() const { return high - low; }
    };

    Mesh(std::vector<MeshVertex> vertices, std::vector<std::uint32_t> indices);

    const std::vector<MeshVertex>& vertices() const { return vertices_; }
    const std::vector<std::uint32_t>& indices() const { return indices_; }
    const Bounds& bounds() const { return bounds_; }

  private:
    std::vector<MeshVertex> vertices_;
    std::vector<std::uint32_t> indices_;
    Bounds bounds_;
};

using MeshPtr = std::shared_ptr<const Mesh>;

}  // namespace vt
