/*
 * Shows progress as a bar or a ring, and runs a sliding switch. The bar turns progress into a
 * width, set at the end of the frame or animated, and its Shuntbox variant keeps a value set while
 * inactive for a later frame. The switch changes its value in SetToggle, whether by code or by
 * finger, while on_frame blends its colours from the knob's position as long as the knob moves.
 */
#include "games/level_packs/framework/progress.h"

#include <algorithm>

#include "engine/input/pointer_event.h"
#include "engine/ui/canvas.h"
#include "games/level_packs/framework/graphic.h"
#include "games/level_packs/framework/ui_animation.h"

namespace vt::level_packs {

// With minSize 60 and a full width of 300, progress 0.5 gives 60 + 240 * 0.5 = 180. Progress is
// not clamped, so a value above 1 goes past the full width.
float ProgressBar::GetBarWidth(float progress) const {
    return minSize + (barFillArea->size().x - minSize) * progress;
}

void ProgressBar::SetProgress(float progress) {
    run(show(progress));
}

Sequence ProgressBar::show(float progress) {
    co_await end_of_frame();
    bar->set_size_delta({GetBarWidth(progress), bar->size_delta().y});
}

void ProgressBar::SetProgressAnimated(float fromProgress, float toProgress, float animDuration,
                                      float startDelay) {
    // An earlier animation would go on changing the same width. The widths are measured right now,
    // so the fill area must already have its size.
    UIAnimation::DestroyAllAnimations(bar->object());
    const float from = GetBarWidth(fromProgress);
    // Set at once, so that the bar shows its starting width during startDelay.
    bar->set_size_delta({from, bar->size_delta().y});
    UIAnimation& animation = UIAnimation::Width(*bar, from, GetBarWidth(toProgress), animDuration);
    animation.startDelay = startDelay;
    animation.Play();
}

// While inactive only the last value is kept; on_frame then applies it once.
void ShuntboxProgressBar::SetProgress(float progress) {
    if (object().active()) return ProgressBar::SetProgress(progress);
    setProgress = progress;
    setOnUpdate = true;
}

void ShuntboxProgressBar::on_frame() {
    if (std::exchange(setOnUpdate, false)) ProgressBar::SetProgress(setProgress);
}

// Takes 0 to 1 in spite of the name. At 0.25 the first half stands at 90 degrees and the second
// still at 180; at 0.75 the first has reached 0 and the second stands at 90.
void ShuntboxProgressRing::SetProgress(float percent) {
    const auto turn = [](Rect& half, float share) {
        vec3 degrees = half.transform().local_degrees();
        degrees.z = 180 * (1 - std::clamp(share, 0.0f, 1.0f));
        half.transform().set_local_degrees(degrees);
    };
    turn(*firstHalf, 2 * percent);
    turn(*secondHalf, 2 * percent - 1);
}

void ToggleSlider::on_started() {
    SetToggle(defaultIsOn, false);
}

// OnValueChanged is told on each call, also when the value stays the same and for the default at
// the start. It runs before the knob moves, with isOn already set.
void ToggleSlider::SetToggle(bool on, bool animate) {
    isOn = on;
    if (OnValueChanged) OnValueChanged(on);
    // The knob's position is measured from the middle: an area 100 wide gives 50 for on and -50
    // for off.
    const float target = handleSlideArea->size().x * (on ? 0.5f : -0.5f);
    if (!animate || handleAnimSpeed <= 0) {
        handle->set_position({target, 0});
        SetUI(on ? 1 : 0);
        return;
    }
    UIAnimation& animation = UIAnimation::PositionX(*handle, target, handleAnimSpeed);
    animation.style = UIAnimation::Style::EaseOut;
    animation.OnAnimationFinished = [this](Object&) {
        isHandleAnimating = false;
        SetUI(isOn ? 1 : 0);
    };
    isHandleAnimating = true;
    animation.Play();
}

void ToggleSlider::SetUI(float t) const {
    const Color& off = handleOffColor;
    const Color& on = handleOnColor;
    const auto mixed = [t](float from, float to) { return from + (to - from) * t; };
    if (handleColorGraphic)
        set_color_of(*handleColorGraphic,
                     {mixed(off.r, on.r), mixed(off.g, on.g), mixed(off.b, on.b), mixed(off.a, on.a)});
    if (onText) onText->set_color(onText->color().with_alpha(t));
    if (offText) offText->set_color(offText->color().with_alpha(1 - t));
}

void ToggleSlider::on_frame() {
    if (!isHandleMoving && !isHandleAnimating) return;
    const float width = handleSlideArea->size().x;
    // The reverse of the target in SetToggle: in a width of 100, positions -50, 0 and 50 give 0,
    // 0.5 and 1.
    SetUI((handle->position().x + width / 2) / width);
}

void ToggleSlider::on_pointer_down(const PointerEvent& event) {
    isHandleMoving = true;
    place_by(event.position, false);
}

void ToggleSlider::on_drag(const PointerEvent& event) {
    place_by(event.position, false);
}

void ToggleSlider::on_pointer_up(const PointerEvent& event) {
    isHandleMoving = false;
    place_by(event.position, true);
}

void ToggleSlider::place_by(vec2 screen, bool ended) {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    if (!canvas) return;
    const float reach = handleSlideArea->size().x / 2;
    const float x = std::clamp(canvas->point_on(*handleSlideArea, screen).x, -reach, reach);
    // A knob that follows the finger leaves isOn alone until release. Otherwise the switch flips
    // as soon as the finger is on the other half; the exact middle counts as off.
    if (!ended && handleFollowsMouse)
        handle->set_position({x, 0});
    else if ((x > 0) != isOn)
        SetToggle(x > 0, true);
}

}  // namespace vt::level_packs
