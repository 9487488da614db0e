/*
 * Holds the grid of sweets and works out what falls, matches and disappears. A caller repeats
 * fill() until it returns false and then calls clear_matches(), going round again while that
 * clears something, since clearing opens free cells. Falls, clears, new rainbows and fresh deals
 * are appended to `changes` in the order they happen, and the list is never emptied here. The
 * exchange made by swap() is not recorded, so whoever shows the board must mirror it before
 * replaying the rest.
 */
#include "games/panel_hosted/sweets/board.h"

#include <algorithm>

#include "engine/scene/random.h"

namespace vt::sweets {
namespace {

constexpr std::size_t shortest_run = 3;
// Counted without the cell it starts from, which collect leaves out, while a run includes its own
// cell. Two here therefore also make three in a line.
constexpr std::size_t shortest_branch = 2;
// Run and branch count together, so a straight five earns a rainbow and so does an L or T of 3 +
// 2.
constexpr std::size_t run_for_a_rainbow = 5;

/// Adds the cells of that colour on both sides of a cell, along the given step.
void collect(const SweetsBoard& board, ColorType color, Cell cell, Cell step, std::vector<Cell>& found) {
    for (const int side : {-1, 1}) {
        const Cell next{step.x * side, step.y * side};
        for (Cell at = cell + next; board.cells().has(at); at = at + next) {
            if (!board.at(at).can_color() || board.at(at).color != color) break;
            found.push_back(at);
        }
    }
}

}  // namespace

SweetsBoard::SweetsBoard(int columns, int rows)
    : cells_{.columns = columns, .rows = rows}, sweets_(cells_.count()) {
    const int shorter_side = std::min(columns, rows);
    // Small boards get fewer colours so that runs still come about: a shorter side of 7 or more
    // plays with 6, one of 6 with 5, and anything smaller with 4.
    colors_ = color_count - (shorter_side >= 7 ? 0 : shorter_side >= 6 ? 1 : 2);
    if (shorter_side < 6) return;
    // Rows start at 1 here, so no barrier ever stands in the top row, where new sweets enter.
    for (int x = 0; x < columns; x += 2) put({x, Random::range(1, rows)}, {SweetsType::BARRIER});
}

ColorType SweetsBoard::any_color() const {
    return static_cast<ColorType>(Random::range(0, colors_));
}

void SweetsBoard::move(Cell from, Cell to) {
    sweet(to) = sweet(from);
    sweet(from) = {};
    changes.push_back({Change::Kind::moved, from, to});
}

bool SweetsBoard::fill() {
    bool moved = false;
    // Goes from the bottom up, so a sweet that has just dropped into the row below is not visited
    // again and moves one cell at most per call. The last row is left out because fall() reads the
    // cell below without checking that it exists.
    for (int y = cells_.rows - 2; y >= 0; --y)
        for (int x = 0; x < cells_.columns; ++x) moved |= at({x, y}).can_move() && fall({x, y});
    for (int x = 0; x < cells_.columns; ++x) {
        if (at({x, 0}).type != SweetsType::EMPTY) continue;
        put({x, 0}, {SweetsType::NORMAL, any_color()});
        changes.push_back({Change::Kind::entered, {x, -1}, {x, 0}});
        moved = true;
    }
    return moved;
}

/// One cell down, or past a barrier to the lower left or the lower right.
bool SweetsBoard::fall(Cell from) {
    const Cell below{from.x, from.y + 1};
    if (at(below).type == SweetsType::EMPTY) {
        move(from, below);
        return true;
    }
    // Reached whenever the cell below is taken, by a sweet as well as by a barrier. The left side
    // is tried first, and a cell that its own column will still fill is left alone.
    for (const int side : {-1, 1}) {
        const Cell to{from.x + side, from.y + 1};
        if (!cells_.has(to) || at(to).type != SweetsType::EMPTY || fed_from_above(to)) continue;
        move(from, to);
        return true;
    }
    return false;
}

/// Whether a sweet will still fall straight down into a free cell.
bool SweetsBoard::fed_from_above(Cell cell) const {
    for (Cell above{cell.x, cell.y - 1}; above.y >= 0; --above.y) {
        if (at(above).can_move()) return true;
        if (at(above).type != SweetsType::EMPTY) return false;
    }
    // Nothing but free cells up to the top: the column will be refilled from above. A barrier on
    // the way ends the search with false, and then only a slanting fall can fill the cell.
    return true;
}

std::vector<Cell> SweetsBoard::match(const Sweet& sweet, Cell cell) const {
    if (!sweet.can_color()) return {};
    // The row is tried before the column, and the first direction with a run wins; the other one
    // can then only add a branch. The cell itself is counted without looking at what the board
    // holds there, so a sweet can be tried in a place.
    for (const Cell along : {Cell{1, 0}, Cell{0, 1}}) {
        const Cell across{along.y, along.x};
        std::vector<Cell> run{cell};
        collect(*this, sweet.color, cell, along, run);
        if (run.size() < shortest_run) continue;
        std::vector<Cell> branch;
        // Stops at the first member with a long enough branch. If none has one, the branch of the
        // last member is left over, which is why its length is tested again before it is added.
        for (const Cell member : run) {
            branch.clear();
            collect(*this, sweet.color, member, across, branch);
            if (branch.size() >= shortest_branch) break;
        }
        if (branch.size() >= shortest_branch) run.insert(run.end(), branch.begin(), branch.end());
        return run;
    }
    return {};
}

bool SweetsBoard::clear_matches() {
    bool cleared = false;
    for (const Cell cell : cells_) {
        const std::vector<Cell> run = match(at(cell), cell);
        if (run.empty()) continue;
        const Cell chosen = run[Random::range(0, static_cast<int>(run.size()) - 1)];
        for (const Cell member : run) cleared |= clear(member);
        if (run.size() < run_for_a_rainbow) continue;
        // The rainbow goes in after the run is cleared, or it would be cleared as well. Its record
        // also comes after the cleared ones, so a viewer empties the cell first and then fills it.
        put(chosen, {SweetsType::RAINBOWCANDY, ColorType::ANY});
        changes.push_back({Change::Kind::made, chosen, chosen});
    }
    return cleared;
}

bool SweetsBoard::clear(Cell cell) {
    if (!at(cell).can_clear() || at(cell).clearing) return false;
    // The mark stops endless recursion: a ROW_CLEAR sweet clears its whole row, its own cell
    // included, and two such sweets can reach each other. The cell is emptied only after those
    // nested clears, so the mark holds throughout.
    sweet(cell).clearing = true;
    changes.push_back({Change::Kind::cleared, cell, cell});
    const Sweet cleared = at(cell);
    if (cleared.type == SweetsType::RAINBOWCANDY) clear_color(cleared.clear_color);
    if (cleared.type == SweetsType::ROW_CLEAR)
        for (int x = 0; x < cells_.columns; ++x) clear({x, cell.y});
    if (cleared.type == SweetsType::COLUMN_CLEAR)
        for (int y = 0; y < cells_.rows; ++y) clear({cell.x, y});
    sweet(cell) = {};
    // Cells beyond the edge are sorted out in clear_barrier. A barrier removed there does not pass
    // the clearing on to the barriers next to it.
    for (const Way way : all_ways) clear_barrier(cell + step(way));
    return true;
}

void SweetsBoard::clear_barrier(Cell cell) {
    if (!cells_.has(cell) || at(cell).type != SweetsType::BARRIER) return;
    sweet(cell) = {};
    changes.push_back({Change::Kind::cleared, cell, cell});
}

void SweetsBoard::clear_color(ColorType color) {
    for (const Cell cell : cells_)
        if (at(cell).can_color() && (color == ColorType::ANY || at(cell).color == color)) clear(cell);
}

bool SweetsBoard::accepts_swap(Cell a, Cell b) const {
    const Sweet& first = at(a);
    const Sweet& second = at(b);
    if (!first.can_move() || !second.can_move()) return false;
    if (first.type == SweetsType::RAINBOWCANDY || second.type == SweetsType::RAINBOWCANDY) return true;
    // The trial runs on a copy, so the board and its changes stay as they are. Each sweet is then
    // matched in the cell it would move to; one run is enough.
    SweetsBoard swapped = *this;
    std::swap(swapped.sweet(a), swapped.sweet(b));
    return !swapped.match(first, b).empty() || !swapped.match(second, a).empty();
}

void SweetsBoard::swap(Cell a, Cell b) {
    std::swap(sweet(a), sweet(b));
    // The sweets have changed places by now, so b holds what came from a. With two rainbows the
    // first call takes the colour ANY and clears every sweet, and the second finds its cell empty
    // and does nothing.
    clear_by_rainbow(b, a);
    clear_by_rainbow(a, b);
    clear_matches();
}

/// A rainbow takes all sweets with it that have the colour of the one it changed places with.
void SweetsBoard::clear_by_rainbow(Cell rainbow, Cell other) {
    if (at(rainbow).type != SweetsType::RAINBOWCANDY) return;
    sweet(rainbow).clear_color = at(other).color;
    clear(rainbow);
}

bool SweetsBoard::has_swap() const {
    // Right and down are enough: each pair of neighbours is met once, from its left or upper cell.
    for (const Cell cell : cells_)
        for (const Way way : {Way::right, Way::down})
            if (const Cell other = cell + step(way); cells_.has(other) && accepts_swap(cell, other))
                return true;
    return false;
}

bool SweetsBoard::has_run() const {
    for (const Cell cell : cells_)
        if (!match(at(cell), cell).empty()) return true;
    return false;
}

void SweetsBoard::deal_anew() {
    // About one deal in ten will do. A board that allows none is left as it comes.
    constexpr int most_deals = 1000;
    // Only plain sweets are recoloured; barriers and rainbows stay where they are. The records are
    // written after the loop, so a viewer sees the final deal and none of the rejected ones.
    for (int deals = 0; deals < most_deals; ++deals) {
        for (Sweet& sweet : sweets_)
            if (sweet.type == SweetsType::NORMAL) sweet.color = any_color();
        if (has_swap() && !has_run()) break;
    }
    for (const Cell cell : cells_)
        if (at(cell).type == SweetsType::NORMAL) changes.push_back({Change::Kind::dealt, cell, cell});
}

}  // namespace vt::sweets
