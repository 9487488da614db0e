// The zig-zag staircase: runs of two to four steps that turn left and right by turns. A run may end with
// spikes; then the path goes straight on for four steps more, beside a false branch that leads nowhere.
#pragma once

#include <vector>

#include "engine/scene/transform.h"

namespace vt::zigzag_stairs {

constexpr vec2 step_way{0.554f, 0.645f};  // from one step to the next

struct Step {
    enum class Kind { plain, common, themed, spikes, false_branch };
    Kind kind = Kind::plain;
    vec2 place{0};
    int obstacle = 0;  // -1 and 1: something stands to the left or right of it, where no path goes on
    bool diamond = false;
};

class Path {
  public:
    explicit Path(vec2 start = {0, 0}) : next_(start) {}

    /// The next step of the path, and one of a false branch when there is one. Diamonds lie on it once the
    /// player has hopped.
    std::vector<Step> next(bool diamonds);

  private:
    Step lay(bool diamonds);
    void advance(vec2& place, bool left) const;
    int onwards() const { return left_ ? -1 : 1; }

    vec2 next_;
    vec2 branch_{0};
    bool left_ = false;  // the run goes left
    int plain_left_ = 0;
    int branch_left_ = 0;
    bool branching_ = false;
};

/// How a score changes the game.
struct Level {
    int above;         // from the next point on
    float FallTime;    // seconds until a new step collapses
    const char* goal;  // the score of the next change
    const char* name;
    const char* next;
};
const std::vector<Level>& levels();
/// The level that a score begins or keeps; a score equal to a milestone belongs to none and changes nothing.
const Level* level_of(int score);

}  // namespace vt::zigzag_stairs
