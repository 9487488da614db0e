/*
 * Follows one press from touch to release and sends at most a swipe or a tap, the swipe while the
 * finger is still down.
 */
#include "games/arcade_template/follow/input.h"

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/scene/time.h"

namespace vt::follow {
void TK_InputHandler::on_frame() {
    constexpr double longest_tap = 0.1;
    const Pointer& pointer = Input::pointer();
    if (pointer.pressed) {
        touchDownPosition_ = pointer.press_position;
        waits_ = true;
        downTime_ = Time::now();
    }
    if (!waits_ || !(pointer.down || pointer.released)) return;
    const float moved = glm::distance(touchDownPosition_, pointer.position);
    // On a screen 1000 high a share of 0.1 asks for a move of more than 100.
    const bool swiped = moved > swipeThresHold * Surface::screen_size().y;
    waits_ = !swiped && pointer.down;
    if (swiped)
        Swiped(in_world(touchDownPosition_, pointer.position));
    else if (pointer.released && Time::now() - downTime_ < longest_tap)
        Tapped();
}

vec3 TK_InputHandler::in_world(vec2 from, vec2 to) const {
    const Camera& camera = eventCamera ? *eventCamera : *Camera::main();
    // Each place is taken one step along its ray, so the direction of the difference counts, not
    // its length.
    const auto at = [&](vec2 screen) {
        const Ray ray = camera.ray(screen);
        return ray.origin + ray.direction;
    };
    return at(to) - at(from);
}

}  // namespace vt::follow
