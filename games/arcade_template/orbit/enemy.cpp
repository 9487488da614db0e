/*
 * Drives the enemies as a chain in the order of the manager's list: the first goes for the
 * creature, and each of the others for the one before it. Places in the chain are looked up again
 * each frame, so when an entry leaves the list the rest close up by themselves. Beside that, a
 * sequence checks about ten times a second whether an enemy has caught up with the one ahead, and
 * then passes its strength on.
 */
#include "games/arcade_template/orbit/enemy.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/easing.h"
#include "engine/scene/time.h"
#include "games/arcade_template/orbit/cameras.h"
#include "games/arcade_template/orbit/game_manager.h"
#include "games/arcade_template/orbit/player.h"

namespace vt::orbit {
namespace {

Object* creature() {
    const Ref<SpindrelPlayerController>& player = SpindrelGameManager::Instance->playerController;
    return player ? &player->object() : nullptr;
}

Ref<Object> enemy_at(int place) {
    return SpindrelGameManager::enemys.at(static_cast<std::size_t>(place));
}

}  // namespace

void RotateToward(Object& object, vec3 posTarget) {
    const vec3 way = posTarget - object.transform().position();
    // Right above or on the target there is no direction to take, so the object keeps its
    // rotation.
    if (glm::length(vec2(way)) < 1e-4f) return;
    object.transform().set_degrees({0, 0, glm::degrees(std::atan2(way.y, way.x))});
}

void SpindrelEnemy::on_started() {
    target = creature();
    find_index();
    if (index >= 1) {
        target = enemy_at(index - 1);
        // Those farther back start faster, to close the gap: with the default of 1.1, index 4 gets
        // 1.1 * 1.2 = 1.32.
        speedUp *= static_cast<float>(index) / 20 + 1;
    }
    run(UpLevel());
}

void SpindrelEnemy::find_index() {
    const Things& all = SpindrelGameManager::enemys;
    const auto found = std::find(all.begin(), all.end(), Ref<Object>(object()));
    // An enemy outside the list gets -1, which on_frame treats like 0: it hunts the creature.
    index = found == all.end() ? -1 : static_cast<int>(found - all.begin());
}

void SpindrelEnemy::on_frame() {
    find_index();
    grow();
    if (index < 1) {
        target = creature();
        MoveToTarget();
    } else {
        target = enemy_at(index - 1);
        MoveToTargetSpeedUp();
    }
    if (target) RotateToward(object(), target->transform().position());
}

void SpindrelEnemy::grow() {
    const float scale = transform().local_scale().x;
    if (scale >= targetScale) return;
    percentScaled += Time::step() / timeToReachTarget;
    // Mixes from the scale reached so far and not from the first one, so growth is quicker than
    // linear and ends exactly on the target when the share reaches 1. The share then goes back to
    // 0, ready for the next rise of targetScale.
    const float grown = glm::mix(scale, targetScale, std::min(percentScaled, 1.0f));
    transform().set_local_scale(grown);
    if (grown == targetScale) percentScaled = 0;
}

void SpindrelEnemy::MoveToTarget() {
    move_by(speed);
}

void SpindrelEnemy::MoveToTargetSpeedUp() {
    constexpr float faster = 1.0005f, every = 1 / 30.0f;
    move_by(speedUp);
    // The factor counts for each thirtieth of a second at any frame rate; a whole second adds
    // about 1.5 percent.
    speedUp *= std::pow(faster, Time::step() / every);
}

void SpindrelEnemy::move_by(float pace) {
    // As a child of the turning object the enemy is carried round with it, and its pace counts
    // within that frame. Local places are compared below, so the target should have the same
    // parent.
    object().set_parent(&SpindrelGameManager::Instance->targetCameraController->object());
    if (!target) return;
    const vec3 to = target->transform().local_position();
    transform().set_local_position(move_towards(transform().local_position(), to, pace * Time::step()));
}

Sequence SpindrelEnemy::UpLevel() {
    constexpr float near = 0.8f;
    while (true) {
        if (target && index > 0 &&
            glm::distance(target->transform().position(), transform().position()) < near)
            merge_into(enemy_at(index - 1)->need<SpindrelEnemy>());
        co_await seconds(0.1);
    }
}

// The enemy stays in the list, only hidden, so this runs again at each check while it is near.
// That does no harm because the values ahead are set from this one's and not added to: level 1
// gives 2 and scale 1.2 gives 1.44, however often it happens.
void SpindrelEnemy::merge_into(SpindrelEnemy& ahead) {
    ahead.level = level + 1;
    ahead.targetScale = targetScale * 1.2f;
    ahead.speed = speed * 1.05f;
    transform().set_position(ahead.transform().position());
    transform().set_local_rotation(ahead.transform().local_rotation());
    look->set_enabled(false);
}

}  // namespace vt::orbit
