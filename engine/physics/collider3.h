#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/physics/body3.h"
#include "engine/physics/collider.h"

namespace vt {

/// A shape in space that others touch.
class Collider3 : public Collider {
  public:
    vec3 offset{0};

    Body3* body() const override;
    /// The smallest box around it, in the world.
    struct Bounds {
        vec3 min{0};
        vec3 max{0};
    };
    Bounds bounds() const;
    bool contains(vec3 point) const;
    bool touches(const Collider3& other) const;

    Collider3();
    ~Collider3() override;
    void on_enabled() override;
    void on_disabled() override;
    void on_destroyed() override;

  private:
    friend class Space3;
    struct Inner;
    std::unique_ptr<Inner> inner_;
};

class BoxCollider3 : public Collider3 {
  public:
    vec3 size{1};
};

class SphereCollider3 : public Collider3 {
  public:
    float radius = 0.5f;
};

class CapsuleCollider3 : public Collider3 {
  public:
    float radius = 0.5f;
    float height = 2;  // with both round ends
    int axis = 1;      // along x (0), y (1) or z (2)
};

/// The triangles of a mesh, as a surface for things that stand still or are moved by hand; or, with `convex`,
/// the filled hull around them, for bodies that fall as well.
class MeshCollider3 : public Collider3 {
  public:
    std::vector<vec3> points;
    std::vector<std::uint32_t> triangles;  // three indices each
    bool convex = false;
};

}  // namespace vt
