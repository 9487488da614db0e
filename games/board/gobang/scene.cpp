// What stands where in five-in-a-row: the menu, and the board with its seats.
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "games/board/gobang/game_manager.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::gobang {
namespace {

using ui::Corner;
using ui::Style;

// A cell is one unit wide, so neighbouring stones keep a gap of 0.06.
constexpr float stone_width = 0.94f;

std::shared_ptr<const Picture> picture(const char* name) {
    return hub::picture("gobang", name);
}

// The order is that of the seats in add_seats(); a new seat needs its name at the same place. A
// number outside the list gives an empty name.
const char* name_of(int seat) {
    constexpr const char* names[] = {"你", "电脑 初级", "电脑 中级", "电脑 高级", "朋友"};
    return seat >= 0 && seat < static_cast<int>(std::size(names)) ? names[seat] : "";
}

struct Mode {
    const char* name;
    const char* words;
    Style style;
    // Seat numbers, for SetPlayer1() and SetPlayer2().
    int black, white;
};

constexpr Mode modes[] = {
    {"Double", "双人", Style::good, person, second_person},
    {"Level1", "初级", Style::accent, person, first_computer},
    {"Level2", "中级", Style::warm, person, second_computer},
    {"Level3", "高级", Style::bad, person, third_computer},
    {"Watch", "观战", Style::plain, second_computer, third_computer},
};

void add_mode(Object& column, GobangGameManager& manager, const Mode& mode) {
    // The plain mode, in which two computers play, gets a smaller button. Four buttons of 130, one
    // of 104 and four gaps of 26 take 728 of the card's 1040, which limits how many modes can be
    // added.
    const bool small = mode.style == Style::plain;
    ui::button(column, mode.name, mode.words, mode.style)
        .size(small ? 340 : 560, small ? 104 : 130)
        .click([&manager, mode] {
            // Both seats are chosen before PlayGame(). The mode is captured as a copy and the
            // manager by reference, so the manager has to live as long as the button.
            manager.SetPlayer1(mode.black);
            manager.SetPlayer2(mode.white);
            if (mode.white == second_person) manager.DoubleMode();
            manager.PlayGame();
        });
}

void build_start() {
    add_camera();
    Object& canvas = ui::canvas("Canvas");
    Object& game = Object::make("Gobang");
    auto& manager = game.add<GobangGameManager>();
    hub::add_music(game, hub::random_music());
    for (const char* next : {"board", "last", "won"}) picture(next);  // are read while the menu shows
    ui::image(canvas, "Black", picture("black")).size(330, 330).at(Corner::centre, {-740, 0});
    ui::image(canvas, "White", picture("white")).size(330, 330).at(Corner::centre, {740, 0});
    Object& card = ui::card(canvas, "Menu").size(920, 1040);
    ui::banner(card, "Title", "五子棋").size(560, 150);
    show_how_to_play(ui::row(card, "HowToPlay", 16).size(880, 104).at(Corner::bottom, {0, 24}),
                     "GobangStart");
    Object& column = ui::column(card, "Modes", 26).fill({60, 130, 60, 110});
    for (const Mode& mode : modes) add_mode(column, manager, mode);
}

Object& add_stone(Object& parent, ChessType colour) {
    Object& stone = Object::make(colour == ChessType::Black ? "Black" : "White", parent);
    add_sprite(stone, picture(colour == ChessType::Black ? "black" : "white"), stone_width, 1);
    // Starts larger and shrinks to its true size, so a new stone seems to be set down.
    stone.transform().set_local_scale(vec3(1.3f));
    scale_to(stone, 1, 0.14f);
    return stone;
}

// Draws the board, tells it how to make stones and adds the ring for the last one. The component
// on the ring is returned because the Replay button of build_game() calls it.
GobangUIFollow& add_board(Object& game, GobangChessBoard& board) {
    // As wide as the board has cells, so one unit is one cell, which the seats rely on when they
    // turn a place into a cell. The last arguments rise from the board's 0 over the stones' 1 to
    // the ring's 2.
    add_sprite(game, "Board", {0, 0}, picture("board"), board_cells, 0);
    board.parent = Object::make("Parent");
    board.prefabs = add_stone;
    Sprite& ring = add_sprite(game, "Last", {0, 0}, picture("last"), 0.42f, 2);
    return ring.object().add<GobangUIFollow>([&](GobangUIFollow& follow) {
        follow.board = board;
        follow.ring = ring;
    });
}

void add_seats(Object& game, GobangChessBoard& board, GobangGameManager& manager) {
    // The place in this list is the seat number, which name_of() uses, too. The first and the last
    // are both persons: two objects, so that each can have a colour of its own.
    manager.Player = {game.add<GobangPlayer>(), game.add<GobangAILevelOne>(), game.add<GobangAILevelTwo>(),
                      game.add<GobangAILevelThree>(), game.add<GobangPlayer>()};
    // Computers need the board as much as persons do: they read its grid to choose.
    for (const Ref<GobangPlayer>& player : manager.Player) player->board = board;
}

/// Says who plays which colour.
void add_cover(Object& room, GobangChessBoard& board) {
    Object& cover = ui::box(room, "Cover").fill();
    GobangHide& hide = cover.add<GobangHide>([&](GobangHide& hide) { hide.board = board; });
    Object& card = ui::card(cover, "Card").size(860, 760);
    ui::banner(card, "Title", "五子棋").size(520, 150);
    for (const ChessType colour : {ChessType::Black, ChessType::White}) {
        const bool black = colour == ChessType::Black;
        // The rows lie 190 apart; with pictures 160 high, 30 are left between them.
        const float height = black ? 155 : -35;
        ui::image(card, black ? "Black" : "White", picture(black ? "black" : "white"))
            .size(160, 160)
            .at(Corner::centre, {-230, height});
        // seat_of() is called on the class, not on a manager, so the cover needs just the board
        // passed in.
        ui::text(card, black ? "BlackName" : "WhiteName", name_of(GobangGameManager::seat_of(colour)), 84)
            .size(480, 130)
            .at(Corner::centre, {140, height})
            .with([](Label& label) { label.style.align = TextStyle::Align::left; });
    }
    // The handler keeps a reference to the component on the cover, which is why add() was given a
    // name above.
    ui::button(card, "Begin", "开始", Style::good).size(560, 150).at(Corner::bottom, {0, 60}).click([&hide] {
        hide.Hiding();
    });
}

// Puts the scene together in the order in which the parts need each other: the board first, then
// the manager, whose seats take the board, then the ring, and last the panel with its buttons,
// which call all three.
void build_game() {
    Object& camera = add_camera().object();
    Object& canvas = ui::canvas("Canvas");
    Object& game = Object::make("Gobang");
    hub::add_music(game, hub::random_music());
    auto& board = game.add<GobangChessBoard>();
    auto& manager =
        game.add<GobangGameManager>([&](GobangGameManager& manager) { add_seats(game, board, manager); });
    GobangUIFollow& last = add_board(game, board);

    Object& panel = ui::box(canvas, "Game").fill();
    BesideBoard& beside = panel.add<BesideBoard>();
    beside.board = ui::box(panel, "Room").part();
    beside.words = ui::box(panel, "Words").part();
    beside.buttons = ui::box(panel, "Controls").part();
    // The camera is given the same box that holds the cover, so the board is shown in the room the
    // panel leaves for it.
    camera.add<BoardCamera>([&](BoardCamera& view) { view.room = beside.board; });
    GobangShow& show = game.add<GobangShow>();
    show.board = board;
    show.tip = add_turn_tip(beside.words->object(), picture("black"), picture("white"));
    // The handlers run long after this function has returned. That works because `board`, `last`
    // and `manager` are references to components; a plain local captured this way would be gone.
    add_board_buttons(beside.buttons->object(), [&] { board.RetractChess(); },
                      {{"Replay", "retry", "重来", [&] { last.OnRelayBtn(); }},
                       {"Swap", "swap", "换色", [&] { manager.ChangeChessColor(); }},
                       {"Menu", "home", "菜单", [&] { manager.OnReturnBtn(); }}});
    // Goes into the box of the board alone, so the words and buttons beside it aren't covered.
    add_cover(beside.board->object(), board);
}

// The name is also passed to show_how_to_play() in build_start(), so change both together.
const GameScene start{"GobangStart", "Five stones in a row, against the computer or a friend", build_start};
const GameScene scene{"GobangGame", "The board of five-in-a-row, which its menu opens", build_game};

}  // namespace
}  // namespace vt::gobang
