// What stands where in the game of holes and hammers.
#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/mask.h"
#include "games/chrome_hosted/whack_mole/whack_mole_manager.h"
#include "hub/game.h"

namespace vt::whack_mole {
namespace {

enum Order { scenery, hole_order, rays_order, figure_order, rim_order, mark_order, hammer_order };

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
    {"meadow", 4, {0.17f, -0.21f}, 0.195f, 0.3f, {"sunflower", "tulip", "herb"}},
    {"beach", 3, {0.21f, -0.033f, -0.276f}, 0.24f, 0.22f, {"palm_tree", "beach", "coconut"}},
    {"snow", 4, {0.21f, -0.033f, -0.276f}, 0.165f, 0.22f, {"evergreen_tree", "sled", "snowflake"}}};

Sprite& picture(Object& parent, const std::string& name, const std::string& file, vec2 place, float width,
                Order order) {
    return add_sprite(parent, name, place, hub::picture("whack_mole", file), width, order);
}

/// The burrow's opening and all above it: so figures climb out behind its rim.
Mask& make_mask(Object& burrow, float size) {
    const float height = 2;
    Object& mask = Object::make("Opening", burrow);
    mask.transform().set_local_position({0, size * (height / 2 - 0.28f), 0});
    return mask.add<Mask>([&](Mask& opening) {
        opening.size = size * vec2(1, height);
        opening.radius = size * 0.45f;
    });
}

void make_burrow(Object& burrows, const Land& land, vec2 place) {
    const float size = land.size;
    Object& burrow = Object::make("Burrow", burrows);
    burrow.transform().set_local_position({place.x, place.y - size * 0.38f, 0});
    picture(burrow, "Hole", std::string(land.name) + "_hole", {0, 0}, size * 1.2f, hole_order);
    Sprite& figure = picture(burrow, "Item", "animal_0", {0, size * 0.38f}, size, figure_order);
    figure.mask = make_mask(burrow, size);
    Object& item = figure.object();
    picture(item, "Mark", "mark", {0, size * 0.38f}, size * 0.42f, mark_order);
    picture(item, "Hammer", "hammer", {size * 0.34f, size * 0.9f}, size * 0.8f, hammer_order);
    picture(item, "Rays", "rays", {0, size * 0.08f}, size * 1.35f, rays_order);
    picture(item, "Stars", "stars", {0, size * 0.15f}, size * 0.9f, hammer_order);
    // No larger than the rows lie apart: a press on a figure is never one on the hole above it.
    item.add<BoxCollider2>().size = vec2(size * 1.15f, size);
    item.add<WhackMole_Item>();
    picture(burrow, "Rim", std::string(land.name) + "_rim", {0, 0}, size * 1.2f, rim_order);
}

/// Little things along the rim; the rest stays free for the moving pattern.
void add_scenery(Object& map, const Land& land) {
    constexpr float large = 0.16f, small = 0.14f;
    picture(map, "Thing", land.things[0], {-0.91f, -0.33f}, large, scenery);
    picture(map, "Thing", land.things[1], {0.91f, -0.32f}, large, scenery);
    picture(map, "Thing", land.things[1], {-0.915f, 0.035f}, small, scenery);
    picture(map, "Thing", land.things[2], {0.915f, 0.025f}, small, scenery);
}

/// The places of a land's burrows, the inner ones first: in this order they open.
std::vector<vec2> places(const Land& land) {
    std::vector<vec2> all;
    for (const float row : land.rows)
        for (int column = 0; column < land.columns; ++column)
            all.emplace_back((column - static_cast<float>(land.columns - 1) / 2) * land.column_step * 2, row);
    std::stable_sort(all.begin(), all.end(), [](vec2 a, vec2 b) { return length(a) < length(b) - 0.01f; });
    return all;
}

/// A map is twice as wide as high and as wide as the view: a unit of it is its height.
Object& make_map(Object& game, const Land& land, const Camera& camera) {
    Object& map = Object::make(land.name, game);
    map.transform().set_local_scale(camera.half_extent().x);
    // A tablet shows more above and below: its rows lie further apart.
    const float spread = std::clamp(2.2f / camera.aspect(), 1.0f, 1.35f);
    add_scenery(map, land);
    Object& burrows = Object::make("Burrows", map);
    for (const vec2 place : places(land)) make_burrow(burrows, land, place * vec2(1, spread));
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
