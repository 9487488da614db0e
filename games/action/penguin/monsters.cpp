/*
 * Decides what happens when the penguin meets a monster: entering its trigger defeats it, a solid
 * contact ends the game, and harmless() can switch off both. Subclasses alter the outcome through
 * Dead() and caught() and move themselves in the frame and fixed step callbacks. Separate zones
 * wake a waiting monster when the penguin enters, then take themselves away or switch off. The
 * boss instead runs a timed sequence that starts itself again after each drop, for as long as the
 * game is being played. Score, sound and game state are reached through PA_GameManager and
 * PA_SoundManager.
 */
#include "games/action/penguin/monsters.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/motion/animator.h"
#include "engine/physics/physics2.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/action/penguin/effects.h"
#include "games/action/penguin/game_manager.h"
#include "games/action/penguin/sound_manager.h"
#include "games/action/penguin/tags.h"
#include "games/action/penguin/things.h"

namespace vt::penguin {
namespace {

// Rays with this filter meet solid ground only, so monsters don't turn at each other or at
// pick-ups.
constexpr Seen turn_points{.layers = layers::mask(ground_layer), .triggers = false};

// Angle counted from the positive x axis: (1, 0) gives 0, (0, 1) gives 90 and (-1, 0) gives 180.
float degrees_towards(vec2 way) {
    return glm::degrees(std::atan2(way.y, way.x));
}

}  // namespace

void Monster::on_trigger_enter(const Contact& contact) {
    if (!is_penguin(contact) || harmless()) return;
    Dead();
    // throw_by() clears the old velocity first, so the bounce doesn't depend on how fast the
    // penguin came down.
    contact.other.need<PA_PlayerController>().throw_by({0, 300});
}

void Monster::on_contact_enter(const Contact& contact) {
    if (!is_penguin(contact) || harmless()) return;
    caught();
    PA_GameManager::Instance()->GameOver();
}

void Monster::Dead() {
    PA_SoundManager::PlaySfx(soundDead);
    PA_GameManager::Score() += scoreRewarded;
    show_defeat(transform().position());
    take_away(object());
}

void PA_MonsterWalk::on_started() {
    // Has to agree in sign with direction, which starts at -1: the walk begins to the left.
    speedWalk = -speed;
}

void PA_MonsterWalk::caught() {
    isDead = true;
    need<Body2>().type = BodyType::fixed;
}

// Replaces the base version without calling it, because the object stays for dieDelay seconds
// before it goes. Setting isDead makes harmless() true, so the remains can neither be defeated
// again nor end the game.
void PA_MonsterWalk::Dead() {
    isDead = true;
    PA_SoundManager::PlaySfx(soundDead);
    PA_GameManager::Score() += scoreRewarded;
    // It lies there for a while, and nobody stumbles over it.
    need<Body2>().type = BodyType::fixed;
    // Solid contacts end here, and harmless() ignores the trigger events that may still come.
    for (const auto& part : object().components())
        if (auto* collider = dynamic_cast<Collider2*>(part.get())) collider->trigger = true;
    constexpr float squashed = 0.2f, feet = 0.5f;
    // Shrinking works about the middle, which would leave the feet in the air. With a height of 1
    // squashed to 0.2, the feet rise by 0.5 * 0.8 = 0.4, and the move takes them down by as much.
    transform().set_local_scale({1, squashed, 1});
    transform().move_local({0, -feet * (1 - squashed), 0});
    delay(dieDelay, [this] {
        show_defeat(transform().position());
        destroy(object());
    });
}

void PA_MonsterWalk::on_fixed_step() {
    if (!isDead) {
        auto& body = need<Body2>();
        // speedWalk is a distance for each fixed step, so dividing by the step gives a velocity:
        // 0.02 units in a step of 0.02 s would be 1 unit a second. The rotation from
        // stand_on_slope() tilts it along the ground.
        const vec2 way = vec2(transform().rotation() * vec3(1, 0, 0)) * (speedWalk / Time::fixed_step());
        // On level ground the body keeps its own vertical speed, so that it can still fall off an
        // edge.
        body.set_velocity({way.x, way.y == 0 ? body.velocity().y : way.y});
        turn_at_walls();
    }
    stand_on_slope();
}

void PA_MonsterWalk::turn_at_walls() {
    // The ray starts in the middle and looks 0.45 ahead, level even on a slope.
    if (!Physics2::ray(vec2(transform().position()), {direction, 0}, 0.45f, turn_points)) return;
    // Direction and speedWalk change sign together. If only one did, the ray would look behind the
    // walker.
    direction = -direction;
    speedWalk = -speedWalk;
    transform().set_local_scale({-transform().local_scale().x, 1, 1});
}

void PA_MonsterWalk::stand_on_slope() {
    const Hit below = Physics2::ray(vec2(transform().position()), {0, -1}, 2, turn_points);
    // A normal straight up is 90 degrees and gives no tilt; one leaning left at 135 degrees gives
    // 45. With no ground within 2 units the last tilt stays.
    if (below) transform().set_degrees({0, 0, degrees_towards(vec2(below.normal)) - 90});
}

void PA_MonsterIV::on_started() {
    line = need<Line>();
    line->in_world = true;
    line->points.resize(2);
}

// Both ends are written anew in each frame, in world coordinates, so the thread follows the
// monster when it falls.
void PA_MonsterIV::on_frame() {
    line->points[0] = linePoint->transform().position();
    line->points[1] = transform().position();
}

void PA_DetectMonsterFalling::on_trigger_enter(const Contact& contact) {
    if (!is_penguin(contact)) return;
    PA_SoundManager::PlaySfx(soundShowUp);
    if (monsterIV) monsterIV->type = BodyType::dynamic;
    take_away(object());
}

// Only turns the fish and starts the wait. The fish stays harmless until WaitAndAttack() sets
// isAttack.
void PA_MonsterFish::Attack() {
    transform().turn({0, 0, -rotate});
    run(WaitAndAttack(delayAttack));
}

Sequence PA_MonsterFish::WaitAndAttack(float time) {
    co_await seconds(time);
    PA_SoundManager::PlaySfx(soundAttack);
    isAttack = true;
    show_splash(transform().position());
    auto& body = need<Body2>();
    body.type = BodyType::dynamic;
    // The push goes against the fish's own right. Starting unturned, a rotate of 60 makes that
    // right (0.5, -0.87), so the leap goes along (-0.5, 0.87): up and to the left.
    body.add_force(vec2(transform().right()) * -jumpForce);
}

void PA_MonsterFishDetect::on_trigger_enter(const Contact& contact) {
    if (!is_penguin(contact)) return;
    if (monster) monster->Attack();
    take_away(object());
}

void PA_MonsterBlock::on_created() {
    BlockMonster->set_active(false);
}

void PA_MonsterBlock::on_trigger_enter(const Contact& contact) {
    // The check of enabled() makes this work once, even if another contact is reported after the
    // component has been switched off.
    if (!is_penguin(contact) || !enabled()) return;
    if (isSurprise) PA_SoundManager::PlaySfx(soundShowUp);
    BlockMonster->set_active(true);
    if (BlockEyes) BlockEyes->set_active(false);
    need<BoxCollider2>().set_enabled(false);
    set_enabled(false);
}

void PA_MonsterEyes::on_started() {
    rend = need<Sprite>();
    run(Open());
}

// Waits with the eyes shown, hides them and hands over to Close(), which does the reverse. With
// the default times one round takes 1 + 0.3 = 1.3 seconds.
Sequence PA_MonsterEyes::Open() {
    co_await seconds(open);
    rend->set_enabled(false);
    run(Close());
}

Sequence PA_MonsterEyes::Close() {
    co_await seconds(close);
    rend->set_enabled(true);
    run(Open());
}

void PA_MonsterPipe::on_contact_enter(const Contact& contact) {
    if (is_penguin(contact)) PA_GameManager::Instance()->GameOver();
}

void PA_EnemyBullet::on_fixed_step() {
    // Set anew in each step, so gravity or a knock can't build up. caught() sets isStop, which
    // holds the bullet where it met the penguin.
    need<Body2>().set_velocity(isStop ? vec2(0) : vec2(transform().right()) * -speed / Time::fixed_step());
}

void PA_EnemyBullet::on_frame() {
    const Camera* camera = Camera::main();
    if (!camera) return;
    const float away = std::abs(transform().position().x - camera->transform().position().x);
    const bool visible = away < camera->half_extent().x + 0.5f;
    // A bullet may start outside the picture, so it goes only after it has been in view once. The
    // 0.5 beyond the edge lets it leave completely.
    if (seen_ && !visible) destroy(object());
    seen_ = seen_ || visible;
}

void PA_Bullet::on_contact_enter(const Contact& contact) {
    // Several contacts can arrive before the bullet is gone; only the first one counts.
    if (std::exchange(spent_, true)) return;
    if (contact.other.tag() == tags::monster) {
        PA_SoundManager::PlaySfx(soundHit);
        show_defeat(contact.other.transform().position());
        take_away(contact.other);
    } else {
        PA_SoundManager::PlaySfx(soundMiss);
        show_snow(transform().position());
    }
    take_away(object());
}

void PA_Boss::on_started() {
    player = first_of<PA_PlayerController>();
    run(Attack(next_time()));
}

float PA_Boss::next_time() const {
    return Random::real(minAttackTime, maxAttackTime);
}

// Each drop starts the next wait. If the game isn't being played when a wait ends, the chain stops
// and nothing here starts it again.
Sequence PA_Boss::Attack(float time) {
    co_await seconds(time);
    if (PA_GameManager::CurrentState() != GameState::Playing) co_return;
    PA_SoundManager::PlaySfx(soundDrop);
    need<Animator>().trigger("Drop");
    // Monsters holds functions that build a monster at a given place; the list must not be empty.
    Random::pick(Monsters)(vec2(dropMonsterPoint->transform().position()));
    run(Attack(next_time()));
}

void PA_Boss::on_frame() {
    const vec2 way(player->transform().position() - eyes->transform().position());
    eyes->transform().set_degrees({0, 0, degrees_towards(way)});
}

void PA_Boss::on_fixed_step() {
    vec3 place = transform().position();
    // Covers 0.3 of the remaining distance in each fixed step: 10 units behind becomes 7, then
    // 4.9. Height and depth stay as they are.
    place.x += (player->transform().position().x + offsetPlayer - place.x) * 0.3f;
    transform().set_position(place);
}

void PA_DestroyFalling::on_trigger_enter(const Contact& contact) {
    if (!is_penguin(contact)) return destroy(contact.other);
    log_info("GAMEOVER");
    PA_SoundManager::PlaySfx(soundWater);
    show_splash(contact.other.transform().position());
    PA_GameManager::Instance()->GameOver();
    // Switched off and not destroyed, since the boss and the camera go on reading the penguin's
    // position.
    contact.other.set_active(false);
}

}  // namespace vt::penguin
