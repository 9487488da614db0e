/*
 * Turns the pilot's inputs into forces, torques and drag on a body, in a simplified model of
 * flight. Each call of Move first finds how the plane lies and levels it where the pilot gives no
 * input. It then sets the engine and the drag, and bends the motion towards the nose. The lift and
 * the steering come after that, because they use the aero_factor_ found in align. The top speed is
 * applied last.
 */
#include "games/action/flying/aeroplane.h"

#include <cmath>

#include "engine/motion/easing.h"
#include "engine/physics/physics3.h"
#include "engine/scene/time.h"

namespace vt::flying {
namespace {

constexpr vec3 upwards{0, 1, 0};

}  // namespace

void AeroplaneController::on_started() {
    body_ = need<Body3>();
    // Kept because drag() overwrites both values in each step and has to start from the originals.
    original_drag_ = body_->drag;
    original_turn_drag_ = body_->turn_drag;
}

void AeroplaneController::Move(float rollInput, float pitchInput, float yawInput, float throttleInput,
                               bool airBrakes) {
    roll_input_ = glm::clamp(rollInput, -1.0f, 1.0f);
    pitch_input_ = glm::clamp(pitchInput, -1.0f, 1.0f);
    yaw_input_ = glm::clamp(yawInput, -1.0f, 1.0f);
    throttle_input_ = glm::clamp(throttleInput, -1.0f, 1.0f);
    air_brakes_ = airBrakes;
    find_angles();
    level_by_itself();
    forward_speed_ = std::max(0.0f, glm::dot(body_->velocity(), transform().forward()));
    run_engine();
    drag();
    align();
    push();
    turn();
    find_altitude();
    keep_to_top_speed();
}

// Looks at the level heading from the plane's own axes. Nose down and a roll to the right give
// positive angles, the same signs as the inputs.
void AeroplaneController::find_angles() {
    const vec3 ahead = transform().forward() * vec3(1, 0, 1);
    // Pointing straight up or down there is no level heading, so the angles of the last step stay.
    if (glm::length(ahead) <= 0) return;
    const quat to_own = glm::conjugate(transform().rotation());
    const vec3 flat_forward = glm::normalize(ahead);
    const vec3 forward = to_own * flat_forward;
    pitch_angle_ = std::atan2(forward.y, forward.z);
    const vec3 right = to_own * glm::cross(upwards, flat_forward);
    roll_angle_ = std::atan2(right.y, right.x);
}

// An input of exactly 0 counts as a released stick. At a roll of 0.5 with a level nose, the roll
// input becomes -0.1 and the pitch input about -0.115, which raises the nose in the turn.
void AeroplaneController::level_by_itself() {
    banked_turn_ = std::sin(roll_angle_);
    if (roll_input_ == 0) roll_input_ = -roll_angle_ * m_AutoRollLevel;
    if (pitch_input_ == 0)
        pitch_input_ =
            -pitch_angle_ * m_AutoPitchLevel - std::abs(banked_turn_ * banked_turn_ * m_AutoTurnPitch);
}

void AeroplaneController::run_engine() {
    // The input changes the throttle rather than setting it: at full input and 0.3 a second, it
    // takes about 3.3 seconds from 0 to 1.
    throttle_ = glm::clamp(throttle_ + throttle_input_ * Time::step() * m_ThrottleChangeSpeed, 0.0f, 1.0f);
    engine_power_ = throttle_ * m_MaxEnginePower;
}

void AeroplaneController::drag() {
    const float extra = glm::length(body_->velocity()) * m_DragIncreaseFactor;
    // Starts from the original drag; otherwise the brakes' factor would multiply itself step after
    // step.
    body_->drag = (original_drag_ + extra) * (air_brakes_ ? m_AirBrakesEffect : 1);
    body_->turn_drag = original_turn_drag_ * forward_speed_;
}

void AeroplaneController::align() {
    const vec3 velocity = body_->velocity();
    if (glm::length(velocity) <= 0) return;
    const vec3 forward = transform().forward();
    const float alike = glm::dot(forward, glm::normalize(velocity));
    // The square makes control fade quickly off course: at 60 degrees the cosine is 0.5 and the
    // factor 0.25.
    aero_factor_ = alike * alike;
    const float share =
        glm::clamp(forward_speed_ * aero_factor_ * m_AerodynamicEffect * Time::step(), 0.0f, 1.0f);
    const vec3 aligned = glm::mix(velocity, forward * forward_speed_, share);
    body_->set_velocity(aligned);
    // Compares squares, so 0.01 means a tenth of the top speed. Slower than that, the direction of
    // motion is too unsteady to turn the nose by.
    if (glm::dot(aligned, aligned) > m_MaxSpeed * m_MaxSpeed * 0.01f)
        transform().set_rotation(glm::slerp(transform().rotation(), look_rotation(aligned, transform().up()),
                                            m_AerodynamicEffect * Time::step()));
}

void AeroplaneController::push() {
    // At right angles to both the motion and the wings, so lift bends the path without speeding
    // the plane up.
    const vec3 upright = glm::cross(body_->velocity(), transform().right());
    const vec3 lift_direction = glm::length(upright) > 0 ? glm::normalize(upright) : vec3(0);
    const float lift = forward_speed_ * forward_speed_ * m_Lift *
                       share_between(m_ZeroLiftSpeed, 0, forward_speed_) * aero_factor_;
    body_->add_force(transform().forward() * engine_power_ + lift_direction * lift);
}

void AeroplaneController::turn() {
    const vec3 torque = transform().right() * pitch_input_ * m_PitchEffect +
                        transform().up() * (yaw_input_ * m_YawEffect + banked_turn_ * m_BankedTurnEffect) -
                        transform().forward() * roll_input_ * m_RollEffect;
    // Without forward speed the controls do nothing.
    body_->add_torque(torque * forward_speed_ * aero_factor_);
}

/// Above what lies below it; above height 0 where nothing does.
void AeroplaneController::find_altitude() {
    // The ray begins 10 below the plane to keep clear of its own colliders, and the 10 is added
    // back: a hit at 90 means 100.
    constexpr float lower = 10, far = 10000;
    const vec3 place = transform().position();
    const Hit below = Physics3::ray(place - upwards * lower, -upwards, far, {.triggers = false});
    altitude_ = below ? below.distance + lower : place.y;
}

void AeroplaneController::keep_to_top_speed() {
    const vec3 velocity = body_->velocity();
    if (glm::length(velocity) > m_MaxSpeed) body_->set_velocity(glm::normalize(velocity) * m_MaxSpeed);
}

}  // namespace vt::flying
