// A floating island with a little railway: how a 3D scene is built, lit and moved. Its own models are in
// models.cpp.
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/common/models.h"
#include "hub/moving_pattern.h"
#include "tests/demos/demo_3d/models.h"

namespace vt::demo_3d {
namespace {

// The poses below that depend on this clock are computed from the absolute time, so skipped or
// long frames leave no lasting error.
float seconds_now() {
    return static_cast<float>(Time::now());
}

/// Looks at the island and swings slowly around it.
struct Onlooker : Component {
    void on_frame() override {
        // Must come before the position, which is derived from forward(): the camera backs off 18
        // units from (0, -0.3, 0) along the direction it has just been given.
        transform().set_local_degrees({20, std::sin(seconds_now() * 0.25f) * 16, 0});
        transform().set_local_position(vec3(0, -0.3f, 0) - transform().forward() * 18.0f);
    }
};

// Adds a turn each frame at a separate rate for each axis, scaled by the frame's length. The
// default goes round y in 4 seconds; the sails use z instead.
struct Spinning : Component {
    vec3 degrees_a_second{0, 90, 0};
    void on_frame() override { transform().turn(degrees_a_second * Time::step()); }
};

/// Rises and sinks.
struct Floating : Component {
    float height = 0.1f;
    float pace = 1;
    float phase = 0;
    vec3 rest{0};
    // Taken once, before on_frame starts to overwrite the position, so the lift is not added on
    // top of earlier lifts.
    void on_started() override { rest = transform().local_position(); }
    void on_frame() override {
        const float lift = std::sin(seconds_now() * pace + phase) * height;
        transform().set_local_position(rest + vec3(0, lift, 0));
    }
};

/// Runs along the round track, `behind` units after the engine.
struct OnTrack : Component {
    // Shared by all cars, so the gaps between them cannot drift; behind is what sets one car apart
    // from another.
    static constexpr float speed = 1.3f;
    float behind = 0;
    void on_frame() override {
        // Arc length over radius: 1.38 units behind is 1.38 / 3.7 = 0.37 radians. The starting
        // position given to the car is overwritten from here on.
        const float angle = (seconds_now() * speed - behind) / track_radius;
        transform().set_local_position(
            {std::cos(angle) * track_radius, 0.12f, std::sin(angle) * track_radius});
        transform().set_local_degrees({0, -glm::degrees(angle), 0});
    }
};

/// Rises, grows and fades, again and again.
struct Smoke : Component {
    float phase = 0;
    vec3 rest{0};
    void on_started() override { rest = transform().local_position(); }
    void on_frame() override {
        // Each cycle lasts 2 seconds. Opacity falls from 0.8 to 0 over it, so the puff is
        // invisible when age drops back to 0.
        const float age = glm::fract(seconds_now() * 0.5f + phase);
        transform().set_local_position(rest + vec3(0, age * 0.9f, -age * age * 0.8f));
        transform().set_local_scale(0.35f + age);
        need<Model>().tint = Color::white.with_alpha(0.8f * (1 - age));
    }
};

/// Puts a model on the island's ground, or above it.
Model& place(Object& island, const char* name, const MeshPtr& mesh, vec3 position, float turn = 0,
             float size = 1) {
    // Position is a copy, so the caller's value is untouched. Its y means height above the ground:
    // a model at y = 0 on top of the hill ends up at about 0.55.
    position.y += ground_height(position);
    Model& model = Model::make(name, mesh, &island, position);
    model.transform().set_local_degrees({0, turn, 0});
    model.transform().set_local_scale(size);
    model.shadow = 1;
    return model;
}

void add_buildings(Object& island) {
    place(island, "House", house().mesh(), {-1, 0, 0.9f}, 20);
    place(island, "Mill", mill().mesh(), {1.3f, 0, 1.2f}, -10);
    // The ground below this point adds about 0.43, so the hub comes to about 1.68. The shadow set
    // by place is changed afterwards through the returned Model.
    Model& turning = place(island, "Sails", sails().mesh(), {1.22f, 1.25f, 0.76f}, -10);
    turning.shadow = 0;
    turning.object().add<Spinning>([](Spinning& wind) { wind.degrees_a_second = {0, 0, -40}; });

    place(island, "Pond", pond().mesh(), {0.9f, 0, -1.1f}, 10, 1.15f).shadow = 0;
    place(island, "Boat", boat().mesh(), {0.85f, 0.04f, -1.1f}, 15).object().add<Floating>([](Floating& it) {
        it.height = 0.025f;
        it.pace = 2;
    });
}

/// Copies of a model, each turned and sized a little differently.
void scatter(Object& island, const char* name, const MeshPtr& mesh, std::initializer_list<vec3> places) {
    // Starts again with each call, so the first copy of every model gets the same turn of 77
    // degrees and a size of about 1.1, as sin(77) is nearly 1. Sizes stay between 0.8 and 1.1.
    float variety = 0;
    for (const vec3 position : places) {
        variety += 77;
        place(island, name, mesh, position, variety, 0.95f + 0.15f * std::sin(variety));
    }
}

void add_plants(Object& island) {
    scatter(island, "Tree", mesh_of(models::round_tree),
            {{-2.3f, 0, 0.1f},
             {-0.3f, 0, -2.1f},
             {2.5f, 0, -0.1f},
             {-2, 0, -1.9f},
             {-4.6f, 0, 0.6f},
             {4.5f, 0, -1}});
    scatter(island, "Fir", mesh_of(models::fir_tree),
            {{0.2f, 0, 2.5f},
             {-0.7f, 0, 2.6f},
             {-2.1f, 0, 1.7f},
             {2.2f, 0, 2},
             {0.3f, 0, 1.7f},
             {-3.2f, 0, 3.3f},
             {3.1f, 0, 3.3f},
             {0.5f, 0, 4.5f}});
    scatter(island, "Rocks", mesh_of(models::rocks), {{-2.5f, 0, -3.7f}, {3.6f, 0, -3}, {-0.7f, 0, -1}});
    // The flower model takes a colour, so each colour needs a mesh of its own, shared by the three
    // clumps in its list.
    scatter(island, "Pink flowers", models::flowers(Color::hex(0xff8fb3)).mesh(),
            {{-0.3f, 0, -2.9f}, {-1.2f, 0, -4.35f}, {-3.3f, 0, -3.2f}});
    scatter(island, "Yellow flowers", models::flowers(Color::hex(0xffe27a)).mesh(),
            {{1.9f, 0, -2.5f}, {2.3f, 0, -3.9f}, {2.6f, 0, -1.2f}});
    scatter(island, "White flowers", models::flowers(Color::white).mesh(),
            {{-2.4f, 0, -1.3f}, {0.9f, 0, -4.5f}, {0.6f, 0, 0.3f}});
}

void add_train(Object& island) {
    // The return type is written out because a lambda would otherwise return the Object by value,
    // and the smoke has to be attached to the car itself.
    const auto add_car = [&](const char* name, const Solid& solid, float behind) -> Object& {
        Object& car = place(island, name, solid.mesh(), {}, 0, 1.3f).object();
        car.add<OnTrack>([&](OnTrack& ride) { ride.behind = behind; });
        return car;
    };
    Object& engine = add_car("Locomotive", locomotive(), 0);
    // Measured from the engine, not from the car in front. With the frames at 1.3 times their
    // size, both gaps come to about 0.18.
    add_car("Blue wagon", wagon(Color::hex(0x3f8fd6)), 1.38f);
    add_car("Green wagon", wagon(Color::hex(0x49b584)), 2.6f);

    const MeshPtr puff = solids::ball(0.16f, 1).glossy(0).mesh();
    // Made directly, without place, because the position is an offset in the engine's space and
    // not a spot on the ground. The phases are 0.2 apart, so a puff starts every 0.4 seconds.
    for (const float phase : {0.0f, 0.2f, 0.4f, 0.6f, 0.8f})
        Model::make("Smoke", puff, &engine, {0, 0.92f, 0.36f}).object().add<Smoke>([&](Smoke& it) {
            it.phase = phase;
        });
}

void add_coins(Object& island) {
    const MeshPtr gold = mesh_of(models::coin);
    for (int i = 0; i < 9; ++i) {
        // Nine coins at 40 degrees fill the circle. Half of that angle serves as each coin's first
        // turn, so they do not all show the same side at once.
        const float degrees = 40 * static_cast<float>(i), angle = glm::radians(degrees);
        const vec3 position(std::cos(angle) * track_radius, 1.35f, std::sin(angle) * track_radius);
        Object& object = place(island, "Coin", gold, position, degrees / 2, 1.1f).object();
        object.add<Spinning>();
        object.add<Floating>([&](Floating& it) {
            it.phase = angle * 2;
            it.pace = 2;
        });
    }
}

void add_clouds() {
    const MeshPtr white = mesh_of(models::cloud);
    // The clouds have no parent and their heights are not counted from the ground; two hang below
    // the island.
    for (const vec3 position :
         {vec3(-4.8f, 2.6f, 2), vec3(4.6f, 3.2f, 3), vec3(5.6f, -1.6f, -1), vec3(-5.6f, -2, 0)})
        Model::make("Cloud", white, nullptr, position).object().add<Floating>([&](Floating& it) {
            it.phase = position.x;
            it.height = 0.2f;
            it.pace = 0.7f;
        });
}

void build_scene() {
    Object::make("Pattern").add<BackgroundRunning>();
    Object& camera = Object::make("Camera");
    camera.add<Onlooker>();
    camera.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 30;
    });

    // The ground is itself the parent of what stands on it, so it has to exist before the add
    // functions run.
    Object& island_object = Model::make("Island", (island() + railway()).mesh()).object();
    // The function that shaped the hill in the mesh is passed on here, and place uses it too, so
    // the three agree.
    island_object.add<Environment>([](Environment& air) { air.ground_height = ground_height; });
    add_buildings(island_object);
    add_plants(island_object);
    add_train(island_object);
    add_coins(island_object);
    add_clouds();
}

// Constructing this constant passes on the name and the builder; the scene's objects are made when
// build_scene is called.
const SceneEntry entry{"Demo3D", build_scene};

}  // namespace
}  // namespace vt::demo_3d
