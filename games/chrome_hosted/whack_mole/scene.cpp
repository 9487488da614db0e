// What stands where in the game of holes and hammers.
#include <algorithm>

#include "engine/draw/camera.h"
#include "games/chrome_hosted/whack_mole/item.h"
#include "games/chrome_hosted/whack_mole/manager.h"
#include "hub/game.h"

namespace vt::whack_mole {
namespace {

enum Order { scenery, hole_order, figure_order, rim_order, mark_order, hammer_order };

/// A land and its holes: their rows from the top, as shares of the map's height around its middle.
struct Land {
    const char* name;
    int columns;
    std::vector<float> rows;
    float column_step;  // as a share of the map's width
    float size;         // of a hole, as a share of the map's height
    std::vector<const char*> things;
};
const Land lands[] = {
    {"meadow", 4, {0.056f, -0.324f}, 0.195f, 0.3f, {"sunflower", "tulip", "herb"}},
    {"beach", 3, {0.126f, -0.117f, -0.36f}, 0.24f, 0.22f, {"palm_tree", "beach", "coconut"}},
    {"snow", 4, {0.126f, -0.117f, -0.36f}, 0.19f, 0.22f, {"evergreen_tree", "sled", "snowflake"}}};

Sprite& picture(Object& parent, const std::string& name, const std::string& file, vec2 place, float width,
                Order order) {
    return add_sprite(parent, name, place, hub::picture("whack_mole", file), width, order);
}

void make_hole(Object& map, const Land& land, vec2 place, float size) {
    picture(map, "Hole", std::string(land.name) + "_hole", place, size * 1.2f, hole_order);
    Object& item =
        picture(map, "Item", "animal_0", place + vec2(0, size * 0.31f), size, figure_order).object();
    picture(item, "Mark", "mark", {0, size * 0.38f}, size * 0.42f, mark_order);
    picture(item, "Hammer", "hammer", {size * 0.34f, size * 0.9f}, size * 0.8f, hammer_order);
    // No larger than the rows lie apart: a press on a figure is never one on the hole above it.
    item.add<BoxCollider2>().size = vec2(size * 1.15f, size);
    item.add<WhackMole_Item>();
    picture(map, "Rim", std::string(land.name) + "_rim", place, size * 1.2f, rim_order);
}

/// Little things along the rim; the rest stays free for the moving pattern.
void add_scenery(Object& map, const Land& land) {
    constexpr float large = 0.16f, small = 0.14f;
    picture(map, "Thing", land.things[0], {-0.91f, -0.33f}, large, scenery);
    picture(map, "Thing", land.things[1], {0.91f, -0.32f}, large, scenery);
    picture(map, "Thing", land.things[1], {-0.915f, 0.035f}, small, scenery);
    picture(map, "Thing", land.things[2], {0.915f, 0.025f}, small, scenery);
}

/// A map is twice as wide as high and as wide as the view: a unit of it is its height.
Object& make_map(Object& game, const Land& land, const Camera& camera) {
    Object& map = Object::make(land.name, game);
    map.transform().set_local_scale(camera.half_extent().x);
    // A tablet shows more above and below: its rows lie further apart, and holes grow as far as they have
    // room.
    const float spread = std::clamp(2.2f / camera.aspect(), 1.0f, 1.35f);
    const float size = std::min(land.size * spread, land.column_step * 1.55f);
    add_scenery(map, land);
    for (const float row : land.rows)
        for (int column = 0; column < land.columns; ++column) {
            const float from_middle = column - static_cast<float>(land.columns - 1) / 2;
            make_hole(map, land, {from_middle * land.column_step * 2, row * spread}, size);
        }
    map.set_active(false);
    return map;
}

Object& build_landscape() {
    Object& game = Object::make("WhackMole");
    Camera& camera = add_camera(&game);
    game.add<WhackMole_GameManager>([&](WhackMole_GameManager& manager) {
        for (const Land& land : lands) manager.mapObjList.emplace_back(make_map(game, land, camera));
    });
    return game;
}

const GameLandscape landscape{"WhackMole_Landscape", "Moles come out of their holes and are hit",
                              build_landscape};

}  // namespace
}  // namespace vt::whack_mole
