#pragma once

#include <vector>

#include "engine/physics/body2.h"
#include "engine/physics/collider.h"

namespace vt {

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

    Body2* body() const override;
    /// The smallest box around it, in the world: its lower left and upper right corners.
    struct Bounds {
        vec2 min{0};
        vec2 max{0};
    };
    Bounds bounds() const;
    bool touches(const Collider2& other) const;

    void on_enabled() override;
    void on_disabled() override;
    void on_destroyed() override;

  protected:
    /// Writes the shape as it is before scaling, around the object's origin, `offset` left out.
    virtual void draw(Outline2& outline) const = 0;

  private:
    friend class Space2;

    /// What of a collider can't change without building it anew.
    struct Built {
        bool trigger = false;
        int layer = 0;
        float friction = 0;
        float bounce = 0;
        bool operator==(const Built&) const = default;
    };

    /// Takes over changes of the Transform, and of the fields when asked.
    void follow(bool fields_too);
    Body2* nearest_body() const;
    void find_holder();
    void leave_holder();
    void stand_alone();
    /// Draws the outline against a frame of reference.
    void draw_against(const Pose2& frame, bool own_frame, Outline2& outline) const;
    void build();
    void clear_fixtures();
    /// The body that held it is going.
    void let_go();
    template <class Visit>
    bool any_fixture(Visit visit) const;

    Ref<Body2> body_;
    b2Body* holder_ = nullptr;  // the body's, or one of its own
    Pose2 pose_;                // where its own one stands
    Outline2 outline_;          // against the holder, as it was last built
    Built built_;
    std::uint32_t version_ = 0;  // the Transform's, when it was last followed
    bool lost_ = true;           // its body has come or gone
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

/// What others pass through, and what notices them: a box around an object, or a circle.
void add_trigger(Object& object, vec2 size, vec2 offset = vec2(0));
void add_trigger(Object& object, float radius);

}  // namespace vt
