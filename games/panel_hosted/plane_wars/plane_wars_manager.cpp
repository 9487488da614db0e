#include "games/panel_hosted/plane_wars/plane_wars_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "engine/physics/contact.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/gesture.h"
#include "games/common/rim.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::plane_wars {
namespace {

constexpr float margin = 0.7f;  // that enemies keep from the sides
constexpr float above = 1;      // so far above the view they begin at least
constexpr float boss_height = 2;
constexpr int stars_of_a_boss = 5;
constexpr float aim_seconds = 0.5f;  // it swells before it shoots
constexpr float clear = 1.5f;        // that enemies keep from the player's column while a run is calm
constexpr float first_shot = 0.6f;   // seconds after a hunter has come into view
constexpr float arrival = 3;         // from so far below the player's plane comes
constexpr float bar = 1.3f;          // lies over the upper edge
constexpr float hurry = 5;           // more units a second for each unit above its lower edge
constexpr int hits_of_a_blast = 3;   // for a boss
constexpr float field = 8;           // on long phones they keep so near to the middle
constexpr Rims rims = {"rim_clouds", "rim_dusk", "rim_storm"};

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("plane_wars", name);
}

void show_layers(Object& plane, const std::string& name) {
    plane.at("Enemy1").need<Sprite>().picture = picture(name + "_body");
    plane.at("Enemy2").need<Sprite>().picture = picture(name + "_wings");
}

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

const std::vector<Kind>& kinds() {
    using Type = PlaneWars_EnemyType;
    using Bullet = PlaneWars_BullettType;
    static const std::vector<Kind> all = {
        {Type::Enemy_1, Bullet::None, 1.2f, 1, 10, 0, 1.3f, 2, 1, 4},
        {Type::Enemy_2, Bullet::EnemyBullet, 1.8f, 1, 20, 6, 1.4f, 2, 2, 8},
        {Type::Enemy_3, Bullet::EnemyBullet, 1.1f, 5, 50, 5.5f, 1.8f, 2, 3, 15},
        {Type::Boss_1, Bullet::BossBullet, 1.4f, 5, 200, 3.5f, 2.7f, 1, 15, 30},
        {Type::Boss_2, Bullet::BossBullet, 1.8f, 12, 500, 2.6f, 3.3f, 1, 60, 90}};
    return all;
}

std::string Kind::skin(int number) const {
    const int kind = static_cast<int>(type);
    if (boss()) return "boss_" + std::to_string(kind - static_cast<int>(PlaneWars_EnemyType::Enemy_3));
    return "enemy_" + std::to_string(kind) + "_" + std::to_string(number);
}

const Level& level_of(int difficulty) {
    static const Level levels[] = {
        {1, 1, {0}, 0, 16}, {2, 1.5f, {-0.6f, 0.6f}, 0.4f, 9}, {3, 2, {0, -0.9f, 0.9f}, 0.8f, 5}};
    return levels[difficulty == 1 || difficulty == 2 ? difficulty : 0];
}

void PlaneWars_Enemy::on_enabled() {
    const vec2 half = gameManager->half_view();
    const float side = std::min(half.x - margin, field);
    if (kind->boss()) {
        vector = Random::chance(0.5f) ? 1.0f : -1.0f;
        transform().set_position({Random::real(-side, side), boss_height, 0});
        for (int tries = 0; tries < 20 && neighbour(); ++tries)
            transform().set_position({Random::real(-side, side), boss_height, 0});
        transform().set_local_scale(0.1f);
        scale_to(object(), 1, 0.6f).ease(ease::out_back);
        hub::play("Warning", 0.7f);
        raise_word({0, half.y - bar - 0.5f, 0}, "大怪来了！", {.size = 0.8f, .way = {0, 0}, .seconds = 1.4f});
    } else {
        const bool hunts = gameManager->hunts(*kind);
        const float player = gameManager->planeWars->transform().position().x;
        float x = hunts ? player : Random::real(-side, side);
        if (gameManager->calm() && std::abs(x - player) < clear) x += x < player ? -clear : clear;
        timer = hunts ? kind->Timer - first_shot : 0;
        transform().set_position({std::clamp(x, -side, side), Random::real(half.y + above, 2 * half.y), 0});
        object().need<BoxCollider2>().set_enabled(false);
    }
    // A new one begins with the hit points of its kind; from its second life on they count the difficulty.
    bloom = Bloom ? Bloom : kind->Bloom;
    full = bloom;
    show_gauge();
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
    gameManager->BulletFire(transform().position() - vec3(0, kind->width / 2, 0), kind->bullet);
}

