/*
 * Keeps a game in two records that must agree: the grid with each cell's colour, and chessStack
 * with the stones in the order of their placing. PlayChess fills both before CheckWinner looks for
 * a row, which reads the grid and then finds the stones through the stack. A win calls finished
 * first, with gameStart already off; changed follows when the turn has passed on.
 */
#include "games/board/gobang/chess_board.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/scene/time.h"

namespace vt::gobang {
namespace {

constexpr int middle = board_cells / 2;

Cell cell_of(const Object& stone) {
    const vec3 place = stone.transform().local_position();
    return {static_cast<int>(place.x + middle), static_cast<int>(place.y + middle)};
}

}  // namespace

void GobangChessBoard::on_fixed_step() {
    timer += Time::fixed_step();
}

bool GobangChessBoard::PlayChess(Cell pos) {
    if (!gameStart) return false;
    // A place beside the board counts for the cell at its edge: with 15 cells, 15 becomes 14 and
    // -1 becomes 0.
    pos = {std::clamp(pos.x, 0, board_cells - 1), std::clamp(pos.y, 0, board_cells - 1)};
    if (!grid.free(pos)) return false;
    Object& stone = prefabs(*parent, turn);
    stone.transform().set_local_position(vec3(place_of(pos), 0));
    chessStack.push_back(stone);
    grid[pos] = turn;
    if (CheckWinner(pos)) GameEnd();
    turn = other(turn);
    changed();
    return true;
}

bool GobangChessBoard::CheckWinner(Cell pos) {
    for (const Cell offset : {Cell{1, 0}, Cell{0, 1}, Cell{1, 1}, Cell{1, -1}}) {
        const std::vector<Cell> cells = row(pos, offset);
        // Longer rows win too, not just five.
        if (cells.size() <= 4) continue;
        for (const Cell cell : cells) winning_row_.push_back(stone_on(cell));
        return true;
    }
    return false;
}

/// The stones of the mover's colour that lie in one row through that cell, without a gap, from end to end.
std::vector<Cell> GobangChessBoard::row(Cell pos, Cell offset) const {
    const auto own = [this](Cell at) { return on_board(at) && grid[at] == turn; };
    while (own(pos - offset)) pos = pos - offset;
    std::vector<Cell> cells;
    for (; own(pos); pos = pos + offset) cells.push_back(pos);
    return cells;
}

Object* GobangChessBoard::stone_on(Cell pos) const {
    for (const Ref<Object>& stone : chessStack)
        if (cell_of(*stone) == pos) return stone.get();
    return nullptr;
}

void GobangChessBoard::GameEnd() {
    gameStart = false;
    log_info(std::string(turn == ChessType::Black ? "Black" : "White") + "赢了");
    finished(turn);
}

void GobangChessBoard::RetractChess() {
    // Taking a pair leaves the turn as it was, so a single stone stays.
    if (chessStack.size() < 2) return;
    remove_last();
    remove_last();
    changed();
}

void GobangChessBoard::remove_last() {
    // The cell is worked out from the stone's position, so the grid is cleared before the stone is
    // destroyed.
    Object& stone = *chessStack.back();
    chessStack.pop_back();
    grid[cell_of(stone)] = ChessType::Watch;
    destroy(stone);
}

}  // namespace vt::gobang
