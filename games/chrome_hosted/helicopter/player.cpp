/*
 * Flies the helicopter, fires its guns and settles what it touches. The first press that is
 * allowed sets StartFire, which starts the level, lets the guns of helicopter and drones begin and
 * gives the body over to gravity. After that, holding the screen sets an upward speed in each
 * frame. Contacts are sorted by tag and component, and hits and rammed enemies both end in
 * lose_hit_points, which runs Die once the points are used up. GameOver, set in Die, ends the
 * firing loops and the climbing.
 */
#include "games/chrome_hosted/helicopter/player.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/chrome_hosted/helicopter/bullet.h"
#include "games/chrome_hosted/helicopter/const.h"
#include "games/chrome_hosted/helicopter/controller.h"
#include "games/chrome_hosted/helicopter/enemies.h"
#include "games/chrome_hosted/helicopter/field.h"
#include "games/chrome_hosted/helicopter/sounds.h"
#include "games/chrome_hosted/helicopter/ui_manager.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::helicopter {
namespace {

constexpr float highest_climb = 5;
constexpr int armor_points = 100;  // hit points of an armour level
constexpr int hit_points = 10;     // that a hit takes and a rescue brings
constexpr int few_points = 50;     // it smokes
constexpr float steepest_climb = 14;
constexpr float steepest_fall = -12;
constexpr float seconds_until_end = 1.5f;

}  // namespace

// Waits for the first touch, then starts the firing loop a single time: activateGun is not cleared
// again, so later frames leave at once.
void Helicopter_Gun::on_frame() {
    if (activateGun || !game().StartFire) return;
    activateGun = true;
    run(Shoot(), "Shoot");
}

// The first shot leaves without delay. The weapon is asked again after every shot, so a changed
// level alters the very next pause.
Sequence Helicopter_Gun::Shoot() {
    while (!game().GameOver) {
        bullets.take(firePoint->transform().position());
        co_await seconds(weapon().seconds);
    }
}

// The base version must be called here, or the drone would follow without firing. currentVelocity
// has to last from frame to frame, since smooth_damp continues from it.
void Helicopter_Drones::on_frame() {
    Helicopter_Gun::on_frame();
    transform().set_position(smooth_damp(transform().position(), targetPosition->transform().position(),
                                         currentVelocity, smoothTime, Time::step()));
}

void Helicopter_PlayerController::on_created() {
    Instance = this;
    rigid2D = need<Body2>();
    picture_ = object().at("Picture");
}

void Helicopter_PlayerController::on_started() {
    scale_to(picture_->at("Rotor"), {0.35f, 1, 1}, 0.07f).repeat(-1, true);
}

// Adds to HP instead of setting it, so it belongs once in a run: armour level 2 makes 100 + 2 *
// 100 = 300, and a second call would make 500. The second drone comes only at the track's limit.
void Helicopter_PlayerController::SetUp() {
    const int drones = drones_track.level();
    drones1->object().set_active(drones > 0);
    drones2->object().set_active(drones == drones_track.limit);
    HP += armor_points * armor_track.level();
    Helicopter_UIManager::Instance->SetPlayerHP(HP);
}

void Helicopter_PlayerController::PointerDown() {
    // Noted even when the touch may not start the level yet, so a finger that is already down
    // lifts the helicopter as soon as touching is allowed.
    isTouching = true;
    if (game().StartFire || !game().helicopteCanTouch) return;
    game().StartFire = true;
    game().StartLevel();
    rigid2D->type = BodyType::dynamic;
}

void Helicopter_PlayerController::PointerUp() {
    isTouching = false;
}

void Helicopter_PlayerController::ActiveOrInActiveDrones(bool value) {
    drones1->object().set_active(value);
    drones2->object().set_active(value);
}

void Helicopter_PlayerController::freeze() {
    rigid2D->set_velocity({0, 0});
    rigid2D->type = BodyType::kinematic;
}

void Helicopter_PlayerController::on_frame() {
    Helicopter_Gun::on_frame();
    const Pointer& pointer = Input::pointer();
    if (pointer.pressed) PointerDown();
    // Handled after the press, so a tap within one frame can start the level but does not leave
    // the helicopter climbing.
    if (pointer.released) PointerUp();  // may be in the same frame
    if (isTouching && game().helicopteCanTouch && !game().GameOver &&
        transform().position().y <= highest_climb)
        rigid2D->set_velocity({0, flyForce});
    lean();
}

// Tilts the picture by the speed measured from the change in height. Climbing at 2 units a second
// asks for 6 degrees; falling faster than 4 stays at -12. After death it must stop, because it
// sets the picture's place and angle in each frame and would undo the fall.
void Helicopter_PlayerController::lean() {
    // A step of zero would divide by zero below.
    if (dead_ || Time::step() <= 0) return;
    const float speed =
        (transform().position().y - std::exchange(last_height_, transform().position().y)) / Time::step();
    const float wanted = std::clamp(speed * 3, steepest_fall, steepest_climb);
    // The exponent keeps the smoothing alike at any frame rate: at 60 frames a second, about an
    // eighth of the gap closes in each.
    leaning_ += (wanted - leaning_) * (1 - std::exp(-8 * Time::step()));
    const float hover = 0.07f * static_cast<float>(std::sin(Time::now() * 3.5));
    picture_->transform().set_local_position({0, hover, 0});
    picture_->transform().set_local_degrees({0, 0, leaning_});
}

