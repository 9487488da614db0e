#pragma once

#include <vector>

#include "engine/physics/collider.h"

class b2Body;

namespace vt {

class Body2;

/// The outline of a 2D collider.
struct Outline2 {
    enum class Kind { none, circle, area, line, loop };
    Kind kind = Kind::none;
    std::vector<vec2> points;
    float radius = 0;
};

/// A shape in the x-y plane that others touch.
class Collider2 : public Collider {
  public:
    vec2 offset{0};

    /// The body that it belongs to, or null.
    Body2* body() const;
    /// The smallest box around it, in the world: its lower left and upper right corners.
    struct Bounds {
        vec2 min{0};
        vec2 max{0};
    };
    Bounds bounds() const;
    bool contains(vec2 point) const;
    bool touches(const Collider2& other) const;

    void on_enabled() override;
    void on_disabled() override;
    void on_destroyed() override;

  protected:
    /// Writes the shape as it is before scaling, around the object's origin, `offset` left out.
    virtual void draw(Outline2& outline) const = 0;

  private:
    friend class Space2;

    Ref<Body2> body_;
    b2Body* holder_ = nullptr;  // the body's, or one of its own
    Outline2 outline_;          // against the holder, as it was last built
};

class BoxCollider2 : public Collider2 {
  public:
    vec2 size{1};

  protected:
    void draw(Outline2& outline) const override;
};

class CircleCollider2 : public Collider2 {
  public:
    float radius = 0.5f;

  protected:
    void draw(Outline2& outline) const override;
};

/// A filled outline of any form that doesn't cross itself.
class PolygonCollider2 : public Collider2 {
  public:
    std::vector<vec2> points;

  protected:
    void draw(Outline2& outline) const override;
};

/// A line through points, for ground and walls: without an inside.
class EdgeCollider2 : public Collider2 {
  public:
    std::vector<vec2> points;
    bool closed = false;

  protected:
    void draw(Outline2& outline) const override;
};

}  // namespace vt
