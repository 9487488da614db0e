// A floating island with a little railway: how low-poly models are put together, lit and moved.

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "hub/background_running.h"

namespace vt::demo_3d {
namespace {

using namespace solids;

// Sleepers, rails, cars and coins take their circle from this radius. The hill in ground_height
// reaches at most about 3.34 from the middle (1.84 to its centre plus its radius of 1.5), and the
// sleepers begin at 3.7 - 0.31 = 3.39, so a smaller track would run into the slope.
constexpr float track_radius = 3.7f;

// These are shared between models so that matching parts stay the same shade; grass_edge, for one,
// colours both the steep rim of the meadow and the flower stalks.
const Color grass = Color::hex(0x8fd068), grass_edge = Color::hex(0x63b455);
const Color wood = Color::hex(0x9a6a48), cream = Color::hex(0xfff1d8);
const Color red = Color::hex(0xe9503f), navy = Color::hex(0x34466b), brass = Color::hex(0xffc638);
const Color dark = Color::hex(0x3a3f52), steel = Color::hex(0xb9c3d3), leaf = Color::hex(0x4fae63);

// The floating, riding, swinging and smoking components work out their pose afresh from this
// clock, so they gather no rounding error from frame to frame and a long frame does not put them
// out of step.
float seconds_now() {
    return static_cast<float>(Time::now());
}

/// Turns about its upright axis.
struct Spinning : Component {
    float degrees_a_second = 90;
    // Multiplying by the frame's length makes the speed independent of the frame rate: at 90
    // degrees a second a full turn takes 4 seconds.
    void on_frame() override { transform().turn({0, degrees_a_second * Time::step(), 0}); }
};

/// Rises and sinks.
struct Floating : Component {
    float height = 0.1f;
    // Radians a second, so one rise and fall lasts 2π / pace: about 6.3 seconds at 1 and 3.1
    // seconds at 2.
    float pace = 1;
    float phase = 0;
    vec3 rest{0};
    // The starting position is kept because on_frame overwrites the local position. It has to be
    // set before this runs; a later move from elsewhere would be undone on the next frame.
    void on_started() override { rest = transform().local_position(); }
    void on_frame() override {
        transform().set_local_position(rest + vec3(0, std::sin(seconds_now() * pace + phase) * height, 0));
    }
};

/// Runs along the round track, `behind` units after the engine.
struct OnTrack : Component {
    float behind = 0;
    float speed = 1.3f;
    void on_frame() override {
        // Distance along the track divided by the radius gives the angle in radians. A lap is 2π *
        // 3.7 = 23.2 units, or about 17.9 seconds at speed 1.3, and a car 1.38 units behind trails
        // by 1.38 / 3.7 = 0.37 radians, about 21 degrees.
        const float angle = (seconds_now() * speed - behind) / track_radius;
        // This replaces whatever position the car was placed at. The height of 0.12 lifts the
        // wheels, whose lowest point is at 0 in the car's own space, above the middle of the rails
        // at 0.09.
        transform().set_local_position(
            {std::cos(angle) * track_radius, 0.12f, std::sin(angle) * track_radius});
        // At angle 0 the car stands at +x, unturned, and moves towards +z, the end where the
        // locomotive has its lamp. The yaw then goes round once a lap, so the nose keeps to the
        // curve.
        transform().set_local_degrees({0, -glm::degrees(angle), 0});
    }
};

/// Looks at the island and swings slowly around it.
struct Onlooker : Component {
    void on_frame() override {
        // Swings 16 degrees to either side, there and back in 2π / 0.25, about 25 seconds.
        const float swing = std::sin(seconds_now() * 0.25f) * 16;
        transform().set_local_degrees({20, swing, 0});
        // The rotation must be set first, because forward() is read from it. Stepping back 18
        // units along that direction keeps the point (0, -0.3, 0) in the middle of the view at any
        // swing.
        transform().set_local_position(vec3(0, -0.3f, 0) - transform().forward() * 18.0f);
    }
};

/// Rises, grows and fades, again and again.
struct Smoke : Component {
    float phase = 0;
    vec3 rest{0};
    void on_started() override { rest = transform().local_position(); }
    void on_frame() override {
        // Age runs from 0 to 1 in 2 seconds and then starts again. Phase shifts a puff within that
        // cycle: 0.2 puts it 0.4 seconds ahead.
        const float age = glm::fract(seconds_now() * 0.5f + phase);
        // The climb is steady but the drift towards -z grows with the square of age, which bends
        // the trail backwards: halfway it is 0.45 up and 0.2 back, at the end 0.9 up and 0.8 back.
        transform().set_local_position(rest + vec3(0, age * 0.9f, -age * age * 0.8f));
        transform().set_local_scale(0.35f + age);
        // The puff has faded to nothing when age reaches 1, so its jump back to the chimney is not
        // seen. This needs a Model on the same object, which place adds before the component is
        // attached.
        need<Model>().tint = Color::white.with_alpha(0.8f * (1 - age));
    }
};

/// Level where the track runs, with a hill for the mill inside it.
float ground_height(vec3 place) {
    // Distance from the hill's centre as a share of its radius of 1.5: 0 at the top, 1 at the
    // foot. The height of the given point plays no part.
    const float to_hill = glm::distance(vec2(place.x, place.z), vec2(1.35f, 1.25f)) / 1.5f;
    // The squared falloff is level at both the top and the foot, so the hill meets the flat ground
    // without a crease. Halfway out, 0.55 * 0.75 * 0.75 gives about 0.31. Without the test for 1
    // the formula would climb again outside the hill.
    const float hill = to_hill < 1 ? 0.55f * (1 - to_hill * to_hill) * (1 - to_hill * to_hill) : 0;
    return hill;
}

// Joins a grassy top to a rocky underside. Both go through the same edge wave, so their rims swing
// in and out together.
Solid island() {
    // A factor for x and z that moves the rim by at most 5.2 percent. It is exactly 1 within
    // radius 3.9, which leaves the ground under the rails round. The multiples 5 and 8 are whole
    // numbers, so the wave closes where atan2 jumps from π to -π.
    const auto wavy = [](vec3 p) {
        const float angle = std::atan2(p.z, p.x);
        return 1 + (0.03f * std::sin(angle * 5) + 0.022f * std::sin(angle * 8 + 1)) *
                       glm::smoothstep(3.9f, 5.0f, glm::length(vec2(p.x, p.z)));
    };
    // Points are radius and height, from the underside of the lip inwards. The many rings at
    // height 0 look needless on a flat disc, but they supply the vertices that the later warps
    // lift into the hill and that carry the colour patches. The height warp comes last so that it
    // sees the final x and z, as place does.
    const Solid meadow =
        lathe({{5.12f, -0.42f},
               {5.2f, -0.2f},
               {5.05f, 0},
               {4.6f, 0},
               {3.3f, 0},
               {2.7f, 0},
               {2.2f, 0},
               {1.7f, 0},
               {1.2f, 0},
               {0.6f, 0}},
              36)
            .warped([&](vec3 p) { return vec3(p.x * wavy(p), p.y, p.z * wavy(p)); })
            .warped([](vec3 p) {
                // Shifts the inner vertices sideways by up to 0.12 along x and z to break up the
                // regular rings. From radius 3 outwards nothing moves, so the ground along the
                // track stays even.
                return glm::length(vec2(p.x, p.z)) < 3
                           ? p + vec3(std::sin(p.z * 7), 0, std::sin(p.x * 6)) * 0.12f
                           : p;
            })
            .warped([](vec3 p) { return p + vec3(0, ground_height(p), 0); })
            .painted([](vec3 place, vec3 facing) {
                // Faces leaning more than about 53 degrees from level count as edge. The hill's
                // steepest slope is about 0.56, which leaves an upward part near 0.87, so it keeps
                // the grass colours.
                if (facing.y < 0.6f) return grass_edge;
                const float patch =
                    std::sin(place.x * 1.7f + std::sin(place.z * 1.3f)) * std::cos(place.z * 1.9f);
                // Patch lies between -1 and 1; clamping turns its negative half into plain grass,
                // with lighter spots where it is positive.
                return Color::lerp(grass, Color::hex(0xa9dd6b), glm::clamp(patch, 0.0f, 1.0f));
            })
            .creased(35)
            .glossy(0);
    // The top ring, 4.72 wide, is tucked under the meadow's lip at 5.12 and slightly above its
    // lower edge, which hides the join.
    const Solid cliffs = lathe({{0, -4.4f},
                                {0.5f, -4.0f},
                                {1.4f, -3.3f},
                                {2.6f, -2.7f},
                                {3.7f, -2.0f},
                                {4.5f, -1.2f},
                                {4.72f, -0.4f}},
                               26)
                             .warped([&](vec3 p) { return vec3(p.x * wavy(p), p.y, p.z * wavy(p)); })
                             .roughened(0.26f, 3)
                             .shaded(Color::hex(0x8d6470), Color::hex(0xe6ab72))
                             .faceted()
                             .glossy(0);
    return meadow + cliffs;
}

Solid railway() {
    // A ring of radius 1 serves for both rails, scaled to 3.52 and 3.88. Keeping y at 1 preserves
    // the rail's height, while its width grows with the radius.
    const Solid rail = ring(1, 0.05f, 64, 6).coloured(steel).glossy(1);
    const Solid sleeper = box({0.62f, 0.06f, 0.16f}).at({track_radius, 0.03f, 0}).coloured(wood).glossy(0);
    // The sleeper is moved out to the track before it is repeated around the middle; 44 of them on
    // 23.2 units leaves about 0.53 from one to the next.
    return sleeper.around(44) +
           rail.scaled({track_radius - 0.18f, 1, track_radius - 0.18f}).at({0, 0.09f, 0}) +
           rail.scaled({track_radius + 0.18f, 1, track_radius + 0.18f}).at({0, 0.09f, 0});
}

// Length is half the distance between the axles, since wheels are set at both -length and length.
Solid wheels(float length) {
    // The brass hub is 0.09 thick against 0.06 for the wheel, so it shows 0.015 on either side.
    // The turn lays the axle along x.
    const Solid wheel =
        (cylinder(0.13f, 0.06f).coloured(dark) + cylinder(0.05f, 0.09f).coloured(brass)).turned({0, 0, 90});
    Solid all;
    for (const float x : {-0.2f, 0.2f})
        for (const float z : {-length, length}) all += wheel.at({x, 0.13f, z});
    return all;
}

// Built with its nose towards +z and the underside of its wheels at y = 0, as OnTrack expects. The
// smoke in build_scene starts just above the chimney at z = 0.36, so the two have to be moved
// together.
Solid locomotive() {
    return box({0.42f, 0.1f, 1.05f}).at({0, 0.24f, 0}).coloured(dark) +
           cylinder(0.19f, 0.66f, 0.03f).turned({90, 0, 0}).at({0, 0.47f, 0.18f}).coloured(red).glossy(0.8f) +
           (ring(0.19f, 0.035f).turned({90, 0, 0}).at({0, 0.47f, 0.1f}) +
            ring(0.19f, 0.035f).turned({90, 0, 0}).at({0, 0.47f, 0.38f}))
               .coloured(brass) +
           cone(0.06f, 0.24f, 0.1f).at({0, 0.74f, 0.36f}).coloured(dark) +
           ring(0.1f, 0.04f).at({0, 0.86f, 0.36f}).coloured(brass) +
           globe(0.08f).at({0, 0.67f, 0.08f}).coloured(brass).glossy(1) +
           cylinder(0.07f, 0.06f).turned({90, 0, 0}).at({0, 0.5f, 0.53f}).coloured(cream).glowing(0.8f) +
           box({0.44f, 0.5f, 0.36f}).at({0, 0.52f, -0.32f}).coloured(red).glossy(0.8f) +
           box({0.46f, 0.16f, 0.2f}).at({0, 0.62f, -0.32f}).coloured(Color::hex(0xbfe6f5)).glossy(1) +
           box({0.54f, 0.07f, 0.5f}).at({0, 0.8f, -0.32f}).coloured(navy) +
           extrude({{-0.22f, 0}, {0.22f, 0}, {0.16f, 0.14f}, {-0.16f, 0.14f}}, 0.12f)
               .at({0, 0.12f, 0.55f})
               .coloured(brass) +
           wheels(0.3f);
}

Solid wagon(Color colour) {
    // One lump is used three times. Their centres lie at about 0.56, just over the top of the
    // cream board at 0.545, so roughly the upper half of each shows.
    const Solid load = ball(0.13f, 1).faceted().coloured(brass).glossy(0.9f);
    return box({0.42f, 0.08f, 0.8f}).at({0, 0.24f, 0}).coloured(dark) +
           box({0.44f, 0.26f, 0.76f}, 0.04f).at({0, 0.4f, 0}).coloured(colour).glossy(0.6f) +
           box({0.48f, 0.05f, 0.8f}).at({0, 0.52f, 0}).coloured(cream) + load.at({0.06f, 0.56f, 0.2f}) +
           load.scaled(1.15f).at({-0.07f, 0.55f, -0.02f}) + load.at({0.06f, 0.56f, -0.22f}) + wheels(0.24f);
}

Solid round_tree() {
    // The trunk ends at 0.7, inside the largest ball, which starts at 0.53. The balls are joined
    // before roughening and shading so that the crown is treated as one body.
    return tube({{0, 0, 0}, {0.03f, 0.35f, 0}, {0, 0.7f, 0}}, 0.08f, 0.05f).coloured(wood).glossy(0) +
           (ball(0.42f, 1).at({0, 0.95f, 0}) + ball(0.3f, 1).at({0.24f, 0.76f, 0.08f}) +
            ball(0.27f, 1).at({-0.24f, 0.8f, -0.06f}))
               .roughened(0.035f)
               .faceted()
               .shaded(Color::hex(0x57b85e), Color::hex(0xa6dd6c))
               .glossy(0.05f);
}

Solid fir_tree() {
    Solid tree = cylinder(0.07f, 0.3f).standing().coloured(wood).glossy(0);
    for (int i = 0; i < 3; ++i) {
        const float step = static_cast<float>(i);
        // Each tier is narrower by 0.09 and higher by 0.28, with radii 0.42, 0.33 and 0.24. As a
        // tier is 0.5 tall, neighbours overlap by 0.22. The 25 degree turns keep the corners of
        // the nine-sided cones from lining up.
        tree += cone(0.42f - 0.09f * step, 0.5f, 0, 0.05f, 9)
                    .turned({0, 25 * step, 0})
                    .at({0, 0.45f + 0.28f * step, 0})
                    .shaded(Color::hex(0x2f8f63), Color::hex(0x58bd78))
                    .creased(20)
                    .glossy(0.05f);
    }
    return tree;
}

Solid house() {
    // The pane is thicker than its frame, 0.06 against 0.04, so it stands out by 0.01 on both
    // faces and the same window fits any wall.
    const Solid window = box({0.2f, 0.22f, 0.04f}).coloured(cream) +
                         box({0.14f, 0.16f, 0.06f}).coloured(Color::hex(0xffd97a)).glowing(0.5f);
    const Solid roof = extrude({{-0.72f, 0}, {0.72f, 0}, {0, 0.62f}}, 1.3f, 0.04f).coloured(red);
    // The roof starts at 0.68, just below the wall tops at 0.7, so no gap shows. Door and front
    // windows are centred on the wall at z = -0.5, half sunk into it; the side window is turned
    // before it is moved to x = 0.55.
    return box({1.1f, 0.7f, 1.0f}, 0.04f).at({0, 0.35f, 0}).coloured(cream).glossy(0.05f) +
           roof.at({0, 0.68f, 0}).glossy(0.2f) +
           box({1.2f, 0.1f, 1.1f}).at({0, 0.05f, 0}).coloured(Color::hex(0xb7a8a0)) +
           box({0.16f, 0.45f, 0.16f}).at({0.3f, 1.15f, 0.2f}).coloured(Color::hex(0xb7a8a0)) +
           box({0.24f, 0.42f, 0.05f}).at({0, 0.28f, -0.5f}).coloured(navy) +
           globe(0.02f, 8, 6).at({0.08f, 0.28f, -0.54f}).coloured(brass) + window.at({-0.33f, 0.4f, -0.5f}) +
           window.at({0.33f, 0.4f, -0.5f}) + window.turned({0, 90, 0}).at({0.55f, 0.4f, 0});
}

Solid mill() {
    // The cap is centred at 1.52 and 0.36 tall, so its base meets the tower's top at 1.34. The
    // shaft sticks out towards -z at height 1.25.
    return lathe({{0.42f, 0}, {0.4f, 0.05f}, {0.27f, 1.3f}, {0.24f, 1.34f}}, 12)
               .coloured(cream)
               .creased(20)
               .glossy(0.05f) +
           cone(0.36f, 0.36f, 0, 0.04f, 12).at({0, 1.52f, 0}).coloured(red).creased(20) +
           box({0.2f, 0.36f, 0.05f}).at({0, 0.2f, -0.39f}).coloured(wood) +
           cylinder(0.05f, 0.2f).turned({90, 0, 0}).at({0, 1.25f, -0.32f}).coloured(wood);
}

// Four copies of one sail, a quarter turn apart about z. The cloth lies to one side of its spar,
// so it follows the same side all the way round. The hub is at the origin, which is the point Wind
// turns the model about.
Solid sails() {
    const Solid sail = box({0.05f, 0.85f, 0.04f}).at({0, 0.45f, 0}).coloured(wood) +
                       box({0.2f, 0.62f, 0.025f}).at({0.1f, 0.52f, 0}).coloured(cream);
    return sail + sail.turned({0, 0, 90}) + sail.turned({0, 0, 180}) + sail.turned({0, 0, 270}) +
           globe(0.07f).coloured(red);
}

Solid flowers(Color colour) {
    const Solid flower =
        cylinder(0.012f, 0.16f, 0, 5).standing().coloured(grass_edge) +
        ball(0.055f, 0).scaled({1, 0.6f, 1}).at({0, 0.17f, 0}).coloured(colour).glossy(0).glowing(0.2f);
    // Scaling comes before moving, so the size of a flower does not change its place in the clump.
    return flower.at({0, 0, 0.1f}) + flower.scaled(1.25f).at({-0.14f, 0, -0.05f}) +
           flower.scaled(0.9f).at({0.12f, 0, -0.08f}) + flower.scaled(0.8f).at({0.02f, 0, -0.24f});
}

Solid rocks() {
    const Solid stone = ball(0.2f, 1)
                            .scaled({1.2f, 0.8f, 1})
                            .roughened(0.03f)
                            .faceted()
                            .coloured(Color::hex(0xcfc6c4))
                            .glossy(0);
    // A stone is about 0.32 tall and centred at 0.08, which leaves its lowest quarter in the
    // ground. The smaller one is turned so that it does not look like a copy.
    return stone.at({0, 0.08f, 0}) + stone.scaled(0.6f).turned({0, 70, 0}).at({0.27f, 0.05f, -0.08f});
}

Solid pond() {
    // The lighter disc is thicker by 0.002, which lifts its top 0.001 above the darker one; at
    // equal height the two surfaces would flicker against each other.
    const Solid water = cylinder(0.86f, 0.05f, 0, 24).coloured(Color::hex(0x4fb4ea)) +
                        cylinder(0.62f, 0.052f, 0, 24).coloured(Color::hex(0x74c9f3)).at({0.05f, 0, 0.06f});
    const Solid shore =
        ring(0.9f, 0.17f, 15, 6).roughened(0.035f).faceted().coloured(Color::hex(0xe0d3c2)).glossy(0);
    // Water and shore are squeezed along z together, so the round pond becomes an oval and its
    // edge still fits.
    return (water.glossy(0.3f) + shore).scaled({1, 1, 0.72f}).at({0, 0.01f, 0});
}

Solid boat() {
    // The outline is drawn in x and y and given its width along z, with the longer overhang, the
    // bow, at +x. The two canvases below leave 0.03 free on each side of the mast.
    const Solid hull =
        extrude(rounded({{-0.3f, 0}, {0.3f, 0}, {0.42f, 0.16f}, {-0.36f, 0.16f}}, 0.04f), 0.26f, 0.06f);
    return hull.coloured(red).glossy(0.7f) +
           box({0.72f, 0.03f, 0.27f}).at({0.03f, 0.17f, 0}).coloured(cream) +
           cylinder(0.015f, 0.62f).at({0, 0.45f, 0}).coloured(wood) +
           extrude({{0.03f, 0.24f}, {0.36f, 0.26f}, {0.03f, 0.74f}}, 0.02f).coloured(Color::white) +
           extrude({{-0.03f, 0.26f}, {-0.03f, 0.66f}, {-0.26f, 0.28f}}, 0.02f).coloured(brass);
}

Solid coin() {
    // Disc and rim are turned to face z, the way the star already faces, so spinning about y shows
    // face and edge in turn. The star is 0.085 thick against the disc's 0.06 and stands out on
    // both sides.
    return (cylinder(0.2f, 0.06f, 0.02f, 20).turned({90, 0, 0}) +
            ring(0.175f, 0.05f, 20, 5).turned({90, 0, 0}).scaled({1, 1, 1.5f}) +
            extrude(star(5, 0.12f, 0.055f), 0.085f, 0.01f))
        .coloured(brass)
        .glossy(1);
}

Solid cloud() {
    return (ball(0.5f, 2) + ball(0.36f, 2).at({0.5f, -0.08f, 0}) + ball(0.4f, 2).at({-0.48f, -0.06f, 0.05f}) +
            ball(0.3f, 2).at({0.15f, -0.1f, -0.35f}))
        .warped([](vec3 p) { return vec3(p.x, p.y < -0.2f ? -0.2f + (p.y + 0.2f) * 0.2f : p.y, p.z); })
        .coloured(Color::white)
        .glossy(0);
}

Object& place(const char* name, const MeshPtr& mesh, Object& parent, vec3 position, float turn = 0,
              float size = 1, float shadow = 1) {
    Object& object = Object::make(name, parent);
    // The given height is counted from the ground. The lookup uses the position as passed, in the
    // parent's space; for smoke on the engine and for the cars' starting point it falls outside
    // the hill and adds 0.
    position.y += ground_height(position);
    object.transform().set_local_position(position);
    object.transform().set_local_degrees({0, turn, 0});
    object.transform().set_local_scale(size);
    object.add<Model>([&](Model& model) {
        model.mesh = mesh;
        model.shadow = shadow;
    });
    return object;
}

void build_scene() {
    Object& camera = Object::make("Camera");
    camera.add<BackgroundRunning>();
    camera.add<Onlooker>();
    camera.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 30;
    });

