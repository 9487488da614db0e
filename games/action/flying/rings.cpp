/*
 * Builds a level's rings below one holder. Each place gets a pickup with a trigger, a sound, three
 * models for PickupSphere to turn and remove, and a BoidMaster for its birds. The pickups are made
 * inactive, and Aerovane_PickUps on the holder switches on the first of them. The meshes of bands
 * and core are built on first use and shared.
 */
#include "games/action/flying/rings.h"

#include <string>

#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "engine/physics/collider3.h"
#include "engine/physics/query.h"
#include "engine/scene/layers.h"
#include "games/action/flying/birds.h"
#include "games/action/flying/colours.h"
#include "games/action/flying/pickups.h"
#include "games/common/models.h"
#include "hub/game.h"

namespace vt::flying {
namespace {

using namespace solids;

// With a layer of their own the birds can be searched for by mask and taken out of collisions as a
// group.
constexpr int bird_layer = layers::first_free;
const Color glow = Color::hex(0xfffbe0), gold = Color::hex(0xffd23c);

/// A band of light with dark beads, which show how it turns.
Solid band(float radius) {
    const Solid bead = ball(0.1f, 1).at({radius, 0, 0}).coloured(Color::hex(0xffc638)).glowing(0.8f);
    return ring(radius, 0.09f, 40, 6).coloured(glow).glowing(1) + bead.around(4);
}

const MeshPtr& band_mesh(bool upright) {
    static const MeshPtr flat = outlined(*band(1).mesh(), 0.04f, line_colour);
    // At 0.8 of the flat band's radius it doesn't coincide with that one when their turns bring
    // both into one plane.
    static const MeshPtr standing = outlined(*band(0.8f).turned({90, 0, 0}).mesh(), 0.04f, line_colour);
    return upright ? standing : flat;
}

const MeshPtr& core_mesh() {
    static const MeshPtr mesh =
        outlined(*ball(0.24f, 2).coloured(gold).glowing(0.9f).mesh(), 0.04f, line_colour);
    return mesh;
}

/// A gull that glides.
Solid gull() {
    // The warp arches the wing: its lift is 0 at the root, about 0.19 at its highest near x = 1.1,
    // and 0.13 at the tip, where x is 1.7.
    const Solid wing =
        extrude({{0, -0.22f}, {0.9f, -0.1f}, {1.7f, -0.35f}, {1, 0.2f}, {0, 0.24f}}, 0.05f, 0)
            .turned({90, 0, 0})
            .warped([](vec3 p) { return p + vec3(0, 0.35f * p.x - 0.16f * p.x * p.x, 0); })
            .painted([](vec3 place, vec3) { return place.x > 1 ? line_colour : Color::white; });
    // The left wing is mirrored after the painting. Painted by itself it would have x below 0, and
    // the test for the dark tip would fail all along it.
    return capsule(0.17f, 1.1f, 8).turned({90, 0, 0}).coloured(Color::white) +
           cone(0.07f, 0.2f, 0, 0, 6).turned({90, 0, 0}).at({0, 0, 0.62f}).coloured(Color::hex(0xffa62e)) +
           wing + wing.scaled({-1, 1, 1});
}

Object& make_bird() {
    Model& look = Model::make("Bird", mesh_of(gull));
    look.glow = 0.4f;
    Object& bird = look.object();
    bird.set_layer(bird_layer);
    add_ball_trigger(bird, 0.5f);
    bird.add<BoidUnit>();
    return bird;
}

void add_ring(Object& holder, vec3 place, int number) {
    Object& pickup = Object::make("Ring" + std::to_string(number), holder);
    // Switched off before its parts are added, so the ring waits for Aerovane_PickUps to show it.
    pickup.set_active(false);
    pickup.transform().set_position(place);
    // The flat band has a radius of 1 and so starts 18 from the centre. This lies below
    // PickupSphere's maxScale of 40, which leaves it room to grow.
    pickup.transform().set_local_scale(18);
    add_ball_trigger(pickup, 1);
    hub::add_sound(pickup, "StarEarned");
    pickup.add<PickupSphere>([&](PickupSphere& sphere) {
        sphere.ring1 = Model::make("Flat", band_mesh(false), &pickup).object();
        sphere.ring2 = Model::make("Upright", band_mesh(true), &pickup).object();
        sphere.sphere = Model::make("Light", core_mesh(), &pickup).object();
    });
    pickup.add<BoidMaster>([](BoidMaster& birds) {
        birds.boidTemplate = make_bird;
        birds.spawnCount = 4;
        birds.spawnRadius = 40;
        // Holds until the ring is collected; PickupSphere then raises it to 250.
        birds.neighborDistance = 14;
        birds.searchLayer = layers::mask(bird_layer);
    });
}

}  // namespace

void add_rings(const std::vector<vec3>& places) {
    // Birds pass through the standard layer and through each other, so their triggers raise no
    // contacts there. The rules are set before the first bird exists.
    LayerPairs::ignore(bird_layer, layers::standard);
    LayerPairs::ignore(bird_layer, bird_layer);
    Object& holder = Object::make("Rings");
    holder.add<Aerovane_PickUps>();
    // The order of the places becomes the order of the children, on which Aerovane_PickUps relies.
    // Names count from 1.
    for (std::size_t i = 0; i < places.size(); ++i) add_ring(holder, places[i], static_cast<int>(i) + 1);
}

}  // namespace vt::flying
