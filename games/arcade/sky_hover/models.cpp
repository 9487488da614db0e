/*
 * Builds the meshes of the obstacles, the scenery and the coin out of simple solids. Each model
 * function puts together a coloured Solid, with_line turns it into a mesh with a dark line around
 * it, and the public functions hand out that mesh. A mesh is made at the first call and then kept
 * in a static, so later calls share it. The box and the coin don't go through lined, because their
 * line follows a plainer solid than the one that is drawn.
 */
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

// The line is taken from `around`, not from the solid itself, so a shape with many small parts can
// have the line of a simple one.
MeshPtr with_line(const Solid& solid, const Solid& around, float width) {
    return outlined(*solid.mesh(), *around.mesh(), width, ink);
}
MeshPtr with_line(const Solid& solid, float width) {
    return with_line(solid, solid, width);
}

/// As a road works' one, with light bands.
Solid cone_model() {
    // Heights from 0 to 1.6 are orange, from there to 3.2 pale, and so on. The borders lie on
    // multiples of 1.6, the step that is given to cut below, so change both together.
    const auto bands = [](vec3 place, vec3) { return glm::fract(place.y / 3.2f) > 0.5f ? pale : orange; };
    return lathe({{2.6f, 0.5f}, {2.05f, 1.6f}, {1.25f, 3.2f}, {0.8f, 4.8f}, {0.42f, 6.4f}, {0, 6.6f}}, 12)
               .cut({0, 1.6f, 0})
               .painted(bands)
               .glossy(0.4f) +
           box({6.2f, 0.6f, 6.2f}, 0.25f).at({0, 0.3f, 0}).coloured(Color::hex(0xd9541e));
}

/// A crystal that grows out of the ground with smaller ones around it.
Solid thorn_model() {
    // Five flat sides, widest at 0.3 of the height, from where it runs to a point.
    const auto spike = [](float radius, float height) {
        return lathe({{radius * 0.7f, 0}, {radius, height * 0.3f}, {0, height}}, 5)
            .faceted()
            .shaded(Color::hex(0xb04ad8), Color::hex(0xffe0ff))
            .glossy(0.8f);
    };
    // Each small spike leans away from the middle on the side where it stands: the one turned by
    // -34 about z leans to +x and is also placed at +x.
    return spike(1.7f, 8.4f) + spike(0.9f, 4).turned({0, 0, -34}).at({0.8f, 0, 0.3f}) +
           spike(0.95f, 4.2f).turned({0, 20, 32}).at({-0.8f, 0, -0.2f}) +
           spike(0.8f, 3.4f).turned({-34, 0, 0}).at({0.1f, 0, -0.8f}) +
           spike(0.8f, 3.4f).turned({34, 0, 8}).at({0, 0, 0.8f});
}

Solid wall_model() {
    constexpr float width = 5.6f, height = 5.6f, depth = 1.8f;
    // Points to +x, with its tip at 1.3; the other arrow is the same one mirrored by a scale of
    // -1.
    const Solid arrow =
        extrude({{0, 1.1f}, {1.3f, 0}, {0, -1.1f}, {0, -0.45f}, {-0.9f, -0.45f}, {-0.9f, 0.45f}, {0, 0.45f}},
                0.12f, 0)
            .coloured(ink)
            .glossy(0);
    // The ship flies towards +z, so the face at -z is the one it sees; the arrows go there.
    const float front = -depth / 2, middle = height / 2;
    const Solid lamp = ball(0.5f, 1).at({width / 2 - 0.6f, height + 0.2f, 0}).coloured(sky).glowing(1);
    const Solid lamps = lamp + lamp.scaled({-1, 1, 1});
    return box({width, height, depth}, 0.3f).at({0, height / 2, 0}).coloured(yellow) +
           box({width - 0.2f, 0.7f, depth + 0.1f}, 0.1f).at({0, 0.5f, 0}).coloured(steel) +
           arrow.at({1, middle, front}) + arrow.scaled({-1, 1, 1}).at({-1, middle, front}) +
           box({width - 0.2f, 0.7f, depth + 0.1f}, 0.1f).at({0, height - 0.5f, 0}).coloured(steel) + lamps;
}

