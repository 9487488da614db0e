#pragma once

#include "engine/physics/body.h"

class b2Body;

namespace vt {

/// A place and a turn in the x-y plane.
struct Pose2 {
    vec2 position{0};
    float angle = 0;  // radians

    bool operator==(const Pose2&) const = default;
};

/// A body in the x-y plane. Turns and turning speeds are in degrees, anticlockwise.
class Body2 : public Body {
  public:
    bool turns = true;  // false: keeps its angle

    /// Where the simulation has it: a little ahead of an interpolated Transform.
    vec2 position();
    vec2 velocity() const;
    void set_velocity(vec2 velocity);
    float turn_speed() const;
    void set_turn_speed(float degrees_a_second);

    /// Pushes during the next fixed step.
    void add_force(vec2 force);
    void add_torque(float torque);
    /// Changes the velocity at once, by impulse / mass.
    void add_impulse(vec2 impulse);

    /// Goes there during the next fixed step and takes along, or pushes, what it touches. To move by an
    /// offset, add it to position().
    void move_to(vec2 position);
    void turn_to(float degrees);

    /// Bodies that rest for a while sleep until something touches or moves them.
    bool asleep() const;
    void wake_up();

    void on_enabled() override;
    void on_disabled() override;

  private:
    friend class Space2;
    friend class Collider2;

    void apply_fields();
    void weigh();
    /// Whether it can be pushed with these values; sees to it that it has its weight.
    template <class... Values>
    bool ready(Values... given);
    /// Takes over what a game has written into the Transform.
    void read_transform();
    void write_transform(const Pose2& pose);
    /// Turns what move_to and turn_to ask for into velocities, and back after the step.
    void begin_move(float step);
    void end_move(float step);

    b2Body* body_ = nullptr;
    Pose2 before_;               // where the simulation had it before the last fixed step
    Pose2 now_;                  // and after it
    Pose2 shown_;                // what the Transform says
    quat facing_{1, 0, 0, 0};    // the rest of the Transform's turn
    std::uint32_t version_ = 0;  // the Transform's, when it was last read or written
    vec2 velocity_{0};           // what it starts with; later, what it had before the last step
    float turn_speed_ = 0;       // the same, in radians
    bool weighed_ = false;
    float weighed_inertia_ = 0;  // the field, when it was last weighed

    struct Move {
        bool position = false;
        bool angle = false;
        Pose2 target;
        vec2 velocity{0};  // what it goes on with
        float turn_speed = 0;
    } move_;
};

}  // namespace vt
