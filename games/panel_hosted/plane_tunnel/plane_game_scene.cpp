// The flight: what stands where, how fast it goes, and its screens.

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/physics/collider3.h"
#include "engine/ui/make_part.h"
#include "games/common/bar_value.h"
#include "games/common/follow.h"
#include "games/panel_hosted/plane_tunnel/manager.h"
#include "games/panel_hosted/plane_tunnel/planes.h"
#include "games/panel_hosted/plane_tunnel/segments.h"
#include "games/panel_hosted/plane_tunnel/tunnel.h"
#include "games/panel_hosted/plane_tunnel/view.h"
#include "hub/game.h"

namespace vt::plane_tunnel {
namespace {

// How far the camera rig starts behind the plane along z. The catcher in make_tunnel() is placed
// from it too, 4 further back, so a change here moves both.
constexpr float behind_plane = 6;
// Ten segments of 15 each.
constexpr float tunnel_ahead = 150;

// The holder stays on the tunnel's axis, and all that flies hangs orbit_radius below it. Rolling
// the holder about z therefore swings plane, muzzles and trigger around the wall together. The
// trigger sits on the holder itself, next to playerControl, which handles its contacts.
Object& make_holder(gameManage& game) {
    Object& holder = Object::make("Player");
    holder.set_tag("player");
    add_trigger(holder, plane_size, {0, -orbit_radius, 0});
    // With these values the speed climbs from 12 to top_speed, 34, in 22 steps of 1. At 70 units a
    // step that takes about 1540 units of flight.
    holder.add<playerControl>([](playerControl& player) {
        player.speed = 12;
        player.speedAdd = 1;
        player.speedAddDist = 70;
        player.speedRotate = 180;
        player.fireCD = 0.12f;
    });
    Object& plane = Object::make("plane", holder);
    plane.transform().set_local_position({0, -orbit_radius, 0});
    // playerControl::begin() finds the muzzles by their tag and fire() takes the first two, so
    // there have to be two at least. At 1.1 they stand ahead of the trigger box, whose front ends
    // at 0.85.
    for (const float x : {-0.42f, 0.42f}) {
        Object& muzzle = Object::make("firePoint", holder);
        muzzle.set_tag("firePoint");
        muzzle.transform().set_local_position({x, -orbit_radius, 1.1f});
    }
    // Sits on the plane, which playerControl::gameOver() switches off, and not on the holder,
    // which goes on to run the crash sequence.
    hub::add_endless_sound(plane, "EngineLoop", 0.25f).set_plays_when_enabled(true);
    plane.add<PlaneFlight>();
    game.planePoint = plane;
    return holder;
}

void make_tunnel(Object& player) {
    Object& tunnel = Object::make("Tunnel");
    // One segment behind the start, from -15 to 0: the camera begins at -6 and would otherwise
    // have no wall around it.
    Object& behind = make_empty_segment();
    behind.set_parent(&tunnel);
    behind.transform().set_position({0, 0, -segment_length});
    tunnel.add<create>([](create& builder) {
        // Each maker keeps a reference to its plan. That holds because ordinary_segments() returns
        // a static table that lives as long as the program; a table built on the spot would leave
        // the references dangling.
        for (const auto& plan : ordinary_segments())
            builder.holeObj.emplace_back([&plan]() -> Object& { return make_ordinary(plan); });
        builder.holeCoin = make_coin_segment;
        builder.holeBullet = make_ammunition_segment;
        builder.createDistInStart = tunnel_ahead;
        builder.holeLenght = segment_length;
        builder.bulletCD = 20;
    });

    // Reaches from 13 to 7 behind the plane's start and only 2 to each side of the axis, so it
    // meets the ball at a segment's far end and not the plane's orbit at 3.7. A ball of radius 0.5
    // touches it once the segment's end is 6.5 behind, just past the camera at 6.
    Object& catcher = Object::make("Catcher");
    catcher.transform().set_local_position({0, 0, -behind_plane - 4});
    add_trigger(catcher, {4, 4, 6});
    catcher.add<destroyBox>();
    catcher.add<Follow>([&](Follow& follow) {
        follow.target = player;
        follow.axes = {0, 0, 1};
    });
}

// playerControl::crash() looks for the tag "camera", then for the child "Main Camera" and its
// cameraJump, so tag, name and component have to stay together. The lens hangs 1.3 below the axis,
// which leaves it 2.4 above the plane when both are upright.
void make_camera() {
    Object& rig = Object::make("Camera");
    rig.set_tag("camera");
    rig.transform().set_local_position({0, 0, -behind_plane});
    rig.add<cameraRotate>();
    rig.add<Environment>([](Environment& air) {
        air.sky = Color::hex(0xdbe6ff);
        air.ground = Color::hex(0xb9a9b4);
        // The fog ends at 135, short of both the 150 given to the tunnel's builder and the lens's
        // far limit of 200.
        air.fog_start = 95;
        air.fog_end = 135;
        air.fog = Color::hex(0xdfe9f7, 0.2f);
    });
    Object& camera = Object::make("Main Camera", rig);
    camera.transform().set_local_position({0, -1.3f, 0});
    camera.transform().set_local_degrees({4, 0, 0});
    camera.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.far = 200;
    });
    camera.add<cameraJump>();
    rig.add<CurveController>([](CurveController& curve) {
        curve.EndX = 0.002f;
        curve.EndY = 0.0015f;
        curve.SpeedToChange = 0.35f;
        curve.TimeToChange = 4;
    });
}

