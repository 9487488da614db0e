/*
 * Runs a round of the shooter, from the start button to the result, and holds the tables of
 * enemies and difficulties. Timers set in on_started offer enemies of each kind, but these are let
 * in only while IsStartGame is set. Enemies and the player's plane read that flag through
 * running() and call back for bullets, points and explosions. A crash of the plane leads to
 * GameOver, which clears the flag and passes the score on. The pools must lie in the order of
 * kinds() and of the bullet types.
 */
#include "games/panel_hosted/vertical_shooter/manager.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/ui/look.h"
#include "games/common/rim.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::vertical_shooter {
namespace {

constexpr float arrival = 3;       // from so far below the player's plane comes
constexpr float word_room = 2.8f;  // below the upper edge, for points that rise but not below the bar
// Seen from the plane's place: one gun in the middle, and two that stand 0.35 to either side.
constexpr vec2 BulletPoint1{0, 0.7f}, BulletPoint2{-0.35f, 0.7f}, BulletPoint3{0.35f, 0.7f};
// One for each difficulty; the first also serves until a game begins.
constexpr Rims BGSprites = {"rim_clouds", "rim_dusk", "rim_storm"};

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("vertical_shooter", name);
}

}  // namespace

// Works for enemies and for the player's plane alike, so both need children named Enemy1 and
// Enemy2.
void show_layers(Object& plane, const std::string& name) {
    plane.at("Enemy1").need<Sprite>().picture = picture(name + "_body");
    plane.at("Enemy2").need<Sprite>().picture = picture(name + "_wings");
}

const std::vector<Kind>& kinds() {
    using Type = PlaneWars_EnemyType;
    using Bullet = PlaneWars_BullettType;
    // The values follow the order of Kind's fields. An Enemy_2, for one, shoots every 2.6 seconds,
    // comes first after 2 seconds and then every 8. The row's place is also the index of its pool
    // in enemies.
    static const std::vector<Kind> all = {
        {Type::Enemy_1, Bullet::None, 1.4f, 1, 10, 0, 1.7f, 2, 1, 4},
        {Type::Enemy_2, Bullet::EnemyBullet, 1.9f, 1, 20, 2.6f, 1.8f, 2, 2, 8},
        {Type::Enemy_3, Bullet::EnemyBullet, 1.2f, 3, 50, 2.2f, 2.3f, 2, 3, 15},
        {Type::Boss_1, Bullet::BossBullet, 1.5f, 15, 200, 1.6f, 3.2f, 1, 15, 30},
        {Type::Boss_2, Bullet::BossBullet, 1.9f, 40, 500, 1.1f, 3.8f, 1, 60, 90}};
    return all;
}

// Boss_1 is number 4 among the types and Enemy_3 is 3, which gives "boss_1"; the number passed in
// is ignored for a boss. An Enemy_2 with number 1 wears "enemy_2_1".
std::string Kind::skin(int number) const {
    const int kind = static_cast<int>(type);
    if (boss()) return "boss_" + std::to_string(kind - static_cast<int>(PlaneWars_EnemyType::Enemy_3));
    return "enemy_" + std::to_string(kind) + "_" + std::to_string(number);
}

const Level& level_of(int difficulty) {
    static const Level levels[] = {{1, 1, {BulletPoint1}},
                                   {2, 1.5f, {BulletPoint2, BulletPoint3}},
                                   {3, 2, {BulletPoint1, BulletPoint2, BulletPoint3}}};
    // Any other number falls back to the easiest level, so the index can't leave the table.
    return levels[difficulty == 1 || difficulty == 2 ? difficulty : 0];
}

void PlaneWars_GameManager::on_started() {
    // Read once; until then half_view() is zero.
    half_ = Camera::main()->half_extent();
    show_rim(*BgSpriteRenderer, BGSprites, 0);
    for (std::size_t i = 0; i < kinds().size(); ++i) {
        // Takes i by value, since the timer calls this long after the loop has ended. The index in
        // the timer's name keeps the kinds apart.
        const auto create = [this, i] { CreatEnemy(enemies[i]); };
        delay("CreatEnemy" + std::to_string(i), kinds()[i].first, create, kinds()[i].every);
    }
    mainBase->MyDelegate += [this] { StartGame(); };
    gameBase->SetValueText(0, "0", true);
}

// The difficulty is stored before the plane is dressed and switched on, because guns, enemies and
// background go by it.
void PlaneWars_GameManager::StartGame() {
    IsStartGame = true;
    difficulty_ = StartChoice::get("PlaneWars", StartChoice::difficulty);
    planeWars->StartInit(difficulty_);
    show_rim(*BgSpriteRenderer, BGSprites, difficulty_);
    planeWars->object().set_active(true);
    Transform& plane = planeWars->transform();
    const float height = plane.local_position().y;
    // Starts 3 below its usual height and in the middle, then springs up to the height that was
    // read before.
    plane.set_local_position({0, height - arrival, 0});
    move_y_to(planeWars->object(), height, 0.6f).ease(ease::out_back);
}

// The timers also run while no game does, and what they offer then is dropped. The place given
// here doesn't matter, as the enemy picks its own in on_enabled.
void PlaneWars_GameManager::CreatEnemy(Pool& pool) {
    if (IsStartGame) pool.take(vec3(0));
}

// The type's number is the index, so the list also needs a first entry for None.
void PlaneWars_GameManager::BulletFire(vec3 place, PlaneWars_BullettType type) {
    bullets[static_cast<std::size_t>(type)].take(place);
}

void PlaneWars_GameManager::AddScore(int score, vec3 place) {
    if (!IsStartGame) return;  // the result is told already
    Score += score;
    gameBase->SetValueText(0, std::to_string(Score), true);
    // With a half height of 5 the word starts no higher than 2.2, even for an enemy shot near the
    // top.
    place.y = std::min(place.y, half_.y - word_room);
    raise_word(place, "+" + std::to_string(score), {.size = score < 100 ? 0.5f : 0.8f});
}

// Sound, shaking and number of particles grow with the size: 1.8 gives the small sound, a shake of
// about 0.11 and 10 + 25 = 35 particles, while 1 gives 24 and no shake.
void PlaneWars_GameManager::TransBoom(vec3 place, float size) {
    hub::play(size > 2 ? "ExplosionBig" : "ExplosionSmall", 0.8f);
    if (size > 1.5f) shake(Camera::main()->object(), 0.06f * size, 0.4f);
    throw_particles(place, 10 + static_cast<int>(14 * size),
                    {.life = {0.5f, 1.2f},
                     .speed = {1.5f * size, 5 * size},
                     .size = {0.16f * size, 0.42f * size},
                     .colors = {look::spark, Color::hex(0xff8a3d), Color::white, Color::hex(0x9aa5bd)},
                     .gravity = vec3(0),
                     .drag = 3});
}

void PlaneWars_GameManager::GameOver() {
    // Stops enemies and new arrivals. Bullets fly on and may still hit something, which is why
    // AddScore checks this flag.
    IsStartGame = false;
    hub::play("Lose");
    scale_to(BgSpriteRenderer->object(), 1.4f, 0.8f);  // the clouds make room for the pattern around the card
    settlement->ended(Score);
}

}  // namespace vt::vertical_shooter
