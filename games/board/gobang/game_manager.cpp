/*
 * Joins the menu, the board and what is shown of a game. The seats of both colours are kept in
 * Preferences as Player1 and Player2, so a choice outlasts the change of scene, and on waking the
 * players get their colours from them. GobangShow hangs on the board's callbacks and tells placing
 * from taking back by the number of stones. After a win, end runs before stones_changed, which
 * then finds gameStart off.
 */
#include "games/board/gobang/game_manager.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "hub/game.h"

namespace vt::gobang {

int GobangGameManager::seat_of(ChessType colour) {
    const int black = Preferences::integer("Player1"), white = Preferences::integer("Player2");
    if (colour == ChessType::Black) return black;
    return white != black ? white : -1;
}

void GobangGameManager::on_waking() {
    for (int i = 0; i < static_cast<int>(Player.size()); ++i)
        Player[i]->chessColor = i == seat_of(ChessType::Black)   ? ChessType::Black
                                : i == seat_of(ChessType::White) ? ChessType::White
                                                                 : ChessType::Watch;
}

void GobangGameManager::SetPlayer1(int i) {
    Preferences::set("Player1", i);
}

void GobangGameManager::SetPlayer2(int i) {
    Preferences::set("Player2", i);
}

void GobangGameManager::PlayGame() {
    Scenes::load("GobangGame");
}

void GobangGameManager::DoubleMode() {
    Preferences::set("Double", 10);
}

void GobangGameManager::ChangeChessColor() {
    for (int i = 0; i < static_cast<int>(Player.size()); ++i) {
        // The colours are read from the players, not from Preferences. Where one seat was chosen
        // for both, only Player2 is written, with the number it already holds.
        if (Player[i]->chessColor == ChessType::Black) SetPlayer2(i);
        if (Player[i]->chessColor == ChessType::White) SetPlayer1(i);
    }
    PlayGame();
}

void GobangGameManager::OnReturnBtn() {
    Preferences::set("Double", 1);
    Scenes::load("GobangStart");
}

void GobangHide::Hiding() {
    object().set_active(false);
    board->gameStart = true;
}

void GobangUIFollow::OnRelayBtn() {
    Scenes::load("GobangGame");
}

void GobangUIFollow::on_frame() {
    ring->set_enabled(!board->chessStack.empty());
    if (!board->chessStack.empty())
        transform().set_position(board->chessStack.back()->transform().position());
}

void BoardCamera::on_late_frame() {
    Camera& camera = need<Camera>();
    const vec2 screen = camera.screen_size();
    const vec2 low(room->transform().to_world(vec3(room->low(), 0)));
    const vec2 high(room->transform().to_world(vec3(room->high(), 0)));
    const float side = std::min(high.x - low.x, high.y - low.y);
    // A room without extent would divide by zero below; the camera keeps its last view instead.
    if (side <= 0) return;
    // Half the height that is seen, in cells: with a screen 1920 high and a side of 1000 it is 15
    // * 1920 / 1000 / 2 = 14.4, so 28.8 cells fill the height and 15 the side.
    camera.size = board_cells * screen.y / side / 2;
    const vec2 aside = (screen - low - high) * (camera.size / screen.y);
    transform().set_position({aside.x, aside.y, transform().position().z});
}

void GobangShow::on_started() {
    board->changed = [this] { stones_changed(); };
    board->finished = [this](ChessType colour) { end(colour); };
    show_turn();
}

void GobangShow::show_turn() {
    tip->set_turn(board->turn == ChessType::Black ? 0 : 1);
}

void GobangShow::stones_changed() {
    const std::size_t before = std::exchange(stones_, board->chessStack.size());
    const bool placed = stones_ > before;
    hub::play(placed ? "PiecePlace" : "PieceTake");
    // With the game over, the winning stone itself needs nothing more, as end has marked its row;
    // only stones taken back remove the marks.
    if (board->gameStart)
        show_turn();
    else if (!placed)
        unmark_winning_row();
}

void GobangShow::end(ChessType colour) {
    // Losing is heard only when a person lost to a computer; between two computers it is the
    // winner's sound.
    const bool computer_won = !is_person(GobangGameManager::seat_of(colour)) &&
                              is_person(GobangGameManager::seat_of(other(colour)));
    hub::play(computer_won ? "Lose" : "Win");
    tip->say(colour == ChessType::Black ? "黑棋胜！" : "白棋胜！", true);
    mark_winning_row();
}

/// The others fade, and the five get their mark one after the other.
void GobangShow::mark_winning_row() {
    const std::vector<Ref<Object>>& row = board->winning_row();
    for (const Ref<Object>& stone : board->chessStack)
        if (std::find(row.begin(), row.end(), stone) == row.end()) fade_to(stone->need<Sprite>(), 0.5f, 0.5f);
    float delay = 0.1f;
    for (const Ref<Object>& stone : row) {
        Object& mark = add_sprite(*stone, "Won", {0, 0}, hub::picture("gobang", "won"), 1, 3).object();
        mark.transform().set_local_scale(0);
        scale_to(mark, 1, 0.3f).ease(ease::out_back).delay(delay);
        scale_to(*stone, 1.12f, 0.45f).ease(ease::in_out_sine).delay(delay).repeat(-1, true);
        delay += 0.12f;
    }
}

/// Its last stone was taken back.
void GobangShow::unmark_winning_row() {
    // Both stones have left the stack before changed is called, so this reaches only those that
    // stay. It runs again for further pairs, when there may be no mark left to find.
    for (const Ref<Object>& stone : board->chessStack) {
        if (Object* mark = stone->find("Won")) destroy(*mark);
        scale_to(*stone, 1, 0.2f);
        fade_to(stone->need<Sprite>(), 1, 0.2f);
    }
}

}  // namespace vt::gobang
