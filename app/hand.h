#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <string>

#include "engine/scene/transform.h"

namespace vt {

/// A scripted player's hand. Each press, move and release of a finger arrives in a frame of its own, as from
/// a real one, however quickly the script speaks; several fingers act at once.
class Hand {
  public:
    static constexpr int fingers = 10;

    /// What is asked for from now on comes so many frames later.
    void delay(int frames) { delay_ = frames; }
    /// Positions in pixels from the lower left corner; fingers from 0.
    void press(vec2 position, int finger = 0);
    void move(vec2 position, int finger = 0);
    void release(int finger = 0);
    void key(const std::string& name);
    /// Whether that finger is down once all that was asked for has happened.
    bool down(int finger = 0) const { return fingers_.at(finger).down; }
    /// Whether something that it was asked for has yet to happen.
    bool busy(int finger = 0) const;

    /// Hands each finger's next action to the engine; called before each frame.
    void act();

  private:
    enum class Kind { press, move, release, key_down, key_up };
    struct Action {
        Kind kind;
        int finger = 0;
        vec2 position{0};
        std::string key;
        std::int64_t frame = 0;  // not before this one
    };
    struct Finger {
        vec2 position{0};
        bool down = false;
    };

    void ask(Action action);
    static void hand_in(const Action& action);

    std::deque<Action> actions_;
    std::array<Finger, fingers> fingers_;
    std::int64_t frame_ = 0;
    int delay_ = 0;
};

}  // namespace vt
