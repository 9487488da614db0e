#pragma once

#include <set>

#include "games/arcade/lane_runner/items.h"
#include "tests/games/common/way_finder.h"

namespace vt::lane_runner {

/// Plays with swipes, by what lies ahead: keeps out of the way of blocks and carts, jumps, rolls, and goes
/// for power-ups and coins. Call it before each frame.
class Pilot {
  public:
    void steer();
    /// Whether it has changed lanes, jumped, rolled, and had each power-up.
    bool has_had_all() const { return moves_.size() == 4 && power_ups_.size() == 4; }

  private:
    void look();
    /// The lane to go to, 0 to 2.
    int best_lane(int lane) const;
    void swipe(vec2 way);

    struct Thing {
        EndlessRunItem::TypeItem type;
        bool block;
        int lane;
        float ahead;
    };
    std::vector<Thing> things_;
    std::set<std::pair<float, float>> moves_;
    std::set<int> power_ups_;
    vec2 way_{0};
    int finger_ = 0;  // frames since the press
    int rests_ = 0;   // frames until the next swipe
};

}  // namespace vt::lane_runner
