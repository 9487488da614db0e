/*
 * Moves food up and down until it is missed, then swaps it for an enemy. The trigger behind the
 * creature starts ScaleZoomOut on the food, which swells it, adds an enemy to the manager's list
 * in its place and takes the food out of its own.
 */
#include "games/arcade_template/orbit/food.h"

#include <algorithm>

#include "engine/motion/easing.h"
#include "engine/scene/time.h"
#include "games/arcade_template/orbit/effects.h"
#include "games/arcade_template/orbit/game_manager.h"
#include "games/arcade_template/orbit/items.h"

namespace vt::orbit {

void SpindrelFood::on_started() {
    constexpr int points_a_level = 20;
    // Fixed when the food starts: below 20 points the level is 0 and so is the speed, 45 points
    // give level 2 and a speed of 2.4. From level 10 on maxSpeed holds it at 12.
    level = SpindrelScoreManager::Instance->Score() / points_a_level;
    startScale = transform().local_scale().x;
    boundPos = transform().position() + boundMove * glm::normalize(pointCenter - transform().position());
}

void SpindrelFood::on_frame() {
    speed = std::min(maxSpeed, 1.2f * static_cast<float>(level));
    const vec3 place = move_towards(transform().position(), boundPos, speed * Time::step());
    transform().set_position(place);
    if (place != boundPos) return;
    // At an end the way turns round with the same length, so the food goes between the same two
    // places.
    direction_ = -direction_;
    boundPos = place + direction_ * boundMove * glm::normalize(pointCenter - place);
}

Sequence SpindrelFood::ScaleZoomOut() {
    look->picture = sad;
    show_swelling(object(), timeToReachTarget);
    while (percentScaled < 1) {
        percentScaled += Time::step() / timeToReachTarget;
        transform().set_local_scale(glm::mix(startScale, targetScale, std::min(percentScaled, 1.0f)));
        co_await next_frame();
    }
    Object& enemy = enemyAvailable();
    enemy.transform().set_position(transform().position());
    enemy.transform().set_rotation(transform().rotation());
    show_gone_bad(enemy);
    SpindrelGameManager::enemys.emplace_back(enemy);
    std::erase(SpindrelGameManager::foods, Ref<Object>(object()));
    // Comes last, as this sequence belongs to the food that it destroys.
    destroy(object());
}

void SpindrelBoundLeft::on_trigger_enter(const Contact& contact) {
    constexpr float until_gone = 3;
    const std::string& tag = contact.other.tag();
    if (tag == "Water" || tag == "Ground" || tag == "Enemy") return;
    if (tag == "Food") {
        SpindrelFood& food = contact.other.need<SpindrelFood>();
        // Runs on the food, so the swelling belongs to the food's life and not to this trigger's.
        food.run(food.ScaleZoomOut());
        return;
    }
    const auto* protecter = contact.other.get<SpindrelProtecter>();
    // The delay leaves time to get out of sight. A protecter that can kill is kept.
    if (!protecter || !protecter->canKill) destroy(contact.other, until_gone);
}

}  // namespace vt::orbit