    Object& world = Object::make("Island");
    // The same function shapes the meadow, places the models and describes the ground here, so a
    // change to the hill reaches all three.
    world.add<Environment>([](Environment& air) { air.ground_height = ground_height; });
    // The hill is already part of this mesh. At the origin ground_height gives 0, so place does
    // not raise it a second time.
    place("Ground", (island() + railway()).mesh(), world, {0, 0, 0}, 0, 1, 0);

    place("House", house().mesh(), world, {-1.0f, 0, 0.9f}, 20);
    place("Mill", mill().mesh(), world, {1.3f, 0, 1.2f}, -10);
    // The ground under the sails' own x and z is added here, about 0.43, which puts the hub at
    // about 1.68.
    Object& turning = place("Sails", sails().mesh(), world, {1.3f - 0.08f, 1.25f, 1.2f - 0.44f}, -10, 1, 0);
    struct Wind : Component {
        // Turns about z, unlike Spinning; at 40 degrees a second one round takes 9 seconds.
        void on_frame() override { transform().turn({0, 0, -40 * Time::step()}); }
    };
    turning.add<Wind>();

    place("Pond", pond().mesh(), world, {0.9f, 0, -1.1f}, 10, 1.15f, 0);
    Object& sailing = place("Boat", boat().mesh(), world, {0.85f, 0.04f, -1.1f}, 15, 1, 0.6f);
    sailing.add<Floating>([](Floating& floating) {
        floating.height = 0.025f;
        floating.pace = 2;
    });