/// A round button, see-through over the moving pattern, that counts while a thumb holds it.
void add_held(Object& parent, const char* name, const char* icon, const char* words, ui::Corner corner,
              float from_side, std::function<void()> down, std::function<void()> up) {
    constexpr float size = 300;
    auto made = ui::make<RoundBox>(parent, name, vec2(size)).with([](RoundBox& box) {
        // Half the size, which makes the rounded box a circle.
        box.radius = size / 2;
        box.set_color(look::bar.with_alpha(0.42f));
        box.border = 5;
        box.border_color = Color::white.with_alpha(0.85f);
    });
    made.at(corner, {from_side, 36});
    ui::icon(made, "Icon", icon).size(130, 130).at(ui::Corner::centre, {0, 24});
    ui::text(made, "Words", words, 46, Color::white)
        .at(ui::Corner::bottom, {0, 40})
        .size(200, 60)
        ->takes_presses = false;
    // The button takes over both functions. The lambda around them refers to this function's own
    // parameters, so it has to run before add_held() returns.
    made.object().add<btncontrol>([&](btncontrol& button) {
        button.keyDown = std::move(down);
        button.keyUp = std::move(up);
    });
}

void add_controls(Object& screen, gameManage& game) {
    Object& controls = ui::box(screen, "Controls").fill();
    game.controls = controls;
    // `way` is captured by value because it is gone once roll() returns, while the button calls
    // back much later; `game` outlives the call and can be held by reference.
    const auto roll = [&](const char* name, const char* icon, const char* words, float from_side, int way) {
        add_held(
            controls, name, icon, words, ui::Corner::bottom_left, from_side,
            [&game, way] { way < 0 ? game.slideL() : game.slideR(); }, [&game] { game.slideOff(); });
    };
    roll("ButtonLeft", "arrow_left", "左转", 36, -1);
    // 36 + 300 + 30: past the left button's margin and width, with a gap of 30.
    roll("ButtonRight", "arrow_right", "右转", 366, 1);
    add_held(
        controls, "ButtonFire", "aim", "开火", ui::Corner::bottom_right, -36, [&game] { game.fireOn(); },
        [&game] { game.fireOff(); });
}

/// What is left, and the way out. Goes at the end, which tells the same.
void add_header(Object& screen, gameManage& game) {
    Object& header = ui::box(screen, "Header").fill();
    game.header = header;
    game.scoreText = add_bar_value(header, "距离", "scoreText", 0);
    game.coinText = add_bar_value(header, "金币", "coinText", 1);
    game.bulletCountText = add_bar_value(header, "弹药", "bulletCountText", 2);
    ui::icon_button(header, "Pause", "pause", ui::Style::plain)
        .at(ui::Corner::top_right, {-28, -24})
        .click([&game] { game.btnPause(); });
}

/// Wide and low: what ended the flight stays in view below it.
void add_end(Object& screen, gameManage& game) {
    // Built hidden and handed to the manager, whose gameOver() is called by playerControl::crash()
    // half a second after the hit.
    Object& window = ui::veil(screen, "gameOverUI").hidden();
    game.gameOverUI = window;
    Object& card = ui::card(window, "Card").size(1000, 640).at(ui::Corner::top, {0, -100});
    ui::banner(card, "Title", "飞行结束");
    game.scoreTextOver = ui::text(card, "scoreTextOver", "0", 200)
                             .at(ui::Corner::top, {0, -90})
                             .size(800, 220)
                             .with([](Label& label) { label.style.weight = Weight::bold; })
                             .part();
    Object& best = ui::row(card, "Best", 24).at(ui::Corner::top, {0, -320}).size(800, 90);
    ui::icon(best, "Icon", "trophy", look::warm_low).size(76, 76);
    ui::text(best, "Caption", "此前最佳", 50, look::faint_ink).size(210, 80);
    game.bestScoreText = ui::text(best, "bestScoreText", "0", 66).size(160, 90).part();
    // Two buttons of 400 leave 100 of the row's 900 for spacing.
    Object& buttons = ui::row(card, "Buttons", 50).size(900, 150).at(ui::Corner::bottom, {0, 44});
    ui::button(buttons, "btnMain", "回到机库", ui::Style::quiet).size(400, 150).click([&game] {
        game.btnMain();
    });
    ui::button(buttons, "btnRestart", "再飞一次", ui::Style::good).size(400, 150).click([&game] {
        game.btnRestart();
    });
}

// The manager comes first because the holder and the screens all take it. Its tag and its
// soundResources are what playerControl::begin() looks up, so both have to be on this one object.
void build_flight() {
    gameManage& game = Object::make("gameManage").add<gameManage>();
    game.object().set_tag("gameManage");
    game.object().add<SoundSource>();
    game.object().add<soundResources>();
    make_tunnel(make_holder(game));
    make_camera();
    hub::add_music(Object::make("Music"), hub::random_music());
    Object& screen = ui::canvas("Screen");
    add_header(screen, game);
    add_controls(screen, game);
    // Leads to the same two methods as the buttons of the end window, so both ways out behave
    // alike.
    game.pause = add_pause_window(screen, {{"btnRestart", "重新开始", [&game] { game.btnRestart(); }},
                                           {"btnMain", "回到机库", [&game] { game.btnMain(); }}});
    add_end(screen, game);
}

// build_flight() is in an unnamed namespace; this entry is how it gets reached under the scene's
// name.
const GameScene flight_entry{flight_scene, "The flight through the winding tunnel", build_flight};

}  // namespace
}  // namespace vt::plane_tunnel
