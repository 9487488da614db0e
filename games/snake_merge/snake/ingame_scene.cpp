// The run of the growing snake: what stands where when it sets out.
#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/physics/collider3.h"
#include "engine/scene/random.h"
#include "games/common/surfaces.h"
#include "games/snake_merge/snake/effects.h"
#include "games/snake_merge/snake/ingame_view.h"
#include "games/snake_merge/snake/landscapes.h"
#include "games/snake_merge/snake/palette.h"
#include "games/snake_merge/snake/player_controller.h"
#include "games/snake_merge/snake/pool_manager.h"
#include "games/snake_merge/snake/scene_loader.h"
#include "games/snake_merge/snake/services.h"
#include "games/snake_merge/snake/skins.h"
#include "games/snake_merge/snake/things.h"
#include "games/snake_merge/snake/track.h"
#include "hub/game.h"

namespace vt::snake {
namespace {

constexpr float head_height = 0.5f;

// Camera and clean-up zone hang on one rig and so move together. From 12 up and 9 back, a tilt of
// 34 degrees meets the ground about 8.8 ahead of the origin, where the head starts.
K_V_CameraController& add_camera_rig() {
    Object& rig = Object::make("CameraRig");
    rig.transform().set_local_position({0, 12, -9});
    Object& eye = Object::make("Camera", rig);
    eye.transform().set_local_degrees({34, 0, 0});
    eye.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 66;
        lens.near = 0.5f;
        lens.far = 200;
    });
    eye.add<Environment>([](Environment& air) {
        air.fog_start = 75;
        air.fog_end = 125;
    });
    // What it reaches lies behind the lower edge of the screen.
    Object& zone = Object::make("CleanUp", rig);
    zone.set_tag("Respawn");
    zone.set_layer(track_layers::clean_up);
    // Centred 36 behind the rig, so at z = -45 to begin with, and it follows the rig from there.
    add_trigger(zone, {200, 40, 40}, {0, 0, -36});
    return rig.add<K_V_CameraController>();
}

void add_head(K_V_CameraController& camera) {
    const Link& worn = chosen_skin().head;
    // Has no parent: the head moves by itself and the rig is told about it. The two refer to each
    // other, the player through camera and the rig through head.
    Model& head = Model::make("Snake", worn.mesh, nullptr, {0, head_height, 0});
    head.rim = 0;
    Object& object = head.object();
    object.set_tag("Player");
    object.set_layer(track_layers::snake);
    add_ball_trigger(object, 0.55f);
    Object& count = Object::make("Count", object);
    count.transform().set_local_position({0, 0.9f, -1.7f});  // over its neck: the number ahead stays in view
    object.add<K_V_BodyPartController>([&](K_V_BodyPartController& it) { it.shieldMesh = worn.shield; });
    object.add<K_V_PlayerController>([&](K_V_PlayerController& it) {
        it.textMesh = add_text(count, 0.95f, Color::white, ink);
        it.camera = camera;
    });
    camera.head = object;
}

/// On the banks beside the track something drifts: one of the pictures in one of four directions, a quarter
/// of it a second.
void add_banks(Object& rig) {
    Model& banks = Model::make("Banks", bank_mesh());
    banks.rim = 0;
    banks.tint = chosen_environment().bank;
    banks.object().add<Repeating>([&](Repeating& it) {
        // Repeats along z only, so the banks keep their place to the left and right of the track.
        // The length is that of the drift, which is their child, so the two patterns stay in step.
        it.period = {0, 0, drift_period.z};
        it.around = rig;
    });
    Model& drift = Model::make("Drift", drift_mesh(Random::range(0, drift_pictures)), &banks.object());
    drift.rim = 0;
    // Static, so the lambda below can use it without a capture.
    static constexpr std::array<vec3, 4> directions{vec3(1, 0, 0), vec3(-1, 0, 0), vec3(0, 0, 1),
                                                    vec3(0, 0, -1)};
    drift.object().add<Repeating>([](Repeating& it) {
        it.period = drift_period;
        // The product goes axis by axis, so each direction uses the period of its own axis and
        // covers it in 4 seconds.
        it.speed = Random::pick(directions) * drift_period * 0.25f;
    });
}

void add_bird(Object& rig) {
    // Hangs on the rig and so keeps its place in view: 13 to the side, 20 ahead, and at a height
    // of 12 - 6 = 6. The first mesh is taken here, so the list can't be empty.
    Model& bird = Model::make("Bird", bird_meshes().front(), &rig, {13, -6, 20});
    bird.transform().set_local_scale(1.6f);
    bird.object().add<K_V_MeshLooper>([](K_V_MeshLooper& it) { it.meshs = bird_meshes(); });
}

// The order matters: the layers are arranged before objects are put on them, and the rig exists
// before the head, banks and bird that need it. The pools and the view have to be there when the
// manager starts, as it shows the view and lays tiles at once.
void build_run() {
    track_layers::arrange();
    add_services();
    Object::make("Pools").add<K_V_PoolManager>();
    Object::make("Effects").add<K_V_EffectManager>();
    K_V_CameraController& camera = add_camera_rig();
    add_head(camera);
    add_banks(camera.object());
    add_bird(camera.object());
    add_ingame_view();
    Object::make("IngameManager").add<K_V_IngameManager>();
}

const GameScene ingame{ingame_scene, "The growing snake runs its track", build_run};

}  // namespace
}  // namespace vt::snake
