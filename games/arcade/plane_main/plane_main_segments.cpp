/*
 * Builds the tunnel's segments: bare ones, and on top of them those with obstacles, a line of
 * coins or ammunition. Everything placed goes through put(), which takes an angle around the axis
 * and a depth along it, so a plan is just a list of things and angles. From the same plans
 * rows_of() works out which angles are blocked, with the same widths that the triggers get. Small
 * components added here spin things and colour the walls once a segment is in its place.
 */
#include "games/arcade/plane_main/plane_main_segments.h"

#include <cmath>

#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "engine/scene/time.h"
#include "games/arcade/plane_main/plane_main_models.h"
#include "games/arcade/plane_main/plane_main_shots.h"
#include "games/arcade/plane_main/plane_main_tunnel.h"

namespace vt::plane_main {

namespace {

constexpr int coins = 5;
// Spread over 4.5 units, from 2 to 6.5 behind the obstacle, they lie 1.5 apart.
constexpr int hidden_coins = 4;  // behind what breaks

struct Spinning : Component {
    vec3 degrees_a_second{0};
    // Scaled by the frame's time, so the speed is the same at any frame rate.
    void on_frame() override { transform().turn(degrees_a_second * Time::step()); }
};

void spin(Object& object, vec3 degrees_a_second) {
    object.add<Spinning>([&](Spinning& it) { it.degrees_a_second = degrees_a_second; });
}

/// Where planes fly at that angle, upright as seen from the axis.
Model& put(Object& segment, const char* name, const MeshPtr& mesh, float degrees, float z) {
    // At 0 degrees a thing lies straight below the axis, at 90 on the +x side, at 180 overhead.
    // The same turn goes to place and model, so its top points to the axis; z isn't touched by it.
    const quat turn = from_degrees({0, 0, degrees});
    Model& model = Model::make(name, mesh, &segment, turn * vec3(0, -orbit_radius, z));
    model.transform().set_local_rotation(turn);
    model.rim = 0;
    return model;
}

/// A little less than is seen: who only grazes it flies on.
vec3 caught_by(Thing thing) {
    // Taken off the full width, so about 0.28 on each side. blocked_to_each_side() starts from
    // this size too, which keeps the way finder in step with what really hits.
    return size_of(thing) - vec3(0.55f, 0, 0);
}

void add_obstacle(Object& segment, const Placed& placed) {
    const bool breaks = breakable(placed.thing);
    Model& model = put(segment, breaks ? "Breakable" : "Solid", thing_mesh(placed.thing), placed.degrees,
                       obstacle_depth);
    Object& obstacle = model.object();
    // The tag, unlike the object's name, differs in what it is paired with: only "zhangaiDestroy"
    // obstacles get the component with hit points below.
    obstacle.set_tag(breaks ? "zhangaiDestroy" : "zhangai");
    add_trigger(obstacle, caught_by(placed.thing));
    // The blades are a child of their own, so they turn while the obstacle and its trigger stand
    // still.
    if (placed.thing == Thing::turbine)
        spin(Model::make("Blades", blades_mesh(), &obstacle).object(), {0, 0, 200});
    if (!breaks) return;
    model.tint = placed.thing == Thing::ice ? Color::hex(0x9fe8ff) : Color::hex(0xffb877);
    obstacle.add<zhangaiDestroy>([](zhangaiDestroy& body) { body.HP = hits_to_break; });
    // So close behind it that who flies around it misses them.
    add_coins(segment,
              {hidden_coins, {obstacle_depth + 2, placed.degrees}, {obstacle_depth + 6.5f, placed.degrees}});
}

/// Wears the colours of the stretch in which it stands.
struct Wall : Component {
    // The segment's place at this moment decides, so it has to be set down before it starts.
    void on_started() override { need<Model>().mesh = wall_mesh(stretch_at(transform().position().z)); }
};

}  // namespace

bool breakable(Thing thing) {
    return thing == Thing::ice || thing == Thing::crate;
}

// One inner list for each segment: the thing and its angle in degrees. Angles below 0 are fine, -8
// being the same place as 352. All things of a segment stand at the same depth, so those with
// neighbouring angles close the way together.
const std::vector<std::vector<Placed>>& ordinary_segments() {
    using enum Thing;
    static const std::vector<std::vector<Placed>> all{{{pillar, 0}, {turbine, 200}},
                                                      {{crate, -8}},
                                                      {{ice, 4}},
                                                      {{turbine, -5}, {ice, 150}},
                                                      {{pillar, 48}, {pillar, -52}},
                                                      {{mine, 100}, {turbine, 220}},
                                                      {{ice, 130}, {crate, 300}},
                                                      {{crate, 100}, {mine, 260}},
                                                      {{ice, 290}, {pillar, 160}},
                                                      {{crate, 65}, {turbine, 180}}};
    return all;
}

// Divides the circle into finder.places and sets a bit for each place where the plane would touch
// something. A single row is enough, as all obstacles share one depth. Those that can be shot
// count as blocked too, so a way found needs no shots.
Rows rows_of(const std::vector<Placed>& segment, const WayFinder& finder) {
    Row row = 0;
    for (int place = 0; place < finder.places; ++place)
        for (const Placed& placed : segment) {
            const float degrees = 360.0f * static_cast<float>(place) / static_cast<float>(finder.places);
            // The shorter way round the circle: place 350 and an obstacle at -8 differ by 358,
            // which the remainder turns into -2, so they are 2 degrees apart. A plain difference
            // would miss obstacles across the 0 mark.
            const float beside = std::abs(std::remainder(degrees - placed.degrees, 360.0f));
            if (beside <= blocked_to_each_side(placed.thing)) row |= Row(1) << place;
        }
    return {row};
}

float blocked_to_each_side(Thing thing) {
    // Plane and obstacle touch when their middles are closer than half of both widths together.
    // Seen from the axis, at the distance of the orbit, that is an angle: with widths of 3
    // together and a radius of 3, atan(0.5) gives about 26.6 degrees.
    return glm::degrees(std::atan((caught_by(thing).x + plane_size.x) / 2 / orbit_radius));
}

Object& make_empty_segment() {
    Object& segment = Object::make("Segment");
    segment.set_tag("hole");
    // On the axis, where only what clears the segments away meets it.
    add_ball_trigger(segment, 0.5f, {0, 0, segment_length});
    // Mesh 0 only fills in until Wall picks the one for the stretch.
    Model& wall = Model::make("Wall", wall_mesh(0), &segment);
    wall.rim = 0.4f;
    wall.object().add<Wall>();
    Model::make("Lamps", lamps_mesh(), &segment).object().add<RandColor>();
    return segment;
}

Object& make_ordinary(const std::vector<Placed>& plan) {
    Object& segment = make_empty_segment();
    for (const Placed& placed : plan) add_obstacle(segment, placed);
    return segment;
}

// In a CoinLine's ends, x is the depth and y the angle, and both run evenly from one end to the
// other. Different angles give a spiral; it doesn't take the shorter way round, so 350 to 10 would
// pass through 180.
void add_coins(Object& segment, const CoinLine& line) {
    for (int i = 0; i < line.count; ++i) {
        // Five coins get the shares 0, 0.25, 0.5, 0.75 and 1. A single one would divide by 0, so
        // it is put at the start of the line.
        const float share = line.count > 1 ? static_cast<float>(i) / static_cast<float>(line.count - 1) : 0;
        const vec2 place = glm::mix(line.from, line.to, share);
        Object& coin = put(segment, "Coin", coin_mesh(), place.y, place.x).object();
        coin.set_tag("coin");
        // Each starts 25 degrees further than the one before; as all spin equally fast, the line
        // keeps looking like a wave.
        coin.transform().turn({0, 25.0f * static_cast<float>(i), 0});
        add_ball_trigger(coin, 1.2f);  // more than is seen: thumbs are no rulers
        spin(coin, {0, 160, 0});
    }
}

Object& make_coin_segment() {
    Object& segment = make_empty_segment();
    // Half a gap at each end: in a segment of 50 the coins lie at 5, 15, 25, 35 and 45, so two
    // such segments in a row keep the same spacing across the joint.
    constexpr float edge = segment_length / coins / 2;
    add_coins(segment, {coins, {edge, 0}, {segment_length - edge, 0}});
    Model::make("Runway", runway_mesh(), &segment).rim = 0;
    return segment;
}

Object& make_ammunition_segment() {
    Object& segment = make_empty_segment();
    Object& box = put(segment, "Ammunition", ammunition_mesh(), 0, obstacle_depth).object();
    box.set_tag("bulletObj");
    // A fixed size, not one narrowed by caught_by(), which is for obstacles.
    add_trigger(box, vec3(2.6f));
    spin(box, {0, 90, 0});
    return segment;
}

}  // namespace vt::plane_main