/// A crate with light edges and a dark mark on each side.
Solid box_model() {
    constexpr float half = box_edge / 2, bar = 0.9f;
    const Solid core = box(vec3(box_edge - 0.7f), 0).coloured(Color::hex(0xf2a65a));
    const Solid edge = box({box_edge - 0.36f, bar, bar}, 0.16f).coloured(pale);
    // The outer face of a bar lies 0.18 inside the full half edge. That is the width of the line
    // which box_mesh puts around the crate.
    const float at = half - 0.18f - bar / 2;
    Solid frame;
    // Each of the four passes adds one bar along x, one along z and one along y, which gives the
    // twelve edges of a cube.
    for (const float a : {-at, at})
        for (const float b : {-at, at})
            frame += edge.at({0, a, b}) + edge.turned({0, 90, 0}).at({a, b, 0}) +
                     edge.turned({0, 0, 90}).at({a, 0, b});
    // It goes right through the core and is 0.2 longer, so 0.1 stands out at either end. Three of
    // them, one along each axis, therefore mark six faces.
    const Solid mark = extrude(star(4, 2, 0.8f), box_edge - 0.5f, 0).coloured(Color::hex(0x7a4424));
    return core + frame + mark + mark.turned({90, 0, 0}) + mark.turned({0, 90, 0});
}

/// Steps up to a light.
Solid pyramid_model() {
    Solid all;
    constexpr int steps = 4;
    for (int i = 0; i < steps; ++i) {
        // The widths are 5.7, 4.35, 3 and 1.65. Each step is 1.85 high but only 1.8 above the
        // last, so they overlap by 0.05 and no gap shows. The top one ends at about 7.25, just
        // above the foot of the light at 7.2.
        const float width = 5.7f - 1.35f * static_cast<float>(i);
        all += box({width, 1.85f, width}, 0.12f)
                   .at({0, 0.93f + 1.8f * static_cast<float>(i), 0})
                   .coloured(i % 2 ? Color::hex(0xffe9b0) : Color::hex(0xe8b04a));
    }
    return all +
           lathe({{0, 0}, {0.9f, 1}, {0, 2.2f}}, 4).faceted().at({0, 7.2f, 0}).coloured(sky).glowing(0.7f);
}

Solid tower_model() {
    // It ends 0.4 above tower_height, where the rotor has its middle, and is moved along z to
    // stand behind the rotor as the ship sees it.
    return lathe({{0.9f, 0}, {0.75f, 0.4f}, {0.4f, 1.2f}, {0.34f, tower_height + 0.4f}}, 8)
        .coloured(pale)
        .at({0, 0, 0.6f});
}

Solid rotor_model() {
    // Starts at 0.4 from the middle, inside the hub, so that no gap shows there.
    const Solid blade = extrude({{-0.35f, 0.4f},
                                 {0.35f, 0.4f},
                                 {0.85f, 1.6f},
                                 {0.7f, rotor_radius},
                                 {-0.5f, rotor_radius},
                                 {-0.6f, 1.6f}},
                                0.4f, 0.08f);
    // Painted while it still points up, so that height means distance from the middle; each turned
    // copy then has its own red tip. The border at 2.8 is twice the step of 1.4 that cut gets.
    const Solid one =
        blade.cut({0, 1.4f, 0})
            .painted([](vec3 place, vec3) { return place.y > 2.8f ? Color::hex(0xff5f57) : pale; })
            .glossy(0.4f);
    Solid all = cylinder(0.75f, 0.9f, 0.15f, 12).turned({90, 0, 0}).coloured(steel);
    for (int i = 0; i < 4; ++i) all += one.turned({0, 0, 90.0f * static_cast<float>(i)});
    return all;
}

