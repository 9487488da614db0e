/*
 * Shows the fuel and decides when a gauge can be seen. The base class reads the tank each frame
 * and leaves the drawing to show(), then sets the pulse in the late frame, over whatever a fade
 * has done. The fades follow take-off, pause, revive and an empty tank.
 */
#include "games/action/flying/gauges.h"

#include <cmath>

#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "games/action/flying/fader.h"
#include "games/action/flying/failure.h"
#include "games/action/flying/pause.h"
#include "games/action/flying/take_off.h"

namespace vt::flying {

void FuelGauge::on_created() {
    // Makes a listener that remembers its direction, in or out.
    const auto fade = [this](bool in) { return [this, in] { Fader::FadeAlpha(need<Group>(), in, 1); }; };
    TakeOffPublisher::OnTakeOffEvent.tell(*this, fade(true));
    PauseController::OnPauseEvent.tell(*this, fade(false));
    PauseController::OnUnPauseEvent.tell(*this, fade(true));
    RevivePermissionProvider::OnReviveGranted.tell(*this, fade(true));
    FuelController::OnFuelEmptyEvent.tell(*this, fade(false));
}

void FuelGauge::on_started() {
    fuel_controller_ = first_of<FuelController>();
    if (!fuel_controller_) {
        log_error("FuelController not found.");
        // Switched off, as the frame methods use the controller unchecked.
        return set_enabled(false);
    }
    canvas_group_ = need<Group>();
    canvas_group_->opacity = 0;
}

void FuelGauge::on_frame() {
    show(fuel_controller_->fuelAmount());
}

void FuelGauge::blend(float fuel) {
    // With the default limits a fuel of 0.35 gives (0.35 - 0.2) / 0.3 = 0.5, so the full bar is
    // half clear; at 0.2 the low one shows alone.
    if (fuel < blendStart)
        barFuelFull->tint =
            Color::white.with_alpha(glm::clamp((fuel - blendEnd) / (blendStart - blendEnd), 0.0f, 1.0f));
}

bool FuelGauge::blinks() const {
    return Time::scale() > 0;
}

void FuelGauge::on_late_frame() {
    const float fuel = fuel_controller_->fuelAmount();
    if (fuel <= 0) is_blinking_ = false;  // it has faded out
    // Sets the opacity just once, as the pulse ends; doing so each frame would override the fades.
    if (fuel >= FuelController::LOW_FUEL_PERCENT && std::exchange(is_blinking_, false))
        canvas_group_->opacity = 1;
    if (fuel <= 0 || fuel >= FuelController::LOW_FUEL_PERCENT || !blinks()) return;
    // The wave starts at its crest, so the pulse begins from full opacity.
    if (!std::exchange(is_blinking_, true)) blink_start_time_ = Time::now();
    const float wave = std::cos(10 * static_cast<float>(Time::now() - blink_start_time_));
    // Swings between 0.25 and 1.25, and the clamp cuts off the top: the gauge rests at full for a
    // third of each 0.63 seconds.
    canvas_group_->opacity = glm::clamp(0.75f + 0.5f * wave, 0.0f, 1.0f);
}

void FuelProgressBarRect::show(float fuel) {
    slider->set_value(fuel);
    HandleSliderValueChanged();
}

void FuelProgressBarRect::HandleSliderValueChanged() {
    // After the slider has sized the full bar, the low one takes on the same length.
    barFuelLow->rect().set_size_delta(barFuelFull->rect().size_delta());
    blend(slider->value());
}

void FuelProgressBarCircle::show(float fuel) {
    if (decreaseByScaling) {
        for (const Ref<Image>& bar : {barFuelFull, barFuelLow})
            bar->transform().set_local_scale({fuel, fuel, 1});
    } else {
        // The fuel can be above 1, a ring's share can not.
        barFuelFull->amount = barFuelLow->amount = glm::clamp(fuel, 0.0f, 1.0f);
    }
    blend(fuel);
}

void FuelProgressBarDial::show(float fuel) {
    // A full tank turns the hand to -90 degrees, half a tank to 0 and an empty one to 90.
    dialHand->transform().set_degrees({0, 0, 90 - 180 * fuel});
    blend(fuel);
}

}  // namespace vt::flying
