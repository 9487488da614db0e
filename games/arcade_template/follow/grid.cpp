/*
 * Lays out the meadow by arithmetic on cells. For a new piece `ways_after` gives the possible
 * directions, `place_after` sets it against the one before, `free_cells` weighs noise by the
 * distance from the middle to block cells, and `obstacles_on` covers the blocked ones. Pieces lead
 * up, left or right but not down, and the code counts on that: `right_vector` is zero for down.
 */
#include "games/arcade_template/follow/grid.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"

namespace vt::follow {
namespace {

int dot(Cell a, Cell b) {
    return a.x * b.x + a.y * b.y;
}

bool is_straight(TurnType turn) {
    return turn == TurnType::VerToVer || turn == TurnType::LeftToLeft || turn == TurnType::RightToRight;
}

/// Whether a cell lies in one of the three lanes that lead on from the middle of a piece.
bool in_line_with(const ChunkPlace& piece, Cell cell) {
    const Cell across = piece.right_vector();
    // With width 6, lanes 2, 3 and 4 pass. For a piece leading right the axis points down and both
    // terms turn negative, so the same lanes come out. Nothing bounds the cell lengthwise, which
    // lets the lanes reach into the next piece.
    const float from_middle = static_cast<float>(dot(cell - piece.offset, across)) -
                              static_cast<float>(dot(piece.size, across)) / 2;
    return std::abs(from_middle) <= 1;
}

/// From 0 in the middle lane to 1 in the outermost one.
float from_middle(const ChunkPlace& place, Cell local) {
    const Cell across = place.right_vector();
    const float half = static_cast<float>(dot(place.size, across)) / 2;
    // `half` is negative for a piece that leads right, and dividing by it cancels the sign. Width
    // 6 gives 1 for lane 0, 0 for lane 3 and 2/3 for lane 5.
    return std::abs((static_cast<float>(dot(local, across)) - half) / half);
}

template <class Visit>
void visit_cells(Cell size, Visit&& visit) {
    for (int x = 0; x < size.x; ++x)
        for (int y = 0; y < size.y; ++y) visit(Cell(x, y));
}

/// Takes these cells when all of them are blocked and still bare.
bool take(CellMap& done, std::initializer_list<Cell> cells) {
    // Bounds come first, since `at` does not check them. In `done`, true means free or already
    // covered.
    if (!std::all_of(cells.begin(), cells.end(), [&](Cell cell) { return done.has(cell) && !done.at(cell); }))
        return false;
    for (const Cell cell : cells) done.set(cell, true);
    return true;
}

}  // namespace

vec3 TK_EnvironmentUnitToRealWorldConverter::ConvertBoardToRealWorldPos(Cell position) {
    return {position.x, 0, position.y};
}

Cell TK_EnvironmentUnitToRealWorldConverter::NormalizeWorldVector(vec3 worldVector) {
    if (std::abs(worldVector.x) > std::abs(worldVector.z)) return worldVector.x > 0 ? right : left;
    // Equal parts end up here, and a zero vector gives down.
    return worldVector.z > 0 ? up : down;
}

TurnType GetTurnType(Cell previousForward, Cell newChunkForward) {
    // A turn straight back is not told apart: right and then left counts as RightToRight. Ways
    // taken from `ways_after` rule it out.
    if (previousForward == right)
        return newChunkForward == up ? TurnType::RightToVer : TurnType::RightToRight;
    if (previousForward == left) return newChunkForward == up ? TurnType::LeftToVer : TurnType::LeftToLeft;
    if (previousForward != up) return TurnType::VerToVer;
    if (newChunkForward == right) return TurnType::VerToRight;
    return newChunkForward == left ? TurnType::VerToLeft : TurnType::VerToVer;
}

Cell ChunkPlace::right_vector() const {
    if (forward == up) return right;
    if (forward == left) return up;
    return forward == right ? down : Cell(0, 0);
}

bool ChunkPlace::has(Cell cell) const {
    const Cell local = cell - offset;
    return local.x >= 0 && local.y >= 0 && local.x < size.x && local.y < size.y;
}

std::vector<Cell> ways_after(Cell previous_forward) {
    std::vector<Cell> ways{up, right, left};
    std::erase(ways, -previous_forward);
    return ways;
}

ChunkPlace place_after(const ChunkPlace* previous, Cell forward, const ChunkMeasures& measures) {
    const Cell size =
        forward == up ? Cell(measures.width, measures.length) : Cell(measures.length, measures.width);
    if (!previous) return {forward, size, {0, 0}};
    const Cell from = previous->offset, passed = previous->size;
    switch (GetTurnType(previous->forward, forward)) {
        case TurnType::VerToVer:
        case TurnType::VerToRight:
            return {forward, size, {from.x, from.y + passed.y}};
        case TurnType::VerToLeft:
            // Flush with the right edge of the piece below: after x 0 and width 6, a length of 36
            // runs from -30 to 5.
            return {forward, size, {from.x + passed.x - size.x, from.y + passed.y}};
        case TurnType::LeftToVer:
        case TurnType::LeftToLeft:
            return {forward, size, {from.x - size.x, from.y}};
        case TurnType::RightToVer:
        case TurnType::RightToRight:
            break;
    }
    return {forward, size, {from.x + passed.x, from.y}};
}

CellMap free_cells(const ChunkPlace& place, const ChunkPlace* previous, const ChunkMeasures& measures,
                   const std::function<float(Cell)>& noise) {
    const bool turns = previous && !is_straight(GetTurnType(previous->forward, place.forward));
    CellMap free(place.size, true);
    visit_cells(place.size, [&](Cell local) {
        const Cell cell = place.offset + local;
        // After a turn the old lanes run crosswise through this piece and must stay open, or
        // obstacles could bar the way in.
        if (turns && in_line_with(*previous, cell)) return;
        // At threshold 0.5 and width 6, lanes 2 to 4 score at most 1/3 and stay free; lane 0 is
        // blocked from noise 0.5 on, lanes 1 and 5 from about 0.75.
        free.set(local, from_middle(place, local) * noise(cell) < measures.threshold);
    });
    return free;
}

std::vector<ObstaclePlace> obstacles_on(const CellMap& free) {
    std::vector<ObstaclePlace> found;
    CellMap done = free;
    const Cell size = free.size();
    // Large things go first, since the bushes at the end take every blocked cell that is left.
    visit_cells(size, [&](Cell cell) {
        if (take(done, {cell, cell + right, cell + up, cell + right + up}))
            found.push_back({Obstacle::tree, cell});
    });
    const auto along_the_edges = [&](Obstacle kind, float left_out) {
        visit_cells(size, [&](Cell cell) {
            // Chance is drawn anew for each cell: fences pass over about a tenth of them, hay
            // stacks half. Only the first and last columns qualify.
            if (Random::real(0, 1) < left_out || (cell.x != 0 && cell.x != size.x - 1)) return;
            if (take(done, {cell, cell + up})) found.push_back({kind, cell});
        });
    };
    along_the_edges(Obstacle::fence, 0.1f);
    along_the_edges(Obstacle::hay_stack, 0.5f);
    visit_cells(size, [&](Cell cell) {
        if (take(done, {cell})) found.push_back({Obstacle::bush, cell});
    });
    return found;
}

}  // namespace vt::follow
