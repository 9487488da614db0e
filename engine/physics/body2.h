#pragma once

#include "engine/physics/body.h"

class b2Body;

namespace vt {

/// A body in the x-y plane. Turns and turning speeds are in degrees, anticlockwise.
class Body2 : public Body {
  public:
    bool turns = true;  // false: keeps its angle

    vec2 velocity() const;
    void set_velocity(vec2 velocity);
    float turn_speed() const;
    void set_turn_speed(float degrees_a_second);
    /// The velocity of the body's material at a point in the world.
    vec2 velocity_at(vec2 point) const;

    /// Pushes during the next fixed step.
    void add_force(vec2 force);
    void add_force(vec2 force, vec2 at);
    void add_torque(float torque);
    /// Changes the velocity at once, by impulse / mass.
    void add_impulse(vec2 impulse);
    void add_impulse(vec2 impulse, vec2 at);
    void add_turn_impulse(float impulse);

    /// Goes there during the next fixed step and takes along, or pushes, what it touches.
    void move_to(vec2 position);
    void turn_to(float degrees);

    /// Bodies that rest for a while sleep until something touches or moves them.
    bool asleep() const;
    void wake_up();

    void on_enabled() override;
    void on_disabled() override;

  private:
    friend class Space2;
    friend class Joint2;
    struct Pose {
        vec2 position{0};
        float angle = 0;  // radians
    };

    void apply_fields();
    void read_transform();
    void write_transform(const Pose& pose);
    Pose transform_pose() const;

    b2Body* body_ = nullptr;
    Pose before_;  // where the simulation had it before the last fixed step, and has it now
    Pose now_;
    Pose shown_;   // what the Transform says
    std::uint32_t version_ = 0;  // the Transform's, when it was last read or written
    vec2 velocity_{0};           // before the last step; or what it starts with
    float turn_speed_ = 0;
    bool weighed_ = false;
};

}  // namespace vt
