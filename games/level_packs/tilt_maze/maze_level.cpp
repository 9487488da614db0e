/*
 * Builds the objects of a maze: a kinematic wheel that carries walls, hole and spikes, and a ball
 * that lies beside it under the same root, so that the ball is moved by physics and not by its
 * parent. make_level and make_showpiece share add_wheel and add_ball and differ in what they add:
 * the first gets steering, ball logic and an outer ring, the second a steady turn and cogs. Both
 * assemble everything inside build_asleep. The cogs take their angle from their driver in each
 * late frame, in a chain that begins at the wheel.
 */
#include "games/level_packs/tilt_maze/maze_level.h"

#include <cmath>

#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/physics/body2.h"
#include "engine/physics/collider2.h"
#include "engine/scene/time.h"
#include "games/level_packs/tilt_maze/ball_logic.h"
#include "games/level_packs/tilt_maze/level_rotate.h"
#include "hub/game.h"

namespace vt::tilt_maze {
namespace {

/// From the back to the front.
enum Order {
    // The values count up from here, so grip_order is -2. Two more layers fit after it before they
    // run into ball_order.
    cog_order = -9,
    wheel_order,
    halo_order,
    hole_order,
    spikes_order,
    edge_order,
    wall_order,
    grip_order,
    ball_order = 1,
    light_order,
    explosion_order
};

constexpr Color dark = Color::hex(0x14203c);
constexpr Color light = Color::hex(0xf7f9fd);
constexpr int wheel_teeth = 72;
constexpr float tooth_radius = 0.0625f;  // of a wheel, for each of its teeth

Sprite& add_picture(Object& object, const char* picture, float size, int order) {
    return add_sprite(object, hub::picture("tilt_maze", picture), size, order);
}

Object& make_at(const char* name, Object& parent, vec2 place) {
    Object& object = Object::make(name, parent);
    object.transform().set_local_position(vec3(place, 0));
    return object;
}

void draw_wall(Object& walls, const std::vector<vec2>& points, float width, Color color, int order) {
    Object::make("Line", walls).add<Line>([&](Line& line) {
        const bool closed = points.size() > 2 && glm::distance(points.front(), points.back()) < 1e-3f;
        // A closed wall repeats its first point at the end. The line joins its ends itself, so the
        // repeated point is left out.
        for (std::size_t i = closed ? 1 : 0; i < points.size(); ++i) line.points.emplace_back(points[i], 0);
        line.closed = closed;
        line.width = width;
        line.tint = color;
        line.order_in_layer = order;
    });
}

void add_walls(Object& level, const Maze& maze) {
    Object& walls = Object::make("Walls", level);
    for (const std::vector<vec2>& wall : maze.walls) {
        walls.add<EdgeCollider2>([&](EdgeCollider2& edge) {
            // The collider is the bare line, without width: touch_radius of the ball already
            // includes half a wall. The points stay as they are, with the repeated one that closes
            // a wall.
            edge.points = wall;
            edge.material = {.friction = 0};
        });
        draw_wall(walls, wall, wall_width + 0.09f, dark, edge_order);
        draw_wall(walls, wall, wall_width, light, wall_order);
    }
}

void add_spikes(Object& level, const Spikes& spikes) {
    Object& object = make_at("obstacle", level, spikes.foot);
    // The picture points up, so 90 degrees need no turn and 0 degrees need -90. The pivot at its
    // lower edge keeps the foot on the wall, and the trigger's middle lies half its height above
    // that.
    object.transform().set_local_degrees({0, 0, spikes.degrees - 90});
    Sprite& sprite = add_picture(object, "spikes", 0.66f, spikes_order);
    sprite.pivot = {0.5f, 0};
    add_trigger(object, spikes_reach, {0, spikes_reach.y / 2});
}

void add_hole(Object& level, vec2 place) {
    Object& hole = make_at("Hole", level, place);
    add_picture(hole, "hole", 0.62f, hole_order);
    add_trigger(hole, hole_reach);
}

/// Rings that run out from the hole call the eye.
class Halo : public Component {
  public:
    void on_frame() override {
        constexpr float seconds = 1.6f;
        // Runs from 0 to 1 every 1.6 s. Halfway, the ease gives 0.875, so the scale is about 1.46
        // of its way from 0.8 to 1.55, while the ring still has an alpha of 0.75.
        const float share = static_cast<float>(std::fmod(Time::now(), seconds)) / seconds;
        transform().set_local_scale(0.8f + 0.75f * ease::out_cubic(share));
        need<Sprite>().tint.a = 1 - share * share;
    }
};

Object& add_wheel(Object& root, const Maze& maze) {
    Object& level = Object::make("Level", root);
    level.add<Body2>().type = BodyType::kinematic;
    add_picture(level, "wheel", 9.6f, wheel_order);
    add_walls(level, maze);
    add_hole(level, maze.hole);
    for (const Spikes& spikes : maze.spikes) add_spikes(level, spikes);
    return level;
}

Object& add_ball(Object& root, vec2 place) {
    Object& ball = make_at("Ball", root, place);
    ball.add<Body2>([](Body2& body) {
        body.fast = true;
        body.turn_drag = 0.4f;
    });
    ball.add<CircleCollider2>([](CircleCollider2& circle) {
        // Larger than the ball looks: 0.27 against walls without width, where ball_radius is 0.2.
        circle.radius = touch_radius;
        circle.material = {.friction = 0, .bounce = bounce};
    });
    add_picture(ball, "ball", 2 * ball_radius + 0.08f, ball_order);
    add_picture(Object::make("Light", ball), "ball_light", 2 * ball_radius + 0.08f, light_order);
    return ball;
}

/// Bursts when it is shown.
class Burst : public Component {
  public:
    void on_enabled() override {
        const vec3 place = transform().position();
        throw_particles(place, 34,
                        {.life = {0.5f, 1.0f},
                         .speed = {1.5f, 6},
                         .size = {0.14f, 0.4f},
                         .colors = {Color::hex(0xffb81f), Color::hex(0xfff7df), Color::hex(0x1b1230)},
                         .gravity = {0, -9, 0},
                         .spin = {-300, 300}},
                        explosion_order);
        throw_particles(place, 1,
                        {.picture = hub::picture("tilt_maze", "halo"),
                         .life = 0.45f,
                         .speed = 0,
                         .size = 0.5f,
                         .end_size = 5,
                         .gravity = vec3(0)},
                        explosion_order);
    }
};

/// Follows what it meshes with, tooth by tooth.
class Cog : public Component {
  public:
    Ref<Object> driver;
    float ratio = 1;       // the driver's teeth to its own
    float direction = 0;   // from the driver, in degrees
    float half_tooth = 0;  // in degrees

