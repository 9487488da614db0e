/*
 * Builds what is seen on the track out of solids: slabs, kerbs, grooves, gates, balls, the coin
 * and the player's bodies. Signs start flat, get a disc from badge, and are then wrapped on a ball
 * by on_ball or laid on a gate three times. The meshes are kept in statics and shared by
 * reference, so a width, length or spacing counts at the first build alone and has to be the same
 * in later calls.
 */
#include "games/arcade_template/curved_track/models.h"

#include <array>
#include <cmath>

#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "games/common/models.h"

namespace vt::curved_track {
namespace {

using namespace solids;

const Color light = Color::hex(0xfffdf2);
constexpr float viewer_above = 18;  // degrees above the track from which signs are read

// ---- signs, flat and of radius 1, towards -z

Solid bar(float length, float width) {
    return extrude(
        rounded({{-length, -width}, {length, -width}, {length, width}, {-length, width}}, width * 0.5f), 0.1f,
        0);
}

// Tells the colours apart by shape: 1 is a bar, 2 a dot, and any other number a cross.
Solid sign(int colour) {
    switch (colour) {
        case 1:
            return bar(0.74f, 0.25f);
        case 2:
            return extrude(polygon(24, 0.46f), 0.1f, 0);
        default:
            return bar(0.78f, 0.2f).turned({0, 0, 45}) + bar(0.78f, 0.2f).turned({0, 0, -45});
    }
}

/// A dark disc with the sign on it, both a little before the plane of z = 0.
Solid badge(int colour) {
    return extrude(polygon(32, 1), 0.1f, 0).coloured(ink).glowing(1).glossy(0) +
           sign(colour).at({0, 0, -0.05f}).coloured(light).glowing(1).glossy(0);
}

/// Laid on a ball, where a viewer looks at it who stands that many degrees above the way.
Solid on_ball(const Solid& flat, float size, float radius, float above) {
    const auto wrap = [=](vec3 place) {
        const vec2 aside = vec2(place) * size;
        // Past the edge of the ball the root would be of a negative number, hence the 0.
        const float deep = std::sqrt(std::max(radius * radius - glm::dot(aside, aside), 0.0f));
        return glm::normalize(vec3(aside, -deep)) * (radius * 1.01f - place.z * 0.6f);
    };
    return flat.cut({0.25f, 0.25f, 0}).warped(wrap).turned({above, 0, 0});
}

template <class Make>
const MeshPtr& for_colour(int colour, Make make) {
    // The cache belongs to the type of make. The lambdas below differ in type, so the signs of
    // balls, gates and player don't mix. Slot 0 stays empty with colours 1 to 3.
    static std::array<MeshPtr, 4> meshes;
    MeshPtr& mesh = meshes[static_cast<std::size_t>(colour)];
    if (!mesh) mesh = make(colour).mesh();
    return mesh;
}

MeshPtr lined(const Solid& solid, float width) {
    return outlined(*solid.mesh(), width, ink);
}

// ---- bodies of the player's balls: white and a shade of it, so that one sees them spin about x

const Color shade = Color::hex(0x9a9ab4);
constexpr float radius = player_radius;

Solid striped_ball() {
    const auto stripes = [](vec3 place, vec3) {
        // The angle about x, as a share of a turn, makes eight sectors of 45 degrees. At y = 0, z
        // = 1 it is 0.5, sector 4, white; at y = z above 0 it is 0.625, sector 5, shaded. A full 1
        // gives sector 8, white like sector 0.
        const float turn = std::atan2(place.y, place.z) / 6.2831853f + 0.5f;
        return static_cast<int>(turn * 8) % 2 ? shade : Color::white;
    };
    return globe(radius, 32, 16).turned({0, 0, 90}).painted(stripes).glossy(0.6f);
}

Solid gem() {
    const auto facets = [](vec3, vec3 facing) {
        return Color::lerp(shade, Color::white, 0.5f + 0.5f * std::sin(facing.y * 7 + facing.z * 5));
    };
    // Faceted before it is painted, so that the corners of a face share one facing and get one
    // colour.
    return ball(radius * 1.08f, 1).faceted().painted(facets).glossy(1);
}

Solid wheel() {
    Solid all = cylinder(radius * 0.84f, radius * 1.3f, 0.3f, 24).turned({0, 0, 90}).coloured(shade);
    // Reaches out to 1.04 of the radius, 0.87 plus half of 0.34, and so stands out from the hub at
    // 0.84.
    const Solid tread =
        box({radius * 1.4f, radius * 0.34f, radius * 0.36f}, 0.12f).at({0, radius * 0.87f, 0});
    for (int i = 0; i < 10; ++i)
        all += tread.turned({36.0f * static_cast<float>(i), 0, 0}).coloured(Color::white);
    return all;
}

Solid urchin() {
    Solid all = ball(radius * 0.82f, 2).coloured(shade);
    const Solid knob = ball(radius * 0.3f, 1).at({0, radius * 0.8f, 0}).coloured(Color::white).glossy(1);
    for (int i = 0; i < 8; ++i)
        for (const float tilt : {-50.0f, 0.0f, 50.0f})
            all += knob.turned({0, 0, tilt}).turned({45.0f * static_cast<float>(i) + tilt / 2, 0, 0});
    return all;
}

}  // namespace

const MeshPtr& slab_mesh(float width, float length) {
    // The top lies at y = 0 and the slab runs from z = 0 to length, so slabs set a length apart
    // join without a gap.
    static const MeshPtr mesh =
        (box({width, 1, length}, 0).at({0, -0.5f, length / 2}).coloured(Color::white).glossy(0.1f)).mesh();
    return mesh;
}

const MeshPtr& kerbs_mesh(float width, float length) {
    static const MeshPtr mesh = [&] {
        const Solid rail =
            box({1.2f, 1.6f, length}, 0).at({0, -0.2f, length / 2}).coloured(Color::hex(0xe9eeff));
        const Solid line =
            box({0.35f, 0.1f, length}, 0).at({0, 0, length / 2}).coloured(Color::hex(0x7f8cc4));
        Solid all;
        for (const float side : {-1.0f, 1.0f})
            all += rail.at({side * (width / 2 - 0.6f), 0, 0}) + line.at({side * 8, 0, 0});
        return all.glossy(0.1f).mesh();
    }();
    return mesh;
}

const MeshPtr& ball_mesh() {
    static const MeshPtr mesh =
        lined(ball(ball_radius, 3).shaded(Color::hex(0xc8c8d0), Color::white).glossy(0.5f), 0.3f);
    return mesh;
}

const MeshPtr& ball_sign(int colour) {
    // The ball itself is tilted by thing_tilt in make_thing, so the sign is turned by the rest
    // alone.
    return for_colour(
        colour, [](int each) { return on_ball(badge(each), 2.9f, ball_radius, viewer_above - thing_tilt); });
}

const MeshPtr& groove_mesh(float width) {
    static const MeshPtr mesh = [&] {
        // With a width of 24 and a wide of 1 the half length is 13, one unit past where the swing
        // ends. The light slot is 0.5 wider on each side and lies 0.08 lower, so it shows as a
        // border around the dark one.
        const auto slot = [&](float wide, float top) {
            const vec2 half{width / 2 + wide, wide};
            return extrude(rounded({-half, {half.x, -half.y}, half, {-half.x, half.y}}, wide * 0.95f), 0.1f,
                           0)
                .turned({90, 0, 0})
                .at({0, top - 0.05f, 0});
        };
        return (slot(1.5f, 0.12f).coloured(Color::hex(0xc3ccf5)) +
                slot(1, 0.2f).coloured(Color::hex(0x2b335c)))
            .glossy(0)
            .mesh();
    }();
    return mesh;
}

const MeshPtr& gate_mesh() {
    static const MeshPtr mesh = [] {
        const Solid panel = box(gate_size, 0.3f);
        const Solid edge =
            box({gate_size.x, 0.5f, 0.9f}, 0.1f).at({0, gate_size.y / 2, gate_size.z / 2 - 0.45f});
        const Solid post = capsule(1.3f, gate_size.z + 3).turned({90, 0, 0});
        Solid posts;
        for (const float side : {-0.5f, 0.5f}) posts += post.at({side * gate_size.x, 0.4f, 1});
        return lined((panel + edge + posts).coloured(Color::white).glossy(0), 0.3f);
    }();
    return mesh;
}

const MeshPtr& gate_signs(int colour, float spacing) {
    return for_colour(colour, [&](int each) {
        // A quarter turn about x makes the badge face up from just above the panel. The copies to
        // both sides lie a lane's spacing away.
        const Solid one =
            badge(each).scaled({3.7f, 3.7f, 3}).turned({90, 0, 0}).at({0, gate_size.y / 2 + 0.1f, 0});
        return one + one.at({spacing, 0, 0}) + one.at({-spacing, 0, 0});
    });
}

const MeshPtr& coin_mesh() {
    static const MeshPtr mesh = outlined(*models::coin().scaled(12).mesh(), 0.25f, ink);
    return mesh;
}

const MeshPtr& player_body(int number) {
    static const std::array<MeshPtr, 4> meshes{lined(striped_ball(), 0.2f), lined(gem(), 0.2f),
                                               lined(wheel(), 0.2f), lined(urchin(), 0.2f)};
    // Numbers are 0 to 3; at throws on any other.
    return meshes.at(static_cast<std::size_t>(number));
}

const MeshPtr& player_shell() {
    static const MeshPtr mesh = (ring(1.4f, 0.3f, 32, 8)
                                     .turned({-90, 0, 0})
                                     .at({0, 0, -player_radius * 0.9f})
                                     .turned({33, 0, 0})
                                     .coloured(light)
                                     .glowing(0.4f))
                                    .mesh();
    return mesh;
}

const MeshPtr& player_sign(int colour) {
    // The same 33 degrees as the ring of player_shell, and a size equal to its radius of 1.4, so
    // that the ring frames the sign. Change them together.
    return for_colour(colour, [](int each) { return on_ball(badge(each), 1.4f, player_radius * 1.06f, 33); });
}

}  // namespace vt::curved_track
