/*
 * Builds the game's shapes from simple solids and turns them into outlined meshes. Each shape is a
 * plain function, and drawn and set_off take that function, build its mesh on first use and keep
 * it. Symmetric figures are modelled as a right half and mirrored. The ground patterns are single
 * tiles, mostly flat strokes, that repeated lays out in a grid.
 */
#include "games/action/coin_bubble/coins/models.h"

#include <cmath>

#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "games/common/models.h"

namespace vt::coin_bubble {

using namespace solids;

namespace {

constexpr Color ink = Color::hex(0x1d2140), pale = Color::hex(0xffffff), shade = Color::hex(0xb9bfd4);

// Takes the half at positive x. Parts centred on x = 0 must stay outside, or they would lie there
// twice.
Solid mirrored(const Solid& right) {
    return right + right.scaled({-1, 1, 1});
}

/// White with a dark pupil, looking along z and up to who plays.
Solid eye(float radius) {
    // The pupil's centre lies about 0.69 radii out and its own radius is 0.68, so it reaches to
    // about 1.37 radii and bulges out of the white.
    return ball(radius, 2).coloured(pale).glowing(0.3f) +
           ball(radius * 0.68f, 1).at(vec3(0, 0.42f, 0.55f) * radius).coloured(ink).glossy(1);
}

}  // namespace

// The function pointer is the key, so a shape is built once however often it is asked for. Entries
// of a std::map stay in place when others are added, so the returned reference remains valid.
const MeshPtr& drawn(Solid (*model)()) {
    static std::map<Solid (*)(), MeshPtr> made;
    MeshPtr& mesh = made[model];
    if (!mesh) mesh = outlined(*mesh_of(model), 0.02f, ink);
    return mesh;
}

const MeshPtr& set_off(Solid (*model)()) {
    static std::map<Solid (*)(), MeshPtr> made;
    MeshPtr& mesh = made[model];
    if (!mesh) mesh = outlined(*drawn(model), *mesh_of(model), 0.05f, pale);
    return mesh;
}

// The child's name is what clips refer to; an object without this child would give them nothing to
// move.
Model& add_picture(Object& parent, MeshPtr mesh) {
    Model& made = Model::make(picture, std::move(mesh), &parent);
    made.rim = 0;
    return made;
}

Solid crab() {
    const Solid shell =
        ball(0.33f, 2).scaled({1.1f, 0.72f, 0.95f}).at({0, 0.27f, 0}).shaded(shade, pale).glossy(0.5f);
    const Solid spot = ball(0.055f, 1).scaled({1, 0.4f, 1}).coloured(ink);
    const Solid claw = (ball(0.13f, 2).scaled({0.85f, 0.75f, 1.1f}).at({0.31f, 0.24f, 0.33f}) +
                        cone(0.065f, 0.17f).turned({80, -14, 0}).at({0.36f, 0.24f, 0.46f}) +
                        cone(0.055f, 0.15f).turned({80, 18, 0}).at({0.25f, 0.24f, 0.45f}))
                           .coloured(pale);
    const Solid eyes = eye(0.115f).at({0.12f, 0.54f, 0.14f});
    Solid legs;
    // The factors on z fan the legs out towards the feet: the hind one goes from -0.17 to -0.289,
    // the front one from 0.13 to 0.221. Mirroring makes six of the three.
    for (const float z : {-0.17f, -0.02f, 0.13f})
        legs += tube({{0.26f, 0.2f, z}, {0.4f, 0.2f, z * 1.4f}, {0.46f, 0.02f, z * 1.7f}}, 0.055f, 0.025f)
                    .coloured(ink);
    // The last spot sits on the middle line and is therefore added outside mirrored.
    return shell + mirrored(claw + eyes + legs + spot.at({0.14f, 0.48f, -0.12f})) +
           spot.at({0, 0.48f, -0.19f});
}

Solid urchin() {
    const Solid body = ball(0.28f, 2).at({0, 0.28f, 0}).shaded(shade, pale);
    // Stands off the origin, so that each turn below swings it round the origin like a spoke. The
    // finished set is then raised by 0.26, close to the body's centre at 0.28.
    const Solid thorn = cone(0.065f, 0.22f, 0, 0, 6).at({0, 0.33f, 0}).coloured(ink);
    Solid thorns = thorn.turned({-14, 0, 0});
    // Angles count from z, where the face is: from 285 round to 75 a gap of 150 degrees stays
    // open.
    for (const float side : {75, 130, 180, 230, 285})
        thorns += thorn.turned({52, side, 0});  // not over the face
    // Nine thorns 40 degrees apart close a full circle, almost level and below the eyes.
    for (int i = 0; i < 9; ++i) thorns += thorn.turned({88, static_cast<float>(i) * 40, 0});
    const Solid foot = ball(0.07f, 1).scaled({1, 0.7f, 1.4f}).at({0.12f, 0.05f, 0.1f}).coloured(ink);
    const Solid brow =
        box({0.17f, 0.045f, 0.05f}, 0.015f).turned({-30, 0, 24}).at({0.11f, 0.58f, 0.09f}).coloured(ink);
    const Solid tooth =
        cone(0.035f, 0.08f, 0, 0, 4).turned({150, 0, 0}).at({0.05f, 0.27f, 0.29f}).coloured(pale);
    return body + thorns.at({0, 0.26f, 0}) +
           mirrored(foot + eye(0.11f).at({0.11f, 0.47f, 0.16f}) + brow + tooth);
}

Solid gold_coin() {
    return models::coin().scaled({1.8f, 1.8f, 1.4f});
}

Solid coin_bag() {
    const Solid sack = lathe({{0.26f, 0}, {0.38f, 0.1f}, {0.4f, 0.24f}, {0.32f, 0.42f}, {0.3f, 0.46f}}, 16)
                           .shaded(Color::hex(0x9a5f34), Color::hex(0xe0ab6c))
                           .glossy(0);
    const Solid brim = ring(0.31f, 0.11f, 16, 6).at({0, 0.46f, 0}).coloured(Color::hex(0xffe3b0));
    // The common turn comes first; each copy below then gets a small tilt of its own, so that the
    // coins look thrown in.
    const Solid coin = models::coin().scaled({1.25f, 1.25f, 1}).turned({90, 0, 0});
    return sack + brim + coin.turned({14, 0, 0}).at({0.1f, 0.5f, -0.06f}) +
           coin.turned({0, 0, 24}).at({-0.1f, 0.54f, -0.02f}) +
           coin.turned({-28, 30, 0}).at({0.02f, 0.6f, 0.08f});
}

Solid wing() {
    // The first and last points have x = 0, which puts the root of the wing at the origin. Between
    // them the outline runs out to three feather tips, at x 0.7, 0.62 and 0.46.
    const std::vector<vec2> feathers = {{0, 0.1f},       {0.3f, 0.34f},   {0.7f, 0.4f},
                                        {0.55f, 0.24f},  {0.62f, 0.16f},  {0.44f, 0.06f},
                                        {0.46f, -0.04f}, {0.26f, -0.08f}, {0, -0.06f}};
    return extrude(rounded(feathers, 0.05f, 2), 0.05f, 0.015f).coloured(pale).glowing(0.3f);
}

Solid gull() {
    const Solid body = ball(0.2f, 2).scaled({0.85f, 0.8f, 1.35f}).at({0, 0.28f, 0}).shaded(shade, pale);
    const Solid tail =
        cone(0.1f, 0.2f, 0.03f).scaled({1, 1, 0.4f}).turned({-110, 0, 0}).at({0, 0.3f, -0.3f}).coloured(ink);
    const Solid head = ball(0.13f, 2).at({0, 0.5f, 0.17f}).coloured(pale);
    const Solid beak =
        cone(0.045f, 0.16f, 0, 0, 8).turned({90, 0, 0}).at({0, 0.48f, 0.34f}).coloured(Color::hex(0xffa726));
    const Solid look = ball(0.028f, 1).at({0.085f, 0.53f, 0.26f}).coloured(ink);
    const Solid folded =
        ball(0.16f, 1).scaled({0.3f, 0.6f, 1.5f}).at({0.16f, 0.31f, -0.05f}).coloured(Color::hex(0x8f9cba));
    const Solid leg = cylinder(0.018f, 0.16f, 0, 5).at({0.06f, 0.08f, 0}).coloured(Color::hex(0xffa726));
    return body + tail + head + beak + mirrored(look + folded + leg);
}

Solid palm() {
    const Solid trunk =
        tube(curve({{0, 0, 0}, {0.12f, 0.7f, 0}, {0.36f, 1.4f, 0}, {0.7f, 2, 0}}), 0.13f, 0.08f)
            .painted([](vec3 place, vec3) {
                // A band repeats every third of a unit, and its lowest 35 percent is dark: height
                // 0.1 gives 0.3 and is dark, 0.2 gives 0.6 and is light.
                return Color::hex(glm::fract(place.y * 3) < 0.35f ? 0x7a4e30 : 0xc08a5a);
            })
            .glossy(0);
    // Moved to reach from z = 0 to 1 before it is bent, so the stem stays at height 0 while the
    // leaf rises slightly and then droops to -0.2 at the tip.
    const Solid leaf =
        ball(0.5f, 2)
            .scaled({0.3f, 0.06f, 1})
            .at({0, 0, 0.5f})
            .warped([](vec3 p) { return vec3(p.x, p.y - 0.45f * p.z * p.z + 0.25f * p.z, p.z); })
            .shaded(Color::hex(0x2c8a4c), Color::hex(0x9be06a));
    const Solid nut = ball(0.09f, 1).at({0.09f, -0.1f, 0}).coloured(Color::hex(0x6a4026));
    // The crown's place repeats the last point of the trunk's curve; the two must change together.
    return trunk + (leaf.around(7) + nut.around(3)).at({0.7f, 2, 0});
}

Solid parasol() {
    const Solid cloth = cone(1, 0.5f, 0.03f, 0, 16).painted([](vec3 place, vec3) {
        // Turns the angle round the pole into four pairs of stripes, 45 degrees each: 30 degrees
        // gives a share of 0.33 and cream, 60 degrees gives 0.67 and blue.
        const float share = glm::fract(std::atan2(place.x, place.z) / 6.2831853f * 4 + 4);
        return share < 0.5f ? Color::hex(0xfff6e2) : Color::hex(0x2f7fe0);
    });
    return cylinder(0.04f, 1.8f, 0, 8).standing().coloured(Color::hex(0xfff6e2)) +
           (cloth + ball(0.07f, 1).at({0, 0.28f, 0}).coloured(Color::hex(0xffc638))).at({0, 1.65f, 0});
}

Solid starfish() {
    // The outline is extruded upright, laid flat by the turn and raised by half its thickness of
    // 0.1 to rest on the ground.
    return extrude(rounded(star(5, 0.33f, 0.15f), 0.09f, 4), 0.1f, 0.02f)
        .turned({90, 0, 0})
        .at({0, 0.05f, 0})
        .coloured(Color::hex(0xffb27a));
}

namespace {

/// A flat band on the ground through these points, as wide in its bends as elsewhere.
Solid stroke(const std::vector<vec2>& points) {
    // Needs at least two points, and neighbours must differ, as a step of no length has no
    // direction. The line may not turn straight back either: the divisor below would become zero.
    constexpr float half_width = 0.03f;
    const auto aside = [&](std::size_t from) {
        const vec2 way = glm::normalize(points[from + 1] - points[from]);
        return vec2(-way.y, way.x);
    };
    Solid::Part band;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const vec2 before = aside(i == 0 ? 0 : i - 1), after = aside(std::min(i, points.size() - 2));
        // Lengthens the offset in a bend to keep the width. On a straight run the dot product is 1
        // and the offset 0.03; at a right angle it is 0 and the offset grows to about 0.042, the
        // corner's tip.
        const vec2 edge = (before + after) * (half_width / (1 + glm::dot(before, after)));
        for (const vec2 place : {points[i] + edge, points[i] - edge})
            band.points.emplace_back(place.x, 0, place.y);
        if (i == 0) continue;
        // Each point adds two vertices, so this is the first of the current pair. For i = 1 the
        // triangles are 0, 2, 1 and 1, 2, 3, both facing up.
        const int last = static_cast<int>(2 * i);
        band.triangles.push_back({{last - 2, last, last - 1}});
        band.triangles.push_back({{last - 1, last, last + 1}});
    }
    return Solid(std::move(band));
}

/// One period of a pattern, as often as any screen shows.
Solid repeated(const Solid& tile) {
    // Gives 27 by 15 tiles, from -26 to 26 along x and from -10 to 18 along z. Copies stand
    // exactly one period apart, so a shift by a period brings the pattern onto itself.
    constexpr int across = 13, near = 5, far = 9;
    Solid row, all;
    for (int x = -across; x <= across; ++x) row += tile.at({static_cast<float>(x) * lines_period, 0, 0});
    for (int z = -near; z <= far; ++z) all += row.at({0, 0, static_cast<float>(z) * lines_period});
    return all;
}

}  // namespace

