/*
 * Builds the meshes of the tunnel from simple solids: the box, the item, blocks, rails and marks.
 * Helpers return a Solid, which is moved, coloured and added to others until mesh() turns the sum
 * into a MeshPtr. Who plays looks along positive z, so fronts lie at negative z. block_mesh() and
 * layout_mesh() keep what they made, while the other public functions build anew on each call.
 */
#include "games/arcade/box_tunnel/models.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>

#include "engine/model/outline.h"

namespace vt::box_tunnel {
namespace {

using namespace solids;

constexpr Color ink = Color::hex(0x1d2140), pale = Color::hex(0xfff9ec);
constexpr Color shade = Color::hex(0x4a5170), side = Color::hex(0xb4bddb), white = Color::white;

/// All twelve edges of a cuboid.
Solid frame(vec3 size, float edge) {
    constexpr float soft = 0.03f;
    // Where the middle of an edge bar lies, so that its outer side is flush with the size: 2 wide
    // with edges of 0.26 gives 0.87, and 0.87 + 0.13 = 1.
    const vec3 reach = (size - edge) / 2.0f;
    Solid all;
    for (const float one : {-1.0f, 1.0f})
        for (const float other : {-1.0f, 1.0f})
            all += box({edge, size.y, edge}, soft).at({one * reach.x, 0, other * reach.z}) +
                   box({edge, edge, size.z}, soft).at({one * reach.x, other * reach.y, 0}) +
                   box({size.x, edge, edge}, soft).at({0, one * reach.y, other * reach.z});
    return all;
}

/// A low pyramid that points at who plays.
Solid stud(vec2 size, float height) {
    // Half the diagonal of a unit square. The 45 degree turn brings the base's sides in line with
    // x and y, so that scaling by size, once the tip points forward, gives that width and height.
    constexpr float corner = 0.70711f;  // of a square pyramid of width 1
    return cone(corner, height, 0.14f, 0, 4)
        .turned({0, 45, 0})
        .turned({-90, 0, 0})
        .scaled({size, 1})
        .faceted()
        .glossy(0.2f);
}

/// A body in a bright frame, with studs in its front.
Solid block(vec2 size) {
    constexpr float edge = 0.42f, deep = 0.9f, pitch = 3;
    const float front = -obstacle_depth / 2;
    const vec2 inner = size - 2 * edge;
    // The body's front lies 0.8 behind the frame's, and the studs are 0.9 deep, so their bases
    // sink 0.1 into it.
    Solid all = box({size - 0.3f, obstacle_depth - deep}, 0).at({0, 0, deep / 2 - 0.1f}).coloured(side) +
                frame({size, obstacle_depth}, edge).coloured(white).glowing(0.3f);
    // At least one stud, even where the block is thinner than the pitch: a beam 1.4 wide has 0.56
    // inside, which rounds to 0. A length of 23.7 has 22.86 inside, so 8 studs.
    const int across = std::max(1, static_cast<int>(std::round(inner.x / pitch)));
    const int up = std::max(1, static_cast<int>(std::round(inner.y / pitch)));
    const vec2 cell = inner / vec2(across, up);
    for (int x = 0; x < across; ++x)
        for (int y = 0; y < up; ++y)
            all += stud(cell - 0.08f, deep)
                       .at({(vec2(x, y) + 0.5f) * cell - inner / 2.0f, front + deep / 2})
                       .coloured(white)
                       .glowing(0.15f);
    return all;
}

/// With a dark line around it, or it would get lost in the pattern.
MeshPtr lined(const Solid& blocks, const Solid& around) {
    return outlined(*blocks.mesh(), *around.smooth().mesh(), 0.16f, ink);
}
Solid hull(vec2 size) {
    return box({size, obstacle_depth}, 0);
}

constexpr float floor = -tunnel_half;

/// Marks on the floor, a rib under them and a lamp in its left corner.
MeshPtr with_rib(const Solid& marks) {
    constexpr float half = tunnel_half + 0.4f;
    // The tops are stepped so that no faces coincide: the rib ends 0.125 below the floor line and
    // the bright strip 0.04, while the marks reach down 0.03.
    return (marks + box({2 * half, 0.35f, 0.6f}, 0).at({0, floor - 0.3f, 1.5f}).coloured(shade) +
            box({2 * half, 0.12f, 0.3f}, 0).at({0, floor - 0.1f, 1.5f}).coloured(pale).glowing(1) +
            box({0.5f, 0.5f, 2.4f}, 0.1f)
                .turned({0, 0, 45})
                .at({floor + 0.45f, floor + 0.45f, 2})
                .coloured(Color::hex(0xffe9a8))
                .glowing(1))
        .mesh();
}

// The second number of size and of place runs along z, down the tunnel.
Solid mark(vec2 size, vec2 place) {
    return box({size.x, 0.06f, size.y}, 0).at({place.x, floor, place.y}).coloured(pale).glowing(1);
}

/// Points ahead.
Solid chevron(float size, float x, float z) {
    const Solid arm = box({size, 0.06f, 0.5f}, 0).coloured(pale).glowing(1);
    // Less than half of what an arm spans across, about size * 0.38 at 40 degrees, so that the
    // arms overlap at the tip.
    const float aside = size * 0.34f;
    return (arm.turned({0, 40, 0}).at({aside, 0, 0}) + arm.turned({0, -40, 0}).at({-aside, 0, 0}))
        .at({x, floor, z});
}

}  // namespace

MeshPtr box_mesh() {
    // Each side lies 0.05 inside that of edges_mesh(), so the frame stands out and the two don't
    // share a face.
    constexpr vec3 size{2 * box_half - 0.1f};
    return box(size, 0.1f).coloured(white).glossy(0.5f).glowing(0.15f).mesh();
}

MeshPtr edges_mesh() {
    const Solid edges = frame(vec3(2 * box_half), 0.26f).coloured(white).glowing(0.4f);
    return outlined(*edges.mesh(), *box(vec3(2 * box_half), 0).smooth().mesh(), 0.07f, ink);
}

MeshPtr face_mesh() {
    const auto both = [](const Solid& eye) { return eye.at({-0.36f, 0, 0}) + eye.at({0.36f, 0, 0}); };
    // Each part reaches further forward than the one before, or it would be hidden: 0.075, then
    // 0.116, then 0.165.
    const Solid eye =
        ball(0.25f, 2).scaled({0.85f, 1.15f, 0.3f}).coloured(pale).glowing(1) +
        ball(0.14f, 2).scaled({0.85f, 1.15f, 0.4f}).at({0, 0.02f, -0.06f}).coloured(ink).glowing(1) +
        ball(0.045f, 1).at({-0.04f, 0.08f, -0.12f}).coloured(pale).glowing(1);
    const Solid smile = tube(curve({{-0.22f, 0.06f, 0}, {0, -0.06f, 0}, {0.22f, 0.06f, 0}}), 0.05f)
                            .at({0, -0.4f, 0})
                            .coloured(ink)
                            .glowing(1);
    return (both(eye).at({0, 0.12f, 0}) + smile).mesh();
}

MeshPtr item_mesh() {
    const Solid gem = lathe({{0, -0.4f}, {0.98f, 0}, {0.58f, 0.42f}, {0, 0.42f}}, 6)
                          .turned({-90, 0, 0})
                          .faceted()
                          .coloured(white)
                          .glossy(1)
                          .glowing(0.2f);
    const Solid halo = ring(1.35f, 0.26f, 28, 6).coloured(white).glowing(0.8f) +
                       cylinder(1.35f, 0.1f, 0, 28).coloured(ink).glossy(0).glowing(1);
    return outlined(*(gem + halo.turned({90, 0, 0})).mesh(), 0.09f, ink);
}

const MeshPtr& block_mesh(vec2 size) {
    static std::map<std::pair<float, float>, MeshPtr> made;
    // An unknown size gets an empty entry that is filled at once. References into a std::map stay
    // valid when more sizes are added.
    MeshPtr& mesh = made[{size.x, size.y}];
    if (!mesh) mesh = lined(block(size), hull(size));
    return mesh;
}

const MeshPtr& layout_mesh(const Layout& layout) {
    // Keyed by ID alone: two layouts with the same ID would share a mesh, and later changes to a
    // layout's blocks have no effect here.
    static std::map<int, MeshPtr> made;
    MeshPtr& mesh = made[layout.ID];
    if (mesh) return mesh;
    Solid all, around;
    for (const Block& each : layout.blocks) {
        all += block(each.size).at({each.middle, 0});
        around += hull(each.size).at({each.middle, 0});
    }
    return mesh = lined(all, around);
}

MeshPtr rails_mesh() {
    constexpr float begin = -14, length = far_end - begin;
    const auto rail = [](float thick, float x, float y, Color colour, float glow) {
        return box({thick, thick, length}, 0).at({x, y, begin + length / 2}).coloured(colour).glowing(glow);
    };
    const float corner = tunnel_half + 0.15f;
    Solid all;
    for (int quarter = 0; quarter < 4; ++quarter)
        all += (rail(0.5f, corner, corner, shade, 0) + rail(0.22f, corner - 0.24f, corner - 0.24f, pale, 1) +
                rail(0.14f, -5, -corner, pale, 0.6f) + rail(0.14f, 5, -corner, pale, 0.6f))
                   .turned({0, 0, 90.0f * static_cast<float>(quarter)});
    return all.cut({0, 0, 12}).mesh();
}

// The marks begin at z 3.5 or later, past the rib at 1.5 and the lamp, which ends at 3.2.
std::vector<MeshPtr> marks_meshes() {
    return {with_rib(chevron(2.4f, 0, 6) + chevron(2.4f, 0, 8)),
            with_rib(mark({0.5f, 5}, {0, 6}) + mark({0.5f, 3}, {-8.5f, 6}) + mark({0.5f, 3}, {8.5f, 6})),
            with_rib(mark({0.5f, 4}, {-2.2f, 6}) + mark({0.5f, 4}, {2.2f, 6})),
            with_rib(chevron(1.6f, -8.5f, 6) + chevron(1.6f, 8.5f, 6) + mark({0.5f, 4}, {0, 6}))};
}

MeshPtr side_marks_mesh() {
    return with_rib(mark({0.4f, 6}, {0, 7}));
}

}  // namespace vt::box_tunnel
