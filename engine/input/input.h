#pragma once

#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/scene/transform.h"

namespace vt {

class System;

/// One thing that a finger or the mouse did. Positions are in pixels from the lower left corner, y up.
struct PointerInput {
    enum class Kind { press, move, release, cancel };
    Kind kind;
    int id;
    vec2 position;
    /// When the finger came down, in real time, for a press that was put off: it did more than tap.
    std::optional<double> came = {};
};

/// A finger or the mouse as it is in this frame.
struct Pointer {
    int id = 0;
    vec2 position{0};
    vec2 previous{0};  // where it was in the last frame
    vec2 press_position{0};
    bool down = false;
    bool pressed = false;   // in this frame
    bool released = false;  // in this frame, also when the system took the touch away
    bool on_ui = false;     // the press began on a UI part
};

/// The mouse besides its left button, which is pointer 0.
struct Mouse {
    bool present = false;  // false on a touch screen
    vec2 position{0};      // also where it goes without a press
    float wheel = 0;       // notches in this frame, above 0 away from the player
    bool right_down = false;
    bool right_pressed = false;  // in this frame
    bool right_released = false;
};

/// What the player does. Keys have short lower-case names: "a", "0", "space", "escape", "left".
class Input {
  public:
    static bool pressed(std::string_view key);
    static bool held(std::string_view key);
    static bool released(std::string_view key);
    /// Whether any key, finger or mouse button went down in this frame, on a UI part too.
    static bool anything_pressed();
    /// Whether the scene asks for "escape" in every frame. Only then does a phone's Back key, which bears
    /// that name, belong to the game; else it leaves the training.
    static bool takes_escape();

    /// The world's pointer, for games that poll it: the mouse, or the first finger that is down. It knows
    /// nothing of presses that began on a UI part, nor of any while the time scale is 0, so that a tap on a
    /// button never also shoots.
    static const Pointer& pointer();
    /// All fingers of that kind.
    static const std::vector<Pointer>& touches();

    static const Mouse& mouse();

    /// For the UI and the pointer events of objects: everything that happened in this frame, in order.
    static const std::vector<PointerInput>& events();
    /// Tells that the press of that pointer began on a UI part.
    static void claim_for_ui(int id);
    /// Nobody hears the press of that pointer, unless it does more than tap: stays down for so many seconds,
    /// or goes further.
    static void put_off(int id, double seconds = longest_tap);

    /// In seconds and millimetres: for how long a finger that taps stays down, and how far it goes, at most.
    /// A second tap is no later than that.
    static constexpr double longest_tap = 0.35;
    static constexpr float widest_tap = 8;
};

/// How the desktop program or the phone hands in what the player does, between frames.
class InputFeed {
  public:
    static void press(int id, vec2 position) { add({PointerInput::Kind::press, id, position}); }
    static void move(int id, vec2 position) { add({PointerInput::Kind::move, id, position}); }
    static void release(int id, vec2 position) { add({PointerInput::Kind::release, id, position}); }
    /// The system took the touch away.
    static void cancel(int id) { add({PointerInput::Kind::cancel, id, {}}); }
    static void wheel(float notches);
    static void right_button(bool down, vec2 position);
    static void key_down(std::string_view key);
    static void key_up(std::string_view key);

  private:
    static void add(PointerInput input);
};

std::unique_ptr<System> make_input_system();

}  // namespace vt
