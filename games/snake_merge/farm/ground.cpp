/*
 * Chooses the edge pieces for each open cell from what lies around it: one piece for its closed
 * sides together, and one more for each corner where only the diagonal cell is closed.
 */
#include "games/snake_merge/farm/ground.h"

namespace vt::farm {
namespace {

struct Side {
    int type;
    int angle;
};

/// By the closed sides: 8 for the upper one, 4 lower, 2 left, 1 right.
constexpr Side sides[] = {{0, 0},    {13, 180}, {13, 0}, {11, 0},  {16, -90}, {2, -90}, {5, 0}, {6, 90},
                          {13, -90}, {2, 0},    {7, 0},  {6, -90}, {14, 0},   {1, 0},   {6, 0}, {3, 0}};

struct CornerPiece {
    Way across;
    Way along;
    Side piece;
};

constexpr CornerPiece corners[] = {{Way::up, Way::left, {111, 0}},
                                   {Way::up, Way::right, {112, 0}},
                                   {Way::down, Way::left, {111, 90}},
                                   {Way::down, Way::right, {112, -90}}};

}  // namespace

std::vector<Edge> refreshEage(const Board& board) {
    std::vector<Edge> edges;
    // Cells off the board count as closed, so the ground runs on around it, and they are sorted
    // out before the board is asked. Animals aren't solid and leave their cell open.
    const auto closed = [&](Cell cell) { return !layout.has(cell) || is_solid(board[cell]); };
    for (const Cell cell : layout) {
        if (closed(cell)) continue;
        int mask = 0;
        // The bits fit the table only if all_ways runs up, down, left, right. Closed above and on
        // the left goes 1, 2, 5, 10, and sides[10] is piece 7.
        for (const Way way : all_ways) mask = mask * 2 + closed(cell + step(way));
        if (mask != 0) edges.push_back({sides[mask].type, cell, sides[mask].angle});
        for (const CornerPiece& corner : corners) {
            const Cell across = cell + step(corner.across), along = cell + step(corner.along);
            if (!closed(across) && !closed(along) && closed(across + step(corner.along)))
                edges.push_back({corner.piece.type, cell, corner.piece.angle});
        }
    }
    return edges;
}

}  // namespace vt::farm