    // Each mesh is built once and shared by its copies, which differ in their transforms.
    const MeshPtr round = round_tree().mesh(), fir = fir_tree().mesh();
    const MeshPtr blossoms[] = {flowers(Color::hex(0xff8fb3)).mesh(), flowers(Color::hex(0xffe27a)).mesh(),
                                flowers(Color::white).mesh()};
    const vec3 beds[] = {{-0.3f, 0, -2.9f},  {1.9f, 0, -2.5f}, {-2.4f, 0, -1.3f},
                         {-1.2f, 0, -4.35f}, {2.3f, 0, -3.9f}, {0.9f, 0, -4.5f},
                         {-3.3f, 0, -3.2f},  {2.6f, 0, -1.2f}, {0.6f, 0, 0.3f}};
    // The remainder deals out the three colours in turn, so beds 0, 3 and 6 share the first one.
    for (std::size_t i = 0; i < std::size(beds); ++i)
        place("Flowers", blossoms[i % 3], world, beds[i], 70 * static_cast<float>(i), 1.2f, 0);
    const MeshPtr stones = rocks().mesh();
    place("Rocks", stones, world, {-2.5f, 0, -3.7f}, 30);
    place("Rocks", stones, world, {3.6f, 0, -3.0f}, 160, 0.8f);
    place("Rocks", stones, world, {-0.7f, 0, -1.0f}, 250, 0.7f);

