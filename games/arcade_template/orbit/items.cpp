/*
 * Decides what follows when food, coins, magnets, stars and enemies touch. Food and coins are
 * scored and destroyed on entering the creature's range; a magnet drifts to the creature and, once
 * held, drags food and coins towards itself. A woken star alternates between guarding near the
 * creature and chasing the first entry of SpindrelGameManager::enemys. It keeps that enemy in
 * target, and only a contact with that one destroys both.
 */
#include "games/arcade_template/orbit/items.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/motion/easing.h"
#include "engine/physics/collider2.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade_template/orbit/cameras.h"
#include "games/arcade_template/orbit/effects.h"
#include "games/arcade_template/orbit/enemy.h"
#include "games/arcade_template/orbit/game_manager.h"
#include "games/arcade_template/orbit/player.h"

namespace vt::orbit {
namespace {

void play(arcade_template::NamedSound SpindrelSoundManager::*sound) {
    SpindrelSoundManager& sounds = *SpindrelSoundManager::Instance;
    sounds.PlaySound(sounds.*sound);
}

}  // namespace

void SpindrelRangeCollect::on_trigger_enter(const Contact& contact) {
    Object& other = contact.other;
    // A thing already eaten may still report a contact; the doomed check keeps it from scoring
    // twice.
    if (other.doomed() || object().parent()->need<SpindrelPlayerController>().isDead) return;
    if (other.tag() == "Food") {
        SpindrelScoreManager::Instance->AddScore(1);
        play(&SpindrelSoundManager::coin);
        show_bite(other, *object().parent());
        destroy(other);
    }
    if (other.tag() == "Coin") {
        SpindrelCoinManager::Instance->AddCoins(1);
        play(&SpindrelSoundManager::coin);
        show_coin(other);
        destroy(other);
    }
}

void SpindrelMagnet::be_held() {
    isPlayerEatMagnet = true;
    look->set_active(false);
    field->set_active(true);
}

void SpindrelMagnet::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == "Protecter") contact.other.need<SpindrelProtecter>().ProtecPlayer();
}

void SpindrelMagnet::on_trigger_stay(const Contact& contact) {
    // At speed 20, a step of 0.02 s pulls a thing 0.4 units, and within 1 unit it is left alone.
    // The magnet's own move to the creature is up to 1 unit a call, not scaled by time.
    constexpr float near = 1, longest_step = 1;
    Transform& other = contact.other.transform();
    const std::string& tag = contact.other.tag();
    const vec3 here = transform().position();
    if (isPlayerEatMagnet && (tag == "Food" || tag == "Coin") && glm::distance(other.position(), here) > near)
        other.set_position(move_towards(other.position(), here, static_cast<float>(speed) * Time::step()));
    if (tag == "Player") transform().set_position(move_towards(here, other.position(), longest_step));
}

void SpindrelProtecter::on_enabled() {
    canKill = false;
}

void SpindrelProtecter::on_started() {
    guardPos.x = Random::real(-9, -6);
}

void SpindrelProtecter::on_frame() {
    if (const auto& player = SpindrelGameManager::Instance->playerController)
        guardPos.y = player->transform().local_position().y;
}

void SpindrelProtecter::ProtecPlayer() {
    if (!isActive) {
        play(&SpindrelSoundManager::collectItem);
        show_waking(object());
    }
    canKill = isActive = true;
    EnableHalo();
    run(protect());
}

void SpindrelProtecter::EnableHalo() {
    object().child(0).need<Particles>().rate = 100;
}

// Both parts test the same list, and each waits at least a frame before it returns, so the loop
// can't spin within one frame.
Sequence SpindrelProtecter::protect() {
    while (true) {
        if (SpindrelGameManager::enemys.empty())
            co_await Guard();
        else
            co_await KillEnemy();
    }
}

Sequence SpindrelProtecter::Guard() {
    constexpr float share_a_second = 0.1f;
    // guardPos is in the rig's frame, so the star must hang on the rig before its local position
    // is mixed with it.
    object().set_parent(&SpindrelGameManager::Instance->targetCameraController->object());
    while (SpindrelGameManager::enemys.empty()) {
        const vec3 place = transform().local_position();
        // A frame of 0.02 s covers 0.002 of the way left, so it drifts in ever more slowly; the
        // cap at 1 keeps a long frame from overshooting.
        transform().set_local_position(
            glm::mix(place, guardPos, std::min(share_a_second * Time::step(), 1.0f)));
        if (const auto& player = SpindrelGameManager::Instance->playerController)
            RotateToward(object(), player->transform().position());
        co_await next_frame();
    }
}

Sequence SpindrelProtecter::KillEnemy() {
    while (!SpindrelGameManager::enemys.empty()) {
        // Taken anew each frame: when the front enemy is removed, the star turns to the next one.
        target = SpindrelGameManager::enemys.front();
        const vec3 goal = target->transform().position();
        RotateToward(object(), goal);
        transform().set_position(
            move_towards(transform().position(), goal, static_cast<float>(speed) * Time::step()));
        co_await next_frame();
    }
}

void SpindrelProtecter::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == "PlayerRange") ProtecPlayer();
    Boom(contact);
}

void SpindrelProtecter::on_trigger_stay(const Contact& contact) {
    // An enemy that turned up on it becomes its target only now.
    Boom(contact);
}

void SpindrelProtecter::Boom(const Contact& contact) {
    constexpr float explodes = 0.5f;
    Object& enemy = contact.other;
    if (!canKill || object().doomed() || enemy.tag() != "Enemy" || target != Ref<Object>(enemy)) return;
    enemy.need<PolygonCollider2>().set_enabled(false);
    // The code below still reads target, so the star has to outlive this call.
    destroy(object());
    enemy.child(0).set_active(true);
    enemy.need<SpindrelEnemy>().look->set_enabled(false);
    play(&SpindrelSoundManager::explosion);

    Things& enemys = SpindrelGameManager::enemys;
    const auto hit = std::find(enemys.begin(), enemys.end(), target);
    if (hit != enemys.end()) {
        // The next one may have ridden hidden on it.
        if (hit + 1 != enemys.end()) (*(hit + 1))->need<SpindrelEnemy>().look->set_enabled(true);
        // Out of the list at once, though the enemy's object stays for another half second: other
        // stars now pick the next one. The look of the next is switched on first, because erasing
        // makes the iterators invalid.
        enemys.erase(hit);
    }
    destroy(enemy, explodes);
}

}  // namespace vt::orbit
