/*
 * Builds the things that the track is made of and hands a maker for each kind to its pool. A maker
 * puts together one whole object: its model, the trigger that others feel, its number if it has
 * one, and the component that runs it. The layer decides who meets it: the head's rays look for
 * solids alone, so the goods don't stop the snake. Landscape and skin are asked for when the pools
 * and objects are made, so they have to be chosen before that.
 */
#include "games/snake_merge/snake/pool_manager.h"

#include "engine/physics/collider3.h"
#include "engine/scene/random.h"
#include "games/common/models.h"
#include "games/snake_merge/snake/effects.h"
#include "games/snake_merge/snake/landscapes.h"
#include "games/snake_merge/snake/palette.h"
#include "games/snake_merge/snake/player_controller.h"
#include "games/snake_merge/snake/skins.h"
#include "games/snake_merge/snake/things.h"
#include "games/snake_merge/snake/track.h"

namespace vt::snake {
namespace {

constexpr float item_height = 0.75f;

WorldText& add_number(Object& parent, vec3 place, float size, Color colour, Color edge) {
    Object& number = Object::make("Number", parent);
    number.transform().set_local_position(place);
    return add_text(number, size, colour, edge);
}

Model& make(const char* name, const MeshPtr& mesh, int layer, const char* tag = "") {
    Model& model = Model::make(name, mesh);
    model.object().set_layer(layer);
    model.object().set_tag(tag);
    return model;
}

Object& make_ground() {
    Model& ground = make("Ground", mesh_of(chosen_environment().groundTemplate), track_layers::solids);
    ground.rim = 0;
    // Its top lies at -0.3 + 0.25 = -0.05, just under height 0, so the ground shares the layer of
    // the solids without standing in the way of the head's level rays.
    add_trigger(ground.object(), {tile_width, 0.5f, tile_length}, {0, -0.3f, 0});
    ground.object().add<K_V_GroundController>();
    return ground.object();
}

Object& make_solid_wall(float side) {
    Object& wall = make_wall(chosen_environment(), side).object();
    wall.set_layer(track_layers::solids);
    wall.set_tag("Finish");
    add_trigger(wall, {1.4f, 2, tile_length}, {0.6f, 1, 0});
    wall.add<Cleared>();
    return wall;
}

Object& make_obstacle(K_V_EnvironmentPack::Template look) {
    Model& obstacle = make("Obstacle", mesh_of(look), track_layers::solids, "Finish");
    obstacle.shadow = 0.8f;
    // A ball from height 0 to 1, which fits the looks: they are round, a unit wide and stand on 0.
    add_ball_trigger(obstacle.object(), 0.5f, {0, 0.5f, 0});
    obstacle.object().add<Cleared>();
    return obstacle.object();
}

Object& make_block(K_V_BlockType type) {
    Model& block = make("Block", block_mesh(type), track_layers::solids, "Respawn");
    block.shadow = 0.8f;
    add_trigger(block.object(), {1.8f, 1.7f, 1.7f}, {0, 0.85f, 0});
    WorldText& number = add_number(block.object(), block_number_place, 1.15f, ink, cream);
    // The setup refers to this function's locals, so it has to run before make_block returns.
    block.object().add<K_V_BlockController>([&](K_V_BlockController& it) {
        it.blockType = type;
        it.textMesh = number;
    });
    return block.object();
}

Object& make_body_part() {
    // A link has no trigger, so the head's rays pass through the body. The skin's mesh brings its
    // own outline, hence no rim. The shield's mesh has to be set by the time the component's
    // on_created makes the shield from it.
    const Link& worn = chosen_skin().body;
    Model& part = Model::make("BodyPart", worn.mesh);
    part.rim = 0;
    part.object().add<K_V_BodyPartController>(
        [&](K_V_BodyPartController& it) { it.shieldMesh = worn.shield; });
    return part.object();
}

Object& make_adder() {
    Object& adder = Object::make("BodyPartAdder");
    adder.set_layer(track_layers::goods);
    add_ball_trigger(adder, 0.6f, {0, 0.55f, 0});
    Model& body = Model::make("Body", chosen_skin().body.mesh, &adder, {0, 0.55f, 0});
    body.rim = 0;
    body.shadow = 0.8f;
    WorldText& number = add_number(adder, {0.24f, 1.62f, 0}, 1, Color::white, ink);
    // Hangs on the number, not on the adder, so that it goes wherever the number goes.
    Model& plus = Model::make("Plus", plus_mesh(), &number.object(), {-0.62f, 0, 0});
    plus.rim = 0;
    adder.add<K_V_BodyPartAdder>([&](K_V_BodyPartAdder& it) { it.textMesh = number; });
    return adder;
}

Object& make_item(K_V_ItemType type, const char* name, const MeshPtr& mesh) {
    Object& item = Object::make(name);
    item.set_layer(track_layers::goods);
    add_ball_trigger(item, 0.6f, {0, item_height, 0});
    Model& shown = Model::make("Model", mesh, &item, {0, item_height, 0});
    shown.rim = 0;
    shown.shadow = 0.7f;
    item.add<K_V_ItemController>([&](K_V_ItemController& it) {
        it.itemType = type;
        it.meshRender = shown;
    });
    return item;
}

/// A link as it looks while the shield holds.
Object& make_shield_item() {
    const Link& worn = chosen_skin().body;
    Object& item = make_item(K_V_ItemType::SHIELD, "Shield", worn.mesh);
    // Lies at the same place as the link that make_item has put there; both meshes come from one
    // skin and fit only when they share their middle.
    Model::make("Band", worn.shield, &item, {0, item_height, 0}).rim = 0;
    return item;
}

Object& make_fading_text() {
    Object& object = Object::make("FadingText");
    add_text(object, 1.2f, Color::white, ink).order_in_layer = 20;
    object.add<K_V_FadingTextController>();
    return object;
}

}  // namespace

void K_V_PoolManager::on_created() {
    Instance = this;
    grounds = Pool(make_ground, &object());
    leftWalls = Pool([]() -> Object& { return make_solid_wall(-1); }, &object());
    rightWalls = Pool([]() -> Object& { return make_solid_wall(1); }, &object());
    // Each maker keeps its own copy of the look, since the pool may call it long after the loop is
    // over.
    for (const auto look : chosen_environment().listObstacleTemplate)
        obstacles.emplace_back([look]() -> Object& { return make_obstacle(look); }, &object());
    // The kind's value is also its place in the array, which is how blocks_of finds the pool:
    // MEDIUM is 2 and gets the third one. A new kind therefore needs block_types raised with it.
    for (int type = 0; type < block_types; ++type)
        blocks_[static_cast<std::size_t>(type)] =
            Pool([type]() -> Object& { return make_block(static_cast<K_V_BlockType>(type)); }, &object());
    bodyParts = Pool(make_body_part, &object());
    bodyPartAdders = Pool(make_adder, &object());
    coins = Pool([]() -> Object& { return make_item(K_V_ItemType::COIN, "Coin", coin_mesh()); }, &object());
    shields = Pool(make_shield_item, &object());
    magnets =
        Pool([]() -> Object& { return make_item(K_V_ItemType::MAGNET, "Magnet", magnet_mesh()); }, &object());
    fadingTexts = Pool(make_fading_text, &object());
}

}  // namespace vt::snake
