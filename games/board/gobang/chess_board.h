#pragma once

#include <functional>
#include <vector>

#include "engine/scene/object.h"
#include "games/board/gobang/patterns.h"

namespace vt::gobang {

/// The world shows the board around its origin, a cell as one unit.
inline vec2 place_of(Cell cell) {
    return vec2(cell.x, cell.y) - vec2(board_cells / 2);
}

/// The board and its rules: stones are placed, five in a row win, and moves are taken back in pairs.
class GobangChessBoard : public Component {
  public:
    ChessType turn = ChessType::Black;
    Grid grid;
    float timer = 0;         // since the last move
    bool gameStart = false;  // moves are accepted
    Ref<Object> parent;      // of the stones; lies at the world's origin
    std::vector<Ref<Object>> chessStack;

    std::function<Object&(Object& parent, ChessType colour)> prefabs;
    std::function<void()> changed;                   // a stone came, or two went
    std::function<void(ChessType colour)> finished;  // with the winner

    void on_fixed_step() override;

    /// Places a stone of the colour whose turn it is, or refuses.
    bool PlayChess(Cell pos);
    bool CheckWinner(Cell pos);
    /// Takes back the last two stones, also after a win.
    void RetractChess();
    /// After a win, the stones that won.
    const std::vector<Ref<Object>>& winning_row() const { return winning_row_; }

  private:
    std::vector<Cell> row(Cell pos, Cell offset) const;
    Object* stone_on(Cell pos) const;
    void GameEnd();
    void remove_last();

    std::vector<Ref<Object>> winning_row_;
};

}  // namespace vt::gobang
