// What stands where in the coin-collecting game.
#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/motion/tween.h"
#include "games/action/coin_bubble/coins/controller.h"
#include "games/action/coin_bubble/coins/things.h"
#include "games/action/coin_bubble/common/load_level.h"
#include "games/action/coin_bubble/common/panels.h"
#include "games/action/coin_bubble/common/pause.h"
#include "games/action/coin_bubble/common/sound_button.h"
#include "games/common/bar_value.h"
#include "games/common/pause_window.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::coin_bubble {
namespace {

using ui::Corner;
using ui::Style;

// Each pair is scoreToNextLevel, then enemyLimit, and both rise from row to row. A coin asks for
// 10 points and a bag for 30, so at those plain values 80 is eight coins.
const std::vector<DBXLevel> all_levels = {{80, 1},  {200, 2},   {360, 4},   {560, 6},
                                          {800, 9}, {1080, 12}, {1400, 16}, {1800, 20}};

// The order must stay that of enum Powerup: make_powerup passes the kind as a number, and
// build_game_canvas gives records and pictures the same index. So giant_size, 2, has to be the
// third row here. The icon stays empty until that canvas is built.
std::vector<DBXPowerup> all_powerups() {
    return {{"SetScoreMultiplier", 2, 10, "SetScoreMultiplier", 1},
            {"SetSpeedMultiplier", 1.6f, 8, "SetSpeedMultiplier", 1},
            {"SetGiant", 1.6f, 6, "SetGiant", 1}};
}

/// Looks down at a slant, from where the whole area is in view below the bar.
void build_camera(const GameArea& area) {
    // Both are in degrees; view is the whole angle from the bottom of the picture to its top,
    // since half of it gives the height below.
    constexpr float pitch = 56, view = 36;
    Object& object = Object::make("MainCamera");
    // DBXShakeCamera and DBXLookAt find the camera by this tag.
    object.set_tag("MainCamera");
    const Camera& camera = object.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = view;
    });
    object.add<Environment>();
    // The slant has to be set before forward and up are read, as both follow from it.
    object.transform().set_local_degrees({pitch, 0, 0});
    // The margin is ground kept in view around the area, in world units; bar is the share of the
    // picture's height that the top bar may cover.
    constexpr float margin = 1.2f, bar = 0.17f;
    // Half the height and half the width that are seen at distance 1. With 36 degrees high is
    // about 0.325, and at 16:9 wide is about 0.578.
    const float high = std::tan(glm::radians(view / 2)), wide = high * camera.aspect();
    const vec3 forward = object.transform().forward(), up = object.transform().up();
    // The nearest place on its way back from which the near edge fits in the width, and both in the height.
    const vec3 near_edge(0, 0, area.height - margin), far_edge(0, 0, area.y + margin);
    const float half = (area.width - area.x) / 2 + margin;
    // The larger of two distances wins. For the default area the width asks for 7.2 / 0.578, about
    // 12.5, at 16:9, and the height for about 8.62 / 0.539, or 16, so the height decides. On a 4:3
    // screen the width asks for about 16.6 and decides instead. The far edge is farther away than
    // this depth and so looks smaller, which leaves some room to spare.
    const float depth = std::max(half / wide, glm::dot(far_edge - near_edge, up) / (2 * high * (1 - bar)));
    // The middle of the picture at that depth. It lies half a picture above the near edge, which
    // puts that edge exactly on the lower border.
    const vec3 foot = near_edge + up * high * depth;
    object.transform().set_local_position(foot - forward * depth);
}

// The timer picture is the parent and is what gets returned, so the caller can change its radial
// fill while the sign on it stays whole. The kind must be an index into powerup_pictures.
Image& add_powerup_icon(Object& parent, int kind) {
    constexpr float side = 140;
    Image& timer = ui::image(parent, powerup_pictures[kind], hub::picture("coin_collecting", "timer"))
                       .size(side, side)
                       .with([](Image& image) { image.fill = Image::Fill::radial; });
    // The sign is 117.6 wide on a timer of 140, which leaves a rim of 11.2 on each side where the
    // timer shows.
    ui::image(timer.object(), "Picture", hub::picture("coin_collecting", powerup_pictures[kind]))
        .size(side * 0.84f, side * 0.84f);
    return timer;
}

