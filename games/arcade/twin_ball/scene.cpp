// What stands where while the balls are on their way.
#include "engine/motion/tween.h"
#include "games/arcade/twin_ball/behaviours.h"
#include "games/arcade/twin_ball/character_manager.h"
#include "games/arcade/twin_ball/counting.h"
#include "games/arcade/twin_ball/faces.h"
#include "games/arcade/twin_ball/game_controller.h"
#include "games/arcade/twin_ball/gui_manager.h"
#include "games/arcade/twin_ball/pieces.h"
#include "games/arcade/twin_ball/scenes.h"
#include "games/arcade/twin_ball/templates.h"
#include "games/common/bar_value.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::twin_ball {
namespace {

using ui::Corner;
using ui::Style;

// The view is 8 units high, from -4 to 4 around the middle, which puts the balls a quarter of the
// way up.
constexpr float view = 4;          // half the height that is seen
constexpr float ball_height = -2;  // below the middle
constexpr float first_free = 7;    // from the balls to the first section

void build_cameras(PR_GameController& game) {
    game.mainCamera = add_camera(nullptr, view).object();
    // Shows nothing of the course: the pattern is free around the end panel.
    Camera& rest = add_camera(nullptr, view);
    // With no layers it draws none of the scene's objects. It starts inactive, so mainCamera shows
    // the run until something switches over.
    rest.layers = 0;
    rest.object().set_active(false);
    game.cameraUI = rest.object();
}

void build_course(PR_GameController& game) {
    Object& course = Object::make("Course");
    course.add<PR_BGScroller>();
    game.obstacleBG = course;
    // The place is that of the section's origin, so section_reach is added to keep the 7 free
    // units between the balls and the section's near end: -2 + 7 = 5, plus the reach.
    game.firstSection = make_section(first_section(), course, ball_height + first_free + section_reach);
    Object::make("Line").add<LineFace>([&](LineFace& line) {
        line.course = course;
        line.order_in_layer = -1;
    });
    make_rails();
}

// Both balls start at the same spot and know each other as twin. Ball1 becomes playerObject, the
// one whose colour blocks compare with their own.
void build_balls(PR_GameController& game) {
    PR_PlayerController& right = Object::make("Ball1").add<PR_PlayerController>();
    PR_PlayerController& left = Object::make("Ball2").add<PR_PlayerController2>();
    right.twin = left;
    left.twin = right;
    right.soundJump = "TwinJump";
    make_ball(right, ball_height);
    make_ball(left, ball_height);
    game.playerObject = right;
    game.playerObject2 = left;
}

/// What to do, until the first section is there.
void build_hint(Object& canvas) {
    Object& ground = ui::plate(canvas, "HowToPlay").size(980, 120).at(Corner::bottom, {0, 28});
    // Taps on the hint have to reach the balls, since it lies over the course while the run may
    // already be going.
    ground.need<RoundBox>().takes_presses = false;
    show_how_to_play(ui::row(ground, "Row", 16).size(940, 104), play_scene);
    ground.at("Row/Line").need<Label>().set_color(Color::white);
    // Stays for 4 seconds, fades for 0.4 and then removes the plate together with its row.
    fade_to(ground.add<Group>(), 0, 0.4f).delay(4).then([&ground] { destroy(ground); });
}

void build_game_canvas(PR_GameController& game, PR_GUIManager& buttons) {
    Object& canvas = ui::canvas("GameCanvas");
    game.gameCanvas = canvas;
    game.scoreText = add_bar_value(canvas, "得分", "ScoreText", 0);
    // Found by the words given to add_bar_value above, so both literals must change together.
    canvas.at("得分").need<RoundBox>().takes_presses = false;  // a tap there is one for the balls
    ui::icon_button(canvas, "ButtonMusic", "music", Style::plain)
        .at(Corner::top_right, {-28, -24})
        .click([&buttons] { buttons.Button_MusicOnClick(); });
    build_hint(canvas);
}

void build_end_texts(Object& panel) {
    Object& state = ui::title(panel, "GameStateText", "").at(Corner::top, {0, -36}).size(900, 110);
    // A child of the title, so its offset counts from the title's bottom edge: 36 + 110 + 230 =
    // 376 below the panel's top for its lower edge, and 376 - 200 = 176 for its upper one. That is
    // level with the coin well at -176. The offsets of 265 to either side leave 30 between two
    // wells of 500.
    Object& level = ui::well(state, "LevelPanel").at(Corner::bottom, {-265, -230}).size(500, 200);
    ui::number(level, "GameLevelText", "", 150).fill();
    Object& coins = ui::well(panel, "3Star").at(Corner::top, {265, -176}).size(500, 200);
    ui::icon(coins, "Coin", "gold_coin").at(Corner::left, {40, 0}).size(124, 124);
    // The left margin of 176 clears the coin, which ends at 40 + 124 = 164.
    ui::number(coins, "CoinText", "", 110).fill({176, 0, 30, 0}).object().add<PR_Counting>();
}

void build_end_buttons(Object& panel, PR_GUIManager& buttons) {
    using Press = void (PR_GUIManager::*)();
    // The click handler copies press, a parameter that is gone once this returns, but refers to
    // buttons, so the PR_GUIManager has to outlive the panel's buttons.
    const auto button = [&](Object& parent, const char* name, const char* words, Style style, Press press) {
        return ui::button(parent, name, words, style).click([&buttons, press] { (buttons.*press)(); });
    };
    // Both buttons get the same place and size, so they are meant to be shown one at a time.
    for (const auto& [name, words, press] :
         {std::tuple("ButtonReplay", "再来一次", &PR_GUIManager::RestartLevel),
          std::tuple("ButtonPlayNext", "下一关", &PR_GUIManager::LoadLevel)})
        button(panel, name, words, Style::good, press).at(Corner::bottom, {0, 242}).size(1030, 160);
    // Replay is what the panel offers until ButtonPlayNext is made active.
    panel.at("ButtonPlayNext").set_active(false);

    Object& more = ui::row(panel, "More").at(Corner::bottom, {0, 50}).size(1030, 150);
    more.need<Stack>().fills = true;
    button(more, "ButtonLevels", "关卡", Style::accent, &PR_GUIManager::LoadGameLevelScene);
    button(more, "ButtonShop", "换球", Style::warm, &PR_GUIManager::GoToShopScene);
    button(more, "ButtonSettlement", "结算", Style::quiet, &PR_GUIManager::Button_Settlement);
}

void build_end_canvas(PR_GameController& game, PR_GUIManager& buttons) {
    Object& canvas = ui::canvas("GameOverCanvas");
    game.gameOverCanvas = canvas;
    Object& panel = ui::card(canvas, "Panel").size(1180, 830);
    buttons.end_panel = panel;
    build_end_texts(panel);
    build_end_buttons(panel, buttons);
}

// The controller comes before the course because blocks take their colours from its instance when
// they start. Its tag is what a pickup's operations search for by default. PR_GUIManager has to
// exist before the two canvases, whose buttons call it.
void build_scene() {
    Object::make("CharacterManager").add<PR_CharacterManager>();
    Object& controller = Object::make("GameController");
    controller.set_tag(controller_tag);
    PR_GameController& game = controller.add<PR_GameController>();
    build_cameras(game);
    build_course(game);
    build_balls(game);

    PR_GUIManager& buttons = Object::make("GUIManager").add<PR_GUIManager>();
    buttons.audioSource = hub::add_music(buttons.object());
    buttons.Settlement = add_result_panel();
    build_game_canvas(game, buttons);
    build_end_canvas(game, buttons);
}

const GameScene scene{play_scene, "Two balls part at a tap and pass only pieces of their colour",
                      build_scene};

}  // namespace
}  // namespace vt::twin_ball
