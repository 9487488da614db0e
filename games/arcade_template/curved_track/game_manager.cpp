/*
 * Sets up the run: paints, sounds and the end on PlayerDied in on_created, then in on_started a
 * timer that walks the sky through its colours.
 */
#include "games/arcade_template/curved_track/game_manager.h"

#include <sstream>

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "games/arcade_template/curved_track/player_controller.h"

namespace vt::curved_track {

void Wendrow_GameManager::on_created() {
    for (int number = 1; number <= colours; ++number)
        for (const Paints* paints : {&materialObjectColor, &materialChangeColor})
            (*paints)[static_cast<std::size_t>(number - 1)]->set_color(color(number));
    Wendrow_SoundManager& sounds = *Wendrow_SoundManager::Instance;
    sounds.score = {"WendrowScore"};
    sounds.jump = {"WendrowJump"};
    sounds.wrong = {"WendrowWrong"};
    Wendrow_PlayerController::PlayerDied.tell(*this, [this] { GameOver(); });
}

void Wendrow_GameManager::on_started() {
    OwnGameManager::on_started();
    delay(
        "SkyRandColor", 1, [this] { SkyRandColor(); }, timeIndex);
}

void Wendrow_GameManager::SkyRandColor() {
    // Outside play, or without a sky material or colours, a tick does nothing and colorIndex keeps
    // its place.
    if (!is_playing() || !SkyMaterial || SkyColors.empty()) return;
    // Wrapped before use, so that the index below stays valid: three colours give 0, 1, 2, 0, in
    // order and not at random.
    if (colorIndex >= static_cast<int>(SkyColors.size())) {
        colorIndex = 0;
        log_info((std::ostringstream() << timeIndex).str());
    }
    // Blended over: quick flashes can harm sensitive players.
    tint_to(*SkyMaterial, SkyColors[static_cast<std::size_t>(colorIndex)], timeIndex);
    ++colorIndex;
}

}  // namespace vt::curved_track