    void on_late_frame() override {
        if (!driver) return;
        const float turn = driver->transform().degrees().z;
        // The cog's side that faces the driver is at direction + 180. The ratio turns it the other
        // way, faster if it has fewer teeth: 72 teeth on 20 make 3.6 degrees for each one of the
        // driver. Half a tooth more sets a gap against the driver's tooth, provided that the
        // pictures have a tooth at 0 degrees. With direction -38 and turn 0 this is 142 - 136.8 -
        // 9 = -3.8.
        transform().set_degrees({0, 0, direction + 180 + (direction - turn) * ratio - half_tooth});
    }
};

// Keeps the number of teeth with the object, so that a placed cog can drive the next.
struct Placed {
    Object& cog;
    int teeth;
};
Placed add_cog(const Placed& driver, int teeth, float direction) {
    const float angle = glm::radians(direction);
    // Radii grow with the teeth, which gives all cogs teeth of one size: 72 and 20 stand 92 *
    // 0.0625 = 5.75 apart. The new cog goes under the driver's parent, since as a child it would
    // be carried round.
    const float distance = static_cast<float>(driver.teeth + teeth) * tooth_radius;
    Object& object = Object::make("Cog", driver.cog.parent());
    object.transform().set_position(driver.cog.transform().position() +
                                    vec3(std::cos(angle), std::sin(angle), 0) * distance);
    const float width = 0.12f * static_cast<float>(teeth) + 0.48f;  // as it was drawn
    add_picture(object, ("cog_" + std::to_string(teeth)).c_str(), width, cog_order);
    object.add<Cog>([&](Cog& cog) {
        cog.driver = driver.cog;
        cog.ratio = static_cast<float>(driver.teeth) / static_cast<float>(teeth);
        cog.direction = direction;
        cog.half_tooth = 180.0f / static_cast<float>(teeth);
    });
    return {object, teeth};
}

/// Turns a wheel for show.
class SlowTurn : public Component {
  public:
    void on_fixed_step() override {
        // A full turn takes 15 seconds.
        constexpr float degrees_a_second = -24;
        need<Body2>().turn_to(transform().degrees().z + degrees_a_second * Time::step());
    }
};

}  // namespace

Object& make_level(const Maze& maze) {
    return build_asleep([&]() -> Object& {
        Object& root = Object::make("Maze");
        Object& level = add_wheel(root, maze);
        level.add<FindHoleLevelRotate>().steeringWheel = level;
        // The picture comes first, because Halo needs the Sprite on its object.
        add_picture(make_at("Halo", level, maze.hole), "halo", 0.62f, halo_order);
        level.at("Halo").add<Halo>();
        Object& ball = add_ball(root, maze.ball);
        ball.add<Rolling>();
        ball.add<FindHoleBallLogic>();
        Object& explosion = Object::make("Explosion", ball);
        explosion.add<Burst>();
        // Burst acts when it is enabled, so the object has to be inactive before the template
        // wakes. Showing it later sets off the explosion where the ball is.
        explosion.set_active(false);
        Object::make("LevelEndCollider", root).add<EdgeCollider2>([](EdgeCollider2& edge) {
            constexpr int points = 48;
            for (int i = 0; i < points; ++i) {
                const float angle = glm::radians(360.0f * static_cast<float>(i) / points);
                // The ring lies 0.4 outside the maze. Its straight sides come as near as 4.39, so
                // a ball with a touch radius of 0.27 meets it once its middle is about 4.12 from
                // the centre.
                edge.points.push_back(vec2(std::cos(angle), std::sin(angle)) * (Maze::radius + 0.4f));
            }
            edge.closed = true;
            edge.trigger = true;
        });
        return root;
    });
}

Object& make_showpiece(const Maze& maze) {
    return build_asleep([&]() -> Object& {
        Object& root = Object::make("Showpiece");
        Object& wheel = add_wheel(root, maze);
        wheel.add<SlowTurn>();
        add_cogs(wheel);
        // The hole and the spikes keep their triggers, but without FindHoleBallLogic on the ball
        // they have no effect on it.
        add_ball(root, maze.ball).add<Rolling>().heard = false;
        return root;
    });
}

void add_cogs(Object& wheel) {
    const Placed driver{wheel, wheel_teeth};
    // The directions 218 and -38 mirror each other, so both sides begin alike; the chains differ
    // from the second cog on.
    const Placed right = add_cog(add_cog(driver, 20, -38), 36, 25);
    add_cog(right, 28, 80);
    const Placed left = add_cog(add_cog(driver, 20, 218), 28, 158);
    add_cog(left, 20, 112);
}

Object& make_grip() {
    Object& grip = Object::make("Grip");
    // Starts fully transparent: it can't be seen until its alpha is raised.
    add_picture(grip, "grip", 0.42f, grip_order).tint.a = 0;
    return grip;
}

}  // namespace vt::tilt_maze
