#pragma once

#include "games/common/cells.h"

/// What the fingers of the world's pointer do. Lengths are shares of the screen's width.
namespace vt {

/// The way of a movement (y up) that is longer than `least`: up or down when it is as steep as it is flat.
Way way_of(vec2 moved, float least);

/// From one point of the screen to another (pixels), in shares of the screen's width.
vec2 screen_share(vec2 from, vec2 to);

/// Swipes, one a press at most:
///
///     if (const Way way = swipes_.next(); way != Way::none) slide(way);
class Swipes {
  public:
    float least = 0.05f;

    /// Ask it every frame: the way, in the frame in which the finger has gone far enough.
    Way next();

  private:
    bool waits_ = false;
};

/// Which half of the screen the pointer holds: left, right or none.
Way held_half();
/// Which was pressed in this frame. Of several fingers the last one counts.
Way pressed_half();

}  // namespace vt
