// Where blocks lie on the board, and how far a finger can pull one.
#pragma once

#include "engine/scene/transform.h"
#include "games/level_packs/sliding_blocks/level_save_data.h"

namespace vt::sliding_blocks {

/// Places on a board of that size, in its units from its lower left corner, with a gap around every cell.
struct BoardPlaces {
    vec2 board{0};
    int gridSize = 1;
    float spacing = 10;

    vec2 cell() const {
        return (board - spacing * static_cast<float>(gridSize + 1)) / static_cast<float>(gridSize);
    }
    vec2 place(ShuntboxPos pos) const { return spacing + (spacing + cell()) * vec2(pos.x, pos.y); }
    vec2 size(const ShuntboxLevelData::Block& block) const;
    /// The nearest cell to a place along a block's line; half-way, the one further right or up.
    int nearest(float place, bool isVertical) const;
};

/// How far the block really comes from `from` when a finger wants it at `wanted`: smoothly where there is
/// room, and flush to the first block in its way, however fast the finger is.
vec2 pull(const BoardPlaces& places, const std::vector<ShuntboxLevelData::Block>& blocks,
          const ShuntboxLevelSaveData& state, int blockIndex, vec2 from, vec2 wanted);

}  // namespace vt::sliding_blocks
