// What stands where on a stage of the bubble-splitting game.
#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "engine/physics/query.h"
#include "games/action/coin_bubble/bubbles/controller.h"
#include "games/action/coin_bubble/bubbles/things.h"
#include "games/action/coin_bubble/common/load_level.h"
#include "games/action/coin_bubble/common/looks.h"
#include "games/action/coin_bubble/common/panels.h"
#include "games/action/coin_bubble/common/sound_button.h"
#include "games/common/bar_value.h"
#include "games/common/pause_window.h"
#include "hub/game.h"

namespace vt::coin_bubble {
namespace {

using ui::Corner;
using ui::Style;

// The floor, the walls and the heights where bubbles come in and are lost are derived from this,
// so a change moves them together with the view.
constexpr float view_size = 6;

/// Three rows, wider than any screen.
void build_floor() {
    // The columns are centred on 0: the outer ones lie at -11.5 * 1.2 = -13.8 and 13.8. The rows
    // lie at -4.5, -4.95 and -5.4, above the fall line at -7. With blocks 0.3 high, a step of 0.45
    // leaves 0.15 between the rows.
    constexpr int rows = 3, columns = 24;
    constexpr float top = 1.5f - view_size, step = 0.45f;
    Object& floor = Object::make("Floor");
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            Object& block = make_block();
            block.set_parent(&floor);
            block.transform().set_local_position(
                {(static_cast<float>(column) - (columns - 1) / 2.0f) * block_size.x,
                 top - static_cast<float>(row) * step, 0});
        }
}

/// As high as bubbles can rise.
void build_wall(const char* side, float away) {
    // The box reaches from -12, below the fall line, up to 48, so bubbles cannot slip past under
    // the floor or over the top.
    constexpr float height = 60;
    Object& wall = Object::make(side);
    wall.add<BoxCollider2>([&](BoxCollider2& box) {
        box.size = {2, height};
        // The box is 2 wide and moved by 1 away from the stage, which puts its inner face exactly
        // at the object's own x. Aligning the object thus aligns the face.
        box.offset = {away, height / 2 - 2 * view_size};
        box.material.friction = 0;
    });
    // The object's name doubles as the side to align to, so it cannot be changed freely.
    wall.add<FZKAlignToScreen>().alignTo = side;
}

Object& build_place(const char* name, float height) {
    Object& place = Object::make(name);
    place.transform().set_local_position({0, height, 0});
    return place;
}

void build_game_canvas(FZKGameController& game) {
    Object& canvas = ui::canvas("GameCanvas");
    game.gameCanvas = canvas;
    game.scoreText = add_bar_value(canvas, "得分", "TextScore", 0);
    ui::icon_button(canvas, "ButtonPause", "pause", Style::plain)
        .at(Corner::top_right, {-30, -26})
        .click([&game] { game.Pause(true); });
}

void build_pause_canvas(FZKGameController& game) {
    Object& canvas = ui::canvas("PauseCanvas", 10);
    // These two buttons leave through FZKLoadLevel and its delay, while those of the game over
    // canvas call the controller directly.
    FZKLoadLevel& load = canvas.add<FZKLoadLevel>();
    load.levelName = "FZK_StartMenu";
    load.loadDelay = 0.3f;
    PauseWindow& window =
        add_pause_window(canvas, {{"ButtonRestart", "重新开始", [&load] { load.RestartLevel(); }},
                                  {"ButtonMenu", "主菜单", [&load] { load.LoadLevel(); }}});
    // Going on must pass through Unpause, which releases the time and brings the game canvas back.
    window.went_on = [&game] { game.Unpause(); };
    game.pauseCanvas = window.object();
    add_intro(window.object().at("Card"));
    add_sound_button(window.object()).at(Corner::top_right, {-30, -26});
}

void build_game_over_canvas(FZKGameController& game) {
    Object& canvas = ui::canvas("GameOverCanvas", 10);
    game.gameOverCanvas = canvas;
    // The controller finds Base, TextScore and TextHighScore by these names, and end_game fills
    // the two empty numbers.
    Object& base = ui::card(canvas, "Base").size(820, 0).stacked(look::gap, {70, 70, 70, 120});
    base.need<Rect>().set_position({0, -30});
    add_intro(base);
    ui::banner(base, "Title", "游戏结束");
    ui::number(base, "TextScore", "", 92).size(680, 120);
    ui::number(base, "TextHighScore", "", 56, look::faint_ink).size(680, 80);
    constexpr vec2 size{600, 140};
    ui::button(base, "ButtonRanking", "结算", Style::good).size(size).click([&game] { game.UnRanking(); });
    ui::button(base, "ButtonRestart", "重新开始").size(size).click([&game] { game.Restart(); });
    ui::button(base, "ButtonMenu", "主菜单", Style::quiet).size(size).click([&game] { game.MainMenu(); });
}

void build_stage() {
    const Camera& camera = add_camera(nullptr, view_size);
    // The two halves of a split bubble start close together; without this they would push each
    // other apart. Blocks and walls are not on this layer and still stop them.
    LayerPairs::ignore(bubble_layer, bubble_layer);
    Sprite& sky = add_sprite(Object::make("Sky"), ui::icon_picture("rim_clouds"), 0, -10);
    sky.size = camera.half_extent() * 2.0f;
    build_floor();
    build_wall("Left", -1);
    build_wall("Right", 1);
    make_music();
    // The controller's fields are filled in this call because its on_created already uses
    // pauseCanvas. The floor is built earlier, so that on_started finds the blocks to collect.
    make_effects_source().add<FZKGameController>([&](FZKGameController& game) {
        game.sky = sky.object();
        game.spawnArea = build_place("SpawnArea", view_size + 1);
        game.fallArea = build_place("FallArea", -view_size - 1);
        game.Crosshair =
            add_sprite(build_place("Crosshair", 0), bubble_picture("crosshair"), 0.9f, 30).object();
        build_game_canvas(game);
        build_pause_canvas(game);
        build_game_over_canvas(game);
        game.Settlement = add_result_panel();
    });
}

// One scene serves all the stages of the menu. They differ only in the gravity and score key that
// the menu leaves in the controller's statics.
const GameScene stage_scene{"FZK_Stage", "A stage of the bubble-splitting game", build_stage};

}  // namespace
}  // namespace vt::coin_bubble
