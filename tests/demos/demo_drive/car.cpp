#include "tests/demos/demo_drive/car.h"

#include "games/common/models.h"

namespace vt::demo_drive {

using namespace solids;

namespace {

const Color dark = Color::hex(0x2e3448), pale = Color::hex(0xfff6e2), steel = Color::hex(0xb9c3d3);

Solid painted_part() {
    const std::vector<vec2> side{
        {-1.5f, 0.35f}, {1.5f, 0.35f}, {1.55f, 0.72f}, {0.75f, 0.9f}, {-1.5f, 0.95f}};
    const std::vector<vec2> roof{{-1.2f, 0.9f}, {0.7f, 0.88f}, {0.15f, 1.38f}, {-0.95f, 1.38f}};
    return (extrude(rounded(side, 0.12f), 1.6f, 0.1f) + extrude(rounded(roof, 0.1f), 1.25f, 0.1f))
        .turned({0, -90, 0})
        .coloured(Color::white)
        .glossy(0.9f);
}

Solid bare_part() {
    const Solid wheel = cylinder(0.36f, 0.26f, 0.05f).coloured(dark) + cylinder(0.2f, 0.28f).coloured(steel);
    Solid all;
    for (const float x : {-0.74f, 0.74f})
        for (const float z : {-0.95f, 0.98f}) all += wheel.turned({0, 0, 90}).at({x, 0.36f, z});
    const Solid side_window =
        extrude({{-0.95f, 0.97f}, {0.4f, 0.97f}, {0.08f, 1.28f}, {-0.85f, 1.28f}}, 1.29f, 0);
    const Solid lamp = box({0.3f, 0.14f, 0.08f});
    return all + side_window.turned({0, -90, 0}).coloured(dark).glossy(0.25f) +
           box({1.0f, 0.3f, 0.05f}).turned({20, 0, 0}).at({0, 1.14f, -1.08f}).coloured(dark).glossy(0.25f) +
           box({1.0f, 0.44f, 0.05f}).turned({-48, 0, 0}).at({0, 1.14f, 0.48f}).coloured(dark).glossy(0.25f) +
           (lamp.at({0.52f, 0.66f, 1.53f}) + lamp.at({-0.52f, 0.66f, 1.53f})).coloured(pale).glowing(0.8f) +
           (lamp.at({0.52f, 0.76f, -1.5f}) + lamp.at({-0.52f, 0.76f, -1.5f}))
               .coloured(Color::hex(0xff8a7a))
               .glowing(0.7f) +
           box({1.62f, 0.14f, 0.12f}).at({0, 0.42f, -1.52f}).coloured(dark) +
           box({1.62f, 0.14f, 0.12f}).at({0, 0.42f, 1.53f}).coloured(dark) +
           box({0.34f, 0.02f, 1.0f}, 0).at({0, 1.385f, -0.4f}).coloured(pale);
}

}  // namespace

Object& make_car(const PaintPtr& paint) {
    Model& car = Model::make("Car", mesh_of(bare_part));
    Model& body = Model::make("Body", mesh_of(painted_part), &car.object());
    body.paint = paint;
    body.shadow = 1;
    return car.object();
}

}  // namespace vt::demo_drive
