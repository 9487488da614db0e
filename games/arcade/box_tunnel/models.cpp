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
constexpr Color shade = Color::hex(0x4a5170), white = Color::white;
constexpr float far_end = 132;

/// All twelve edges of a cuboid.
Solid frame(vec3 size, float edge) {
    constexpr float soft = 0.03f;
    const vec3 reach = (size - edge) / 2.0f;
    Solid all;
    for (const float one : {-1.0f, 1.0f})
        for (const float other : {-1.0f, 1.0f})
            all += box({edge, size.y, edge}, soft).at({one * reach.x, 0, other * reach.z}) +
                   box({edge, edge, size.z}, soft).at({one * reach.x, other * reach.y, 0}) +
                   box({size.x, edge, edge}, soft).at({0, one * reach.y, other * reach.z});
    return all;
}

/// A dark block under bright plates, which leave its edges free.
Solid block(vec2 size) {
    constexpr float plate = 3, gap = 0.3f, rise = 0.12f;
    const vec3 core{size, obstacle_depth};
    const int across = std::max(1, static_cast<int>(std::round(size.x / plate)));
    const int up = std::max(1, static_cast<int>(std::round(size.y / plate)));
    const vec2 cell = size / vec2(across, up);
    Solid all = box(core - rise, 0.08f).coloured(shade).glossy(0.1f);
    const float front = -obstacle_depth / 2;
    for (int x = 0; x < across; ++x)
        for (int y = 0; y < up; ++y) {
            const vec2 middle = (vec2(x, y) + 0.5f) * cell - size / 2.0f;
            all +=
                box({cell - gap, 2 * rise}, 0.06f).at({middle, front + rise}).coloured(white).glowing(0.35f);
            const float stud = std::min(cell.x, cell.y) * 0.34f;
            if (stud > 0.6f)
                all += box({stud, stud, 0.1f}, 0.03f)
                           .turned({0, 0, 45})
                           .at({middle, front - 0.02f})
                           .coloured(shade);
        }
    const float deep = obstacle_depth - 2 * gap;
    for (int x = 0; x < across; ++x) {
        const float middle = (static_cast<float>(x) + 0.5f) * cell.x - size.x / 2;
        all += box({cell.x - gap, size.y, deep}, 0.06f).at({middle, 0, 0}).coloured(white);
    }
    for (int y = 0; y < up; ++y) {
        const float middle = (static_cast<float>(y) + 0.5f) * cell.y - size.y / 2;
        all += box({size.x, cell.y - gap, deep}, 0.06f).at({0, middle, 0}).coloured(white);
    }
    return all;
}

constexpr float floor = -tunnel_half;

/// Marks on the floor and a lamp in its left corner, again and again from the box until out of sight.
Solid along(const Solid& marks) {
    const Solid one = marks + box({0.5f, 0.5f, 2.4f}, 0.1f)
                                  .turned({0, 0, 45})
                                  .at({floor + 0.45f, floor + 0.45f, 2})
                                  .coloured(Color::hex(0xffe9a8))
                                  .glowing(1);
    Solid all;
    for (float z = 1; z < far_end; z += mark_period) all += one.at({0, 0, z});
    return all;
}

Solid mark(vec2 size, vec2 place) {
    return box({size.x, 0.06f, size.y}, 0).at({place.x, floor, place.y}).coloured(pale).glowing(1);
}

/// Points ahead.
Solid chevron(float size, float x, float z) {
    const Solid arm = box({size, 0.06f, 0.5f}, 0).coloured(pale).glowing(1);
    const float aside = size * 0.34f;
    return (arm.turned({0, 40, 0}).at({aside, 0, 0}) + arm.turned({0, -40, 0}).at({-aside, 0, 0}))
        .at({x, floor, z});
}

}  // namespace

MeshPtr box_mesh() {
    constexpr vec3 size{2 * box_half - 0.1f};
    return box(size, 0.1f).coloured(white).glossy(0.5f).glowing(0.15f).mesh();
}

MeshPtr edges_mesh() {
    const Solid edges = frame(vec3(2 * box_half), 0.26f).coloured(white).glowing(0.4f);
    return outlined(*edges.mesh(), *box(vec3(2 * box_half), 0).smooth().mesh(), 0.07f, ink);
}

MeshPtr face_mesh() {
    const auto both = [](const Solid& eye) { return eye.at({-0.36f, 0, 0}) + eye.at({0.36f, 0, 0}); };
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
    const Solid gem = lathe({{0, -0.95f}, {0.72f, 0.15f}, {0.45f, 0.55f}, {0, 0.55f}}, 6)
                          .faceted()
                          .shaded(Color::hex(0xb9bfd6), white)
                          .glossy(1)
                          .glowing(0.35f)
                          .at({0, 0.15f, 0});
    const Solid halo = ring(1.25f, 0.2f, 28, 6).turned({90, 0, 0}).coloured(white).glowing(0.7f);
    return outlined(*(gem + halo).mesh(), 0.07f, ink);
}

const MeshPtr& block_mesh(vec2 size) {
    static std::map<std::pair<float, float>, MeshPtr> made;
    MeshPtr& mesh = made[{size.x, size.y}];
    if (!mesh) mesh = block(size).mesh();
    return mesh;
}

const MeshPtr& layout_mesh(const Layout& layout) {
    static std::map<int, MeshPtr> made;
    MeshPtr& mesh = made[layout.ID];
    if (mesh) return mesh;
    Solid all;
    for (const Block& each : layout.blocks) all += block(each.size).at({each.middle, 0});
    return mesh = all.mesh();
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

std::vector<MeshPtr> marks_meshes() {
    return {along(chevron(2.4f, 0, 2) + chevron(2.4f, 0, 4)).mesh(),
            along(mark({0.5f, 5}, {0, 4}) + mark({0.5f, 3}, {-8.5f, 4}) + mark({0.5f, 3}, {8.5f, 4})).mesh(),
            along(mark({4, 0.5f}, {-2.6f, 2}) + mark({4, 0.5f}, {2.6f, 2})).mesh(),
            along(chevron(1.6f, -8.5f, 3) + chevron(1.6f, 8.5f, 3) + mark({0.5f, 4}, {0, 3})).mesh()};
}

MeshPtr side_marks_mesh() {
    return along(mark({0.4f, 6}, {0, 5})).mesh();
}

}  // namespace vt::box_tunnel
