/*
 * Follows fingers by reading the frame's raw input events. A press on the part adds a finger;
 * on_frame() then tells of its moves and its release, wherever they happen. Each finger remembers
 * the next event it has to hear, so none is told twice.
 */
#include "games/level_packs/framework/board_finger.h"

#include <algorithm>

#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/ui/canvas.h"

namespace vt::level_packs {

BoardFinger::Finger* BoardFinger::find(int id) {
    const auto found = std::find_if(fingers_.begin(), fingers_.end(),
                                    [id](const Finger& finger) { return finger.id == id; });
    return found == fingers_.end() ? nullptr : &*found;
}

vec2 BoardFinger::on(const Rect& part, vec2 screen) const {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    return canvas ? canvas->point_on(part, screen) : vec2(0);
}

void BoardFinger::on_pointer_down(const PointerEvent& event) {
    const auto& events = Input::events();
    const auto is_press = [&event](const PointerInput& input) {
        return input.kind == PointerInput::Kind::press && input.id == event.id &&
               input.position == event.position;
    };
    // Searches on from the last press found, so two alike in one frame aren't taken for the same.
    // If none is found this is the number of events, which the min below keeps in range.
    const std::size_t press =
        std::find_if(events.begin() + after_press_, events.end(), is_press) - events.begin();
    // Lifted and put down again within one frame.
    if (find(event.id)) hear(press);
    after_press_ = std::min(press + 1, events.size());
    // Starts after its own press, so earlier moves in the frame don't reach it.
    fingers_.push_back({event.id, event.position, after_press_});
    if (pressed) pressed(event.id, event.position);
}

void BoardFinger::hear(std::size_t end) {
    const auto& events = Input::events();
    for (std::size_t i = 0; i < end; ++i) {
        const PointerInput& input = events[i];
        Finger* finger = find(input.id);
        if (!finger || finger->next > i) continue;
        finger->next = i + 1;
        if (input.kind != PointerInput::Kind::cancel) finger->position = input.position;
        // A copy, because the finger is erased below and a callback may change the list too.
        const Finger now = *finger;
        if (input.kind == PointerInput::Kind::move) {
            if (moved) moved(now.id, now.position);
            continue;
        }
        // Taken out before released is called, so the callback can't find it still held.
        std::erase_if(fingers_, [&now](const Finger& each) { return each.id == now.id; });
        if (released) released(now.id, now.position, input.kind == PointerInput::Kind::cancel);
    }
}

void BoardFinger::on_frame() {
    if (!fingers_.empty()) hear(Input::events().size());
    // The next frame's events are counted from 0 again.
    for (Finger& finger : fingers_) finger.next = 0;
    after_press_ = 0;
}

void BoardFinger::on_disabled() {
    // Emptied first, so that a callback which gets back here finds no finger to release again.
    const std::vector<Finger> held = std::exchange(fingers_, {});
    for (const Finger& finger : held)
        if (released) released(finger.id, finger.position, true);
}

}  // namespace vt::level_packs
