// What stands where when a creature sets out around its planet, and the entry that names the scene.

#include "engine/physics/collider2.h"
#include "games/arcade_template/orbit/cameras.h"
#include "games/arcade_template/orbit/figure.h"
#include "games/arcade_template/orbit/game_manager.h"
#include "games/arcade_template/orbit/generator.h"
#include "games/arcade_template/orbit/planet.h"
#include "games/arcade_template/orbit/things.h"
#include "games/arcade_template/template/animals.h"
#include "hub/game.h"

namespace vt::orbit {
namespace {

constexpr vec3 start{0, planet_radius + 4, 0};  // in the air: the title leaves room for the pattern

void make_frame() {
    arcade_template::Contents<variant> contents{.shop = arcade_template::animals, .music = "BGM_06"};
    contents.add_characters(creatures, make_creature, make_portrait);
    add_frame<SpindrelUIManager>(contents);
}

void make_camera() {
    Camera& camera = add_camera();
    camera.object().set_name("Main Camera");
    camera.transform().set_local_position(start + vec3(0, 0, -10));
    camera.object().add<SpindrelCameraController>();
}

/// Carries all that goes around the planet with the creature.
Object& make_rig() {
    Object& rig = Object::make("Rig");
    rig.transform().set_local_position({0, 34, 0});
    rig.add<SpindrelTargetCameraController>();

    Object& edge = Object::make("BoundLeft", rig);
    edge.transform().set_local_position({-10, -0.5f, 0});
    add_trigger(edge, {0.4f, 17});
    edge.add<SpindrelBoundLeft>();

    Object& generator = Object::make("Generator", rig);
    generator.transform().set_local_position({17, 0, 0});  // out of view on the longest phones
    generator.set_active(false);
    generator.add<SpindrelGeneratorManager>([](SpindrelGeneratorManager& it) {
        it.availableFoods = foods();
        it.availableTrees = trees();
        it.availableCoins = {make_coin};
        it.magnetItem = make_magnet;
        it.starItem = make_star;
    });
    return rig;
}

void build_scene() {
    make_frame();
    make_planet();
    make_camera();
    Object& rig = make_rig();
    Object::make("GameManager").add<SpindrelGameManager>([&](SpindrelGameManager& it) {
        it.generatorManager = rig.at("Generator");
        it.targetCameraController = rig.need<SpindrelTargetCameraController>();
        it.startPlayerPosition = start;
        it.targetFrameRate = 60;
    });
}

const GameScene scene{"Spindrel", "A creature circles a small planet and eats before the food turns bad",
                      build_scene};

}  // namespace
}  // namespace vt::orbit