/// Slim and high, with snow on its branches: a green tree would be lost on a green pattern.
Solid pine_model() {
    const Color shade = Color::hex(0x1f8f9c), snow = Color::hex(0xf2fbff);
    Solid tree = cylinder(0.8f, 3, 0, 8).standing().coloured(Color::hex(0x9a6248)).glossy(0) +
                 lathe({{2.6f, 0}, {2.1f, 0.6f}, {0, 1}}, 9).coloured(snow).glossy(0);
    for (int i = 0; i < 5; ++i) {
        // From the lowest layer to the top, the radius goes from 3.95 to 1.35 and the height from
        // 5.4 to 3.8. Layers start 2.7 apart, less than their height, so each one covers the tip
        // of the one below: the first reaches 8.4, while the second starts at 5.7.
        const float step = static_cast<float>(i), radius = 3.95f - 0.65f * step, height = 5.4f - 0.4f * step;
        const Solid branches =
            lathe({{radius * 0.9f, 0}, {radius, 0.35f}, {radius * 0.55f, height * 0.45f}, {0, height}}, 8)
                .painted([&](vec3 place, vec3) { return place.y > height * 0.3f ? snow : shade; })
                .roughened(0.16f, static_cast<unsigned>(i) + 1);
        tree += branches.turned({0, 22 * step, 0}).at({0, 3 + 2.7f * step, 0}).faceted().glossy(0.1f);
    }
    return tree;
}

/// Steep, in layers, with a light top.
Solid rock_model() {
    // Faces that look up are light whatever their height. The others change colour every 0.65,
    // which is also the distance between most rings of the stone's outline.
    const auto colours = [](vec3 place, vec3 facing) {
        if (facing.y > 0.45f) return Color::hex(0xfff4de);
        return glm::fract(place.y / 1.3f) > 0.5f ? Color::hex(0xd98f6a) : Color::hex(0xf0bd92);
    };
    const Solid stone = lathe(
        {{2, 0}, {2.1f, 0.6f}, {1.75f, 1.3f}, {1.65f, 1.95f}, {1.2f, 2.6f}, {0.9f, 3.25f}, {0, 3.7f}}, 8);
    // Painting comes after the stones are joined and faceted, so both share the same bands by
    // height, and the facing is that of the flat sides.
    return (stone.roughened(0.2f, 4) +
            stone.scaled({0.55f, 0.45f, 0.55f}).at({1.05f, 0, -0.9f}).roughened(0.12f, 9))
        .faceted()
        .painted(colours)
        .glossy(0);
}

/// Made once.
template <Solid (*model)()>
const MeshPtr& lined(float width = 0.16f) {
    // Each model has a static of its own, since the model is a template argument. The width counts
    // only at the first call for a model.
    static const MeshPtr mesh = with_line(model(), width);
    return mesh;
}

}  // namespace

const MeshPtr& cone_mesh() {
    return lined<cone_model>();
}
const MeshPtr& thorn_mesh() {
    return lined<thorn_model>();
}
const MeshPtr& wall_mesh() {
    return lined<wall_model>();
}
const MeshPtr& box_mesh() {
    // The plain box is as large as the frame of bars on the outside, so the line runs around the
    // crate and not around its marks and bars.
    static const MeshPtr mesh = with_line(box_model(), box(vec3(box_edge - 0.36f), 0.2f), 0.18f);
    return mesh;
}
const MeshPtr& pyramid_mesh() {
    return lined<pyramid_model>();
}
const MeshPtr& tower_mesh() {
    return lined<tower_model>();
}
const MeshPtr& rotor_mesh() {
    return lined<rotor_model>();
}
const MeshPtr& pine_mesh() {
    return lined<pine_model>(0.22f);
}
const MeshPtr& rock_mesh() {
    return lined<rock_model>(0.12f);
}
const MeshPtr& coin_mesh() {
    // The line follows a plain disc of 20 sides, turned so that its flat faces look along z.
    static const MeshPtr mesh =
        with_line(models::coin().scaled(8), cylinder(1.56f, 0.62f, 0, 20).turned({90, 0, 0}), 0.14f);
    return mesh;
}

}  // namespace vt::sky_hover
