#pragma once

#include <deque>
#include <string>

#include "engine/scene/transform.h"

namespace vt {

/// A scripted player's hand. Each press, move and release arrives in a frame of its own, as from a real
/// finger, however quickly the script speaks.
class Hand {
  public:
    /// Positions in pixels from the lower left corner.
    void press(vec2 position);
    void move(vec2 position);
    void release();
    void key(const std::string& name);
    /// Whether the pointer is down once all that was asked for has happened.
    bool down() const { return down_; }

    /// Hands the next action to the engine; called before each frame.
    void act();

  private:
    enum class Kind { press, move, release, key_down, key_up };
    struct Action {
        Kind kind;
        vec2 position{0};
        std::string key;
    };

    std::deque<Action> actions_;
    vec2 position_{0};
    bool down_ = false;
};

}  // namespace vt
