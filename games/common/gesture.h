#pragma once

#include <string_view>

#include "engine/scene/object.h"

namespace vt {

enum class Gesture { tap, hold, drag, swipe };

/// A plate in the lower part of a canvas: a hand that makes the gesture again and again, and a few words.
/// Lies over the game and takes none of its presses. Hide or destroy it when the player has understood:
///
///     hint_ = show_gesture(canvas, Gesture::hold, "按住屏幕往上飞，松开就落下");
Object& show_gesture(Object& canvas, Gesture gesture, std::string_view words);

/// The hand alone, with its finger on a place of the canvas (from its middle); a drag or a swipe goes on to
/// another.
Object& show_hand(Object& canvas, Gesture gesture, vec2 from, vec2 to);
inline Object& show_hand(Object& canvas, Gesture gesture, vec2 place) {
    return show_hand(canvas, gesture, place, place);
}

/// The same from one thing in the world to another, wherever they are by now.
Object& show_hand(Object& canvas, Gesture gesture, Object& from, Object& to);

/// The hand that shows a move to whoever makes none. Ask in every frame whether it is time:
///
///     if (hand_.is_due(is_waiting_for_a_swipe, 8)) hand_ = show_hand(canvas, Gesture::swipe, from, to);
class HelpingHand : public Ref<Object> {
  public:
    using Ref::operator=;

    float waited = 0;  // seconds in which the player could have moved

    /// True after so many of them, until the hand shows. It goes as soon as the player can't move, or has.
    bool is_due(bool waits, float patience);
    /// A move: the hand goes, and the wait begins anew.
    void end();
};

/// Where a point of the world lies on a canvas over the screen, from its middle. Ask once the scene is awake:
/// before that no camera shows it.
vec2 place_on(const Object& canvas, vec3 world);

}  // namespace vt
