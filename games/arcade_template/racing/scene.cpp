// What stands where on the endless road, and the entry that names the landscape object.

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/physics/body3.h"
#include "engine/physics/collider3.h"
#include "engine/scene/layers.h"
#include "engine/scene/time.h"
#include "games/arcade_template/racing/camera.h"
#include "games/arcade_template/racing/effects.h"
#include "games/arcade_template/racing/game_manager.h"
#include "games/arcade_template/racing/models.h"
#include "games/arcade_template/racing/player.h"
#include "games/arcade_template/racing/rules.h"
#include "games/arcade_template/racing/traffic.h"
#include "games/arcade_template/racing/ui_manager.h"
#include "games/common/models.h"
#include "hub/game.h"

namespace vt::racing {
namespace {

// The rows go with player_cars by position: the fourth, JET RACER, is the racer. A new car needs
// an entry at the same place in both.
const Shop garage(arcade_template::shop_table(
    variant, {{"HATCHBACK"}, {"ROADSTER", 40}, {"HOT ROD", 120}, {"JET RACER", 300}}));

// An empty object that marks a place on a tile. As a child of the tile it moves along with it, and
// its tag tells what belongs there.
Object& point(Object& path, const char* tag, vec3 place) {
    Object& point = Object::make(tag, path);
    point.set_tag(tag);
    point.transform().set_local_position(place);
    return point;
}

Object& make_path(int look) {
    Object& path = Object::make("Path");
    Model::make("Road", road_mesh(look), &path);
    // The steps are whole numbers, which a float holds exactly, so the last lane at 8 is not
    // missed: this makes five points.
    for (float lane = -outer_lane; lane <= outer_lane; lane += lane_width) point(path, "Path", {lane, 0, 0});
    const float barrier = road_plan(look).width() / 2, land = barrier + 7;
    point(path, "LeftLand", {-land, -2, 0});
    point(path, "RightLand", {land, -2, 0});
    point(path, "LeftBarrier", {-barrier, 0, 0});
    point(path, "RightBarrier", {barrier, 0, 0});
    return path;
}

/// No two islets lie alike, though they stand in rows.
Object& make_islet(MakeSolid make) {
    Object& islet = Object::make("Islet");
    islet.set_tag("TreeAndRock");
    // The shift goes to the look inside and not to the islet, whose own position stays free for
    // whoever places it.
    const vec3 aside(Random::real(-2, 2), Random::real(-1.5f, 1), Random::real(-6, 6));
    Model& look = Model::make("Look", mesh_of(make), &islet, aside);
    look.transform().set_local_degrees({0, Random::real(0, 360), 0});
    look.transform().set_local_scale(Random::real(0.85f, 1.15f));
    return islet;
}

Object& make_lamp(float turn) {
    Object& post = Object::make("Lamp");
    // Sunk by 0.5 so that its foot does not hang in the air. The turn is 0 on the left and 180 on
    // the right, which points both lights at the road.
    Model::make("Look", mesh_of(lamp), &post, {0, -0.5f, 0}).transform().set_local_degrees({0, turn, 0});
    return post;
}

Object& make_gold() {
    Model& coin = Model::make("Gold", mesh_of(models::coin));
    coin.shadow = 1;
    coin.glow = 0.35f;
    coin.object().set_tag("Gold");
    coin.object().set_layer(layers::ignore_rays);
    coin.transform().set_local_scale(4);
    // A trigger and not a solid, so the car drives through the coin; the player then knows it by
    // its tag.
    add_ball_trigger(coin.object(), 0.4f);
    coin.object().add<BKL_CoinController>();
    return coin.object();
}

Object& make_player(Object& landscape) {
    Object& player = Object::make("Player", landscape);
    player.set_tag("Player");
    player.transform().set_local_position({0, 0.9f, 0});
    // Axis 2 lays the capsule along z, so its height is the car's length. The player's back_out_of
    // counts on that when it works out the distance to another car.
    player.add<CapsuleCollider3>([](CapsuleCollider3& solid) {
        solid.radius = 0.7f;
        solid.height = 4.8f;
        solid.axis = 2;
    });
    player.add<Body3>([](Body3& body) {
        body.mass = 40;
        body.fast = true;
        // Without movement in y and without turning, the car keeps its height of 0.9 and stays
        // upright in small bumps. A crash sets all of these free.
        body.moves_along = {true, false, true};
        body.turns_about = {false, false, false};
    });
    return player;
}

/// The road, and walls at its edges that keep a wreck on it.
void make_ground(Object& landscape) {
    // Any look would do, as all of them have the same width.
    const float edge = road_plan(0).width() / 2;
    const auto add = [&](const char* name, vec3 place, float turn) {
        Object& ground = Object::make(name, landscape);
        ground.set_layer(layers::ignore_rays);
        ground.transform().set_local_position(place);
        // The walls are the same collider as the ground, tilted about z. A turn of -90 points the
        // left one's upper side to the right, and 90 points the right one's to the left, so both
        // face the road.
        ground.transform().set_local_degrees({0, 0, turn});
        ground.add<GroundCollider3>();
    };
    add("Ground", {0, 0, 0}, 0);
    add("LeftWall", {-edge, 0, 0}, -90);
    add("RightWall", {edge, 0, 0}, 90);
}

/// The road winds softly, as far as one sees.
struct Winding : Component {
    void on_frame() override {
        const auto now = static_cast<float>(Time::now());
        // The two waves take about 27 and 37 seconds, so the bends do not repeat soon. The offset
        // of -0.0001 makes the vertical bend mostly negative: it runs from -0.00026 to 0.00006.
        // The component needs an Environment on the same object, which make_camera adds before it.
        need<Environment>().bend = {0.0007f * std::sin(now * 0.23f),
                                    0.00016f * std::sin(now * 0.17f + 2) - 0.0001f};
    }
};

BKL_CameraController& make_camera(Object& landscape, Object& player) {
    Object& eye = Object::make("Camera", landscape);
    eye.transform().set_local_position({0, 7, -16});
    eye.transform().set_local_degrees({5, 0, 0});
    eye.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.far = 400;
    });
    eye.add<Environment>([](Environment& air) {
        air.sun_from = {0.25f, 0.87f, -0.43f};
        // The fog is complete at 215, well before the lens ends at 400, so the far end of what is
        // drawn does not show as a hard edge.
        air.fog_start = 140;
        air.fog_end = 215;
    });
    eye.add<Winding>();
    return eye.add<BKL_CameraController>([&](BKL_CameraController& it) { it.player = player; });
}

