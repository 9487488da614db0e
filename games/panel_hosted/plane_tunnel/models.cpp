/*
 * Builds the tunnel's meshes from simple solids, each on first request, and keeps them in function
 * statics for all later callers. The solid functions work in plain measures, with the side that
 * the player sees towards negative z. Obstacles then pass through obstacle(), which shrinks and
 * outlines them, while size_of applies the same factor to their boxes. Parts of the wall are laid
 * out by on_wall around the tunnel's axis. prepare_models asks for everything ahead of a flight,
 * spread over several frames.
 */
#include "games/panel_hosted/plane_tunnel/models.h"

#include <cmath>

#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "games/common/models.h"

namespace vt::plane_tunnel {
namespace {

using namespace solids;

const Color ink = Color::hex(0x141a30), steel = Color::hex(0x39435f), light_steel = Color::hex(0x8f9dbf);
const Color warning = Color::hex(0xffe08a), pale = Color::hex(0xffffff), grey = Color::hex(0xb8bfd0);
constexpr float line_width = 0.07f;
// Used by obstacle(), size_of and blades_mesh alike. If one of them left it out, boxes or blades
// would no longer fit the obstacles.
constexpr float size = 0.95f;  // of all obstacles against the measures below
constexpr int sides = 16;

/// What a pillar and a crate fill before they get that size.
constexpr vec3 pillar_size{2.2f, 3.4f, 1.6f}, crate_size{2, 2, 1.7f};

// Scaled before it is outlined, so that the line keeps its width of 0.07 whatever the size.
MeshPtr obstacle(const Solid& solid) {
    return outlined(*solid.scaled(size).mesh(), line_width, ink);
}

MeshPtr with_line(const Solid& solid) {
    return outlined(*solid.mesh(), line_width, ink);
}

/// A zigzag over the side that the player sees.
Solid crack(std::initializer_list<vec2> corners, float front) {
    // The corners are x and y on the face, and front gives them all one z. It has to lie a little
    // outside the body, or the crack is hidden in it.
    std::vector<vec3> path;
    for (const vec2 corner : corners) path.emplace_back(corner, front);
    return tube(path, 0.07f, 0.025f, 4).coloured(ink).glossy(0).faceted();
}

/// Arrows that point to both sides: fly around it.
Solid chevrons(vec2 middle, float front) {
    Solid all;
    for (const float side : {-1.0f, 1.0f})
        all += tube({{0.2f * side, 0.32f, 0}, {0.55f * side, 0, 0}, {0.2f * side, -0.32f, 0}}, 0.085f, 0.085f,
                    4);
    return all.at({middle, front}).coloured(warning).glowing(0.9f);
}

Solid pillar() {
    constexpr vec3 all = pillar_size;
    const Solid body = box(all, 0.22f).shaded(steel, light_steel);
    const Solid cap = box({all.x + 0.3f, 0.35f, all.z + 0.3f}, 0.12f).coloured(warning);
    return body + cap.at({0, all.y / 2 - 0.3f, 0}) + cap.at({0, -all.y / 2 + 0.2f, 0}) +
           chevrons({0, 0.75f}, -all.z / 2 - 0.03f) + chevrons({0, -0.45f}, -all.z / 2 - 0.03f);
}

// Each spike is first moved up by 0.95 and then turned, so it swings around the ball to its place,
// one every 45 degrees. The second link is turned by 90 degrees and hangs 0.25 lower, to pass
// through the first.
Solid mine() {
    const Solid body = ball(0.86f, 2).shaded(steel, light_steel);
    const Solid spike = cone(0.2f, 0.42f).at({0, 0.95f, 0}).coloured(warning);
    Solid all = body + ball(0.3f, 2).at({0, 0, -0.7f}).coloured(warning).glowing(1);
    for (int i = 0; i < 8; ++i) all += spike.turned({0, 0, 45.0f * static_cast<float>(i)});
    const Solid link = ring(0.16f, 0.07f, 10, 5).turned({90, 0, 0}).coloured(light_steel);
    return all + link.at({0, -1.25f, 0}) + link.turned({0, 90, 0}).at({0, -1.5f, 0});
}

// The frame only, as the blades turn and need a mesh of their own. Lamps start at 22.5 degrees so
// that none meets the foot: the two nearest the bottom are at 157.5 and 202.5.
Solid turbine() {
    const Solid frame = ring(1, 0.24f, 24, 6).turned({90, 0, 0}).coloured(steel);
    const Solid foot = box({0.7f, 0.8f, 0.7f}, 0.1f).at({0, -1.4f, 0}).shaded(steel, light_steel);
    const Solid lamp = ball(0.13f, 1).coloured(warning).glowing(1);
    Solid all = frame + foot;
    for (int i = 0; i < 8; ++i)
        all += lamp.at({0, 1, -0.14f}).turned({0, 0, 22.5f + 45.0f * static_cast<float>(i)});
    return all;
}

// A blade is pitched by 35 degrees before it is moved outwards, so it twists about its own length.
// It reaches from 0.075 to 0.925, with its root inside the hub of 0.26 and its tip within the
// frame's radius of 1.
Solid blades() {
    const Solid blade =
        box({0.42f, 0.85f, 0.1f}, 0.04f).turned({0, 35, 0}).at({0, 0.5f, 0}).coloured(warning);
    Solid all = ball(0.26f, 2).coloured(light_steel);
    for (int i = 0; i < 4; ++i) all += blade.turned({0, 0, 90.0f * static_cast<float>(i)});
    return all;
}

Solid ice() {
    const Solid shard = cone(0.62f, 3, 0.2f, 0, 6).faceted();
    const Solid cluster = shard +
                          shard.scaled({0.8f, 0.75f, 0.8f}).turned({0, 20, 24}).at({-0.25f, -0.3f, 0}) +
                          shard.scaled({0.8f, 0.7f, 0.8f}).turned({0, 50, -26}).at({0.25f, -0.35f, 0});
    // The cracks are added after the shading and the glow, so they stay dark and dull.
    return cluster.shaded(grey, pale).glossy(1).glowing(0.35f) +
           crack({{-0.15f, 1}, {0.12f, 0.6f}, {-0.12f, 0.25f}, {0.2f, -0.2f}, {-0.05f, -0.7f}}, -0.64f) +
           crack({{0.1f, 0.2f}, {0.55f, 0.05f}, {0.75f, -0.4f}}, -0.66f) +
           crack({{-0.1f, 0}, {-0.5f, -0.2f}, {-0.65f, -0.65f}}, -0.66f);
}

Solid crate() {
    constexpr vec3 all = crate_size;
    // The cracks lie at -0.87, just before the body's face at -0.85 but behind the frame's at
    // -0.91. Their corners therefore stay within 0.75, as the frame begins at 0.76.
    const float front = -all.z / 2 - 0.02f, half = all.x / 2;
    const Solid body = box(all, 0.08f).coloured(grey);
    const Solid beam = box({all.x, 0.24f, all.z + 0.12f}, 0.05f).coloured(pale);
    const Solid post = box({0.24f, all.y, all.z + 0.12f}, 0.05f).coloured(pale);
    return (body + beam.at({0, all.y / 2 - 0.12f, 0}) + beam.at({0, -all.y / 2 + 0.12f, 0}) +
            post.at({half - 0.12f, 0, 0}) + post.at({0.12f - half, 0, 0}))
               .glowing(0.25f) +
           crack({{-0.6f, 0.7f}, {-0.2f, 0.3f}, {-0.3f, 0}, {0.25f, -0.25f}, {0.1f, -0.75f}}, front) +
           crack({{-0.25f, 0.15f}, {0.3f, 0.3f}, {0.65f, 0.1f}}, front) +
           crack({{0, -0.1f}, {-0.4f, -0.35f}, {-0.7f, -0.3f}}, front);
}

/// Along the wall, at equal angles.
Solid on_wall(const Solid& thing, int copies, float first = 0) {
    // A thing is built around the origin with its y pointing to the tunnel's axis. It is moved
    // down to the wall and then turned about that axis: 8 copies stand 45 degrees apart, beginning
    // at first.
    Solid all;
    for (int i = 0; i < copies; ++i)
        all += thing.at({0, -pipe_radius, 0})
                   .turned({0, 0, first + 360.0f * static_cast<float>(i) / static_cast<float>(copies)});
    return all;
}

Solid wall() {
    const Color dark = Color::hex(0x3c4a86), middle = Color::hex(0x6478c4), light = Color::hex(0xc3d0ff);
    // The side of a regular polygon with 16 sides drawn around the tunnel's circle. Links take 0.9
    // of it and leave gaps, while the thin ring takes 1.02 and closes.
    const float side = 2 * pipe_radius * std::tan(3.14159265f / sides);
    const Solid link = box({side * 0.9f, 0.5f, 0.5f}, 0.1f);
    const Solid thin = box({side * 1.02f, 0.2f, 0.24f}, 0.06f);
    // Moved by half its length, so it runs from the segment's start to its end and meets the next
    // one's strut.
    const Solid strut = box({0.26f, 0.2f, segment_length}, 0.05f).at({0, 0, segment_length / 2});
    // Open for the most part.
    const Solid panel = box({side * 1.4f, 0.14f, 5}, 0.05f).coloured(dark) +
                        box({side * 1.05f, 0.2f, 4.5f}, 0.04f).coloured(middle) +
                        box({side * 0.9f, 0.24f, 0.2f}, 0.04f).coloured(light).at({0, 0, -1.6f}) +
                        box({side * 0.9f, 0.24f, 0.2f}, 0.04f).coloured(light).at({0, 0, 1.6f});
    // Light and middle links take turns: 8 of each, the second set shifted by 22.5 degrees. The
    // panels lie in opposite pairs, at 20 and 200 degrees in front and at 110 and 290 further on.
    return (on_wall(link.coloured(light), sides / 2) +
            on_wall(link.coloured(middle), sides / 2, 360.0f / sides) +
            on_wall(thin.coloured(middle), sides).at({0, 0, segment_length / 2}) +
            on_wall(strut.coloured(dark), 4, 45) + on_wall(panel.at({0, 0, 3.75f}), 2, 20) +
            on_wall(panel.at({0, 0, 11.25f}), 2, 110))
        .cut({0, 0, 2.5f});
}

}  // namespace

vec3 size_of(Thing thing) {
    switch (thing) {
        case Thing::pillar:
            return size * pillar_size;
        case Thing::mine:
            return size * vec3(1.9f, 1.9f, 1.8f);
        case Thing::turbine:
            return size * vec3(2.2f, 2.2f, 1.6f);
        case Thing::ice:
            return size * vec3(2, 3, 1.6f);
        case Thing::crate:
            break;
    }
    return size * crate_size;
}

const MeshPtr& thing_mesh(Thing thing) {
    // The order must be that of Thing, whose value is the index. The first call builds all five,
    // whichever is asked for.
    static const MeshPtr meshes[] = {obstacle(pillar()), obstacle(mine()), obstacle(turbine()),
                                     obstacle(ice()), obstacle(crate())};
    return meshes[static_cast<int>(thing)];
}

const MeshPtr& blades_mesh() {
    static const MeshPtr mesh = blades().scaled(size).mesh();
    return mesh;
}

const MeshPtr& wall_mesh() {
    static const MeshPtr mesh = wall().mesh();
    return mesh;
}

const MeshPtr& runway_mesh() {
    static const MeshPtr mesh = [] {
        const Solid arrow = tube({{-0.75f, 0, -0.6f}, {0, 0, 0.3f}, {0.75f, 0, -0.6f}}, 0.15f, 0.15f, 4)
                                .coloured(Color::hex(0xffd84d))
                                .glowing(1);
        Solid all;
        // Five arrows, 3 apart, 0.35 above the lowest line of the wall. Their tips point along
        // positive z, the way of the flight.
        for (const float z : {1.5f, 4.5f, 7.5f, 10.5f, 13.5f}) all += arrow.at({0, 0.35f - pipe_radius, z});
        return all.mesh();
    }();
    return mesh;
}

const MeshPtr& lamps_mesh() {
    static const MeshPtr mesh = on_wall(ball(0.24f, 2).at({0, 0.3f, 0}).coloured(pale).glowing(1), 8).mesh();
    return mesh;
}

const MeshPtr& coin_mesh() {
    static const MeshPtr mesh = outlined(*models::coin().scaled(2.6f).mesh(), 0.06f, ink);
    return mesh;
}

const MeshPtr& ammunition_mesh() {
    static const MeshPtr mesh = [] {
        const Solid shot = capsule(0.13f, 0.7f).coloured(warning).glowing(0.8f);
        Solid all = box({1.2f, 0.7f, 0.9f}, 0.1f).coloured(Color::hex(0x3fae7a)) +
                    box({1.3f, 0.2f, 1}, 0.06f).coloured(pale).at({0, 0.1f, 0});
        for (const float x : {-0.36f, 0.0f, 0.36f}) all += shot.at({x, 0.45f, 0});
        return with_line(all.scaled(1.25f));
    }();
    return mesh;
}

const MeshPtr& shot_mesh() {
    // A capsule stands upright, so it is laid along z.
    static const MeshPtr mesh =
        (capsule(0.16f, 2.2f, 8).coloured(Color::hex(0xfff6c0)).glowing(1)).turned({90, 0, 0}).mesh();
    return mesh;
}

Sequence prepare_models() {
    static constexpr const MeshPtr& (*meshes[])() = {wall_mesh,   blades_mesh,     lamps_mesh, coin_mesh,
                                                     runway_mesh, ammunition_mesh, shot_mesh};
    // A frame passes before each mesh, so no two of these share one. If the sequence is cut short,
    // the rest are built when first asked for.
    for (const auto mesh : meshes) {
        co_await next_frame();
        mesh();
    }
    co_await next_frame();
    // One call is enough for all obstacles, as they share one array.
    thing_mesh(Thing::pillar);
}

}  // namespace vt::plane_tunnel
