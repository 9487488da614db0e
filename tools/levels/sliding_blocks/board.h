// The sliding blocks as a search sees them: a position is one number, three bits for each block.
#pragma once

#include <array>
#include <cstdint>
#include <random>
#include <string>
#include <vector>

#include "tools/levels/search.h"

namespace vt::levels {

using Random = std::mt19937;

struct Block {
    int x = 0;  // its left or bottom cell
    int y = 0;
    int size = 2;
    bool upright = false;

    auto operator<=>(const Block&) const = default;
};

struct Slide {
    std::size_t block;
    int to;  // its new column, or row if it stands upright
};

/// Where each block stands along its own line, the first one in the lowest three bits.
using Position = std::uint64_t;
constexpr int bits = 3;

inline int place_of(Position position, std::size_t block) {
    return static_cast<int>(position >> (bits * block) & 7U);
}

/// Blocks on a square board. The first one has to reach the right edge.
class Board {
  public:
    Board(int cells, std::vector<Block> blocks);

    Position start() const;
    bool solved(Position position) const { return place_of(position, 0) == cells_ - blocks_[0].size; }
    /// Calls `visit(next)` for every position that one slide leads to, over any distance.
    template <typename Visit>
    void slides(Position position, Visit visit) const {
        std::uint64_t covered = 0;
        for (std::size_t i = 0; i < blocks_.size(); ++i) covered |= covers_[i][at(position, i)];
        for (std::size_t i = 0; i < blocks_.size(); ++i) {
            const int place = place_of(position, i);
            const std::uint64_t others = covered & ~covers_[i][at(position, i)];
            for (const int step : {-1, 1})
                for (int to = place + step; free(i, to, others); to += step) visit(moved(position, {i, to}));
        }
    }

    int cells() const { return cells_; }
    /// The blocks as they lie in a position.
    std::vector<Block> blocks(Position position) const;
    /// What was moved between two positions that are one slide apart.
    Slide slide(Position from, Position to) const;

  private:
    static std::size_t at(Position position, std::size_t block) {
        return static_cast<std::size_t>(place_of(position, block));
    }
    bool free(std::size_t block, int to, std::uint64_t others) const {
        return to >= 0 && to + blocks_[block].size <= cells_ &&
               !(covers_[block][static_cast<std::size_t>(to)] & others);
    }
    static Position moved(Position position, Slide slide) {
        const auto shift = bits * slide.block;
        return (position & ~(Position{7} << shift)) | (static_cast<Position>(slide.to) << shift);
    }

    int cells_;
    std::vector<Block> blocks_;
    std::vector<std::array<std::uint64_t, 8>> covers_;  // the cells of each block at each place
};

}  // namespace vt::levels
