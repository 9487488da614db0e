/*
 * Keeps the animal wandering and lets a finger drag the window, while the manager behind Instance
 * decides what a hold or a release means. Each walk ends by starting the next one, and a drag
 * moves the window just while the manager says it is held.
 */
#include "games/panel_hosted/animal_cutout/player.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/millimetres.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "games/panel_hosted/animal_cutout/manager.h"

namespace vt::animal_cutout {
namespace {

constexpr float wander_seconds = 3;
constexpr float fingertip = 9;  // millimetres

}  // namespace

void CrittertonPlayer::MoveLevel() {
    move_to(object(), Instance->RangePosition2(), wander_seconds).then([this] { MoveLevel(); });
}

void CrittertonPlayer::AnimationLevel() {
    animator->set_enabled(true);
}

void CrittertonMove::fit_collider() {
    // The collider's size is in local units, so the fingertip is divided by the scale: at scale
    // 0.5 the least size doubles and still covers a fingertip in the world.
    const float least = world_length(fingertip) / transform().local_scale().x;
    BoxCollider->size = vec2(std::max(sprite->size.x, least));
}

void CrittertonMove::on_pointer_down(const PointerEvent&) {
    Instance->hold();
}

void CrittertonMove::on_drag(const PointerEvent& event) {
    if (!Instance->holds()) return;  // another finger has let go
    transform().set_position(vec3(vec2(Camera::main()->to_world(event.position)), 0));
}

void CrittertonMove::on_pointer_up(const PointerEvent&) {
    Instance->let_go();
}

}  // namespace vt::animal_cutout