void Helicopter_PlayerController::on_trigger_enter(const Contact& touch) {
    Object& other = touch.other;
    // Something already picked up or destroyed is switched off, and a late contact with it must
    // not count again.
    if (!other.active_self()) return;
    if (other.tag() == Helicopter_Const::COIN_TAG) return pick_up(other);
    if (other.tag() == Helicopter_Const::PARACHUTIST_TAG) return rescue(other);
    if (hurts_player(other)) return be_hit(other);
    if (other.get<Helicopter_Enemy>() && !game().GameOver) ram(other);
}

void Helicopter_PlayerController::pick_up(Object& coin) {
    Helicopter_SoundManager::play(Effect::getCoin);
    game().sparkle(coin.transform().position());
    coin.set_active(false);
    game().UpdateCoin();
}

/// A boss hurts and stays: without it the level could never end.
void Helicopter_PlayerController::ram(Object& enemy) {
    const bool tower = enemy.tag() == Helicopter_Const::BELVEDERE_TAG;
    Helicopter_SoundManager::play(tower ? Effect::explodeTower : Effect::enemySmallExplode);
    if (const auto* soldier = enemy.get<Helicopter_EnemySoldier>()) {
        ++game().KilledEnemy;
        game().EnemyBonus += soldier->bonus;
        game().explode(enemy.transform().position());
        enemy.set_active(false);
    }
    lose_hit_points();
}

void Helicopter_PlayerController::be_hit(Object& shot) {
    Helicopter_SoundManager::play(Effect::takeDamage);
    shot.set_active(false);
    // The shot is heard and removed in any case, but costs nothing once the run is won or lost.
    if (!game().Win && !game().GameOver) lose_hit_points();
}

void Helicopter_PlayerController::lose_hit_points() {
    HP -= hit_points;
    Helicopter_UIManager::Instance->SetPlayerHP(HP);
    const vec3 place = transform().position();
    shake(*picture_, 0.18f, 0.3f);
    raise_word(place + vec3(0.3f, 0.7f, 0), "-" + std::to_string(hit_points),
               {.size = 0.6f, .color = Color::white, .outline = Color::hex(0x8f1e34)});
    throw_particles(place, 8,
                    {.life = {0.2f, 0.45f},
                     .speed = {2, 5},
                     .size = {0.15f, 0.35f},
                     .color = Color::hex(0xfff2a8),
                     .end_color = Color::hex(0xff7a2c).with_alpha(0)});
    // Points go in tens, so the smoke starts with the hit that brings 60 down to 50.
    picture_->at("Smoke").set_active(HP <= few_points);
    if (HP >= 1) return;
    game().explode(place, 2);
    ActiveOrInActiveDrones(false);
    run(Die(), "Die");
}

void Helicopter_PlayerController::rescue(Object& parachutist) {
    HP += hit_points;
    Helicopter_UIManager::Instance->SetPlayerHP(HP);
    Helicopter_SoundManager::play(Effect::rescue);
    raise_word(transform().position() + vec3(0, 0.9f, 0), "得救了！", {.size = 0.75f, .seconds = 1.3f});
    game().sparkle(parachutist.transform().position());
    parachutist.set_active(false);
    game().Rescue();
}

// Only the picture falls, as the body is frozen by then. From height 0 the way is 0 + 4.9 - 0.5 =
// 4.4 and takes 0.4 + 0.08 * 4.4 = 0.75 seconds. Even from the ceiling it lands before the result
// comes at 1.5. On the floor the way is slightly negative, hence the lower bound in the duration.
void Helicopter_PlayerController::fall_to_ground() {
    const float way = transform().position().y - ground_height - 0.5f;
    move_y_to(*picture_, -way, 0.4f + 0.08f * std::max(way, 0.0f)).ease(ease::in_quad).then([this] {
        hub::play("HitStone");
        game().explode(picture_->transform().position(), 0.8f);
    });
}

/// The wreck is seen for a while before the result comes.
Sequence Helicopter_PlayerController::Die() {
    Helicopter_SoundManager::play(Effect::playerExplode);
    Helicopter_SoundManager::Instance->stop_chopping();
    dead_ = true;
    game().stop_all();
    freeze();
    game().GameOver = true;
    Helicopter_UIManager::Instance->bank_coins();
    // The rotor's tween repeats without end and would go on turning on the wreck.
    Tweens::stop(picture_->at("Rotor"));
    for (Sprite* sprite : picture_->all_in_children<Sprite>()) tint_to(*sprite, Color::hex(0x5a5060), 0.3f);
    turn_to(*picture_, {0, 0, -24}, 0.8f).ease(ease::out_quad);
    fall_to_ground();
    co_await seconds(seconds_until_end);
    Helicopter_UIManager::Instance->GameOver();
}

}  // namespace vt::helicopter
