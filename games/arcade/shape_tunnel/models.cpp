/*
 * Builds the meshes of the game in code: the three shapes, the face, the token, the wave, and the
 * pipe with its lamps. Most small things go through with_line, which adds a dark outline, and the
 * flat ones through badge before that. The pipe and its lamps are built standing upright around
 * the y axis and laid along z by along_pipe at the end. Both place their parts with on_wall, which
 * is what brings the lamps onto the panels.
 */
#include "games/arcade/shape_tunnel/models.h"

#include <cmath>

#include "engine/model/outline.h"
#include "engine/model/solids.h"

namespace vt::shape_tunnel {
namespace {

using namespace solids;

const Color ink = Color::hex(0x1d2140);
const Color pale = Color::hex(0xffffff), body = Color::hex(0xe4e1ea);
constexpr float line_width = 0.075f;

/// A body with something smaller that stands out of it, and a line around the whole.
MeshPtr with_line(const Solid& outer, const Solid& inner, float width = line_width) {
    // The line is made from the outer body alone, so the inner part gets none of its own.
    return outlined(*(outer + inner).mesh(), *outer.mesh(), width, ink);
}

/// A flat outline made into a body that faces along z, or is turned from there, with the same outline smaller
/// on both ends.
MeshPtr badge(const std::vector<vec2>& outline, float inner_size, float depth, vec3 turn = vec3(0)) {
    std::vector<vec2> inner = outline;
    for (vec2& point : inner) point *= inner_size;
    const auto made = [&](const std::vector<vec2>& around, float thick, float soft, Color colour) {
        return extrude(around, thick, soft).turned(turn).coloured(colour).glossy(0.2f).glowing(0.4f);
    };
    // The inner body is 0.12 deeper and so stands out 0.06 at each end; at equal depth the two
    // faces would lie in one plane.
    return with_line(made(outline, depth, 0.1f, body), made(inner, depth + 0.12f, 0.05f, pale));
}

std::vector<vec2> square(float half) {
    return {{-half, -half}, {half, -half}, {half, half}, {-half, half}};
}

MeshPtr banded_ball() {
    // Coloured by height: at y 0.2 the ball is pale, at 0.3 it has the body colour.
    const auto stripe = [](vec3 place, vec3) { return std::abs(place.y) < 0.26f ? pale : body; };
    return with_line(globe(0.8f, 32, 17).painted(stripe).glossy(0.2f).glowing(0.4f), {});
}

/// What was built upwards then leads into the tunnel.
Solid along_pipe(const Solid& solid) {
    return solid.turned({90, 0, 0});
}

/// Something on the wall of one half of a period, in three of eight places; `half` is 0 or 1.
Solid on_wall(const Solid& thing, int half) {
    Solid all;
    // Half 0 gives 0, 135 and 225 degrees, half 1 gives 45, 180 and 270, so the two halves share
    // no place. Their heights are a quarter and three quarters of the period.
    for (const int place : {0, 3, 5}) all += thing.turned({0, 45.0f * (place + half), 0});
    return all.at({0, pipe_period / 2 * (half + 0.5f), 0});
}

/// Hoops of links, and panels for the lamps.
Solid linked_wall() {
    constexpr int sides = 16;
    // The side of a regular polygon with 16 sides drawn around the pipe's circle. A link takes 0.8
    // of it, which leaves gaps between neighbours.
    const float side = 2 * pipe_radius * std::tan(3.14159265f / sides);
    const Solid link = box({side * 0.8f, 0.34f, 0.24f}, 0.09f).at({0, 0, pipe_radius});
    // Eight pale links, and eight of the other colour turned by 22.5 degrees to fill the places
    // between them.
    const Solid hoop = link.coloured(pale).around(sides / 2) +
                       link.coloured(body).turned({0, 360.0f / sides, 0}).around(sides / 2);
    const Solid panel = box({side * 1.1f, pipe_period * 0.25f, 0.16f}, 0.07f).coloured(body) +
                        box({side * 0.82f, pipe_period * 0.18f, 0.2f}, 0.04f).coloured(Color::hex(0xbdb9cc));
    Solid wall;
    for (const int half : {0, 1}) {
        // Hoops stand at 0 and at half a period, so the panels lie midway between hoops.
        wall += hoop.at({0, pipe_period / 2 * half, 0});
        wall += on_wall(panel.at({0, 0, pipe_radius + 0.08f}), half);
    }
    return wall;
}

}  // namespace

MeshPtr shape_mesh(Shape shape) {
    constexpr vec3 upwards{90, 0, 0};
    switch (shape) {
        case Shape::cube:
            return badge(rounded(square(0.66f), 0.12f, 2), 0.58f, 1.25f, upwards);
        case Shape::prism:
            return badge(rounded(polygon(3, 1.1f), 0.34f, 4), 0.5f, 1.15f, upwards);
        case Shape::sphere:
            // The sphere leaves the switch for the return below, which also gives any other value
            // a mesh.
            break;
    }
    return banded_ball();
}

vec3 shape_turn(std::string_view tag) {
    // Takes back the quarter turn that shape_mesh builds in, so that the outline faces along z.
    // The cube is turned on to a half turn instead, which looks the same with its square outline
    // and equal ends.
    if (tag == tag_of(Shape::prism)) return {-90, 0, 0};
    if (tag == tag_of(Shape::cube)) return {90, 0, 0};
    return vec3(0);
}

MeshPtr face_mesh() {
    const auto eyes = [](const Solid& eye) { return eye.at({-0.2f, 0, 0}) + eye.at({0.2f, 0, 0}); };
    const Solid white = ball(0.18f, 2).scaled({0.85f, 1.15f, 0.5f}).coloured(pale).glossy(0).glowing(0.8f);
    const Solid pupil = ball(0.1f, 2).scaled({0.85f, 1.15f, 0.5f}).coloured(ink).glossy(0).glowing(1);
    const Solid gleam = ball(0.032f, 1).coloured(pale).glowing(1);
    // White, pupil and gleam each reach further along z than the one before, about 0.09, 0.115 and
    // 0.14, so none is buried. The line runs around the whites, thinner than elsewhere to suit
    // their size.
    return with_line(eyes(white), eyes(pupil.at({0, 0.02f, 0.065f}) + gleam.at({-0.03f, 0.07f, 0.11f})),
                     0.035f);
}

MeshPtr token_mesh() {
    return badge(rounded(star(5, 0.95f, 0.52f), 0.26f, 4), 0.5f, 0.42f);
}

MeshPtr wave_mesh() {
    return along_pipe(ring(1, 0.13f, 32, 5)).coloured(pale).glossy(0).glowing(1).mesh();
}

MeshPtr pipe_mesh() {
    return along_pipe(linked_wall().glossy(0.3f)).mesh();
}

MeshPtr lamps_mesh() {
    const Solid arrow =
        tube({{-0.42f, -0.25f, 0}, {0, 0.2f, 0}, {0.42f, -0.25f, 0}}, 0.1f).coloured(pale).glowing(1);
    // Two arrowheads 0.45 apart, moved down by 0.2 so that they reach from -0.45 to 0.45 around
    // the panel's middle. At this radius they stand out from the panel towards the axis.
    const Solid lamp = (arrow + arrow.at({0, 0.45f, 0})).at({0, -0.2f, pipe_radius - 0.04f});
    return along_pipe(on_wall(lamp, 0) + on_wall(lamp, 1)).mesh();
}

}  // namespace vt::shape_tunnel
