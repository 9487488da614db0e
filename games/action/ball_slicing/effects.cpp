/*
 * Holds the two camera effects and the small components that move, turn and remove things. Both
 * effects run as sequences, and starting one stops its earlier run, so two runs don't work against
 * each other. The colour fringe is split in two: the sequence changes only `elapsed`, and on_frame
 * turns that into the offset.
 */
#include "games/action/ball_slicing/effects.h"

#include "engine/motion/animator.h"
#include "engine/motion/easing.h"
#include "engine/physics/body3.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "hub/game.h"

namespace vt::ball_slicing {

void BallSlicingChromaticAberration::on_created() {
    fringe = object().add<ColorFringe>([](ColorFringe& effect) { effect.set_enabled(false); });
}

void BallSlicingChromaticAberration::StartAberration() {
    stop_all();
    run(rise_and_fall());
}

Sequence BallSlicingChromaticAberration::rise_and_fall() {
    constexpr float minTime = 0, maxTime = 5, speedMulti = 25;
    // At 25 a second, 5 is reached in 0.2 seconds, and the way back takes as long. The peak offset
    // is 0.004 * 5 = 0.02.
    for (elapsed = minTime; elapsed < maxTime; co_await next_frame()) elapsed += Time::step() * speedMulti;
    for (elapsed = maxTime; elapsed > minTime; co_await next_frame()) elapsed -= Time::step() * speedMulti;
}

void BallSlicingChromaticAberration::on_frame() {
    constexpr float share_of_height = 0.004f;
    fringe->offset = share_of_height * elapsed;
    // The way down may end a little below 0, which also switches the fringe off.
    fringe->set_enabled(elapsed > 0);
}

void BallSlicingSimpleCameraShake::StartShake() {
    stop_all();
    run(shake());
}

Sequence BallSlicingSimpleCameraShake::shake() {
    constexpr float shakeDuration = 0.5f, shakeMagnitude = 0.1f;
    for (float passed = 0; passed < shakeDuration; co_await next_frame()) {
        passed += Time::step();
        // Full strength for the first three quarters, then down to 0: after 0.4375 of the 0.5
        // seconds it is 0.5.
        const float damper = 1 - glm::clamp(4 * passed / shakeDuration - 3, 0.0f, 1.0f);
        transform().move(shakeMagnitude * damper * vec3(Random::real(-1, 1), Random::real(-1, 1), 0));
    }
    // The random moves add up, so the object has to be put back. startPos is read once at the
    // start, so a shake begun during another still ends at the right place.
    transform().set_position(startPos);
}

void BallSlicingAnimationCurveMover::on_started() {
    objStartPosition = transform().local_position();
    transform().set_local_position(objStartPosition + transform().local_rotation() * slideFromDistance);
}

void BallSlicingAnimationCurveMover::on_frame() {
    const float share = ease::in_quad(step);
    // Mixes from where the object is now, not from where it began: at step 0.5 it covers a quarter
    // of the way still left.
    transform().set_local_position(glm::mix(transform().local_position(), objStartPosition, share));
    step += Time::step();
    // Removes only this component; the object stays.
    if (step >= 1) destroy(*this);
}

// With a step of 0.02 and a smoothing of 5 it covers a tenth of the way. The clamp keeps a long
// step from overshooting the goal.
void BallSlicingObjectFollow::on_fixed_step() {
    const vec3 goal = target->transform().position() + offset;
    transform().set_position(
        glm::mix(transform().position(), goal, glm::clamp(Time::step() * smoothing, 0.0f, 1.0f)));
}

void BallSlicingRotateObject::on_frame() {
    transform().turn(rotation * Time::step());
}

void BallSlicingDestroyGameObject::on_started() {
    for (const auto& child : object().children()) {
        Body3* body = child->get<Body3>();
        if (!body || pushChildAmount == 0) continue;
        // The force grows with the distance from the parent, so a piece right at its centre gets
        // none.
        body->add_force((child->transform().position() - transform().position()) * pushChildAmount);
        body->add_torque(Random::in_ball());
    }
    if (destroySound) hub::play(destroySound);
    destroy(object(), lifetime);
}

void add_spring(Object& object) {
    // Made once and shared by all objects that spring.
    static const auto spring =
        std::make_shared<const Clip>(Clip(0.35f).scale({{0, 0.2f}, {0.35f, 1, ease::out_back}}));
    object.add<Animator>().state("Spring", spring).start_in("Spring");
}

}  // namespace vt::ball_slicing
