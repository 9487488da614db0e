/*
 * Turns pointer events into clicks, switched states and values, and shows them on the part. Button
 * squeezes while held and runs its handlers on a click; Toggle flips and slides its knob; Slider
 * turns a pointer's place into a share from 0 to 1. Toggle and Slider find their moving children
 * by the names "Knob" and "Filling" and do without those that are absent. Setting a state from
 * code stays silent, while input also reports the change. Buttons and toggles share one click
 * sound.
 */
#include "engine/ui/button.h"

#include <algorithm>

#include "engine/draw/batch.h"
#include "engine/draw/millimetres.h"
#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/input/pointer_targets.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/look.h"

namespace vt {
namespace {

constexpr float pressed_size = 0.95f;

std::function<void()> click_sound;

Group& group_of(Object& object) {
    Group* group = object.get<Group>();
    return group ? *group : object.add<Group>();
}

/// What a part fills of the screen; for one in the world, what lies close around the click.
ScreenRect filled_by(const Object& object, vec2 click) {
    const Canvas* canvas = object.get_in_parents<Canvas>();
    const Rect* rect = object.get<Rect>();
    const float close = screen_length(Input::widest_tap);
    // Without a Rect or a canvas on the screen there is no outline to measure, so a square around
    // the click stands in, reaching the widest tap to each side.
    if (!rect || !canvas || canvas->in_world) return {click - close, click + close};
    const Transform& place = object.transform();
    return {vec2(place.to_world(vec3(rect->low(), 0))), vec2(place.to_world(vec3(rect->high(), 0)))};
}

}  // namespace

void Button::set_click_sound(std::function<void()> play) {
    click_sound = std::move(play);
}

void Button::set_interactable(bool interactable) {
    interactable_ = interactable;
    // Dims through a Group, so the word or icon on the button fades with its face.
    group_of(object()).opacity = interactable ? 1 : 0.45f;
}

void Button::press() {
    if (!interactable_) return;
    if (sounds && click_sound) click_sound();
    // Comes last: a handler may destroy the button, and nothing of it is read afterwards.
    clicked();
}

void Button::squeeze(float size) {
    if (!sway_) sway_.emplace(object());
    // Starts from the present size, so letting go halfway through a press springs back from there
    // without a jump.
    change_value(
        *this, sway_->size, size, size < 1 ? 0.06f : 0.18f,
        [this](float now) {
            sway_->size = now;
            if (RoundBox* face = get<RoundBox>())
                face->pressed = std::clamp((1 - now) / (1 - pressed_size), 0.0f, 1.0f);
        },
        "squeeze")
        .ease(size < 1 ? ease::out_quad : ease::out_back)
        .in_real_time();
}

// Events that came up to this moment are dropped by on_pointer_down and on_click; a direct call of
// press still works. A later call replaces the time, even with an earlier one.
void Button::rest(float seconds) {
    hears_after_ = Time::real_now() + seconds;
}

void Button::on_pointer_down(const PointerEvent& event) {
    if (!interactable_ || event.came <= hears_after_) return;
    held_ = true;
    squeeze(pressed_size);
}

void Button::on_pointer_up(const PointerEvent&) {
    // An up whose down was not accepted must not start the spring back.
    if (!std::exchange(held_, false)) return;
    squeeze(1);
}

void Button::on_click(const PointerEvent& event) {
    if (event.came <= hears_after_) return;
    // Before press, whose handlers may move or destroy the button that is measured here.
    PointerTargets::keep_second_tap(event, filled_by(object(), event.position));
    press();
}

void Button::renew() {
    // Drops presses made before now, but does not cut a longer rest short.
    hears_after_ = std::max(hears_after_, Time::real_now());
    PointerTargets::lose_second_tap(object());
    on_disabled();
}

void Button::on_disabled() {
    // The tweens must stop before sway_ is emptied, because the squeeze writes through it at each
    // step.
    Tweens::stop(*this);
    sway_.reset();
    if (RoundBox* face = get<RoundBox>()) face->pressed = 0;
    held_ = false;
}

void Toggle::set_on(bool on) {
    if (on == on_) return;
    on_ = on;
    // An inactive toggle jumps to its place instead of sliding.
    show(!active());
}

void Toggle::on_click(const PointerEvent&) {
    set_on(!on_);
    if (sounds && click_sound) click_sound();
    changed(on_);
}

void Toggle::show(bool at_once) {
    if (RoundBox* track = get<RoundBox>()) track->set_color(on_ ? look::good : look::line);
    Object* knob = object().find("Knob");
    if (!knob) return;
    const Rect& own = need<Rect>();
    // Leaves the knob as far from the end as from the long sides: a track of 176 by 96 gives 40,
    // so a knob of 80 keeps 8 units all round.
    const float reach = (own.size().x - own.size().y) / 2;
    move_x_to(*knob, own.centre().x + (on_ ? reach : -reach), at_once ? 0 : 0.15f)
        .ease(ease::out_quad)
        .in_real_time();
}

void Slider::set_value(float value) {
    value_ = std::clamp(value, 0.0f, 1.0f);
    const Rect& own = need<Rect>();
    if (Object* filling = object().find("Filling"))
        if (Rect* rect = filling->get<Rect>()) {
            // Both anchors lie on the left edge, so the width below is absolute, while the height
            // follows the bar. At 600 by 40, a value of 0.5 gives 300, 0.01 gives 40 and 0 gives
            // nothing.
            rect->set_anchors({0, 0}, {0, 1});
            rect->set_pivot({0, 0.5f});
            rect->set_position({0, 0});
            // Never narrower than it is high: its ends are round.
            const float height = own.size().y;
            rect->set_size_delta({value_ > 0 ? std::max(own.size().x * value_, height) : 0, 0});
        }
    if (Object* knob = object().find("Knob"))
        knob->transform().set_local_position({own.low().x + own.size().x * value_, own.centre().y, 0});
}

void Slider::follow(const PointerEvent& event) {
    const Rect& own = need<Rect>();
    const float before = value_;
    const Canvas* canvas = object().get_in_parents<Canvas>();
    if (!canvas) return;
    // On a bar 600 wide, a point 150 from its left end gives 0.25. The lower bound of 1 avoids
    // dividing by a width of zero.
    set_value((canvas->point_on(own, event.position).x - own.low().x) / std::max(own.size().x, 1.0f));
    // Compared after clamping, so dragging on beyond an end reports nothing new.
    if (value_ != before) changed(value_);
}

}  // namespace vt
