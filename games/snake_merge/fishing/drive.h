#pragma once

namespace vt::fishing {

/// How the rope swings and the fish go to and fro: it is driven one way or the other, and while the speed
/// that way grows, the one the other way wears off.
struct Drive {
    float gain = 0;  // of the driven speed, a second
    float loss = 0;  // of the other one, a second
    float top = 0;   // speed
    bool up = false;
    float rising = 0;
    float falling = 0;

    /// Goes on for that long and gives how far it went.
    float advance(float seconds);
};

}  // namespace vt::fishing
