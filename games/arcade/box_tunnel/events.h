#pragma once

#include "games/arcade/box_tunnel/layouts.h"
#include "games/common/event.h"

namespace vt::box_tunnel {

/// What the game's parts tell each other about a run.
struct zr_GlobalEvents {
    static inline Event<> OnStartPlay;
    static inline Event<> OnFailGame;
    static inline Event<int> OnPoint;                       // all points, and 0 at the start
    static inline Event<zr_LevelSides, bool> OnChangeSide;  // whether by a flip
    static inline Event<float> OnSlowMotion;                // its length in real seconds
    static inline Event<bool> OnNewHighScore;               // whether the run is over
    static inline Event<bool> OnPause;
};

}  // namespace vt::box_tunnel