Object& make_look(MakeSolid car) {
    Model& look = Model::make("Car", mesh_of(car));
    look.shadow = 1;
    return look.object();
}

/// As it stands in the shop's row: seen from ahead, a little from the side.
Object& make_portrait(MakeSolid car) {
    Object& portrait = Object::make("Portrait");
    Object& look = make_look(car);
    // The look is turned and scaled inside a parent of its own, so the shop's row can place the
    // portrait without undoing either.
    look.set_parent(&portrait, false);
    look.transform().set_local_scale(0.54f);
    look.transform().set_local_degrees({0, 145, 0});
    return portrait;
}

/// Makes an object of each plan, whenever it is asked for.
template <class Plan, std::size_t count>
std::vector<std::function<Object&()>> makers(const std::array<Plan, count>& plans, auto make) {
    std::vector<std::function<Object&()>> all;
    // The plan is copied into the function, which outlives the loop. The written return type is
    // needed: without it the lambda would return a copy of the object and not a reference.
    for (const Plan& plan : plans) all.emplace_back([plan, make]() -> Object& { return make(plan); });
    return all;
}

BKL_UIManager& make_frame(Object& landscape) {
    arcade_template::Contents<variant> contents{.shop = garage, .music = "BGM_07", .parent = &landscape};
    contents.characters_title = "选择赛车";
    // Both lists come from the same array, so a place in the row and the car one then drives
    // belong together.
    contents.characters = makers(player_cars, make_look);
    contents.row = makers(player_cars, make_portrait);
    return add_frame<BKL_UIManager>(contents);
}

Object& build_landscape() {
    Object& landscape = Object::make("Brakkle");
    BKL_UIManager& screens = make_frame(landscape);
    make_ground(landscape);
    Object& player = make_player(landscape);
    auto& streaks = Object::make("Streaks", landscape).add<Streaks>([&](Streaks& it) { it.player = player; });
    BKL_CameraController& camera = make_camera(landscape, player);
    auto& car = player.add<BKL_PlayerController>([&](BKL_PlayerController& it) {
        it.cameraController = camera;
        it.particle = streaks;
    });
    // These functions hold a reference to the car, so it has to live as long as the screens do;
    // both are made under the landscape.
    screens.currentSpeed = [&car] { return car.currentSpeed(); };
    screens.TurnLeftButton = [&car] { car.TurnLeftButton(); };
    screens.TurnRightButton = [&car] { car.TurnRightButton(); };
    screens.TurnSpeedButton = [&car] { car.TurnSpeedButton(); };

    // Drawn once for the whole landscape, so that the first tile and all later ones match. The
    // maker of tiles copies it, because it is called long after this function has returned.
    const int look = Random::range(0, road_looks);
    Object& first = make_path(look);
    first.set_parent(&landscape);
    Object::make("GameManager", landscape).add<BKL_GameManager>([&](BKL_GameManager& game) {
        game.targetFrameRate = 60;
        // The player's follow_pointer compares shares of the screen, so these replace the larger
        // defaults: 0.06 is 60 pixels on a screen 1000 wide, and 0.1 is a tenth of the height.
        game.horizontalThresholdSwipe = 0.06f;
        game.verticalThresholdSwipe = 0.1f;
        game.playerController = car;
        game.firstPath = first;
        game.pathPrefab = [look]() -> Object& { return make_path(look); };
        game.leftLampPrefab = []() -> Object& { return make_lamp(0); };
        game.rightLampPrefab = []() -> Object& { return make_lamp(180); };
        game.goldPrefab = make_gold;
        game.treeAndRockArray = makers(islets, make_islet);
        game.carArray = makers(traffic_cars, make_traffic_car);
    });
    return landscape;
}

const GameLandscape entry{"Brakkle_Landscape", "A car races through traffic on an endless road",
                          build_landscape};

}  // namespace
}  // namespace vt::racing
