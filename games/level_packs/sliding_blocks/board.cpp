/*
 * Works out where blocks lie on the board and how far one can be dragged. BoardPlaces turns cells
 * into places and back; pull uses it to limit a drag to the block's own line, walks the cells that
 * the block would sweep and stops it flush before the first one taken. It reads the saved cells of
 * the other blocks and leaves the saved state as it is.
 */
#include "games/level_packs/sliding_blocks/board.h"

#include <algorithm>
#include <cmath>

#include "engine/platform/log.h"

namespace vt::sliding_blocks {
namespace {

using Block = ShuntboxLevelData::Block;

bool free_of_others(const std::vector<Block>& blocks, const ShuntboxLevelSaveData& state, int blockIndex,
                    ShuntboxPos cell) {
    for (std::size_t i = 0; i < blocks.size(); ++i)
        if (static_cast<int>(i) != blockIndex && covers(moved(blocks[i], state.blockPositions[i]), cell))
            return false;
    return true;
}

}  // namespace

vec2 BoardPlaces::size(const Block& block) const {
    vec2 size = cell();
    size[block.isVertical] += static_cast<float>(block.size - 1) * (size[block.isVertical] + spacing);
    return size;
}

int BoardPlaces::nearest(float place, bool isVertical) const {
    const float length = cell()[isVertical];
    // With cells of 100 and gaps of 10, cells 0 and 1 start at 10 and 120. Place 64 gives
    // floor(109 / 110) = 0 and the half-way 65 gives floor(110 / 110) = 1.
    return static_cast<int>(std::floor((place - spacing / 2 + length / 2) / (spacing + length)));
}

vec2 pull(const BoardPlaces& places, const std::vector<Block>& blocks, const ShuntboxLevelSaveData& state,
          int blockIndex, vec2 from, vec2 wanted) {
    const Block& block = blocks[static_cast<std::size_t>(blockIndex)];
    const int axis = block.isVertical;
    const float gap = places.spacing, step = places.cell()[axis] + gap, length = places.size(block)[axis];

    vec2 to = from;
    to[axis] = std::clamp(wanted[axis], gap, places.board[axis] - gap - length);
    const vec2 way = to - from;
    if (dot(way, way) < 9.9999994e-11f) return from;

    // The cells that it sweeps over, in the direction of travel.
    const bool forward = to[axis] > from[axis];
    const float low = forward ? from[axis] : to[axis];
    const float high = forward ? to[axis] + length : from[axis];
    constexpr float rounding = 0.01f;  // or a block that lies flush counts as half in the cell behind it
    const int first = static_cast<int>(std::floor((low - gap + (forward ? rounding : 0)) / step));
    const int last = std::min(static_cast<int>(std::floor(high / step)), first + places.gridSize - 1);
    ShuntboxPos cell = state.blockPositions[static_cast<std::size_t>(blockIndex)];
    int& along = block.isVertical ? cell.y : cell.x;
    const int direction = forward ? 1 : -1, begin = forward ? first : last;
    for (along = begin; along >= first && along <= last; along += direction) {
        if (free_of_others(blocks, state, blockIndex, cell)) continue;
        if (along == begin) {
            log_error("[GameArea] UpdateActiveBlockPosition | lastEmptyPos is negative");
            return from;
        }
        along -= direction;
        // Going forward, the last free cell is the block's far end, but its place counts from the
        // near end. With size 2 and cell 4 taken, 3 is free and the block goes to 2.
        if (forward) along -= block.size - 1;
        to[axis] = places.place(cell)[axis];
        return to;
    }
    return to;
}

}  // namespace vt::sliding_blocks
