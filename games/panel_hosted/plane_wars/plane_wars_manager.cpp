/*
 * Runs a round of the plane game: timers take enemies from their pools, bullets come from pools by
 * type, and hits come back here as score, explosions and the end. StartGame opens the round and
 * GameOver closes it; IsStartGame between them lets enemies appear and points count. The enemies
 * place and move themselves, but ask here whether to hunt, how fast to fall and where to aim. The
 * difficulty picks a row of levels that these answers draw on.
 */
#include "games/panel_hosted/plane_wars/plane_wars_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/gesture.h"
#include "games/common/notice.h"
#include "games/common/rim.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::plane_wars {
namespace {

constexpr float arrival = 3;        // from so far below the player's plane comes
// Brings enemies quickly through the space above the view and behind the bar; see pace().
constexpr float hurry = 5;          // more units a second for each unit above the bar's lower edge
constexpr int hits_of_a_blast = 8;  // for a boss
constexpr float near = 3.2f;        // what a broken shield takes with it
constexpr float slant = 0.45f;      // units that an aimed bullet goes aside while it falls one
constexpr Rims rims = {"rim_clouds", "rim_dusk", "rim_storm"};

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("plane_wars", name);
}

/// Gives `copy` what one sees of a plane or a bullet, so much further in front; the width of it.
float copy_picture(const Object& original, Object& copy, int forward) {
    float width = 0;
    // A missing sprite is skipped, so the same steps serve a bullet with one picture and a plane
    // made of layers. Adding the same number to the order of each part keeps the parts in order
    // among themselves.
    const auto add = [&](const Sprite* sprite) {
        if (!sprite) return;
        width = std::max(width, sprite->size.x);
        add_sprite(copy, "Picture", {0, 0}, sprite->picture, sprite->size.x,
                   sprite->order_in_layer + forward);
    };
    add(original.get<Sprite>());
    for (const char* layer : {"Enemy2", "Enemy1"})
        if (const Object* part = original.find(layer)) add(part->get<Sprite>());
    return width;
}

}  // namespace

void show_layers(Object& plane, const std::string& name) {
    // The plane must have both children, and each skin needs a picture for the body and one for
    // the wings.
    plane.at("Enemy1").need<Sprite>().picture = picture(name + "_body");
    plane.at("Enemy2").need<Sprite>().picture = picture(name + "_wings");
}

const std::vector<Kind>& kinds() {
    using Type = PlaneWars_EnemyType;
    using Bullet = PlaneWars_BullettType;
    // The position in this list is also the number of the pool in enemies, so the two must keep
    // the same order.
    static const std::vector<Kind> all = {
        {Type::Enemy_1, Bullet::None, 1.2f, 1, 10, 0, 1.7f, 2, 1, 4},
        {Type::Enemy_2, Bullet::EnemyBullet, 1.8f, 1, 20, 6, 1.8f, 2, 2, 8},
        {Type::Enemy_3, Bullet::EnemyBullet, 1.1f, 5, 50, 5.5f, 2.3f, 2, 3, 15},
        {Type::Boss_1, Bullet::BossBullet, 1.4f, 20, 200, 3, 3.2f, 1, 15, 30},
        {Type::Boss_2, Bullet::BossBullet, 1.8f, 60, 500, 2.4f, 3.8f, 1, 60, 90}};
    return all;
}

std::string Kind::skin(int number) const {
    const int kind = static_cast<int>(type);
    // Bosses are numbered from the type after Enemy_3, which gives "boss_1"; the skin number isn't
    // used for them.
    if (boss()) return "boss_" + std::to_string(kind - static_cast<int>(PlaneWars_EnemyType::Enemy_3));
    return "enemy_" + std::to_string(kind) + "_" + std::to_string(number);
}

const Level& level_of(int difficulty) {
    static const Level levels[] = {{1, 1, 0, 0, 16, 24, 4, 11, 13, 1.3f, 0.19f, 4},
                                   {2, 1.5f, 1, 0.3f, 9, 34, 4, 8, 11, 1.65f, 0.13f, 3},
                                   {3, 2, 2, 0.6f, 5, 60, 6, 5, 7.5f, 2.1f, 0.16f, 2}};
    // Anything but 1 or 2 falls back to the first row, so a difficulty of -1 or 3 can't reach
    // outside the table.
    return levels[difficulty == 1 || difficulty == 2 ? difficulty : 0];
}

