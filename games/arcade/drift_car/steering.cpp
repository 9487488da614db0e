/*
 * Works out the car's motion step by step from the state passed in, and adds up the angle swept
 * around a ring. Motion closes a share of the gap to its target in each step, and Sweep needs
 * begin before follow, which measures from the last offset.
 */
#include "games/arcade/drift_car/steering.h"

#include <algorithm>
#include <cmath>

namespace vt::drift_car {
namespace {

constexpr float CollisionAngularVelocity = 40;
constexpr float CollisionAngularVelocityPerpendicular = 480;

float lerp(float from, float to, float share) {
    // The clamp makes a long step land on the target instead of passing it.
    return from + (to - from) * std::clamp(share, 0.0f, 1.0f);
}

}  // namespace

Motion steered(Motion motion, const Handling& handling, Side held, bool at_wall, float speed, float step) {
    // Left is +1: an anticlockwise turn with a slide to the right.
    const float way = held == Side::left ? 1.0f : held == Side::right ? -1.0f : 0.0f;
    if (at_wall && held != Side::none) {
        motion.velocity.x = 0;
        motion.turn = way * (speed > 1 ? CollisionAngularVelocity : CollisionAngularVelocityPerpendicular);
        return motion;
    }
    motion.velocity.x = lerp(motion.velocity.x, way * handling.velocity, step * handling.lerpSpeedVelocity);
    motion.turn =
        at_wall ? 0
                : lerp(motion.turn, way * handling.angularVelocity, step * handling.lerpSpeedAngularVelocity);
    return motion;
}

Motion rolled_out(Motion motion, const Handling& handling, float step) {
    return {{lerp(motion.velocity.x, 0, step), lerp(motion.velocity.y, 0, step)},
            lerp(motion.turn, 0, step * handling.lerpSpeedAngularVelocity)};
}

void Sweep::begin(vec2 offset) {
    offset_ = offset;
    angle_ = 0;
}

void Sweep::follow(vec2 offset) {
    const float across = offset_.x * offset.y - offset_.y * offset.x;
    // The signed angle between two offsets, added up so that the sum can pass 180: from (1,0) to
    // (0,1) is +90.
    angle_ += glm::degrees(std::atan2(across, glm::dot(offset_, offset)));
    offset_ = offset;
}

void Sweep::shrink(float degrees) {
    // Keeps the direction and stops at zero: -30 shrunk by 10 is -20.
    angle_ = std::copysign(std::max(this->degrees() - degrees, 0.0f), angle_);
}

}  // namespace vt::drift_car
