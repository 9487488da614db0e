/*
 * Turns pointer movements and presses into ways. A swipe is measured from where the press began; a
 * press arms `waits_`, and the first way found or the release disarms it, so one press yields one
 * way at most.
 */
#include "games/common/swipe.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/surface.h"
#include "engine/input/input.h"

namespace vt {
namespace {

Way half_of(const Pointer& finger) {
    return finger.position.x <= Surface::screen_size().x / 2 ? Way::left : Way::right;
}

}  // namespace

Way way_of(vec2 moved, float least) {
    if (glm::length(moved) <= least) return Way::none;
    if (std::abs(moved.x) > std::abs(moved.y)) return moved.x < 0 ? Way::left : Way::right;
    return moved.y < 0 ? Way::down : Way::up;
}

vec2 screen_share(vec2 from, vec2 to) {
    // Both axes are divided by the width, so a slanted movement keeps its angle on any screen.
    return (to - from) / Surface::screen_size().x;
}

Way Swipes::next() {
    const Pointer& finger = Input::pointer();
    if (finger.pressed) waits_ = true;
    // The frame of the release still counts, or a quick flick that ends between two frames would
    // be lost.
    if (!waits_ || (!finger.down && !finger.released)) return Way::none;
    const Way way = way_of(screen_share(finger.press_position, finger.position), least);
    waits_ = way == Way::none && finger.down;
    return way;
}

Way held_half() {
    return Input::pointer().down ? half_of(Input::pointer()) : Way::none;
}
Way pressed_half() {
    const auto& touches = Input::touches();
    // Searches from the back, so the last finger pressed in this frame wins.
    const auto last =
        std::find_if(touches.rbegin(), touches.rend(), [](const Pointer& touch) { return touch.pressed; });
    return last == touches.rend() ? Way::none : half_of(*last);
}

}  // namespace vt
