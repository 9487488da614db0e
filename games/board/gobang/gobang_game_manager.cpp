/*
 * Runs a game around the board: who sits where, when stones may be taken back, and what is shown
 * and heard. The seats live in Preferences, so loading the scene again starts a new game with
 * whatever was stored last. GobangShow is driven by the board's callbacks, and asks the manager
 * after each change whether the undo button may be used. The camera and the ring instead follow
 * their room and the last stone frame by frame.
 */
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
    // A seat chosen for both colours stays Black and White gets a substitute: 2 and 2 become 2 and
    // first_computer, while first_computer twice gives White to the person.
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
    // Both are read before either is written, because white_seat depends on the stored Player1.
    // What is stored is the seats really played, substitutes included.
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

bool GobangGameManager::computer_is_to_answer() const {
    return !is_person(seat_of(board->turn)) && is_person(seat_of(other(board->turn)));
}

bool GobangGameManager::can_take_back() const {
    if (!is_person(black_seat()) && !is_person(white_seat())) return false;
    // While a computer is to answer, the person's own stone is the last, and one is enough.
    // Otherwise two must lie there: the answer and the stone before it.
    return board->gameStart && board->chessStack.size() >= (computer_is_to_answer() ? 1u : 2u);
}

void GobangGameManager::take_back() {
    if (computer_is_to_answer())
        board->take_back_one();
    else
        board->RetractChess();
}

void GobangHide::Hiding() {
    object().set_active(false);
    board->gameStart = true;
    board->timer = 0;  // a second tap on the button is no stone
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
    // Guards the division below; the camera stays as it was.
    if (side <= 0) return;
    camera.size = board_cells * screen.y / side / 2;
    // low + high is twice the room's middle, and size / screen.y is half the cells a pixel covers,
    // so the halves cancel. With size 14.4 and a height of 1920, a room 100 above the screen's
    // middle gives -200 * 14.4 / 1920 = -1.5: the camera sinks and the board rises.
    const vec2 aside = (screen - low - high) * (camera.size / screen.y);
    transform().set_position({aside.x, aside.y, transform().position().z});
}

void GobangShow::on_started() {
    board->changed = [this] { stones_changed(); };
    board->finished = [this](ChessType colour) { end(colour); };
    undo->set_interactable(false);
    show_turn();
}

void GobangShow::show_turn() {
    tip->set_turn(board->turn == ChessType::Black ? 0 : 1);
    tip->say(turn_words());
}

const char* GobangShow::turn_words() const {
    // Comes first, since on a full board nobody is to move, whatever the turn says.
    if (board->chessStack.size() == board_cells * board_cells) return "棋盘下满了";
    const bool person = is_person(GobangGameManager::seat_of(board->turn));
    const bool other_person = is_person(GobangGameManager::seat_of(other(board->turn)));
    // "You" and "computer" are clear only when exactly one side is a person; otherwise the colours
    // are named.
    if (person != other_person) return person ? "轮到你了" : "电脑走";
    return board->turn == ChessType::Black ? "黑棋走" : "白棋走";
}

void GobangShow::stones_changed() {
    const std::size_t before = std::exchange(stones_, board->chessStack.size());
    // Set before the return below, so the button is also switched off when the game is no longer
    // running.
    undo->set_interactable(manager->can_take_back());
    if (!board->gameStart) return;
    hub::play(stones_ > before ? "PiecePlace" : "PieceTake");
    show_turn();
}

void GobangShow::end(ChessType colour) {
    const bool black = colour == ChessType::Black;
    const std::string words = black ? "黑棋胜！" : "白棋胜！";
    const bool won = is_person(GobangGameManager::seat_of(colour));
    // True when both sides are of the same kind. Two computers thus get the winning sound without
    // the celebration, and two persons get both.
    const bool both = won == is_person(GobangGameManager::seat_of(other(colour)));
    hub::play(won || both ? "Win" : "Lose");
    if (won) ui::celebrate(*canvas);
    tip->set_turn(black ? 0 : 1);
    tip->say(words, TurnTip::Tone::end);
    result->come(words, both ? "五颗连成一线" : won ? "你赢了电脑" : "这次电脑赢了");
    mark_winning_row();
}

/// The others fade, and the five get their mark one after the other.
void GobangShow::mark_winning_row() {
    const std::vector<Ref<Object>>& row = board->winning_row();
    for (const Ref<Object>& stone : board->chessStack)
        if (std::find(row.begin(), row.end(), stone) == row.end()) fade_to(stone->need<Sprite>(), 0.5f, 0.5f);
    // Five stones start at 0.1, 0.22, 0.34, 0.46 and 0.58.
    float delay = 0.1f;
    for (const Ref<Object>& stone : row) {
        Object& mark = add_sprite(*stone, "Won", {0, 0}, hub::picture("gobang", "won"), 1, 3).object();
        mark.transform().set_local_scale(0);
        scale_to(mark, 1, 0.3f).ease(ease::out_back).delay(delay);
        scale_to(*stone, 1.12f, 0.45f).ease(ease::in_out_sine).delay(delay).repeat(-1, true);
        delay += 0.12f;
    }
}

}  // namespace vt::gobang