Solid ripples() {
    std::vector<vec2> wave;
    for (int i = 0; i <= 12; ++i) {
        const float share = static_cast<float>(i) / 12;
        // One full sine wave, 1.5 long, which leaves a gap of 0.5 to the next tile.
        wave.emplace_back((share - 0.5f) * 1.5f, 0.16f * std::sin(share * 6.2831853f));
    }
    return repeated(stroke(wave));
}

Solid dots() {
    const Solid dot = plane(vec2(0.13f)).turned({0, 45, 0});
    // Large dots at the corner and the middle of the tile, small ones between them: a chequered
    // grid with steps of 1. Scaling comes before moving, so it changes the size and not the place.
    return repeated(dot + dot.at({1, 0, 1}) + dot.scaled(0.6f).at({1, 0, 0}) +
                    dot.scaled(0.6f).at({0, 0, 1}));
}

Solid arcs() {
    std::vector<vec2> arc;
    for (int i = 0; i <= 10; ++i) {
        // From -1.2 to 1.2 radians, an arc of radius 0.6. Subtracting 0.4 puts it at about -0.18
        // to 0.2 along z, nearly centred in its tile.
        const float angle = (static_cast<float>(i) / 10 - 0.5f) * 2.4f;
        arc.emplace_back(0.6f * std::sin(angle), 0.6f * std::cos(angle) - 0.4f);
    }
    return repeated(stroke(arc));
}

Solid steps() {
    return repeated(stroke({{-0.6f, -0.2f}, {-0.05f, -0.2f}, {-0.05f, 0.2f}, {0.5f, 0.2f}}));
}

}  // namespace vt::coin_bubble
