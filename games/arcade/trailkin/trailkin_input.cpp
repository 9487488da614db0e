/*
 * Follows each finger from its press and reports a swipe as soon as it has moved far enough, or a
 * tap if it leaves quickly before that.
 */
#include "games/arcade/trailkin/trailkin_input.h"

#include <algorithm>

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/scene/time.h"

namespace vt::trailkin {
namespace {

constexpr double longest_tap = 0.1;

}  // namespace

void TK_InputHandler::on_frame() {
    for (const Pointer& touch : Input::touches()) {
        if (touch.pressed) {
            // Fingers stay in the list after release, so an old entry with this id must go first.
            std::erase_if(fingers_, [&](const Finger& finger) { return finger.id == touch.id; });
            fingers_.push_back({touch.id, touch.press_position, false, Time::now()});
        }
        const auto finger = std::find_if(fingers_.begin(), fingers_.end(),
                                         [&](const Finger& each) { return each.id == touch.id; });
        if (finger != fingers_.end()) follow(*finger, touch.position, touch.released);
    }
}

void TK_InputHandler::follow(Finger& finger, vec2 position, bool released) {
    if (finger.sendSwipe) return;
    const float moved = glm::distance(finger.touchDownPosition, position);
    // On a screen 1000 high a swipe needs more than 100, in any direction. A slow press that moves
    // less is neither swipe nor tap.
    if (moved > swipeThresHold * Surface::screen_size().y) {
        finger.sendSwipe = true;
        Swiped(in_world(finger.touchDownPosition, position));
    } else if (released && Time::now() - finger.downTime < longest_tap) {
        Tapped();
    }
}

vec3 TK_InputHandler::in_world(vec2 from, vec2 to) const {
    const Camera& camera = eventCamera ? *eventCamera : *Camera::main();
    const auto at = [&](vec2 screen) {
        const Ray ray = camera.ray(screen);
        // The point one step along the ray: the difference of two such points shows the way
        // whether the rays differ in origin or in direction.
        return ray.origin + ray.direction;
    };
    return at(to) - at(from);
}

}  // namespace vt::trailkin
