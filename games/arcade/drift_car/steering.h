// The rules of the drift car: how it drives, and what fills a ring.
#pragma once

#include <glm/glm.hpp>

namespace vt::drift_car {

using glm::vec2;

enum class Side { none, left, right };

struct Handling {
    float velocity = 4;                  // forward, and the most that it slides sideways: units a second
    float lerpSpeedVelocity = 0.5f;      // how fast it comes to slide
    float angularVelocity = 270;         // the most that it turns: degrees a second
    float lerpSpeedAngularVelocity = 1;  // how fast it comes to turn
};

struct Motion {
    vec2 velocity{0};  // in the car's own frame: to its right, forward
    float turn = 0;    // degrees a second, anticlockwise
};

/// One step on: the held side turns the car towards it and lets it slide to the other. At a wall it only
/// turns, fast once the wall has nearly stopped it. `speed` is what it has come to in the world.
Motion steered(Motion motion, const Handling& handling, Side held, bool at_wall, float speed, float step);

/// The same after the run: it rolls out. Here the velocity is the world's.
Motion rolled_out(Motion motion, const Handling& handling, float step);

/// How far around a ring's middle the car has come since it drove in.
class Sweep {
  public:
    static constexpr float full = 355;  // degrees above which the ring is filled

    /// Offsets are those of the car from the middle.
    void begin(vec2 offset);
    void follow(vec2 offset);
    /// Empties the ring again.
    void shrink(float degrees);

    float degrees() const { return glm::abs(angle_); }
    bool clockwise() const { return angle_ < 0; }
    bool filled() const { return degrees() > full; }

  private:
    vec2 offset_{0};
    float angle_ = 0;  // anticlockwise
};

}  // namespace vt::drift_car
