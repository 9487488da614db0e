/*
 * Builds small things for a scene from simple solids and keeps the meshes of those asked for
 * through mesh_of. A model shapes parts, colours them and adds them up; a colour or a gloss
 * reaches what was joined before it, not what is added after. mesh_of keeps one mesh for a
 * function, or for a function and a look, and hands out the same one afterwards. Models that take
 * a length, a radius or a colour fit neither overload.
 */
#include "games/common/models.h"

#include <cmath>
#include <map>
#include <utility>

namespace vt {

// The function's address is the key, so a model should give the same solid at each call. A new
// entry is null, which is how the first use is known. The reference stays valid as the map grows,
// since std::map does not move its entries.
const MeshPtr& mesh_of(Solid (*model)()) {
    static std::map<Solid (*)(), MeshPtr> made;
    MeshPtr& mesh = made[model];
    if (!mesh) mesh = model().mesh();
    return mesh;
}

const MeshPtr& mesh_of(Solid (*model)(int), int look) {
    static std::map<std::pair<Solid (*)(int), int>, MeshPtr> made;
    MeshPtr& mesh = made[{model, look}];
    if (!mesh) mesh = model(look).mesh();
    return mesh;
}

}  // namespace vt

namespace vt::models {

using namespace solids;

namespace {

const Color grass = Color::hex(0x8fd068), grass_edge = Color::hex(0x63b455);
const Color wood = Color::hex(0x9a6a48), dark = Color::hex(0x3a3f52), pale = Color::hex(0xfff6e2);
const Color gold = Color::hex(0xffc638), stone_grey = Color::hex(0xcfc6c4);

}  // namespace

Solid round_tree() {
    return tube({{0, 0, 0}, {0.03f, 0.35f, 0}, {0, 0.7f, 0}}, 0.08f, 0.05f).coloured(wood).glossy(0) +
           (ball(0.42f, 1).at({0, 0.95f, 0}) + ball(0.3f, 1).at({0.24f, 0.76f, 0.08f}) +
            ball(0.27f, 1).at({-0.24f, 0.8f, -0.06f}))
               .roughened(0.035f)
               .faceted()
               .shaded(Color::hex(0x57b85e), Color::hex(0xa6dd6c))
               .glossy(0.05f);
}

Solid fir_tree() {
    Solid tree = cylinder(0.07f, 0.3f).standing().coloured(wood).glossy(0);
    for (int i = 0; i < 3; ++i) {
        const float step = static_cast<float>(i);
        // The cones get narrower, 0.42, 0.33 and 0.24, and are 0.5 high but 0.28 apart, so they
        // overlap by 0.22. Turning each by 25 degrees more keeps their nine edges from lining up.
        tree += cone(0.42f - 0.09f * step, 0.5f, 0, 0.05f, 9)
                    .turned({0, 25 * step, 0})
                    .at({0, 0.45f + 0.28f * step, 0})
                    .shaded(Color::hex(0x2f8f63), Color::hex(0x58bd78))
                    .creased(20)
                    .glossy(0.05f);
    }
    return tree;
}

Solid poplar() {
    // Begins at 0.22, below the trunk's top at 0.3, so no gap shows between them.
    const Solid crown =
        lathe({{0.05f, 0.22f}, {0.2f, 0.36f}, {0.27f, 0.68f}, {0.23f, 1.1f}, {0.13f, 1.5f}, {0, 1.78f}}, 9);
    return cylinder(0.06f, 0.3f).standing().coloured(wood).glossy(0) +
           crown.roughened(0.03f, 4)
               .faceted()
               .shaded(Color::hex(0x3f9a5c), Color::hex(0xc8e87a))
               .glossy(0.05f);
}

Solid birch() {
    // Dark for the first 0.3 of each 1 / 4.3 of height: 0 to 0.07, 0.23 to 0.3 and so on. The
    // rings of the trunk lie at about these heights, so another number here needs other rings
    // there.
    const auto bark = [](vec3 place, vec3) { return glm::fract(place.y * 4.3f) < 0.3f ? dark : pale; };
    const Solid trunk = lathe({{0.07f, 0},
                               {0.065f, 0.07f},
                               {0.062f, 0.23f},
                               {0.058f, 0.3f},
                               {0.055f, 0.46f},
                               {0.05f, 0.53f},
                               {0.045f, 0.7f},
                               {0.04f, 0.77f},
                               {0.03f, 1}},
                              8);
    return trunk.painted(bark).glossy(0) +
           (ball(0.3f, 1).scaled({1, 1.15f, 1}).at({0.02f, 1.14f, 0}) +
            ball(0.22f, 1).at({0.22f, 0.86f, 0.05f}) + ball(0.2f, 1).at({-0.2f, 0.95f, -0.08f}))
               .roughened(0.035f, 7)
               .faceted()
               .shaded(Color::hex(0xb9a63a), Color::hex(0xffe884))
               .glossy(0.05f);
}

Solid bush() {
    const Solid berry = ball(0.035f, 0).coloured(pale).glossy(0.4f).glowing(0.2f);
    // The balls reach up to 0.09 below the ground, and the warp presses that part flat at y = 0.
    // The berries are added last and keep their own colour.
    return (ball(0.26f, 1).at({0, 0.17f, 0}) + ball(0.2f, 1).at({0.23f, 0.12f, 0.06f}) +
            ball(0.19f, 1).at({-0.22f, 0.12f, -0.03f}))
               .warped([](vec3 p) { return vec3(p.x, glm::max(p.y, 0.0f), p.z); })
               .roughened(0.025f, 5)
               .faceted()
               .shaded(Color::hex(0x2f7d50), Color::hex(0x9bd964))
               .glossy(0.05f) +
           berry.at({0.1f, 0.33f, -0.19f}) + berry.at({-0.11f, 0.26f, -0.24f}) +
           berry.at({0.29f, 0.2f, -0.1f}) + berry.at({-0.06f, 0.42f, 0.04f}) + berry.at({-0.3f, 0.2f, 0.1f}) +
           berry.at({0.12f, 0.3f, 0.2f});
}

Solid flowers(Color colour) {
    const Solid flower =
        cylinder(0.012f, 0.16f, 0, 5).standing().coloured(grass_edge) +
        ball(0.055f, 0).scaled({1, 0.6f, 1}).at({0, 0.17f, 0}).coloured(colour).glossy(0).glowing(0.2f);
    return flower.at({0, 0, 0.1f}) + flower.scaled(1.25f).at({-0.14f, 0, -0.05f}) +
           flower.scaled(0.9f).at({0.12f, 0, -0.08f}) + flower.scaled(0.8f).at({0.02f, 0, -0.24f});
}

Solid rocks() {
    const Solid stone =
        ball(0.2f, 1).scaled({1.2f, 0.8f, 1}).roughened(0.03f).faceted().coloured(stone_grey).glossy(0);
    return stone.at({0, 0.08f, 0}) + stone.scaled(0.6f).turned({0, 70, 0}).at({0.27f, 0.05f, -0.08f});
}

Solid crag() {
    const auto colours = [](vec3 place, vec3 facing) {
        // Grass grows where a face looks up and lies above 0.4. Elsewhere the stone gets paler
        // with height, half way at 0.4 and fully from 0.9.
        if (facing.y > 0.6f && place.y > 0.4f) return grass;
        return Color::lerp(Color::hex(0x7d7488), Color::hex(0xe2d8cf),
                           glm::clamp(place.y + 0.1f, 0.0f, 1.0f));
    };
    const Solid rock =
        lathe({{0.42f, -0.05f}, {0.46f, 0.1f}, {0.36f, 0.45f}, {0.28f, 0.8f}, {0.12f, 0.98f}}, 7);
    return (rock.roughened(0.07f, 3) +
            rock.scaled({0.62f, 0.55f, 0.62f}).turned({0, 25, 0}).at({0.36f, 0, -0.08f}).roughened(0.05f, 8))
        .faceted()
        .painted(colours)
        .glossy(0);
}

Solid islet(float radius) {
    // The top lies at y = 0, so the scaling at the end leaves it there: with a radius of 3 the
    // ground stays at 0 and the rock hangs down to about -3.45.
    const Solid meadow = lathe({{0.98f, -0.16f}, {1.02f, -0.08f}, {0.95f, 0}, {0.5f, 0}}, 14);
    const Solid cliff =
        lathe({{0, -1.15f}, {0.24f, -0.9f}, {0.55f, -0.6f}, {0.84f, -0.32f}, {0.93f, -0.12f}}, 11);
    return (meadow.painted([](vec3, vec3 facing) { return facing.y < 0.6f ? grass_edge : grass; })
                .creased(35) +
            cliff.roughened(0.07f, 3).shaded(Color::hex(0x7d5a68), Color::hex(0xe6ab72)).faceted())
        .glossy(0)
        .scaled(radius);
}

Solid cloud() {
    // Below -0.2 the depth is pressed to a fifth, so -0.5 becomes -0.26 and the underside is
    // nearly flat.
    return (ball(0.5f, 2) + ball(0.36f, 2).at({0.5f, -0.08f, 0}) + ball(0.4f, 2).at({-0.48f, -0.06f, 0.05f}) +
            ball(0.3f, 2).at({0.15f, -0.1f, -0.35f}))
        .warped([](vec3 p) { return vec3(p.x, p.y < -0.2f ? -0.2f + (p.y + 0.2f) * 0.2f : p.y, p.z); })
        .shaded(Color::hex(0x93a8d0), Color::white)
        .glossy(0);
}

Solid fence(float length) {
    constexpr float gap = 0.25f;
    // Rounds to the nearest count and gives at least one: a length of 1.1 makes 4 pickets, 0.275
    // apart.
    const int count = glm::max(static_cast<int>(length / gap + 0.5f), 1);
    const Solid picket =
        extrude({{-0.055f, 0}, {0.055f, 0}, {0.055f, 0.44f}, {0, 0.52f}, {-0.055f, 0.44f}}, 0.05f)
            .coloured(pale)
            .glossy(0.05f);
    Solid all =
        (box({length, 0.06f, 0.035f}).at({0, 0.15f, 0}) + box({length, 0.06f, 0.035f}).at({0, 0.35f, 0}))
            .coloured(Color::hex(0x7a5238))
            .glossy(0);
    // A picket stands in the middle of its share of the length, so both ends keep half a gap and
    // fences in a row go on evenly.
    for (int i = 0; i < count; ++i)
        all +=
            picket.at({length * ((static_cast<float>(i) + 0.5f) / static_cast<float>(count) - 0.5f), 0, 0});
    return all;
}

Solid lamp() {
    const Solid post = lathe({{0.13f, 0}, {0.13f, 0.14f}, {0.07f, 0.2f}, {0.05f, 0.5f}, {0.04f, 2.5f}}, 10);
    // Starts at 2.45, inside the post that ends at 2.5, and stops at x = 0.75, inside the head of
    // the lamp, which begins at 0.62.
    const std::vector<vec3> arm = curve({{0, 2.45f, 0}, {0.06f, 2.8f, 0}, {0.35f, 3, 0}, {0.75f, 2.98f, 0}});
    return (post.creased(30) + tube(arm, 0.04f)).coloured(dark).glossy(0.5f) +
           (ring(0.06f, 0.05f, 12, 6).at({0, 0.55f, 0}) + ring(0.06f, 0.05f, 12, 6).at({0, 2.4f, 0}))
               .coloured(gold) +
           box({0.56f, 0.1f, 0.26f}, 0.04f).at({0.9f, 2.97f, 0}).coloured(dark) +
           box({0.46f, 0.07f, 0.2f}, 0.03f).at({0.9f, 2.9f, 0}).coloured(Color::hex(0xfff3c4)).glowing(1);
}

Solid coin() {
    const Color edge = Color::hex(0x9c5a12);
    return (cylinder(0.18f, 0.06f, 0.02f, 20).turned({90, 0, 0}).coloured(gold).glowing(0.25f) +
            ring(0.178f, 0.045f, 20, 5).turned({90, 0, 0}).scaled({1, 1, 1.7f}).coloured(edge) +
            extrude(star(5, 0.12f, 0.055f), 0.085f, 0.01f).coloured(edge))
        .glossy(1);
}

Solid magnet() {
    std::vector<vec2> horseshoe;
    constexpr int steps = 14;
    const auto arc = [&](float radius, int step) {
        const float angle = glm::pi<float>() * static_cast<float>(step) / steps;
        horseshoe.emplace_back(-std::cos(angle) * radius, -std::sin(angle) * radius - 0.02f);
    };
    // Runs along the outer arc from left to right and back along the inner one, so the outline
    // closes without crossing itself.
    for (int i = 0; i <= steps; ++i) arc(0.4f, i);
    for (int i = steps; i >= 0; --i) arc(0.19f, i);
    const auto front_and_edge = [](vec3, vec3 facing) {
        return std::abs(facing.z) > 0.9f ? Color::hex(0xd92f3c) : dark;
    };
    const Solid bow = extrude(horseshoe, 0.2f, 0.03f).painted(front_and_edge).glossy(0.8f);
    // 0.295 is the middle of the leg, between 0.19 and 0.4. The band is a little wider than bow
    // and tip and covers the seam between them, from -0.02 to 0.04.
    const Solid band = box({0.23f, 0.07f, 0.22f}, 0.01f).at({0.295f, 0.01f, 0}).coloured(dark);
    const Solid tip = box({0.21f, 0.24f, 0.2f}, 0.025f).at({0.295f, 0.16f, 0}).coloured(pale).glossy(0.8f);
    const Solid leg = band + tip;
    return bow + leg + leg.scaled({-1, 1, 1});
}

}  // namespace vt::models
