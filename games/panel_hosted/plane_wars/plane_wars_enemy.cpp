#include <algorithm>
#include <cmath>

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/panel_hosted/plane_wars/plane_wars_manager.h"
#include "hub/game.h"

namespace vt::plane_wars {
namespace {

constexpr float margin = 1;  // that enemies keep from the sides
constexpr float above = 1;   // so far above the view they begin at least
constexpr float boss_height = 2;
constexpr int stars_of_a_boss = 5;
constexpr float aim_seconds = 0.5f;  // it swells before it shoots
constexpr float clear = 1.8f;        // that enemies keep from the player's column while a run is calm
constexpr float first_shot = 0.6f;   // seconds after a hunter has come into view
constexpr float weave = 1.5f;        // units a second, to both sides by turns
constexpr float creep = 0.7f;        // units a second, towards the player's column

/// From a boss that won't last much longer.
void smoke(vec3 place) {
    throw_particles(place, 2,
                    {.life = {0.5f, 1},
                     .speed = {0.3f, 1},
                     .size = {0.2f, 0.35f},
                     .end_size = 1.8f,
                     .color = Color(0.9f, 0.92f, 1, 0.8f),
                     .end_color = Color(0.9f, 0.92f, 1, 0),
                     .area = {1, 0.8f, 0},
                     .gravity = {0, 1.5f, 0}});
}

}  // namespace

void PlaneWars_Enemy::on_enabled() {
    const float side = gameManager->half_view().x - margin;
    timer = 0;
    if (kind->boss()) {
        vector = Random::chance(0.5f) ? 1.0f : -1.0f;
        transform().set_position({Random::real(-side, side), boss_height, 0});
        for (int tries = 0; tries < 20 && neighbour(); ++tries)
            transform().set_position({Random::real(-side, side), boss_height, 0});
        transform().set_local_scale(0.1f);
        scale_to(object(), 1, 0.6f).ease(ease::out_back);
        hub::play("Warning", 0.7f);
        gameManager->announce("大怪来了！");
    } else {
        if (squad_ < 0)
            enter(side);
        else
            timer = Random::real(0, kind->Timer - first_shot);
        object().need<BoxCollider2>().set_enabled(false);
    }
    // A new one begins with the hit points of its kind; from its second life on they count the difficulty.
    bloom = (Bloom ? Bloom : kind->Bloom) + extra_;
    full = bloom;
    show_gauge();
}

void PlaneWars_Enemy::on_disabled() {
    squad_ = -1;
    extra_ = 0;
}

/// Somewhere above the view; a hunter above the player.
void PlaneWars_Enemy::enter(float side) {
    const float top = gameManager->half_view().y;
    const bool hunts = gameManager->hunts(*kind);
    const float player = gameManager->planeWars->transform().position().x;
    float x = hunts ? player : Random::real(-side, side);
    if (gameManager->calm() && std::abs(x - player) < clear) x += x < player ? -clear : clear;
    if (hunts) timer = kind->Timer - first_shot;
    transform().set_position({std::clamp(x, -side, side), Random::real(top + above, 2 * top), 0});
}

void PlaneWars_Enemy::join(int squad, int rank, int extra_bloom) {
    squad_ = squad;
    rank_ = rank;
    extra_ = extra_bloom;
}

void PlaneWars_Enemy::on_started() {
    show_layers(object(), kind->skin(Random::range(0, kind->skins)));
    const Level& level = level_of(gameManager->difficulty());
    Bloom = kind->Bloom * level.toughness;
    Speed = kind->Speed * level.speed;
}

void PlaneWars_Enemy::on_frame() {
    if (!gameManager->running()) return;
    if (kind->boss())
        sweep();
    else
        fly();
    if (kind->Timer == 0 || !object().active_self() || transform().position().y >= gameManager->half_view().y)
        return;
    const float before = std::exchange(timer, timer + Time::step());
    const float takes_aim = kind->Timer - aim_seconds;
    if (before < takes_aim && timer >= takes_aim) punch_scale(object(), 0.2f, aim_seconds);
    if (timer < kind->Timer) return;
    timer = 0;
    // A boss flies low: its bullets start at its back, so that there is time to see them.
    const vec3 muzzle = transform().position() + vec3(0, kind->boss() ? 0.8f : -kind->width / 2, 0);
    const bool aims = squad_ >= 0 || gameManager->planeWars->rests();
    gameManager->BulletFire(muzzle, kind->bullet, aims ? gameManager->aim(muzzle) : 0);
}

void PlaneWars_Enemy::fly() {
    vec3 place = transform().position();
    const float top = gameManager->half_view().y;
    if (squad_ >= 0) {
        place = vec3(gameManager->waves->place(squad_, rank_), 0);
    } else {
        place.y -= gameManager->pace(place.y, kind->width / 2, Speed) * Time::step();
        place.x += aside(place) * Time::step();
    }
    transform().set_position(place);
    // Nobody is shot down before he is seen.
    if (place.y < top - bar_height - kind->width / 2) object().need<BoxCollider2>().set_enabled(true);
    if (place.y < -top - kind->width / 2) object().set_active(false);
}

/// The first kind flies straight, the second winds its way down, the third comes for the player.
float PlaneWars_Enemy::aside(vec3 place) const {
    if (gameManager->calm()) return 0;
    if (kind->type == PlaneWars_EnemyType::Enemy_2) return weave * std::cos(1.4f * place.y);
    if (kind->type != PlaneWars_EnemyType::Enemy_3) return 0;
    const float way = gameManager->planeWars->transform().position().x - place.x;
    return std::clamp(way, -creep, creep);
}

/// Another boss that this one would cover.
const PlaneWars_Enemy* PlaneWars_Enemy::neighbour() const {
    for (const Pool& pool : gameManager->enemies)
        for (Object* each : pool.taken()) {
            const PlaneWars_Enemy& other = each->need<PlaneWars_Enemy>();
            const float apart = std::abs(other.transform().position().x - transform().position().x);
            if (&other != this && other.kind->boss() && apart < (kind->width + other.kind->width) / 2)
                return &other;
        }
    return nullptr;
}

/// From side to side; at an edge it turns inwards, and from another boss away.
void PlaneWars_Enemy::sweep() {
    const vec3 place = transform().position() - vec3(vector * Speed * Time::step(), 0, 0);
    transform().set_position(place);
    const float edge = gameManager->half_view().x;
    if (const PlaneWars_Enemy* other = neighbour())
        vector = other->transform().position().x > place.x ? 1.0f : -1.0f;
    if (place.x < -edge) vector = -1;
    if (place.x > edge) vector = 1;
}

void PlaneWars_Enemy::on_trigger_enter(const Contact& contact) {
    const PlaneWars_Bullet* bullet = contact.other.get<PlaneWars_Bullet>();
    if (!bullet || bullet->type != PlaneWars_BullettType::PlayerBullet || !contact.other.active_self())
        return;
    contact.other.set_active(false);
    throw_particles(contact.other.transform().position() + vec3(0, 0.3f, 0), 5,
                    {.life = {0.15f, 0.35f},
                     .speed = {2, 5},
                     .size = {0.1f, 0.24f},
                     .colors = {Color::white, look::spark},
                     .direction = -90,
                     .spread = 150});
    if (bloom > 0) take_hit(bullet->power);
}

void PlaneWars_Enemy::show_gauge() {
    if (!gauge) return;
    gauge->transform().set_local_scale(
        {static_cast<float>(std::max(bloom, 0)) / static_cast<float>(full), 1, 1});
}

void PlaneWars_Enemy::take_hit(int power) {
    const vec3 place = transform().position();
    bloom -= power;
    show_gauge();
    if (bloom > 0) {
        hub::play("HitMetal", 0.5f);
        punch_scale(object(), 0.08f, 0.12f);
        if (kind->boss() && bloom <= full / 2) smoke(place);
        return;
    }
    gameManager->AddScore(kind->Score, place);
    gameManager->TransBoom(place, kind->width);
    gameManager->stars->drop(place, kind->boss() ? stars_of_a_boss : 1);
    if (kind->boss()) ui::celebrate(*gameManager->canvas);
    if (squad_ >= 0) gameManager->waves->shot_down(squad_, place);
    object().set_active(false);
}

}  // namespace vt::plane_wars
