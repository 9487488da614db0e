#pragma once

#include "engine/draw/sprite.h"
#include "games/board/common/beside_board.h"
#include "games/board/gobang/player.h"

namespace vt::gobang {

/// The seats, by their places in the list.
enum Seat { person, first_computer, second_computer, third_computer, second_person };

inline bool is_person(int seat) {
    return seat == person || seat == second_person;
}

/// Says who plays, and moves between the menu and the board.
class GobangGameManager : public Component {
  public:
    std::vector<Ref<GobangPlayer>> Player;

    void SetPlayer1(int i);
    void SetPlayer2(int i);
    void PlayGame();
    void DoubleMode();
    /// The same game with colours swapped.
    void ChangeChessColor();
    void OnReturnBtn();

    /// -1 where nobody plays that colour: a seat that was chosen for both plays Black.
    static int seat_of(ChessType colour);

  protected:
    void on_waking() override;
};

/// Lies over the board until somebody begins.
class GobangHide : public Component {
  public:
    Ref<GobangChessBoard> board;

    void Hiding();
};

/// Marks the last stone.
class GobangUIFollow : public Component {
  public:
    Ref<GobangChessBoard> board;
    Ref<Sprite> ring;

    /// A new game with the same seats.
    void OnRelayBtn();
    void on_frame() override;
};

/// Shows the world so that the board's 15 cells fill a part of the canvas.
class BoardCamera : public Component {
  public:
    Ref<Rect> room;

    void on_late_frame() override;
};

/// What is seen and heard of a game: whose turn it is, each stone, and the end.
class GobangShow : public Component {
  public:
    Ref<GobangChessBoard> board;
    Ref<TurnTip> tip;

    void on_started() override;
    void stones_changed();
    void end(ChessType colour);

  private:
    void show_turn();
    void mark_winning_row();
    void unmark_winning_row();

    std::size_t stones_ = 0;  // that lay there before
};

}  // namespace vt::gobang