void PlaneWars_Enemy::fly() {
    const float pace = gameManager->pace(transform().position().y, kind->width / 2, Speed);
    transform().set_position(transform().position() - vec3(0, pace * Time::step(), 0));
    // Nobody is shot down before he is seen.
    if (transform().position().y < gameManager->half_view().y - bar - kind->width / 2)
        object().need<BoxCollider2>().set_enabled(true);
    if (transform().position().y < -gameManager->half_view().y - kind->width / 2) object().set_active(false);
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
    if (bloom > 0) take_hit();
}

void PlaneWars_Enemy::show_gauge() {
    if (!gauge) return;
    gauge->transform().set_local_scale({static_cast<float>(bloom) / static_cast<float>(full), 1, 1});
}

void PlaneWars_Enemy::take_hit() {
    const vec3 place = transform().position();
    --bloom;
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
    object().set_active(false);
}

void PlaneWars_Player::StartInit(int difficulty) {
    log_info(std::to_string(difficulty));
    show_layers(object(), "player_" + std::to_string(difficulty));
}

void PlaneWars_Player::on_frame() {
    if (!gameManager->running() || Time::scale() == 0) return;
    steer();
    timer += Time::step();
    if (timer < FireSpeed) return;
    timer = 0;
    for (const float gun : level_of(gameManager->difficulty()).guns)
        gameManager->BulletFire(transform().position() + vec3(gun, 0.7f, 0),
                                PlaneWars_BullettType::PlayerBullet);
    hub::play("Shot", 0.25f);
}

/// Follows the finger, and leans into the curve.
void PlaneWars_Player::steer() {
    float way = 0;
    if (const Pointer& pointer = Input::pointer(); pointer.down) {
        const vec3 place = transform().position();
        gameManager->steered();
        way = Camera::main()->to_world(pointer.position).x - place.x;
        const float share = std::clamp(smoothing * Time::step(), 0.0f, 1.0f);
        transform().set_position({place.x + way * share, place.y, place.z});
    }
    const float goal = std::clamp(way * -12, -25.0f, 25.0f);
    lean += (goal - lean) * std::min(1.0f, 12 * Time::step());
    transform().set_local_degrees({0, 0, lean});
}

void PlaneWars_Player::on_trigger_enter(const Contact& contact) {
    const PlaneWars_Bullet* bullet = contact.other.get<PlaneWars_Bullet>();
    if (!gameManager->running() || (bullet && bullet->type == PlaneWars_BullettType::PlayerBullet)) return;
    gameManager->mark(contact.other);
    gameManager->TransBoom(contact.other.transform().position(), 1);
    gameManager->TransBoom(transform().position(), 1.6f);
    contact.other.set_active(false);
    object().set_active(false);
    gameManager->GameOver();
    log_info("游戏结束");
}

void PlaneWars_Bullet::on_frame() {
    const bool up = type == PlaneWars_BullettType::PlayerBullet;
    const float way = gameManager->BulletFlySpeed * Time::step();
    transform().set_position(transform().position() + vec3(0, up ? way : -way, 0));
    if (std::abs(transform().position().y) > gameManager->half_view().y + 1) object().set_active(false);
}

void PlaneWars_GameManager::on_started() {
    half_ = Camera::main()->half_extent();
    show_rim(*BgSpriteRenderer, rims, 0);
    for (std::size_t i = 0; i < kinds().size(); ++i)
        delay(
            "Creat" + std::to_string(i), kinds()[i].first,
            [this, i] {
                if (IsStartGame) enemies[i].take(vec3(0));
            },
            kinds()[i].every);
    mainBase->MyDelegate.push_back([this] { StartGame(); });
    gameBase->SetValueText(0, "0", true);
}

