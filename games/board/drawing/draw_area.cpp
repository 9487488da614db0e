/*
 * Collects pointer events into a list of touches and moves each through its phases once a frame,
 * so that other components can poll them. Events only add a touch or mark it as lifted; on_frame
 * does the rest. Separately, over_ holds the ids that are on the sheet, from which entering and
 * leaving are told.
 */
#include "games/board/drawing/draw_area.h"

#include <algorithm>
#include <utility>

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/ui/canvas.h"

namespace vt::drawing {

vec2 DrawArea::pointer() const {
    return touches_.empty() ? Input::mouse().position : touches_.front().position;
}

void DrawArea::enter(int id) {
    // The mouse can be reported by an event and by follow_mouse; its id counts once, and `entered`
    // runs once for it.
    if (std::find(over_.begin(), over_.end(), id) != over_.end()) return;
    over_.push_back(id);
    occupied_ = true;
    entered();
}

void DrawArea::on_pointer_down(const PointerEvent& event) {
    touches_.push_back({event.id, event.position});
    pressed();
}

void DrawArea::on_pointer_up(const PointerEvent& event) {
    // The touch is only marked here, since it must still be seen to end in a later on_frame.
    for (Touch& finger : touches_)
        if (finger.id == event.id) finger.lifted = true;
    released();
}

void DrawArea::on_frame() {
    follow_mouse();
    follow_fingers();
}

/// The mouse is pointer 0, whose way the system tells only while it is pressed.
void DrawArea::follow_mouse() {
    const Mouse& mouse = Input::mouse();
    const bool pressed = std::any_of(touches_.begin(), touches_.end(),
                                     [](const Touch& finger) { return finger.id == 0 && !finger.lifted; });
    if (!mouse.present || pressed) return;
    const auto hit = object().get_in_parents<Canvas>()->hit(mouse.position);
    const bool hovers = std::find(over_.begin(), over_.end(), 0) != over_.end();
    if (hit && hit->object == &object()) return enter(0);
    if (!hovers) return;
    std::erase(over_, 0);
    // This is told at once; `left` follows in on_late_frame if nobody else is over the sheet.
    mouse_left();
}

void DrawArea::follow_fingers() {
    // A touch that ended in the last frame has been seen by now and can go.
    std::erase_if(touches_, [](const Touch& finger) { return finger.phase == Touch::Phase::ended; });
    for (Touch& finger : touches_) {
        const vec2 before = finger.position;
        for (const PointerInput& event : Input::events())
            if (event.id == finger.id && event.kind == PointerInput::Kind::move)
                finger.position = event.position;
        // A press and a lift between two frames still show as began in one frame and ended in the
        // next, because `seen` is set only below.
        if (finger.lifted && finger.seen)
            finger.phase = Touch::Phase::ended;
        else if (finger.seen)
            finger.phase = finger.position == before ? Touch::Phase::still : Touch::Phase::moved;
        finger.seen = true;
    }
}

void DrawArea::on_late_frame() {
    follow_layout();
    // Only now, so that a finger is still there in the frame that sees it lift.
    if (over_.empty() && std::exchange(occupied_, false)) left();
}

/// The camera shows the drawing exactly where the layout has put the sheet.
void DrawArea::follow_layout() {
    const vec2 screen = Surface::screen_size();
    const vec2 low = glm::round(vec2(transform().to_world(vec3(rect().low(), 0))));
    const vec2 high = glm::round(vec2(transform().to_world(vec3(rect().high(), 0))));
    // The viewport is a share of the screen: a sheet from 100 to 600 on a width of 1000 gives 0.1
    // and 0.5.
    camera->viewport = vec4(low / screen, (high - low) / screen);
}

}  // namespace vt::drawing
