// What stands where in the staircase's landscape object.
#include "engine/draw/camera.h"
#include "engine/draw/world_text.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/stairvex/stairvex_manager.h"
#include "hub/game.h"

namespace vt::stairvex {
namespace {

// The values count up from 0 and are handed to the sprites as their order, so moving a line
// changes how things overlap. The friends use the plain number 5, the same as diamond_order here.
enum Order {
    flag_order,
    number_order,
    platform_order,
    crack_order,
    obstacle_order,
    diamond_order,
    player_order
};

constexpr float view_size = 2.2f;  // four steps ahead, each a thumb wide on a phone

// Stairvex_PlatFormScript finds "Crack", "Obstacle", "Flag" and the flag's "Number" by these
// names, so they must be changed in both places.
Object& make_platform() {
    Object& platform = Object::make("Platform");
    platform.set_tag("PlatForm");
    // No picture yet: it depends on the theme and the kind of step and is set in on_enabled().
    add_sprite(platform, nullptr, 0.82f, platform_order);
    add_sprite(Object::make("Crack", platform), hub::picture("stairvex", "crack"), 0.82f, crack_order);
    Object& obstacle = Object::make("Obstacle", platform);
    obstacle.set_tag("Obstaslc");
    add_sprite(obstacle, hub::picture("stairvex", "spikes"), 0.6f, obstacle_order);
    Object& flag = Object::make("Flag", platform);
    flag.transform().set_local_position({0, 0.36f, 0});
    add_sprite(flag, hub::picture("stairvex", "flag"), 0.62f, flag_order);
    Object::make("Number", flag)
        .add<WorldText>([](WorldText& text) {
            text.style = {.size = 0.24f, .color = look::ink};
            text.order_in_layer = number_order;
        })
        .transform()
        .set_local_position({0, 0.08f, 0});
    // Added after the children, since on_enabled() looks them up.
    platform.add<Stairvex_PlatFormScript>();
    return platform;
}

Object& make_diamond() {
    Object& diamond = Object::make("Diamond");
    diamond.set_tag("PickUp");
    add_sprite(diamond, ui::icon_picture("gold_coin"), 0.42f, diamond_order);
    return diamond;
}

// A cloud is a mere picture without a script: cloud_at() recognises it by its position, and the
// manager switches it off below the view.
Object& make_cloud() {
    Object& cloud = Object::make("Cloud");
    add_sprite(cloud, hub::picture("stairvex", "cloud"), 0.78f, platform_order);
    return cloud;
}

Object& build_landscape() {
    Object& landscape = Object::make("Stairvex");
    Object& camera = add_camera(&landscape, view_size).object();
    camera.transform().set_local_position({0, 1.35f, -10});  // the steps ahead are what counts
    Object& player = Object::make("Player", landscape);
    player.set_tag("Player");
    // A child of its own, so that squashing and tilting it leaves the mirroring of "Player" alone.
    // set_skin() gives it its picture.
    add_sprite(Object::make("Picture", player), nullptr, 0.74f, player_order);
    Object& parent = Object::make("Path", landscape);
    // The manager's on_started() uses the camera, the player and the pools without testing them,
    // so all its references are filled in here.
    Object::make("GameManager", landscape).add<Stairvex_GameManager>([&](Stairvex_GameManager& game) {
        game.camera = camera;
        game.canvas = ui::canvas("Canvas", 0, &landscape);
        game.praise = add_praise(*game.canvas, {-680, -300});
        game.player = player.add<Stairvex_PlayerController>();
        game.sky =
            Object::make("Sky", landscape).add<Stairvex_Sky>([&](Stairvex_Sky& sky) { sky.camera = camera; });
        game.goal = add_goal_bar(*game.canvas);
        game.friends =
            Object::make("Friends", landscape).add<Stairvex_Friends>([&](Stairvex_Friends& friends) {
                // The friends take their seats from the character's position and can't do without
                // it once somebody has joined.
                friends.leader = player;
            });
        // All three pools put their objects under "Path", apart from the character and the camera.
        game.platforms = Pool(make_platform, &parent, 24);
        game.diamonds = Pool(make_diamond, &parent, 5);
        game.clouds = Pool(make_cloud, &parent, 5);
    });
    return landscape;
}

// The builder is passed as a function and not called on this line.
const GameLandscape entry{"Stairvex_Landscape", "A character hops up winding stairs, left or right",
                          build_landscape};

}  // namespace
}  // namespace vt::stairvex
