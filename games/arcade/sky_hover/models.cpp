#include "games/arcade/sky_hover/models.h"

#include <cmath>

#include "engine/model/outline.h"
#include "games/arcade/sky_hover/segments.h"
#include "games/common/models.h"

namespace vt::sky_hover {

using namespace solids;

namespace {

const Color ink = Color::hex(0x1a2038), pale = Color::hex(0xfff6e2), steel = Color::hex(0x5a6688);
const Color orange = Color::hex(0xff8a2b), yellow = Color::hex(0xffd23f), sky = Color::hex(0x7fd4f7);

MeshPtr with_line(const Solid& solid, const Solid& around, float width) {
    return outlined(*solid.mesh(), *around.mesh(), width, ink);
}
MeshPtr with_line(const Solid& solid, float width = 0.16f) {
    return with_line(solid, solid, width);
}

/// As a road works' one, with light bands.
Solid cone_model() {
    const auto bands = [](vec3 place, vec3) { return glm::fract(place.y / 3.2f) > 0.5f ? pale : orange; };
    return lathe({{2.6f, 0.5f}, {2.05f, 1.6f}, {1.25f, 3.2f}, {0.8f, 4.8f}, {0.42f, 6.4f}, {0, 6.6f}}, 12)
               .cut({0, 1.6f, 0})
               .painted(bands)
               .glossy(0.4f) +
           box({6.2f, 0.6f, 6.2f}, 0.25f).at({0, 0.3f, 0}).coloured(Color::hex(0xd9541e));
}

/// A crystal that grows out of the ground with smaller ones around it.
Solid thorn_model() {
    const auto spike = [](float radius, float height) {
        return lathe({{radius * 0.7f, 0}, {radius, height * 0.3f}, {0, height}}, 5)
            .faceted()
            .shaded(Color::hex(0xb04ad8), Color::hex(0xffe0ff))
            .glossy(0.8f);
    };
    return spike(1.5f, 6.4f) + spike(0.9f, 4).turned({0, 0, -34}).at({0.8f, 0, 0.3f}) +
           spike(0.95f, 4.2f).turned({0, 20, 32}).at({-0.8f, 0, -0.2f}) +
           spike(0.8f, 3.4f).turned({-34, 0, 0}).at({0.1f, 0, -0.8f}) +
           spike(0.8f, 3.4f).turned({34, 0, 8}).at({0, 0, 0.8f});
}

Solid wall_model() {
    constexpr float width = 5.6f, height = 4.4f, depth = 1.8f;
    const Solid arrow =
        extrude({{0, 1.1f}, {1.3f, 0}, {0, -1.1f}, {0, -0.45f}, {-0.9f, -0.45f}, {-0.9f, 0.45f}, {0, 0.45f}},
                0.12f, 0)
            .coloured(ink)
            .glossy(0);
    const float front = -depth / 2;
    return box({width, height, depth}, 0.3f).at({0, height / 2, 0}).coloured(yellow) +
           box({width - 0.2f, 0.7f, depth + 0.1f}, 0.1f).at({0, 0.5f, 0}).coloured(steel) +
           arrow.at({1, 2.6f, front}) + arrow.scaled({-1, 1, 1}).at({-1, 2.6f, front});
}

/// A crate with light edges and a dark mark on each side.
Solid box_model() {
    constexpr float half = box_edge / 2, bar = 0.9f;
    const Solid core = box(vec3(box_edge - 0.7f), 0).coloured(Color::hex(0xf2a65a));
    const Solid edge = box({box_edge - 0.36f, bar, bar}, 0.16f).coloured(pale);
    const float at = half - 0.18f - bar / 2;
    Solid frame;
    for (const float a : {-at, at})
        for (const float b : {-at, at})
            frame += edge.at({0, a, b}) + edge.turned({0, 90, 0}).at({a, b, 0}) +
                     edge.turned({0, 0, 90}).at({a, 0, b});
    const Solid mark = extrude(star(4, 2, 0.8f), box_edge - 0.5f, 0).coloured(Color::hex(0x7a4424));
    return core + frame + mark + mark.turned({90, 0, 0}) + mark.turned({0, 90, 0});
}

/// Steps up to a light.
Solid pyramid_model() {
    Solid all;
    constexpr int steps = 4;
    for (int i = 0; i < steps; ++i) {
        const float width = 5.7f - 1.35f * static_cast<float>(i);
        all += box({width, 1.35f, width}, 0.12f)
                   .at({0, 0.68f + 1.3f * static_cast<float>(i), 0})
                   .coloured(i % 2 ? Color::hex(0xffe9b0) : Color::hex(0xe8b04a));
    }
    return all +
           lathe({{0, 0}, {0.7f, 0.8f}, {0, 1.7f}}, 4).faceted().at({0, 5.2f, 0}).coloured(sky).glowing(0.7f);
}

Solid tower_model() {
    return lathe({{0.9f, 0}, {0.75f, 0.4f}, {0.4f, 1.2f}, {0.34f, tower_height + 0.4f}}, 8)
        .coloured(pale)
        .at({0, 0, 0.6f});
}

Solid rotor_model() {
    const Solid blade = extrude({{-0.35f, 0.4f},
                                 {0.35f, 0.4f},
                                 {0.85f, 1.6f},
                                 {0.7f, rotor_radius},
                                 {-0.5f, rotor_radius},
                                 {-0.6f, 1.6f}},
                                0.4f, 0.08f);
    const Solid one =
        blade.cut({0, 1.4f, 0})
            .painted([](vec3 place, vec3) { return place.y > 2.8f ? Color::hex(0xff5f57) : pale; })
            .glossy(0.4f);
    Solid all = cylinder(0.75f, 0.9f, 0.15f, 12).turned({90, 0, 0}).coloured(steel);
    for (int i = 0; i < 4; ++i) all += one.turned({0, 0, 90.0f * static_cast<float>(i)});
    return all;
}

/// With snow on its branches: a green tree would be lost on a green pattern.
Solid pine_model() {
    Solid tree = cylinder(0.75f, 2.6f, 0, 8).standing().coloured(Color::hex(0x8a5c48)).glossy(0) +
                 lathe({{2.3f, 0}, {1.9f, 0.5f}, {0, 0.9f}}, 9).coloured(Color::hex(0xf2fbff)).glossy(0);
    for (int i = 0; i < 4; ++i) {
        const float step = static_cast<float>(i), radius = 4 - 0.8f * step;
        tree += cone(radius, 4.6f - 0.4f * step, 0, 0.1f, 8)
                    .turned({0, 22 * step, 0})
                    .at({0, 4 + 2.5f * step, 0})
                    .faceted()
                    .shaded(Color::hex(0x2c7f8c), Color::hex(0xf2fbff))
                    .glossy(0.1f);
    }
    return tree;
}

Solid rock_model() {
    const auto colours = [](vec3 place, vec3 facing) {
        if (facing.y > 0.55f) return Color::hex(0xfff0d8);
        return Color::lerp(Color::hex(0x8c6f8e), Color::hex(0xe6c3b4), glm::clamp(place.y / 2, 0.0f, 1.0f));
    };
    const Solid stone = lathe({{2, 0}, {2.1f, 0.5f}, {1.65f, 1.5f}, {0.8f, 2.1f}, {0, 2.2f}}, 8);
    return (stone.roughened(0.2f, 4) + stone.scaled(0.5f).at({1.1f, 0, -0.9f}).roughened(0.12f, 9))
        .faceted()
        .painted(colours)
        .glossy(0);
}

/// Turned so that the player sees its face.
Solid coin_model() {
    return models::coin().scaled(8);
}

// ---- the track

constexpr float plate_width = 12.5f, plate_depth = 25, gap = 1.6f;

/// One plate of the deck, with a light edge and a sunk field in two tones by turns.
Solid plate_model(bool darker) {
    const vec2 size(plate_width - gap, plate_depth - gap);
    const auto flat = [](vec2 area, float height, unsigned grey) {
        return plane(area).at({0, height, 0}).coloured(Color::hex(grey));
    };
    return box({size.x, 0.3f, size.y}, 0).at({0, -0.15f, 0}).coloured(Color::white) +
           flat(size - vec2(0.8f), 0.04f, darker ? 0x9a9a9a : 0xb6b6b6) +
           flat(size - vec2(3.6f, 3.6f), 0.08f, darker ? 0xaaaaaa : 0xa2a2a2);
}

Solid ground_model() {
    const Solid plates[] = {plate_model(false), plate_model(true)};
    Solid all;
    int number = 0;
    for (float x = plate_width / 2 - track_half_width; x < track_half_width; x += plate_width, ++number)
        for (float z = (plate_depth - segment_depth) / 2; z < segment_depth / 2; z += plate_depth)
            all += plates[++number % 2].at({x, 0, z});
    // Below the side walls: joins the segments.
    const Solid girder = box({1.6f, 0.5f, segment_depth}, 0).coloured(Color::hex(0xd0d0d0));
    return (all + girder.at({-track_half_width, 0, 0}) + girder.at({track_half_width, 0, 0})).glossy(0.1f);
}

Solid side_wall_model() {
    constexpr float height = 2.6f;
    Solid all = box({0.8f, 0.5f, segment_depth}, 0).at({0, height, 0}).coloured(pale) +
                box({0.5f, 0.3f, segment_depth}, 0).at({0, height * 0.45f, 0}).coloured(steel);
    for (float z = (plate_depth - segment_depth) / 2; z < segment_depth / 2; z += plate_depth)
        all += box({1.1f, height + 1.6f, 1.1f}, 0.15f).at({0, height / 2 + 0.5f, z}).coloured(steel) +
               box({1.2f, 0.5f, 1.2f}, 0.1f).at({0, height + 1.5f, z}).coloured(sky).glowing(0.8f);
    return all;
}

/// Arrow heads, diamonds or double lines.
Solid mark(int look) {
    if (look == 0) {
        const Solid right = plane({2.4f, 1.8f}).at({1.2f, 0, 0}).warped([](vec3 place) {
            return place - vec3(0, 0, place.x);
        });
        return right + right.scaled({-1, 1, 1});
    }
    if (look == 1) return plane(vec2(2.6f)).turned({0, 45, 0});
    return plane({0.6f, 8}).at({-1.3f, 0, 0}) + plane({0.6f, 8}).at({1.3f, 0, 0});
}

/// On some of the plates, by turns.
Solid marks_model(int look) {
    constexpr float behind = 100, ahead = 700;
    constexpr int columns = 16, step = 2;
    constexpr float to_corner = plate_width / 2 - gap - 0.4f;
    const Solid one = mark(look).coloured(Color::hex(0x8b9bc8)).glossy(0);
    const Solid lamp = plane({0.6f, 1.6f}).coloured(Color::hex(0xc8f4ff)).glowing(1);
    Solid all;
    int row = 0;
    for (float z = plate_depth / 2 - behind; z < ahead; z += plate_depth, ++row)
        for (int column = row % 2; column < columns; column += step) {
            const float x = plate_width * (static_cast<float>(column) + 0.5f) - track_half_width;
            all += one.at({x, 0.12f, z});
            for (const float side : {-1.0f, 1.0f}) all += lamp.at({x + side * to_corner, 0.15f, z + 10});
        }
    return all;
}

// ---- beside the track, for the right side: the origin lies at the side wall

Solid on_islet(const Solid& thing, float size, vec3 place) {
    return (models::islet(1.1f) + thing).scaled(size).at(place);
}

Solid firs() {
    return on_islet(models::fir_tree() + models::fir_tree().scaled(0.7f).at({0.55f, 0, 0.3f}), 12,
                    {24, -3, -80}) +
           on_islet(models::crag(), 14, {38, -6, 0}) + on_islet(models::birch(), 11, {20, -4, 75});
}

Solid crystals() {
    const auto crystal = [](float height) {
        return lathe({{0, -0.4f * height}, {0.2f * height, 0}, {0.17f * height, 0.5f * height}, {0, height}},
                     6)
            .faceted()
            .shaded(Color::hex(0x4a4fa0), Color::hex(0xd8e6ff))
            .glossy(0.8f);
    };
    return crystal(20).turned({0, 0, -8}).at({22, -3, -85}) +
           crystal(12).turned({0, 0, 12}).at({31, -5, -78}) + crystal(26).turned({6, 0, -4}).at({42, -8, 5}) +
           crystal(16).at({19, -4, 80});
}

Solid masts() {
    const Solid mast = cylinder(0.7f, 26, 0, 8).coloured(steel) +
                       ring(5, 0.9f, 20, 6).turned({90, 0, 0}).at({0, 9, 0}).coloured(pale) +
                       ball(1.5f, 1).at({0, 9, 0}).coloured(sky).glowing(1) +
                       box({18, 1, 1}, 0.2f).at({-9, -7, 0}).coloured(steel);
    return mast.at({19, 6, -70}) + mast.scaled(1.25f).at({30, 6, 50});
}

}  // namespace

const MeshPtr& cone_mesh() {
    static const MeshPtr mesh = with_line(cone_model());
    return mesh;
}
const MeshPtr& thorn_mesh() {
    static const MeshPtr mesh = with_line(thorn_model());
    return mesh;
}
const MeshPtr& wall_mesh() {
    static const MeshPtr mesh = with_line(wall_model());
    return mesh;
}
const MeshPtr& box_mesh() {
    static const MeshPtr mesh = with_line(box_model(), box(vec3(box_edge - 0.36f), 0.2f), 0.18f);
    return mesh;
}
const MeshPtr& pyramid_mesh() {
    static const MeshPtr mesh = with_line(pyramid_model());
    return mesh;
}
const MeshPtr& tower_mesh() {
    static const MeshPtr mesh = with_line(tower_model());
    return mesh;
}
const MeshPtr& rotor_mesh() {
    static const MeshPtr mesh = with_line(rotor_model());
    return mesh;
}
const MeshPtr& pine_mesh() {
    static const MeshPtr mesh = with_line(pine_model(), 0.22f);
    return mesh;
}
const MeshPtr& rock_mesh() {
    static const MeshPtr mesh = with_line(rock_model(), 0.12f);
    return mesh;
}
const MeshPtr& coin_mesh() {
    static const MeshPtr mesh =
        with_line(coin_model(), cylinder(1.56f, 0.62f, 0, 20).turned({90, 0, 0}), 0.14f);
    return mesh;
}

const MeshPtr& ground_mesh() {
    return mesh_of(ground_model);
}
const MeshPtr& side_wall_mesh() {
    return mesh_of(side_wall_model);
}
const MeshPtr& scenery_mesh(int environment) {
    Solid (*const models[])() = {firs, crystals, masts};
    return mesh_of(models[environment]);
}
const MeshPtr& marks_mesh(int look) {
    return mesh_of(marks_model, look);
}

}  // namespace vt::sky_hover