void PlaneWars_GameManager::on_started() {
    half_ = Camera::main()->half_extent();
    show_rim(*BgSpriteRenderer, rims, 0);
    // The timers count from here and not from StartGame. While no round is on they run out without
    // taking an enemy.
    for (std::size_t i = 0; i < kinds().size(); ++i)
        delay(
            "Creat" + std::to_string(i), kinds()[i].first,
            [this, i] {
                // The place doesn't matter: an enemy finds its own when it is enabled.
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
    // Read before the plane is moved down, as it is the height that the plane rises back to.
    const float height = plane.local_position().y;
    plane.set_local_position({0, height - arrival, 0});
    move_y_to(planeWars->object(), height, 0.6f).ease(ease::out_back);
    IsStartGame = true;
    // The calm at the beginning of a run is measured from this moment.
    started_ = Time::now();
    planeWars->protect();
    stars->begin();
    sky->begin();
    waves->begin();
    constexpr float way = 3;
    // Uses the height where the plane will end up, since it is still 3 units lower now. The hand
    // drags 3 units to the right.
    const vec2 from = place_on(*canvas, {0, height, 0}), to = place_on(*canvas, {way, height, 0});
    hint_ = show_hand(*canvas, Gesture::drag, from, to);
}

void PlaneWars_GameManager::steered() {
    if (hint_) destroy(*hint_);
}

void PlaneWars_GameManager::BulletFire(vec3 place, PlaneWars_BullettType type, float drift) {
    // The value of the type is the number of the pool. The drift is set at each take, so that a
    // bullet used again doesn't keep its last one.
    bullets[static_cast<std::size_t>(type)].take(
        place, [&](Object& bullet) { bullet.need<PlaneWars_Bullet>().drift = drift; });
}

float PlaneWars_GameManager::aim(vec3 from) const {
    const vec3 way = planeWars->transform().position() - from;
    // Sideways units for each unit of fall: a plane 6 below and 1.5 to the right gives 0.25; 4
    // below and 3 to the right would be 0.75 and is cut to 0.45. Taking at least 1 for the fall
    // avoids a division by zero, and a reversed direction when the plane is higher than the
    // muzzle.
    return std::clamp(way.x / std::max(1.0f, -way.y), -slant, slant);
}

void PlaneWars_GameManager::shoot(vec3 place, const Gun& gun) {
    const Guns& guns = planeWars->guns();
    bullets[static_cast<std::size_t>(PlaneWars_BullettType::PlayerBullet)].take(place, [&](Object& shot) {
        // Everything that depends on the gun is written anew for each shot, because the pool hands
        // out shots that an earlier set of guns may have fired.
        Sprite& sprite = shot.need<Sprite>();
        sprite.picture = picture(guns.shot);
        sprite.size = {guns.width, 0};
        sprite.tint = Color(1, 1, 1, 0.9f);  // less to be seen than what comes down
        // Narrow shots get a wider box than their picture: 0.34 would give 0.27 and is raised to
        // 0.4, while a wave of 1.15 gets 0.92.
        shot.need<BoxCollider2>().size = vec2(std::max(0.4f, guns.width * 0.8f), 0.4f);
        PlaneWars_Bullet& bullet = shot.need<PlaneWars_Bullet>();
        bullet.power = guns.power;
        bullet.drift = gun.drift;
    });
}

void PlaneWars_GameManager::announce(const std::string& words) {
    show_notice(gameBase->object(), words, 2.2f);
}

void PlaneWars_GameManager::AddScore(int score, vec3 place) {
    if (!IsStartGame) return;  // the result is told already
    Score += score;
    gameBase->SetValueText(0, std::to_string(Score), true);
    place.y = std::min(place.y, half_.y - bar_height - 1.5f);  // it rises, but not below the bar
    raise_word(place, "+" + std::to_string(score), {.size = score < 100 ? 0.5f : 0.8f});
}

void PlaneWars_GameManager::TransBoom(vec3 place, float size) {
    hub::play(size > 2 ? "ExplosionBig" : "ExplosionSmall", 0.8f);
    // Sound and shaking have different limits: a size of 2 shakes the camera by 0.12 but still has
    // the small sound, and throws 38 pieces.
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
    const vec3 plane = planeWars->transform().position(), place = culprit.transform().position();
    // Both pictures are objects of their own, so they stay in view whatever becomes of the plane
    // and the culprit.
    Object& hit = Object::make("HitPlane");
    hit.transform().set_position(plane);
    copy_picture(planeWars->object(), hit, 0);
    hit.transform().set_local_degrees({0, 0, place.x > plane.x ? 20 : -20});

    Object& left = Object::make("Culprit");
    left.transform().set_position(place);
    // Drawn 20 layers further forward than the original, and the ring at 40.
    const float width = copy_picture(culprit, left, 20);
    add_sprite(left, "Ring", {0, 0}, picture("culprit"), width + 0.9f, 40);
    punch_scale(left, 0.3f, 0.5f);
    // Whatever carries no PlaneWars_Bullet is told as a collision with an enemy.
    const bool shot = culprit.get<PlaneWars_Bullet>();
    const float side = half_.x - 2.5f;
    // Kept 2.5 units from the sides, so that the words have room when the culprit is at the edge.
    const vec3 above = {std::clamp(place.x, -side, side), place.y + width / 2 + 0.9f, 0};
    raise_word(above, shot ? "被火球打中了！" : "撞上敌机了！", {.size = 0.6f, .way = {0, 0}, .seconds = 3});
}

void PlaneWars_GameManager::blast() {
    hub::play("ExplosionBig");
    shake(Camera::main()->object(), 0.2f, 0.5f);
    for (const Pool& pool : enemies)
        for (Object* each : pool.taken()) {
            // Enemies that wait above the view are spared.
            if (each->transform().position().y > half_.y) continue;
            // Goes through take_hit, so score, stars and explosions come as from a shot. An enemy
            // with more than 8 points left survives, whether a boss or not.
            each->need<PlaneWars_Enemy>().take_hit(hits_of_a_blast);
        }
}

void PlaneWars_GameManager::clear_around(vec3 place) {
    shake(Camera::main()->object(), 0.15f, 0.4f);
    // Enemy bullets go from the whole view, not just from around the place; the player's own shots
    // stay. The distance below counts for enemies alone, from middle to middle, and bosses are
    // left out.
    for (const auto type : {PlaneWars_BullettType::EnemyBullet, PlaneWars_BullettType::BossBullet})
        bullets[static_cast<std::size_t>(type)].free_all();
    for (const Pool& pool : enemies)
        for (Object* each : pool.taken())
            if (!each->need<PlaneWars_Enemy>().kind->boss() &&
                glm::distance(each->transform().position(), place) < near)
                each->need<PlaneWars_Enemy>().take_hit(hits_of_a_blast);
}

bool PlaneWars_GameManager::calm() const {
    return Time::now() < started_ + level_of(difficulty_).calm;
}

bool PlaneWars_GameManager::hunts(const Kind& kind) {
    // Has to come first: during the calm nobody hunts, not even when the plane rests, and gunners_
    // isn't counted up.
    if (kind.boss() || calm()) return false;
    if (planeWars->rests()) return true;
    // Asking changes the count, so ask once for each enemy that enters. An even count hunts at any
    // difficulty; an odd one hunts above difficulty 0, except for 1. So 1 doesn't, 2 does, and 3
    // does on the harder levels.
    if (kind.type == PlaneWars_EnemyType::Enemy_3)
        return ++gunners_ % 2 == 0 || (difficulty_ > 0 && gunners_ > 1);
    return Random::chance(level_of(difficulty_).hunters);
}

float PlaneWars_GameManager::pace(float height, float half_size, float speed) const {
    // An enemy 2 units above the point where it clears the bar, with a speed of 1.8, falls at
    // 11.8; from that point down it keeps to its own speed.
    return speed + hurry * std::max(0.0f, height - (half_.y - bar_height - half_size));
}

void PlaneWars_GameManager::GameOver() {
    // The first call alone gets past this, so several hits at once tell the result once. Clearing
    // the flag also stops new enemies and further score.
    if (!std::exchange(IsStartGame, false)) return;
    hub::play("Lose");
    settlement->ended(Score);
}

}  // namespace vt::plane_wars
