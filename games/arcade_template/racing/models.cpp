/*
 * Builds the road, the islets beside it, the traffic and the player's cars as solids put together
 * from simple shapes. A car is a Car plan with further parts added, drawn in a measure of its own;
 * on_road then enlarges it by car_size, much as on_islet and rock_on_islet enlarge what stands
 * beside the road. These wrappers take the builder as a template argument, so the result is still
 * a plain function whose address fits the arrays at the end. The arrays hold builders, not solids:
 * nothing is modelled until one of them is called.
 */
#include "games/arcade_template/racing/models.h"

#include <array>

#include "games/common/models.h"

namespace vt::racing {

using namespace solids;

namespace {

const Color dark = Color::hex(0x272c3d), steel = Color::hex(0xc3ccd9), pale = Color::hex(0xfff6e2);
const Color gold = Color::hex(0xffc638);

Solid block(vec3 size, vec3 place, Color colour, float soft = 0.03f) {
    return box(size, soft).at(place).coloured(colour);
}

// ---- the road

surfaces::Road plan_of(Color surface, Color marks, Color edge) {
    // The lane of 4 has to equal lane_width in the rules, which the cars steer by. The period of
    // 10 goes into a tile of 20 exactly twice, so the pattern runs on unbroken from one tile to
    // the next.
    return {.length = tile_length,
            .lane = 4,
            .lanes = 5,
            .verge = 0.7f,
            .thickness = 0.7f,
            .period = 10,
            .surface = surface,
            .marks = marks,
            .edge = edge};
}

/// A low rail on posts: it shows the speed, and why nobody falls off.
Solid rail() {
    // Both bars are as long as the tile, so the rails of neighbouring tiles meet. The dark one is
    // 0.02 wider but much lower than the steel one, and so shows as a thin line along both of its
    // sides.
    Solid all = box({0.1f, 0.26f, tile_length}, 0).at({0, 0.62f, 0}).coloured(steel).glossy(0.4f) +
                box({0.12f, 0.07f, tile_length}, 0).at({0, 0.62f, 0}).coloured(dark);
    // Posts at -5 and 5 keep the same distance across a seam: the next tile's first post stands at
    // 20 - 5 = 15, again 10 after the last one.
    for (const float z : {-5.0f, 5.0f})
        all += box({0.16f, 0.7f, 0.2f}, 0).at({0, 0.35f, z}).coloured(dark) +
               box({0.2f, 0.2f, 0.24f}, 0).at({0, 0.86f, z}).coloured(pale).glowing(0.5f);
    return all.cut({0, 0, surfaces::cut});
}

// ---- trees and rocks

constexpr float islet_size = 3.4f;

// The islet and the thing are joined first and enlarged together, so the thing keeps its place on
// the ground. In the end a tree is 1.15 * 3.4 = 3.91 times its modelled size.
template <Solid (*thing)()>
Solid on_islet() {
    return (models::islet(1.05f) + thing().scaled(1.15f)).scaled(islet_size);
}

template <Solid (*thing)()>
Solid rock_on_islet() {
    return (models::islet(1.0f) + thing().scaled(1.5f) + models::bush().scaled(0.7f).at({-0.55f, 0, -0.35f}))
        .scaled(islet_size);
}

// ---- traffic

Solid van() {
    // The points of a profile are (z, y), from the back along the top to the front. This body runs
    // from z -2.15 to 2.15, and the cabin stands on it with a slight overlap: it begins at 1.0,
    // below the body's top of 1.05, so no gap opens between them.
    const Car plan{.body = {{-2.15f, 0.5f}, {-2.15f, 1.05f}, {1.55f, 1.05f}, {2.1f, 0.9f}, {2.15f, 0.5f}},
                   .cabin = {{-2.1f, 1.0f}, {-2.05f, 2.25f}, {0.85f, 2.25f}, {1.65f, 1.0f}},
                   .width = 2.05f,
                   .cabin_width = 2.0f,
                   .axles = {-1.3f, 1.35f},
                   .wheel = 0.38f,
                   .windows = 1,
                   .closed = 0.7f,
                   .lamps = 0.82f,
                   .paint = Color::hex(0xf3f0e8)};
    const Color stripe = Color::hex(0x3f8fe0);
    // Trim has to stand out from the surface it lies on, or the two would flicker. The stripe is
    // 2.1 wide on a cabin of 2.0, so a single block shows by 0.05 on both flanks. The roof bars
    // have their centre at 2.3 and are 0.1 high, so they rest on the roof at 2.25.
    return car(plan) + block({0.05f, 1.5f, 0.05f}, {0, 1.5f, -2.12f}, dark) +
           block({2.1f, 0.26f, 2.6f}, {0, 1.3f, -0.75f}, stripe, 0) +
           block({0.1f, 0.3f, 0.05f}, {0.16f, 1.3f, -2.14f}, dark) +
           block({1.5f, 0.1f, 0.1f}, {0, 2.3f, 0.3f}, dark) +
           block({1.5f, 0.1f, 0.1f}, {0, 2.3f, -1.3f}, dark);
}

Solid bus() {
    const Car plan{.body = {{-3.2f, 0.5f}, {-3.2f, 1.3f}, {3.15f, 1.3f}, {3.2f, 0.5f}},
                   .cabin = {{-3.18f, 1.25f}, {-3.12f, 2.75f}, {3.0f, 2.75f}, {3.16f, 1.25f}},
                   .width = 2.3f,
                   .cabin_width = 2.28f,
                   .floor = 0.34f,
                   .axles = {-1.9f, 2.0f},
                   .wheel = 0.46f,
                   .windows = 5,
                   .lamps = 0.9f,
                   .paint = Color::hex(0x35a99a)};
    // The pale band is wider than the body, 2.36 against 2.3, but shorter, 6.2 against 6.4. It
    // therefore shows along the sides and stays hidden at the front and the back.
    return car(plan) + block({2.36f, 0.16f, 6.2f}, {0, 1.16f, 0}, pale, 0) +
           block({1.2f, 0.24f, 0.08f}, {0, 2.52f, 3.06f}, gold).glowing(0.6f) +
           block({1.3f, 0.22f, 1.6f}, {0, 2.78f, -0.8f}, steel, 0.06f) +
           block({1.5f, 0.34f, 0.06f}, {0, 0.92f, -3.21f}, dark);
}

Solid taxi() {
    const Car plan{.body = {{-2.05f, 0.5f}, {-2.0f, 1.0f}, {0.95f, 0.98f}, {1.95f, 0.82f}, {2.05f, 0.45f}},
                   .cabin = {{-1.55f, 0.95f}, {-1.0f, 1.55f}, {0.25f, 1.55f}, {0.95f, 0.95f}},
                   .width = 1.95f,
                   .cabin_width = 1.66f,
                   .axles = {-1.25f, 1.3f},
                   .lamps = 0.74f,
                   .paint = Color::hex(0xffc931)};
    // The dark band is 0.02 deeper than the glowing sign, so it shows on the sign's front and
    // back.
    Solid all = car(plan) + block({0.8f, 0.24f, 0.3f}, {0, 1.7f, -0.35f}, pale, 0.05f).glowing(0.7f) +
                block({0.5f, 0.1f, 0.32f}, {0, 1.7f, -0.35f}, dark, 0);
    // A chequered band of 12 columns and 2 rows. Squares whose column and row add up to an even
    // number are dark, and the paint shows through in the others, so 12 blocks are made for 24
    // squares. Being 1.98 wide on a body of 1.95, a block shows on both flanks. The columns run
    // from z -1.2 to 1.0.
    for (int i = 0; i < 12; ++i)
        for (int row = 0; row < 2; ++row)
            if ((i + row) % 2 == 0)
                all +=
                    block({1.98f, 0.1f, 0.2f},
                          {0, 0.84f - 0.1f * static_cast<float>(row), -1.2f + 0.2f * static_cast<float>(i)},
                          dark, 0);
    return all;
}

Solid pick_up() {
    // The cabin ends at z -0.45, which leaves the body's flat top from there back to -2.3 as the
    // bed for the load.
    const Car plan{.body = {{-2.3f, 0.55f}, {-2.3f, 1.12f}, {1.05f, 1.12f}, {2.1f, 1.0f}, {2.2f, 0.55f}},
                   .cabin = {{-0.45f, 1.05f}, {-0.3f, 1.78f}, {0.55f, 1.78f}, {1.1f, 1.05f}},
                   .width = 2.0f,
                   .cabin_width = 1.8f,
                   .floor = 0.42f,
                   .axles = {-1.4f, 1.4f},
                   .wheel = 0.44f,
                   .windows = 1,
                   .lamps = 0.88f,
                   .paint = Color::hex(0xe8743b)};
    const Color crate = Color::hex(0xc08a54), melon = Color::hex(0x4f9a55);
    // The dark plate is the floor of the bed, with its top at 1.165; the crate and the melons sink
    // into it a little, so none of them seems to float. The three balls are joined in brackets
    // because the shading is meant for them alone and not for the parts before them.
    return car(plan) + block({1.6f, 0.05f, 1.65f}, {0, 1.14f, -1.4f}, dark, 0) +
           block({0.85f, 0.55f, 0.8f}, {-0.3f, 1.42f, -0.95f}, crate) +
           block({0.9f, 0.12f, 0.84f}, {-0.3f, 1.5f, -0.95f}, pale, 0) +
           (ball(0.3f, 1).at({0.42f, 1.4f, -1.0f}) + ball(0.32f, 1).at({0.36f, 1.42f, -1.7f}) +
            ball(0.3f, 1).at({-0.36f, 1.4f, -1.78f}))
               .shaded(melon, Color::hex(0xb8e07a)) +
           block({1.6f, 0.1f, 0.06f}, {0, 1.05f, -2.31f}, pale, 0);
}

Solid small_car() {
    const Car plan{.body = {{-1.55f, 0.5f}, {-1.6f, 0.95f}, {0.85f, 0.98f}, {1.45f, 0.85f}, {1.6f, 0.5f}},
                   .cabin = {{-1.5f, 0.92f}, {-1.15f, 1.62f}, {0.25f, 1.62f}, {0.95f, 0.92f}},
                   .width = 1.75f,
                   .cabin_width = 1.56f,
                   .axles = {-0.98f, 1.0f},
                   .lamps = 0.74f,
                   .paint = Color::hex(0xf39ac0)};
    // Made once and placed three times. The height of 1.63 is just above the roof at 1.62, and all
    // three spots stay within the roof's flat part, from z -1.15 to 0.25.
    const Solid spot = cylinder(0.2f, 0.02f, 0, 12).coloured(pale);
    return car(plan) + spot.at({0.3f, 1.63f, -0.2f}) + spot.at({-0.25f, 1.63f, -0.7f}) +
           spot.scaled(0.8f).at({-0.35f, 1.63f, 0}) + block({1.5f, 0.06f, 0.5f}, {0, 1.0f, 1.0f}, pale, 0);
}

// The plans above are not in road units until they pass through here: a width of 2.05 becomes
// 2.46, in a lane of 4.
template <Solid (*car)()>
Solid on_road() {
    return car().scaled(car_size);
}

// ---- the player's

Solid stripes(float x, vec2 from, vec2 to, float width = 0.22f, Color colour = pale) {
    // The points are (z, y) like those of a profile, and should lie slightly above the surface
    // beneath. The stripe is mirrored in x; at x 0, as on the hot rod, both copies fall on the
    // same place.
    const Solid one = on_slope(from, to, width, colour);
    return one.at({x, 0, 0}) + one.at({-x, 0, 0});
}

Solid exhausts(float x, float y, float z) {
    // The cylinders stand upright until the quarter turn about x lays them along the car. The dark
    // one is thinner but 0.02 longer than the steel one, so its end shows and looks like the
    // pipe's opening.
    const Solid pipe = cylinder(0.09f, 0.3f, 0.02f, 10).turned({90, 0, 0}).coloured(steel).glossy(1) +
                       cylinder(0.06f, 0.32f, 0, 10).turned({90, 0, 0}).coloured(dark);
    return pipe.at({x, y, z}) + pipe.at({-x, y, z});
}

// The end plates follow the width, while the two struts stay at 0.45 from the middle. A wing
// therefore has to be clearly wider than 0.9.
Solid wing(float width, float y, float z, Color colour, float depth = 0.42f) {
    return block({width, 0.07f, depth}, {0, y, z}, colour) +
           block({0.08f, 0.32f, depth + 0.1f}, {width / 2, y - 0.04f, z}, dark) +
           block({0.08f, 0.32f, depth + 0.1f}, {-width / 2, y - 0.04f, z}, dark) +
           block({0.08f, 0.3f, 0.2f}, {0.45f, y - 0.17f, z}, dark) +
           block({0.08f, 0.3f, 0.2f}, {-0.45f, y - 0.17f, z}, dark);
}

/// A quick little hatchback with a white roof.
Solid hatchback() {
    const Car plan{.body = {{-1.85f, 0.45f}, {-1.9f, 0.95f}, {0.8f, 0.95f}, {1.8f, 0.76f}, {1.95f, 0.42f}},
                   .cabin = {{-1.8f, 0.9f}, {-1.35f, 1.46f}, {0.05f, 1.46f}, {0.85f, 0.9f}},
                   .width = 1.95f,
                   .cabin_width = 1.62f,
                   .floor = 0.26f,
                   .axles = {-1.15f, 1.2f},
                   .wheel = 0.38f,
                   .lamps = 0.68f,
                   .paint = Color::hex(0xf2503b)};
    // The stripes follow the slope of the bonnet about 0.01 above it: at z 0.88 the body is about
    // 0.935 high and the stripe 0.945. Whoever changes the profile has to move them too.
    return car(plan) + block({1.42f, 0.05f, 1.35f}, {0, 1.47f, -0.64f}, pale, 0.02f) +
           stripes(0.24f, {0.88f, 0.945f}, {1.76f, 0.78f}) +
           block({1.5f, 0.07f, 0.4f}, {0, 1.52f, -1.5f}, dark) +
           block({1.9f, 0.08f, 0.06f}, {0, 0.86f, -1.9f}, pale, 0) + exhausts(0.5f, 0.36f, -1.9f);
}

/// Open, with two seats and a driver whose scarf is known from afar.
Solid roadster() {
    // The dip to 0.62 between z -0.62 and 0.3 is the open cockpit. With an empty cabin there is no
    // roof over it, and the seats, driver and windscreen are added by hand below.
    const Car plan{.body = {{-1.95f, 0.45f},
                            {-1.95f, 0.82f},
                            {-1.3f, 0.98f},
                            {-0.7f, 0.98f},
                            {-0.62f, 0.62f},
                            {0.3f, 0.62f},
                            {0.4f, 0.92f},
                            {1.6f, 0.82f},
                            {2.05f, 0.5f}},
                   .cabin = {},
                   .width = 1.92f,
                   .floor = 0.26f,
                   .axles = {-1.2f, 1.25f},
                   .wheel = 0.4f,
                   .lamps = 0.66f,
                   .paint = Color::hex(0xffc52e)};
    // The red cap is a slightly larger ball, flattened to 0.8 of its height and set higher and
    // further back, so the face stays free below it in front.
    const Solid head =
        ball(0.24f, 2).at({0.4f, 1.32f, -0.3f}).coloured(pale) +
        ball(0.255f, 2).scaled({1, 0.8f, 1}).at({0.4f, 1.4f, -0.33f}).coloured(Color::hex(0xd94a3a));
    // Modelled in the middle and then placed behind both seats. It takes its colour from the plan,
    // so it follows a change of paint.
    const Solid hump =
        ball(0.3f, 2).scaled({1, 0.75f, 2}).at({0, 1.0f, -1.1f}).coloured(plan.paint).glossy(0.9f);
    return car(plan) + head + block({0.5f, 0.5f, 0.3f}, {0.4f, 0.92f, -0.35f}, Color::hex(0x3a76c8), 0.1f) +
           block({0.56f, 0.5f, 0.14f}, {-0.42f, 0.95f, -0.5f}, Color::hex(0x8a4b35), 0.05f) +
           hump.at({0.42f, 0, 0}) + hump.at({-0.42f, 0, 0}) +
           on_slope({0.5f, 0.9f}, {0.22f, 1.28f}, 1.6f, Color::hex(0x9fc8ea)).glossy(1) +
           block({1.66f, 0.05f, 0.07f}, {0, 1.3f, 0.2f}, steel) +
           on_slope({0.5f, 0.935f}, {1.58f, 0.845f}, 0.4f, dark) + exhausts(0.6f, 0.36f, -1.95f);
}

/// Fat wheels behind, an engine that looks out in front.
Solid hot_rod() {
    // A single axle is given, the front one, because the plan has one wheel size for all. The
    // larger rear wheels are added separately.
    const Car plan{.body = {{-1.75f, 0.5f}, {-1.85f, 1.0f}, {0.3f, 1.0f}, {1.75f, 0.88f}, {1.95f, 0.4f}},
                   .cabin = {{-1.45f, 0.95f}, {-1.2f, 1.42f}, {-0.15f, 1.42f}, {0.2f, 0.95f}},
                   .width = 1.6f,
                   .cabin_width = 1.46f,
                   .floor = 0.3f,
                   .axles = {1.35f},
                   .wheel = 0.36f,
                   .windows = 1,
                   .lamps = 0.7f,
                   .paint = Color::hex(0x2fb6a8)};
    // The radius of 0.52 is also the height at which the wheels are placed, so they just touch the
    // ground. The gold hub is 0.04 longer than the tyre and shows on its outer side.
    const Solid fat = (cylinder(0.52f, 0.5f, 0.08f, 16).coloured(dark).glossy(0.1f) +
                       cylinder(0.28f, 0.54f, 0.02f, 12).coloured(gold).glossy(1))
                          .turned({0, 0, 90});
    Solid engine = block({0.62f, 0.3f, 0.8f}, {0, 1.05f, 0.9f}, dark) +
                   block({0.5f, 0.26f, 0.5f}, {0, 1.32f, 0.85f}, steel, 0.06f).glossy(1) +
                   block({0.4f, 0.1f, 0.06f}, {0, 1.36f, 1.1f}, dark, 0);
    // Here x is merely the side, -1 or 1, and scales the points of the pipes. Three pipes a side
    // leave the engine at 0.3 and end at 0.92, outside the body's half width of 0.8, while they
    // fall from 1.12 to 0.72 and bend backwards.
    for (const float x : {-1.0f, 1.0f})
        for (const float z : {0.62f, 0.9f, 1.18f})
            engine += tube({{x * 0.3f, 1.12f, z}, {x * 0.6f, 1.05f, z - 0.1f}, {x * 0.92f, 0.72f, z - 0.35f}},
                           0.06f)
                          .coloured(steel)
                          .glossy(1);
    return car(plan) + fat.at({0.98f, 0.52f, -1.2f}) + fat.at({-0.98f, 0.52f, -1.2f}) + engine +
           stripes(0.0f, {-1.15f, 1.43f}, {-0.2f, 1.43f}, 0.5f) + exhausts(0.45f, 0.45f, -1.85f);
}

/// Low and wide, with a large wing and a jet.
Solid racer() {
    const Car plan{
        .body =
            {{-2.1f, 0.5f}, {-2.05f, 0.88f}, {-0.6f, 0.92f}, {0.6f, 0.82f}, {2.2f, 0.42f}, {2.25f, 0.28f}},
        .cabin = {{-1.5f, 0.86f}, {-0.75f, 1.24f}, {-0.05f, 1.24f}, {0.95f, 0.72f}},
        .width = 2.08f,
        .cabin_width = 1.3f,
        .floor = 0.2f,
        .axles = {-1.3f, 1.3f},
        .wheel = 0.4f,
        .windows = 1,
        .lamps = 0.6f,
        .paint = Color::hex(0x9a7df2)};
    // The glowing core is longer than its steel shell, 0.52 against 0.5, or the shell's end would
    // cover it.
    const Solid jet = (cylinder(0.3f, 0.5f, 0.05f, 14).coloured(steel).glossy(1) +
                       cylinder(0.22f, 0.52f, 0, 14).coloured(Color::hex(0x9ff0ff)).glowing(1))
                          .turned({90, 0, 0});
    return car(plan) + wing(2.0f, 1.32f, -1.85f, Color::hex(0x9a7df2)) + jet.at({0, 0.72f, -2.05f}) +
           stripes(0.62f, {0.65f, 0.83f}, {2.1f, 0.46f}, 0.16f) +
           block({0.14f, 0.3f, 1.2f}, {0, 1.12f, -1.2f}, pale, 0.03f) +
           block({0.3f, 0.2f, 0.7f}, {0.86f, 0.95f, -0.5f}, dark) +
           block({0.3f, 0.2f, 0.7f}, {-0.86f, 0.95f, -0.5f}, dark);
}

Solid road(int look) {
    // The caps of the posts are 0.2 wide and reach 0.1 outwards, so 0.12 keeps them 0.02 inside
    // the road's edge.
    const float edge = road_plan(look).width() / 2 - 0.12f;
    return surfaces::road(road_plan(look)) + rail().at({edge, 0, 0}) + rail().at({-edge, 0, 0});
}

}  // namespace

const surfaces::Road& road_plan(int look) {
    // Made at the first call and kept from then on, so the references handed out stay valid. The
    // index is not checked: it has to be from 0 to road_looks - 1. The plans differ in colours
    // alone, which lets make_ground take the width of any of them.
    static const surfaces::Road plans[road_looks] = {
        plan_of(Color::hex(0x4a5370), Color::hex(0xfff6e2), Color::hex(0xc9cfdc)),
        plan_of(Color::hex(0x574a66), Color::hex(0xffdf8e), Color::hex(0xe8d6c8)),
        plan_of(Color::hex(0x3f5a60), Color::hex(0xf2fbff), Color::hex(0xbfd6d2))};
    return plans[look];
}

const MeshPtr& road_mesh(int look) {
    return mesh_of(road, look);
}

Solid lamp() {
    // The qualifier matters: a plain lamp() would call this very function without end.
    return models::lamp().scaled(2.3f);
}

const std::array<MakeSolid, 6> islets{on_islet<models::round_tree>, on_islet<models::fir_tree>,
                                      on_islet<models::poplar>,     on_islet<models::birch>,
                                      rock_on_islet<models::crag>,  rock_on_islet<models::rocks>};

// The sizes are in road units, after the scaling. The van is 4.3 long in its plan and 4.3 * 1.2 =
// 5.16 on the road, so it gets 5.1. A new or changed car needs its size worked out in the same
// way.
const std::array<TrafficCar, 5> traffic_cars{{{"Van", on_road<van>, {2.2f, 2.6f, 5.1f}},
                                              {"Bus", on_road<bus>, {2.5f, 3.2f, 7.6f}},
                                              {"Taxi", on_road<taxi>, {2.1f, 1.8f, 4.9f}},
                                              {"PickUp", on_road<pick_up>, {2.2f, 2.0f, 5.3f}},
                                              {"SmallCar", on_road<small_car>, {1.9f, 1.9f, 3.8f}}}};

const std::array<MakeSolid, 4> player_cars{on_road<hatchback>, on_road<roadster>, on_road<hot_rod>,
                                           on_road<racer>};

}  // namespace vt::racing
