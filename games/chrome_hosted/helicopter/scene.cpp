// What stands where in the helicopter's landscape object.
#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "games/chrome_hosted/helicopter/const.h"
#include "games/chrome_hosted/helicopter/controller.h"
#include "games/chrome_hosted/helicopter/field.h"
#include "games/chrome_hosted/helicopter/hangar.h"
#include "games/chrome_hosted/helicopter/player.h"
#include "games/chrome_hosted/helicopter/sounds.h"
#include "games/chrome_hosted/helicopter/templates.h"
#include "games/chrome_hosted/helicopter/things.h"
#include "hub/game.h"

namespace vt::helicopter {
namespace {

constexpr vec2 ground_tile{16, 4};
constexpr float highest_hull = 5.1f;  // its rotor stays below the bar
// Distance from the upper edge of the ground's picture down to the line on which things stand.
constexpr float turf = 1.94f;         // below the upper edge of its picture
// How many are built for all levels together. The table of levels asks for up to 4 groups, 7
// obstacles and 4 towers, so a level with more needs these raised as well.
constexpr int most_coin_groups = 4, most_mines = 8, most_towers = 4;

Object& make_point(Object& parent, const char* name, vec2 place) {
    Object& point = Object::make(name, parent);
    point.transform().set_local_position(vec3(place, 0));
    return point;
}

void make_camera(Object& landscape) {
    const Field field = Field::now();
    add_camera(&landscape, field.half_height).transform().set_local_position({0, field.middle, -10});
}

Sprite& make_ground(Object& landscape) {
    Object& ground = Object::make("Ground", landscape);
    // Puts the turf exactly at ground_height: the centre is -4.9 + 1.94 - 2 = -4.96, the upper
    // edge -2.96, and 1.94 below that lies -4.9. The lower edge, -6.96, is just deeper than the
    // lowest view that Field allows.
    ground.transform().set_local_position({0, ground_height + turf - ground_tile.y / 2, 0});
    ground.add<Helicopter_Ground>();
    return ground.add<Sprite>([](Sprite& sprite) {
        sprite.picture = hub::picture("helicopter", "land_1");
        sprite.fill = Sprite::Fill::tiled;
        sprite.tile = ground_tile;
        sprite.size = {ground_tile.x * 4, ground_tile.y};
        sprite.order_in_layer = ground_order;
    });
}

/// Keeps the helicopter in the view.
void make_bounds(Object& landscape) {
    // Each box is 2 thick and its centre lies 1 beyond the limit, so the inner faces are at -4.9
    // and 5.1.
    for (const auto& [name, height] :
         {std::pair("Floor", ground_height - 1), std::pair("Ceiling", highest_hull + 1)}) {
        Object& bound = make_point(landscape, name, {0, height});
        bound.add<BoxCollider2>([](BoxCollider2& box) {
            box.size = {60, 2};
            box.material.friction = 0;
        });
    }
}

Helicopter_Drones& make_drone(Object& landscape, Object& shots, const char* name, Object& target) {
    Object& drone = Object::make(name, landscape);
    // Stays off until SetUp has looked at the level of the drones.
    drone.set_active(false);
    drone.set_tag(Helicopter_Const::DRONES_TAG);
    // Begins at its target, so that it need not fly in from the origin when it is switched on.
    drone.transform().set_position(target.transform().position());
    add_picture(drone, "Picture", "drone", 1.05f, player_order);
    return drone.add<Helicopter_Drones>([&](Helicopter_Drones& gun) {
        gun.targetPosition = target;
        gun.firePoint = make_point(drone, "FirePoint", {0.6f, -0.12f});
        // The level is read when the pool calls this, not while the scene is built, so a gun
        // bought in the hangar shapes the shots made after it. The shots hang under their own
        // object and do not move along with the drone.
        gun.bullets = Pool(
            []() -> Object& {
                return make_shot(drone_gun(drones_track.level()), Helicopter_Const::PLAYER_MINI_BULLET_TAG);
            },
            &shots);
    });
}

/// Gives the picture that shows the chosen pilot.
Sprite& make_helicopter(Object& landscape, Object& shots) {
    Object& helicopter = Object::make("Helicopter", landscape);
    helicopter.set_tag(Helicopter_Const::PLAYER_TAG);
    // Field's column keeps 2.4 from the left edge, but goes no further left than -9.2. On a 16:9
    // screen the edge is at -11.82, and -9.42 becomes -9.2.
    helicopter.transform().set_position({Field::now().helicopter(), 0, 0});
    // The names Picture, Rotor and Smoke are looked up by the player's code and must match it.
    // Body and picture are separate so that leaning, shaking and falling leave the collider alone.
    Object& picture = make_point(helicopter, "Picture", {0, 0});
    Object& hull = add_picture(picture, "Hull", "helicopter_boy", 2.7f, player_order);
    add_picture(picture, "Rotor", "rotor", 2.7f, player_order, {0.15f, 0.68f});
    Object& smoke = make_point(picture, "Smoke", {-0.4f, 0.3f});
    smoke.set_active(false);
    add_smoke(smoke, 14, Color::hex(0x4a4458), player_order - 1);

    helicopter.add<Body2>([](Body2& body) {
        body.type = BodyType::kinematic;  // until the first touch
        // Physics must not turn the body; the player's code tilts the picture instead.
        body.turns = false;
        body.gravity_scale = 0.3f;  // it sinks softly
    });
    helicopter.add<BoxCollider2>([](BoxCollider2& box) {
        // With the offset it reaches from -0.7 to 0.9 across and from -0.45 to 0.25 in height.
        box.size = {1.6f, 0.7f};  // a little less than is seen
        box.offset = {0.1f, -0.1f};
        box.material.friction = 0;
    });
    // Added after the body and the picture, because on_created looks for both.
    helicopter.add<Helicopter_PlayerController>([&](Helicopter_PlayerController& player) {
        player.firePoint = make_point(helicopter, "FirePoint", {1.5f, -0.42f});
        player.bullets = Pool(
            []() -> Object& {
                return make_shot(main_gun(gun_track.level()), Helicopter_Const::PLAYER_BULLET_TAG);
            },
            &shots);
        // The place is a child of the helicopter and moves rigidly with it, while the drone hangs
        // under the landscape. That lets the drone trail behind.
        player.drones1 =
            make_drone(landscape, shots, "Drone1", make_point(helicopter, "Drone1Place", {-0.5f, 1.6f}));
        player.drones2 =
            make_drone(landscape, shots, "Drone2", make_point(helicopter, "Drone2Place", {-0.5f, -1.3f}));
    });
    return hull.need<Sprite>();
}

void add_to(Object& landscape, std::vector<Ref<Object>>& list, Object& object) {
    object.set_parent(&landscape);
    list.emplace_back(object);
}

/// All of it waits beyond the right edge.
void make_stuff(Object& landscape, Helicopter_HGameController& game) {
    // One unit past the right edge, 12.82 on a 16:9 screen. Even coin groups wait there and odd
    // ones 12 further on, mines stand 2.6 apart and towers 6.
    const float edge = Field::now().right + 1;
    for (int i = 0; i < most_coin_groups; ++i)
        add_to(landscape, game.bonusCoin, make_coin_group(i, edge + static_cast<float>(i % 2) * 12));
    for (int i = 0; i < most_mines; ++i) add_to(landscape, game.obstacles, make_mine(edge + i * 2.6f));
    for (int i = 0; i < most_towers; ++i)
        add_to(landscape, game.belvedere, make_tower(edge + 1 + static_cast<float>(i) * 6));
}

// The three bosses are made along with the scene and switched off, so a fight just has to switch
// one on.
void make_bosses(Object& landscape, Helicopter_HGameController& game) {
    game.normalBoss = make_normal_boss();
    game.normalBoss2 = make_normal_boss_2();
    game.bigBoss = make_big_boss();
    for (const Ref<Object>& boss : {game.normalBoss, game.normalBoss2, game.bigBoss}) {
        boss->set_parent(&landscape);
        boss->set_active(false);
    }
}

void make_game(Object& landscape, Object& shots) {
    landscape.add<Helicopter_HGameController>([&](Helicopter_HGameController& game) {
        game.enemyHolder = Object::make("Enemies", landscape);
        for (int kind = 0; kind < enemy_kinds; ++kind)
            game.enemyPrefabs[kind] = [kind]() -> Object& {
                return make_enemy(static_cast<EnemyKind>(kind));
            };
        game.enemyBullets = Pool(make_enemy_bullet, &shots);
        game.rockets = Pool(make_rocket, &shots);
        game.coins = Pool(make_coin, &Object::make("Bounty", landscape));
        make_stuff(landscape, game);
        make_bosses(landscape, game);
        game.parachutist = make_parachutist();
        game.parachutist->set_parent(&landscape);
    });
}

// The order matters: the object for the shots has to exist before the game and the helicopter,
// whose pools put their shots under it.
Object& build_landscape() {
    Object& landscape = Object::make("Helicopte_Landscape");
    make_camera(landscape);
    make_bounds(landscape);
    Object& shots = Object::make("Shots", landscape);
    Object::make("Sounds", landscape).add<Helicopter_SoundManager>([](Helicopter_SoundManager& sounds) {
        sounds.chopGoingLoop = hub::add_endless_sound(sounds.object(), "HelicopterLoop", 0.35f);
    });
    make_game(landscape, shots);
    Object::make("UI", landscape).add<Helicopter_UIManager>([&](Helicopter_UIManager& manager) {
        manager.ground = make_ground(landscape);
        manager.helicopter = make_helicopter(landscape, shots);
        make_hangar(landscape, manager);
    });
    return landscape;
}

// Passes the function itself and does not build anything on this line. The name is the same as
// that of the root object.
const GameLandscape landscape{"Helicopte_Landscape", "A helicopter fights robots and rescues parachutists",
                              build_landscape};

}  // namespace
}  // namespace vt::helicopter
