/*
 * Builds the pieces of the tunnel: bare wall, obstacles, coins or ammunition. Each kind starts
 * from make_empty_segment() and adds its things with put(), which turns an angle and a depth into
 * a place on the planes' orbit. Tags are the contract with the rest: playerControl and the shots
 * tell by them what they have met.
 */
#include "games/panel_hosted/plane_tunnel/segments.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "engine/scene/time.h"
#include "games/panel_hosted/plane_tunnel/models.h"
#include "games/panel_hosted/plane_tunnel/shots.h"
#include "games/panel_hosted/plane_tunnel/tunnel.h"

namespace vt::plane_tunnel {

namespace {

// The middle, 7.5 from either end, so obstacles of neighbouring segments stand 15 apart.
constexpr float depth = segment_length / 2;  // at which obstacles stand
constexpr int coins = 5;

struct Spinning : Component {
    vec3 degrees_a_second{0};
    void on_frame() override { transform().turn(degrees_a_second * Time::step()); }
};

void spin(Object& object, vec3 degrees_a_second) {
    object.add<Spinning>([&](Spinning& it) { it.degrees_a_second = degrees_a_second; });
}

/// Clears once it is behind the plane: close to the camera it would hide the way, and most of the pattern.
struct ClearsBehindPlane : Component {
    static constexpr float whole = 4.2f, gone = 2.6f;  // in front of the camera

    // Opacity falls in a straight line: 3.4 in front of the camera gives (3.4 - 2.6) / 1.6 = 0.5.
    // With the camera 6 behind the plane, an obstacle level with the plane is still whole and
    // starts to clear 1.8 behind it. It runs late in the frame, after movement in on_frame().
    void on_late_frame() override {
        const float distance = transform().position().z - Camera::main()->transform().position().z;
        need<Model>().tint.a = glm::clamp((distance - gone) / (whole - gone), 0.0f, 1.0f);
    }
};

/// Where planes fly at that angle, upright as seen from the axis.
Model& put(Object& segment, const char* name, const MeshPtr& mesh, float degrees, float z) {
    const quat turn = from_degrees({0, 0, degrees});
    Model& model = Model::make(name, mesh, &segment, turn * vec3(0, -orbit_radius, z));
    model.transform().set_local_rotation(turn);
    model.rim = 0;
    return model;
}

// Tag and component have to agree: a shot that meets "zhangaiDestroy" demands the component of
// that name.
void add_obstacle(Object& segment, const Placed& placed) {
    const bool breaks = breakable(placed.thing);
    Model& model =
        put(segment, breaks ? "Breakable" : "Solid", thing_mesh(placed.thing), placed.degrees, depth);
    Object& obstacle = model.object();
    obstacle.set_tag(breaks ? "zhangaiDestroy" : "zhangai");
    add_trigger(obstacle, size_of(placed.thing));
    obstacle.add<ClearsBehindPlane>();
    // The blades are for show and have no trigger. They need their own clearing, since it changes
    // just the model it sits on.
    if (placed.thing == Thing::turbine) {
        Object& blades = Model::make("Blades", blades_mesh(), &obstacle).object();
        blades.add<ClearsBehindPlane>();
        spin(blades, {0, 0, 200});
    }
    if (!breaks) return;
    // Set before the component is added, which takes the tint as its resting colour when it
    // starts.
    model.tint = placed.thing == Thing::ice ? Color::hex(0x9fe8ff) : Color::hex(0xffb877);
    obstacle.add<zhangaiDestroy>();
}

}  // namespace

bool breakable(Thing thing) {
    return thing == Thing::ice || thing == Thing::crate;
}

const std::vector<std::vector<Placed>>& ordinary_segments() {
    using enum Thing;
    static const std::vector<std::vector<Placed>> all{{{pillar, 40}, {turbine, 240}},
                                                      {{crate, 50}},
                                                      {{ice, -40}},
                                                      {{turbine, 60}, {ice, 215}},
                                                      {{pillar, 48}, {pillar, -52}},
                                                      {{mine, 100}, {turbine, 220}},
                                                      {{ice, 130}, {crate, 300}},
                                                      {{crate, 100}, {mine, 260}},
                                                      {{ice, 290}, {pillar, 160}},
                                                      {{crate, 65}, {turbine, 180}}};
    return all;
}

float blocked_to_each_side(Thing thing) {
    return glm::degrees(std::atan((size_of(thing).x + plane_size.x) / 2 / orbit_radius));
}

Object& make_empty_segment() {
    Object& segment = Object::make("Segment");
    segment.set_tag("hole");
    // On the axis, where only what clears the segments away meets it.
    add_ball_trigger(segment, 0.5f, {0, 0, segment_length});
    Model::make("Wall", wall_mesh(), &segment).rim = 0.4f;
    Model::make("Lamps", lamps_mesh(), &segment).object().add<RandColor>();
    return segment;
}

Object& make_ordinary(const std::vector<Placed>& plan) {
    Object& segment = make_empty_segment();
    for (const Placed& placed : plan) add_obstacle(segment, placed);
    return segment;
}

Object& make_coin_segment() {
    Object& segment = make_empty_segment();
    for (int i = 0; i < coins; ++i) {
        // Half a step in from each end: 1.5, 4.5, 7.5, 10.5 and 13.5. The even spacing of 3 would
        // carry on into another coin segment.
        const float z = segment_length * (static_cast<float>(i) + 0.5f) / coins;
        Object& coin = put(segment, "Coin", coin_mesh(), 0, z).object();
        coin.set_tag("coin");
        // Each coin starts 25 degrees further on and all spin equally fast, so the offset stays
        // and runs along the row as a wave.
        coin.transform().turn({0, 25.0f * static_cast<float>(i), 0});
        add_ball_trigger(coin, 0.8f);
        spin(coin, {0, 160, 0});
    }
    Model::make("Runway", runway_mesh(), &segment).rim = 0;
    return segment;
}

Object& make_ammunition_segment() {
    Object& segment = make_empty_segment();
    // At the bottom like the coins, and with the tag for which playerControl adds 50 shots.
    Object& box = put(segment, "Ammunition", ammunition_mesh(), 0, depth).object();
    box.set_tag("bulletObj");
    add_trigger(box, vec3(2));
    spin(box, {0, 90, 0});
    return segment;
}

}  // namespace vt::plane_tunnel
