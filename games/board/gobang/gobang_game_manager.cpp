#include "games/board/gobang/gobang_game_manager.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "hub/game.h"

namespace vt::gobang {

int GobangGameManager::black_seat() {
    return Preferences::integer("Player1", person);
}

/// Somebody always plays White.
int GobangGameManager::white_seat() {
    const int seat = Preferences::integer("Player2", first_computer);
    return seat != black_seat() ? seat : seat == first_computer ? person : first_computer;
}

void GobangGameManager::on_waking() {
    for (int i = 0; i < static_cast<int>(Player.size()); ++i)
        Player[i]->chessColor = i == black_seat()   ? ChessType::Black
                                : i == white_seat() ? ChessType::White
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
    const int black = black_seat(), white = white_seat();
    SetPlayer1(white);
    SetPlayer2(black);
    PlayGame();
}

void GobangGameManager::OnRelayBtn() {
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
    if (side <= 0) return;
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
    const bool black = board->turn == ChessType::Black;
    tip->set_turn(black ? 0 : 1);
    tip->say(black ? "黑棋走" : "白棋走");
}

void GobangShow::stones_changed() {
    if (!board->gameStart) return;
    hub::play("PiecePlace");
    show_turn();
}

void GobangShow::end(ChessType colour) {
    const bool black = colour == ChessType::Black;
    const std::string words = black ? "黑棋胜！" : "白棋胜！";
    const int winning = black ? GobangGameManager::black_seat() : GobangGameManager::white_seat();
    const int losing = black ? GobangGameManager::white_seat() : GobangGameManager::black_seat();
    const auto is_person = [](int seat) { return seat == person || seat == second_person; };
    hub::play(!is_person(winning) && is_person(losing) ? "Lose" : "Win");
    if (is_person(winning)) ui::celebrate(*canvas);
    tip->set_turn(black ? 0 : 1);
    tip->say(words, TurnTip::Tone::end);
    winner->set_text(words);
    for (const Ref<Object>& stone : board->winning_row()) punch_scale(*stone, 0.3f, 0.9f);
    buttons->set_active(false);
    result->set_active(true);
    ui::come_later(*result, ui::result_seconds);
}

}  // namespace vt::gobang
