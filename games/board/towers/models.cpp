/*
 * Builds the meshes of the tower game from simple solids: four kinds of storey that differ in
 * their windows, and a bridge in four pieces. The storeys are built once and kept, while each
 * bridge function builds a new mesh when called.
 */
#include "games/board/towers/models.h"

#include "engine/model/outline.h"
#include "engine/model/solids.h"

namespace vt::towers {
namespace {

using namespace solids;

const Color ink = Color::hex(0x232848);
const Color glass = Color::hex(0x39416f);
const Color wall = Color::hex(0xf4f0fa), trim = Color::hex(0xffffff), shade = Color::hex(0xc9c3dc);

constexpr float bridge_length = 66;
constexpr float bridge_width = 4.8f;
constexpr float pier_distance = 11;

/// A flat thing on all four walls.
Solid on_walls(const Solid& thing) {
    // The walls are 2.92 wide, so their faces lie 1.46 from the middle, and a flat thing centred
    // there is half sunk into the wall.
    return thing.at({0, 0, -1.46f}).around(4);
}

Solid window(float x, float width, float height) {
    const Solid frame = box({width + 0.16f, height + 0.16f, 0.1f}, 0.02f).coloured(trim).glowing(0.25f);
    // The pane is thicker than the frame, 0.14 against 0.1, so it stands out by 0.02 and is not
    // hidden behind it.
    const Solid pane = box({width, height, 0.14f}, 0.02f).coloured(glass).glossy(0.9f);
    const Solid sill = box({width + 0.28f, 0.07f, 0.2f}, 0.02f).coloured(shade);
    return (frame + pane + sill.at({0, -height / 2 - 0.08f, 0})).at({x, 0.63f, 0});
}

Solid round_window(float x) {
    const auto disc = [](float radius, float thick) {
        return cylinder(radius, thick, 0.02f, 20).turned({90, 0, 0});
    };
    return (disc(0.34f, 0.1f).coloured(trim).glowing(0.25f) + disc(0.25f, 0.14f).coloured(glass).glossy(0.9f))
        .at({x, 0.63f, 0});
}

MeshPtr storey(const Solid& windows) {
    const Solid walls = box({2.92f, 1.1f, 2.92f}, 0.04f).at({0, 0.62f, 0}).coloured(wall).glossy(0.1f);
    const Solid floor = box({3, 0.16f, 3}, 0.04f).at({0, 0.08f, 0}).coloured(shade);
    // The cornice reaches from 1.07 to 1.25, which is the height of block_size, so stacked storeys
    // meet without a gap.
    const Solid cornice = box({3, 0.18f, 3}, 0.05f).at({0, 1.16f, 0}).coloured(trim);
    const Solid whole = box(block_size, 0.05f).standing();
    return outlined(*(walls + floor + cornice + on_walls(windows)).mesh(), *whole.mesh(), 0.05f, ink);
}

}  // namespace

const std::vector<MeshPtr>& storeys() {
    static const std::vector<MeshPtr> meshes{
        storey(window(-0.85f, 0.42f, 0.56f) + window(0, 0.42f, 0.56f) + window(0.85f, 0.42f, 0.56f)),
        storey(window(-0.62f, 0.8f, 0.5f) + window(0.62f, 0.8f, 0.5f)),
        storey(round_window(-0.85f) + window(0, 0.5f, 0.56f) + round_window(0.85f)),
        storey(round_window(-0.9f) + round_window(0) + round_window(0.9f)),
    };
    return meshes;
}

MeshPtr bridge_deck() {
    Solid slabs;
    constexpr float slab = 3;
    // Slabs are centred at -33, -30 and so on up to 33, which makes 23 of them. Each is 0.08
    // shorter than its step, which leaves the joints visible.
    for (float x = -bridge_length / 2; x <= bridge_length / 2; x += slab)
        slabs += box({slab - 0.08f, 0.2f, bridge_width}, 0.04f).at({x, -0.1f, 0});
    return slabs.coloured(trim).glossy(0.1f).mesh();
}

MeshPtr bridge_side() {
    // A little narrower than the deck, so that the long faces of the two don't lie in one plane.
    const Solid beam = box({bridge_length, 0.5f, bridge_width - 0.04f}, 0.04f).at({0, -0.42f, 0});
    return outlined(*beam.coloured(trim).glossy(0.1f).mesh(), 0.05f, ink);
}

MeshPtr bridge_piers() {
    // The pier's top at -0.6 reaches into the beam, which ends at -0.67, so no gap shows between
    // them.
    const Solid pier = box({0.9f, 12, 1.6f}).at({0, -6.6f, 0}) + box({1.5f, 0.3f, 2.2f}).at({0, -0.8f, 0});
    Solid all;
    for (int i = -3; i <= 3; ++i) all += pier.at({pier_distance * static_cast<float>(i), 0, 0});
    return all.coloured(trim).glossy(0.1f).mesh();
}

MeshPtr bridge_rail() {
    constexpr float post_distance = 1.5f;
    Solid all = box({bridge_length, 0.12f, 0.14f}).at({0, 0.78f, 0});
    // The posts end at 0.78, the middle of the handrail, so they join it.
    for (float x = -bridge_length / 2; x <= bridge_length / 2; x += post_distance)
        all += box({0.12f, 0.78f, 0.12f}).at({x, 0.39f, 0});
    return all.at({0, 0, bridge_width / 2 - 0.15f}).coloured(trim).glossy(0.1f).mesh();
}

}  // namespace vt::towers
