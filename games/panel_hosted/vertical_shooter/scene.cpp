// What stands where in the plane war.
#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/physics/body2.h"
#include "engine/physics/collider2.h"
#include "games/panel_hosted/vertical_shooter/manager.h"
#include "hub/game.h"

namespace vt::vertical_shooter {
namespace {

// The gaps leave room for planes, which take two orders each: add_layers draws at the order it
// gets and at the next, so a boss fills 2 and 3, an enemy 4 and 5, the player 9 and 10. Hostile
// bullets use 6 for their glow and 7 for themselves.
enum Order { sky, bullet_order, boss_order, enemy_order = 4, threat_order = 6, player_order = 9 };

constexpr float player_width = 1.9f;
constexpr vec2 player_body{1.5f, 0.9f};
constexpr float player_height = -3.4f;

std::shared_ptr<const Picture> picture(const char* name) {
    return hub::picture("vertical_shooter", name);
}

// The body is kinematic, so forces and collisions don't move it, and its shape is a trigger: it
// reports an overlap without pushing.
void add_body(Object& object, vec2 size, vec2 middle = vec2(0)) {
    object.add<Body2>([](Body2& body) { body.type = BodyType::kinematic; });
    add_trigger(object, size, middle);
}

/// Red and green, one on the other.
void add_layers(Object& plane, vec2 place, float width, int order) {
    for (const auto& [name, above] : {std::pair("Enemy2", 0), std::pair("Enemy1", 1)})
        add_sprite(plane, name, place, nullptr, width, order + above);
}

Object& make_enemy(PlaneWars_GameManager& game, const Kind& kind) {
    Object& enemy = Object::make(kind.boss() ? "Boss" : "Enemy");
    const vec2 middle = vec2(kind.middle());
    add_layers(enemy, middle, kind.size, kind.boss() ? boss_order : enemy_order);
    // The trigger is a square of 0.8 times the drawn width, so a shot that only grazes the edge of
    // the picture doesn't count.
    add_body(enemy, vec2(kind.size * 0.8f), middle);
    enemy.add<PlaneWars_Enemy>([&](PlaneWars_Enemy& made) {
        made.gameManager = game;
        // Only the address is kept, so the Kind must outlive each enemy made from it.
        made.kind = &kind;
    });
    return enemy;
}

Object& make_bullet(PlaneWars_GameManager& game, PlaneWars_BullettType type) {
    // The number of the type is the index, so the names must stay in the order of the enum. Entry
    // 0 is needed too, as build_scene makes a factory for each number from 0 to 3.
    static constexpr const char* names[] = {"None", "EnemyBullet", "BossBullet", "PlayerBullet"};
    const char* name = names[static_cast<int>(type)];
    Object& bullet = Object::make(name);
    if (type == PlaneWars_BullettType::PlayerBullet) {
        add_sprite(bullet, picture(name), 0.34f, bullet_order);
        add_body(bullet, vec2(0.4f));
    } else {
        const bool big = type == PlaneWars_BullettType::BossBullet;
        // The bullet lies one order above its glow, and both lie over the enemies and under the
        // player.
        add_sprite(bullet, picture(name), big ? 1.35f : 1.1f, threat_order + 1);
        add_sprite(bullet, "Glow", {0, 0}, picture("glow"), big ? 3 : 2.4f, threat_order);
        add_body(bullet, vec2(big ? 0.8f : 0.6f));
    }
    bullet.add<PlaneWars_Bullet>([&](PlaneWars_Bullet& made) {
        made.gameManager = game;
        made.type = type;
    });
    return bullet;
}

/// What the engine blows out behind it.
void add_flame(Object& player) {
    // As a child of the player the engine follows the plane. Order 8 puts its flame right behind
    // the lower of the plane's two layers.
    Object& engine = Object::make("Engine", player);
    engine.transform().set_local_position({0, -0.75f, 0});
    engine.add<Particles>([](Particles& flame) {
        flame.rate = 40;
        flame.order_in_layer = player_order - 1;
        flame.look = {.life = {0.15f, 0.3f},
                      .speed = {2, 4},
                      .size = {0.2f, 0.34f},
                      .end_size = 0.2f,
                      .colors = {Color::white, Color::hex(0xffe14d), Color::hex(0xffb52e)},
                      .direction = -90,
                      .spread = 14,
                      .gravity = vec3(0)};
    });
}

void make_player(PlaneWars_GameManager& game) {
    Object& player = Object::make("Player");
    // The player is switched off before it gets its parts and is left so here. Whoever switches it
    // on finds gameManager already set.
    player.set_active(false);
    player.transform().set_local_position({0, player_height, 0});
    add_layers(player, {0, 0}, player_width, player_order);
    add_body(player, player_body);
    add_flame(player);
    game.planeWars = player.add<PlaneWars_Player>();
    game.planeWars->gameManager = game;
}

void build_scene() {
    add_camera();
    Object::make("GameManager").add<PlaneWars_GameManager>([](PlaneWars_GameManager& game) {
        Object& parent = Object::make("PerfabManager");
        // The factory holds game and kind by reference and runs whenever an enemy is wanted, so
        // what kinds() refers to must last as long as the manager.
        for (const Kind& kind : kinds())
            game.enemies.emplace_back([&game, &kind]() -> Object& { return make_enemy(game, kind); },
                                      &parent);
        for (int type = 0; type < 4; ++type)
            game.bullets.emplace_back(
                [&game, type]() -> Object& {
                    return make_bullet(game, static_cast<PlaneWars_BullettType>(type));
                },
                &parent);
        game.BgSpriteRenderer = Object::make("Background").add<Sprite>();
        // It reaches the edges when the view shakes.
        game.BgSpriteRenderer->transform().set_local_scale(1.04f);
        make_player(game);
        game.gameBase = add_game_bar();
        game.mainBase = add_start_panel();
        game.settlement = add_result_panel();
    });
}

const GameScene scene{"PlaneWars", "A plane flies up the screen and shoots down others", build_scene};

}  // namespace
}  // namespace vt::vertical_shooter