void PlaneWars_GameManager::StartGame() {
    difficulty_ = StartChoice::get("PlaneWars", StartChoice::difficulty);
    show_rim(*BgSpriteRenderer, rims, difficulty_);
    planeWars->StartInit(difficulty_);
    planeWars->object().set_active(true);
    Transform& plane = planeWars->transform();
    const float height = plane.local_position().y;
    plane.set_local_position({0, height - arrival, 0});
    move_y_to(planeWars->object(), height, 0.6f).ease(ease::out_back);
    IsStartGame = true;
    started_ = Time::now();
    stars->begin();
    sky->begin();
    constexpr float way = 3;
    const vec2 from = place_on(*canvas, {0, height, 0}), to = place_on(*canvas, {way, height, 0});
    hint_ = show_hand(*canvas, Gesture::drag, from, to);
}

void PlaneWars_GameManager::steered() {
    if (hint_) destroy(*hint_);
}

void PlaneWars_GameManager::BulletFire(vec3 place, PlaneWars_BullettType type) {
    bullets[static_cast<std::size_t>(type)].take(place);
}

void PlaneWars_GameManager::AddScore(int score, vec3 place) {
    if (!IsStartGame) return;  // the result is told already
    Score += score;
    gameBase->SetValueText(0, std::to_string(Score), true);
    place.y = std::min(place.y, half_.y - bar - 1.5f);  // it rises, but not below the bar
    raise_word(place, "+" + std::to_string(score), {.size = score < 100 ? 0.5f : 0.8f});
}

void PlaneWars_GameManager::TransBoom(vec3 place, float size) {
    hub::play(size > 2 ? "ExplosionBig" : "ExplosionSmall", 0.8f);
    if (size > 1.5f) shake(Camera::main()->object(), 0.06f * size, 0.4f);
    throw_particles(place, 10 + static_cast<int>(14 * size),
                    {.life = {0.4f, 0.9f},
                     .speed = {1.5f * size, 5 * size},
                     .size = {0.16f * size, 0.42f * size},
                     .colors = {look::spark, Color::hex(0xff8a3d), Color::white, Color::hex(0x9aa5bd)},
                     .gravity = vec3(0),
                     .drag = 3});
}

void PlaneWars_GameManager::mark(const Object& culprit) {
    Object& left = Object::make("Culprit");
    left.transform().set_position(culprit.transform().position());
    float width = 0;
    const auto copy = [&](const Sprite* sprite) {
        if (!sprite) return;
        width = std::max(width, sprite->size.x);
        add_sprite(left, "Picture", {0, 0}, sprite->picture, sprite->size.x, sprite->order_in_layer + 20);
    };
    copy(culprit.get<Sprite>());
    for (const char* layer : {"Enemy2", "Enemy1"})
        if (const Object* part = culprit.find(layer)) copy(part->get<Sprite>());
    add_sprite(left, "Ring", {0, 0}, picture("culprit"), width + 0.9f, 40);
    punch_scale(left, 0.3f, 0.5f);
}

void PlaneWars_GameManager::blast() {
    hub::play("ExplosionBig");
    shake(Camera::main()->object(), 0.2f, 0.5f);
    for (const Pool& pool : enemies)
        for (Object* each : pool.taken()) {
            if (each->transform().position().y > half_.y) continue;
            PlaneWars_Enemy& enemy = each->need<PlaneWars_Enemy>();
            for (int hit = 0; hit < hits_of_a_blast && each->active_self(); ++hit) enemy.take_hit();
        }
}

bool PlaneWars_GameManager::calm() const {
    return Time::now() < started_ + level_of(difficulty_).calm;
}

bool PlaneWars_GameManager::hunts(const Kind& kind) {
    if (kind.boss() || calm()) return false;
    if (kind.type == PlaneWars_EnemyType::Enemy_3)
        return ++gunners_ % 2 == 0 || (difficulty_ > 0 && gunners_ > 1);
    return Random::chance(level_of(difficulty_).hunters);
}

float PlaneWars_GameManager::pace(float height, float half_size, float speed) const {
    return speed + hurry * std::max(0.0f, height - (half_.y - bar - half_size));
}

void PlaneWars_GameManager::GameOver() {
    if (!std::exchange(IsStartGame, false)) return;
    hub::play("Lose");
    settlement->ended(Score);
}

}  // namespace vt::plane_wars