/// The level, and how much of it is done.
void build_progress(Object& canvas, DBXGameController& game) {
    // The plate is 660 wide. The track takes 430 and its margin 24, so 206 are left for the
    // caption, from 24 to 134, and the level's number, 70 wide.
    constexpr vec2 bar{430, 44};
    Object& ground = ui::plate(canvas, "Progress").size(bar.x + 230, 92).at(Corner::top, {0, -46});
    ui::text(ground, "Caption", "关卡", 48, Color::white).size(110, 80).at(Corner::left, {24, 0});
    Object& track = ui::well(ground, "Track").size(bar).at(Corner::right, {-24, 0}).with([](RoundBox& box) {
        box.set_color(Color::black.with_alpha(0.5f));
    });
    // The controller gets the filled image itself. The number below is its child, set 72 to the
    // left of it and so outside the track.
    game.progressCanvas = ui::image(track, "ProgressCanvas", hub::picture("coin_collecting", "progress"))
                              .fill()
                              .with([](Image& image) { image.fill = Image::Fill::horizontal; })
                              .part();
    ui::number(game.progressCanvas->object(), "Text", "", 60, Color::white)
        .size(70, 80)
        .at(Corner::left, {-72, 0});
}

// Needs game.powerups to be filled already, because it makes one icon for each record and stores
// it there.
void build_game_canvas(DBXGameController& game) {
    Object& canvas = ui::canvas("GameCanvas");
    game.gameCanvas = canvas;
    game.scoreText = add_bar_value(canvas, "得分", "TextScore", 0);
    build_progress(canvas, game);
    // Three icons of 140 with two gaps of 12 need 444 of the 450.
    Object& row = ui::row(canvas, "Powerups", 12)
                      .size(450, 140)
                      .at(Corner::top_right, {-190, -20})
                      .with([](Stack& stack) { stack.justify = 1; });
    for (int kind = 0; kind < static_cast<int>(game.powerups.size()); ++kind)
        game.powerups[kind].icon = add_powerup_icon(row, kind);
    ui::icon_button(canvas, "ButtonPause", "pause", Style::plain)
        .at(Corner::top_right, {-30, -26})
        .object()
        .add<DBXButtonFunction>([](DBXButtonFunction& button) {
            // The operation is called by name on the object tagged GameController, the default
            // target, with the parameter turned into a float.
            button.mouseDownFunction = "Pause";
            button.parameter = 1;
        });
}

// The component belongs to the canvas, and the buttons keep a reference to it, so it has to live
// as long as they do. Half a second passes between the gust and the reload.
DBXLoadLevel& add_restart(Object& canvas) {
    return canvas.add<DBXLoadLevel>([](DBXLoadLevel& load) {
        load.loadDelay = 0.5f;
        load.transitionEffect = make_gust;
        load.soundLoad = "Whoosh";
    });
}

void build_pause_canvas(DBXGameController& game) {
    Object& canvas = ui::canvas("PauseCanvas", 10);
    DBXLoadLevel& load = add_restart(canvas);
    PauseWindow& window =
        add_pause_window(canvas, {{"ButtonRestart", "重新开始", [&load] { load.RestartLevel(); }}});
    window.went_on = [&game] { game.Unpause(); };
    // The controller holds the window and not the canvas around it, where the loader sits.
    game.pauseCanvas = window.object();
    add_intro(window.object().at("Card"));
    add_sound_button(window.object()).at(Corner::top_right, {-30, -26});
}

