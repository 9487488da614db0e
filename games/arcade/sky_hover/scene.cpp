// What stands where in the flight, and the entries that name both scenes.
#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/model/environment.h"
#include "engine/motion/animator.h"
#include "engine/physics/collider3.h"
#include "engine/physics/query.h"
#include "games/arcade/sky_hover/camera_controller.h"
#include "games/arcade/sky_hover/game_manager.h"
#include "games/arcade/sky_hover/land.h"
#include "games/arcade/sky_hover/object_resetter.h"
#include "games/arcade/sky_hover/player_controller.h"
#include "games/arcade/sky_hover/segment_builder.h"
#include "games/arcade/sky_hover/ship_selection.h"
#include "games/arcade/sky_hover/ships.h"
#include "games/arcade/sky_hover/ui_manager.h"
#include "games/common/surfaces.h"
#include "hub/game.h"

namespace vt::sky_hover {
namespace {

constexpr float first_path_end = 190;  // ahead of the ship: it is gone when the ship has come that far
const Color ground_colors[] = {Color::hex(0x4583d4), Color::hex(0x965ac4), Color::hex(0x31938c)};

const ParticleLook blast{.life = {0.5f, 1.2f},
                         .speed = {8, 34},
                         .size = {1, 3.2f},
                         .end_size = 1.5f,
                         .colors = {Color::white, Color::hex(0xffe9a0), Color::hex(0xffc04a),
                                    Color::hex(0xff8f3d), Color::hex(0x5a6070)},
                         .area = {5, 1.5f, 4},
                         .gravity = {0, 5, -40},  // away from what the ship hit, so that it doesn't hide them
                         .drag = 2.5f,
                         .deep = true};
const ParticleLook glitter{.life = {0.35f, 0.7f},
                           .speed = {14, 28},
                           .size = {0.6f, 1.5f},
                           .end_size = 0.5f,
                           .colors = {Color::hex(0xffd23f), Color::hex(0xffe9a0), Color::white},
                           .gravity = {0, 6, -30},  // past the ship, which would hide them
                           .drag = 3.5f,
                           .deep = true};

Object& make_particles(const char* name, const ParticleLook& look) {
    Object& object = Object::make(name);
    object.add<Particles>([&](Particles& particles) {
        particles.look = look;
        particles.order_in_layer = 50;
    });
    return object;
}

Object& make_trail(const char* name, Object& ship) {
    Object& object = Object::make(name, ship);
    object.add<Trail>([](Trail& trail) {
        trail.seconds = 0.26f;
        trail.width = 1.1f;
        trail.tint = Color::hex(0xa9f0ff, 0.8f);
    });
    // Shared by the flames of both trails. It starts and ends with a length of 1, so it repeats
    // without a jump.
    static const auto flicker = std::make_shared<const Clip>(
        Clip(0.2f, true)
            .value({{0, 1}, {0.06f, 1.3f}, {0.1f, 0.9f}, {0.15f, 1.15f}, {0.2f, 1}},
                   [](Object& flame, float length) {
                       // Only the length along z changes; the flame keeps its thickness.
                       flame.transform().set_local_scale({1, 1, length});
                   }));
    // A child of the trail, so it moves along when PlayerPrepare places the trail for the chosen
    // ship.
    Model& flame = Model::make("Flame", flame_mesh(), &object);
    flame.rim = 0;
    flame.object().add<Animator>().state("Flicker", flicker).start_in("Flicker");
    return object;
}

/// Behind the ship: near enough that the track always reaches out of sight, and so long that no segment's end
/// is missed between two frames.
void make_recycler(Object& ship) {
    constexpr float nearest = 60, farthest = 100;
    Object& recycler = Object::make("Recycler", ship);
    recycler.set_layer(recycler_layer);
    // Reaches from 60 to 100 behind the ship. At the top speed of 200 a segment's end needs 0.2 s
    // to pass through these 40 units, so it is met unless a frame takes longer than that.
    add_trigger(recycler, {4, 4, farthest - nearest}, {0, 0, -(nearest + farthest) / 2});
    recycler.add<ZephraneObjectResetter>();
    // Leaves one pair for these two layers: track ends meet the recycler and nothing else, and the
    // recycler meets only track ends. The ship therefore never gets a contact from a track end.
    for (int layer = 0; layer < 32; ++layer) {
        if (layer != recycler_layer) LayerPairs::ignore(track_end_layer, layer);
        if (layer != track_end_layer) LayerPairs::ignore(recycler_layer, layer);
    }
}

/// Lies still under the ship, or hangs in the air around it, without end.
Model& make_endless(const char* name, const MeshPtr& mesh, float period, Object& ship) {
    Model& model = Model::make(name, mesh);
    model.rim = 0;
    model.object().add<Repeating>([&](Repeating& it) {
        // Repeats along z alone, the way the ship flies.
        it.period = {0, 0, period};
        it.around = ship;
    });
    return model;
}

Object& make_ship() {
    Object& ship = Object::make("Ship");
    ship.set_tag("Player");
    ship.transform().set_local_position({0, flight_height, 0});
    // Neither the model nor the hull below gets a mesh here; PlayerPrepare gives both the one of
    // the chosen ship.
    ship.add<Model>([](Model& model) {
        model.rim = 0;
        model.glow = 0.35f;
        model.shadow = 1;
    });
    ship.add<MeshCollider3>([](MeshCollider3& hull) { hull.trigger = true; });
    // These references have to be filled before the game's first state change, since PlayerPrepare
    // uses the trails, the wind and the blast without a check.
    ship.add<ZephranePlayerController>([&](ZephranePlayerController& it) {
        it.lefTrail = make_trail("lefTrail", ship);
        it.rightTrail = make_trail("rightTrail", ship);
        // Not a child of the ship: it follows through Repeating, so it doesn't lean when the ship
        // does.
        it.wind = make_endless("Wind", wind_mesh(), wind_period, ship).object();
        it.playerExplode = make_particles("playerExplode", blast);
    });
    // A child of the ship, so it keeps its distance behind without code of its own.
    make_recycler(ship);
    return ship;
}

void make_camera() {
    Object& rig = Object::make("Camera");
    // 5 above the ship and 20 behind it, looking along the flight.
    rig.transform().set_local_position({0, flight_height + 5, -20});
    rig.add<Environment>([](Environment& air) {
        // The fog is complete at 700, before the camera's far limit of 800 cuts things off.
        air.fog_start = 520;
        air.fog_end = 700;
        air.fog = Color::hex(0xdfe9f7, 0.3f);
    });
    Object& lens = Object::make("Lens", rig);
    lens.add<Camera>([](Camera& camera) {
        camera.perspective = true;
        camera.near = 1;
        camera.far = 800;
    });
    rig.add<ZephraneCameraController>([&](ZephraneCameraController& it) { it.lens = lens; });
}

void make_game() {
    // One paint for the first segment, the later ones and the game manager, so that the ground can
    // change colour everywhere at once.
    const PaintPtr ground = make_paint();
    Object& first = make_empty_segment(0, ground);
    // A segment's origin is in its middle, so half its depth is taken off to put the far end at
    // first_path_end.
    first.transform().set_local_position({0, 0, first_path_end - segment_depth / 2});
    Object::make("GameManager").add<ZephraneGameManager>([&](ZephraneGameManager& game) {
        game.groundMaterial = ground;
        game.firstPaths = {first};
        // A function that makes the object, not the object itself, so nothing is built until it is
        // called.
        game.coinExplodeTemplate = []() -> Object& { return make_particles("CoinExplode", glitter); };
        // ground_colors is read with the same index, so a further environment needs a colour of
        // its own there.
        for (std::size_t i = 0; i < environments().size(); ++i) {
            // The reference holds only until the next emplace_back on this list, so it is used
            // within this pass alone.
            ZephraneEnvironmentPath& made = game.listEnvironmentPath.emplace_back();
            made.groundColor = ground_colors[i];
            // The function below keeps a reference to the plan and may be called long after this
            // loop, so the plans in environments() must outlive the game manager. The index and
            // the paint are copied into it.
            for (const SegmentPlan& plan : environments()[i])
                made.listPath.emplace_back(
                    [&plan, i, ground]() -> Object& {
                        return make_segment(plan, static_cast<int>(i), ground);
                    },
                    nullptr, 1);
        }
    });
}

void build_flight() {
    add_services();
    // Made first because the marks further down are laid around it.
    Object& ship = make_ship();
    make_camera();
    make_game();
    Object::make("UIManager").add<ZephraneUIManager>([&](ZephraneUIManager& screens) {
        // Starts with look 0, the same one that comes first in Textures.
        screens.Material = make_endless("Marks", marks_mesh(0), mark_period, ship);
        // Filled in order, so the index in Textures is the number of the look.
        for (int look = 0; look < mark_looks; ++look) screens.Textures.push_back(marks_mesh(look));
        add_screens(screens);
    });
}

// The entry gets build_flight itself and not its result, so naming the scene here builds nothing
// yet.
const GameScene flight{game_scene, "A hover ship flies past obstacles, faster and faster", build_flight};
const GameScene selection{ships_scene, "The ships that fly past obstacles", build_ship_selection};

}  // namespace
}  // namespace vt::sky_hover
