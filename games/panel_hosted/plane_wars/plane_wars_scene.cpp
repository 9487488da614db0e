// What stands where in the plane war.
#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/physics/body2.h"
#include "engine/physics/collider2.h"
#include "engine/ui/build.h"
#include "games/common/resume_countdown.h"
#include "games/panel_hosted/plane_wars/plane_wars_manager.h"
#include "hub/game.h"

namespace vt::plane_wars {
namespace {

// The gaps leave room for things of two layers, which also take the next number: bosses 3 and 4,
// small enemies 5 and 6, the glow of hostile bullets 7 with the bullet on 8, the player 9 and 10.
// His shield follows on 11, the gauge of a boss on 12 and 13.
enum Order { sky, bullet_order, star_order, boss_order, enemy_order = 5, threat_order = 7, player_order = 9 };
constexpr int drifter_order = -1;  // behind the frame of clouds

constexpr float player_width = 1.9f;
constexpr float player_touch = 0.34f;  // only what meets its middle ends the run
// Steering changes x alone, so the plane keeps this height for the whole run.
constexpr float player_height = -3.4f;
constexpr float wing_man_way = 2.1f;  // to each side

std::shared_ptr<const Picture> picture(const char* name) {
    return hub::picture("plane_wars", name);
}

void add_body(Object& object, vec2 size) {
    // Kinematic, because the components set the positions themselves and no force may move these
    // objects. The trigger reports touches without pushing anything away.
    object.add<Body2>([](Body2& body) { body.type = BodyType::kinematic; });
    add_trigger(object, size);
}

/// Red and green, one on the other.
void add_layers(Object& plane, float width, int order) {
    // The layers get no picture here. show_layers puts them on later, as StartInit does for the
    // player and his wing men, so the names must stay as they are.
    for (const auto& [name, above] : {std::pair("Enemy2", 0), std::pair("Enemy1", 1)})
        add_sprite(plane, name, {0, 0}, nullptr, width, order + above);
}

/// On a boss's tail; what it shows grows from the left.
Sprite& add_gauge(Object& boss) {
    constexpr float width = 2.2f, height = 1.5f;
    add_sprite(boss, "Gauge", {0, height}, picture("gauge"), width, player_order + 3);
    // The fill is 2.024 wide and starts at -1.012, which leaves an equal rim of the frame's 2.2 on
    // both sides.
    Sprite& fill = add_sprite(boss, "GaugeFill", {-width * 0.46f, height}, picture("gauge_fill"),
                              width * 0.92f, player_order + 4);
    // Hung up at its left edge: a change of its width moves the right end alone.
    fill.pivot = {0, 0.5f};
    return fill;
}

Object& make_enemy(PlaneWars_GameManager& game, const Kind& kind) {
    Object& enemy = Object::make(kind.boss() ? "Boss" : "Enemy");
    add_layers(enemy, kind.width, kind.boss() ? boss_order : enemy_order);
    // A square, a little smaller than the picture: one that is 2 wide is hit within 1.6.
    add_body(enemy, vec2(kind.width * 0.8f));
    enemy.add<PlaneWars_Enemy>([&](PlaneWars_Enemy& made) {
        made.gameManager = game;
        // Kept as a pointer, so kind has to be an entry of the lasting list of kinds(), not a copy
        // that ends with the caller.
        made.kind = &kind;
        if (kind.boss()) made.gauge = add_gauge(enemy);
    });
    return enemy;
}

Object& make_bullet(PlaneWars_GameManager& game, PlaneWars_BullettType type) {
    // In the order of PlaneWars_BullettType, whose value is the index. The same words name the
    // pictures.
    static constexpr const char* names[] = {"None", "EnemyBullet", "BossBullet", "PlayerBullet"};
    const char* name = names[static_cast<int>(type)];
    Object& bullet = Object::make(name);
    const bool own = type == PlaneWars_BullettType::PlayerBullet;
    const bool big = type == PlaneWars_BullettType::BossBullet;
    // Those of the enemies are seen from afar, but only their middle hits; the player's get the look and size
    // of his guns with each shot.
    add_sprite(bullet, picture(name), big ? 1.35f : 1.1f, own ? bullet_order : threat_order + 1);
    // One order below the bullet itself, so that the glow lies behind it.
    if (!own) add_sprite(bullet, "Glow", {0, 0}, picture("glow"), big ? 3 : 2.4f, threat_order);
    add_body(bullet, vec2(big ? 0.4f : 0.3f));
    bullet.add<PlaneWars_Bullet>([&](PlaneWars_Bullet& made) {
        made.gameManager = game;
        made.type = type;
    });
    return bullet;
}

// Has no body and so never touches anything: Star::on_frame measures the distance to the plane by
// itself.
Object& make_star(PlaneWars_GameManager& game) {
    Object& star = Object::make("Star");
    add_sprite(star, ui::icon_picture("gold_star"), 0.8f, star_order);
    star.add<Star>([&](Star& made) { made.gameManager = game; });
    return star;
}

Object& make_shield(PlaneWars_GameManager& game) {
    Object& shield = Object::make("Shield");
    add_sprite(shield, picture("bubble"), 1.7f, star_order);
    // The same component as for a star, so a bubble flies and is drawn to the plane in the same
    // way. The flag makes it call protect when it is caught.
    shield.add<Star>([&](Star& made) {
        made.gameManager = game;
        made.shield = true;
    });
    return shield;
}

Object& make_drifter(PlaneWars_GameManager& game) {
    Object& drifter = Object::make("Drifter");
    // Picture and size are just a start; Sky::send sets both, with tint and speed, whenever it
    // takes a drifter.
    add_sprite(drifter, picture("cloud"), 1, drifter_order);
    drifter.add<Drifter>([&](Drifter& made) { made.gameManager = game; });
    return drifter;
}

/// What the engine blows out behind it.
void add_flame(Object& player) {
    // A child of the plane, so the flame follows it and leans with it. It blows downwards, one
    // order below the plane's lower layer.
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
    player.set_active(false);
    player.transform().set_local_position({0, player_height, 0});
    add_layers(player, player_width, player_order);
    // Narrow but 0.9 high: things may pass close by the wings of a picture that is 1.9 wide.
    add_body(player, vec2(player_touch, 0.9f));
    add_flame(player);
    game.planeWars = player.add<PlaneWars_Player>();
    game.planeWars->gameManager = game;
    // Wing men get no body, so nothing can hit them and they don't make the plane easier to hit.
    // They stay switched off until upgrade reaches guns that have them.
    for (const float way : {-wing_man_way, wing_man_way}) {
        Object& wing_man = Object::make("WingMan", player);
        wing_man.set_active(false);
        wing_man.transform().set_local_position({way, -0.3f, 0});
        add_layers(wing_man, player_width * 0.55f, player_order);
        game.planeWars->wing_men.emplace_back(wing_man);
    }
    Object& shield = Object::make("Protection", player);
    // Off until protect() switches it on; on_trigger_enter reads this state to tell whether a
    // touch ends the run.
    shield.set_active(false);
    add_sprite(shield, picture("shield"), 2.7f, player_order + 2);
    game.planeWars->shield = shield;
}

void build_scene() {
    add_camera();
    Object::make("GameManager").add<PlaneWars_GameManager>([](PlaneWars_GameManager& game) {
        Object& parent = Object::make("PerfabManager");
        // One pool for each kind, in the order of kinds(), so that an index means the same in
        // both. Waves::send takes its planes from the pools 0 and 1.
        for (const Kind& kind : kinds())
            game.enemies.emplace_back([&game, &kind]() -> Object& { return make_enemy(game, kind); },
                                      &parent);
        // Runs over all values of the bullet type, even None, so that the type can serve as the
        // index. A new type needs a higher bound here and a name in make_bullet. type is captured
        // as a copy because the loop goes on changing it, whereas kind refers to a list entry that
        // stays.
        for (int type = 0; type < 4; ++type)
            game.bullets.emplace_back(
                [&game, type]() -> Object& {
                    return make_bullet(game, static_cast<PlaneWars_BullettType>(type));
                },
                &parent);
        game.stars = parent.add<Stars>([&](Stars& stars) {
            stars.gameManager = game;
            stars.stars = Pool([&game]() -> Object& { return make_star(game); }, &parent);
            stars.shields = Pool([&game]() -> Object& { return make_shield(game); }, &parent);
        });
        game.sky = parent.add<Sky>([&](Sky& sky) {
            sky.gameManager = game;
            sky.drifters = Pool([&game]() -> Object& { return make_drifter(game); }, &parent);
        });
        game.waves = parent.add<Waves>([&](Waves& waves) { waves.gameManager = game; });
        game.BgSpriteRenderer = Object::make("Background").add<Sprite>();
        game.BgSpriteRenderer->transform().set_local_scale(
            1.04f);  // it reaches the edges when the view shakes
        game.canvas = ui::canvas("Canvas");
        add_resume_countdown(*game.canvas, [&game] { return game.running(); });
        // Fills in planeWars, which stars, bubbles and squads read through the manager once a run
        // is on.
        make_player(game);
        game.gameBase = add_game_bar();
        game.mainBase = add_start_panel();
        game.settlement = add_result_panel();
        game.settlement->wait = 1.5f;  // the explosion is to be seen, and what caused it
    });
}

const GameScene scene{"PlaneWars", "A plane flies up the screen and shoots down others", build_scene};

}  // namespace
}  // namespace vt::plane_wars
