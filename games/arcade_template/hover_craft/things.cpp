/*
 * Makes the objects that the path consists of and carries: tiles, holes, obstacles and items. An
 * obstacle is a body chosen by type, to which the controller that moves it is added last. Where a
 * body has its origin relative to its collider matters, because the controller turns most of them
 * about that origin. Tags, layers and triggers set here decide what kills the craft, what a laser
 * hits and what counts as ground.
 */
#include "games/arcade_template/hover_craft/things.h"

#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "engine/scene/time.h"
#include "games/arcade_template/hover_craft/models.h"
#include "games/arcade_template/hover_craft/path.h"

namespace vt::hover_craft {
namespace {

// Turns at 40 degrees a second, a full round in nine seconds.
struct Swirling : Component {
    void on_frame() override { transform().turn({0, 40 * Time::step(), 0}); }
};

// middle is measured from the object's origin. Bodies that swing use it to put the origin at an
// edge.
void add_box(Object& object, vec3 size, vec3 middle, bool trigger = false) {
    object.add<BoxCollider3>([&](BoxCollider3& box) {
        box.size = size;
        box.offset = middle;
        box.trigger = trigger;
    });
}

void add_ball(Object& object, float radius, bool trigger = false) {
    object.add<SphereCollider3>([&](SphereCollider3& ball) {
        ball.radius = radius;
        ball.trigger = trigger;
    });
}

// The tag makes a touch deadly to the craft, and the layer makes the object visible to the laser's
// ray. An obstacle needs both.
Object& make_solid(const char* name, const MeshPtr& mesh, Object* parent = nullptr, vec3 place = vec3(0)) {
    Model& model = Model::make(name, mesh, parent, place);
    model.rim = 0;
    model.shadow = 0.8f;
    model.object().set_tag("Obstacle");
    model.object().set_layer(obstacles_layer);
    return model.object();
}

// Only the boxes may be children of this object, as the controller picks one at random by its
// child index. The parent has no obstacle tag itself, and a laser takes out single boxes.
Object& make_boxes() {
    Object& boxes = Object::make("Boxes");
    add_box(boxes, vec3(0.2f), {0, -1, 0}, true);  // is taken back though all boxes are shot
    for (int i = 0; i < lane_count; ++i) {
        // Runs from the left lane to the right one: 6, 3, 0, -3, -6.
        const float z = outer_lane - lane_width * static_cast<float>(i);
        Object& box = make_solid("Box", box_mesh(), &boxes, {0, box_size.y / 2, z});
        add_box(box, box_size, vec3(0));
    }
    return boxes;
}

Object& make_rock() {
    Object& rock = make_solid("RollingRock", rock_mesh());
    // Centred on the origin, which the controller relies on when it looks for the rock's lower
    // edge at half its size.
    add_box(rock, vec3(rock_size), vec3(0));
    return rock;
}

// The box starts at the origin and reaches up and to +z. Half a turn about the upright axis makes
// the right barrier reach to -z instead.
Object& make_barrier(bool left) {
    Object& barrier = make_solid(left ? "LeftBarrier" : "RightBarrier", barrier_mesh());
    add_box(barrier, barrier_size, vec3(0, barrier_size.y, barrier_size.z) * 0.5f);
    if (!left) barrier.transform().set_local_degrees({0, 180, 0});
    return barrier;
}

// Two stacked sizes stand in for the slope: the full base up to a third of the height, and half
// the base up to 0.6 of it. The tip and the upper corners stay free to pass.
Object& make_pyramid() {
    Object& pyramid = make_solid("Pyramid", pyramid_mesh());
    const float base = pyramid_size.x;
    add_box(pyramid, {base, pyramid_size.y / 3, base}, {0, pyramid_size.y / 6, 0});
    add_box(pyramid, {base / 2, pyramid_size.y * 0.6f, base / 2}, {0, pyramid_size.y * 0.3f, 0});
    return pyramid;
}

Object& make_wall() {
    Object& wall = make_solid("RotatingWall", wall_mesh());
    // The body begins at the origin and runs along +x, so turning about the origin swings the wall
    // like a door.
    add_box(wall, wall_size, {wall_size.x / 2, wall_size.y / 2, 0});
    return wall;
}

// Two crossed beams at the height at which the craft flies. Being 0.5 thick, they fill the space
// from 0.95 to 1.45.
Object& make_spindle() {
    Object& spindle = make_solid("Spindle", spindle_mesh());
    constexpr float across = 2 * spindle_arm, thick = 0.5f;
    add_box(spindle, {across, thick, thick}, {0, craft_height, 0});
    add_box(spindle, {thick, thick, across}, {0, craft_height, 0});
    return spindle;
}

Object& make_hinge() {
    Object& hinge = make_solid("Hinge", hinge_mesh());
    // Laid out like the wall, but turned about z, so the far end rises.
    add_box(hinge, hinge_size, {hinge_size.x / 2, hinge_size.y / 2, 0});
    return hinge;
}

Object& make_round(const char* name, const MeshPtr& mesh, float radius) {
    Object& round = make_solid(name, mesh);
    add_ball(round, radius);
    return round;
}

Object& make_body(MagluntObstacleType type) {
    using enum MagluntObstacleType;
    switch (type) {
        case BOXES:
            return make_boxes();
        case ROLLING_ROCK:
            return make_rock();
        case LEFT_BARRIER:
        case RIGHT_BARRIER:
            return make_barrier(type == LEFT_BARRIER);
        case PYRAMID:
            return make_pyramid();
        case ROTATING_WALL:
            return make_wall();
        case SPINDLE:
            return make_spindle();
        case HINGE:
            return make_hinge();
        case BOMB:
            return make_round("Bomb", bomb_mesh(), bomb_radius);
        case ROLLING_BALL:
            // Leaves the switch for the return below, so the function ends in a return whatever
            // the value.
            break;
    }
    return make_round("RollingBall", ball_mesh(), ball_radius);
}

}  // namespace

Object& make_path_pack(int look) {
    const char* const names[lane_count] = {"LastLeft", "MiddleLeft", "Middle", "MiddleRight", "LastRight"};
    Object& pack = Object::make("PathPack");
    pack.set_tag("Path");
    for (int i = 0; i < lane_count; ++i) {
        // The tile's own origin is the pack's, for what is laid on it.
        Object& tile = Object::make(names[i], pack);
        tile.transform().set_local_position({0, 0, outer_lane - lane_width * static_cast<float>(i)});
        // 30 / 2 - 10 = 5, so a tile reaches from 10 behind the origin to 20 ahead of it.
        const vec3 middle(pack_length / 2 - trap_depth, 0, 0);
        Model::make("Ground", tile_mesh(look), &tile, middle).rim = 0;
        // Lowered by half its height to bring the upper side to 0. It is solid, and so it is what
        // the craft's downward ray finds.
        add_box(tile, tile_size, middle - vec3(0, tile_size.y / 2, 0));
    }
    return pack;
}

// Has no solid box, only a small trigger, so over a hole the craft's ray meets no ground.
Object& make_black_hole() {
    Object& hole = Object::make("BlackHole");
    add_box(hole, vec3(0.5f), vec3(0), true);
    constexpr float middle = pack_length / 2 - trap_depth;
    Model::make("Abyss", abyss_mesh(), &hole, {middle, -0.3f, 0}).rim = 0;
    for (const float side : {-0.25f, 0.25f}) {
        // A quarter of the pack's length to each side of the middle, at x = -2.5 and 12.5.
        Model& swirl = Model::make("Swirl", swirl_mesh(), &hole, {middle + side * pack_length, 0, 0});
        swirl.rim = 0;
        swirl.object().add<Swirling>();
    }
    return hole;
}

Object& make_obstacle(MagluntObstacleType type) {
    Object& obstacle = make_body(type);
    obstacle.add<MagluntObstacleController>([&](MagluntObstacleController& it) {
        it.obstacleType = type;
        // Given to each type, though only the rock's tipping reads it. It must match the rock's
        // collider, or the pivot would miss the edge.
        it.size = vec3(rock_size);
    });
    return obstacle;
}

Object& make_item(MagluntItemType type) {
    // Both arrays are indexed by the type's number, so their order has to follow that of
    // MagluntItemType.
    const MeshPtr* const meshes[] = {&coin_mesh(), &bolt_mesh(), &magnet_mesh()};
    const char* const names[] = {"Coin", "LaserItem", "MagnetItem"};
    const auto number = static_cast<std::size_t>(type);
    Model& model = Model::make(names[number], *meshes[number]);
    model.rim = 0;
    model.glow = 0.35f;
    model.shadow = 0.8f;
    add_ball(model.object(), 1, true);
    model.object().add<MagluntItemController>([&](MagluntItemController& it) { it.itemType = type; });
    return model.object();
}

}  // namespace vt::hover_craft
