#pragma once

#include "engine/physics/body2.h"

class b2Joint;
struct b2JointDef;
class b2World;

namespace vt {

/// Ties the body on its object to another one, or to a place in the world. Its fields count when it is tied:
/// at the first fixed step after it was switched on.
class Joint2 : public Component {
  public:
    Ref<Body2> other;         // none: the world
    vec2 anchor{0};           // where it holds the own body, in the own object's space
    bool tied_touch = false;  // whether the two bodies still touch each other

    void on_enabled() override;
    void on_disabled() override;

  protected:
    /// Makes the joint, with the own anchor at a point of the world.
    virtual b2Joint* make(b2World& world, b2Body& own, b2Body& its, vec2 at) const = 0;
    void fill(b2JointDef& def, b2Body& own, b2Body& its) const;

  private:
    friend class Space2;
    void tie();

    b2Joint* joint_ = nullptr;
};

/// Lets the body turn about the anchor.
class HingeJoint2 : public Joint2 {
  public:
    bool limited = false;
    float lowest = 0;  // degrees from where it began
    float highest = 0;
    float motor_speed = 0;   // degrees a second
    float motor_torque = 0;  // the most that the motor gives; 0: none

  protected:
    b2Joint* make(b2World& world, b2Body& own, b2Body& its, vec2 at) const override;
};

/// Keeps the anchor at a distance from a point of the other body.
class DistanceJoint2 : public Joint2 {
  public:
    vec2 other_anchor{0};  // in the other object's space, or in the world
    float length = -1;     // below 0: as far as they are apart at first
    bool rope = false;     // may come nearer

  protected:
    b2Joint* make(b2World& world, b2Body& own, b2Body& its, vec2 at) const override;
};

/// Pulls the anchor to its distance like a spring.
class SpringJoint2 : public Joint2 {
  public:
    vec2 other_anchor{0};
    float length = -1;
    float frequency = 2;   // swings a second
    float damping = 0.2f;  // 0: swings for ever; 1: not at all

  protected:
    b2Joint* make(b2World& world, b2Body& own, b2Body& its, vec2 at) const override;
};

}  // namespace vt
