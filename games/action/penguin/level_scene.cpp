// The 21 levels: what stands where, out of their maps.
#include "engine/assets/resources.h"
#include "engine/draw/camera.h"
#include "engine/physics/query.h"
#include "games/action/penguin/game_manager.h"
#include "games/action/penguin/level_panels.h"
#include "games/action/penguin/menu_manager.h"
#include "games/action/penguin/monsters.h"
#include "games/action/penguin/objects.h"
#include "games/action/penguin/scenery.h"
#include "games/action/penguin/sound_manager.h"
#include "games/action/penguin/tags.h"
#include "games/action/penguin/things.h"
#include "hub/game.h"

namespace vt::penguin {
namespace {

// Three pairs of layers pass through each other: thrown things and characters, monsters and other
// monsters, leaping things and the ground. Fish are put on the leaping layer, so the ground does
// not stop them.
void choose_who_meets() {
    LayerPairs::ignore(thrown_layer, layers::character);
    LayerPairs::ignore(monster_layer, monster_layer);
    LayerPairs::ignore(leaping_layer, ground_layer);
}

// The trigger is centred on the level and reaches 40 past both ends. Its top is at -6 and its
// middle at -8, so it fills -10 to -6.
void build_water(float length) {
    constexpr float top = -6, depth = 4, margin = 40;
    Object& water = make_at("KillZone", {length / 2, top - depth / 2});
    add_trigger(water, {length + 2 * margin, depth});
    water.add<PA_DestroyFalling>();
}

void build_camera(const LevelMap& map) {
    constexpr float view_size = 4.5f;
    Camera& camera = add_camera(nullptr, view_size);
    camera.object().add<PA_CameraFollow>([&](PA_CameraFollow& follow) {
        follow.limitedRight = static_cast<float>(map.width());
        follow.limitedUp = map.up;
    });
}

void build_level(int world, int level, bool last) {
    const std::string name = "W" + std::to_string(world) + "-" + std::to_string(level);
    // A level whose map can't be read still opens, on a tiny built-in map.
    const LevelMap map =
        LevelMap::read(Resources::text("Levels/VedivovAvurazereMenu/" + name).value_or("S  H\n####"));
    choose_who_meets();
    build_camera(map);
    add_sound_manager(world);
    make_penguin();  // before the manager: the press that begins the run is no jump
    Object::make("GameManager").add<PA_GameManager>([&](PA_GameManager& game) {
        // PA_Menu_Complete reads this to keep its Next button hidden after a world's last level.
        game.isFinishWorld = last;
        game.star1 = map.star1;
        game.star2 = map.star2;
        game.star3 = map.star3;
    });
    build_ground(map, world);
    build_scenery(map, world);
    // The start sign is passed over because make_penguin has already put the penguin in the level.
    for (const Thing& thing : map.things())
        if (thing.sign != sign::start) make_thing(thing, world);
    build_water(static_cast<float>(map.width()));
    build_level_panels();
}

/// Names the scenes of a world's levels.
struct World {
    World(int world, int levels) {
        // The lambda copies world, level and levels, since build_level runs long after this loop
        // has ended.
        for (int level = 1; level <= levels; ++level)
            GameScene("W" + std::to_string(world) + "-" + std::to_string(level),
                      "A level of the running penguin", [=] { build_level(world, level, level == levels); });
    }
};
// These counts must agree with levels_of in the menu and with the last levels in scene_after.
const World snow{1, 15}, caves{2, 3}, islands{3, 3};

}  // namespace
}  // namespace vt::penguin
