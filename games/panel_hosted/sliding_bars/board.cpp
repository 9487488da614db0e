/*
 * Keeps the rules of the board as a plain list of bars, each with its left column, row and width,
 * and draws nothing. Changes come back as lists of bar numbers, from which a caller can animate
 * them. clear_full_rows takes bars away but lets nothing fall; settle does that, and since its
 * falls may fill further rows, the two can be called in turn until nothing changes.
 */
#include "games/panel_hosted/sliding_bars/board.h"

#include <algorithm>

namespace vt::sliding_bars {
namespace {

bool contains(const std::vector<int>& numbers, int number) {
    return std::find(numbers.begin(), numbers.end(), number) != numbers.end();
}

void add_once(std::vector<int>& numbers, int number) {
    if (!contains(numbers, number)) numbers.push_back(number);
}

}  // namespace

// The pointer leads into bars_, so it must not be kept across hit, remove, rise or settle, which
// erase or reorder bars.
const Bar* Board::at(int column, int row) const {
    for (const Bar& bar : bars_)
        if (bar.covers(column, row)) return &bar;
    return nullptr;
}

const Bar* Board::find(int number) const {
    for (const Bar& bar : bars_)
        if (bar.number == number) return &bar;
    return nullptr;
}

// The number must belong to a bar on the board; find is for those that may be gone.
Bar& Board::bar(int number) {
    return *std::find_if(bars_.begin(), bars_.end(),
                         [number](const Bar& bar) { return bar.number == number; });
}

bool Board::row_empty(int row) const {
    return std::none_of(bars_.begin(), bars_.end(), [row](const Bar& bar) { return bar.y == row; });
}

bool Board::row_full(int row) const {
    int covered = 0;
    // Summing widths is enough only as long as bars in a row neither overlap nor stick out.
    for (const Bar& bar : bars_) covered += bar.y == row ? bar.width : 0;
    return covered == gridWidth;
}

void Board::remove(int number) {
    std::erase_if(bars_, [number](const Bar& bar) { return bar.number == number; });
}

// The left columns the bar can slide to without passing a neighbour. With a width of 2, a
// neighbour covering columns 0 and 1 and another starting at 6, that is 2 to 4.
Stretch Board::stretch(const Bar& bar) const {
    Stretch free{0, gridWidth - bar.width};
    for (const Bar& other : bars_) {
        if (other.y != bar.y || other.number == bar.number) continue;
        if (other.x < bar.x)
            free.min = std::max(free.min, other.x + other.width);
        else
            free.max = std::min(free.max, other.x - bar.width);
    }
    return free;
}

void Board::slide(int number, int column) {
    bar(number).x = column;
}

void Board::rise() {
    for (Bar& bar : bars_) ++bar.y;
    // Bars pushed out at the top vanish without a report.
    std::erase_if(bars_, [](const Bar& bar) { return bar.y >= gridHeight; });
}

std::vector<Fall> Board::settle() {
    // From the bottom up: each lands on what has already landed.
    std::stable_sort(bars_.begin(), bars_.end(), [](const Bar& a, const Bar& b) { return a.y < b.y; });
    int top[gridWidth] = {};  // the lowest free row of each column
    std::vector<Fall> falls;
    for (Bar& bar : bars_) {
        int* const under = top + bar.x;
        // A bar rests on the highest column under it. Over columns with tops 1 and 3 it lands in
        // row 3, and both tops become 4, which keeps the hole below it closed to later bars.
        const int y = *std::max_element(under, under + bar.width);
        if (y < bar.y) falls.push_back({bar.number, y});
        bar.y = y;
        std::fill(under, under + bar.width, y + 1);
    }
    return falls;
}

/// Whatever the bombs of full rows touch above and below, and what further bombs among that touch all around.
std::vector<int> Board::caught_by(const std::vector<int>& bombs) const {
    std::vector<int> caught;
    const auto catch_at = [&](int column, int row) {
        if (const Bar* bar = at(column, row)) add_once(caught, bar->number);
    };
    const auto catch_around = [&](const Bar& bomb) {
        for (int column = bomb.x; column < bomb.x + bomb.width; ++column) {
            catch_at(column, bomb.y + 1);
            catch_at(column, bomb.y - 1);
        }
    };
    // Their own rows need no look to the sides, since the neighbours there are cleared with the
    // full row.
    for (const int number : bombs) catch_around(*find(number));
    // caught grows during this loop, so bombs set off by other bombs get their turn; add_once lets
    // each in once, which ends the chain.
    for (std::size_t i = 0; i < caught.size(); ++i) {
        const Bar& bar = *find(caught[i]);
        if (bar.kind != Kind::bomb) continue;
        catch_around(bar);
        catch_at(bar.x - 1, bar.y);
        catch_at(bar.x + bar.width, bar.y);
    }
    return caught;
}

bool Board::hit(int number) {
    if (Bar& struck = bar(number); struck.stands_hit()) {
        --struck.hits_left;
        return true;
    }
    remove(number);
    return false;
}

Clearing Board::clear_full_rows() {
    Clearing clearing;
    std::vector<int> full, bombs;
    for (int row = 0; row < gridHeight; ++row) {
        if (!row_full(row)) continue;
        ++clearing.rows;
        for (int column = 0; column < gridWidth; ++column) {
            const Bar& bar = *at(column, row);
            add_once(full, bar.number);
            if (bar.kind == Kind::bomb) add_once(bombs, bar.number);
        }
    }
    Clearing::Blast& blast = clearing.blast;
    // Found while every bar is still in place, as the hits below remove some. Bars of full rows
    // are left out, so that none is hit twice.
    for (const int number : caught_by(bombs))
        if (!contains(full, number)) blast.doomed.push_back(number);
    blast.doomed.insert(blast.doomed.end(), bombs.begin(), bombs.end());

    for (const int number : full) {
        if (contains(bombs, number)) continue;
        // Read before the hit, which may remove the bar; the loop below copies the whole bar for
        // the same reason.
        const int width = find(number)->width;
        const bool cracked = hit(number);
        (cracked ? clearing.hit : clearing.broken).push_back(number);
        clearing.cells += cracked ? 0 : width;
    }
    for (const int number : blast.doomed) {
        const Bar bar = *find(number);
        const bool cracked = hit(number);
        const bool bomb = bar.kind == Kind::bomb;
        (cracked ? blast.hit : bomb ? blast.bombs : blast.broken).push_back(number);
        // Bombs and bars that withstand the hit add no cells to the blast.
        blast.cells += cracked || bomb ? 0 : bar.width;
    }
    return clearing;
}

}  // namespace vt::sliding_bars
