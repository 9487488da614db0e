// What stands where when a family sets out, and the entry that names the scene.

#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/ui/build.h"
#include "engine/physics/collider3.h"
#include "games/arcade/template/animals.h"
#include "games/arcade/trailkin/trailkin_figure.h"
#include "games/arcade/trailkin/trailkin_game_manager.h"
#include "games/arcade/trailkin/trailkin_session.h"
#include "hub/game.h"

namespace vt::trailkin {
void make_coin(vec3) {}
namespace {

// The sphere's middle is raised by its own radius, so it rests on the ground and reaches from
// height 0 to 0.6. Change both numbers together, or the body sinks in or floats.
void add_body(Object& animal) {
    animal.add<SphereCollider3>([](SphereCollider3& body) {
        body.radius = 0.3f;
        body.offset = {0, 0.3f, 0};
    });
}

// Figure, body and controller are put together inside build_asleep(), and the controller gets its
// voice in its set-up function.
Object& make_leader(const Family& family) {
    return build_asleep([&]() -> Object& {
        Object& mother = Object::make(family.mother_name);
        add_figure(mother, family.mother);
        add_body(mother);
        mother.add<TK_LeaderController>([&](TK_LeaderController& leader) { leader.voice = family.voice; });
        return mother;
    });
}

// Put together as the leader is, but found by its tag and without a voice.
Object& make_follower(const Family& family) {
    return build_asleep([&]() -> Object& {
        Object& young = Object::make(family.young_name);
        young.set_tag("Follower");
        add_figure(young, family.young);
        add_body(young);
        young.add<TK_FollowerController>();
        return young;
    });
}

/// Each manager has an object of its own: one that makes room for another takes its object along.
template <class Manager>
Manager& add_manager(Object& managers, const char* name, const std::function<void(Manager&)>& set_up = {}) {
    return Object::make(name, managers).add<Manager>(set_up);
}

void make_managers() {
    using namespace arcade;
    Object& managers = Object::make("Managers");
    add_manager<TK_ScoreManager>(managers, "Score");
    // This is the list of animals that the using directive brings in, not the object of that name
    // in build_scene().
    add_manager<TK_CoinManager>(managers, "Coins", [](TK_CoinManager& coins) { coins.shop = &animals; });
    add_manager<TK_SoundManager>(managers, "Sounds", [](TK_SoundManager& sounds) {
        sounds.background = "BGM_03";
        sounds.jump = {"TrailJump"};
        sounds.zippy = {"TrailLost"};
    });
    add_manager<TK_CharacterManager>(managers, "Characters", [](TK_CharacterManager& characters) {
        characters.shop = &animals;
        // The makers hold a reference to their family and are called after this loop is over, so
        // families() must hand out a list that lives on and doesn't move its elements. The order
        // counts as well: add_visitor() looks up families() with the index of the current
        // character, so entry 2 here has to be family 2 there.
        for (const Family& family : families())
            characters.characters.push_back({[&family]() -> Object& { return make_leader(family); },
                                             [&family]() -> Object& { return make_follower(family); }});
    });
}

// The lens is narrow, and what lies nearer than 1 or farther than 120 is cut off.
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

// Goes from the parts to the whole, as each step needs references from those before it: the
// builder goes into the environment manager, which goes into the session together with camera,
// input, animals and guide, and the session goes into the game manager.
void build_scene() {
    make_managers();
    Object& meadow = Object::make("Meadow");
    auto& builder = meadow.add<TK_EnvironmentChunkBuilder>([](TK_EnvironmentChunkBuilder& it) {
        it.measures.threshold = 0.45f;  // room for trees
        it.obstacleNoiseScale = 10;     // and not the same obstacle all along a piece
    });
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
    auto& game = Object::make("GameManager").add<TK_GameManager>([&](TK_GameManager& it) {
        it.gameSession = session;
        it.targetFrameRate = 60;
    });
    // Runs half a second later, when this function has long returned. That works because the
    // capture refers to the component itself and not to a local value.
    game.delay(0.5f, [&game] { game.StartGame(); });
}

// Hands over build_scene without calling it, so nothing is made until the scene is wanted.
const GameScene scene{"Trailkin", "A mother animal hops a way, and her young follow from memory", build_scene};

}  // namespace
}  // namespace vt::trailkin
