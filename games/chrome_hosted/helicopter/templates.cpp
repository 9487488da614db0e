/*
 * Builds the scene objects that come and go in a flight, from tables and constants kept here. A
 * factory names and tags an object, gives it a picture and a trigger, then adds the component that
 * drives it and sets that component's fields in a callback. Ordinary enemies and the tower share
 * one path through EnemyLook, the bosses another through BossLook, and both get picture, bar and
 * fire points from add_looks. Towers, mines, coin groups, the parachutist and the big boss are
 * returned inactive, so whoever asks for one must wake it.
 */
#include "games/chrome_hosted/helicopter/templates.h"

#include <cmath>

#include "engine/draw/particles.h"
#include "engine/physics/collider2.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/helicopter/bullet.h"
#include "games/chrome_hosted/helicopter/const.h"
#include "games/chrome_hosted/helicopter/enemies.h"
#include "games/chrome_hosted/helicopter/field.h"
#include "games/chrome_hosted/helicopter/things.h"
#include "hub/game.h"

namespace vt::helicopter {
namespace {

constexpr float shot_speed = 20, enemy_bullet_speed = 5, rocket_speed = 4.5f;
constexpr int coins_in_group = 16;
// Serves as the picture's width and as the measure for the length of a group: 16 coins take 16 *
// 0.72 = 11.52 units.
constexpr float coin_size = 0.72f;
constexpr float catch_size = 2;  // of a flying coin: the helicopter's own box is smaller than its picture

// The tag is there before any component is added, because a component may read it on waking:
// Helicopter_StuffOnTheRoad tells a coin group from a mine by it.
Object& make_tagged(const char* name, const char* tag) {
    Object& object = Object::make(name);
    object.set_tag(tag);
    return object;
}

// Only size.x reaches the sprite; size.y matters for the trigger alone. The trigger gets half of
// both, so a near miss passes: a bullet of 1.05 by 0.62 hits with 0.525 by 0.31.
Object& make_aimed(const char* name, const char* tag, std::shared_ptr<const Picture> picture, vec2 size,
                   float speed, float miss) {
    Object& shot = make_tagged(name, tag);
    add_sprite(shot, std::move(picture), size.x, shot_order);
    add_trigger(shot, size * 0.5f);
    // The callback holds references to this function's parameters, so it has to run within add and
    // must not be kept for later. The same goes for the other set-up callbacks here.
    shot.add<Helicopter_BulletMove>([&](Helicopter_BulletMove& move) {
        move.speed = speed;
        move.miss = miss;
    });
    return shot;
}

/// What all enemies have: a picture, a bar for their hit points, guns.
void add_looks(Object& enemy, const char* picture, float width, float bar_height, int order,
               const std::vector<vec2>& guns) {
    // The enemy object itself has no sprite: the picture, the bar and the fire points are
    // children, found by these names. Rename one and lookups such as the one in make_boss fail.
    add_picture(enemy, "Picture", picture, width, order);
    constexpr float bar_width = 1.3f;
    // The dark back is 1.4 by 0.28 and the yellow part in front 1.3 by 0.18, which leaves a rim of
    // 0.05 on all sides.
    Object& bar = add_picture(enemy, "Bar", "bar", bar_width + 0.1f, bar_order, {0, bar_height});
    bar.need<Sprite>().tint = Color::hex(0x141a36);
    bar.need<Sprite>().size.y = 0.28f;
    Sprite& left =
        add_picture(bar, "Left", "bar", bar_width, bar_order + 1, {-bar_width / 2, 0}).need<Sprite>();
    // With its pivot at the left end, placed at -0.65, the yellow part keeps that end fixed
    // whatever its width, so it shortens from the right.
    left.pivot = {0, 0.5f};
    left.size.y = 0.18f;
    left.tint = Color::hex(0xffe27a);
    // The names count from 1: three guns give FirePoint1 to FirePoint3, each at its place relative
    // to the enemy's centre.
    for (std::size_t i = 0; i < guns.size(); ++i)
        Object::make("FirePoint" + std::to_string(i + 1), enemy)
            .transform()
            .set_local_position(vec3(guns[i], 0));
}

// Puts the enemy just out of sight on the right: half its width plus 0.5 beyond the edge. A width
// of 6.6 puts the centre 3.8 outside.
void set_entry(Object& enemy, float width, float height) {
    enemy.transform().set_position({Field::now().right + 0.5f + width / 2, height, 0});
}

/// What comes in numbers, or stands on the ground. Its tag says how it moves: see Helicopter_EnemySoldier.
struct EnemyLook {
    const char* name;
    const char* tag;
    const char* picture;
    float width;
    // The size of the trigger, smaller than the picture: the first soldier is 2 wide but can be
    // hit over 1.5.
    vec2 body;
    float bar;  // the height of its hit points above it
    // Measured from the enemy's centre; a negative x is its left side.
    vec2 gun;
    int hit_points, bonus, coins;
    float fire_rate;
    int burst;
    // For the tower this is ground_speed, the same as for mines and coin groups.
    float speed;
    float wait = 0;    // a soldier's, before it rushes on
    float height = 0;  // at which a car drives
    // Only the tower sets another one, which puts it behind mines, parachutists and the other
    // enemies.
    Order order = enemy_order;
};

/// Another enemy is a row here, its name in EnemyKind, a picture, and its turns in the levels.
const EnemyLook enemies[enemy_kinds] = {
    {.name = "Soldier",
     .tag = Helicopter_Const::ENEMY_TAG,
     .picture = "trooper_armoured",
     .width = 2,
     .body = {1.5f, 1.6f},
     .bar = 1.24f,
     .gun = {-1, -0.4f},
     .hit_points = 30,
     .bonus = 3,
     .coins = 12,
     .fire_rate = 0.5f,
     .burst = 2,
     .speed = 13,
     .wait = 1.2f},
    {.name = "Soldier",
     .tag = Helicopter_Const::ENEMY_TAG,
     .picture = "trooper",
     .width = 1.75f,
     .body = {1.3125f, 1.4f},
     .bar = 1.085f,
     .gun = {-0.875f, -0.35f},
     .hit_points = 20,
     .bonus = 2,
     .coins = 12,
     .fire_rate = 0.5f,
     .burst = 1,
     .speed = 11,
     .wait = 0.9f},
    {.name = "Car",
     .tag = Helicopter_Const::ENEMY_CAR_TAG,
     .picture = "car",
     .width = 2.7f,
     .body = {2.3f, 1.5f},
     .bar = 1.3f,
     .gun = {-1, 0.7f},
     .hit_points = 60,
     .bonus = 5,
     .coins = 16,
     .fire_rate = 0.45f,
     .burst = 2,
     .speed = 6,
     .height = ground_height + 0.8f},
};

// Kept out of the table above because it has no EnemyKind: make_tower places it at an x of the
// caller's choice, not beyond the right edge.
const EnemyLook tower = {.name = "Tower",
                         .tag = Helicopter_Const::BELVEDERE_TAG,
                         .picture = "tower",
                         .width = 2.6f,
                         .body = {1.7f, 4.97f},
                         .bar = 3,
                         .gun = {-1.25f, 1.25f},
                         .hit_points = 60,
                         .bonus = 5,
                         .coins = 16,
                         .fire_rate = 1.3f,
                         .burst = 2,
                         .speed = ground_speed,
                         .order = tower_order};

/// Asleep until its place is set.
Object& make_enemy(const EnemyLook& look, vec2 place) {
    Object& object = make_tagged(look.name, look.tag);
    object.transform().set_position(vec3(place, 0));
    add_looks(object, look.picture, look.width, look.bar, look.order, {look.gun});
    // The trigger sits 0.1 below the centre for all but the tower. The test compares addresses, so
    // the tower must be passed as this very constant; a copy of it would get the lowered trigger.
    add_trigger(object, look.body, {0, &look == &tower ? 0 : -0.1f});
    object.add<Helicopter_EnemySoldier>([&](Helicopter_EnemySoldier& enemy) {
        enemy.HP = look.hit_points;
        enemy.bonus = look.bonus;
        enemy.amountOfCoin = look.coins;
        enemy.width = look.width;
        enemy.fireRate = look.fire_rate;
        enemy.bulletLimit = look.burst;
        enemy.speed = look.speed;
        enemy.waitTimeBeforeMove = look.wait;
    });
    return object;
}

// Unlike an EnemyLook, this allows several guns and has rockets. Only make_dancing_boss passes on
// rocket_rate and rockets; make_boss doesn't read them, so the zeros of the big boss have no
// effect.
struct BossLook {
    const char* picture;
    float width;
    vec2 body;
    std::vector<vec2> guns;
    int hit_points, bonus;
    float fire_rate;
    int burst;
    float rocket_rate;
    int rockets;
};

// Works on an object that the caller has already made, so the caller decides on its parent. Boss
// has to be named in the call, since it can't be deduced from a lambda, and needs the six fields
// set below. set_up runs last and can therefore override the common values.
template <class Boss>
Object& make_boss(Object& boss, const BossLook& look, const std::function<void(Boss&)>& set_up = {}) {
    boss.set_tag(Helicopter_Const::ENEMY_TAG);
    // The bar hangs at 0.66 of the body's height above the centre, a little over its upper edge: a
    // body 2.2 high ends at 1.1 and has its bar at 1.45.
    add_looks(boss, look.picture, look.width, look.body.y * 0.66f, enemy_order, look.guns);
    // Needs add_looks to have made the bar. The yellow part is a child of it and grows along: the
    // back becomes 1.4 * 2.2 = 3.08 wide.
    boss.at("Bar").transform().set_local_scale({2.2f, 1.6f, 1});
    add_trigger(boss, look.body);
    boss.add<Boss>([&](Boss& enemy) {
        enemy.HP = look.hit_points;
        enemy.bonus = look.bonus;
        enemy.amountOfCoin = 20;
        enemy.width = look.width;
        enemy.fireRate = look.fire_rate;
        enemy.bulletLimit = look.burst;
        if (set_up) set_up(enemy);
    });
    return boss;
}

// The dance moves the parent and carries the boss along, so the boss's own position within it
// stays free. The tag, trigger and hit points are on the child "Boss", not on the object returned.
Object& make_dancing_boss(const char* name, const BossLook& look, Clip dance) {
    Object& parent = Object::make(name);
    Animator& anim = parent.add<Animator>();
    anim.state("Dance", std::make_shared<const Clip>(std::move(dance)));
    make_boss<Helicopter_NormalBoss>(Object::make("Boss", parent), look, [&](Helicopter_NormalBoss& boss) {
        boss.anim = anim;
        boss.rocketFireRate = look.rocket_rate;
        boss.rocketLimit = look.rockets;
    });
    return parent;
}

/// Where the coins of a group lie: a wave, an arch, two rows, a slope.
float coin_height(int group, float share) {
    // Any number from 0 up is fine, as the shapes repeat: group 5 is an arch again. share runs
    // from 0 at the left end to 1 at the right, and no height leaves -0.9 to 0.9. The two rows
    // change with each quarter: 0.2 gives 0.8 and lies high, 0.3 gives 1.2 and lies low, 0.6 gives
    // 2.4, thus 0.4, and lies high.
    switch (group % 4) {
        case 0:
            return 0.9f * std::sin(share * 6.2832f);
        case 1:
            return 1.2f * std::sin(share * 3.1416f) - 0.6f;
        case 2:
            return std::fmod(share * 4, 2.0f) < 1 ? 0.5f : -0.5f;
        default:
            return 1.8f * (share - 0.5f);
    }
}

}  // namespace

Object& add_picture(Object& parent, const char* name, const char* picture, float width, int order,
                    vec2 place) {
    Object& object = Object::make(name, parent);
    // Counted from the parent's centre. Depth stays 0, since the order argument decides what
    // covers what.
    object.transform().set_local_position(vec3(place, 0));
    add_sprite(object, hub::picture("helicopter", picture), width, order);
    return object;
}

void add_smoke(Object& object, float rate, const Color& color, int order) {
    object.add<Particles>([&](Particles& particles) {
        particles.rate = rate;
        particles.order_in_layer = order;
        // Both colours are the same but for their alpha, so a puff fades from 0.8 to nothing
        // without changing its hue. The positive gravity lifts it.
        particles.look = {.life = {0.6f, 1},
                          .speed = {1.5f, 2.5f},
                          .size = {0.25f, 0.45f},
                          .end_size = 2,
                          .color = color.with_alpha(0.8f),
                          .end_color = color.with_alpha(0),
                          .direction = 165,
                          .spread = 30,
                          .gravity = {0, 1, 0}};
    });
}

Object& make_shot(const Weapon& weapon, const char* tag) {
    Object& shot = make_tagged("Shot", tag);
    add_sprite(shot, hub::picture("helicopter", weapon.picture), weapon.length, shot_order);
    // Must follow add_sprite, because the size is taken from the sprite: a Weapon gives only the
    // length. The player's side hits with the whole picture, not half of it as in make_aimed.
    add_trigger(shot, shot.need<Sprite>().drawn_size());
    shot.add<Helicopter_BulletMove>([&](Helicopter_BulletMove& move) {
        move.speed = shot_speed;
        move.damage = weapon.damage;
    });
    return shot;
}

Object& make_enemy_bullet() {
    return make_aimed("Bullet", Helicopter_Const::ENEMY_BULLET_TAG, hub::picture("helicopter", "enemy_shot"),
                      {1.05f, 0.62f}, enemy_bullet_speed, 1.4f);
}

Object& make_rocket() {
    Object& rocket = make_aimed("Rocket", Helicopter_Const::ENEMY_ROCKET_TAG,
                                hub::picture("helicopter", "rocket"), {1.3f, 0.55f}, rocket_speed, 5);
    // One below shot_order is enemy_order, so the puffs lie behind their rocket.
    add_smoke(rocket, 18, Color::hex(0xe8ecf4), shot_order - 1);
    return rocket;
}

Object& make_coin() {
    Object& coin = make_tagged("Coin", Helicopter_Const::COIN_TAG);
    add_sprite(coin, ui::icon_picture("gold_coin"), coin_size, coin_order);
    add_trigger(coin, vec2(catch_size));
    // Helicopter_Coin sets the velocity of this body when it is enabled, so the body has to be
    // there first. The coins of a group have neither, as their group carries them.
    coin.add<Body2>([](Body2& body) {
        body.gravity_scale = 0.75f;
        body.turns = false;
    });
    coin.add<Helicopter_Coin>();
    return coin;
}

Object& make_enemy(EnemyKind kind) {
    // The kind is the row number and isn't checked, so the rows must stand in the order of
    // EnemyKind.
    const EnemyLook& look = enemies[kind];
    return make_enemy(look, {Field::now().right + 0.5f + look.width / 2, look.height});
}

Object& make_tower(float x) {
    // The body is 4.97 high, half of it 2.485, so at 2.54 its foot stands about 0.05 above
    // ground_height.
    Object& made = make_enemy(tower, {x, ground_height + 2.54f});
    made.set_active(false);
    return made;
}

// Up 3, down to -3 and back within 7 seconds. The first and last keys are equal, so the dance
// repeats without a jump; keep them so when changing it.
Object& make_normal_boss() {
    return make_dancing_boss("normalBoss",
                             {.picture = "boss_shark",
                              .width = 4.2f,
                              .body = {3.6f, 2.2f},
                              .guns = {{-2.1f, -0.1f}, {-1.3f, 1.1f}, {-1.4f, -1.2f}},
                              .hit_points = 400,
                              .bonus = 50,
                              .fire_rate = 1.5f,
                              .burst = 1,
                              .rocket_rate = 1,
                              .rockets = 1},
                             Clip(7, true).y({{0, 0}, {1.8f, 3}, {5.2f, -3}, {7, 0}}));
}

// This dance is a loop on both axes: from 0, 0 to -3, -2.6 at 2 s, up along x = -3 to 2.6 at 6 s,
// and home at 8 s. Both curves must have the clip's length.
Object& make_normal_boss_2() {
    return make_dancing_boss("normalBoss2",
                             {.picture = "boss_tank",
                              .width = 5,
                              .body = {4.2f, 2.6f},
                              .guns = {{-2.3f, 0.5f}, {-2.5f, -0.1f}, {-2.5f, -1}},
                              .hit_points = 800,
                              .bonus = 100,
                              .fire_rate = 1.5f,
                              .burst = 1,
                              .rocket_rate = 1,
                              .rockets = 1},
                             Clip(8, true)
                                 .x({{0, 0}, {2, -3}, {6, -3}, {8, 0}})
                                 .y({{0, 0}, {2, -2.6f}, {4, 0}, {6, 2.6f}, {8, 0}}));
}

Object& make_big_boss() {
    Object& boss = make_boss<Helicopter_Enemy>(Object::make("Big Boss"),
                                               {.picture = "boss_big",
                                                .width = 6.6f,
                                                .body = {5, 6.4f},
                                                .guns = {{-3.2f, 1.6f}, {-3.4f, 0}, {-3.2f, -1.6f}},
                                                .hit_points = 4500,
                                                .bonus = 300,
                                                .fire_rate = 0.35f,
                                                .burst = 1,
                                                .rocket_rate = 0,
                                                .rockets = 0});
    boss.set_active(false);
    // The width is the one given in the look above; change both together, or the boss starts
    // partly in view or too far out.
    set_entry(boss, 6.6f, 0.2f);
    return boss;
}

Object& make_mine(float x) {
    // It bears the tag of enemy bullets but has no Helicopter_BulletMove, so code that finds it by
    // its tag can't count on one.
    Object& mine = make_tagged("Mine", Helicopter_Const::ENEMY_BULLET_TAG);
    mine.set_active(false);
    // Must come before the component below, which remembers this x in on_created and returns to it
    // at each waking. The height is drawn anew then.
    mine.transform().set_position({x, 0, 0});
    add_sprite(mine, hub::picture("helicopter", "mine"), 1.2f, thing_order);
    add_trigger(mine, vec2(0.85f));
    mine.add<Helicopter_StuffOnTheRoad>().speed = ground_speed;
    return mine;
}

Object& make_coin_group(int number, float x) {
    Object& group = make_tagged("Coins", Helicopter_Const::BONUS_TAG);
    group.set_active(false);
    // x is the place of the first coin, while the group's own place is its middle: 5.76 further
    // right. The last coin is at x + 11.52.
    group.transform().set_position({x + coins_in_group * coin_size / 2, 0, 0});
    for (int i = 0; i < coins_in_group; ++i) {
        Object& coin = Object::make("Coin", group);
        coin.set_tag(Helicopter_Const::COIN_TAG);
        // Divided by 15, not 16, so that the first coin gets exactly 0 and the last exactly 1.
        const float share = static_cast<float>(i) / (coins_in_group - 1);
        coin.transform().set_local_position(
            {(share - 0.5f) * coin_size * coins_in_group, coin_height(number, share), 0});
        add_sprite(coin, ui::icon_picture("gold_coin"), coin_size, coin_order);
        add_trigger(coin, vec2(1.1f));
    }
    group.add<Helicopter_StuffOnTheRoad>().speed = ground_speed;
    return group;
}

Object& make_parachutist() {
    Object& parachutist = make_tagged("Parachutist", Helicopter_Const::PARACHUTIST_TAG);
    parachutist.set_active(false);
    // No picture yet: Helicopter_Parachutist picks one of its looks at each waking, so that list
    // must not be empty.
    add_sprite(parachutist, nullptr, 1.7f, thing_order);
    add_trigger(parachutist, {1.4f, 2});
    parachutist.add<Helicopter_Parachutist>([](Helicopter_Parachutist& drift) {
        for (const char* look : {"parachutist_0", "parachutist_1", "parachutist_2"})
            drift.looks.push_back(hub::picture("helicopter", look));
    });
    return parachutist;
}

}  // namespace vt::helicopter
