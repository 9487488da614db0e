// What stands where when a family sets out, and the entry that names the scene.

#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/ui/build.h"
#include "engine/physics/collider3.h"
#include "games/arcade/trailkin/trailkin_figure.h"
#include "games/arcade/trailkin/trailkin_managers.h"
#include "games/arcade/trailkin/trailkin_session.h"
#include "hub/game.h"

namespace vt::trailkin {
void play(Tone tone) { hub::play(tone == Tone::jump ? "Jump" : tone == Tone::zippy ? "Denied" : "Spring", 0.4f); }
void make_coin(vec3) {}
namespace {

Object& make_leader(const Family& family) {
    return build_asleep([&]() -> Object& {
        Object& mother = Object::make(family.mother_name);
        add_figure(mother, family.mother);
        mother.add<TK_LeaderController>();
        return mother;
    });
}

Object& make_follower(const Family& family) {
    return build_asleep([&]() -> Object& {
        Object& young = Object::make(family.young_name);
        young.set_tag("Follower");
        add_figure(young, family.young);
        young.add<SphereCollider3>([](SphereCollider3& body) {
            body.radius = 0.3f;
            body.offset = {0, 0.3f, 0};
        });
        young.add<TK_FollowerController>();
        return young;
    });
}

void make_managers() {
    Object& managers = Object::make("Managers");
    managers.add<TK_ScoreManager>();
    managers.add<TK_GameManager>();
    TK_CharacterManager& characters = managers.add<TK_CharacterManager>();
    for (const Family& family : families())
        characters.characters.push_back(
            {[&family]() -> Object& { return make_leader(family); }, [&family]() -> Object& { return make_follower(family); }});
}

GroupCamera& make_camera() {
    Object& rig = Object::make("Camera");
    rig.add<Environment>();
    rig.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 24;
        lens.near = 1;
        lens.far = 120;
    });
    return rig.add<GroupCamera>();
}

void build_scene() {
    make_managers();
    Object& meadow = Object::make("Meadow");
    auto& builder = meadow.add<TK_EnvironmentChunkBuilder>();
    auto& environment = meadow.add<TK_EnvironmentManager>([&](TK_EnvironmentManager& it) { it.chunkBuilder = builder; });
    GroupCamera& camera = make_camera();
    Object& animals = Object::make("Animals");
    auto& input = Object::make("Input").add<TK_InputHandler>([](TK_InputHandler& it) { it.swipeThresHold = 0.06f; });
    Object& screen = ui::canvas("Screen");
    auto& guide = Object::make("TurnGuide").add<TurnGuide>([&](TurnGuide& it) { it.canvas = screen; });
    auto& session = Object::make("Session").add<TK_GameSessionController>([&](TK_GameSessionController& it) {
        it.leaderCam = camera;
        it.inputHandler = input;
        it.environmentManager = environment;
        it.container = animals;
        it.guide = guide;
        it.leaderInitPosition = {3, 5};
        it.maxStepCount = 9;
    });
    session.delay(0.5f, [&session] { session.StartNewSession(); });
}

const GameScene scene{"Trailkin", "A mother animal hops a way, and her young follow from memory", build_scene};

}  // namespace
}  // namespace vt::trailkin
