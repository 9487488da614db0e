#pragma once

#include <memory>

#include "engine/physics/body3.h"
#include "engine/physics/collider.h"

namespace vt {

class Mesh;

/// What a 3D collider is made of.
struct Form3 {
    enum class Kind { none, box, ball, capsule, hull, surface, ground };
    Kind kind = Kind::none;
    vec3 size{0};  // of the box or, in x, the diameter; the length of a capsule along its axis
    int axis = 1;
    std::shared_ptr<const Mesh> mesh;
};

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

    Collider3();
    ~Collider3() override;
    void on_enabled() override;
    void on_disabled() override;
    void on_destroyed() override;

  protected:
    /// Writes the shape as it is before scaling, `offset` left out.
    virtual void draw(Form3& form) const = 0;

  private:
    friend class Space3;
    friend class Body3;
    struct Inner;
    std::unique_ptr<Inner> inner_;
};

class BoxCollider3 : public Collider3 {
  public:
    vec3 size{1};

  protected:
    void draw(Form3& form) const override;
};

class SphereCollider3 : public Collider3 {
  public:
    float radius = 0.5f;

  protected:
    void draw(Form3& form) const override;
};

class CapsuleCollider3 : public Collider3 {
  public:
    float radius = 0.5f;
    float height = 2;  // with both round ends
    int axis = 1;      // along x (0), y (1) or z (2)

  protected:
    void draw(Form3& form) const override;
};

/// Flat ground without end: all that lies below its object, seen along the object's own y axis. Balls,
/// capsules and cars run over it at any speed and meet no seam; a tower stands better on a box. Dynamic
/// bodies can't carry it.
class GroundCollider3 : public Collider3 {
  protected:
    void draw(Form3& form) const override;
};

/// The triangles of a mesh, as a surface for things that stand still or are moved by hand. Triggers and
/// dynamic bodies take the filled hull around it.
class MeshCollider3 : public Collider3 {
  public:
    std::shared_ptr<const Mesh> mesh;
    bool convex = false;  // the hull for the others too

  protected:
    void draw(Form3& form) const override;
};

/// What others pass through, and what notices them: a box around an object, or a ball.
void add_trigger(Object& object, vec3 size, vec3 offset = vec3(0));
void add_ball_trigger(Object& object, float radius, vec3 offset = vec3(0));

}  // namespace vt
