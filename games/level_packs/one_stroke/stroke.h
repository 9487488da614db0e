#pragma once

#include <optional>
#include <vector>

#include "games/level_packs/one_stroke/levels.h"

namespace vt::one_stroke {

/// A figure while it is drawn: how often each edge was crossed, and where the stroke stands. Dots are named
/// by their grid positions, edges by their place in the level; 0 is no dot.
class Stroke {
  public:
    Stroke() = default;
    explicit Stroke(std::vector<OneLine_Ways> ways);

    const std::vector<OneLine_Ways>& ways() const { return ways_; }
    const std::vector<int>& dots() const { return dots_; }
    int passes(int edge) const { return passes_[static_cast<std::size_t>(edge)]; }
    bool connected(int edge) const { return passes(edge) >= ways_[static_cast<std::size_t>(edge)].pathTag; }
    bool complete() const;

    /// Whether a pass is made: then it goes on from its end only.
    bool started() const { return !made_.empty(); }
    /// The dot from which the next pass begins.
    int dot() const { return dot_; }
    /// Chooses where to begin; nothing once a pass is made.
    void begin_at(int dot);

    /// The edge that may be crossed from there to that dot.
    std::optional<int> edge_between(int from, int to) const;
    /// Crosses the edge to that dot; none when there is none to cross.
    std::optional<int> reach(int dot);
    /// The edges crossed so far, in their order.
    std::vector<int> crossed() const;
    /// Takes the last pass back, and gives its edge.
    std::optional<int> undo();

  private:
    struct Pass {
        int edge;
        int from;
    };
    std::vector<OneLine_Ways> ways_;
    std::vector<int> dots_;
    std::vector<int> passes_;
    std::vector<Pass> made_;
    int dot_ = 0;
};

}  // namespace vt::one_stroke
