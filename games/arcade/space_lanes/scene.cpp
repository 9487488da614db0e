// What stands where while the rocket flies.
#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "games/arcade/space_lanes/counters.h"
#include "games/arcade/space_lanes/level_loader.h"
#include "games/arcade/space_lanes/lines.h"
#include "games/arcade/space_lanes/pause.h"
#include "games/arcade/space_lanes/pictures.h"
#include "games/arcade/space_lanes/rocket.h"
#include "games/arcade/space_lanes/rockets.h"
#include "games/arcade/space_lanes/scenery.h"
#include "games/arcade/space_lanes/templates.h"
#include "games/common/bar_value.h"
#include "games/common/how_to_play_plate.h"
#include "hub/game.h"

namespace vt::space_lanes {
namespace {

using ui::Corner;

// Flame and sparks take the orders just below this, smoke and blast those just above, so the
// rocket lies between them.
constexpr int rocket_order = 10;
constexpr float rocket_width = 0.85f;
constexpr float rocket_height = -3.5f;

// Turns only the body, so the triggers, which hang on the rocket itself, stay upright. The tilt is
// strongest after 0.07 s and swings back until 0.34 s, well after the lane change of 0.1 s is
// over.
std::shared_ptr<const Clip> tilting(float degrees) {
    return std::make_shared<const Clip>(
        Clip(0.34f).turn({{0, 0}, {0.07f, degrees, ease::out_quad}, {0.34f, 0, ease::out_back}}, "Body"));
}

/// What is left in the rocket's place by a crash: a blast, and smoke that goes on.
Object& make_crash(Object& rocket) {
    static const auto blast = std::make_shared<const Clip>(
        Clip(0.5f).scale({{0, 0.3f}, {0.14f, 1.25f, ease::out_back}, {0.5f, 1}}, "Blast"));
    Object& crash = Object::make("CrashedParticles", rocket);
    // Asleep until Crashed() wakes it. As a child of the rocket it appears in whatever place the
    // rocket has reached.
    crash.set_active(false);
    add_sprite(crash, "Blast", {0, 0.3f}, ui::icon_picture("explosion"), 1.5f, rocket_order + 2);
    crash.add<Animator>().state("Blast", blast).start_in("Blast");
    crash.add<Particles>([](Particles& smoke) {
        smoke.rate = 26;
        smoke.order_in_layer = rocket_order + 1;
        // Gravity points upwards here, so the smoke rises.
        smoke.look = {.life = {0.5f, 1},
                      .speed = {0.5f, 2},
                      .size = {0.25f, 0.6f},
                      .colors = {Color::hex(0xf2f4fa), Color::hex(0xaab2c8), Color::hex(0xffc04d)},
                      .gravity = {0, 1.5f, 0}};
    });
    return crash;
}

/// A flickering flame that throws sparks behind.
Object& add_flame(Object& body) {
    // Loops, so the first and the last size have to be equal, or the flame would jump every 0.18
    // s.
    static const auto burning = std::make_shared<const Clip>(
        Clip(0.18f, true).scale({{0, 1}, {0.06f, 1.2f}, {0.12f, 0.9f}, {0.18f, 1}}));
    Sprite& flame = add_sprite(body, "Flame", {0, -0.43f}, picture("flame"), 0.26f, rocket_order - 1);
    // The middle of the upper edge stays in place, so the flame grows downwards and doesn't come
    // loose from the rocket.
    flame.pivot = {0.5f, 1};
    flame.object().add<Animator>().state("Burn", burning).start_in("Burn");
    flame.object().add<Particles>([](Particles& sparks) {
        sparks.rate = 45;
        sparks.order_in_layer = rocket_order - 2;
        // The sparks leave downwards in a narrow fan and, without gravity, keep their direction.
        sparks.look = {.life = {0.2f, 0.4f},
                       .speed = {2.5f, 4},
                       .size = {0.1f, 0.2f},
                       .colors = {Color::hex(0xfff3b0), Color::hex(0xffc04d), Color::white},
                       .direction = -90,
                       .spread = 24,
                       .area = {0.12f, 0, 0},
                       .gravity = vec3(0)};
    });
    return flame.object();
}

SpaceAdventureRocketController& build_rocket() {
    // A positive angle turns against the clock, so the rocket leans to the side it moves to.
    static const auto left = tilting(16), right = tilting(-16);
    Object& rocket = Object::make("Rocket");
    // Has to be set before the controller starts, which takes its height for every later glide
    // from here.
    rocket.transform().set_local_position({0, rocket_height, 0});
    Object& body = Object::make("Body", rocket);
    // Hangs on the body, as the parts do, so that it tilts with them.
    Object& flame = add_flame(body);
    Object& parts = Object::make("Parts", body);
    // The order of these children is the order of the rockets, which show_chosen counts by;
    // another child in between would shift the choice unless it is called "Base".
    for (std::size_t i = 0; i < std::size(rockets); ++i)
        add_sprite(parts, std::to_string(i), vec2(0), picture("rocket_" + std::to_string(i)), rocket_width,
                   rocket_order);
    // Together 0.6 wide and 0.8 long.
    add_trigger(Object::make("Front", rocket), {0.4f, 0.4f}, {0, 0.2f});
    // The two boxes meet at y 0: the narrower one reaches up to 0.4, this one down to -0.4.
    add_trigger(Object::make("Back", rocket), {0.6f, 0.4f}, {0, -0.2f});
    // The controller plays these states by name, and the clips look for "Body" below this object.
    rocket.add<Animator>().state("Move-Left", left).state("Move-Right", right);
    return rocket.add<SpaceAdventureRocketController>([&](SpaceAdventureRocketController& controller) {
        // With the default of 2 a lane change would take no time at all; 1 makes it last 0.1 s.
        controller.changeLanesSpeed = 1;
        controller.parts = parts;
        controller.flame = flame;
        controller.crashedParticles = make_crash(rocket);
    });
}

void build_space() {
    Object::make("LaneMarks").add<LaneMarks>([](LaneMarks& marks) {
        marks.beacon = picture("beacon");
        // Above the planets, which have -10, and below the rocket with its flame.
        marks.order_in_layer = -5;
    });
    Object::make("Planets").add<Planets>([](Planets& planets) {
        // The planets take their pictures in turn by a remainder of the list's size, so the list
        // must not be empty when they start.
        for (int i = 0; i < 5; ++i) planets.pictures.push_back(picture("planet_" + std::to_string(i)));
    });
    Object::make("ObstacleLineSpawner")
        .add<SpaceAdventureObstacleLineSpawner>([](SpaceAdventureObstacleLineSpawner& spawner) {
            spawner.randomizeObstaclesOffest = 0.3f;
            // Also the limit for the rocket's own lane. It has to fit the lanes from -2 to 2 that
            // draw_line deals out, or the rocket could leave them or never reach the outer ones.
            spawner.randomizeObstaclesXOffest = 2;
            // The coin and the fruit are drawn independently: with 0.5 and 0.25 about one line in
            // eight brings both.
            spawner.coinSpawnRate = 0.5f;
            spawner.FruitSpawnRate = 0.25f;
            add_templates(spawner);
        });
}

/// Stands on the half of the screen that steers to its side; the whole half takes the press.
Object& add_arrow(Object& screen, const char* name, const char* icon, Corner corner, float inwards) {
    Object& arrow = ui::plate(screen, name).size(190, 190).at(corner, {inwards, 70}).with([](RoundBox& box) {
        // Half of 190, which makes the plate a circle.
        box.radius = 95;
        box.border = 6;
        box.border_color = Color::white;
        // The arrow is only a sign. Steering reads the pressed half of the screen, so the plate
        // must not keep a press for itself.
        box.takes_presses = false;
    });
    ui::icon(arrow, "Icon", icon).size(118, 118);
    return arrow;
}

/// What to do, while the first lines come.
void add_hint(Object& screen) {
    Object& plate = add_how_to_play(screen, play_scene).at(Corner::top, {0, -28});
    plate.need<RoundBox>().takes_presses = false;
    // Stays for 4 s, fades in 0.4 s and is destroyed only then, as the fade needs its Group to the
    // end.
    fade_to(plate.add<Group>(), 0, 0.4f).delay(4).then([&plate] { destroy(plate); });
}

void build_screen(SpaceAdventureRocketController& rocket, SpaceAdventureLevelLoader& loader) {
    Object& screen = ui::canvas("Screen");
    // The rocket bounces these arrows at each move, so both have to be set before it is steered.
    rocket.left_arrow = add_arrow(screen, "LeftArrow", "arrow_left", Corner::bottom_left, 50);
    // Measured from the right corner, so inwards is negative.
    rocket.right_arrow = add_arrow(screen, "RightArrow", "arrow_right", Corner::bottom_right, -50);
    add_hint(screen);

    add_bar_value(screen, "得分", "ScoreText", 0).object().add<SpaceAdventureScore>();
    // The bar was made under its caption as a name, and is found again by it.
    screen.at("得分").need<RoundBox>().takes_presses = false;
    Object& best = ui::plate(screen, "Best").size(272, 76).at(Corner::top_left, {28, -176});
    best.need<RoundBox>().takes_presses = false;
    ui::number(best, "HighscoreText", "", 46, Color::white)
        .fill()
        .object()
        .add<SpaceAdventureHighscore>([](SpaceAdventureHighscore& shown) { shown.displayWithText = true; });
    Object& coins =
        ui::counter(screen, "Wallet", "gold_coin").size(320, 112).at(Corner::top_right, {-28, -184});
    coins.at("Value").add<SpaceAdventureWallet>();
    add_pause(screen, rocket, loader);
}

void build_scene() {
    Camera& camera = add_camera();
    // Comes before the camera's follower and the screen, which both need the rocket.
    SpaceAdventureRocketController& rocket = build_rocket();
    camera.object().add<SpaceAdventureCameraController>([&](SpaceAdventureCameraController& follower) {
        follower.target = rocket.object();
        // Higher than the default, yet still gentle: at 60 frames a second the camera covers a
        // hundredth of the remaining way in each.
        follower.smoothSpeed = 0.6f;
    });
    // The rocket asks the spawner for the outermost lane when it is steered, so the spawner must
    // exist by the first frame.
    build_space();
    SpaceAdventureLevelLoader& loader = add_level_loader();
    loader._Settlement = add_result_panel();
    build_screen(rocket, loader);
}

// Ties the scene's name to the function that builds it.
const GameScene scene{play_scene, "A rocket flies through five lanes of rocks and fruit", build_scene};

}  // namespace
}  // namespace vt::space_lanes
