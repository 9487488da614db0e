// What the course is made of: groups of pieces that glide down together, as plain data.
#pragma once

#include <vector>

#include "games/arcade/twin_ball/movement.h"

namespace vt::twin_ball {

constexpr float piece_width = 0.6f;  // and that of a ball

struct Piece {
    enum class Kind {
        block,     // only balls of its colour pass
        obstacle,  // no ball passes
        switcher,  // gives the balls one of all colours
        pickup
    };
    Kind kind = Kind::block;
    vec2 place{0};
    float height = piece_width;
    int color = 0;  // of a block: where it stands in the shuffled list

    vec2 size() const { return {piece_width, height}; }
};

/// Pieces that stay where they are, or move together.
struct PieceGroup {
    std::vector<Piece> pieces;
    vec2 place{0};
    Movement movement;
};

struct Section {
    int difficultLevel = 1;
    int spawnChance = 1;  // how often it is listed, and its tier
    std::vector<PieceGroup> groups;
};

constexpr float section_height = 4;

/// The section that waits when a run begins.
const Section& first_section();
/// All others, in the order in which they are listed.
const std::vector<Section>& sections();

}  // namespace vt::twin_ball
