// What stands where when a craft sets out, and the entry that names the scene.

#include "engine/draw/camera.h"
#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "engine/scene/random.h"
#include "engine/ui/build.h"
#include "games/arcade_template/hover_craft/camera_controller.h"
#include "games/arcade_template/hover_craft/crafts.h"
#include "games/arcade_template/hover_craft/effects.h"
#include "games/arcade_template/hover_craft/game_manager.h"
#include "games/arcade_template/hover_craft/models.h"
#include "games/arcade_template/hover_craft/object_resetter.h"
#include "games/arcade_template/hover_craft/path.h"
#include "games/arcade_template/hover_craft/player_controller.h"
#include "games/arcade_template/hover_craft/scenery.h"
#include "games/arcade_template/hover_craft/things.h"
#include "games/arcade_template/hover_craft/ui_manager.h"
#include "hub/game.h"

namespace vt::hover_craft {
namespace {

// Behind and above the craft, which starts at height 1.2, so the camera begins at (-4.6, 4.8, 0).
constexpr vec3 camera_offset{-4.6f, 3.6f, 0};

// The crafts serve both as the shop's stock and as the characters to choose from, so the two lists
// can't drift apart.
MagluntUIManager& make_frame() {
    arcade_template::Contents<variant> contents{.shop = crafts, .music = "BGM_09"};
    contents.characters_title = "选择飞船";
    contents.add_characters(crafts.count(), make_craft, make_portrait);
    return add_frame<MagluntUIManager>(contents);
}

// The model gets no mesh here, nor does the hull: the controller fills in both from the chosen
// character when it starts. The tag is what a bomb looks for.
MagluntPlayerController& make_player() {
    Object& player = Object::make("Player");
    player.set_tag("Player");
    player.transform().set_local_position({0, craft_height, 0});
    player.add<Model>([](Model& model) {
        model.rim = 0;
        model.shadow = 1;
    });
    // As a trigger the hull reports what it touches to on_trigger_enter(), where obstacles and
    // items are told apart.
    player.add<MeshCollider3>([](MeshCollider3& hull) { hull.trigger = true; });
    add_hum(player);
    Object& halo = make_halo();
    halo.set_parent(&player, false);
    // Hidden until the controller finds magnet mode running.
    halo.set_active(false);
    Object& wind = make_wind();
    wind.set_parent(&player, false);
    // Well ahead of the craft, so that the streaks come towards it. The controller sets their
    // rate, which is zero outside laser mode.
    wind.transform().set_local_position({32, 3.5f, 0});
    return player.add<MagluntPlayerController>([&](MagluntPlayerController& it) {
        it.halo = halo;
        it.wind = wind.need<Particles>();
        it.laserPointPrefab = make_laser;
        it.trailPrefab = make_trail;
    });
}

// Needs the craft to be in its place already, since the rig is set relative to it. It also enters
// itself as the craft's cameraController, which a crash uses to shake the view.
Object& make_camera(MagluntPlayerController& craft) {
    Object& rig = Object::make("Camera");
    rig.transform().set_local_position(craft.transform().position() + camera_offset);
    rig.transform().set_local_degrees({12, 90, 0});
    rig.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 68;
        lens.far = 400;
    });
    rig.add<Environment>([](Environment& air) {
        air.sun_from = {-0.9f, 1, 0.5f};
        air.fog_start = 170;
        // The fog closes at 230, well short of the far plane at 400, so distant things fade out
        // before they could be cut off.
        air.fog_end = 230;
    });
    craft.cameraController = rig.add<MagluntCameraController>(
        [&](MagluntCameraController& it) { it.playerTransform = craft.object(); });
    return rig;
}

// Carries a large trigger and knows the craft. Holes, scenery and the group of boxes have small
// triggers of their own.
Object& make_resetter(MagluntPlayerController& craft) {
    Object& resetter = Object::make("ObjectResetter");
    add_trigger(resetter, {10, 30, 40}, {-5, 0, 0});
    resetter.add<MagluntObjectResetter>([&](MagluntObjectResetter& it) { it.craft = craft.object(); });
    return resetter;
}

// The order follows the references: camera, resetter and game manager take the craft, and the
// manager also takes the camera's environment and the first pack.
void build_scene() {
    MagluntUIManager& screens = make_frame();
    MagluntPlayerController& craft = make_player();
    Object& camera = make_camera(craft);
    screens.objectResetter = make_resetter(craft);
    // Drawn once for the whole run, so that the first pack and those made later look alike.
    const int path_look = Random::range(0, path_looks);
    Object& first_pack = make_path_pack(path_look);
    Object::make("GameManager").add<MagluntGameManager>([&](MagluntGameManager& game) {
        game.targetFrameRate = 60;
        game.firstPathNumber = 3;
        // Obstacles draw their distance from this range when enabled. At speed 15, 40 to 50 units
        // leave the player roughly 2.7 to 3.3 seconds.
        game.minCheckingDistance = 40;
        game.maxCheckingDistance = 50;
        game.coinFrequency = 0.5f;
        game.coinPathFrequency = 0.35f;
        game.laserFrequency = 0.6f;
        game.magnetFrequency = 0.6f;
        game.playerController = craft;
        game.firstPathPack = first_pack;
        game.skyBox = camera.need<Environment>();
        game.skyColors = {Color::hex(0xb4cdf5), Color::hex(0xd9c2f2), Color::hex(0xf5cdb8),
                          Color::hex(0xc3ecd6), Color::hex(0xf2e2a8)};
        // path_look is captured by value because the manager keeps this function after
        // build_scene() has returned.
        game.pathPackPrefab = [path_look]() -> Object& { return make_path_pack(path_look); };
        game.blackHolePrefab = make_black_hole;
        game.obstaclePrefab = make_obstacle;
        game.itemPrefab = make_item;
        // Picks the tint of the scenery independently of the look of the path.
        game.environments = make_environments(Random::range(0, scenery_looks));
    });
}

const GameScene scene{"Maglunt", "A hover craft flies past holes, swinging walls and rolling balls",
                      build_scene};

}  // namespace
}  // namespace vt::hover_craft
