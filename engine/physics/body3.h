#pragma once

#include <memory>

#include "engine/physics/body.h"

class btRigidBody;

namespace vt {

/// A body in space. It stops when it is made kinematic or fixed. Turning speeds are in degrees a second about
/// the world's axes.
class Body3 : public Body {
  public:
    glm::bvec3 moves_along{true};  // false: never moves along that axis of the world
    glm::bvec3 turns_about{true};

    /// Where the simulation has it: a little ahead of an interpolated Transform.
    vec3 position();
    vec3 velocity() const;
    void set_velocity(vec3 velocity);
    vec3 turn_speed() const;
    void set_turn_speed(vec3 degrees_a_second);

    /// Pushes during the next fixed step.
    void add_force(vec3 force);
    void add_torque(vec3 torque);
    /// Changes the velocity at once, by impulse / mass.
    void add_impulse(vec3 impulse);
    void add_turn_impulse(vec3 impulse);

    /// Goes there during the next fixed step and takes along, or pushes, what it touches. To move by an
    /// offset, add it to position().
    void move_to(vec3 position);
    void turn_to(const quat& rotation);

    /// Bodies that rest for a while sleep until something touches or moves them.
    bool asleep() const;
    void wake_up();

    Body3();
    ~Body3() override;
    void on_enabled() override;
    void on_disabled() override;

  private:
    friend class Space3;
    friend class Collider3;
    /// What to push with these values, if it can be pushed; sees to it that it has its weight.
    template <class... Values>
    btRigidBody* pushable(Values... given);

    struct Inner;
    std::unique_ptr<Inner> inner_;
};

}  // namespace vt
