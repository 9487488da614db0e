#include "games/panel_hosted/merrypuzzle/merrypuzzle_board.h"

#include <numeric>
#include <utility>
#include <vector>

#include "engine/scene/random.h"

namespace vt::merrypuzzle {
namespace {

/// One cycle through all cells: no tile stays at home.
Board::Cells cycle() {
    Board::Cells order;
    std::iota(order.begin(), order.end(), 0);
    for (int i = cells - 1; i > 0; --i) std::swap(order[i], order[Random::range(0, i)]);
    return order;
}

/// The first slide of the shortest way that brings two tiles (or one, named twice) home past those that stay.
int first_slide(const Board& board, int one, int other, const std::array<bool, cells>& stays) {
    struct State {
        int gap, one, other, first;
    };
    std::vector<bool> seen(cells * cells * cells);
    std::vector<State> open{{board.cell_of(blank), board.cell_of(one), board.cell_of(other), blank}};
    for (std::size_t i = 0; i < open.size(); ++i) {
        const State at = open[i];
        if (at.one == one && at.other == other) return at.first;
        for (const Way way : all_ways) {
            const Cell beside = layout.cell(at.gap) + vt::step(way);
            if (!layout.has(beside)) continue;
            const int from = static_cast<int>(layout.index(beside));
            if (stays[from]) continue;
            const auto moved = [&](int cell) { return cell == from ? at.gap : cell; };
            const State then{from, moved(at.one), moved(at.other),
                             at.first == blank ? board.tile_in(from) : at.first};
            const int key = (then.gap * cells + then.one) * cells + then.other;
            if (seen[key]) continue;
            seen[key] = true;
            open.push_back(then);
        }
    }
    return blank;
}

}  // namespace

Board::Board() {
    std::iota(indexes_.begin(), indexes_.end(), 0);
    invertIndexes_ = indexes_;
}

void Board::set(const Cells& indexes) {
    indexes_ = indexes;
    for (int tile = 0; tile < cells; ++tile) invertIndexes_[cell_of(tile)] = tile;
}

void Board::shuffle() {
    // Each try begins with the solved order: cycles on top of one another may lead home.
    Cells order = cycle();
    while (!IsSolvable(order)) order = cycle();
    set(order);
}

/// Half of all orders can't be reached by sliding: the tiles' disorder and the blank's row must fit together.
bool Board::IsSolvable(const Cells& indexes) {
    int inversions = 0;
    for (std::size_t k = 0; k < blank; ++k)
        for (std::size_t m = k + 1; m < blank; ++m) inversions += indexes[k] > indexes[m];
    return (inversions + 1 + indexes[blank] / GRID_SIZE) % 2 == 0;
}

bool Board::can_slide(int tile) const {
    const auto cell = [this](int each) { return layout.cell(cell_of(each)); };
    return neighbours(cell(tile), cell(blank));
}

void Board::slide(int tile) {
    if (!can_slide(tile)) return;
    Cells moved = indexes_;
    std::swap(moved[tile], moved[blank]);
    set(moved);
}

bool Board::solved() const {
    for (int tile = 0; tile < cells; ++tile)
        if (cell_of(tile) != tile) return false;
    return true;
}

int Board::next() const {
    // The ends of a row (and of the last two rows, which go column by column) only fit in together.
    static constexpr std::pair<int, int> goals[] = {{0, 0}, {1, 1},  {2, 3},  {4, 4},   {5, 5},
                                                    {6, 7}, {8, 12}, {9, 13}, {10, 11}, {14, 14}};
    std::array<bool, cells> stays{};
    for (const auto& [one, other] : goals) {
        if (cell_of(one) != one || cell_of(other) != other) return first_slide(*this, one, other, stays);
        stays[one] = stays[other] = true;
    }
    return blank;
}

}  // namespace vt::merrypuzzle
