#pragma once

#include <array>
#include <deque>
#include <string>

#include "engine/scene/transform.h"

namespace vt {

/// A scripted player's hand. Each press, move and release of a finger arrives in a frame of its own, as from
/// a real one, however quickly the script speaks; several fingers act at once.
class Hand {
  public:
    static constexpr int fingers = 10;

    /// Positions in pixels from the lower left corner; fingers from 0.
    void press(vec2 position, int finger = 0);
    void move(vec2 position, int finger = 0);
    void release(int finger = 0);
    void key(const std::string& name);
    /// Whether that finger is down once all that was asked for has happened.
    bool down(int finger = 0) const { return fingers_.at(finger).down; }

    /// Hands each finger's next action to the engine; called before each frame.
    void act();

  private:
    enum class Kind { press, move, release, key_down, key_up };
    struct Action {
        Kind kind;
        int finger = 0;
        vec2 position{0};
        std::string key;
    };
    struct Finger {
        vec2 position{0};
        bool down = false;
    };

    static void hand_in(const Action& action);

    std::deque<Action> actions_;
    std::array<Finger, fingers> fingers_;
};

}  // namespace vt
