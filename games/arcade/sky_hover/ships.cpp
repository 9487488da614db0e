#include "games/arcade/sky_hover/ships.h"

#include <cmath>

#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "games/arcade/sky_hover/services.h"
#include "games/common/hulls.h"

namespace vt::sky_hover {
namespace {

using namespace solids;

constexpr float size = 2.95f;  // from the hulls' units to the track's

struct Design {
    Hull hull;
    vec3 trail;  // where the right one begins
    Solid (*extra)() = nullptr;
};

const Color white = Color::hex(0xfff6e2), dark = Color::hex(0x2e3448), light = Color::hex(0xa9f0ff);

Solid both(const Solid& right) {
    return right + right.scaled({-1, 1, 1});
}

/// A float at each wing tip, with light at its end.
Solid floats() {
    return both(
        (capsule(0.1f, 0.9f, 10).turned({90, 0, 0}).coloured(white) +
         cylinder(0.075f, 0.04f, 0, 10).turned({90, 0, 0}).at({0, 0, -0.44f}).coloured(light).glowing(1))
            .glossy(0.6f)
            .at({0.64f, -0.02f, -0.3f}));
}

/// Two jets on struts beside the body.
Solid side_jets() {
    const Solid jet =
        lathe({{0.1f, -0.4f}, {0.15f, -0.25f}, {0.16f, 0.15f}, {0.11f, 0.38f}}, 12)
            .turned({90, 0, 0})
            .coloured(Color::hex(0x58c4f0)) +
        ring(0.13f, 0.05f, 12, 6).turned({90, 0, 0}).at({0, 0, 0.34f}).coloured(white) +
        cylinder(0.09f, 0.03f, 0, 12).turned({90, 0, 0}).at({0, 0, -0.4f}).coloured(light).glowing(1);
    return both(jet.glossy(0.7f).at({0.52f, 0.02f, -0.35f}) +
                box({0.36f, 0.05f, 0.3f}, 0.02f).at({0.3f, 0, -0.35f}).coloured(dark));
}

/// A ring of light around the tail.
Solid halo() {
    return (ring(0.55f, 0.09f, 24, 6).coloured(white) +
            ring(0.55f, 0.05f, 24, 6).at({0, -0.07f, 0}).coloured(Color::hex(0xffe37a)).glowing(1))
               .turned({90, 0, 0})
               .glossy(0.7f)
               .at({0, 0.02f, -0.62f}) +
           both(box({0.36f, 0.06f, 0.12f}, 0.02f).at({0.36f, 0.02f, -0.62f}).coloured(dark));
}

const std::vector<Design>& designs() {
    static const std::vector<Design> all{{{.length = 2.1f,
                                           .width = 0.5f,
                                           .height = 0.42f,
                                           .nose = 0.7f,
                                           .span = 1.3f,
                                           .chord = 0.7f,
                                           .sweep = 0.35f,
                                           .fins = 1,
                                           .engines = 1,
                                           .paint = Color::hex(0xff9a3d)},
                                          {0.62f, 0.05f, -0.55f}},
                                         {{.length = 2,
                                           .width = 0.56f,
                                           .height = 0.34f,
                                           .nose = 0.55f,
                                           .span = 0,
                                           .fins = 2,
                                           .engines = 1,
                                           .paint = Color::hex(0x58c4f0)},
                                          {0.52f, 0.02f, -0.78f},
                                          side_jets},
                                         {{.length = 2.2f,
                                           .width = 0.46f,
                                           .height = 0.36f,
                                           .nose = 0.95f,
                                           .span = 1.2f,
                                           .chord = 0.95f,
                                           .sweep = 0.55f,
                                           .taper = 0.45f,
                                           .fins = 2,
                                           .engines = 1,
                                           .paint = Color::hex(0xffd84d)},
                                          {0.64f, -0.02f, -0.76f},
                                          floats},
                                         {{.length = 2.4f,
                                           .width = 0.5f,
                                           .height = 0.38f,
                                           .nose = 0.85f,
                                           .tail = 0.5f,
                                           .span = 1.36f,
                                           .chord = 0.6f,
                                           .sweep = -0.45f,
                                           .rise = 0.16f,
                                           .taper = 0.5f,
                                           .fins = 2,
                                           .engines = 2,
                                           .paint = Color::hex(0xff8fb4)},
                                          {0.66f, 0.16f, 0.2f}},
                                         {{.length = 2.4f,
                                           .width = 0.44f,
                                           .height = 0.4f,
                                           .nose = 1,
                                           .tail = 0.45f,
                                           .span = 0,
                                           .fins = 1,
                                           .engines = 1,
                                           .paint = Color::hex(0xc9b6ff),
                                           .glow = Color::hex(0xfff2a0)},
                                          {0.55f, 0.02f, -0.68f},
                                          halo}};
    return all;
}

MeshPtr make_mesh(const Design& design) {
    Solid whole = hull(design.hull);
    if (design.extra) whole += design.extra();
    return outlined(*whole.scaled(size).mesh(), 0.1f, Color::hex(0x1a2038));
}

}  // namespace

const Shop ships{{.coins = std::string(variant.coins),
                  .chosen = std::string(variant.character),
                  .goods = {{"ZEPHRANE SWIFT"},
                            {"ZEPHRANE TWINJET", 100},
                            {"ZEPHRANE GLIDER", 250},
                            {"ZEPHRANE FALCON", 500},
                            {"ZEPHRANE COMET", 1000}}}};

Ship ship_of(int number) {
    static std::vector<MeshPtr> meshes(designs().size());
    const auto index = static_cast<std::size_t>(number);
    const Design& design = designs().at(index);
    if (!meshes[index]) meshes[index] = make_mesh(design);
    const vec3 right = design.trail * size;
    return {meshes[index], right * vec3(-1, 1, 1), right};
}

Object& make_portrait(int number) {
    static const MeshPtr podium =
        (cylinder(3.3f, 0.5f, 0.12f, 32).coloured(Color::hex(0x54649c)) +
         cylinder(2.6f, 0.66f, 0.12f, 32).coloured(Color::hex(0xa9f0ff)).glowing(0.7f))
            .standing()
            .mesh();
    Object& portrait = Model::make("Portrait", podium).object();
    Model& ship = Model::make("Ship", ship_of(number).mesh, &portrait, {0, 2.3f, 0});
    ship.rim = 0;
    ship.transform().set_local_degrees({-8, 0, 0});
    return portrait;
}

}  // namespace vt::sky_hover
