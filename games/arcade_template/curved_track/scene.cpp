// What stands where at the start of the track, and the entry that names the landscape object.

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/physics/collider3.h"
#include "engine/physics/query.h"
#include "games/arcade_template/curved_track/balls.h"
#include "games/arcade_template/curved_track/camera.h"
#include "games/arcade_template/curved_track/models.h"
#include "games/arcade_template/curved_track/player_ball.h"
#include "games/arcade_template/curved_track/player_controller.h"
#include "games/arcade_template/curved_track/scenery.h"
#include "games/arcade_template/curved_track/track.h"
#include "games/arcade_template/curved_track/ui_manager.h"
#include "games/arcade_template/curved_track/welcome.h"
#include "hub/game.h"

namespace vt::curved_track {
namespace {

// The place in this list is the ball's number in make_player and make_portrait, so a changed order
// also changes which body and trail each name gets.
const Shop balls{arcade_template::shop_table(
    variant, {{"WENDROW_BALL"}, {"WENDROW_GEM", 40}, {"WENDROW_WHEEL", 100}, {"WENDROW_STAR", 200}})};

Wendrow_UIManager& make_frame(Object& landscape) {
    arcade_template::Contents<variant> contents{.shop = balls, .music = "BGM_08", .parent = &landscape};
    contents.characters_title = "选择彩球";
    // The count comes from the same table, so that the shop and the choice of balls can't differ.
    contents.add_characters(balls.count(), make_player, make_portrait);
    return add_frame<Wendrow_UIManager>(contents);
}

Burst& add_burst(Object& landscape, const char* name, int pieces, float size, float speed) {
    return Object::make(name, landscape).add<Burst>([&](Burst& burst) {
        burst.pieces = pieces;
        burst.size = size;
        burst.speed = speed;
    });
}

Object& build_landscape() {
    LayerPairs::ignore(player_layer, content_layer);
    Object& landscape = Object::make("Wendrow");
    Wendrow_UIManager& screens = make_frame(landscape);
    Object& world = Object::make("World", landscape);
    Object& ground = Object::make("Ground", world);
    // The player's ball waits for a contact with this tag; without it, it would never start to
    // roll or to be steered.
    ground.set_tag("Plane");
    ground.add<GroundCollider3>();

    Object& player = Object::make("PlayerController", world);
    // The ball is spawned here, 0.4 above where it would rest, so that it falls a little and its
    // landing starts the run.
    player.transform().set_local_position({0, player_radius + 0.4f, 0});
    auto& controller = player.add<Wendrow_PlayerController>([&](Wendrow_PlayerController& it) {
        constexpr float begin = -75;  // three slabs behind the ball
        // The edges only have to lie evenly about the middle; the controller brings them to the
        // game's width when it starts.
        it.originalPoint1 = {-25, 0, begin};
        it.originalPoint2 = {25, 0, begin};
        it.balls = Object::make("Balls", world).add<Wendrow_ObjectPooling>();
        it.scoreEffect = add_burst(world, "ScoreEffect", 12, 0.22f, 40);
        it.collisionEffect = add_burst(world, "CollisionEffect", 8, 0.18f, 30);
    });

    Object::make("Scenery", world).add<Scenery>();
    Object::make("Welcome", world).add<Welcome>();

    Object& camera = Object::make("Camera", world);
    // With the player at a height of 2.9 the camera stands at 32.9, 45 behind.
    camera.transform().set_local_position(player.transform().local_position() + vec3(0, 30, -45));
    camera.transform().set_local_degrees({16, 0, 0});
    camera.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 45;
        lens.near = 2;
        lens.far = 600;
    });
    screens.DirectionalLight = camera.add<Environment>([](Environment& air) {
        air.sun_from = {0, 0.87f, -0.5f};
        // The fog is complete at 450, well before the far plane at 600, so things fade out and are
        // not cut off.
        air.fog_start = 300;
        air.fog_end = 450;
    });
    camera.add<Air>();
    // Needs the player object, which is therefore made before the camera.
    camera.add<Wendrow_CameraController>([&](Wendrow_CameraController& it) { it.playerTransform = player; });

    Object::make("GameManager", landscape).add<Wendrow_GameManager>([&](Wendrow_GameManager& game) {
        game.playerController = controller;
        game.targetFrameRate = 60;
        game.spacing = 16;
        game.speed = 120;
        // At the first speed of 120 this is a piece about every 108 units, at 240 about every 216.
        game.timeCreateBall = 0.9f;
        // Makes 20 slabs. At 25 units each, as three of them fill the 75 behind the ball, the
        // track reaches from -75 to 425. That is 470 from the camera and so beyond the end of the
        // fog, where a slab can be laid unseen.
        game.limitPlane = 19;
        // Twice the first speed, which halves the time of a hop but not its length.
        game.limitSpeed = 240;
        // Two close tones: many slabs a second pass under the eye.
        game.planeFirstColor = Color::hex(0x4a5688);
        game.planeSecondColor = Color::hex(0x434e7e);
        // No channel is dark, so that each is seen through a red and a green glass.
        game.color1 = Color::hex(0xffd75a);
        game.color2 = Color::hex(0x58dd8c);
        game.color3 = Color::hex(0xff7a66);
        game.SkyMaterial = make_paint(Color::hex(0xcfe0ff, 0.6f));
        for (const std::uint32_t tint : {0xffd2c4u, 0xf3dcb0u, 0xcfe8bcu, 0xb9e8e4u, 0xc6dcffu, 0xe6d0fau})
            game.SkyColors.push_back(Color::hex(tint, 0.6f));
    });
    return landscape;
}

// Hands over build_landscape as a function, which makes the whole tree of objects and returns its
// root.
const GameLandscape entry{"Wendrow_Landscape",
                          "A ball rolls down a winding track and keeps to its own colour", build_landscape};

}  // namespace
}  // namespace vt::curved_track
