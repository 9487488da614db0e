// What stands where when a family sets out, and the entry that names the scene.

#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "games/arcade_template/follow/figure.h"
#include "games/arcade_template/follow/game_manager.h"
#include "games/arcade_template/follow/session.h"
#include "games/arcade_template/follow/ui_manager.h"
#include "games/arcade_template/template/animals.h"
#include "hub/game.h"

namespace vt::follow {
namespace {

constexpr float portrait_size = 1.1f;

// The ball's centre is as high as its radius, so it just touches the ground.
void add_body(Object& animal) {
    animal.add<SphereCollider3>([](SphereCollider3& body) {
        body.radius = 0.3f;
        body.offset = {0, 0.3f, 0};
    });
}

// Her place and her environment are not set here: the session's own make_leader does that after it
// has put her into the container. She keeps only the address of the family, which therefore has to
// outlive her.
Object& make_leader(const Family& family) {
    return build_asleep([&]() -> Object& {
        Object& mother = Object::make(family.mother_name);
        add_figure(mother, family.mother());
        add_body(mother);
        mother.add<TK_LeaderController>([&](TK_LeaderController& leader) { leader.family = &family; });
        return mother;
    });
}

Object& make_follower(const Family& family) {
    return build_asleep([&]() -> Object& {
        Object& young = Object::make(family.young_name);
        // Sets the young apart from the mother, who gets no tag here.
        young.set_tag("Follower");
        add_figure(young, family.young());
        add_body(young);
        young.add<TK_FollowerController>();
        return young;
    });
}

/// A mother with two of her young, as they stand in the shop.
Object& make_portrait(const Family& family) {
    return build_asleep([&]() -> Object& {
        Object& portrait = Object::make(family.mother_name);
        const auto add = [&](const Animal& animal, vec3 place, float turn) {
            Object& each = Object::make("Animal", portrait);
            // Places grow by the same factor as the animals, so the gaps keep their proportion:
            // 0.62 becomes 0.682.
            each.transform().set_local_position(place * portrait_size);
            each.transform().set_local_degrees({0, turn, 0});
            each.transform().set_local_scale(portrait_size);
            add_figure(each, animal);
        };
        // The mother stands between her young and at least 0.55 away from them in z. They are
        // turned 15 degrees less and 18 degrees more than she is.
        add(family.mother(), {0, 0, 0.25f}, 180);
        add(family.young(), {-0.62f, 0, -0.3f}, 165);
        add(family.young(), {0.6f, 0, -0.35f}, 198);
        return portrait;
    });
}

void make_frame() {
    arcade_template::Contents<variant> contents{.shop = arcade_template::animals, .music = "BGM_03"};
    // The makers keep a reference to their family and may run after this loop, so families() has
    // to give a list that stays where it is.
    for (const Family& family : families()) {
        // Characters and portraits are added in the same pass, so the same index means the same
        // family in both lists.
        contents.characters.push_back({[&family]() -> Object& { return make_leader(family); },
                                       [&family]() -> Object& { return make_follower(family); }});
        contents.row.emplace_back([&family]() -> Object& { return make_portrait(family); });
    }
    add_frame<TK_UIManager>(contents);
}

// The lens and the group camera share one object, and the session steers the latter. What is to be
// seen has to lie between 1 and 120 units from the lens.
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

// A part is made before the one that refers to it: the builder before the environment, then
// camera, container, input and ring before the session, and the session before the game manager.
void build_scene() {
    make_frame();
    Object& meadow = Object::make("Meadow");
    auto& builder = meadow.add<TK_EnvironmentChunkBuilder>([](TK_EnvironmentChunkBuilder& it) {
        it.measures.threshold = 0.45f;  // room for trees
        it.obstacleNoiseScale = 10;     // and not the same obstacle all along a piece
    });
    auto& environment =
        meadow.add<TK_EnvironmentManager>([&](TK_EnvironmentManager& it) { it.chunkBuilder = builder; });
    GroupCamera& camera = make_camera();
    // An empty parent for the mother and the flock, which the session replaces under it at each
    // reset.
    Object& animals = Object::make("Animals");
    auto& input = Object::make("Input").add<TK_InputHandler>();
    auto& ring = Object::make("Turn").add<TurnRing>();
    auto& session = Object::make("Session").add<TK_GameSessionController>([&](TK_GameSessionController& it) {
        it.leaderCam = camera;
        it.inputHandler = input;
        it.environmentManager = environment;
        it.container = animals;
        it.turnRing = ring;
        // The young start one cell down from this one.
        it.leaderInitPosition = {4, 5};  // near the edge, for the title to stand clear of the ground
    });
    Object::make("GameManager").add<TK_GameManager>([&](TK_GameManager& it) {
        it.gameSession = session;
        it.targetFrameRate = 60;
    });
}

const GameScene scene{"Trailkin", "A mother animal hops a way, and her young follow from memory",
                      build_scene};

}  // namespace
}  // namespace vt::follow
