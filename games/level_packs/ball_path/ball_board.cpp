/*
 * Tells which ends a tile has, changes the board by a move and finds out whether the track is
 * whole. follow() walks from the start, tile by tile, to the goal, and track() and stars() each
 * run that walk anew with a visitor of their own. make() checks nothing, so its caller must
 * already know that the move is allowed, as accepts() would tell.
 */
#include "games/level_packs/ball_path/ball_board.h"

#include <algorithm>

namespace vt::ball_path {
namespace {

/// The ways clockwise, a bit each.
constexpr unsigned up = 1, right = 2, down = 4, left = 8;
// Indexed by Kind, so the order must match the enum: entry 4, up_right, holds up | right = 3.
constexpr unsigned ends[] = {0,           0,         left | right, up | down, up | right, right | down,
                             down | left, left | up, up,           right,     down,       left,
                             up,          right,     down,         left};

constexpr unsigned bit(Way way) {
    switch (way) {
        case Way::up:
            return up;
        case Way::right:
            return right;
        case Way::down:
            return down;
        case Way::left:
            return left;
        case Way::none:
            break;
    }
    return 0;
}

constexpr Way opposite(Way way) {
    switch (way) {
        case Way::up:
            return Way::down;
        case Way::down:
            return Way::up;
        case Way::left:
            return Way::right;
        case Way::right:
            return Way::left;
        case Way::none:
            break;
    }
    return Way::none;
}

/// Where the track goes on from a tile that it entered from there.
Way way_on(Kind kind, Way entered) {
    // A track has two ends, so skipping the entered one leaves the other. A start is entered from
    // nowhere and gives its only end.
    for (const Way way : all_ways)
        if (way != entered && leads(kind, way)) return way;
    return Way::none;
}

}  // namespace

bool leads(Kind kind, Way way) {
    return ends[static_cast<int>(kind)] & bit(way);
}

Kind turned(Kind kind) {
    if (kind == Kind::free || kind == Kind::solid) return kind;
    if (kind == Kind::left_right) return Kind::up_down;
    if (kind == Kind::up_down) return Kind::left_right;
    // Corners, starts and goals fill blocks of four that begin at multiples of 4: left_up, 7, goes
    // back to 4, up_right, while start_up, 8, becomes 9, start_right.
    const int number = static_cast<int>(kind);  // four of a sort, clockwise
    return static_cast<Kind>(number % 4 == 3 ? number - 3 : number + 1);
}

bool Board::accepts(Move move) const {
    const Tile tile = at(move.cell);
    if (move.way == Way::none) return tile.turns;
    return tile.kind != Kind::free && !tile.fixed && is_free(move.cell + step(move.way));
}

void Board::make(Move move) {
    Tile& tile = tiles_[cells_.index(move.cell)];
    // A slide swaps the tile with the free one beside it, so its marks and star travel along.
    if (move.way == Way::none)
        tile.kind = turned(tile.kind);
    else
        std::swap(tile, tiles_[cells_.index(move.cell + step(move.way))]);
}

template <class Visit>
bool Board::follow(Visit visit) const {
    const auto start =
        std::find_if(tiles_.begin(), tiles_.end(), [](Tile tile) { return is_start(tile.kind); });
    if (start == tiles_.end()) return false;
    Cell cell = cells_.cell(start - tiles_.begin());
    Way way = way_on(start->kind, Way::none);
    // No track leads back to the start, which has but one end: so this ends.
    while (true) {
        visit(cell);
        cell = cell + step(way);
        // The next tile needs an end that faces back: going right into a left_up tile works by its
        // left end, and the way then goes on up.
        if (!cells_.has(cell) || !leads(at(cell).kind, opposite(way))) return false;
        if (is_goal(at(cell).kind)) return visit(cell), true;
        way = way_on(at(cell).kind, opposite(way));
    }
}

std::vector<Cell> Board::track() const {
    std::vector<Cell> found;
    // Cells before a break have been visited too, so the partial list is thrown away.
    return follow([&](Cell cell) { found.push_back(cell); }) ? found : std::vector<Cell>();
}

int Board::stars() const {
    int stars = 0;
    return follow([&](Cell cell) { stars += at(cell).star; }) ? stars : -1;
}

}  // namespace vt::ball_path
