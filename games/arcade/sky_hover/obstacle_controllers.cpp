/*
 * Moves single obstacles with sequences that advance once a frame. A thorn waits for the ship and
 * then grows through change_scale, which the cones use too. A wall runs move_first_to, which
 * chains calls of slide between the places that end_at works out. Pyramids and spindles just keep
 * turning.
 */
#include "games/arcade/sky_hover/obstacle_controllers.h"

#include <algorithm>
#include <cmath>

#include "engine/model/model.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/sky_hover/player_controller.h"

namespace vt::sky_hover {

Sequence change_scale(Ref<Object> object, vec3 from, vec3 to, float time, ZephraneLerpType type) {
    for (float t = 0; t < time;) {
        t += Time::step();
        // With linear growth over 1 s and frames of 0.4 s, the shares are 0.4, 0.8 and then 1.2,
        // which is cut to 1.
        const float share = std::clamp(ZephraneEasyType::MatchedLerpType(type, t / time), 0.0f, 1.0f);
        object->transform().set_local_scale(glm::mix(from, to, share));
        co_await next_frame();
    }
}

Sequence ZephraneThornController::Growing(float distance, vec3 newScale, float scalingTime,
                                          ZephraneLerpType lerpType) {
    co_await next_frame();
    transform().set_local_degrees({0, Random::range(0, 360), 0});
    const Transform& ship = ZephranePlayerController::Instance->transform();
    while (glm::distance(transform().position(), ship.position()) > distance) co_await next_frame();
    // Starts from the scale of 0 that on_enabled has set, so the thorn isn't seen before the ship
    // is near.
    co_await change_scale(object(), transform().local_scale(), newScale, scalingTime, lerpType);
}

void ZephraneMovingWallController::Move(vec3 limitLeft, vec3 limitRight, float speed) {
    const bool right_first = Random::real(0, 1) <= 0;
    run(right_first ? move_first_to(limitRight.x, limitLeft.x, speed)
                    : move_first_to(limitLeft.x, limitRight.x, speed));
}

/// Every leg lasts as long as the first.
Sequence ZephraneMovingWallController::move_first_to(float limit, float other, float speed) {
    // The time is for the way to the limit itself. From x 0 to a limit at -95 with a speed of 19
    // it is 5 s; the whole way across then takes 5 s too, so the wall moves about twice as fast.
    const float start = transform().position().x, time = std::abs(limit - start) / speed;
    co_await slide(start, end_at(limit, other), time);
    for (;;) {
        const float near = transform().position().x, far = end_at(other, limit);
        co_await slide(near, far, time);
        co_await slide(far, near, time);
    }
}

/// Takes at least a frame, however short it is.
Sequence ZephraneMovingWallController::slide(float from, float to, float time) {
    // The body runs before the test, so even a time of 0 waits a frame. Without that, a wall that
    // starts right at its limit would keep the endless loop in move_first_to from ever giving way.
    float t = 0;
    do {
        t += Time::step();
        vec3 place = transform().position();
        // The last step lands exactly on `to`, and a time of 0 never gets to the division.
        place.x = t < time ? glm::mix(from, to, t / time) : to;
        transform().set_position(place);
        co_await next_frame();
    } while (t < time);
}

float ZephraneMovingWallController::end_at(float limit, float other) const {
    const float half_width = need<Model>().mesh->bounds().size().x * transform().scale().x / 2;
    // The sign of other - limit points inwards. With a limit of -95, the other at 95 and a scaled
    // width of 10, the wall stops at -90.
    return limit + std::copysign(half_width, other - limit);
}

Sequence ZephranePyramidController::Rotating(float speed) {
    for (;;) {
        transform().turn({0, speed * Time::step(), 0});
        co_await next_frame();
    }
}

Sequence ZephraneSpindleController::Rotating(float speed) {
    for (;;) {
        // Only the rotater turns; the object that carries this component stays still.
        rotater->transform().turn({0, 0, speed * Time::step()});
        co_await next_frame();
    }
}

}  // namespace vt::sky_hover
