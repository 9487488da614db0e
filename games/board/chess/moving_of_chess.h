#pragma once

#include <array>
#include <functional>

#include "engine/input/pointer_event.h"
#include "engine/ui/build.h"
#include "games/board/chess/position.h"
#include "games/common/pool.h"

namespace vt::chess {

/// On every cell, which hears the clicks, and on every piece.
class ChineChessChessOrGrid : public Component {
  public:
    std::function<void()> ClickCheck;  // cells only
    void on_click(const PointerEvent&) override {
        if (ClickCheck) ClickCheck();
    }
};

/// Pieces and markers on the board, as they are seen. Where a piece may go, the rules say.
class ChineChessMovingOfChess : public Component {
  public:
    static constexpr float gridWidth = 69.9f;
    static constexpr float gridHeight = 71.8f;

    Ref<Object> boardGo;         // holds the cells; its origin is the first crossing
    Ref<Object> eatChessPool;    // off the screen: captured pieces and markers that aren't shown
    Ref<Object> clickChessUIGo;  // around the selected piece
    Ref<Object> lastPosUIGo;     // where the last piece to move came from
    Ref<Object> canEatPosUIGo;   // at a piece that can be captured; there is one
    Pool canMovePosUI;           // at cells that are free to go to
    std::function<void(ChessSteps)> clicked;

    /// Builds cells and pieces, the first time.
    void InitGrid(const Position& position);
    /// The pieces drop onto the board, row by row.
    void enter();

    Object* piece_on(ChessSteps cell) const;
    /// Marks what the piece can do.
    void ClickChess(const Position& position, ChessSteps from);
    void hide_targets();
    /// All but those at free cells.
    void hide_markers();
    void refuse(ChessSteps cell);

    void IsMove(const Move& move);
    /// Gives the captured piece, which waits to be brought back.
    Object& IsEat(const Move& move);
    void take_back(const Move& move, Object* captured, bool slides);

  private:
    Object& grid(ChessSteps cell) const { return *boardGrid[cell.x][cell.y]; }
    void CreateChess(Object& cell, int id);
    void put(Object& piece, ChessSteps cell, float seconds);
    void BeEat(Object& piece);
    void hide(Object& marker);

    std::array<std::array<Ref<Object>, columns>, rows> boardGrid;
};

}  // namespace vt::chess
