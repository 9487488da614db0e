#pragma once

#include <optional>

#include "games/level_packs/one_stroke/levels.h"
#include "tools/levels/one_stroke/figure.h"

namespace vt::one_stroke {

struct Span {
    int low = 0;
    int high = 0;
    bool has(int value) const { return value >= low && value <= high; }
};

/// What a world adds to its figures.
struct Rules {
    Span one_way;         // edges that may be crossed in one direction only
    Span repeated;        // edges to be crossed several times
    bool thrice = false;  // some of them three times
};

/// A level with that figure: a path over all edges, and what the rules add; none when the chance of this try
/// found no path.
std::optional<std::vector<OneLine_Ways>> make_level(const Figure& figure, const Rules& rules);

int strokes(const std::vector<OneLine_Ways>& ways);

/// How often a player wins who begins at any dot and takes any edge that is allowed.
float blind_wins(const std::vector<OneLine_Ways>& ways, int rounds = 400);

}  // namespace vt::one_stroke
