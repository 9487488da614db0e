// What stands where in a level, and the entries that name the levels' scenes.
#include "engine/draw/camera.h"
#include "engine/draw/screen_effects.h"
#include "engine/physics/collider3.h"
#include "engine/ui/build.h"
#include "games/action/flying/birds.h"
#include "games/action/flying/course.h"
#include "games/action/flying/crash.h"
#include "games/action/flying/effects.h"
#include "games/action/flying/fuel.h"
#include "games/action/flying/hud.h"
#include "games/action/flying/landscape.h"
#include "games/action/flying/music.h"
#include "games/action/flying/panels.h"
#include "games/action/flying/plane.h"
#include "games/action/flying/progress.h"
#include "games/action/flying/rings.h"
#include "games/action/flying/scenes.h"
#include "games/action/flying/start.h"
#include "games/action/flying/tags.h"
#include "hub/game.h"
#include "hub/game_date_manager.h"

namespace vt::flying {
namespace {

// Rig, pivot and camera are nested so that following moves and turns the rig alone, while the
// pivot keeps the fixed offset and view angle within it.
void add_camera_behind(Object& plane) {
    Object& rig = Object::make("CameraRig");
    rig.transform().set_position(plane.transform().position());
    Object& pivot = Object::make("Pivot", rig);
    pivot.transform().set_local_position({-5, -0.2f, -12});
    // Has to come after the position, from which the direction is worked out.
    pivot.transform().look_at(FollowCamera::ahead);
    Object& camera = Object::make("Main Camera", pivot);
    camera.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 50;
        lens.near = 0.5f;
        lens.far = 1600;
    });
    camera.add<Bloom>();
    // Zero takes all colour out, so the picture is grey until the saturation is raised.
    camera.add<ColorCorrection>().saturation = 0;
    camera.add<NoiseAndScratches>([](NoiseAndScratches& noise) { noise.set_enabled(false); });
    camera.add<FOVController>();
    rig.add<FollowCamera>([&](FollowCamera& follow) {
        follow.target = plane;
        follow.pivot = pivot;
        follow.turn_speed = 3;
        // The camera keeps still until something else switches following on.
        follow.set_enabled(false);
    });
    // Turns the rig to the plane's heading at once after a reset, instead of leaving it at the
    // angle of the flight before. The plane must already have its ObjectResetter.
    plane.need<ObjectResetter>().was_reset +=
        [&rig, &plane] { rig.transform().set_rotation(plane.transform().rotation()); };
}

void add_music(Object& level, bool from_menu) {
    // MusicController notes the menu's volume when it is created, and SfxController copies its
    // clips into its handlers then, so these fields are filled in the callbacks and not
    // afterwards.
    level.add<MusicController>([&](MusicController& music) {
        music.playOnStart = from_menu;
        music.menu = hub::add_music(Object::make("MenuMusic"));
        music.menu->set_clip(hub::music("BGM_03"));
        music.gameplay = hub::add_music(Object::make("GameplayMusic"));
        music.gameplay->set_clip(hub::music("BGM_02"));
    });
    level.add<SfxController>([&](SfxController& effects) {
        effects.audioSource = level.add<SoundSource>();
        effects.lowFuelSound = GameDateManager::GetSoundMusicDic("Warning");
        effects.levelFailSound = GameDateManager::GetSoundMusicDic("PowerDown");
        effects.userRevivedSound = GameDateManager::GetSoundMusicDic("PowerUp");
    });
}

/// One volume around everything, 500 units beyond the last island: none lies further than 400 from the rings.
void add_bounds(const std::vector<vec3>& rings) {
    // The sum of the 400 that islands may reach and the 500 beyond them.
    constexpr vec3 beyond(900);
    // Starting from zero and not from the first ring keeps the origin, and with it the platform,
    // inside the box.
    vec3 low(0), high(0);
    for (const vec3& ring : rings) {
        low = glm::min(low, ring);
        high = glm::max(high, ring);
    }
    Object& bounds = Object::make("Bounds");
    bounds.set_tag(Tags::LevelBounds);
    bounds.transform().set_position((low + high) / 2.0f);
    // The margin counts twice, once for each side: rings from -100 to 300 in x give a centre of
    // 100 and a size of 2200, so the volume runs from -1000 to 1200.
    add_trigger(bounds, high - low + 2.0f * beyond);
}

// Puts a whole level together; the number counts from 0 and must be a valid index into the
// courses. The plane comes before the camera that follows it, and the level's components before
// the panels that use them.
void build_level(int number) {
    const Course& course = courses()[static_cast<std::size_t>(number)];
    const std::vector<vec3> rings = course.rings();
    // The first level opens with the menu's music and waits to be started, while the others have
    // playOnStart set and begin without it.
    const bool first = number == 0;
    add_air();
    add_platform();
    add_islands(rings);
    add_bounds(rings);
    add_rings(rings);
    Object& plane = make_plane({0, 0, 0});
    add_camera_behind(plane);

    Object& level = Object::make("Level");
    level.add<FuelController>().consumptionRate = course.consumption_rate;
    level.add<GameProgressTracker>();
    level.add<LevelCompleteController>();
    level.add<SaturationController>();
    // Must be there before add_panels, whose Play button looks it up on the level.
    level.add<UIEventsPublisher>();
    add_music(level, first);
    Object& screen = ui::canvas("Screen");
    add_controls(screen);
    add_gauge(screen, course.gauge);
    add_ring_counter(screen);
    add_panels(screen, level);
    level.add<StartLevelController>([&](StartLevelController& start) {
        start.playOnStart = !first;
        start.userControl = plane.need<AirplaneUserControl>();
    });
}

// The index of the name and the number given to build_level belong together. The level is built in
// the function handed over, not when this constant is made.
const GameScene first{scenes::in_order()[0], "The small plane's first level", [] { build_level(0); }};
const GameScene second{scenes::in_order()[1], "The small plane's second level", [] { build_level(1); }};
const GameScene third{scenes::in_order()[2], "The small plane's third level", [] { build_level(2); }};

}  // namespace
}  // namespace vt::flying