    const vec3 round_places[] = {{-2.3f, 0, 0.1f},  {-0.3f, 0, -2.1f}, {2.5f, 0, -0.1f},
                                 {-2.0f, 0, -1.9f}, {-4.6f, 0, 0.6f},  {4.5f, 0, -1.0f}};
    const vec3 fir_places[] = {{0.2f, 0, 2.5f}, {-0.7f, 0, 2.6f}, {-2.1f, 0, 1.7f}, {2.2f, 0, 2.0f},
                               {0.3f, 0, 1.7f}, {-3.2f, 0, 3.3f}, {3.1f, 0, 3.3f},  {0.5f, 0, 4.5f}};
    // One running number serves as degrees for the turn and as radians for the sine, giving a
    // varied look that is the same on every run. The first tree gets sin(77), nearly 1, and size
    // 0.95; the second gets sin(154), about -0.06, and size 0.84.
    float variety = 0;
    for (const vec3 position : round_places) {
        variety += 77;
        place("Tree", round, world, position, variety, 0.85f + 0.1f * std::sin(variety));
    }
    for (const vec3 position : fir_places) {
        variety += 77;
        place("Fir", fir, world, position, variety, 1 + 0.18f * std::sin(variety));
    }

    const MeshPtr cars[] = {locomotive().mesh(), wagon(Color::hex(0x3f8fd6)).mesh(),
                            wagon(Color::hex(0x49b584)).mesh()};
    // Distances between middles along the track. At scale 1.3 the engine's frame is 1.365 long and
    // a wagon's 1.04, so 1.38 and the further 1.22 both leave a gap of about 0.18.
    const float behind[] = {0, 1.38f, 2.6f};
    for (int i = 0; i < 3; ++i) {
        Object& car = place(i ? "Wagon" : "Locomotive", cars[i], world, {}, 0, 1.3f);
        car.add<OnTrack>([&](OnTrack& ride) { ride.behind = behind[i]; });
        if (i > 0) continue;
        const MeshPtr puff = ball(0.16f, 1).glossy(0).mesh();
        for (int k = 0; k < 5; ++k) {
            // The puffs are children of the engine, so they ride along, turn with it and take on
            // its scale; their drift towards -z is therefore always to its rear.
            Object& smoke = place("Smoke", puff, car, {0, 0.92f, 0.36f}, 0, 1, 0);
            // Five puffs, 0.2 of a cycle apart, leave the chimney evenly, one every 0.4 seconds.
            smoke.add<Smoke>([&](Smoke& it) { it.phase = 0.2f * static_cast<float>(k); });
        }
    }

