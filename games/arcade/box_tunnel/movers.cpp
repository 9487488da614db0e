/*
 * Swings parts of a layout between the pose they had when enabled and `To`, in position, rotation
 * and scale. zr_ObstacleDynamic first notes the starting poses, then a sequence updates the parts
 * at the end of each frame. A Mover goes a share of the remaining way, and on arrival it swaps its
 * goal and rests for `Delay`.
 */
#include "games/arcade/box_tunnel/movers.h"

#include <algorithm>

#include "engine/scene/time.h"

namespace vt::box_tunnel {

float EaseLerp(float v) {
    const float share = std::clamp(v, 0.0f, 1.0f);
    // 0.5 gives 0.5 * 0.25 * 2 = 0.25; from 1 on the factor is 1, so 12 stays 12.
    return v * share * share * (3 - 2 * share);
}

void Mover::begin(vec3 start) {
    defaultPosition = start;
}

bool Mover::resting() const {
    return Time::now() < rate;
}

float Mover::share() const {
    return std::clamp(Time::step() * EaseLerp(Lerp) * Time::scale(), 0.0f, 1.0f);
}

void Mover::arrive(vec3 value) {
    // Going a share of the rest each time only creeps up on the goal, so this close counts as
    // there.
    constexpr float near = 0.2f;
    if (glm::distance(value, target()) >= near) return;
    isForward = !isForward;
    rate = Time::now() + Delay;
}

void zr_PositionDynamic::OnUpdate(Transform& part) {
    if (!Enable || resting()) return;
    part.set_local_position(glm::mix(part.local_position(), target(), share()));
    arrive(part.local_position());
}

void zr_ScaleDynamic::OnUpdate(Transform& part) {
    if (!Enable || resting()) return;
    part.set_local_scale(glm::mix(part.local_scale(), target(), share()));
    arrive(part.local_scale());
}

void zr_RotationDynamic::OnUpdate(Transform& part) {
    if (!Enable) return;
    if (AutoRotate) return part.turn(To * (Lerp * 60 * Time::step()));
    if (resting()) return;
    part.set_local_rotation(glm::slerp(part.local_rotation(), from_degrees(target()), share()));
    arrive(part.local_degrees());
}

void zr_ObstacleDynamic::on_enabled() {
    for (zr_DynamicInfo& each : Objects) {
        if (!each.part) continue;
        const Transform& part = each.part->transform();
        each.Position.Init(part);
        each.Rotation.Init(part);
        each.Scale.Init(part);
    }
    // Starts after Init, as the way back needs the noted pose.
    run(move_all());
}

Sequence zr_ObstacleDynamic::move_all() {
    for (;;) {
        co_await end_of_frame();
        for (zr_DynamicInfo& each : Objects) {
            if (!each.part) continue;
            Transform& part = each.part->transform();
            each.Position.OnUpdate(part);
            each.Rotation.OnUpdate(part);
            each.Scale.OnUpdate(part);
        }
    }
}

}  // namespace vt::box_tunnel