void build_game_over_canvas(DBXGameController& game) {
    Object& canvas = ui::canvas("GameOverCanvas", 10);
    game.gameOverCanvas = canvas;
    Object& base = ui::card(canvas, "Base").size(820, 0).stacked(look::gap, {70, 70, 70, 120});
    add_intro(base);
    ui::banner(base, "Title", "游戏结束");
    Object& texts = ui::box(base, "Texts").size(680, 0).stacked(16, vec4(0));
    ui::number(texts, "TextScore", "", 92).size(680, 120);
    ui::number(texts, "TextHighScore", "", 56, look::faint_ink).size(680, 80);
    DBXLoadLevel& load = add_restart(canvas);
    ui::button(base, "ButtonRestart", "重新开始", Style::good).size(600, 150).click([&load] {
        load.RestartLevel();
    });
}

void build_level_up_canvas(DBXGameController& game) {
    // The text springs up in 0.3 s, stands until 1.3 s and is gone at 1.6 s. The track names the
    // child "Text", so the label below must keep that name.
    static const auto banner = std::make_shared<const Clip>(
        Clip(1.6f).scale({{0, 0}, {0.3f, 1, ease::out_back}, {1.3f, 1}, {1.6f, 0, ease::in_back}}, "Text"));
    Object& canvas = ui::canvas("LevelUpCanvas", 5);
    // No state is started here, so the banner rests until the controller plays "LevelUp".
    game.levelUpCanvas = canvas.add<Animator>().state("LevelUp", banner);
    ui::text(canvas, "Text", "", 140, look::gold)
        .size(1000, 200)
        .at(Corner::top, {0, -150})
        .with([](Label& label) {
            label.style.weight = Weight::title;
            label.style.outline = 14;
        });
    // Keeps the text out of sight until the clip first plays; the clip ends at 0 as well.
    canvas.at("Text").transform().set_local_scale(0);
}

/// The title, over the waiting game: a tap anywhere begins it.
void build_start_canvas() {
    Object& canvas = ui::canvas("StartCanvas", 20);
    DBXPause& pause = canvas.add<DBXPause>();
    Object& start =
        ui::veil(canvas, "Start").with([](Image& image) { image.tint = Color::clear; }).click([&pause] {
            // Time goes on and the whole canvas is switched off, with it the veil, which would
            // otherwise go on catching the taps.
            pause.Resume();
            pause.object().set_active(false);
        });
    Object& card =
        ui::card(start, "Card").size(1000, 0).stacked(24, {40, 50, 40, 110}).at(Corner::top, {0, -280});
    ui::banner(card, "Title", "捡金币");
    show_how_to_play(ui::row(card, "HowToPlay", 16).size(920, 120), "Dablin");
    Object& prompt = ui::number(card, "Prompt", "", 84, look::accent).size(900, 110);
    prompt.add<DBXTextByPlatform>();
    // Real time keeps the prompt pulsing while the game waits for the tap.
    scale_to(prompt, 1.06f, 0.6f).ease(ease::in_out_sine).repeat(-1, true).in_real_time();
}

// The lists and the area come first, since the canvases and the camera read them. The controller
// sits on the object that plays the effects.
void build_scene() {
    make_music();
    make_effects_source().add<DBXGameController>([](DBXGameController& game) {
        game.levels = all_levels;
        game.items = all_items();
        game.enemies = all_creatures();
        game.powerups = all_powerups();
        build_camera(game.gameAreaLimits);
        make_ground(game.gameAreaLimits);
        game.playerObject = make_player();
        // Without a turn forward is the way the camera looks, toward growing z; half a turn makes
        // the player face it.
        game.playerObject->transform().set_local_degrees({0, 180, 0});
        build_game_canvas(game);
        build_pause_canvas(game);
        build_game_over_canvas(game);
        build_level_up_canvas(game);
    });
    build_start_canvas();
}

const GameScene coins_scene{"Dablin", "Coins are collected among creatures that wander in arcs", build_scene};

}  // namespace
}  // namespace vt::coin_bubble
