/*
 * Deals a board of paired pictures and finds ways between equal tiles with at most two corners.
 * link tries the simple shapes first: a straight line, then one corner, then one corner to a cell
 * in line with the far tile. find_link runs link over the pairs of equal cells until one succeeds.
 * A cell is passable as soon as it holds empty, so clearing tiles with put is all it takes to open
 * new ways.
 */
#include "games/chrome_hosted/tile_linking/board.h"

#include "engine/scene/random.h"

namespace vt::tile_linking {

// cells_ has to stay declared before pictures_, which takes its size from it. The tiles lie at 1
// to columns and 1 to rows; 0 and columns + 1 belong to the ring.
Board::Board(int columns, int rows, int pictures)
    : cells_{.columns = columns + 2, .rows = rows + 2}, pictures_(cells_.count(), empty) {
    std::vector<int> pairs;
    // An odd number of cells leaves the last one empty: 3 by 3 makes 4 pairs. A picture may be
    // drawn for several pairs, but its tiles stay even in number.
    for (int pair = 0; pair < columns * rows / 2; ++pair)
        pairs.insert(pairs.end(), 2, Random::range(0, pictures));
    Random::shuffle(pairs);
    for (int row = 1; row <= rows; ++row)
        for (int column = 1; column <= columns && !pairs.empty(); ++column) {
            put({column, row}, pairs.back());
            pairs.pop_back();
        }
}

bool Board::straight(Cell a, Cell b) const {
    if (a.x != b.x && a.y != b.y) return false;
    // One cell towards b: from (1, 4) to (1, 2) it is (0, -1). Neighbours have nothing between
    // them and pass at once.
    const Cell way{(b.x > a.x) - (b.x < a.x), (b.y > a.y) - (b.y < a.y)};
    for (Cell between = a + way; between != b; between = between + way)
        if (!free(between)) return false;
    return true;
}

std::vector<Cell> Board::corner(Cell a, Cell b) const {
    // In line, both candidates below would be a and b themselves.
    if (a.x == b.x || a.y == b.y) return {};
    // The corner is checked on its own because straight looks only between its ends.
    for (const Cell corner : {Cell{b.x, a.y}, Cell{a.x, b.y}})
        if (free(corner) && straight(a, corner) && straight(corner, b)) return {corner};
    return {};
}

std::vector<Cell> Board::reach(Cell from) const {
    std::vector<Cell> reached;
    for (const Way way : all_ways)
        for (Cell next = from + step(way); cells_.has(next) && free(next); next = next + step(way))
            reached.push_back(next);
    return reached;
}

std::vector<Cell> Board::link(Cell a, Cell b) const {
    // Empty cells are equal to each other too, so without free(a) find_link would offer two of
    // them.
    if (a == b || free(a) || at(a) != at(b)) return {};
    if (straight(a, b)) return {a, b};
    if (const auto one = corner(a, b); !one.empty()) return {a, one[0], b};
    // From each cell that b sees, two legs have to lead to a; with the last one that makes three.
    for (const Cell last : reach(b))
        if (const auto one = corner(a, last); !one.empty()) return {a, one[0], last, b};
    return {};
}

std::vector<Cell> Board::find_link() const {
    for (std::size_t i = 0; i < pictures_.size(); ++i)
        for (std::size_t k = i + 1; k < pictures_.size(); ++k)
            if (pictures_[i] == pictures_[k] && !link(cells_.cell(i), cells_.cell(k)).empty())
                return {cells_.cell(i), cells_.cell(k)};
    return {};
}

}  // namespace vt::tile_linking
