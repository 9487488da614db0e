// What stands where in Chinese chess.
#include "engine/draw/camera.h"
#include "games/board/chess/game_manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::chess {
namespace {

using ui::Corner;
using ui::Style;

// One grid step for each column and row: 69.9 * 9 by 71.8 * 10, so 629.1 by 718.
constexpr vec2 board_size{ChineChessMovingOfChess::gridWidth * columns,
                          ChineChessMovingOfChess::gridHeight* rows};

// The marker ignores presses, so that it doesn't take the clicks meant for the cells and pieces.
Image& add_marker(Object& parent, const char* name, const char* picture, float side) {
    return ui::image(parent, name, hub::picture("chess", picture))
        .size(side, side)
        .with([](Image& image) { image.takes_presses = false; })
        .part();
}

/// A place far off the screen, for what isn't shown.
Object& add_hiding_place(Object& board, const char* name) {
    // The place has no size of its own; what is put under it sits 6000 to the left of the board's
    // centre.
    return ui::box(board, name).size(0, 0).at(Corner::centre, {-6000, 0});
}

// Fills in the object references of moving. The cells and pieces themselves come later, from
// InitGrid, which needs boardGo to be there.
void build_board(Object& room, ChineChessMovingOfChess& moving) {
    Object& board = ui::image(room, "Board", hub::picture("chess", "board")).size(board_size);
    board.add<BoardRoom>([](BoardRoom& room) {
        room.bar = 0;
        room.margin = 8;
        room.largest = 4;
    });
    Object& origin = add_hiding_place(board, "Origin");
    moving.lastPosUIGo = add_marker(origin, "lastPosUIGo", "origin", 40).object();
    moving.eatChessPool = add_hiding_place(board, "eatChessPool");
    // Half a step right and half a step down from the corner, 34.95 and 35.9, which is the centre
    // of the first cell. Cells can then be placed by whole steps from this origin.
    moving.boardGo =
        ui::box(board, "boardGo")
            .size(0, 0)
            .at(Corner::top_left,
                vec2(ChineChessMovingOfChess::gridWidth, -ChineChessMovingOfChess::gridHeight) / 2.0f)
            .object();
    // Both markers start out hidden by their parent, so eatChessPool has to be set before them.
    moving.clickChessUIGo = add_marker(*moving.eatChessPool, "clickChessUIGo", "selected", 49).object();
    moving.canEatPosUIGo = add_marker(*moving.eatChessPool, "canEatPosUIGo", "prey", 76).object();
    Object& targets = ui::box(board, "Targets").size(0, 0);
    // Capturing targets by reference is fine although the pool outlives this function: it is
    // itself a reference, so the lambda refers to the Object and not to a local variable.
    moving.canMovePosUI =
        Pool([&targets]() -> Object& { return add_marker(targets, "canMovePosUIGo", "target", 30).object(); },
             &targets, 18);
}

// The picture's name also names the object. At -740 and 740 the signs flank the card: the inner
// edge is 740 - 165 = 575 from the centre, the card's edge 460.
void add_sign(Object& menu, const char* picture, float place) {
    ui::image(menu, picture, hub::picture("chess", picture)).size(330, 330).at(Corner::centre, {place, 0});
}

void build_menu(Object& canvas, ChineChessUIManager& ui_manager) {
    Object& menu = ui::box(canvas, "Menu").fill().hidden().keep(ui_manager.menu);
    add_sign(menu, "piece_08", -740);
    add_sign(menu, "piece_01", 740);
    Object& card = ui::card(menu, "Ground").size(920, 900);
    ui::banner(card, "Title", "中国象棋").size(560, 150);
    show_how_to_play(ui::row(card, "HowToPlay", 16).size(880, 104).at(Corner::bottom, {0, 24}),
                     "ChineseChess");

    // Modes and Levels fill the same area of the card, so only one of them should be visible at a
    // time; Levels starts hidden.
    Object& modes = ui::column(card, "Modes", 56).fill({60, 130, 60, 100}).keep(ui_manager.modes);
    ui::button(modes, "PVEMode", "人机对战", Style::good).size(660, 190).click([&ui_manager] {
        ui_manager.PVEMode();
    });
    ui::button(modes, "PVPMode", "双人对战", Style::accent).size(660, 190).click([&ui_manager] {
        ui_manager.PVPMode();
    });

    Object& levels = ui::column(card, "Levels", 26).fill({60, 130, 60, 100}).hidden().keep(ui_manager.levels);
    const char* names[] = {"入门", "初级", "中级", "高级"};
    const Style styles[] = {Style::good, Style::accent, Style::warm, Style::bad};
    // Levels count from 1 and the arrays from 0. The click handler copies level, since the loop
    // variable is gone by the time of a click, but refers to ui_manager, which lives on as a
    // component.
    for (int level = 1; level <= 4; ++level)
        ui::button(levels, "Level" + std::to_string(level), names[level - 1], styles[level - 1])
            .size(560, 130)
            .click([&ui_manager, level] { ui_manager.LevelOption(level); });
}

// The components come first, because the panels, buttons and menu built afterwards store
// references to them or write into their fields. Both the game panel and the menu start hidden,
// and ui_manager keeps them to switch between.
void build_scene() {
    add_camera();
    Object& canvas = ui::canvas("Canvas");
    Object& game = Object::make("ChineseChess");
    auto& ui_manager = game.add<ChineChessUIManager>();
    auto& moving = game.add<ChineChessMovingOfChess>();
    auto& audio = game.add<ChineChessAudioSouceManager>();
    audio.audioSource = hub::add_music(game);
    // Links the manager to the three components made above, and ui_manager back to the manager, so
    // that either can call the other.
    game.add<ChineChessGameManager>([&](ChineChessGameManager& manager) {
        manager.uiManager = ui_manager;
        manager.movingOfChess = moving;
        manager.audio = audio;
        ui_manager.gameManager = manager;
    });

    Object& panel = ui::box(canvas, "Game").fill().hidden().keep(ui_manager.game);
    BesideBoard& beside = panel.add<BesideBoard>();
    // Width over height, 629.1 / 718 or about 0.88.
    beside.share = board_size.x / board_size.y;
    beside.board = ui::box(panel, "Room").part();
    beside.words = ui::box(panel, "Words").part();
    beside.buttons = ui::box(panel, "Controls").part();
    build_board(beside.board->object(), moving);
    ui_manager.tip = add_turn_tip(beside.words->object(), hub::picture("chess", "piece_01"),
                                  hub::picture("chess", "piece_08"));
    // The counter lives inside the lambda, hence mutable. It is raised before use, so the first
    // press plays clip 1, and the remainder leads from the last clip back to clip 0.
    const auto change_music = [&audio, piece = 0]() mutable {
        piece = (piece + 1) % static_cast<int>(std::size(audio.audioBGClips));
        audio.ChangeBGM(piece);
    };
    add_board_buttons(beside.buttons->object(), [&] { ui_manager.UnDo(); },
                      {{"Replay", "retry", "重来", [&] { ui_manager.Replay(); }},
                       {"ReturnToMain", "home", "菜单", [&] { ui_manager.ReturnToMain(); }},
                       {"Music", "music", "换曲", change_music}});
    build_menu(canvas, ui_manager);
}

// Hands build_scene over as a function, to be run when the scene is wanted.
const GameScene scene{"ChineseChess", "Chinese chess against the computer or a friend", build_scene};

}  // namespace
}  // namespace vt::chess
