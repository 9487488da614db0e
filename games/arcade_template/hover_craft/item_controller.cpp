/*
 * Turns an item on each frame and handles its being taken by the craft. A coin also starts a
 * sequence whenever it is enabled, which waits until a magnet draws it and then chases the craft.
 * Contact ends both kinds of item in the same way: sound, effect, a coin for the count, and the
 * object goes inactive.
 */
#include "games/arcade_template/hover_craft/item_controller.h"

#include <cmath>

#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/arcade_template/hover_craft/game_manager.h"
#include "games/arcade_template/hover_craft/player_controller.h"

namespace vt::hover_craft {

void MagluntItemController::on_enabled() {
    if (!playerControl) playerControl = first_of<MagluntPlayerController>();
    if (itemType == MagluntItemType::COIN) run(wait_for_magnet());
}

void MagluntItemController::on_frame() {
    transform().turn({0, 150 * Time::step(), 0});
}

Sequence MagluntItemController::wait_for_magnet() {
    const auto drawn = [this] {
        // Only the distance along the way counts, so coins in all lanes are drawn alike.
        const float away = transform().position().x - playerControl->transform().position().x;
        return playerControl->inMagnetMode() &&
               std::abs(away) <= MagluntGameManager::Instance->magnetModeRadius;
    };
    while (MagluntGameManager::is_playing() && !drawn()) co_await next_frame();
    // A coin once drawn keeps coming, even if the magnet runs out meanwhile.
    while (MagluntGameManager::is_playing()) {
        const vec3 way = playerControl->transform().position() - transform().position();
        const float step = playerControl->speed() * 2 * Time::step();
        // At speed 20 and a step of 0.02 s it moves 0.8; from 0.5 away it lands on the craft
        // instead of overshooting. This branch also keeps a zero vector from being normalized.
        transform().move(glm::length(way) > step ? glm::normalize(way) * step : way);
        co_await next_frame();
    }
}

void MagluntItemController::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Player") return;
    MagluntSoundManager& sounds = *MagluntSoundManager::Instance;
    sounds.PlaySound(sounds.item);
    MagluntGameManager::Instance->ItemExplore(contact.other.transform().position());
    if (itemType == MagluntItemType::COIN) MagluntCoinManager::Instance->AddCoins(1);
    object().set_active(false);
}

}  // namespace vt::hover_craft
