/*
 * Ties what the player sees to the state of the flight. Colour and hidden parts of the screen wait
 * for an event and then fade in once, while the field of view and the propeller follow the plane's
 * speed and throttle step by step.
 */
#include "games/action/flying/effects.h"

#include "engine/draw/screen_effects.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "games/action/flying/start.h"
#include "games/action/flying/take_off.h"

namespace vt::flying {

void SaturationController::on_created() {
    TakeOffPublisher::OnTakeOffEvent.tell(*this, [this] { run(bring_colour()); });
}

Sequence SaturationController::bring_colour() {
    co_await seconds(0.5);
    const double start = Time::now();
    // Held across the waits, so the colour correction has to outlast the fade.
    float& saturation = ColorCorrection::current()->saturation;
    // The curve would reach 1 after 1 / 1.2 = 0.83 seconds; the loop stops just short of it and
    // the line below sets the exact end.
    for (; saturation < 0.99f; co_await end_of_frame())
        saturation = glm::smoothstep(0.0f, 1.0f, static_cast<float>(Time::now() - start) * 1.2f);
    saturation = 1;
}

void FOVController::on_started() {
    const AirplaneUserControl* control = first_of<AirplaneUserControl>();
    if (!control) {
        log_error("AEROVANE StartLevelSequence: an AeroplaneUserControl component is missing in the scene");
        // Switched off, so that on_fixed_step() does not run without a plane.
        return set_enabled(false);
    }
    main_camera_ = Camera::main();
    base_fov_ = main_camera_->field_of_view;
    // A base of 50 degrees and a factor of 1.2 leave 10 degrees to gain.
    max_fov_increase_ = base_fov_ * (maxFovChangeFactor - 1);
    airplane_body_ = control->need<Body3>();
    max_speed_ = control->need<AeroplaneController>().MaxSpeed();
}

void FOVController::on_fixed_step() {
    // The square keeps the view calm at low speed: half the top speed brings a quarter of the
    // gain.
    const vec3 speed = airplane_body_->velocity() / max_speed_;
    main_camera_->field_of_view = base_fov_ + glm::dot(speed, speed) * max_fov_increase_;
}

void SimplePropellerAnimator::on_frame() {
    const float degrees = maxRpm * airplane_->Throttle() * Time::step() * RPM_TO_DPS;
    propellerModel->transform().turn(rotateAroundX ? vec3(degrees, 0, 0) : vec3(0, degrees, 0));
}

void FadeInOnStart::on_created() {
    if (listenToPlayEvent) UIEventsPublisher::OnPlayEvent.tell(*this, [this] { FadeIn(); });
}

void FadeInOnStart::FadeIn() {
    Group& group = need<Group>();
    group.opacity = 0;
    // Presses count from the start of the fade, not from its end.
    group.takes_presses = true;
    fade_to(group, 1, duration);
}

}  // namespace vt::flying
