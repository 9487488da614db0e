/*
 * Draws random values for the obstacles of a segment and sets them moving. Once a segment is
 * enabled, set_out waits a frame and calls vary for each obstacle; the subclasses set scale or
 * turn there, and hand the rest to the obstacle's own controller if it moves by itself. Cones are
 * driven from here through change_scale. The rolling boxes replace set_out with RotatingBoxs and
 * move together in roll.
 */
#include "games/arcade/sky_hover/path_controllers.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/sky_hover/obstacle_controllers.h"

namespace vt::sky_hover {
namespace {

// Rounds to a fraction of a unit: 1.234 with 10 parts becomes 1.2.
float rounded(float value, float parts) {
    return std::nearbyint(value * parts) / parts;
}

vec3 any_turn() {
    return {0, Random::range(0, 360), 0};
}

float any_way(float speed) {
    return Random::real(0, 1) <= 0.5f ? speed : -speed;
}

}  // namespace

float Range::any() const {
    return Random::real(low, high);
}

Sequence PathController::set_out() {
    co_await next_frame();
    for (const Ref<Object>& obstacle : obstacles) vary(*obstacle);
}

void ZephraneGrowingConesPathController::vary(Object& cone) {
    // Has to come before ScalingCone, which takes the scale it finds as the cone's full size.
    cone.transform().set_local_scale(scale.any());
    run(ScalingCone(cone));
}

Sequence ZephraneGrowingConesPathController::ScalingCone(Ref<Object> cone) {
    const vec3 whole = cone->transform().local_scale();
    // Times are drawn anew for each phase and each cone, so the cones drift out of step.
    for (;;) {
        co_await change_scale(cone, whole, vec3(0), scalingDownTime.any(), scalingDownLerpType);
        co_await change_scale(cone, vec3(0), whole, scalingUpTime.any(), scalingUpLerpType);
    }
}

void ZephraneGrowingThornsPathController::vary(Object& thorn) {
    const float away = distance.any(), size = scale.any(), time = scalingTime.any();
    // The size isn't set here but passed on as the one to grow to. The curve comes from lerpTypes,
    // which has no entries by default.
    thorn.need<ZephraneThornController>().Grow(away, vec3(size), time, Random::pick(lerpTypes));
}

void ZephraneMovingWallsPathController::vary(Object& wall) {
    const float speed = wallMovingSpeed.any();
    // The scale must be set before the wall moves, since end_at uses it to find where the wall
    // stops.
    wall.transform().set_local_scale(scale.any());
    wall.need<ZephraneMovingWallController>().Move(leftWall->transform().position(),
                                                   rightWall->transform().position(), speed);
}

Sequence ZephraneRollingBoxsPathController::RotatingBoxs() {
    const float first = rotateDirection == ZephraneRotateRirection::LEFT ? -1.0f : 1.0f;
    co_await next_frame();
    for (;;) {
        const float time = rotatingTime.any();
        // Counted in edges, the boxes go to 1, 2, 1, 0, -1, -2, -1 and 0. They end where they
        // began, so the rounds can repeat for ever.
        for (const float way : {1, 1, -1, -1, -1, -1, 1, 1}) co_await roll(first * way, time);
    }
}

/// A quarter turn over the lower edge at that side. It takes a number of frames, not a time.
Sequence ZephraneRollingBoxsPathController::roll(float side, float time) {
    // At 30 frames a second the roll takes the given time: 1.5 s makes 45 steps of 2 degrees.
    const auto steps = static_cast<int>(std::ceil(time * 30));
    // From the middle of a box to the edge it turns over.
    const vec3 to_edge = vec3(side, -1, 0) * (edge / 2);
    // Negative for a roll to the right, since a positive turn about z goes to the left.
    const float step = -side * 90 / static_cast<float>(steps);
    for (int i = 0; i < steps; ++i) {
        for (const Ref<Object>& box : obstacles) {
            Transform& place = box->transform();
            // The edge in the box's own corner that lay there when the roll began.
            const quat before = from_degrees({0, 0, step * static_cast<float>(i)});
            const quat after = from_degrees({0, 0, step * static_cast<float>(i + 1)});
            // Moves the middle so that the edge stays where it is. Over a whole roll to the right
            // with an edge of 2, to_edge goes from (1, -1) to (-1, -1), so the box ends 2 further
            // right at the same height.
            place.set_local_position(place.local_position() + before * to_edge - after * to_edge);
            // The step is multiplied from the left to turn about the parent's z axis, whichever
            // way the box already lies.
            place.set_local_rotation(from_degrees({0, 0, step}) * place.local_rotation());
        }
        co_await next_frame();
    }
    // Small errors of the many steps would add up over endless rolls, so each roll ends on clean
    // tenths and whole degrees.
    for (const Ref<Object>& box : obstacles) {
        Transform& place = box->transform();
        const vec3 at = place.local_position();
        place.set_local_position({rounded(at.x, 10), rounded(at.y, 10), at.z});
        place.set_local_degrees({0, 0, rounded(place.local_degrees().z, 1)});
    }
}

void ZephraneRotatingPyramidsPathController::vary(Object& pyramid) {
    pyramid.transform().set_local_scale(scale.any());
    const float speed = rotatingSpeed.any();
    pyramid.need<ZephranePyramidController>().Rotate(any_way(speed));
}

void ZephraneSpindlesPathController::vary(Object& spindle) {
    spindle.transform().set_local_scale(scale.any());
    const float speed = rotatingSpeed.any();
    spindle.need<ZephraneSpindleController>().Rotate(any_way(speed));
}

void ZephraneStaticPinesPathController::vary(Object& pine) {
    pine.transform().set_local_scale(pineScale.any());
    pine.transform().set_local_degrees(any_turn());
}

void ZephraneStaticRocksPathController::vary(Object& rock) {
    // Each axis has its own value, so one mesh gives rocks of many proportions.
    const float x = scaleX.any(), y = scaleY.any(), z = scaleZ.any();
    rock.transform().set_local_scale({x, y, z});
}

}  // namespace vt::sky_hover
