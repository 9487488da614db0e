/*
 * Works out which cells each block covers at each of its places, one bit a cell, and turns blocks
 * into positions and back. The bits have to fit into 64, so a board has at most 8 by 8 cells.
 */
#include "tools/levels/sliding_blocks/board.h"

namespace vt::levels {

Board::Board(int cells, std::vector<Block> blocks) : cells_(cells), blocks_(std::move(blocks)) {
    for (const Block& block : blocks_) {
        auto& covers = covers_.emplace_back();
        for (int place = 0; place + block.size <= cells; ++place)
            for (int i = 0; i < block.size; ++i) {
                // On six cells, an upright block of size 2 at x 2 and place 1 covers cells 8 and
                // 14.
                const int cell = block.upright ? (place + i) * cells + block.x : block.y * cells + place + i;
                covers[static_cast<std::size_t>(place)] |= std::uint64_t{1} << cell;
            }
    }
}

Position Board::start() const {
    Position position = 0;
    for (std::size_t i = 0; i < blocks_.size(); ++i)
        position = moved(position, {i, blocks_[i].upright ? blocks_[i].y : blocks_[i].x});
    return position;
}

std::vector<Block> Board::blocks(Position position) const {
    std::vector<Block> blocks = blocks_;
    for (std::size_t i = 0; i < blocks.size(); ++i)
        (blocks[i].upright ? blocks[i].y : blocks[i].x) = place_of(position, i);
    return blocks;
}

// The positions must differ, or the loop finds no end.
Slide Board::slide(Position from, Position to) const {
    std::size_t block = 0;
    while (place_of(from, block) == place_of(to, block)) ++block;
    return {block, place_of(to, block)};
}

}  // namespace vt::levels
