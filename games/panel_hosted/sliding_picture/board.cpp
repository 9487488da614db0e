#include "games/panel_hosted/sliding_picture/board.h"

#include <numeric>
#include <utility>

#include "engine/scene/random.h"

namespace vt::sliding_picture {
namespace {

/// One cycle through all cells: no tile stays at home.
Board::Order cycle() {
    Board::Order order;
    std::iota(order.begin(), order.end(), 0);
    for (int i = cell_count - 1; i > 0; --i) std::swap(order[i], order[Random::range(0, i)]);
    return order;
}

}  // namespace

Board::Board() {
    std::iota(indexes_.begin(), indexes_.end(), 0);
    invertIndexes_ = indexes_;
}

void Board::set(const Order& indexes) {
    indexes_ = indexes;
    for (int tile = 0; tile < cell_count; ++tile) invertIndexes_[cell_of(tile)] = tile;
}

void Board::shuffle() {
    // Each try begins with the solved order: cycles on top of one another may lead home.
    Order order = cycle();
    while (!IsSolvable(order)) order = cycle();
    set(order);
}

/// Half of all orders can't be reached by sliding: the tiles' disorder and the blank's row must fit together.
bool Board::IsSolvable(const Order& indexes) {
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
    Order moved = indexes_;
    std::swap(moved[tile], moved[blank]);
    set(moved);
}

bool Board::solved() const {
    for (int tile = 0; tile < cell_count; ++tile)
        if (cell_of(tile) != tile) return false;
    return true;
}

}  // namespace vt::sliding_picture
