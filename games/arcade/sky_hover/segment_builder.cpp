/*
 * Builds the pieces of the track as trees of scene objects from the plain data of a SegmentPlan.
 * make_segment starts from the bare ground of make_empty_segment, adds an arch and scenery, sets
 * the obstacles in two rows, gives their list to one path controller for the whole segment, and
 * lays the coins last. Some obstacles also carry a controller of their own. Whatever is deadly
 * gets its hull and its tag from add_hull. The side walls must exist before the path controller is
 * added, because the one for moving walls looks them up by name.
 */
#include "games/arcade/sky_hover/segment_builder.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/model/model.h"
#include "engine/motion/easing.h"
#include "engine/physics/collider3.h"
#include "games/arcade/sky_hover/coin_controller.h"
#include "games/arcade/sky_hover/land.h"
#include "games/arcade/sky_hover/models.h"
#include "games/arcade/sky_hover/obstacle_controllers.h"
#include "games/arcade/sky_hover/path_controllers.h"

namespace vt::sky_hover {
namespace {

/// Clears when the camera, which flies behind the ship, comes so near that it would fill the picture.
struct ClearsBehindShip : Component {
    static constexpr float whole = 20, gone = 11;  // away from the camera

    void on_late_frame() override {
        // Height is left out of the distance, so a tall thing clears no later than a low one. A
        // spindle's rotor stands straight above its tower, so both fade together although each has
        // its own component.
        const vec3 away = transform().position() - Camera::main()->transform().position();
        need<Model>().tint.a = share_between(gone, whole, std::hypot(away.x, away.z));
    }
};

/// Makes a part deadly.
void add_hull(Object& part, vec3 size, vec3 middle) {
    // The tag belongs to the object and the box is added to it, so calling this twice gives one
    // object two hulls, as the rotor needs.
    part.set_tag("Finish");
    part.add<BoxCollider3>([&](BoxCollider3& box) {
        box.size = size;
        box.offset = middle;
    });
}

/// `size` is that of the hull, which stands on the ground: of pointed things the part that a ship can touch.
Object& make_solid(const char* name, const MeshPtr& mesh, vec3 size) {
    Model& model = Model::make(name, mesh);
    model.rim = 0;
    model.shadow = 0.8f;
    model.object().add<ClearsBehindShip>();
    // A zero size means no hull here, for a caller that adds its own. Otherwise the box is raised
    // by half its height to stand on the ground: a cone 6 high gets its middle at 3 and reaches
    // from 0 to 6.
    if (size != vec3(0)) add_hull(model.object(), size, {0, size.y / 2, 0});
    return model.object();
}

// The cube turns about its middle, so its hull is centred on the origin and the object is lifted
// by half an edge, here 4. make_segment must keep that lift when it places the cube.
Object& make_box() {
    Object& box = make_solid("Box", box_mesh(), vec3(0));
    add_hull(box, vec3(box_edge), vec3(0));
    box.transform().set_local_position({0, box_edge / 2, 0});
    return box;
}

Object& make_spindle() {
    Object& spindle = make_solid("Spindle", tower_mesh(), {0.8f, tower_height, 0.8f});
    Model& rotor = Model::make("Rotater", rotor_mesh(), &spindle, {0, tower_height, 0});
    rotor.rim = 0;
    rotor.object().add<ClearsBehindShip>();
    constexpr float across = 2 * rotor_radius, thick = 1.1f;
    // Two crossed bars stand in for the round rotor. As hulls of the rotor object they turn along
    // with it, while the tower's hull stays still.
    add_hull(rotor.object(), {across, thick, thick}, vec3(0));
    add_hull(rotor.object(), {thick, across, thick}, vec3(0));
    spindle.add<ZephraneSpindleController>().rotater = rotor.object();
    return spindle;
}

Object& make_obstacle(Obstacle kind) {
    switch (kind) {
        case Obstacle::cone:
            return make_solid("Cone", cone_mesh(), {3.8f, 6, 3.8f});
        case Obstacle::thorn: {
            Object& thorn = make_solid("Thorn", thorn_mesh(), {3.6f, 5, 3.6f});
            thorn.add<ZephraneThornController>();
            return thorn;
        }
        case Obstacle::wall: {
            Object& wall = make_solid("MovingWall", wall_mesh(), {5.6f, 5.6f, 1.8f});
            wall.add<ZephraneMovingWallController>();
            return wall;
        }
        case Obstacle::box:
            return make_box();
        case Obstacle::pyramid: {
            Object& pyramid = make_solid("Pyramid", pyramid_mesh(), {4.6f, 7, 4.6f});
            pyramid.add<ZephranePyramidController>();
            return pyramid;
        }
        case Obstacle::spindle:
            return make_spindle();
        case Obstacle::pine:
            return make_solid("Pine", pine_mesh(), {4, 14, 4});
        // Leaves the switch so that the function ends in a return whatever the value; the rock is
        // thus also the fallback.
        case Obstacle::rock:
            break;
    }
    return make_solid("Rock", rock_mesh(), {3.4f, 3, 3.4f});
}

// Works for any controller with an `obstacles` field. The list is complete by then, as
// make_segment fills both rows first.
template <class T>
T& add_controller(Object& segment, const std::vector<Ref<Object>>& obstacles) {
    return segment.add<T>([&](T& controller) { controller.obstacles = obstacles; });
}

void add_path_controller(Object& segment, const SegmentPlan& plan,
                         const std::vector<Ref<Object>>& obstacles) {
    switch (plan.kind) {
        case Obstacle::cone: {
            auto& cones = add_controller<ZephraneGrowingConesPathController>(segment, obstacles);
            cones.scalingUpLerpType = ZephraneLerpType::EaseOutQuad;
            cones.scalingDownLerpType = ZephraneLerpType::EaseInOutQuad;
            return;
        }
        case Obstacle::thorn:
            add_controller<ZephraneGrowingThornsPathController>(segment, obstacles).lerpTypes = {
                ZephraneLerpType::EaseOutQuad, ZephraneLerpType::EaseInOutCubic,
                ZephraneLerpType::EaseOutQuart};
            return;
        case Obstacle::wall: {
            auto& walls = add_controller<ZephraneMovingWallsPathController>(segment, obstacles);
            // Finds the walls by the names given in make_empty_segment; renaming them there breaks
            // this lookup.
            walls.leftWall = segment.at("LeftWall");
            walls.rightWall = segment.at("RightWall");
            return;
        }
        case Obstacle::box: {
            auto& boxes = add_controller<ZephraneRollingBoxsPathController>(segment, obstacles);
            boxes.edge = box_edge;
            // The direction follows from the plan's near row: four cubes roll right, three roll
            // left. Adding a fourth cube to a near row therefore also turns the rolling round.
            boxes.rotateDirection =
                plan.near.size() > 3 ? ZephraneRotateRirection::RIGHT : ZephraneRotateRirection::LEFT;
            return;
        }
        case Obstacle::pyramid:
            add_controller<ZephraneRotatingPyramidsPathController>(segment, obstacles);
            return;
        case Obstacle::spindle:
            add_controller<ZephraneSpindlesPathController>(segment, obstacles);
            return;
        case Obstacle::pine:
            add_controller<ZephraneStaticPinesPathController>(segment, obstacles);
            return;
        case Obstacle::rock:
            add_controller<ZephraneStaticRocksPathController>(segment, obstacles);
    }
}

void add_coins(Object& segment, const CoinLine& line) {
    // Coins go 9 further along z and `aside` further in x at each step. With x -24, first_z -36, 8
    // coins and aside 6, the last one lies at x 18 and z 27.
    for (int i = 0; i < line.count; ++i) {
        const auto step = static_cast<float>(i);
        Model& coin =
            Model::make("Coin", coin_mesh(), &segment,
                        {line.x + step * line.aside, flight_height, line.first_z + step * coin_distance});
        coin.rim = 0;
        coin.glow = 0.3f;
        coin.shadow = 0.7f;
        add_ball_trigger(coin.object(), 1.5f);
        coin.object().add<ZephraneCoinController>();
    }
}

}  // namespace

Object& make_empty_segment(int environment, const PaintPtr& ground) {
    Model& segment = Model::make("Segment", ground_mesh(environment));
    segment.paint = ground;
    segment.rim = 0;
    Model::make("Lanes", lanes_mesh(environment), &segment.object()).rim = 0;
    // The walls stand at x -100 and 100. Their names matter, as the controller for moving walls
    // asks for them.
    for (const auto& [name, side] : {std::pair("LeftWall", -1.0f), std::pair("RightWall", 1.0f)})
        Model::make(name, side_wall_mesh(), &segment.object(), {side * track_half_width, 0, 0}).rim = 0;
    Object& end = Object::make("End", segment.object());
    end.set_layer(track_end_layer);
    // A segment's origin is its middle, so the far end lies at z 125. The box there spans the full
    // 200 between the walls and is 40 high, so that it can't be missed.
    end.transform().set_local_position({0, 0, segment_depth / 2});
    end.add<BoxCollider3>([](BoxCollider3& box) { box.size = {2 * track_half_width, 40, 1}; });
    return segment.object();
}

Object& make_segment(const SegmentPlan& plan, int environment, const PaintPtr& ground) {
    Object& segment = make_empty_segment(environment, ground);
    Model::make("Arch", arch_mesh(environment), &segment);
    for (const float side : {-1.0f, 1.0f}) {
        Model& scenery =
            Model::make("Scenery", scenery_mesh(environment), &segment, {side * track_half_width, 0, 0});
        // A scale of -1 in x mirrors the left side, so one mesh serves both.
        scenery.transform().set_local_scale({side, 1, 1});
    }
    std::vector<Ref<Object>> obstacles;
    const auto add_row = [&](const std::vector<float>& places, float z) {
        for (const float x : places) {
            Object& obstacle = make_obstacle(plan.kind);
            obstacle.set_parent(&segment, false);
            // Moves the obstacle from where it is instead of setting its place, which keeps the
            // lift that make_box gave the cube.
            obstacle.transform().move({x, 0, z});
            obstacles.emplace_back(obstacle);
        }
    };
    // The rows lie at z -62.5 and 62.5. With segments 250 deep laid end to end, the next near row
    // is at 187.5, again 125 further on, so the rhythm runs on across the joint.
    add_row(plan.near, -row_distance / 2);
    add_row(plan.far, row_distance / 2);
    add_path_controller(segment, plan, obstacles);
    add_coins(segment, plan.coins);
    return segment;
}

}  // namespace vt::sky_hover
