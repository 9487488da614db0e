/*
 * Moves the player's plane and the bullets of both sides, and decides what a touch costs. In a
 * frame the plane first steers towards the finger, then adds to its volley timer and hands the
 * guns of its current level to the manager's shoot. Caught stars lead to upgrade, which raises
 * that level, and caught bubbles to protect, which puts up the shield. A touch takes the shield if
 * it is up and otherwise ends the run. StartInit sets the first guns and starts the clock that
 * rests() reads.
 */
#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/rising_word.h"
#include "games/panel_hosted/plane_wars/plane_wars_manager.h"
#include "hub/game.h"

namespace vt::plane_wars {
namespace {

constexpr float safe_seconds = 1;  // after the shield broke
constexpr float rest_seconds = 10, rest_room = 1;
constexpr float spin = 150;  // degrees a second, of a boss's bullet

}  // namespace

void PlaneWars_Player::StartInit(int difficulty) {
    log_info(std::to_string(difficulty));
    const std::string name = "player_" + std::to_string(difficulty);
    show_layers(object(), name);
    for (const Ref<Object>& wing_man : wing_men) show_layers(*wing_man, name);
    level_ = level_of(difficulty).first_guns;
    // Resting is counted from here. With moved left at 0, rests() would be true at once as soon as
    // the clock has passed ten seconds.
    moved = Time::now();
}

const Guns& PlaneWars_Player::guns() const {
    return all_guns()[static_cast<std::size_t>(level_)];
}

bool PlaneWars_Player::upgrade() {
    // With the best guns nothing changes, and the false lets Stars::upgrade blow up the enemies
    // instead.
    if (level_ + 1 == static_cast<int>(all_guns().size())) return false;
    ++level_;
    for (const Ref<Object>& wing_man : wing_men) {
        // guns() already means the new level here. Wing men who are out stay as they are and don't
        // pop up again.
        if (!guns().wing_men || wing_man->active_self()) continue;
        wing_man->set_active(true);
        wing_man->transform().set_local_scale(0.1f);
        scale_to(*wing_man, 1, 0.5f).ease(ease::out_back);
    }
    throw_particles(transform().position(), 26,
                    {.life = {0.4f, 0.8f},
                     .speed = {4, 7},
                     .size = {0.2f, 0.4f},
                     .colors = {Color::white, look::spark, Color::hex(0x8ed4ff)},
                     .gravity = vec3(0),
                     .drag = 3});
    punch_scale(object(), 0.25f, 0.4f);
    say(guns().greeting);
    return true;
}

/// Beside the plane, towards the middle, where nothing comes down on the words.
void PlaneWars_Player::say(const std::string& words) {
    const vec3 place = transform().position();
    // A plane at x = 3 gets its words at 0.8, one at -3 at -0.8.
    const float way = place.x > 0 ? -1.0f : 1.0f;
    raise_word(place + vec3(way * 2.2f, -0.9f, 0), words, {.size = 0.55f, .way = {0, 0.3f}, .seconds = 1.5f});
}

bool PlaneWars_Player::rests() const {
    return Time::now() > moved + rest_seconds;
}

void PlaneWars_Player::protect() {
    // Shields don't add up: a bubble caught while one is up changes nothing.
    if (shield->active_self()) return;
    shield->set_active(true);
    shield->transform().set_local_scale(0.2f);
    scale_to(*shield, 1, 0.4f).ease(ease::out_back);
}

void PlaneWars_Player::on_frame() {
    // In a pause a finger that is held down must not count as steering, which steer would report
    // to the manager.
    if (!gameManager->running() || Time::scale() == 0) return;
    steer();
    timer += Time::step();
    if (timer < FireSpeed) return;
    // What is over is dropped, so a frame fires one volley at most. At 60 frames a second 0.24 s
    // becomes 15 frames, or 0.25 s.
    timer = 0;
    for (const Gun& gun : guns().guns)
        gameManager->shoot(transform().position() + vec3(gun.place, 0.7f, 0), gun);
    hub::play("Shot", 0.25f);
}

/// Follows the finger, and leans into the curve.
void PlaneWars_Player::steer() {
    float way = 0;
    if (const Pointer& pointer = Input::pointer(); pointer.down) {
        const vec3 place = transform().position();
        gameManager->steered();
        way = Camera::main()->to_world(pointer.position).x - place.x;
        // At 60 frames a second this is 0.3 of the gap. The upper limit keeps a long frame from
        // carrying the plane past the finger.
        const float share = std::clamp(smoothing * Time::step(), 0.0f, 1.0f);
        transform().set_position({place.x + way * share, place.y, place.z});
    }
    // Measured from a fixed spot, not from the last frame: trembling within one unit still counts
    // as resting, while a slow drift ends it once it has added up.
    if (const float x = transform().position().x; std::abs(x - rests_at) > rest_room) {
        rests_at = x;
        moved = Time::now();
    }
    // A finger one unit to the right asks for -12 degrees, and from about 2.1 units on the limit
    // of 25 holds. Without a finger way is 0 and the plane levels out.
    const float goal = std::clamp(way * -12, -25.0f, 25.0f);
    lean += (goal - lean) * std::min(1.0f, 12 * Time::step());
    transform().set_local_degrees({0, 0, lean});
}

void PlaneWars_Player::on_trigger_enter(const Contact& contact) {
    const PlaneWars_Bullet* bullet = contact.other.get<PlaneWars_Bullet>();
    if (!gameManager->running() || (bullet && bullet->type == PlaneWars_BullettType::PlayerBullet)) return;
    // Comes before the shield, so that a new one isn't lost within the second after the old one
    // broke.
    if (Time::now() < safe_until) return;
    if (shield->active_self()) return lose_shield(contact.other);
    gameManager->mark(contact.other);
    gameManager->TransBoom(contact.other.transform().position(), 0.6f);
    gameManager->TransBoom(transform().position(), 1.6f);
    contact.other.set_active(false);
    object().set_active(false);
    gameManager->GameOver();
    log_info("游戏结束");
}

/// It takes what touched it, and all that is near.
void PlaneWars_Player::lose_shield(Object& culprit) {
    shield->set_active(false);
    safe_until = Time::now() + safe_seconds;
    // Switched off whatever it is, even a boss, which clear_around would leave.
    culprit.set_active(false);
    gameManager->TransBoom(culprit.transform().position(), 1.6f);
    gameManager->clear_around(transform().position());
    say("护盾没了！");
}

void PlaneWars_Bullet::on_frame() {
    const float way = gameManager->BulletFlySpeed * Time::step();
    const bool up = type == PlaneWars_BullettType::PlayerBullet;
    // Drift is sideways way for each unit up or down: at 0.5 a bullet that falls 0.1 moves 0.05 to
    // the right, so a slanted one is faster along its path.
    transform().set_position(transform().position() + vec3(drift * way, up ? way : -way, 0));
    if (type == PlaneWars_BullettType::BossBullet)
        transform().set_local_degrees({0, 0, spin * static_cast<float>(Time::now())});
    // The height alone decides. A bullet that leaves at the side flies on unseen until it is a
    // unit above or below the view.
    if (std::abs(transform().position().y) > gameManager->half_view().y + 1) object().set_active(false);
}

}  // namespace vt::plane_wars
