/*
 * Builds the meshes of the track, balls, gates, coin and player out of simple solids. Signs are
 * drawn flat, put on a disc by badge, then bent onto a ball by on_ball or laid on top of a gate.
 * The public functions hand out references to meshes kept in statics, so a mesh is built at its
 * first use and shared from then on. Measures passed in later calls have no effect.
 */
#include "games/arcade/wendrow/wendrow_models.h"

#include <array>
#include <cmath>

#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "games/common/models.h"

namespace vt::wendrow {
namespace {

using namespace solids;

const Color ink = Color::hex(0x161b33), light = Color::hex(0xfffdf2);
constexpr float viewer_above = 18;  // degrees above the track from which signs are read

// ---- signs, flat and of radius 1, towards -z

Solid bar(float length, float width) {
    // Both arguments are half measures: 0.74 and 0.25 give a bar 1.48 long and 0.5 wide.
    return extrude(
        rounded({{-length, -width}, {length, -width}, {length, width}, {-length, width}}, width * 0.5f), 0.1f,
        0);
}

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
    // Disc and sign are equally thick, so the shift of 0.05 is what brings the sign's face out of
    // the disc.
    return extrude(polygon(32, 1), 0.1f, 0).coloured(ink).glowing(1).glossy(0) +
           sign(colour).at({0, 0, -0.05f}).coloured(light).glowing(1).glossy(0);
}

/// Laid on a ball, where a viewer looks at it who stands that many degrees above the way.
Solid on_ball(const Solid& flat, float size, float radius, float above) {
    const auto wrap = [=](vec3 place) {
        const vec2 aside = vec2(place) * size;
        const float deep = std::sqrt(std::max(radius * radius - glm::dot(aside, aside), 0.0f));
        // Negative z, the front of the badge, ends up farther out. With a radius of 5 and z = -0.1
        // that is 5.05 + 0.06 = 5.11 from the middle.
        return glm::normalize(vec3(aside, -deep)) * (radius * 1.01f - place.z * 0.6f);
    };
    // Cut first, since a large flat triangle has no points inside it to bend and would sink into
    // the ball. The turn comes last and lifts the sign from -z towards the top.
    return flat.cut({0.25f, 0.25f, 0}).warped(wrap).turned({above, 0, 0});
}

template <class Make>
const MeshPtr& for_colour(int colour, Make make) {
    // Each lambda is a type of its own, so each caller below gets its own four slots. One function
    // passed by two callers would make them share. The index isn't checked: a colour has to be 0
    // to 3.
    static std::array<MeshPtr, 4> meshes;
    MeshPtr& mesh = meshes[static_cast<std::size_t>(colour)];
    if (!mesh) mesh = make(colour).mesh();
    return mesh;
}

MeshPtr lined(const Solid& solid, float width) {
    return outlined(*solid.mesh(), width, ink);
}

}  // namespace

const MeshPtr& slab_mesh(float width, float length) {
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
        // For a width of 50 the rail's middle is at 24.4, which puts its outer side at 25, flush
        // with the slab.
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
    return for_colour(
        colour, [](int each) { return on_ball(badge(each), 2.9f, ball_radius, viewer_above - thing_tilt); });
}

const MeshPtr& gate_mesh() {
    static const MeshPtr mesh = lined(box(gate_size, 0.3f).coloured(Color::white).glossy(0), 0.3f);
    return mesh;
}

const MeshPtr& gate_signs(int colour, float spacing) {
    return for_colour(colour, [&](int each) {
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
    static const std::array<MeshPtr, 4> meshes = [] {
        const Color shade = Color::hex(0x9a9aae);
        const float r = player_radius;
        const Solid stripes = ring(r * 0.98f, 0.5f, 32, 6).turned({0, 0, 90}).coloured(shade);
        const Solid smooth_ball = ball(r, 3).coloured(Color::white).glossy(0.8f) + stripes;
        const Solid gem = ball(r * 1.05f, 1).faceted().shaded(shade, Color::white).glossy(1);
        Solid wheel = cylinder(r * 0.86f, r * 1.2f, 0.3f, 24).turned({0, 0, 90}).coloured(shade);
        for (int i = 0; i < 10; ++i)
            wheel += box({r * 1.1f, r * 0.3f, r * 0.32f}, 0.1f)
                         .at({0, r * 0.87f, 0})
                         .turned({36.0f * static_cast<float>(i), 0, 0})
                         .coloured(Color::white);
        Solid urchin = ball(r * 0.8f, 2).coloured(shade);
        const Solid spike = ball(r * 0.27f, 1).at({0, r * 0.78f, 0}).coloured(Color::white).glossy(1);
        // Three rows of eight spikes. Half the tilt is added about x, so the outer rows are 25
        // degrees off the middle one and their spikes stand near the middle of its gaps of 45.
        for (int i = 0; i < 8; ++i)
            for (const float tilt : {-50.0f, 0.0f, 50.0f})
                urchin += spike.turned({0, 0, tilt}).turned({45.0f * static_cast<float>(i) + tilt / 2, 0, 0});
        return std::array<MeshPtr, 4>{lined(smooth_ball, 0.2f), lined(gem, 0.2f), lined(wheel, 0.2f),
                                      lined(urchin, 0.2f)};
    }();
    return meshes.at(static_cast<std::size_t>(number));
}

const MeshPtr& player_shell() {
    // Moved out before the last turn, so that the ring swings about the ball's middle to the 33
    // degrees of player_sign, which it surrounds.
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
    return for_colour(colour, [](int each) { return on_ball(badge(each), 1.4f, player_radius * 1.06f, 33); });
}

}  // namespace vt::wendrow
