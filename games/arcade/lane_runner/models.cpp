/*
 * Builds the road, the arches, the obstacles, the power-ups and the runner's outfit in code.
 * Simple bodies are shaped, coloured, moved into place and joined with +; what has two equal sides
 * is made once and passed through mirrored. The order of the calls on a body matters, since a turn
 * or a scaling also acts on a shift made before it. Most functions build their model anew at each
 * call, while with_line and runner_meshes keep their meshes.
 */
#include "games/arcade/lane_runner/models.h"

#include <cmath>
#include <map>

#include "engine/model/outline.h"
#include "games/common/models.h"
#include "games/common/surfaces.h"

namespace vt::lane_runner {
namespace {

using namespace solids;

constexpr Color ink = Color::hex(0x1d2140), pale = Color::hex(0xfff6e2), gold = Color::hex(0xffc638);
constexpr Color wood = Color::hex(0xa8714a), blossom = Color::hex(0xffe3f0);
constexpr Color steel = Color::hex(0xe6ebf5), steel_shade = Color::hex(0x9fabc6);
constexpr Color lacquer = Color::hex(0xb5382f), tiles = Color::hex(0x3f9097);

// Takes the half with x above 0 and adds its reflection. Parts that cross the middle are joined
// afterwards, or they would be there twice.
Solid mirrored(const Solid& right) {
    return right + right.scaled({-1, 1, 1});
}

// The arches stand on the road's edges.
constexpr float side = 3.05f;
constexpr float height = 8;

/// A lattice of white steel with a lamp over each lane.
Solid steel_arch() {
    const Color paint = Color::hex(0x2f6fb4);
    // Three boxes on the same foot: the wider ones are lower, so each shows around the one inside
    // it.
    const Solid post = box({0.26f, height, 0.26f}).standing().coloured(steel) +
                       box({0.34f, 1.1f, 0.34f}).standing().coloured(paint) +
                       box({0.5f, 0.4f, 0.5f}).standing().coloured(steel_shade);
    // The glowing pane ends at height - 1.2 and its case at height - 1.14, so 0.06 of it shows
    // below.
    const Solid lamp = box({0.9f, 0.16f, 0.4f}).at({0, height - 1.06f, 0}).coloured(ink) +
                       box({0.74f, 0.08f, 0.3f}).at({0, height - 1.16f, 0}).coloured(pale).glowing(1);
    // The lamps' 1.8 is the distance between lanes; it has to agree with outer_lane in
    // controller.cpp.
    Solid all = mirrored(post.at({side, 0, 0})) + lamp + lamp.at({1.8f, 0, 0}) + lamp.at({-1.8f, 0, 0});
    const Solid beam = box({2 * side + 0.6f, 0.2f, 0.3f}).coloured(steel);
    all += beam.at({0, height - 0.1f, 0}) + beam.at({0, height - 0.9f, 0});
    constexpr int struts = 10;
    // 6.1 / 10 = 0.61, which puts the struts' centres from -2.745 to 2.745. At 40 degrees a strut
    // of 0.95 is about 0.73 high, more than the 0.6 between the beams, so its ends are hidden in
    // them.
    constexpr float step = 2 * side / struts;
    for (int i = 0; i < struts; ++i) {
        const float x = step * (static_cast<float>(i) + 0.5f) - side;
        all += box({0.1f, 0.95f, 0.12f})
                   .turned({0, 0, i % 2 == 0 ? 40.0f : -40.0f})
                   .at({x, height - 0.5f, 0})
                   .coloured(paint);
    }
    return all;
}

/// A wooden bow with leaves and blossoms.
Solid garden_arch() {
    const std::vector<vec3> bow = curve({{-side, 0, 0},
                                         {-side, 5, 0},
                                         {-2, height - 0.7f, 0},
                                         {0, height, 0},
                                         {2, height - 0.7f, 0},
                                         {side, 5, 0},
                                         {side, 0, 0}},
                                        5);
    Solid all = tube(bow, 0.15f).coloured(wood).glossy(0);
    // Three points at each end stay bare, so no leaves grow at the feet. The sum stands on the
    // left because size() - 3 would wrap round for a shorter bow.
    for (std::size_t i = 3; i + 3 < bow.size(); ++i) {
        const auto number = static_cast<unsigned>(i);
        // Size, depth and the blossom's side follow from the point's number and not from chance,
        // so they come out alike each time. Points 3, 4, 5 and 6 give 0.39, 0.3, 0.57 and 0.48,
        // and then the sizes repeat.
        const float size = 0.3f + 0.09f * static_cast<float>(number * 7 % 4);
        const vec3 place = bow[i] + vec3(0, 0, number % 2 == 0 ? 0.12f : -0.12f);
        all += ball(size, 1)
                   .roughened(0.06f, number)
                   .faceted()
                   .shaded(Color::hex(0x3f8f52), Color::hex(0xb4e67a))
                   .glossy(0)
                   .at(place);
        const float aside = number % 3 == 0 ? -0.16f : 0.14f;
        // Lower z is the side that the camera sees as it comes along the road, so the blossoms sit
        // there, near the surface of the leaves.
        all += ball(0.12f, 1).coloured(blossom).glowing(0.3f).at(place + vec3(aside, 0.05f, -size * 0.9f));
    }
    return all;
}

/// A gate with red columns and a tiled roof that turns up at its ends.
Solid temple_arch() {
    const Solid column = cylinder(0.2f, height - 0.5f).standing().at({side, 0, 0}).coloured(lacquer) +
                         cylinder(0.32f, 0.4f).standing().at({side, 0, 0}).coloured(pale);
    // Flat up to 1.8 from the middle, then rising with the square of the distance: at the roof's
    // end, 3.65 out, 1.85 is beyond and the lift is 0.12 * 1.85 * 1.85 = 0.41.
    const auto upturned = [](vec3 p) {
        const float beyond = glm::max(glm::abs(p.x) - 1.8f, 0.0f);
        return p + vec3(0, 0.12f * beyond * beyond, 0);
    };
    const float width = 2 * side + 1.2f;
    // The outline is drawn out along z, and the turn by 90 degrees lays the ridge across the road.
    const Solid roof = extrude({{-0.4f, 0}, {0.4f, 0}, {0.09f, 0.36f}, {-0.09f, 0.36f}}, width)
                           .turned({0, 90, 0})
                           .coloured(tiles) +
                       box({width, 0.1f, 0.9f}, 0).at({0, 0, 0}).coloured(pale) +
                       box({width, 0.1f, 0.24f}, 0).at({0, 0.38f, 0}).coloured(gold);
    const Solid beam = box({2 * side + 0.9f, 0.3f, 0.3f}).coloured(lacquer);
    const Solid lantern = ball(0.24f, 2).scaled({1, 0.85f, 1}).coloured(gold).glowing(0.5f) +
                          cylinder(0.1f, 0.46f).coloured(ink);
    // The roof is cut along x before it is warped, because the bend moves points and a long box
    // has none between its ends. The other way round, the middle wouldn't stay flat.
    return mirrored(column + lantern.at({2.5f, height - 1.2f, 0})) + beam.at({0, height - 0.85f, 0}) +
           box({2 * side, 0.16f, 0.2f}).at({0, height - 0.6f, 0}).coloured(gold) +
           beam.at({0, height - 0.35f, 0}) +
           roof.cut({0.4f, 0, 0}).warped(upturned).at({0, height - 0.15f, 0});
}

/// Stones or boards in columns along the road, each of another shade and with gaps between them. In every
/// second column they begin half a length later.
Solid paving(int columns, float length, Color dark, Color light) {
    constexpr float gap = 0.06f, width = 3 * 1.8f;
    const float wide = width / static_cast<float>(columns);
    Solid all;
    for (int column = 0; column < columns; ++column) {
        const float x = (static_cast<float>(column) + 0.5f) * wide - width / 2;
        int row = 0;
        // Odd columns begin before the section, and both ends are clipped to it: with length 8 the
        // first board would go from -4 to 4 and is laid from 0 to 4. What remains at the far end
        // has to be longer than the gap, or the box gets a negative length.
        for (float z = column % 2 == 0 ? 0 : -length / 2; z < floor_length; z += length, ++row) {
            const float from = glm::max(z, 0.0f), to = glm::min(z + length, floor_length);
            // Mixes column and row into one of seven shades from 0 to 1, so that neighbours differ
            // without a random number. Column 2, row 1 gives 15 % 7 = 1, which is 1 / 6 of the way
            // to light.
            const float shade = static_cast<float>((column * 5 + row * 3 + row * column) % 7) / 6;
            all += box({wide - gap, 0.03f, to - from - gap}, 0)
                       .at({x, 0, (from + to - floor_length) / 2})
                       .coloured(Color::lerp(dark, light, shade))
                       .glossy(0);
        }
    }
    return all;
}

/// Kerbstones, dark and light.
Solid kerb(Color colour) {
    Solid all;
    // Each stone takes 2 of every 4 units, so the first covers 0 to 2 and the road's own edge
    // shows from 2 to 4. The places are shifted by half the section, whose origin is in its
    // middle.
    for (float z = 1; z < floor_length; z += 4)
        all += box({0.29f, 0.2f, 2}, 0).at({2.875f, 0, z - floor_length / 2}).coloured(colour).glossy(0);
    return mirrored(all);
}

/// A crossing, lids and patches.
Solid street_marks() {
    // These lie around height 0, so half their thickness shows. Patches, stripes and the parts of
    // a lid differ in thickness where they overlap, as faces at one height would flicker.
    const auto flat = [](vec3 size, float x, float z, Color colour) {
        return box(size, 0).at({x, 0, z}).coloured(colour).glossy(0);
    };
    const Color patch = Color::hex(0x4e566e);
    Solid all = flat({1.5f, 0.02f, 3}, -1.8f, 11, patch) + flat({1.3f, 0.02f, 2}, 1.8f, -12.5f, patch) +
                flat({1.1f, 0.02f, 4}, 0, -4.5f, patch);
    // Nine stripes from -2.4 to 2.4. The bound is 2.5 because the sum of the steps may come out
    // slightly above 2.4, and the last stripe would be lost.
    for (float x = -2.4f; x < 2.5f; x += 0.6f) all += flat({0.32f, 0.05f, 2}, x, 0, pale);
    const Solid lid = cylinder(0.42f, 0.04f, 0, 18).coloured(Color::hex(0x3d445a)) +
                      cylinder(0.34f, 0.05f, 0, 18).coloured(Color::hex(0x717a94)) +
                      flat({0.5f, 0.06f, 0.07f}, 0, 0.1f, Color::hex(0x3d445a)) +
                      flat({0.5f, 0.06f, 0.07f}, 0, -0.1f, Color::hex(0x3d445a));
    return all + lid.at({1.8f, 0, 5}) + lid.at({0, 0, -11.5f}) + lid.at({-1.8f, 0, -5});
}

/// Bushes and flowers on both edges.
Solid flower_beds() {
    // Made thin along z first; the turn then brings the thin side across the road, so the bush
    // fits on the edge.
    const Solid bush = models::bush().scaled({1, 0.8f, 0.5f}).turned({0, 90, 0});
    const auto flowers = [](Color colour) { return models::flowers(colour).scaled({0.9f, 1.3f, 1.5f}); };
    const Solid bed = bush + flowers(blossom).at({0, 0, 2.4f}) + flowers(gold).at({0, 0, 5.2f});
    Solid all;
    // A bed reaches from its bush to flowers 5.2 further on, which leaves room before the next one
    // at 8.
    for (float z = 1.5f; z < floor_length; z += 8) all += bed.at({2.86f, 0.08f, z - floor_length / 2});
    return mirrored(all);
}

/// Across a lane, in stripes.
Solid striped_beam(float width, float thick) {
    // An odd number, so both ends have the same colour. With width 1.5 a stripe is 0.3 wide and
    // the centres go from -0.6 to 0.6.
    constexpr int stripes = 5;
    Solid beam;
    for (int i = 0; i < stripes; ++i) {
        const float step = width / stripes;
        beam += box({step, thick, thick}, 0.01f)
                    .at({step * (static_cast<float>(i) - (stripes - 1) / 2.0f), 0, 0})
                    .coloured(i % 2 == 0 ? Color::hex(0xe4572e) : pale);
    }
    return beam;
}

/// Points up; around the origin.
Solid chevron(float size) {
    return extrude({{-size, -size * 0.3f},
                    {0, size * 0.55f},
                    {size, -size * 0.3f},
                    {size, -size * 0.85f},
                    {0, 0},
                    {-size, -size * 0.85f}},
                   0.06f, 0.01f);
}

}  // namespace

Solid road(int look) {
    surfaces::Road plan{.length = floor_length, .lane = 1.8f, .verge = 0.3f, .thickness = 0.35f, .period = 8};
    switch (look) {
        case 0:
            return surfaces::road(plan) + street_marks() + kerb(Color::hex(0x2f6fb4));
        case 1:
            plan.surface = Color::hex(0x5b3b2a);
            plan.edge = Color::hex(0x7c5238);
            return surfaces::road(plan) + paving(9, 8, Color::hex(0x8d5f42), Color::hex(0xb98358)) +
                   flower_beds();
        // Any look but 0 and 1 ends here, and arch divides them in the same way, so a road and an
        // arch of one number match.
        default:
            plan.surface = Color::hex(0x453d52);
            plan.edge = gold;
            return surfaces::road(plan) + paving(6, 2, Color::hex(0x6f6580), Color::hex(0x9488a3)) +
                   kerb(lacquer);
    }
}

Solid arch(int look) {
    return look == 0 ? steel_arch() : look == 1 ? garden_arch() : temple_arch();
}

// Builds each model once, with the function's address as its key. A map doesn't move its entries
// when others are added, so a reference handed out earlier stays valid.
const MeshPtr& with_line(Solid (*model)()) {
    static std::map<Solid (*)(), MeshPtr> made;
    MeshPtr& mesh = made[model];
    if (!mesh) mesh = outlined(*model().mesh(), 0.03f, ink);
    return mesh;
}

Solid coin_model() {
    // Colours by place: beyond 0.155 from the centre is the rim, and inside it what stands out
    // further than 0.035 is darker than the face. The limits hold for the coin before it is scaled
    // by 1.7, so painting has to come first.
    const auto bright = [](vec3 place, vec3) {
        if (glm::length(vec2(place)) > 0.155f) return Color::hex(0xf2a624);
        return std::abs(place.z) > 0.035f ? Color::hex(0xb8690f) : Color::hex(0xffd348);
    };
    return models::coin().painted(bright).glowing(0.35f).scaled(1.7f);
}

Solid barrier_model() {
    const Solid foot = box({0.16f, 0.42f, 0.3f}).standing().coloured(steel_shade);
    // The feet are 0.42 high and the beam begins at 0.38 - 0.12 = 0.26, so their tops are hidden
    // in it.
    return striped_beam(1.5f, 0.24f).at({0, 0.38f, 0}) + mirrored(foot.at({0.52f, 0, 0}));
}

Solid block_model() {
    constexpr vec3 size{1.4f, 1.8f, 2};
    constexpr float edge = 0.16f;
    // Puts the bars' outer faces 0.01 outside the nominal size. The core is 0.06 smaller on each
    // side, so the frame stands out by 0.07.
    const vec3 reach = size / 2.0f - edge / 2 + 0.01f;
    Solid frame;
    // The four pairs of signs give three bars each, one along each axis: the twelve edges of the
    // block.
    for (const float one : {-1.0f, 1.0f})
        for (const float other : {-1.0f, 1.0f})
            frame += box({edge, size.y, edge}).at({one * reach.x, 0, other * reach.z}) +
                     box({edge, edge, size.z}).at({one * reach.x, other * reach.y, 0}) +
                     box({size.x, edge, edge}).at({0, one * reach.y, other * reach.z});
    const Solid sign = box({0.8f, 0.8f, 0.04f}, 0.01f).turned({0, 0, 45}).coloured(gold) +
                       box({0.13f, 0.42f, 0.07f}, 0.01f).at({0, 0.1f, 0}).coloured(ink) +
                       box({0.13f, 0.13f, 0.07f}, 0.01f).at({0, -0.25f, 0}).coloured(ink);
    // Built around its centre and then raised by half its height to stand on the road. The sign's
    // back is at -0.95, just in front of the core's face at -0.94.
    return (box(size - vec3(0.12f)).coloured(Color::hex(0x3f7fb8)) + frame.coloured(pale) +
            sign.at({0, 0, -0.97f}))
        .at({0, size.y / 2, 0});
}

Solid gate_model() {
    const Solid post = box({0.14f, 2.2f, 0.2f}).standing().at({0.75f, 0, 0}).coloured(steel_shade);
    const Solid down = chevron(0.24f).turned({0, 0, 180}).coloured(ink);
    // The lower beam ends at 1.14 - 0.09 = 1.05, less than the body's height of 1.6, so an upright
    // runner doesn't fit below. The arrows sit in the front face, half sunk.
    return mirrored(post) + box({1.4f, 0.8f, 0.14f}).at({0, 1.57f, 0}).coloured(gold) +
           down.at({0, 1.4f, -0.07f}) + down.at({0, 1.7f, -0.07f}) +
           striped_beam(1.4f, 0.18f).at({0, 1.14f, 0}) + striped_beam(1.4f, 0.18f).at({0, 2, 0});
}

Solid cart_model() {
    // The turn lays the axle across the cart. The hub is longer than the tyre and so shows on both
    // sides, and the radius of 0.26 is also the height at which the wheels are set, so they touch
    // the road.
    const Solid wheel = cylinder(0.26f, 0.16f).turned({0, 0, 90}).coloured(ink) +
                        cylinder(0.12f, 0.2f).turned({0, 0, 90}).coloured(steel);
    const Solid lamp = ball(0.15f, 1).scaled({1, 1, 0.5f}).coloured(pale).glowing(1);
    const Solid body = extrude({{-0.52f, 0}, {0.52f, 0}, {0.68f, 0.75f}, {-0.68f, 0.75f}}, 1.7f, 0.05f)
                           .coloured(Color::hex(0x7a4fb0));
    const Solid load = (ball(0.34f, 1).at({-0.25f, 0, -0.35f}) + ball(0.4f, 1).at({0.2f, 0.02f, 0.1f}) +
                        ball(0.3f, 1).at({-0.24f, 0, 0.45f}))
                           .roughened(0.04f)
                           .faceted()
                           .shaded(Color::hex(0x8c7f95), pale);
    return body.at({0, 0.3f, 0}) + box({1.5f, 0.12f, 1.8f}).at({0, 1.05f, 0}).coloured(pale) +
           load.at({0, 1.12f, 0}) +
           mirrored(wheel.at({0.56f, 0.26f, 0.55f}) + wheel.at({0.56f, 0.26f, -0.55f}) +
                    lamp.at({0.34f, 0.72f, -0.88f}));
}

Solid wings_model() {
    const Solid feather = ball(0.2f, 1).scaled({1.6f, 0.5f, 0.4f});
    // Each feather is moved out before it is turned, so it swings around the shoulder at the
    // origin and the three fan out from there.
    const Solid wing = feather.at({0.34f, 0, 0}).turned({0, 0, 38}).scaled(1.15f) +
                       feather.at({0.32f, 0, 0}).turned({0, 0, 10}) +
                       feather.at({0.28f, 0, 0}).turned({0, 0, -18}).scaled(0.8f);
    return mirrored(wing).coloured(Color::white).glowing(0.3f) +
           ball(0.14f, 2).coloured(Color::hex(0x36a9e0));
}

Solid bolt_model() {
    const std::vector<vec2> outline{{0.1f, 0.46f}, {-0.26f, -0.06f}, {-0.04f, -0.06f}, {-0.12f, -0.46f},
                                    {0.26f, 0.1f}, {0.05f, 0.1f},    {0.3f, 0.46f}};
    return extrude(outline, 0.18f, 0.03f).coloured(Color::hex(0xffe14d)).glowing(0.4f);
}

Solid twice_model() {
    const auto line = [](const std::vector<vec3>& path) { return tube(path, 0.05f).coloured(ink); };
    const std::vector<vec2> outline = rounded(polygon(6, 0.56f), 0.1f);
    // The inner plate is smaller but 0.04 thicker, so it rises 0.02 out of the rim on either side.
    // The signs are centred on its front face at -0.08, and half of each line stands out.
    const Solid badge = extrude(outline, 0.12f, 0.03f).coloured(Color::hex(0x8d6be8)) +
                        extrude(outline, 0.16f, 0.02f).scaled({0.8f, 0.8f, 1}).coloured(pale).glowing(0.3f);
    const Solid cross =
        line({{-0.3f, -0.14f, 0}, {-0.06f, 0.1f, 0}}) + line({{-0.3f, 0.1f, 0}, {-0.06f, -0.14f, 0}});
    const Solid two =
        line(curve({{0.06f, 0.12f, 0}, {0.17f, 0.22f, 0}, {0.28f, 0.1f, 0}, {0.06f, -0.18f, 0}})) +
        line({{0.06f, -0.18f, 0}, {0.3f, -0.18f, 0}});
    return badge + (cross + two).at({0, 0, -0.08f});
}

Solid wind_model() {
    Solid all;
    for (unsigned i = 0; i < 36; ++i) {
        const auto number = static_cast<float>(i);
        // Turns of 2.4 radians, close to the golden angle, scatter the streaks without visible
        // rows. away runs from 1.25 to 2.75 in six steps, which keeps the middle free for the
        // runner.
        const float angle = number * 2.4f, away = 1.25f + 0.3f * static_cast<float>(i * 5 % 6);
        const vec3 place(away * std::cos(angle), 1.5f + 0.8f * away * std::sin(angle),
                         wind_period * (number / 9 - 1));
        // The lowest places would be near 1.5 - 0.8 * 2.75 = -0.7; those that aren't clear of the
        // road are left out.
        if (place.y > 0.1f) all += box({0.035f, 0.035f, 1.8f}).at(place).coloured(Color::white).glowing(1);
    }
    return all;
}

Solid dizzy_model() {
    // One star is set 0.4 from the middle and then repeated around it, so the shift has to come
    // before around.
    return extrude(star(5, 0.11f, 0.05f), 0.05f, 0.01f)
        .coloured(Color::hex(0xffe14d))
        .glowing(0.6f)
        .at({0, 0, -0.4f})
        .around(5);
}

const FigureMeshes& runner_meshes() {
    // Built at the first call and kept; later calls return the same meshes.
    static const FigureMeshes meshes = [] {
        const Color cap = Color::hex(0x35a9e0), shirt = Color::hex(0xffb52e);
        // Points below 0.05 are lifted to that height, which makes a dome with a flat underside
        // out of the ball.
        const Solid crown =
            ball(0.285f, 2).warped([](vec3 p) { return vec3(p.x, glm::max(p.y, 0.05f), p.z); }).coloured(cap);
        const Solid peak = cylinder(0.2f, 0.035f).scaled({1, 1, 0.9f}).turned({8, 0, 0}).coloured(pale);
        const Solid number = extrude(star(5, 0.115f, 0.055f), 0.04f, 0.01f).coloured(pale).glowing(0.4f);
        return dressed(
            {.hair = Color::hex(0x5a3a26),
             .top = shirt,
             .trousers = Color::hex(0x34427a),
             .on_head = crown.at({0, 0.04f, -0.01f}) + peak.at({0, 0.1f, 0.25f}) +
                        ball(0.04f, 1).at({0, 0.325f, -0.01f}).coloured(pale) +
                        ring(0.27f, 0.05f, 24, 5).at({0, 0.09f, -0.01f}).coloured(pale),
             .on_chest =
                 number.at({0, 0.02f, -0.15f}) +
                 ring(0.155f, 0.035f, 18, 5).scaled({1.15f, 1, 0.9f}).at({0, -0.12f, 0}).coloured(pale)});
    }();
    return meshes;
}

}  // namespace vt::lane_runner
