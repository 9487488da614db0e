/*
 * Works out a part's place and size from its anchors, pivot and size delta, and keeps the place in
 * the object's transform. reference_ remembers the anchor point already contained there, so
 * position() is the rest. Sizes are computed at each call, but a place follows the parent only
 * when refresh() runs.
 */
#include "engine/ui/rect.h"

namespace vt {

const Rect* Rect::parent_rect() const {
    const Object* parent = object().parent();
    return parent ? parent->get<Rect>() : nullptr;
}

vec2 Rect::reference() const {
    const Rect* parent = parent_rect();
    if (!parent) return {0, 0};
    // Measured from the parent's pivot: anchors at 1 in a parent 200 wide with pivot 0.5 give 100.
    return (anchor_min_ + (anchor_max_ - anchor_min_) * pivot_ - parent->pivot_) * parent->size();
}

vec2 Rect::size() const {
    if (anchor_min_ == anchor_max_) return size_delta_;
    const Rect* parent = parent_rect();
    return (parent ? (anchor_max_ - anchor_min_) * parent->size() : vec2(0)) + size_delta_;
}

void Rect::refresh() {
    const vec2 now = reference();
    if (now == reference_) return;
    // Adds only the difference, so a shift made by a tween survives.
    transform().set_local_position(transform().local_position() + vec3(now - reference_, 0));
    reference_ = now;
}

vec2 Rect::position() const {
    return vec2(transform().local_position()) - reference_;
}

void Rect::set_position(vec2 position) {
    refresh();
    transform().set_local_position(vec3(reference_ + position, transform().local_position().z));
}

void Rect::set_anchors(vec2 min, vec2 max) {
    anchor_min_ = min;
    anchor_max_ = max;
    refresh();
}

void Rect::set_pivot(vec2 pivot) {
    pivot_ = pivot;
    refresh();
}

void Rect::set_size_delta(vec2 delta) {
    size_delta_ = delta;
}
void Rect::set_size(vec2 size) {
    size_delta_ += size - this->size();
}

void Rect::set_offset_min(vec2 offset) {
    // The opposite corner stays: 10 inwards at pivot 0.5 takes 10 off the size and moves the
    // position by 5.
    const vec2 change = offset - offset_min();
    size_delta_ -= change;
    set_position(position() + change * (1.0f - pivot_));
}

void Rect::set_offset_max(vec2 offset) {
    const vec2 change = offset - offset_max();
    size_delta_ += change;
    set_position(position() + change * pivot_);
}

void Rect::fill(vec4 margins) {
    set_anchors({0, 0}, {1, 1});
    set_offset_min({margins.x, margins.y});
    set_offset_max({-margins.z, -margins.w});
}

}  // namespace vt
