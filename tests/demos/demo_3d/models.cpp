/*
 * Builds the island, its railway and the things on it by joining simple solids, and defines the
 * height of the ground they stand on. Parts are shaped around the origin, then turned or scaled,
 * and moved last, so the order within a chain matters. The meadow is lifted by ground_height, the
 * same function that callers can use to set models on the hill. Meadow and cliffs share one edge
 * wave, while the railway depends on track_radius. The functions keep no state: each call builds a
 * new Solid.
 */
#include "tests/demos/demo_3d/models.h"

#include <cmath>

namespace vt::demo_3d {

using namespace solids;

namespace {

const Color grass = Color::hex(0x8fd068), grass_edge = Color::hex(0x63b455);
const Color wood = Color::hex(0x9a6a48), cream = Color::hex(0xfff1d8), steel = Color::hex(0xb9c3d3);
const Color red = Color::hex(0xe9503f), navy = Color::hex(0x34466b), brass = Color::hex(0xffc638);
const Color dark = Color::hex(0x3a3f52);

/// The island's edge goes in and out a little.
vec3 wavy(vec3 p) {
    // The angle is used in whole multiples, 5 and 8, so the wave meets itself where atan2 jumps
    // between π and -π.
    const float angle = std::atan2(p.z, p.x), from_middle = glm::length(vec2(p.x, p.z));
    const float wave = 0.03f * std::sin(angle * 5) + 0.022f * std::sin(angle * 8 + 1);
    // Within radius 3.9 the stretch is exactly 1, so the rails at 3.52 and 3.88 lie on unchanged
    // ground; from radius 5 the full wave moves the edge by at most 5.2 percent.
    const float stretch = 1 + wave * glm::smoothstep(3.9f, 5.0f, from_middle);
    return {p.x * stretch, p.y, p.z * stretch};
}

Solid meadow() {
    // Breaks up the regular rings of vertices inside the track by shifting them up to 0.12 along x
    // and z.
    const auto uneven = [](vec3 p) {
        const bool inside_track = glm::length(vec2(p.x, p.z)) < 3;
        return inside_track ? p + vec3(std::sin(p.z * 7), 0, std::sin(p.x * 6)) * 0.12f : p;
    };
    const auto colours = [](vec3 place, vec3 facing) {
        // An upward part below 0.6 means a lean of more than about 53 degrees. That catches the
        // rim but not the hill, whose steepest point still has about 0.87.
        if (facing.y < 0.6f) return grass_edge;
        const float patch = std::sin(place.x * 1.7f + std::sin(place.z * 1.3f)) * std::cos(place.z * 1.9f);
        return Color::lerp(grass, Color::hex(0xa9dd6b), glm::clamp(patch, 0.0f, 1.0f));
    };
    std::vector<vec2> outline{{5.12f, -0.42f}, {5.2f, -0.2f}, {5.05f, 0}};
    // These rings are level at first; they provide vertices for the hill to raise and for the
    // colour patches to show on.
    for (const float radius : {4.6f, 3.3f, 2.7f, 2.2f, 1.7f, 1.2f, 0.6f}) outline.push_back({radius, 0});
    // Raising the ground comes after the sideways warps, so each vertex gets the height that
    // belongs to its final x and z. Painting follows, as it depends on the finished place and
    // slope.
    return lathe(outline, 36)
        .warped(wavy)
        .warped(uneven)
        .warped([](vec3 p) { return p + vec3(0, ground_height(p), 0); })
        .painted(colours)
        .creased(35)
        .glossy(0);
}

Solid cliffs() {
    // Radius and height from the bottom tip upwards. The last ring, at 4.72, stays under the
    // meadow's lip at 5.12, which covers the seam.
    const std::vector<vec2> outline{{0, -4.4f}, {0.5f, -4},    {1.4f, -3.3f}, {2.6f, -2.7f},
                                    {3.7f, -2}, {4.5f, -1.2f}, {4.72f, -0.4f}};
    return lathe(outline, 26)
        .warped(wavy)
        .roughened(0.26f, 3)
        .shaded(Color::hex(0x8d6470), Color::hex(0xe6ab72))
        .faceted()
        .glossy(0);
}

Solid wheels(float length) {
    const Solid wheel =
        (cylinder(0.13f, 0.06f).coloured(dark) + cylinder(0.05f, 0.09f).coloured(brass)).turned({0, 0, 90});
    Solid all;
    for (const float x : {-0.2f, 0.2f})
        for (const float z : {-length, length}) all += wheel.at({x, 0.13f, z});
    return all;
}

}  // namespace

float ground_height(vec3 place) {
    const float to_hill = glm::distance(vec2(place.x, place.z), vec2(1.35f, 1.25f)) / 1.5f;
    // Cutting off at 0 matters because the value is squared next: at twice the hill's radius, 1 -
    // 4 = -3 would otherwise give a height of 0.55 * 9 = 4.95.
    const float slope = std::max(1 - to_hill * to_hill, 0.0f);
    return 0.55f * slope * slope;
}

Solid island() {
    return meadow() + cliffs();
}

Solid railway() {
    // Made with radius 1 and scaled in x and z to each rail's radius; y stays at 1, so both rails
    // keep the same height.
    const Solid rail = ring(1, 0.05f, 64, 6).coloured(steel).glossy(1);
    const Solid sleeper = box({0.62f, 0.06f, 0.16f}).at({track_radius, 0.03f, 0}).coloured(wood).glossy(0);
    return sleeper.around(44) +
           rail.scaled({track_radius - 0.18f, 1, track_radius - 0.18f}).at({0, 0.09f, 0}) +
           rail.scaled({track_radius + 0.18f, 1, track_radius + 0.18f}).at({0, 0.09f, 0});
}

// The nose points to +z. The chimney's mouth is at height 0.86 and z = 0.36, which anything rising
// from it has to match.
Solid locomotive() {
    return box({0.42f, 0.1f, 1.05f}).at({0, 0.24f, 0}).coloured(dark) +
           cylinder(0.19f, 0.66f, 0.03f).turned({90, 0, 0}).at({0, 0.47f, 0.18f}).coloured(red).glossy(0.8f) +
           (ring(0.19f, 0.035f).turned({90, 0, 0}).at({0, 0.47f, 0.1f}) +
            ring(0.19f, 0.035f).turned({90, 0, 0}).at({0, 0.47f, 0.38f}))
               .coloured(brass) +
           cone(0.06f, 0.24f, 0.1f).at({0, 0.74f, 0.36f}).coloured(dark) +
           ring(0.1f, 0.04f).at({0, 0.86f, 0.36f}).coloured(brass) +
           globe(0.08f).at({0, 0.67f, 0.08f}).coloured(brass).glossy(1) +
           cylinder(0.07f, 0.06f).turned({90, 0, 0}).at({0, 0.5f, 0.53f}).coloured(cream).glowing(0.8f) +
           box({0.44f, 0.5f, 0.36f}).at({0, 0.52f, -0.32f}).coloured(red).glossy(0.8f) +
           box({0.46f, 0.16f, 0.2f}).at({0, 0.62f, -0.32f}).coloured(Color::hex(0xbfe6f5)).glossy(1) +
           box({0.54f, 0.07f, 0.5f}).at({0, 0.8f, -0.32f}).coloured(navy) +
           extrude({{-0.22f, 0}, {0.22f, 0}, {0.16f, 0.14f}, {-0.16f, 0.14f}}, 0.12f)
               .at({0, 0.12f, 0.55f})
               .coloured(brass) +
           wheels(0.3f);
}

Solid wagon(Color colour) {
    // The lumps rest with their centres just above the cream board, whose top is at 0.545, so
    // their lower halves are hidden.
    const Solid load = ball(0.13f, 1).faceted().coloured(brass).glossy(0.9f);
    return box({0.42f, 0.08f, 0.8f}).at({0, 0.24f, 0}).coloured(dark) +
           box({0.44f, 0.26f, 0.76f}, 0.04f).at({0, 0.4f, 0}).coloured(colour).glossy(0.6f) +
           box({0.48f, 0.05f, 0.8f}).at({0, 0.52f, 0}).coloured(cream) + load.at({0.06f, 0.56f, 0.2f}) +
           load.scaled(1.15f).at({-0.07f, 0.55f, -0.02f}) + load.at({0.06f, 0.56f, -0.22f}) + wheels(0.24f);
}

Solid house() {
    const Solid window = box({0.2f, 0.22f, 0.04f}).coloured(cream) +
                         box({0.14f, 0.16f, 0.06f}).coloured(Color::hex(0xffd97a)).glowing(0.5f);
    // The gable spans 1.44 by 1.3 over walls of 1.1 by 1.0, giving eaves of 0.17 at the sides and
    // 0.15 at the ends. It is later set at 0.68, slightly into the walls.
    const Solid roof = extrude({{-0.72f, 0}, {0.72f, 0}, {0, 0.62f}}, 1.3f, 0.04f).coloured(red);
    return box({1.1f, 0.7f, 1.0f}, 0.04f).at({0, 0.35f, 0}).coloured(cream).glossy(0.05f) +
           roof.at({0, 0.68f, 0}).glossy(0.2f) +
           box({1.2f, 0.1f, 1.1f}).at({0, 0.05f, 0}).coloured(Color::hex(0xb7a8a0)) +
           box({0.16f, 0.45f, 0.16f}).at({0.3f, 1.15f, 0.2f}).coloured(Color::hex(0xb7a8a0)) +
           box({0.24f, 0.42f, 0.05f}).at({0, 0.28f, -0.5f}).coloured(navy) +
           globe(0.02f, 8, 6).at({0.08f, 0.28f, -0.54f}).coloured(brass) + window.at({-0.33f, 0.4f, -0.5f}) +
           window.at({0.33f, 0.4f, -0.5f}) + window.turned({0, 90, 0}).at({0.55f, 0.4f, 0});
}

Solid mill() {
    // The tower ends at 1.34, exactly where the cap begins: 1.52 less half of 0.36.
    return lathe({{0.42f, 0}, {0.4f, 0.05f}, {0.27f, 1.3f}, {0.24f, 1.34f}}, 12)
               .coloured(cream)
               .creased(20)
               .glossy(0.05f) +
           cone(0.36f, 0.36f, 0, 0.04f, 12).at({0, 1.52f, 0}).coloured(red).creased(20) +
           box({0.2f, 0.36f, 0.05f}).at({0, 0.2f, -0.39f}).coloured(wood) +
           cylinder(0.05f, 0.2f).turned({90, 0, 0}).at({0, 1.25f, -0.32f}).coloured(wood);
}

Solid sails() {
    const Solid sail = box({0.05f, 0.85f, 0.04f}).at({0, 0.45f, 0}).coloured(wood) +
                       box({0.2f, 0.62f, 0.025f}).at({0.1f, 0.52f, 0}).coloured(cream);
    // Quarter turns about z around the hub at the origin, so the model can be spun about its own z
    // axis without wobbling.
    return sail + sail.turned({0, 0, 90}) + sail.turned({0, 0, 180}) + sail.turned({0, 0, 270}) +
           globe(0.07f).coloured(red);
}

Solid pond() {
    // The inner disc's top is 0.001 higher, enough to keep two level surfaces from competing for
    // the same pixels.
    const Solid water = cylinder(0.86f, 0.05f, 0, 24).coloured(Color::hex(0x4fb4ea)) +
                        cylinder(0.62f, 0.052f, 0, 24).coloured(Color::hex(0x74c9f3)).at({0.05f, 0, 0.06f});
    const Solid shore =
        ring(0.9f, 0.17f, 15, 6).roughened(0.035f).faceted().coloured(Color::hex(0xe0d3c2)).glossy(0);
    return (water.glossy(0.3f) + shore).scaled({1, 1, 0.72f}).at({0, 0.01f, 0});
}

Solid boat() {
    // The outline is a side view in x and y, going anticlockwise like those of the two canvases
    // below; the extrusion gives the width along z.
    const Solid hull =
        extrude(rounded({{-0.3f, 0}, {0.3f, 0}, {0.42f, 0.16f}, {-0.36f, 0.16f}}, 0.04f), 0.26f, 0.06f);
    return hull.coloured(red).glossy(0.7f) +
           box({0.72f, 0.03f, 0.27f}).at({0.03f, 0.17f, 0}).coloured(cream) +
           cylinder(0.015f, 0.62f).at({0, 0.45f, 0}).coloured(wood) +
           extrude({{0.03f, 0.24f}, {0.36f, 0.26f}, {0.03f, 0.74f}}, 0.02f).coloured(Color::white) +
           extrude({{-0.03f, 0.26f}, {-0.03f, 0.66f}, {-0.26f, 0.28f}}, 0.02f).coloured(brass);
}

}  // namespace vt::demo_3d
