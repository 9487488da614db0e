/*
 * Moves the body along one axis at a time and, after each, pushes it back out of the solids it has
 * entered. Both flags are cleared when a move begins. Callers therefore read what the latest move
 * met.
 */
#include "games/arcade/lane_runner/character_controller.h"

#include "engine/physics/physics3.h"

namespace vt::lane_runner {

void CharacterController::move(vec3 way) {
    const vec3 size(2 * radius, height, 2 * radius);
    vec3 place = transform().position();
    grounded_ = touched_side_ = false;
    const vec3 middle = place + way / 2.0f + vec3(0, height / 2, 0);
    // The box spans the start and the end of the way, so one query finds the solids for all three
    // axes.
    Physics3::in_box(middle, size + glm::abs(way), quat(1, 0, 0, 0), solids_, {.triggers = false});
    // Height comes last, so whether the body stands is judged at the place it has reached on the
    // road.
    for (const int axis : {0, 2, 1}) {
        place[axis] += way[axis];
        for (const Collider3* solid : solids_) meet(solid->bounds(), place, way, axis);
    }
    if (place.y <= 0) {
        place.y = 0;
        grounded_ = true;
    }
    transform().set_position(place);
}

void CharacterController::meet(const Collider3::Bounds& solid, vec3& place, vec3 way, int axis) {
    constexpr float skin = 0.001f;  // two that touch haven't met
    const vec3 low = place - vec3(radius, 0, radius), high = place + vec3(radius, height, radius);
    for (int each = 0; each < 3; ++each)
        if (high[each] < solid.min[each] + skin || low[each] > solid.max[each] - skin) return;
    if (way[axis] > 0)
        place[axis] += solid.min[axis] - high[axis];
    else
        place[axis] += solid.max[axis] - low[axis];
    if (axis != 1)
        touched_side_ = true;
    else if (way.y < 0)
        grounded_ = true;
}

}  // namespace vt::lane_runner
