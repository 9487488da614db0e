#include "games/action/ball_slicing/models.h"

#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "games/common/models.h"

namespace vt::ball_slicing {

using namespace solids;

namespace {

const Color cream = Color::hex(0xfff8e4), night = Color::hex(0x2a2350);
const Color shell = Color::hex(0x3b3f5c), steel = Color::hex(0xc9d2e6);  // of a bomb

/// Colours of a ball: its own, and that of its marks.
struct Colours {
    Color body;
    Color marks;
};
constexpr Colours colours[looks] = {{Color::hex(0xff7a2e), Color::hex(0xfff8e4)},
                                    {Color::hex(0x2f7df0), Color::hex(0xffe14d)},
                                    {Color::hex(0xffd02e), Color::hex(0x7a2bb8)},
                                    {Color::hex(0xf0489c), Color::hex(0xffffff)},
                                    {Color::hex(0x7fe3e6), Color::hex(0x14507c)}};

/// An outline that lies on the ball's front, a little raised, and is turned from there.
Solid patch(const std::vector<vec2>& outline, vec3 degrees) {
    return extrude(outline, 0.3f, 0)
        .cut({1, 1, 0})
        .warped(
            [](vec3 p) { return glm::normalize(vec3(p.x, p.y, -radius)) * (radius + 0.06f - p.z * 0.1f); })
        .turned(degrees);
}

/// The same all around: in front, behind, at the sides, above and below, and between them.
Solid patches(const std::vector<vec2>& outline, const std::vector<vec2>& places) {
    Solid all;
    for (const vec2 place : places) all += patch(outline, {place.x, place.y, 0});
    return all;
}

Solid beach_ball() {
    const auto stripes = [](vec3 place, vec3) {
        const float turn = std::atan2(place.z, place.x) / glm::pi<float>() * 3 + 6;
        return static_cast<int>(turn) % 2 == 0 ? colours[0].body : colours[0].marks;
    };
    const Solid knob = ball(1.3f, 2).scaled({1, 0.17f, 1}).coloured(night);
    return (globe(radius, 36, 18).painted(stripes) + knob.at({0, radius, 0}) + knob.at({0, -radius, 0}))
        .turned({-38, 0, 24});
}

Solid star_ball() {
    return globe(radius, 32, 18).coloured(colours[1].body) +
           patches(
               star(5, 3.1f, 1.45f),
               {{0, 0}, {0, 72}, {0, 144}, {0, 216}, {0, 288}, {62, 36}, {-62, 36}, {62, 180}, {-62, 180}})
               .coloured(colours[1].marks)
               .turned({8, -14, 8});
}

Solid dotted_ball() {
    std::vector<vec2> places{{90, 0}, {-90, 0}};
    for (int i = 0; i < 6; ++i) places.emplace_back(0, 60 * i);
    for (const int height : {48, -48})
        for (int i = 0; i < 5; ++i) places.emplace_back(height, 30 + 72 * i);
    const Solid dots = patches(polygon(14, 1.45f), places).coloured(colours[2].marks);
    return globe(radius, 32, 18).coloured(colours[2].body) + dots.turned({10, 12, 14});
}

Solid ringed_ball() {
    const auto rings = [](vec3 place, vec3) {
        const float height = std::acos(glm::clamp(place.y / radius, -1.0f, 1.0f)) / glm::pi<float>() * 7;
        return static_cast<int>(height) % 2 == 0 ? colours[3].body : colours[3].marks;
    };
    return globe(radius, 32, 21).painted(rings).turned({-20, 0, -32});
}

Solid chequered_ball() {
    const auto cells = [](vec3 place, vec3) {
        const int around = static_cast<int>(std::atan2(place.z, place.x) / glm::pi<float>() * 4 + 8);
        const int down =
            static_cast<int>(std::acos(glm::clamp(place.y / radius, -1.0f, 1.0f)) / glm::pi<float>() * 5);
        return (around + down) % 2 == 0 ? colours[4].body : colours[4].marks;
    };
    return globe(radius, 32, 20).painted(cells).turned({-24, 10, 18});
}

Solid whole(int look) {
    Solid (*const balls[looks])() = {beach_ball, star_ball, dotted_ball, ringed_ball, chequered_ball};
    return balls[look]().glossy(0.9f);
}

/// Layers, as a sweet has them, in the plane of the cut.
Solid inside(int look) {
    const auto layer = [](float share, float height, Color colour) {
        return cylinder(radius * share, height, 0, 24).turned({0, 0, 90}).coloured(colour).glowing(0.35f);
    };
    const Color body = colours[look].body;
    return layer(0.99f, 0.1f, Color::lerp(body, night, 0.25f)) + layer(0.86f, 0.3f, cream) +
           layer(0.62f, 0.5f, Color::lerp(body, cream, 0.35f)) + layer(0.3f, 0.7f, cream);
}

/// What of a body lies right of the middle, open where it was cut.
Solid right_part(const Solid& whole) {
    constexpr float nowhere_else = 1000;
    const Solid parted = whole.cut({nowhere_else, 0, 0});
    Solid right;
    for (Solid::Part part : parted.parts()) {
        std::erase_if(part.triangles, [&](const Solid::Triangle& each) {
            float middle = 0;
            for (const int point : each.points) middle += part.points[point].x;
            return middle < 0;
        });
        if (!part.triangles.empty()) right += Solid(part);
    }
    return right;
}

Solid half(int look) {
    return inside(look) + right_part(whole(look));
}

Solid bomb() {
    Solid all = globe(4.5f, 22, 14).shaded(Color::hex(0x191b30), shell).glossy(1).smooth();
    const Solid spike = cone(1.15f, 2.6f, 0.1f, 0.05f, 10).at({0, 5.2f, 0}).coloured(steel).glossy(0.8f);
    for (int i = 1; i < 8; ++i) all += spike.turned({0, 0, 45.0f * static_cast<float>(i)});
    for (const float x : {-50.0f, -130.0f})
        for (const float z : {22.5f, -67.5f, 112.5f, 202.5f})
            all += spike.turned({x, 0, 0}).turned({0, 0, z});
    const std::vector<vec3> cord = curve({{0, 5, 0}, {0.3f, 6.6f, 0}, {1.6f, 7.6f, 0}, {2.8f, 7.3f, 0}});
    all += cylinder(1.5f, 1.5f, 0.2f, 14).at({0, 4.8f, 0}).coloured(Color::hex(0xd79a35)).glossy(0.9f);
    all += tube(cord, 0.42f).coloured(cream).glossy(0);
    all += ball(0.8f, 1).at({2.9f, 7.3f, 0}).coloured(Color::hex(0xffd94a)).glowing(1);
    return all;
}

/// Of the shell, bent as it was; one still has its spike.
Solid splinter(int form) {
    const std::vector<vec2> outlines[splinters] = {
        {{-2.3f, -1.5f}, {1.2f, -2.2f}, {2.5f, 0.3f}, {0.4f, 2.4f}, {-2, 1.2f}},
        {{-1.6f, -2}, {1.9f, -1.1f}, {1.2f, 1.7f}, {-1.3f, 1.5f}},
        {{-2, -0.7f}, {0.3f, -1.7f}, {2.1f, 0.2f}, {-0.6f, 1.6f}}};
    Solid piece =
        extrude(outlines[form], 0.9f, 0.1f)
            .cut({0.9f, 0.9f, 0})
            .warped([](vec3 p) { return p + vec3(0, 0, 0.13f * (p.x * p.x + p.y * p.y)); })
            .painted([](vec3, vec3 facing) { return facing.z > 0.3f ? Color::hex(0xd98a4a) : shell; });
    if (form == 0)
        piece += cone(1.1f, 2.4f, 0.1f, 0.05f, 10).turned({-90, 0, 0}).at({0, 0, -1.5f}).coloured(steel);
    return piece.glossy(0.8f);
}

/// With a light line around it, and a thin dark one around that: it stands out on light and on dark.
MeshPtr rimmed(const Mesh& mesh, const Mesh& around, float width) {
    const MeshPtr light = outlined(mesh, around, width, Color::white);
    return outlined(*light, around, width + 0.22f, night);
}

Solid plain_ball() {
    return globe(radius, 48, 28).smooth();
}
Solid plain_half() {
    return right_part(plain_ball()) + cylinder(radius, 0.1f, 0, 32).turned({0, 0, 90});
}

}  // namespace

// The marks of a ball stand out of it a little: the line runs around the ball alone.

const MeshPtr& ball_mesh(int look) {
    static MeshPtr made[looks];
    if (!made[look]) made[look] = rimmed(*mesh_of(whole, look), *mesh_of(plain_ball), 0.5f);
    return made[look];
}

const MeshPtr& half_mesh(int look) {
    static MeshPtr made[looks];
    if (!made[look]) made[look] = rimmed(*mesh_of(half, look), *mesh_of(plain_half), 0.45f);
    return made[look];
}

const MeshPtr& bomb_mesh() {
    static const MeshPtr made = rimmed(*mesh_of(bomb), *mesh_of(bomb), 0.5f);
    return made;
}

const MeshPtr& splinter_mesh(int form) {
    static MeshPtr made[splinters];
    if (!made[form]) made[form] = rimmed(*mesh_of(splinter, form), *mesh_of(splinter, form), 0.3f);
    return made[form];
}

Color juice(int look) {
    return colours[look].body;
}

}  // namespace vt::ball_slicing
