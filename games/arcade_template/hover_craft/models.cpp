/*
 * Builds the meshes of the path, the obstacles and the items in code. Small functions put coloured
 * solids together around the origin, which is the point a piece later turns about, so an offset in
 * them also decides how it moves. Obstacles and items then get a dark outline, tiles lose the
 * triangles that the camera cannot see, and the swirl and the abyss get neither. The accessors at
 * the end hand out shared meshes; those with a static of their own build it on the first call and
 * keep it.
 */
#include "games/arcade_template/hover_craft/models.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/model/outline.h"
#include "games/arcade_template/hover_craft/path.h"
#include "games/common/models.h"
#include "games/common/surfaces.h"

namespace vt::hover_craft {

using namespace solids;

namespace {

const Color ink = Color::hex(0x1a2038), pale = Color::hex(0xfff6e2), steel = Color::hex(0x5a6688);
const Color orange = Color::hex(0xff8a2b), yellow = Color::hex(0xffd23f), coral = Color::hex(0xff5f57);

MeshPtr with_line(const Solid& solid, float width = 0.07f) {
    return outlined(*solid.mesh(), width, ink);
}
/// The line runs around a plainer body than the one that is seen.
MeshPtr with_line(const Solid& solid, const Solid& around) {
    return outlined(*solid.mesh(), *around.mesh(), 0.07f, ink);
}

/// Bands across an axis, of two colours by turns.
Solid striped(const Solid& solid, int axis, float width, Color one, Color other) {
    // The solid is cut at the borders first, so that no face reaches across two bands.
    vec3 cuts(0);
    cuts[axis] = width;
    return solid.cut(cuts).painted([=](vec3 place, vec3) {
        // Rounding down keeps the turns regular across zero: with width 1, 0.5 is in band 0 and
        // -0.5 in band -1. Plain truncation would put both into band 0 and make it twice as wide.
        // An odd negative band gives -1, which still counts as true.
        return static_cast<int>(std::floor(place[axis] / width)) % 2 ? one : other;
    });
}

/// A flat arrow head in the plane across the way, that faces the player. Its tip points up.
Solid arrow_head(float size) {
    // For size 1.5 the tip is at 0.45 and the outer ends are at -0.45; the lower edge repeats the
    // upper one 0.51 further down, which makes an open chevron.
    const float half = size / 2, band = size * 0.34f;
    return extrude({{-half, -half * 0.6f},
                    {0, half * 0.6f},
                    {half, -half * 0.6f},
                    {half, -half * 0.6f - band},
                    {0, half * 0.6f - band},
                    {-half, -half * 0.6f - band}},
                   0.08f, 0)
        .turned({0, 90, 0})
        .coloured(ink);
}

Solid tile(int look) {
    // The look is an index into all three lists, so a further look needs an entry in each and a
    // higher path_looks.
    const Color tops[] = {Color::hex(0x4a5688), Color::hex(0x5c4a86), Color::hex(0x486470)};
    const Color marks[] = {Color::hex(0x5b68a0), Color::hex(0x6f5b9c), Color::hex(0x587a86)};
    const Color edges[] = {Color::hex(0xb9c8ff), Color::hex(0xdcc4ff), Color::hex(0xb2ecf0)};
    Solid all = surfaces::tile(tile_size, tops[look], edges[look], 0.07f);
    const auto flat = [&](const Solid& mark, float x) {
        // The mark lies 0.01 above the top; at the same height the two surfaces would flicker
        // through each other.
        all += mark.at({x, 0.01f, 0}).coloured(marks[look]).glossy(0);
    };
    // Six marks, from -12.5 to 12.5. The outer ones are 2.5 from the ends of a tile 30 long, so
    // the spacing of 5 goes on across the joint when tiles lie end to end.
    for (float x = -12.5f; x < 15; x += 5) {
        if (look == 0) flat(plane({3.4f, 1.6f}), x);
        if (look == 1) {
            flat(plane({0.5f, 1.5f}).turned({0, 35, 0}).at({0, 0, 0.56f}), x);
            flat(plane({0.5f, 1.5f}).turned({0, -35, 0}).at({0, 0, -0.56f}), x);
        }
        // Half the thickness of 0.02 is taken off again here, so the top of this mark is as high
        // as the flat ones.
        if (look == 2) flat(cylinder(0.9f, 0.02f, 0, 6).at({0, -0.01f, 0}), x);
    }
    return all;
}

Solid swirl() {
    constexpr int arms = 5, steps = 14;
    // A flat band, wound up: along x it gets longer, along z wider.
    const Solid arm = terrain({1, 1}, steps, 1, [](float, float) { return 0.0f; }).warped([](vec3 place) {
        constexpr float turns = 4.2f, growth = 0.8f * path_edge;
        // The share runs from 0 at the middle to 1 at the tip, and the radius from 0.12 to 0.92 of
        // path_edge, while the arm winds through 4.2 radians, about 240 degrees.
        const float share = place.x + 0.5f, out = 0.12f * path_edge + growth * share;
        const vec2 outwards(std::cos(turns * share), std::sin(turns * share)), along(-outwards.y, outwards.x);
        // This is at right angles to the curve's direction, outwards * growth + along * (turns *
        // out). Widening along it gives the band its true width, from 1.5 at the middle to 0.4 at
        // the tip.
        const vec2 aside = glm::normalize(along * growth - outwards * (turns * out));
        const vec2 point = outwards * out + aside * (place.z * glm::mix(1.5f, 0.4f, share));
        return vec3(point.x, 0, point.y);
    });
    // The dark disc has a radius of 0.16 of path_edge and so covers the inner ends of the arms,
    // which begin at 0.12.
    return arm.around(arms).coloured(Color::hex(0x4a3fa0)).glowing(0.8f) +
           cylinder(0.16f * path_edge, 0.12f, 0, 16).coloured(Color::hex(0x05060f)).glossy(0);
}

Solid abyss() {
    // The outline is drawn upright around the origin and then laid flat, so its second coordinate
    // becomes the width of the path.
    const vec2 half(pack_length / 2, path_edge);
    const std::vector<vec2> outline{-half, {half.x, -half.y}, half, {-half.x, half.y}};
    return extrude(rounded(outline, 1.5f), 0.1f, 0)
        .turned({90, 0, 0})
        .coloured(Color::hex(0x0d1026))
        .glossy(0);
}

Solid sinking_box() {
    return box(box_size, 0.14f).shaded(Color::hex(0xe86a1c), orange) +
           box({box_size.x + 0.06f, 0.3f, box_size.z + 0.06f}, 0.08f)
               .at({0, box_size.y / 2 - 0.16f, 0})
               .coloured(pale);
}

/// A die: everybody knows that it rolls.
Solid die() {
    const Solid pip = cylinder(0.3f, 0.12f, 0, 12).coloured(ink);
    const float half = rock_size / 2, out = 0.8f;
    Solid all = box(vec3(rock_size), 0.3f).coloured(pale);
    // Pips are laid out on the upper face and then turned to their own, half sunk into the body.
    const auto face = [&](std::vector<vec2> places, vec3 turn) {
        Solid pips;
        for (const vec2 place : places) pips += pip.at({place.x * out, half, place.y * out});
        all += pips.turned(turn);
    };
    const std::vector<vec2> one{{0, 0}}, two{{-1, -1}, {1, 1}}, three{{-1, -1}, {0, 0}, {1, 1}},
        four{{-1, -1}, {1, 1}, {-1, 1}, {1, -1}}, five{{-1, -1}, {1, 1}, {-1, 1}, {1, -1}, {0, 0}},
        six{{-1, -1}, {1, 1}, {-1, 1}, {1, -1}, {-1, 0}, {1, 0}};
    // Opposite faces add up to seven, as on a real die: 5 and 2, 3 and 4, 6 and 1.
    face(five, {0, 0, 90});  // to the player
    face(two, {0, 0, -90});
    face(three, {0, 0, 0});
    face(four, {180, 0, 0});
    face(six, {90, 0, 0});
    face(one, {-90, 0, 0});
    return all;
}

Solid barrier() {
    const Solid post = box(barrier_size, 0.16f).at({0, barrier_size.y / 2, 0});
    const Solid lamp = ball(0.3f, 2).at({0, barrier_size.y + 0.1f, 0}).coloured(yellow).glowing(1);
    // The shift by half the thickness puts the inner lower edge at the origin. Tipped by 90
    // degrees towards -z, the post then lies on the ground between heights 0 and 1.5 instead of
    // sinking into it.
    return (striped(post, 1, 1, coral, pale) + lamp).at({0, 0, barrier_size.z / 2}) +
           cylinder(0.6f, 1.7f, 0.1f).turned({0, 0, 90}).at({0, 0, barrier_size.z / 2}).coloured(steel);
}

Solid pyramid() {
    // A cone with four sides has its corners on the radius, so a side of 2.7 needs 2.7 / √2, about
    // 1.91. The turn by 45 degrees sets the sides parallel to the axes.
    const float wide = pyramid_size.x / std::sqrt(2.0f);
    const Solid spike = cone(wide, pyramid_size.y, 0, 0, 4).turned({0, 45, 0}).at({0, pyramid_size.y / 2, 0});
    return striped(spike.faceted(), 1, 0.75f, yellow, Color::hex(0xe0661a));
}

Solid wall() {
    // The leaf reaches from x 0.15 to 4.85, all on one side of the post that it turns about, and
    // leaves 0.3 free above the ground.
    const Solid leaf = box({wall_size.x - 0.3f, wall_size.y - 0.3f, wall_size.z}, 0.08f)
                           .at({wall_size.x / 2, wall_size.y / 2 + 0.15f, 0});
    return striped(leaf, 0, 0.8f, coral, pale) +
           cylinder(0.45f, wall_size.y + 0.5f, 0.1f).standing().coloured(steel) +
           ball(0.42f, 2).at({0, wall_size.y + 0.6f, 0}).coloured(yellow).glowing(0.8f);
}

Solid spindle() {
    // The arm begins at 0.25, inside the post of radius 0.5, so no gap shows. All four are raised
    // to the height at which the craft flies.
    const Solid arm = box({spindle_arm - 0.5f, 0.45f, 0.45f}, 0.06f).at({spindle_arm / 2, 0, 0});
    const Solid end = ball(0.42f, 2).at({spindle_arm - 0.35f, 0, 0}).coloured(yellow);
    return (striped(arm, 0, 0.6f, coral, pale) + end).around(4).at({0, craft_height, 0}) +
           cylinder(0.5f, 2.2f, 0.12f).standing().coloured(steel) +
           cone(0.5f, 0.5f).at({0, 2.4f, 0}).coloured(yellow);
}

Solid hinge() {
    // One edge of the plank is at x 0, where the rod lies, so it swings up like a flap.
    const Solid plank = box(hinge_size, 0.04f).at({hinge_size.x / 2, hinge_size.y / 2, 0});
    // The arrow is laid flat with its tip towards +x, the free edge. At z 1.45 and -1.45 each one
    // is in the middle of its half of the plank.
    const Solid arrow = arrow_head(1.5f).turned({0, 0, -90}).at({hinge_size.x / 2, hinge_size.y + 0.02f, 0});
    return plank.coloured(yellow) + arrow.at({0, 0, 1.45f}) + arrow.at({0, 0, -1.45f}) +
           cylinder(0.16f, hinge_size.z, 0.02f).turned({90, 0, 0}).at({0, 0.12f, 0}).coloured(steel);
}

Solid bomb() {
    const Solid spike = cone(0.2f, 0.5f, 0, 0, 8).at({0, 0.85f, 0}).coloured(yellow);
    Solid all = ball(0.66f, 2).coloured(Color::hex(0x3a3f5c)) +
                ring(0.66f, 0.14f, 20, 6).coloured(coral).glowing(0.9f) + spike + spike.turned({180, 0, 0});
    // Six more spikes, 60 degrees apart, each leaning 68 degrees from upright and so pointing
    // slightly upwards.
    for (int i = 0; i < 6; ++i) all += spike.turned({0, 0, 68}).turned({0, 60.0f * static_cast<float>(i), 0});
    return all;
}

/// Its axis lies along the way: the stripes show how it rolls across it.
Solid rolling_ball() {
    // An eighth of a full turn in radians, which gives eight stripes, pale and violet by turns.
    // Beyond 0.96 from the middle the two caps are yellow.
    constexpr float sector = 0.7853982f;
    return globe(ball_radius, 16, 8).turned({0, 0, 90}).painted([](vec3 place, vec3) {
        if (std::abs(place.x) > 0.8f * ball_radius) return yellow;
        const int number = static_cast<int>(std::floor(std::atan2(place.y, place.z) / sector));
        return number % 2 ? Color::hex(0x7a4fd0) : pale;
    });
}

Solid bolt() {
    return extrude({{0.05f, 0.75f},
                    {-0.4f, -0.1f},
                    {-0.05f, -0.1f},
                    {-0.15f, -0.75f},
                    {0.4f, 0.15f},
                    {0.05f, 0.15f}},
                   0.28f, 0.05f)
               .coloured(Color::hex(0xfff27a))
               .glowing(0.6f) +
           ring(0.95f, 0.13f, 24, 6).turned({90, 0, 0}).coloured(Color::hex(0x5ad8ff)).glowing(0.5f);
}

/// Whether a triangle ever turns its outside to the camera. The last moment at which it can is when the
/// camera is level with its far end.
bool is_seen(const std::array<vec3, 3>& corners, vec2 sides) {
    constexpr float low = 3, high = 7;  // the camera stays between
    // The corners have to run counter-clockwise seen from outside, or this points inwards and the
    // wrong half is dropped.
    const vec3 outwards = glm::cross(corners[1] - corners[0], corners[2] - corners[0]);
    if (outwards.x < 0) return true;
    const vec3 end = *std::max_element(corners.begin(), corners.end(),
                                       [](const vec3& a, const vec3& b) { return a.x < b.x; });
    // Level with the far end, only height and z count, and the best of each range is at one of its
    // limits. A tile's top at 0 gives a positive value and stays; its underside at -0.8 gives at
    // best -3.8 times its normal's length and goes.
    return std::max(outwards.y * (low - end.y), outwards.y * (high - end.y)) +
               std::max(outwards.z * (sides.x - end.z), outwards.z * (sides.y - end.z)) >
           0;
}

}  // namespace

// Only fits a thing that keeps its direction, since turning it would show the gaps.
MeshPtr passed_by(const Mesh& mesh, vec2 sides) {
    constexpr std::uint32_t none = ~0u;
    const std::vector<MeshVertex>& all = mesh.vertices();
    // Maps each old vertex to its new number. If only the triangle 2, 1, 3 is kept, these become
    // 0, 1, 2; a later triangle that shares a corner reuses its number, and unused vertices are
    // left out.
    std::vector<std::uint32_t> places(all.size(), none);
    std::vector<MeshVertex> vertices;
    std::vector<std::uint32_t> indices;
    for (std::size_t i = 0; i < mesh.indices().size(); i += 3) {
        const std::uint32_t* const corners = &mesh.indices()[i];
        if (!is_seen({all[corners[0]].position, all[corners[1]].position, all[corners[2]].position}, sides))
            continue;
        for (int k = 0; k < 3; ++k) {
            std::uint32_t& place = places[corners[k]];
            if (place == none) {
                place = static_cast<std::uint32_t>(vertices.size());
                vertices.push_back(all[corners[k]]);
            }
            indices.push_back(place);
        }
    }
    return std::make_shared<const Mesh>(std::move(vertices), std::move(indices));
}

const MeshPtr& tile_mesh(int look) {
    static std::array<MeshPtr, path_looks> meshes;
    // A look out of range throws here, before tile() uses it as a plain index.
    MeshPtr& mesh = meshes.at(static_cast<std::size_t>(look));
    // The furthest the camera gets from a tile sideways: one in an outer lane with the camera out
    // on the other side. One mesh per look therefore serves all lanes.
    constexpr float aside = camera_aside + outer_lane;
    if (!mesh) mesh = passed_by(*tile(look).mesh(), {-aside, aside});
    return mesh;
}
const MeshPtr& swirl_mesh() {
    return mesh_of(swirl);
}
const MeshPtr& abyss_mesh() {
    return mesh_of(abyss);
}
const MeshPtr& box_mesh() {
    static const MeshPtr mesh = with_line(sinking_box());
    return mesh;
}
const MeshPtr& rock_mesh() {
    // The line follows the bare cube, so the pips get none of their own. Its size and rounding
    // must match those in die().
    static const MeshPtr mesh = with_line(die(), box(vec3(rock_size), 0.3f));
    return mesh;
}
const MeshPtr& barrier_mesh() {
    static const MeshPtr mesh = with_line(barrier());
    return mesh;
}
const MeshPtr& pyramid_mesh() {
    static const MeshPtr mesh = with_line(pyramid());
    return mesh;
}
const MeshPtr& wall_mesh() {
    static const MeshPtr mesh = with_line(wall());
    return mesh;
}
const MeshPtr& spindle_mesh() {
    static const MeshPtr mesh = with_line(spindle());
    return mesh;
}
const MeshPtr& hinge_mesh() {
    static const MeshPtr mesh = with_line(hinge(), 0.05f);
    return mesh;
}
const MeshPtr& bomb_mesh() {
    static const MeshPtr mesh = with_line(bomb());
    return mesh;
}
const MeshPtr& ball_mesh() {
    static const MeshPtr mesh = with_line(rolling_ball());
    return mesh;
}

const MeshPtr& coin_mesh() {
    // Scaling comes before the outline, which keeps the line at 0.07. The plain disc does not
    // scale along, so a change of 3.4 needs a new disc too.
    static const MeshPtr mesh =
        with_line(models::coin().scaled(3.4f), cylinder(0.68f, 0.26f, 0, 20).turned({90, 0, 0}));
    return mesh;
}
const MeshPtr& bolt_mesh() {
    static const MeshPtr mesh = with_line(bolt());
    return mesh;
}
const MeshPtr& magnet_mesh() {
    static const MeshPtr mesh = with_line(models::magnet().scaled(2));
    return mesh;
}

}  // namespace vt::hover_craft
