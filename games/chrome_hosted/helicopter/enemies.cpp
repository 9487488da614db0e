/*
 * Gives enemies their flight, fire, hit points and end. The base class glides in from the right to
 * a target, then fires until the game is over; its defeat wins the level. Soldiers, cars and
 * towers share one class, told apart by tag: they fire one burst, leave on the left and only add
 * to the score. The normal boss adds rockets and a dance, and in the last two levels its defeat
 * may open the way to another boss instead. Since objects are reused, on_enabled sets everything
 * back for each new appearance.
 */
#include "games/chrome_hosted/helicopter/enemies.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/chrome_hosted/helicopter/bullet.h"
#include "games/chrome_hosted/helicopter/const.h"
#include "games/chrome_hosted/helicopter/controller.h"
#include "games/chrome_hosted/helicopter/field.h"
#include "games/chrome_hosted/helicopter/sounds.h"

namespace vt::helicopter {
namespace {

// The glide slows down towards its target, so being this close counts as arrived.
constexpr float near_enough = 0.1f;
constexpr double between_bursts = 2;
constexpr double between_rocket_bursts = 1.5;  // and the time between two shots

void flash(vec3 place) {
    throw_particles(place, 1,
                    {.life = 0.14f,
                     .speed = 0,
                     .size = 0.9f,
                     .color = Color::hex(0xfff6c8),
                     .end_color = Color::hex(0xff9a3c).with_alpha(0),
                     .gravity = vec3(0)});
}

}  // namespace

void Helicopter_Enemy::on_created() {
    // Remembered once, because HP is used up in each life and filled again from this in
    // on_enabled.
    originalHP = HP;
}

void Helicopter_Enemy::on_enabled() {
    HP = originalHP;
    show_hit_points();
    firstStage = true;
    currentVelocity = vec3(0);
    // Takes the height from the present position, so a class that moves the enemy must do so
    // before calling this.
    firstTargetPos = {Field::now().right - width / 2, transform().position().y, 0};
}

void Helicopter_Enemy::on_frame() {
    if (approach()) begin_fire();
}

// True in one frame only, the one in which the enemy arrives, so begin_fire runs once for each
// appearance. Only the distance along x counts.
bool Helicopter_Enemy::approach() {
    if (!firstStage) return false;
    transform().set_position(
        smooth_damp(transform().position(), firstTargetPos, currentVelocity, smoothTime, Time::step()));
    firstStage = transform().position().x - firstTargetPos.x >= near_enough;
    return !firstStage;
}

// Each fire point gets its own sequence, so the three fire side by side.
void Helicopter_Enemy::begin_fire() {
    for (const char* point : {"FirePoint1", "FirePoint2", "FirePoint3"})
        run(Shoot(object().at(point)), point);
}

void Helicopter_Enemy::fire_from(const Object& firePoint) const {
    const vec3 place = firePoint.transform().position();
    flash(place);
    game().enemyBullets.take(place);
}

Sequence Helicopter_Enemy::Shoot(Ref<Object> firePoint) {
    for (int shots = 1; !game().GameOver; ++shots) {
        Helicopter_SoundManager::play(Effect::enemyShootSpread);
        fire_from(*firePoint);
        // Counting from 1 puts the long pause after each full burst: with a bulletLimit of 3 it
        // follows shots 3, 6 and 9. The limit must not be 0, as it divides.
        co_await seconds(shots % bulletLimit == 0 ? between_bursts : fireRate);
    }
}

void Helicopter_Enemy::show_hit_points() {
    // The last hit may take HP below 0, and the bar must not turn over. The cast keeps the
    // division from being one of whole numbers.
    const float share = static_cast<float>(std::max(HP, 0)) / originalHP;
    object().at("Bar/Left").transform().set_local_scale({share, 1, 1});
}

void Helicopter_Enemy::on_trigger_enter(const Contact& touch) {
    Object& shot = touch.other;
    const bool by_player = shot.tag() == Helicopter_Const::PLAYER_BULLET_TAG ||
                           shot.tag() == Helicopter_Const::PLAYER_MINI_BULLET_TAG;
    // Several contacts may come in one step. A shot that has already hit is switched off and can't
    // hit again, and an enemy already destroyed can't be counted twice.
    if (!by_player || !shot.active_self() || !object().active()) return;
    Helicopter_SoundManager::play(Effect::shootHitEnemy);
    flash(shot.transform().position() + vec3(0.4f, 0, 0));
    punch_scale(object().at("Picture"), 0.07f, 0.12f);
    HP -= shot.need<Helicopter_BulletMove>().damage;
    shot.set_active(false);
    show_hit_points();
    if (HP >= 1) return;
    // Must be counted before be_destroyed, which may lead to Victory, where the count is compared
    // with enemyAmount.
    ++game().KilledEnemy;
    game().explode(transform().position(), std::max(width / 2, 1.0f));
    game().SpawnBounty(amountOfCoin, transform().position());
    be_destroyed();
}

// Beating this enemy wins the level; the derived classes replace this where it should not. The
// bonus goes in before Victory, so the final score has it.
void Helicopter_Enemy::be_destroyed() {
    Helicopter_SoundManager::play(Effect::enemyMediumExplode);
    game().BossBonus += bonus;
    game().UpdateScore();
    game().Victory();
    object().set_active(false);
}

void Helicopter_EnemySoldier::on_created() {
    Helicopter_Enemy::on_created();
    // Remembered so that each new appearance begins from the same x, however far the last one
    // went.
    startPos = transform().position().x;
}

bool Helicopter_EnemySoldier::is_soldier() const {
    return object().tag() == Helicopter_Const::ENEMY_TAG;
}

void Helicopter_EnemySoldier::on_enabled() {
    // Soldiers come at a random height, the others keep theirs. It stands before the base call,
    // which takes the target's height from here.
    place_at(startPos, is_soldier() ? Random::real(minPosSpawn, maxPosSpawn) : transform().position().y);
    Helicopter_Enemy::on_enabled();
    secondStage = false;
    // Soldiers stop at a random x and fire from there. The others never glide in, so they fire as
    // soon as they appear.
    if (is_soldier())
        firstTargetPos.x = Random::real(firstPosition1, firstPosition2);
    else
        run(Shoot(), "Shoot");
}

void Helicopter_EnemySoldier::on_frame() {
    // A soldier goes through three stages: it glides in, stands for waitTimeBeforeMove, then
    // leaves to the left. Cars and towers move left from the start, and towers stop when the game
    // is over.
    if (is_soldier() && firstStage) return Helicopter_Enemy::on_frame();
    const bool stands = object().tag() == Helicopter_Const::BELVEDERE_TAG && game().GameOver;
    if ((is_soldier() && !secondStage) || stands) return;
    transform().move({-speed * Time::step(), 0, 0});
    // Switched off without being counted as killed, which frees it for the next spawn.
    if (transform().position().x <= Field::now().left() - outside()) object().set_active(false);
}

void Helicopter_EnemySoldier::begin_fire() {
    run(Shoot(), "Shoot");
    // Runs beside the shooting, so the soldier may leave before its burst is done.
    run(StartSecondStage(), "StartSecondStage");
}

Sequence Helicopter_EnemySoldier::StartSecondStage() {
    co_await seconds(waitTimeBeforeMove);
    secondStage = true;
}

Sequence Helicopter_EnemySoldier::Shoot() {
    Helicopter_SoundManager::play(bulletLimit == 1 ? Effect::enemyShootSinger : Effect::enemyShootSpread);
    for (int shots = 0; shots < bulletLimit && !game().GameOver; ++shots) {
        fire_from(object().at("FirePoint1"));
        co_await seconds(fireRate);
    }
}

void Helicopter_EnemySoldier::be_destroyed() {
    const bool tower = object().tag() == Helicopter_Const::BELVEDERE_TAG;
    Helicopter_SoundManager::play(tower ? Effect::explodeTower : Effect::enemySmallExplode);
    game().EnemyBonus += bonus;
    game().UpdateScore();
    object().set_active(false);
}

void Helicopter_NormalBoss::on_enabled() {
    anim->transform().set_local_position(vec3(0));  // where its last dance ended
    place_at(Field::now().right + outside(), transform().position().y);
    Helicopter_Enemy::on_enabled();
    // After the base call, which has just set its own target x.
    firstTargetPos.x = Field::now().right - outside();
}

void Helicopter_NormalBoss::begin_fire() {
    Helicopter_Enemy::begin_fire();
    run(ShootRocket(), "ShootRocket");
    anim->play("Dance");
}

Sequence Helicopter_NormalBoss::ShootRocket() {
    for (int shots = 1; !game().GameOver; ++shots) {
        Helicopter_SoundManager::play(Effect::enemyShootRocket);
        game().rockets.take(transform().position());
        // With a rocketLimit of 2, the pause after every second rocket is fireRate plus 1.5
        // seconds, and rocketFireRate otherwise.
        co_await seconds(shots % rocketLimit == 0 ? fireRate + between_rocket_bursts : rocketFireRate);
    }
}

/// The first of level 5 and all of level 6 only open the way to the next boss.
void Helicopter_NormalBoss::be_destroyed() {
    Object& parent = *object().parent();
    // In level 5 the first boss finds BossDead_1 unset and opens the way; the second finds it set
    // and wins the level.
    const bool opens_the_way = game().mapLevel == 6 || (game().mapLevel == 5 && !game().BossDead_1);
    if (!opens_the_way) {
        Helicopter_Enemy::be_destroyed();
    } else {
        // The flags go by order of defeat, not by boss: whichever falls first sets BossDead_1, the
        // other BossDead_2. The sequences in the controller wait for them.
        Helicopter_SoundManager::play(Effect::enemyMediumExplode);
        (game().BossDead_1 ? game().BossDead_2 : game().BossDead_1) = true;
    }
    // The parent is what send_boss switches on, so it must be off for the boss to be enabled
    // afresh next time.
    parent.set_active(false);
}

}  // namespace vt::helicopter
