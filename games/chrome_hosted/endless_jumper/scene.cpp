// What stands where in the endless jumper's landscape object.
#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/physics/collider2.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/endless_jumper/manager.h"
#include "games/chrome_hosted/endless_jumper/player.h"
#include "games/chrome_hosted/endless_jumper/things.h"
#include "games/common/follow.h"
#include "hub/game.h"

namespace vt::endless_jumper {
namespace {

// From back to front. `make_player` also uses `player_order - 1`, which is the bullets' step.
enum Order { rim_order, platform_order, thing_order, bullet_order, player_order };

constexpr float view_size = 8.5f;  // a power-up lifts the jumper 6 units above the middle
constexpr int ready = 30;          // of each kind in its pool
constexpr vec3 start{0, -1.5f, 0};

// Bodies start weightless and upright; a dynamic one can be given weight later, as
// `Hopscale_Tile::drop` does.
void add_body(Object& object, vec2 size, BodyType type = BodyType::kinematic) {
    object.add<Body2>([type](Body2& body) {
        body.type = type;
        body.gravity_scale = 0;
        body.turns = false;
    });
    add_trigger(object, size);
}

Object& make_tile() {
    Object& tile = Object::make("Tile");
    // No picture yet: the tile chooses it by its kind when it is enabled.
    add_sprite(tile, nullptr, 2.2f, platform_order);
    // A kinematic body would ignore the gravity that makes a broken tile fall.
    add_body(tile, {2, 0.35f}, BodyType::dynamic);
    tile.add<Hopscale_Tile>();
    return tile;
}

Object& make_coin() {
    Object& coin = Object::make("Coin");
    add_sprite(coin, ui::icon_picture("gold_coin"), 0.8f, thing_order);
    add_body(coin, vec2(0.8f));
    coin.add<Hopscale_Coin>();
    return coin;
}

Object& make_enemy() {
    Object& enemy = Object::make("Enemy");
    add_sprite(enemy, nullptr, 1.3f, thing_order);
    add_body(enemy, vec2(0.9f));
    enemy.add<Hopscale_Enemy>();
    return enemy;
}

Object& make_bullet() {
    Object& bullet = Object::make("Bullet");
    bullet.set_tag("Bullet");
    add_sprite(bullet, ui::icon_picture("shot"), 0.36f, bullet_order);
    bullet.add<Body2>([](Body2& body) {
        body.mass = 0.5f;
        body.gravity_scale = 2;
        body.turns = false;
    });
    add_trigger(bullet, {0.3f, 0.6f});
    bullet.add<Hopscale_Bullet>();
    return bullet;
}

/// The rocket's tail.
void add_sparks(Object& flame) {
    flame.add<Particles>([](Particles& sparks) {
        sparks.look = {.life = {0.3f, 0.6f},
                       .speed = {3, 6},
                       .size = {0.2f, 0.5f},
                       .colors = {Color::white, look::spark, Color::hex(0xff8a3d)},
                       .direction = -90,
                       .spread = 40};
        sparks.rate = 40;
        sparks.order_in_layer = platform_order;
    });
}

Object& make_player(Object& landscape) {
    Object& player = Object::make("Player", landscape);
    // Switched off while the scene is built: `Hopscale_Player::on_started` reads the main camera
    // and the game manager, which `build_landscape` makes only after the player.
    player.set_active(false);
    player.set_tag("Player");
    player.transform().set_local_position(start);
    // A child of its own, so that the picture can lean and be squeezed without changing the
    // collider.
    add_sprite(Object::make("Picture", player), nullptr, 1.6f, player_order);
    player.add<Body2>([](Body2& body) { body.turns = false; });
    player.add<BoxCollider2>([](BoxCollider2& box) {
        box.size = {0.8f, 1.1f};
        // With this offset the box reaches from 0.65 below the middle to 0.45 above it.
        box.offset = {0, -0.1f};
    });
    player.add<Hopscale_Player>();
    Object::make("BulletSpawnPos", player).transform().set_local_position({0, 1, 0});
    for (int kind = 0; kind < 2; ++kind) {
        Object& used = Object::make("Used" + std::to_string(kind), player);
        // Kind 0 sits below the feet and gets the sparks; kind 1 sits above the head.
        used.transform().set_local_position({0, kind == 0 ? -0.9f : 1.2f, 0});
        add_sprite(used, hub::picture("endless_jumper", "used_" + std::to_string(kind)), 1.2f,
                   player_order - 1);
        if (kind == 0) add_sparks(used);
        used.set_active(false);
    }
    return player;
}

/// Moves with the lower edge of the view; whoever touches it has fallen out.
Object& make_floor(Object& camera) {
    Object& floor = Object::make("Floor", camera);
    floor.set_tag("Floor");
    // The floor is 1 high, so a centre at -9 puts its upper side at -8.5, just on the lower edge
    // of the view. The 10 makes up for the camera's offset of -10 in depth.
    floor.transform().set_local_position({0, -view_size - 0.5f, 10});
    add_body(floor, {80, 1});
    return floor;
}

void make_first_platform(Object& landscape) {
    Object& platform = Object::make("Start", landscape);
    platform.set_tag("PlatForm");
    // This is a height of -3.9, with the trigger's upper side at -3.725. The jumper's box begins
    // at -2.15, so it falls about 1.6 units before the first bounce.
    platform.transform().set_local_position(start - vec3(0, 2.4f, 0));
    add_sprite(platform, hub::picture("endless_jumper", "start"), 5, platform_order);
    add_body(platform, {4.6f, 0.35f});
}

Object& build_landscape() {
    Object& landscape = Object::make("Hopscale");
    // The order matters: the camera follows the player, the floor hangs on the camera, and the
    // manager's set-up looks up the player's children by name.
    Object& player = make_player(landscape);
    Object& camera = add_camera(&landscape, view_size).object();
    camera.add<Follow>([&](Follow& follow) {
        follow.target = player;
        follow.offset = vec3(0, 0, -10);
        follow.axes = {0, 1, 0};
        follow.seconds = 0.5f;
        // The view climbs but does not sink again, so a jumper that misses the tiles falls onto
        // the floor at its lower edge.
        follow.never_back = {0, 1, 0};
    });
    make_first_platform(landscape);
    Object& parent = Object::make("Parent", landscape);
    Object::make("GameManager", landscape).add<Hopscale_GameManager>([&](Hopscale_GameManager& game) {
        game.floor = make_floor(camera);
        game.Player = player;
        game.rim = add_sprite(camera, "Rim", {0, 0}, nullptr, 1, rim_order);
        game.rim->transform().set_local_position({0, 0, 10});
        game.bulletSpawnPos = player.at("BulletSpawnPos");
        // Refers to the player object itself, not to a local copy, so it can still be called after
        // this function has returned, as long as the player exists.
        const auto make_item = [&player]() -> Object& {
            Object& item = Object::make("Item");
            add_sprite(item, nullptr, 1, thing_order);
            add_body(item, vec2(0.9f));
            // The place in this list is the item's kind. All items share these two objects.
            item.add<Hopscale_PowerUp>().used = {player.at("Used0"), player.at("Used1")};
            return item;
        };
        game.pools = {Pool(make_tile, &game.object(), ready), Pool(make_item, &parent, ready),
                      Pool(make_coin, &parent, ready), Pool(make_enemy, &parent, ready),
                      Pool(make_bullet, &parent, ready)};
    });
    return landscape;
}

const GameLandscape entry{"Hopscale_Landscape", "A hopping animal climbs from platform to platform",
                          build_landscape};

}  // namespace
}  // namespace vt::endless_jumper
