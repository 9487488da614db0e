// What stands where in both modes of ball slicing.
#include "engine/draw/sprite.h"
#include "engine/physics/collider3.h"
#include "engine/ui/build.h"
#include "games/action/ball_slicing/effects.h"
#include "games/action/ball_slicing/launchers.h"
#include "games/action/ball_slicing/models.h"
#include "games/action/ball_slicing/scenes.h"
#include "games/action/ball_slicing/screen.h"
#include "games/action/ball_slicing/things.h"
#include "hub/game.h"

namespace vt::ball_slicing {
namespace {

using Modes = BallSlicingGameModes;

/// Five below the field. Balls slant a little, and inwards from the ends; more on a wide screen.
void build_launchers(float half_width) {
    constexpr float tablet = 60;  // half the width of a 4:3 screen
    // Scales the slant with the screen: a half width of 90 gives 1.5, so balls cross a wider
    // field.
    const float wide = half_width / tablet;
    Object& launchers = Object::make("Launchers");
    for (int i = -2; i <= 2; ++i) {
        Object& launcher = Object::make("Launcher", launchers);
        launcher.set_tag(BallSlicingTags::bottomBallLaunchers);
        // Spreads them over two thirds of the half width to each side: for 60 they stand at -40,
        // -20, 0, 20 and 40.
        launcher.transform().set_local_position({half_width * static_cast<float>(i) / 3, -50, 0});
        // The leftmost throws only straight or to the right, the rightmost only straight or to the
        // left, so balls stay in view; the three between may go either way.
        vec2 slant = i == -2 ? vec2(0, 0.25f) : i == 2 ? vec2(-0.25f, 0) : vec2(-0.1f, 0.1f);
        slant *= wide;
        launcher.add<BallSlicingBallLauncher>([slant](BallSlicingBallLauncher& it) {
            it.minXValue = slant.x;
            it.maxXValue = slant.y;
        });
    }
}

void add_pool(Object& pools, const char* name, Pool::Make make) {
    Object::make(name, pools).add<BallSlicingObjectPoolScript>().pooledObject = std::move(make);
}

void build_pools() {
    Object& balls = Object::make("BallPools");
    balls.set_tag(BallSlicingTags::BallPools);
    for (int look = 0; look < looks; ++look) {
        // `look` is captured by value, as the pool may call this after the loop has ended.
        add_pool(balls, "Pool", [look]() -> Object& { return make_ball(look); });
        half_mesh(look);  // no cut has to wait for it
    }
    // Bombs need a root of their own: the launchers choose at random among all pools below
    // BallPools, so a bomb pool there would be thrown as a ball.
    Object& others = Object::make("OtherPools");
    others.set_tag(BallSlicingTags::OtherPools);
    add_pool(others, "Bombs", make_bomb);
}

void build_boundary() {
    Object& boundary = Object::make("Boundary");
    // Its centre is 15 below the launchers, so balls start above it and meet it when they fall
    // back.
    boundary.transform().set_local_position({0, -65, 0});
    add_trigger(boundary, {400, 10, 40});
    BallSlicingDojoBoundaryController& controller = boundary.add<BallSlicingDojoBoundaryController>();
    for (Ref<Object>& mark : controller.ballMissedX) {
        mark = Object::make("Missed");
        add_sprite(*mark, hub::picture("ball_slicing", "lost"), 9, 10);
        add_spring(*mark);
        mark->add<BallSlicingDisableGameObject>();
        // Switched off last, once its parts are in place. Each later switching on plays the spring
        // and starts the timer that hides the mark again after its time.
        mark->set_active(false);
    }
}

// Six places in two rows, from which the combo display picks the nearest. It needs at least one of
// them. For a half width of 60 the columns are at -36, 0 and 36.
void build_anchors(float half_width) {
    for (const float y : {20.0f, -8.0f})
        for (const float x : {-0.6f, 0.0f, 0.6f}) {
            Object& anchor = Object::make("ComboPlace");
            anchor.set_tag(BallSlicingTags::comboTextLocations);
            anchor.transform().set_local_position({x * half_width, y, 0});
        }
}

// A regular round keeps the controller's own values. In the other mode the balls of a salvo are
// spread over waits of up to 1.5 seconds.
void set_up_launches(BallSlicingLauncherController& launches, Modes mode) {
    if (mode == Modes::RegularGameMode) return;
    launches.timeBetweenLaunches = 3.5f;
    launches.maxWaitTime = 1.5f;
    launches.salvos.resetBallLauncherAmount = 2;
    launches.salvos.chillModeExtraBalls = 2;
}

// The order matters. The camera comes first, as its width places launchers and anchors. The
// launcher controller comes last, because on creation it looks up the tagged launchers and needs
// the timer on the same object. Both effects go on this camera, where a bomb looks for them.
void build_round(Modes mode) {
    Camera& camera = add_field_camera();
    camera.object().add<BallSlicingChromaticAberration>();
    camera.object().add<BallSlicingSimpleCameraShake>();
    const float half_width = camera.half_extent().x;
    build_launchers(half_width);
    build_pools();
    build_boundary();
    build_anchors(half_width);
    add_combo_display();

    Object& canvas = ui::canvas("Canvas");
    Object& round = Object::make("Round");
    BallSlicingCountdownTimer& timer = round.add<BallSlicingCountdownTimer>();
    BallSlicingGameController& game = round.add<BallSlicingGameController>();
    game.gameModes = mode;
    // The slicer is handed to the game here, before the parts of the round are built around it.
    game.slicerGO = add_slicer();
    add_round_parts(canvas, game, timer);
    add_settings_menu(canvas, true);
    set_up_launches(round.add<BallSlicingLauncherController>(), mode);
}

const GameScene regular_scene{scenes::regular, "Three missed balls or a bomb end a round of ball slicing",
                              [] { build_round(Modes::RegularGameMode); }};
const GameScene chill_scene{scenes::chill, "A round of ball slicing lasts 90 seconds",
                            [] { build_round(Modes::ChillGameMode); }};

}  // namespace
}  // namespace vt::ball_slicing
