/*
 * Follows touches that went down on this object and reports them through pressed, moved and
 * released. on_pointer_down() adds a finger, and on_frame() finds it by its id among the frame's
 * input events until it is released or cancelled.
 */
#include "games/level_packs/common/board_finger.h"

#include <algorithm>

#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/ui/canvas.h"

namespace vt::level_packs {

BoardFinger::Finger* BoardFinger::find(int id) {
    const auto found = std::find_if(fingers_.begin(), fingers_.end(),
                                    [id](const Finger& finger) { return finger.id == id; });
    // The pointer holds only until fingers_ changes.
    return found == fingers_.end() ? nullptr : &*found;
}

vec2 BoardFinger::on(const Rect& part, vec2 screen) const {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    return canvas ? canvas->point_on(part, screen) : vec2(0);
}

void BoardFinger::on_pointer_down(const PointerEvent& event) {
    if (find(event.id)) return;
    fingers_.push_back({event.id, event.position, true});
    if (pressed) pressed(event.id, event.position);
}

void BoardFinger::on_frame() {
    if (fingers_.empty()) return;
    for (const PointerInput& input : Input::events()) {
        Finger* finger = find(input.id);
        if (!finger) continue;
        // An event list may hold the release of an earlier touch and then the press of a new one
        // with the same id; skipping up to the press keeps that release from ending the new
        // finger.
        if (input.kind == PointerInput::Kind::press) finger->fresh = false;
        // What came before its press in the same frame belongs to another touch.
        if (finger->fresh || input.kind == PointerInput::Kind::press) continue;
        const bool cancelled = input.kind == PointerInput::Kind::cancel;
        if (!cancelled) finger->position = input.position;
        // A copy, because the erasure and the callbacks may invalidate the pointer.
        const Finger now = *finger;
        if (input.kind == PointerInput::Kind::move) {
            if (moved) moved(now.id, now.position);
            continue;
        }
        std::erase_if(fingers_, [&now](const Finger& each) { return each.id == now.id; });
        if (released) released(now.id, now.position, cancelled);
    }
    for (Finger& finger : fingers_) finger.fresh = false;
}

void BoardFinger::on_disabled() {
    // The list is emptied first, so a callback finds none of these fingers still held.
    const std::vector<Finger> held = std::exchange(fingers_, {});
    for (const Finger& finger : held)
        if (released) released(finger.id, finger.position, true);
}

}  // namespace vt::level_packs
