/*
 * Slides a row of pages so that the current one comes to rest in the middle. Page i lies at i
 * times the pitch, and the content is moved by the same distance the other way. Buttons, keys and
 * swipes end in go_to, which changes the index and starts the easing that on_frame carries on. A
 * drag stops the easing and moves the content directly, and its end chooses a page by speed or by
 * nearness.
 */
#include "games/board/drawing/scroll_slider.h"

#include <algorithm>
#include <cmath>

#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "engine/ui/canvas.h"
#include "games/board/drawing/ease.h"
#include "hub/game.h"

namespace vt::drawing {
namespace {

constexpr float lerpSpeed = 8, first_speed = 256;
constexpr float near_enough = 5;        // units: no page is brought nearer to its place
constexpr float swipe_speed = 350;      // units a second turn a page
constexpr float smallest_page = 0.62f;  // beside the middle

}  // namespace

void DrawingAndColoring_ScrollSlider::on_started() {
    CalculateGridLayoutsValues();
    if (groups.empty()) return log_warning("No groups found");
    GoToCurrentGroup();
    // This has to follow GoToCurrentGroup, which sets the usual speed.
    tempLerpSpeed = first_speed;
}

void DrawingAndColoring_ScrollSlider::CalculateGridLayoutsValues() {
    // The width comes first because pitch() reads it. With a width of 1000 and the default ratios
    // the pitch is 1300: page 2 lies at 2600, and content at -2600 brings it to the middle.
    width_ = need<Rect>().size().x;
    for (std::size_t i = 0; i < groups.size(); ++i) {
        groups[i]->set_size(vec2(width_ * groupWidthRatio));
        groups[i]->set_position({pitch() * static_cast<float>(i), 0});
    }
    move_content(-pitch() * static_cast<float>(currentGroupIndex));
}

void DrawingAndColoring_ScrollSlider::on_frame() {
    if (groups.empty()) return;
    // A new width lays the pages out again and puts the current one in place at once, without
    // easing.
    if (width_ != need<Rect>().size().x) CalculateGridLayoutsValues();
    measure_velocity();
    if (isLerping) SnapToGroup();
    if (Input::pressed("right"))
        NextGroup();
    else if (Input::pressed("left"))
        PreviousGroup();
}

void DrawingAndColoring_ScrollSlider::measure_velocity() {
    // Half of the old speed and half of the new smooth out a single jerk. From rest, 10 units in
    // 0.02 seconds are 500 a second: the first such frame gives 250, the second 375, and only then
    // is it a swipe. A step of zero keeps the old speed, as it can't be divided by.
    if (Time::real_step() > 0)
        velocity_ = velocity_ * 0.5f + (content_x() - last_x_) / Time::real_step() * 0.5f;
    last_x_ = content_x();
}

void DrawingAndColoring_ScrollSlider::move_content(float x) {
    scrollContent->set_position({x, 0});
    for (const auto& group : groups) {
        // The distance from the middle, in pitches, up to 1. Half a pitch away gives a scale of 1
        // - 0.38 * 0.5 = 0.81. The lower bound of 1 prevents a division by zero while the slider
        // has no width.
        const float away = std::min(std::abs(group->position().x + x) / std::max(pitch(), 1.0f), 1.0f);
        group->transform().set_local_scale(1 - (1 - smallest_page) * away);
    }
}

void DrawingAndColoring_ScrollSlider::SnapToGroup() {
    const float target = -pitch() * static_cast<float>(currentGroupIndex);
    const float share = eased_share(tempLerpSpeed);
    move_content(content_x() + (target - content_x()) * share);
    isLerping = std::abs(content_x() - target) > near_enough;
}

void DrawingAndColoring_ScrollSlider::GoToCurrentGroup() {
    if (groups.empty()) return;
    const int count = static_cast<int>(groups.size());
    tempLerpSpeed = lerpSpeed;
    previousButton->set_interactable(currentGroupIndex > 0);
    nextButton->set_interactable(currentGroupIndex < count - 1);
    if (currentGroupText)
        currentGroupText->text = std::to_string(currentGroupIndex + 1) + "/" + std::to_string(count);
    set_pointer(1);
    isLerping = true;
    // It comes last, so the callback finds the buttons, text and pointer up to date. It is also
    // called when the page stays the same.
    if (changeGroupCallBack) changeGroupCallBack(currentGroupIndex);
}

void DrawingAndColoring_ScrollSlider::go_to(int group) {
    // The old pointer is dimmed before the index changes; GoToCurrentGroup lights the new one.
    set_pointer(0.3f);
    currentGroupIndex = group;
    GoToCurrentGroup();
}

void DrawingAndColoring_ScrollSlider::turn(int step) {
    const int count = static_cast<int>(groups.size());
    if (count == 0) return;
    const int next = currentGroupIndex + step;
    if (next >= 0 && next < count)
        go_to(next);
    else
        go_to(loop ? (next + count) % count : currentGroupIndex);
    hub::play(step > 0 ? "Flip2" : "Flip1");
}

void DrawingAndColoring_ScrollSlider::set_pointer(float alpha) {
    // A negative index turns into a huge one, so this one test covers both ends, and also fewer
    // pointers than pages.
    const auto index = static_cast<std::size_t>(currentGroupIndex);
    if (index < pointers.size()) pointers[index]->set_color(pointers[index]->color().with_alpha(alpha));
}

void DrawingAndColoring_ScrollSlider::on_drag(const PointerEvent& event) {
    move_content(content_x() + event.delta.x / object().get_in_parents<Canvas>()->scale());
}

void DrawingAndColoring_ScrollSlider::on_drag_end(const PointerEvent&) {
    if (groups.empty()) return;
    // Content that moves left brings in the page on the right, so a negative speed means the next
    // page.
    if (velocity_ < -swipe_speed) return NextGroup();
    if (velocity_ > swipe_speed) return PreviousGroup();
    go_to(nearest_group());
}

int DrawingAndColoring_ScrollSlider::nearest_group() const {
    // With a pitch of 1300, content at -1900 gives 1.46 and so page 1, and at -2000 it gives 1.54
    // and so page 2. Content pulled past an end is clamped to the last page there.
    const float nearest = std::round(-content_x() / std::max(pitch(), 1.0f));
    return std::clamp(static_cast<int>(nearest), 0, std::max(static_cast<int>(groups.size()) - 1, 0));
}

}  // namespace vt::drawing
