#pragma once

#include <deque>
#include <random>
#include <vector>

#include "engine/scene/transform.h"

namespace vt::racing {

/// How somebody drives: what they see is `reaction` seconds old, and they look so many seconds ahead.
struct Skill {
    const char* name;
    float reaction;
    float pace;     // seconds between two looks
    float horizon;  // seconds
    float dreams;   // how often a look sees nothing
};
inline constexpr Skill clumsy{"clumsy", 0.8f, 0.5f, 1.4f, 0.2f};
inline constexpr Skill average{"average", 0.4f, 0.25f, 2.1f, 0.08f};
inline constexpr Skill good{"good", 0.25f, 0.18f, 3, 0.02f};

/// Drives the player's car through the traffic by what can be seen of it.
class Driver {
  public:
    Driver(const Skill& skill, unsigned seed, float speed = 45)
        : skill_(skill), speed_(speed), chance_(seed) {}

    /// Once a frame of 1/60 s.
    void drive();

  private:
    struct Car {
        float x, ahead, speed;  // against the player
    };
    using Sight = std::vector<Car>;

    static Sight look();
    bool blocked(const Sight& cars, int lane, float time) const;
    /// Seconds without a crash for who goes to that lane now.
    float safe(const Sight& cars, int lane, int to) const;
    /// How good that is: nobody waits for the last moment.
    float worth(const Sight& cars, int lane, int to) const;

    Skill skill_;
    float speed_;  // that they like best
    std::mt19937 chance_;
    std::deque<Sight> seen_;
    float rest_ = 0;  // until the next look
};

}  // namespace vt::racing
