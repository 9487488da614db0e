// The endless course of the jumper: which platform comes next, and how far above the one before.
#pragma once

#include <array>

namespace vt::endless_jumper {

/// The kinds of platforms; placed objects bear their numbers as names.
enum Tile { normal, broken, one_time, spring, sideways, up_and_down, tile_kinds };

/// One kind on the course.
struct TileSetting {
    float minHeight = 1;  // of the gap above it
    float maxHeight = 1;
    float weight = 0;    // its share in the draw
    float distance = 0;  // those that move: how far either way, and how fast
    float speed = 0;
};

struct Hopscale_GameSetting {
    // The gap after breaking platforms is small, so that several in a row can be passed.
    std::array<TileSetting, tile_kinds> tiles = {{{1, 1.8f, 50},
                                                  {0.4f, 0.7f, 12},
                                                  {1, 1.8f, 12},
                                                  {1.2f, 2, 8},
                                                  {1, 1.8f, 12, 2, 2},
                                                  {1.5f, 2, 6, 1, 1.2f}}};
    float itemProbabillity = 0.03f;
    float coinProbabillity = 0.3f;
    float enemyProbabillity = 0.02f;

    float total() const;
    /// The kind that a draw between 0 and the total gives: on a boundary the earlier one.
    int kind_at(float drawn) const;
    /// A random kind by weight; the first platforms are never breaking ones.
    int draw(bool first) const;
    /// The gap above a platform of that kind.
    float gap(int kind) const;
};

}  // namespace vt::endless_jumper