    const MeshPtr gold = coin().mesh();
    for (int i = 0; i < 9; ++i) {
        // Nine steps of 40 degrees close the circle exactly.
        const float angle = glm::radians(40.0f * static_cast<float>(i));
        Object& object = place("Coin", gold, world,
                               {std::cos(angle) * track_radius, 1.35f, std::sin(angle) * track_radius},
                               20 * static_cast<float>(i), 1.1f);
        object.add<Spinning>();
        object.add<Floating>([&](Floating& floating) {
            // Doubling the angle sends two full waves round the ring of coins, and they join up
            // where the last coin meets the first.
            floating.phase = angle * 2;
            floating.pace = 2;
        });
    }

    const MeshPtr white = cloud().mesh();
    // Two of these lie below the island, at -1.6 and -2. All are clear of the hill, so place
    // leaves their heights alone.
    const vec3 clouds[] = {{-4.8f, 2.6f, 2}, {4.6f, 3.2f, 3}, {5.6f, -1.6f, -1}, {-5.6f, -2, 0}};
    for (const vec3 position : clouds) {
        variety += 50;
        Object& object = place("Cloud", white, world, position, variety, 1 + 0.2f * std::sin(variety), 0);
        object.add<Floating>([&](Floating& floating) {
            // The x position differs for every cloud, so it doubles as a phase that keeps them
            // from bobbing together.
            floating.phase = position.x;
            floating.height = 0.2f;
            floating.pace = 0.7f;
        });
    }
}

// Hands the scene's name and its builder over when the constant is constructed; nothing in this
// file calls build_scene directly.
const SceneEntry entry{"Demo3D", build_scene};

}  // namespace
}  // namespace vt::demo_3d
