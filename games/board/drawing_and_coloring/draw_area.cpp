/*
 * Turns pointer events and the mouse into a list of touches that the tools read once a frame.
 * Presses and lifts merely change fingers_ when they come in; on_frame then moves each finger on
 * by one phase and copies those that count into touches_. Beside that it keeps in over_ which
 * pointers are above the sheet, and fits the drawing's camera to the layout.
 */
#include "games/board/drawing_and_coloring/draw_area.h"

#include <algorithm>

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/scene/time.h"
#include "engine/ui/canvas.h"

namespace vt::drawing_and_coloring {
namespace {

constexpr double rest_seconds = 0.7;  // a finger that hasn't moved for so long rests
constexpr double tap_seconds = 0.5;
// On a screen 1080 high, that is 21.6 pixels.
constexpr float tremor_share = 0.02f;  // of the screen's height: less is no movement

bool is_near(vec2 a, vec2 b) {
    return glm::distance(a, b) < tremor_share * Surface::screen_size().y;
}

}  // namespace

vec2 DrawArea::pointer() const {
    return touches_.empty() ? Input::mouse().position : touches_.front().position;
}

void DrawArea::enter(int id) {
    // A pointer already known is ignored, so entered() comes once for each; left() waits until the
    // last one has gone.
    if (std::find(over_.begin(), over_.end(), id) != over_.end()) return;
    over_.push_back(id);
    entered();
}

void DrawArea::leave(int id) {
    if (std::erase(over_, id) > 0 && over_.empty()) left();
}

void DrawArea::on_pointer_down(const PointerEvent& event) {
    Finger finger;
    finger.id = event.id;
    finger.position = finger.rested = finger.pressed = event.position;
    // A finger that has lifted still counts here until follow_fingers removes it.
    finger.first = fingers_.empty();
    finger.began = finger.moved = Time::real_now();
    fingers_.push_back(finger);
    pressed();
}

void DrawArea::on_pointer_up(const PointerEvent& event) {
    // Just a mark: the finger stays in the list, so that the next frame can report its end.
    for (Finger& finger : fingers_)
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
    const bool pressed = std::any_of(fingers_.begin(), fingers_.end(),
                                     [](const Finger& finger) { return finger.id == 0 && !finger.lifted; });
    if (!mouse.present || pressed) return;
    const auto hit = object().get_in_parents<Canvas>()->hit(mouse.position);
    const bool hovers = std::find(over_.begin(), over_.end(), 0) != over_.end();
    // The topmost hit has to be this very object; under a button or panel the mouse counts as
    // gone.
    if (hit && hit->object == &object()) return enter(0);
    if (!hovers) return;
    leave(0);
    mouse_left();
}

void DrawArea::go_on(Finger& finger) const {
    for (const PointerInput& event : Input::events())
        if (event.id == finger.id && event.kind == PointerInput::Kind::move) finger.position = event.position;
    // Measured from the last resting place, not from the last frame, so a slow movement adds up
    // until it counts.
    if (!is_near(finger.position, finger.rested)) {
        finger.rested = finger.position;
        finger.moved = Time::real_now();
    }
    // The first frame leaves the phase as it was made. A finger that presses and lifts between two
    // frames is thus seen to begin, and to end one frame later.
    if (!finger.seen)
        finger.seen = true;
    else
        finger.phase = finger.lifted ? Touch::Phase::ended : Touch::Phase::moved;
    finger.tap = Time::real_now() - finger.began < tap_seconds && is_near(finger.position, finger.pressed);
}

void DrawArea::follow_fingers() {
    // Ended fingers go at the start of the next frame, so their end is reported for a single
    // frame.
    std::erase_if(fingers_, [](const Finger& finger) { return finger.phase == Touch::Phase::ended; });
    touches_.clear();
    for (Finger& finger : fingers_) go_on(finger);
    const double now = Time::real_now();
    // A resting palm is left out while another finger is there; a lone finger counts however long
    // it rests.
    for (const Finger& finger : fingers_)
        if (fingers_.size() == 1 || now - finger.moved < rest_seconds) touches_.push_back(finger);
}

/// The camera shows the drawing exactly where the layout has put the sheet.
void DrawArea::follow_layout() {
    const vec2 screen = Surface::screen_size();
    // Whole pixels at both corners, so that the viewport's edges don't fall between two.
    const vec2 low = glm::round(vec2(transform().to_world(vec3(rect().low(), 0))));
    const vec2 high = glm::round(vec2(transform().to_world(vec3(rect().high(), 0))));
    camera->viewport = vec4(low / screen, (high - low) / screen);
}

}  // namespace vt::drawing_and_coloring
