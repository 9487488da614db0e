/*
 * Builds the player's plane: the outlined mesh of hull and wheels, the propeller, and the parts
 * for steering, sound, trails, crashes and bounds. make_plane gathers them on one object and
 * leaves the player's control switched off. The meshes are function statics, so they are built on
 * first use and shared by later planes and by callers that want only the model.
 */
#include "games/action/flying/plane.h"

#include "engine/draw/line.h"
#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "engine/physics/collider3.h"
#include "engine/scene/time.h"
#include "games/action/flying/colours.h"
#include "games/action/flying/crash.h"
#include "games/action/flying/effects.h"
#include "games/action/flying/pilot.h"
#include "games/action/flying/tags.h"
#include "games/action/flying/take_off.h"
#include "games/common/hulls.h"
#include "hub/game.h"
#include "hub/game_date_manager.h"

namespace vt::flying {
namespace {

using namespace solids;

// The trails take the span from here and the propeller takes its place from the tip, so both
// follow a change. The undercarriage and the collider have numbers of their own and must be
// adjusted by hand.
const Hull plan{.length = 4.6f,
                .width = 1.15f,
                .height = 1.2f,
                .nose = 0.2f,
                .tail = 0.3f,
                .span = 6,
                .chord = 1.35f,
                .sweep = 0,
                .rise = 0.25f,
                .taper = 0.88f,
                .decks = 2,
                .propeller = true,
                .paint = Color::hex(0xffd84d)};

Solid undercarriage() {
    const Solid wheel = cylinder(0.32f, 0.2f, 0.05f, 14).turned({0, 0, 90}).coloured(line_colour) +
                        cylinder(0.15f, 0.24f, 0.02f, 10).turned({0, 0, 90}).coloured(pale);
    // The hub lies one wheel radius above the plane's lower edge: -1.1 + 0.32 = -0.78. The wheel
    // therefore reaches down to -1.1, half of plane_height below the middle, and follows when that
    // constant changes.
    const vec3 hub(0.75f, -plane_height / 2 + 0.32f, 0.55f);
    const Solid strut = tube({{0.2f, -0.4f, 0.55f}, hub}, 0.07f).coloured(line_colour);
    const Solid right = wheel.at(hub) + strut;
    // The left side is the right one, wheel and strut, mirrored in x.
    return right + right.scaled({-1, 1, 1});
}

/// Hums as the engine runs, and is silent while time stands.
class EngineSound : public Component {
  public:
    Ref<AeroplaneController> airplane;

    void on_started() override { source_ = need<SoundSource>(); }
    void on_frame() override {
        // Read on each frame, so whatever brings the time scale to 0 also mutes the engine,
        // without an event to listen to.
        source_->set_muted(Time::scale() == 0);
        // A throttle of 0 gives volume 0 and pitch 0.7; a throttle of 1 gives 0.2 and 1.1.
        source_->set_volume(0.2f * airplane->Throttle());
        source_->set_pitch(0.7f + 0.4f * airplane->Throttle());
    }

  private:
    Ref<SoundSource> source_;
};

void add_engine_sound(Object& plane) {
    // A child object of its own keeps the loop's source apart from the SoundSource that make_plane
    // adds to the plane itself.
    Object& engine = Object::make("Engine", plane);
    hub::add_endless_sound(engine, "EngineLoop", 0).set_plays_when_enabled(true);
    engine.add<EngineSound>().airplane = plane.need<AeroplaneController>();
}

const MeshPtr& plane_mesh() {
    static const MeshPtr mesh = outlined(*(hull(plan) + undercarriage()).mesh(), 0.07f, line_colour);
    return mesh;
}

void add_trails(Object& plane) {
    Object& container = Object::make("Trails", plane);
    // Off until the take-off event reaches ActivateOnTakeOff below, so the tips leave no trail
    // while the plane is still rolling on the platform.
    container.set_active(false);
    for (const float side : {-1.0f, 1.0f}) {
        Object& tip = Object::make("Trail", container);
        // Half the span to either side: x is -3 and 3 for a span of 6.
        tip.transform().set_local_position({side * plan.span / 2, 1.4f, -0.3f});
        tip.add<Trail>([](Trail& trail) {
            trail.seconds = 1.4f;
            trail.width = 0.14f;
            trail.tint = Color::white.with_alpha(0.8f);
            trail.least_step = 0.5f;
        });
    }
    // The reset handler below captures this part by reference, so it has to stay on the plane for
    // as long as the ObjectResetter can call that handler.
    AirplaneTrails& trails = plane.add<AirplaneTrails>();
    trails.trailsContainer = container;
    plane.add<ActivateOnTakeOff>().objectsToActivate = {container};
    // With its engine running it is off the platform again too soon for a take-off.
    plane.need<ObjectResetter>().was_reset += [&trails] { trails.ActivateTrails(); };
}

}  // namespace

Object& add_plane_model(Object& parent) {
    // The blades are turned by -90 degrees about x and their object by 90, so the two cancel out
    // at rest. The disc has no such turn of its own and is tipped upright by the object alone.
    static const MeshPtr blades = propeller(1.15f).turned({-90, 0, 0}).mesh();
    static const MeshPtr disc = cylinder(1.15f, 0.02f, 0, 24).coloured(Color::white).glossy(0).mesh();
    Model::make("Hull", plane_mesh(), &parent);
    Object& propeller = Model::make("Propeller", blades, &parent, plan.tip() + vec3(0, 0, 0.12f)).object();
    propeller.transform().set_local_degrees({90, 0, 0});
    Model::make("Disc", disc, &propeller).tint = Color::white.with_alpha(0.2f);
    return propeller;
}

Object& make_plane(vec3 place) {
    Object& plane = Object::make("Plane");
    plane.set_tag(Tags::Player);
    plane.transform().set_position(place);
    plane.add<BoxCollider3>([](BoxCollider3& box) {
        box.size = {4.6f, plane_height, 4};
        box.material.friction = 0;
    });
    plane.add<Body3>([](Body3& body) {
        body.inertia = 7;
        body.turn_drag = 0.15f;
    });
    plane.add<AeroplaneController>([](AeroplaneController& model) {
        model.m_MaxSpeed = 30;
        model.m_Lift = 0.0122f;
        model.m_BankedTurnEffect = 1;
        model.m_AutoRollLevel = 4;
        model.m_AutoPitchLevel = 1;
    });
    // StartLevelController switches this on once the camera is on its way.
    plane.add<AirplaneUserControl>([](AirplaneUserControl& control) { control.set_enabled(false); });
    plane.add<SimplePropellerAnimator>(
        [&](SimplePropellerAnimator& animator) { animator.propellerModel = add_plane_model(plane); });
    plane.add<TakeOffPublisher>();
    plane.add<ObjectResetter>();
    // This fetches the ObjectResetter, and add_engine_sound the AeroplaneController, so both parts
    // have to be added before these calls.
    add_trails(plane);
    add_engine_sound(plane);
    plane.add<SoundSource>();
    plane.add<CrashController>([](CrashController& crash) {
        crash.crash = GameDateManager::GetSoundMusicDic("HitMetal");
        crash.hit = GameDateManager::GetSoundMusicDic("BreakStone");
    });
    plane.add<LevelBroundsTracker>([](LevelBroundsTracker& bounds) {
        bounds.levelBoundsTag = Tags::LevelBounds;
        bounds.resetSound = GameDateManager::GetSoundMusicDic("Whoosh");
    });
    return plane;
}

}  // namespace vt::flying
