/*
 * Feeds touches into the same Controls that the pilot reads. AirplaneTouchControl turns the way
 * from where a finger came down into axes, HeldButton holds a button while it is pressed, and
 * MobileInputUIActivator shows either the touch or the tilt elements. The first two let go of
 * Controls when they are disabled.
 */
#include "games/action/flying/touch.h"

#include "engine/input/pointer_event.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/look.h"
#include "games/action/flying/controls.h"
#include "games/action/flying/controls_prefs.h"
#include "games/action/flying/start.h"

namespace vt::flying {

void AirplaneTouchControl::on_enabled() {
    if (axesToUse != AxisOption::OnlyVertical) Controls::register_axis(horizontalAxisName);
    if (axesToUse != AxisOption::OnlyHorizontal) Controls::register_axis(verticalAxisName);
}

void AirplaneTouchControl::on_disabled() {
    Controls::unregister_axis(horizontalAxisName);
    Controls::unregister_axis(verticalAxisName);
}

void AirplaneTouchControl::set_axes(vec2 values) {
    if (axesToUse != AxisOption::OnlyVertical) Controls::set_axis(horizontalAxisName, values.x);
    if (axesToUse != AxisOption::OnlyHorizontal) Controls::set_axis(verticalAxisName, values.y);
}

// The stick has no fixed place and is centred where the finger lands. A second finger takes it
// over, and the drags of the first are ignored from then on.
void AirplaneTouchControl::on_pointer_down(const PointerEvent& event) {
    id_ = event.id;
    center_ = event.position;
    const Canvas& canvas = *object().get_in_parents<Canvas>();
    baseImage->transform().set_local_position(vec3(canvas.point_on(need<Rect>(), event.position), 0));
    handleImage->transform().set_local_position(vec3(0));
    baseImage->set_active(true);
}

void AirplaneTouchControl::on_drag(const PointerEvent& event) {
    if (event.id != id_) return;
    const vec2 way = event.position - center_;
    const float length = glm::length(way);
    // A finger that hasn't moved has a length of 0, and dividing by it would give no valid
    // direction.
    const vec2 direction = length > 0 ? way / length : vec2(0);
    // With a maxHandleDistance of 100, a drag of 50 gives just under 0.5, and anything well beyond
    // gives 1. The 0.01 keeps the divisor above zero when the distance is 0.
    const float share = std::min(length / (maxHandleDistance + 0.01f), 1.0f);
    set_axes(direction * share * vec2(Xsensitivity, -Ysensitivity));
    // The drag is measured in the pointer's units but the handle is placed in the canvas's: at a
    // scale of 2, a drag of 60 moves it by 30.
    const float unit = object().get_in_parents<Canvas>()->scale();
    handleImage->transform().set_local_position(
        vec3(direction * std::min(length, maxHandleDistance) / unit, 0));
}

void AirplaneTouchControl::on_pointer_up(const PointerEvent& event) {
    if (event.id != id_) return;
    // Drags are ignored until the next press sets a new id.
    id_ = -1;
    set_axes({0, 0});
    baseImage->set_active(false);
}

void HeldButton::on_started() {
    // The colour is read once, before the first press, so that letting go can restore it.
    released_ = need<RoundBox>().color();
}
void HeldButton::on_disabled() {
    // A button that is hidden while pressed may get no release, and would stay held without this.
    Controls::hold(button, false);
}
void HeldButton::on_pointer_down(const PointerEvent&) {
    Controls::hold(button, true);
    need<RoundBox>().set_color(look::accent.with_alpha(0.9f));
}
void HeldButton::on_pointer_up(const PointerEvent&) {
    Controls::hold(button, false);
    need<RoundBox>().set_color(released_);
}

void MobileInputUIActivator::on_created() {
    // Makes the handler for one mode. The flag is captured by value because the handler outlives
    // this call.
    const auto turn = [this](bool tilt) {
        return [this, tilt] {
            is_tilt_ui_mode_ = tilt;
            refresh();
        };
    };
    ControlsPrefs::OnTiltEnabledEvent.tell(*this, turn(true));
    ControlsPrefs::OnTiltDisabledEvent.tell(*this, turn(false));
    UIEventsPublisher::OnPlayEvent.tell(*this, [this] { refresh(); });
}

void MobileInputUIActivator::on_started() {
    is_tilt_ui_mode_ = ControlsPrefs::IsTiltEnabled();
    refresh();
}

void MobileInputUIActivator::refresh() {
    // The two lists get opposite states, so the elements of one mode show while those of the other
    // are hidden.
    for (const Ref<Object>& each : touchUIElements) each->set_active(!is_tilt_ui_mode_);
    for (const Ref<Object>& each : tiltUIElements) each->set_active(is_tilt_ui_mode_);
}

}  // namespace vt::flying
