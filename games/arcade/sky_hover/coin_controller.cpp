/*
 * Runs a coin's cycle of pulsing, being taken and coming back. Taking it hides model and collider
 * but leaves the object active; the next enabling starts the sequences again. The flag taken_
 * carries the news from one use to the next.
 */
#include "games/arcade/sky_hover/coin_controller.h"

#include <algorithm>

#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/arcade/sky_hover/game_manager.h"

namespace vt::sky_hover {

void ZephraneCoinController::show(bool shown) {
    need<Model>().set_enabled(shown);
    need<Collider3>().set_enabled(shown);
}

void ZephraneCoinController::on_enabled() {
    // Must read taken_ before EnableMesh clears it a frame later.
    show(!taken_);  // the pool has switched all on
    run(EnableMesh());
    run(Scaling());
}

Sequence ZephraneCoinController::EnableMesh() {
    co_await next_frame();
    show(true);
    taken_ = false;
}

Sequence ZephraneCoinController::Scaling() {
    const vec3 rest = transform().local_scale();
    // Tested between whole pulses, so a coin taken in mid-pulse still shrinks back to its rest
    // size unseen.
    while (need<Model>().enabled()) {
        co_await scale(rest, rest * 1.2f);
        co_await scale(rest * 1.2f, rest);
    }
}

Sequence ZephraneCoinController::scale(vec3 from, vec3 to) {
    constexpr float time = 0.5f;
    for (float t = 0; t < time;) {
        t += Time::step();
        // The limit makes the last step land exactly on the goal: steps of 0.2 seconds give 0.4,
        // 0.8 and 1.
        transform().set_local_scale(glm::mix(from, to, std::min(t / time, 1.0f)));
        co_await next_frame();
    }
}

void ZephraneCoinController::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Player") return;
    ZephraneSoundManager& sounds = *ZephraneSoundManager::Instance;
    sounds.PlaySound(sounds.coin);
    ZephraneCoinManager::Instance->AddCoins(1);
    // With the collider off as well, one coin can't be counted twice.
    show(false);
    taken_ = true;
    ZephraneGameManager::Instance->CreateCoinExplode(transform().position());
}

}  // namespace vt::sky_hover
