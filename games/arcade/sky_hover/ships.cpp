/*
 * Models the ships from simple solids and offers them for sale. Each Design joins a hull, a pair
 * of engines and sometimes an extra part; make_mesh merges them, scales them to the track and
 * outlines them. ship_of keeps the finished meshes by number and also gives the two points where
 * the engines end. Parts are modelled in the hulls' units, with the nose towards +z. The order of
 * the designs must match that of the shop's goods, as one number selects both.
 */
#include "games/arcade/sky_hover/ships.h"

#include <cmath>

#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "games/arcade/sky_hover/services.h"
#include "games/common/hulls.h"
#include "games/common/models.h"

namespace vt::sky_hover {
namespace {

using namespace solids;

constexpr float size = 2.95f;  // from the hulls' units to the track's

/// Round engines at both sides of the hull, whose ends glow.
struct Engines {
    vec3 place;  // of the right one's middle
    float radius = 0.17f;
    float length = 0.8f;
    // The back of the engine, half a length behind its middle: at z -0.55 and length 0.8 that is
    // -0.95.
    vec3 end() const { return place - vec3(0, 0, length / 2); }
};

struct Design {
    Hull hull;
    Engines engines;
    // Builds a part that this ship alone has; null when there is none.
    Solid (*extra)() = nullptr;
};

const Color white = Color::hex(0xfff6e2), dark = Color::hex(0x2e3448), light = Color::hex(0xa9f0ff);

// Mirrors across x 0, so a part has to be put in its place on the right side before it comes here.
Solid both(const Solid& right) {
    return right + right.scaled({-1, 1, 1});
}

Solid engines_of(const Design& design) {
    // Unpacks by position, so the order of the fields in Engines matters here.
    const auto& [place, radius, length] = design.engines;
    const float half = length / 2;
    // The outline is drawn along y and then turned to lie along z: its start at -half becomes the
    // open back, and its closed tip points forward. The ring and the glowing disc are set at the
    // back, the disc 0.02 further out so that it isn't buried in the engine.
    const Solid engine =
        lathe({{radius * 0.8f, -half},
               {radius, -half * 0.7f},
               {radius * 1.05f, half * 0.3f},
               {radius * 0.7f, half * 0.85f},
               {0, half}},
              14)
            .turned({90, 0, 0})
            .coloured(design.hull.paint) +
        ring(radius * 0.9f, radius * 0.36f, 16, 6).turned({90, 0, 0}).at({0, 0, -half}).coloured(white) +
        cylinder(radius * 0.78f, 0.03f, 0, 14)
            .turned({90, 0, 0})
            .at({0, 0, -half - 0.02f})
            .coloured(design.hull.glow)
            .glowing(1);
    // Reaches from the middle of the ship to that of the engine: for x 0.62 it is 0.62 wide and
    // centred at 0.31.
    const Solid strut =
        box({place.x, 0.06f, length * 0.4f}, 0.02f).at({place.x / 2, place.y, place.z}).coloured(dark);
    // The strut is already in its place, so the engine alone is moved before both are mirrored.
    return both(engine.glossy(0.7f).at(place) + strut);
}

/// A ring of light where the body ends.
Solid tail_light(const Hull& hull) {
    const Solid lamp = cylinder(0.4f, 0.03f, 0, 16).coloured(hull.glow).glowing(1) +
                       ring(0.42f, 0.16f, 18, 6).coloured(hull.paint);
    // Turned first, so that the scale acts on width and height and not on the thickness. It
    // shrinks the lamp to the hull's end: a hull 0.74 wide with tail 0.6 gives 0.444.
    return lamp.turned({90, 0, 0})
        .scaled({hull.width * hull.tail, hull.height * hull.tail, 1})
        .at({0, 0, -hull.length / 2 - 0.02f});
}

/// Upright blades at the wing tips.
Solid winglets() {
    // Turned upright along the ship, then leaned by 12 degrees and moved out to x 0.86. That fits
    // a span of 1.86, whose tips are at 0.93; another span needs another place.
    const Solid blade = extrude({{-0.2f, 0}, {0.16f, 0}, {-0.06f, 0.34f}, {-0.24f, 0.34f}}, 0.05f, 0.015f)
                            .turned({0, -90, 0});
    return both(blade.turned({0, 0, -12}).at({0.86f, 0.02f, -0.5f}).coloured(white).glossy(0.6f));
}

/// A ring of light around the tail.
Solid halo() {
    // The glowing ring is shifted by -0.09 in y before the turn, which puts it behind the white
    // one.
    return (ring(0.62f, 0.11f, 28, 6).coloured(white) +
            ring(0.62f, 0.06f, 28, 6).at({0, -0.09f, 0}).coloured(Color::hex(0xffe37a)).glowing(1))
        .turned({90, 0, 0})
        .glossy(0.7f)
        .at({0, 0.08f, -0.6f});
}

// Built once on first use. Fields left out take the defaults of their types, such as an engine
// length of 0.8. A new ship needs an entry here and one in the goods of `ships`, at the same
// position.
const std::vector<Design>& designs() {
    static const std::vector<Design> all{{.hull = {.length = 2.45f,
                                                   .width = 0.74f,
                                                   .height = 0.66f,
                                                   .nose = 0.7f,
                                                   .tail = 0.6f,
                                                   .span = 1.86f,
                                                   .chord = 0.8f,
                                                   .sweep = 0.45f,
                                                   .rise = 0.1f,
                                                   .fins = 1,
                                                   .paint = Color::hex(0xff8a2b)},
                                          .engines = {{0.62f, 0.02f, -0.55f}, 0.19f}},
                                         {.hull = {.length = 2.4f,
                                                   .width = 0.72f,
                                                   .height = 0.6f,
                                                   .nose = 0.55f,
                                                   .tail = 0.6f,
                                                   .span = 0,
                                                   .fins = 2,
                                                   .paint = Color::hex(0xe4f6ff),
                                                   .stripe = Color::hex(0x2f9bf0)},
                                          .engines = {{0.66f, 0.02f, -0.35f}, 0.26f, 1.3f}},
                                         {.hull = {.length = 2.45f,
                                                   .width = 0.66f,
                                                   .height = 0.6f,
                                                   .nose = 0.95f,
                                                   .tail = 0.6f,
                                                   .span = 1.86f,
                                                   .chord = 1.15f,
                                                   .sweep = 0.6f,
                                                   .taper = 0.4f,
                                                   .fins = 0,
                                                   .paint = Color::hex(0xffd23f)},
                                          .engines = {{0.4f, 0.1f, -0.72f}, 0.22f},
                                          .extra = winglets},
                                         {.hull = {.length = 2.45f,
                                                   .width = 0.68f,
                                                   .height = 0.62f,
                                                   .nose = 0.85f,
                                                   .tail = 0.6f,
                                                   .span = 1.88f,
                                                   .chord = 0.75f,
                                                   .sweep = -0.5f,
                                                   .rise = 0.2f,
                                                   .taper = 0.5f,
                                                   .fins = 2,
                                                   .paint = Color::hex(0xff7fb0)},
                                          .engines = {{0.64f, 0, -0.6f}, 0.2f, 0.9f}},
                                         {.hull = {.length = 2.45f,
                                                   .width = 0.64f,
                                                   .height = 0.62f,
                                                   .nose = 1,
                                                   .tail = 0.55f,
                                                   .span = 0,
                                                   .fins = 1,
                                                   .paint = Color::hex(0xcdb8ff),
                                                   .glow = Color::hex(0xfff2a0)},
                                          .engines = {{0.68f, 0.04f, -0.6f}, 0.23f, 1},
                                          .extra = halo}};
    return all;
}

/// Between a dark line and a light one, a ship is seen on any ground and any pattern.
MeshPtr make_mesh(const Design& design) {
    Solid whole = hull(design.hull) + engines_of(design) + tail_light(design.hull);
    if (design.extra) whole += design.extra();
    // Scaled after all parts are joined, so their places stay in the hulls' units, while the
    // widths of the outlines below are in the track's.
    const MeshPtr body = whole.scaled(size).mesh();
    // Both outlines are measured from the body itself. The dark one is 0.09 wide and the white one
    // 0.17, so 0.08 of white shows beyond the dark.
    return outlined(*outlined(*body, 0.09f, Color::hex(0x1a2038)), *body, 0.17f, Color::white);
}

/// White at the engine, and ends in a point.
Solid flame() {
    // Turned to point backwards, with its wide end at z 0. The painting comes after the turn and
    // so sees the final z: the rings at 0 and -0.8 are white, while those from -2.8 on take the
    // light colour.
    return lathe({{0.3f, 0}, {0.38f, 0.8f}, {0.24f, 2.8f}, {0, 5.5f}}, 10)
        .turned({-90, 0, 0})
        .painted([](vec3 place, vec3) { return place.z > -0.9f ? Color::white : light; })
        .glowing(1);
}

}  // namespace

// The storage names come from the same variant that the coin and score managers use, so that the
// shop and the game share one purse and one choice.
const Shop ships{{.coins = std::string(variant.coins),
                  .chosen = std::string(variant.character),
                  .goods = {{"ZEPHRANE SWIFT"},
                            {"ZEPHRANE TWINJET", 100},
                            {"ZEPHRANE GLIDER", 250},
                            {"ZEPHRANE FALCON", 500},
                            {"ZEPHRANE COMET", 1000}}}};

Ship ship_of(int number) {
    // One slot for each design, empty until that ship is first asked for. Later calls share the
    // finished mesh.
    static std::vector<MeshPtr> meshes(designs().size());
    const auto index = static_cast<std::size_t>(number);
    // The checked access comes before the unchecked ones to `meshes`. A number out of range throws
    // here, and so does a negative one, which the cast turns into a huge index.
    const Design& design = designs().at(index);
    if (!meshes[index]) meshes[index] = make_mesh(design);
    // Scaled like the mesh, so that the point stays on the engine: (0.62, 0.02, -0.95) becomes
    // about (1.83, 0.06, -2.80). The left one has x negated.
    const vec3 right = design.engines.end() * size;
    return {meshes[index], right * vec3(-1, 1, 1), right};
}

const MeshPtr& flame_mesh() {
    return mesh_of(flame);
}

Object& make_portrait(int number) {
    // Made once and shared by all portraits. The inner disc is narrower but thicker, so its
    // glowing top shows above the outer one.
    static const MeshPtr podium =
        (cylinder(3.3f, 0.5f, 0.12f, 32).coloured(Color::hex(0x54649c)) +
         cylinder(2.6f, 0.66f, 0.12f, 32).coloured(Color::hex(0xa9f0ff)).glowing(0.7f))
            .standing()
            .mesh();
    Object& portrait = Model::make("Portrait", podium).object();
    // A child of the podium, so whoever moves or turns the portrait takes the ship along.
    Model& ship = Model::make("Ship", ship_of(number).mesh, &portrait, {0, 2.3f, 0});
    ship.rim = 0;
    ship.transform().set_local_degrees({-8, 0, 0});
    return portrait;
}

}  // namespace vt::sky_hover
