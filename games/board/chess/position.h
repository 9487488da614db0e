// A position of Chinese chess: 10 rows by 9 columns, black's half at the top (rows 0 to 4), red's below.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace vt::chess {

inline constexpr int rows = 10;
inline constexpr int columns = 9;

/// A cell: its row and its column.
struct ChessSteps {
    int x = 0;
    int y = 0;
    friend constexpr bool operator==(ChessSteps, ChessSteps) = default;
    friend constexpr ChessSteps operator+(ChessSteps a, ChessSteps b) { return {a.x + b.x, a.y + b.y}; }
};

struct Move {
    ChessSteps from;
    ChessSteps to;
    friend constexpr bool operator==(const Move&, const Move&) = default;
};

enum Side { black, red };

/// What stands on a cell; 0: nothing.
enum ID {
    b_jiang = 1,  // the king
    b_ju,         // rook
    b_ma,         // horse
    b_pao,        // cannon
    b_shi,        // advisor
    b_xiang,      // elephant
    b_bing,       // pawn
    r_shuai,
    r_ju,
    r_ma,
    r_pao,
    r_shi,
    r_xiang,
    r_bing
};

constexpr bool on_board(ChessSteps cell) {
    return cell.x >= 0 && cell.x < rows && cell.y >= 0 && cell.y < columns;
}
/// The nine cells that a king and its advisors never leave.
constexpr bool in_palace(int side, ChessSteps cell) {
    return cell.y >= 3 && cell.y <= 5 && (side == black ? cell.x <= 2 : cell.x >= 7);
}

class Position {
  public:
    using Cells = std::array<std::array<int, columns>, rows>;

    /// The start of a game.
    Position();
    explicit Position(const Cells& cells);

    int at(ChessSteps cell) const { return cells_[index(cell)]; }
    /// Row 0, column 0 when it isn't in its palace.
    ChessSteps king(int side) const { return kings_[side]; }
    bool has_king(int side) const { return kings_[side] != ChessSteps(); }

    /// Gives the captured piece.
    int MakeMove(const Move& move) {
        const int chessID = at(move.to);
        put(move.to, at(move.from));
        put(move.from, 0);
        return chessID;
    }
    void UnMakeMove(const Move& move, int chessID) {
        put(move.from, at(move.to));
        put(move.to, chessID);
    }

    friend bool operator==(const Position&, const Position&) = default;

  private:
    static constexpr std::size_t index(ChessSteps cell) { return cell.x * columns + cell.y; }
    void put(ChessSteps cell, int id) {
        std::int8_t& here = cells_[index(cell)];
        // A king that moves is on its new cell before it leaves the old one.
        for (const int side : {black, red}) {
            const int king = side == black ? b_jiang : r_shuai;
            if (id == king)
                kings_[side] = in_palace(side, cell) ? cell : ChessSteps();
            else if (here == king && kings_[side] == cell)
                kings_[side] = {};
        }
        here = static_cast<std::int8_t>(id);
    }

    std::array<std::int8_t, rows * columns> cells_{};
    std::array<ChessSteps, 2> kings_;
};

}  // namespace vt::chess
