/*
 * Slides a content rectangle up and down inside its own rectangle. Dragging, momentum and show()
 * all move it through set_offset, which writes the position and calls changed. While a finger is
 * down, on_late_frame only measures the speed; once it is lifted, the same method lets the speed
 * die away and pulls the offset back between 0 and longest_offset().
 */
#include "engine/ui/scroll_view.h"

#include <algorithm>
#include <cmath>

#include "engine/input/pointer_event.h"
#include "engine/scene/time.h"
#include "engine/ui/canvas.h"

namespace vt {
namespace {

constexpr float friction = 4;  // of the momentum, a second
constexpr float spring = 12;   // back from beyond the ends
constexpr float shortest_mark = 60;
constexpr float resistance = 0.4f;  // to a finger beyond the ends

}  // namespace

Rect* ScrollView::content() const {
    if (given_content_) return given_content_.get();
    const Object* found = object().find("Content");
    return found ? found->get<Rect>() : nullptr;
}

// The speed is dropped too, or momentum from the old content would carry the new one off its top.
void ScrollView::set_content(Rect& content) {
    given_content_ = content;
    speed_ = 0;
    set_offset(0);
}

void ScrollView::on_created() {
    if (!get<ClipMask>()) object().add<ClipMask>();
}

// Setting the same offset again still writes anchors, pivot and position, but leaves changed
// uncalled. The canvas is laid out before show(), which reads sizes and places.
void ScrollView::on_started() {
    set_offset(offset_);
    if (!begins_at) return;
    if (Canvas* canvas = object().get_in_parents<Canvas>()) canvas->lay_out();
    show(*begins_at);
}

// Content 1000 high in a view of 400 gives 600; content that fits gives 0.
float ScrollView::longest_offset() const {
    const Rect* rect = content();
    return rect ? std::max(rect->size().y - need<Rect>().size().y, 0.0f) : 0;
}

// Doesn't clamp, since a drag and the spring both need offsets beyond the ends. With anchors and
// pivot at the top edge, a larger y moves the content up.
void ScrollView::set_offset(float offset) {
    const bool moved = offset != offset_;
    offset_ = offset;
    Rect* rect = content();
    if (!rect) return;
    rect->set_anchors({0, 1}, {1, 1});
    rect->set_pivot({0.5f, 1});
    rect->set_size_delta({0, rect->size_delta().y});
    rect->set_position({0, offset_});
    if (moved) changed();
}

void ScrollView::show(const Rect& part) {
    const Rect* rect = content();
    if (!rect) return;
    const float top =
        rect->high().y - rect->transform().to_local(part.transform().to_world(vec3(part.high(), 0))).y;
    const float height = need<Rect>().size().y;
    // Centres the part: with its top 500 down, a height of 100 and a view of 400, the offset is
    // 500 + 50 - 200 = 350.
    set_offset(std::clamp(top + part.size().y / 2 - height / 2, 0.0f, longest_offset()));
}

void ScrollView::on_drag_begin(const PointerEvent&) {
    dragging_ = true;
    dragged_from_ = offset_;
    speed_ = 0;
}

void ScrollView::on_drag(const PointerEvent& event) {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    if (!canvas) return;
    const Rect& own = need<Rect>();
    // Both ends of the finger's move are mapped into this rectangle, so the difference is in the
    // units of the offset.
    const float moved =
        canvas->point_on(own, event.position).y - canvas->point_on(own, event.position - event.delta).y;
    const bool beyond = offset_ < 0 || offset_ > longest_offset();
    set_offset(offset_ + moved * (beyond ? resistance : 1));
}

void ScrollView::show_position() {
    Object* mark = object().find("Position");
    const Rect* rect = content();
    if (!mark || !rect) return;
    const float longest = longest_offset();
    mark->set_active(longest > 0);
    if (longest <= 0) return;
    const float height = need<Rect>().size().y;
    // A view of 400 on content of 1600 gives a mark of 100; on content of 4000 it would be 40, so
    // 60 is used.
    const float length = std::max(height * height / rect->size().y, shortest_mark);
    const float share = std::clamp(offset_ / longest, 0.0f, 1.0f);
    Rect& own = mark->need<Rect>();
    own.set_anchor({1, 1});
    own.set_pivot({1, 1});
    own.set_size_delta({own.size_delta().x, length});
    own.set_position({0, -share * (height - length)});
}

void ScrollView::on_late_frame() {
    show_position();
    const float step = Time::real_step();
    // The speed is the mean of the old one and that of this frame, so a resting finger takes 800
    // to 400, then 200, then 100.
    if (dragging_) {
        // Taken anew in every frame: a finger that rests before it is lifted throws nothing.
        speed_ = (speed_ + (offset_ - dragged_from_) / std::max(step, 0.001f)) / 2;
        dragged_from_ = offset_;
        return;
    }
    const float inside = std::clamp(offset_, 0.0f, longest_offset());
    // Close enough to rest: the offset snaps to the end exactly, and from then on changed is no
    // longer called.
    if (std::abs(speed_) < 1 && std::abs(offset_ - inside) < 0.5f) {
        speed_ = 0;
        if (offset_ != inside) set_offset(inside);
        return;
    }
    // The exponential makes the decay independent of the frame rate: after a second about 2% of
    // the speed is left.
    speed_ *= std::exp(-friction * step);
    float next = offset_ + speed_ * step;
    const float kept = std::clamp(next, 0.0f, longest_offset());
    if (next != kept) {
        speed_ *= std::exp(-spring * step);
        // However hard it was thrown, its end stays in view.
        const float furthest = std::max(need<Rect>().size().y / 4, std::abs(offset_ - inside));
        // Limits the overshoot to a quarter of the view, or to what it already was, so that
        // content dragged further out doesn't jump when it is let go.
        next = kept + std::clamp(next - kept, -furthest, furthest) * std::exp(-spring * step);
    }
    set_offset(next);
}

}  // namespace vt
