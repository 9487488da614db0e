// What stands where in the staircase's landscape object.
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/zigzag_stairs/manager.h"
#include "hub/game.h"

namespace vt::zigzag_stairs {
namespace {

// Drawn from back to front. It starts at 1 so that 0 is left for a falling character, behind the
// steps.
enum Order { platform_order = 1, crack_order, obstacle_order, diamond_order, player_order };

constexpr float view_size = 3.6f;  // the steps ahead are in view, and the first one too

// The names of the children matter, as the platform's script looks them up by name. The step
// itself has no picture yet; the script chooses one each time the platform is used.
Object& make_platform() {
    Object& platform = Object::make("Platform");
    platform.set_tag("PlatForm");
    add_sprite(platform, nullptr, 0.82f, platform_order);
    Object& crack = Object::make("Crack", platform);
    add_sprite(crack, hub::picture("zigzag_stairs", "crack"), 0.82f, crack_order);
    crack.set_active(false);
    Object& obstacle = Object::make("Obstacle", platform);
    obstacle.set_tag("Obstaslc");
    add_sprite(obstacle, hub::picture("zigzag_stairs", "spikes"), 0.6f, obstacle_order);
    // Added after the children, so that they are there when the script looks for them.
    platform.add<Stairvex_PlatFormScript>();
    return platform;
}

Object& make_diamond() {
    Object& diamond = Object::make("Diamond");
    diamond.set_tag("PickUp");
    add_sprite(diamond, ui::icon_picture("gem"), 0.42f, diamond_order);
    return diamond;
}

Object& build_landscape() {
    Object& landscape = Object::make("Stairvex");
    Object& camera = add_camera(&landscape, view_size).object();
    camera.transform().set_local_position({0, 1.3f, -10});
    Object& player = Object::make("Player", landscape);
    player.set_tag("Player");
    // A child of its own, so that squashing, hiding and changing the picture leave the character's
    // place alone, and its mirroring, which is the parent's scale, is kept.
    add_sprite(Object::make("Picture", player), nullptr, 0.74f, player_order);
    Object& parent = Object::make("Path", landscape);
    // The manager's references and pools are filled in here because on_started lays steps and
    // places the character right away.
    Object::make("GameManager", landscape).add<Stairvex_GameManager>([&](Stairvex_GameManager& game) {
        game.camera = camera;
        game.player = player.add<Stairvex_PlayerController>();
        game.platforms = Pool(make_platform, &parent, 24);
        game.diamonds = Pool(make_diamond, &parent, 5);
    });
    return landscape;
}

const GameLandscape entry{"Stairvex_Landscape", "A character hops up winding stairs, left or right",
                          build_landscape};

}  // namespace
}  // namespace vt::zigzag_stairs
