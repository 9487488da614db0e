/*
 * Chooses one stone for a colour, in small steps. The work is a queue of closures: think() runs
 * the front one, which may queue more behind it. begin() settles the second stone and forced wins
 * at once; else answer_threat() lists candidates and, if the other side has a forced win, queues a
 * danger test for each. keep_safest() runs after those tests and queues the weighing, which
 * updates best_ and highest_. The order matters, because dangers_ has to match candidates_ index
 * by index.
 */
#include "games/board/gobang/gobang_search.h"

#include <algorithm>
#include <cmath>

#include "games/board/gobang/gobang_threats.h"

namespace vt::gobang {
namespace {

constexpr std::size_t most_answers = 8;

// Five in a row is worth the largest float, so two of them would sum to infinity. Capped at 1e13,
// crossing fives give 2e13, which can still be negated and compared.
float searched_value(const Grid& grid, Cell cell, Cell step, ChessType colour) {
    return std::min(window_value(grid, cell, step, colour), five_value);
}

/// Beside the only stone, on the side of the middle; none when there are more.
std::optional<Cell> second_stone(const Grid& grid) {
    std::optional<Cell> first;
    for (const Cell cell : Cells{board_cells, board_cells}) {
        if (grid.free(cell)) continue;
        if (first) return {};
        first = cell;
    }
    constexpr int middle = board_cells / 2;
    if (!first) return {};
    // The middle is 7: a stone on {7, 7} is answered on {8, 8}, one on {14, 3} on {13, 4}. The
    // result can't leave the board.
    return *first + Cell{first->x > middle ? -1 : 1, first->y > middle ? -1 : 1};
}

}  // namespace

std::vector<GobangMiniMaxNode> GetList(const Grid& grid, ChessType chess, int mySelf) {
    std::vector<GobangMiniMaxNode> list;
    for (Cell cell; cell.x < board_cells; ++cell.x)
        for (cell.y = 0; cell.y < board_cells; ++cell.y) {
            if (!grid.free(cell)) continue;
            const double value = cell_value(grid, cell, searched_value);
            const GobangMiniMaxNode node{chess, cell, {}, mySelf == 1 ? value : -value};
            if (list.size() >= 4) {
                // A full list drops the first entry that the newcomer beats, so an entry leaves
                // only for a better one and the best cell stays listed. Equal values replace
                // nothing.
                const auto beaten = std::find_if(list.begin(), list.end(), [&](const auto& listed) {
                    return mySelf == 1 ? node.value > listed.value : node.value < listed.value;
                });
                if (beaten == list.end()) continue;
                list.erase(beaten);
            }
            list.push_back(node);
        }
    return list;
}

/// All stones that are imagined have the searching side's colour; only the sign of the values takes turns.
void CreateTree(GobangMiniMaxNode& node, Grid grid, int deep, int mySelf) {
    // `grid` is a copy for each call, so siblings don't see each other's stones. From weigh(),
    // three levels of up to four cells make at most 4 + 16 + 64 nodes.
    if (deep == 0 || node.value >= five_value) return;
    grid[node.pos] = node.chess;
    node.child = GetList(grid, node.chess, mySelf ^ 1);
    for (GobangMiniMaxNode& child : node.child) CreateTree(child, grid, deep - 1, mySelf ^ 1);
}

// Returns the bound it narrowed. If one child of a minimising node gave 300, beta is 300, and the
// next child is left as soon as its alpha reaches 300. A node without children hands back the
// bound it was given.
double AlphaBeta(const GobangMiniMaxNode& node, int deep, int mySelf, double alpha, double beta) {
    if (deep == 0 || std::abs(node.value) >= five_value) return node.value;
    for (const GobangMiniMaxNode& child : node.child) {
        const double value = AlphaBeta(child, deep - 1, mySelf ^ 1, alpha, beta);
        if (mySelf == 1)
            alpha = std::max(alpha, value);
        else
            beta = std::min(beta, value);
        if (beta <= alpha) break;
    }
    return mySelf == 1 ? alpha : beta;
}

GobangSearch::GobangSearch(const Grid& grid, ChessType colour) : grid_(grid), colour_(colour) {
    parts_.push_back([this] { begin(); });
}

bool GobangSearch::think() {
    if (parts_.empty()) return true;
    // Moved out before it is popped, because popping destroys the element. Whether work is left is
    // asked after the run, as the part may have queued more.
    const std::function<void()> part = std::move(parts_.front());
    parts_.pop_front();
    part();
    return parts_.empty();
}

void GobangSearch::begin() {
    std::optional<Cell> found = second_stone(grid_);
    if (!found) found = forced_win(grid_, colour_);
    if (found)
        best_ = *found;
    else
        parts_.push_back([this] { answer_threat(); });
}

/// The most valuable cells and those of the other side's win are candidates, too.
void GobangSearch::answer_threat() {
    candidates_ = GetList(grid_, colour_, 1);
    if (const std::optional<Cell> threat = forced_win(grid_, other(colour_))) {
        std::vector<std::pair<double, Cell>> cells;
        for (const Cell cell : Cells{board_cells, board_cells})
            if (grid_.free(cell)) cells.push_back({cell_value(grid_, cell, searched_value), cell});
        for (const Cell cell : best_cells(std::move(cells), most_answers)) add(cell);
        add(*threat);
        for (const Cell cell : win_by_fours(grid_, other(colour_))) add(cell);
        // Queued in the order of the candidates, which no later part extends; that keeps the
        // indexes of dangers_ right.
        for (const GobangMiniMaxNode& candidate : candidates_)
            parts_.push_back([this, cell = candidate.pos] { dangers_.push_back(danger_after(cell)); });
    }
    parts_.push_back([this] { keep_safest(); });
}

void GobangSearch::add(Cell cell) {
    const auto same = [&](const GobangMiniMaxNode& candidate) { return candidate.pos == cell; };
    // A cell already listed is skipped, or it would be tested and weighed twice.
    if (std::none_of(candidates_.begin(), candidates_.end(), same))
        candidates_.push_back({colour_, cell, {}, cell_value(grid_, cell, searched_value)});
}

/// 0: the other side sees no win any more; 2: it wins by fours alone.
int GobangSearch::danger_after(Cell cell) const {
    Grid after = grid_;
    after[cell] = colour_;
    // 1 stands for a win that needs an open three as well.
    if (!forced_win(after, other(colour_))) return 0;
    return win_by_fours(after, other(colour_)).empty() ? 1 : 2;
}

void GobangSearch::keep_safest() {
    // Without a threat there are no dangers and all candidates are weighed. With dangers 2, 1, 1
    // only the last two are.
    const int least = dangers_.empty() ? 0 : *std::min_element(dangers_.begin(), dangers_.end());
    for (std::size_t i = 0; i < candidates_.size(); ++i)
        if (dangers_.empty() || dangers_[i] == least) parts_.push_back([this, i] { weigh(candidates_[i]); });
}

void GobangSearch::weigh(GobangMiniMaxNode& candidate) {
    CreateTree(candidate, grid_, 3, 0);
    const double value = candidate.value + AlphaBeta(candidate, 3, 0, -no_bound, no_bound);
    // Of equal candidates the first stays. highest_ starts at -2e15, below any possible sum, so
    // the first one weighed is taken.
    if (value <= highest_) return;
    best_ = candidate.pos;
    highest_ = value;
}

}  // namespace vt::gobang
