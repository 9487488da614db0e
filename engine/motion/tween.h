#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "engine/motion/easing.h"
#include "engine/scene/object.h"

namespace vt {

class System;

/// A running change of a value over time; gone with its target. Tell it more when you start it:
///
///     move_to(star, {0, 2, 0}, 0.5f).ease(ease::out_back).delay(0.1f).then([this] { show_score(); });
///     co_await scale_to(card, 0, 0.3f).wait();
///
/// Linear, in scaled time, once, unless told otherwise. A newer one on the same property replaces the older.
class Tween {
  public:
    Tween() = default;  // one that has ended
    Tween& ease(Ease curve);
    Tween& delay(float seconds);
    /// Runs `times` times (-1: for ever); with `there_and_back`, every second run goes backwards.
    Tween& repeat(int times, bool there_and_back = false);
    /// Goes on while the time scale is 0.
    Tween& in_real_time();
    /// Called when it has ended by itself or was completed, not when it was stopped. May be given more than
    /// once.
    Tween& then(std::function<void()> action);

    bool running() const;
    /// Leaves the value where it is.
    void stop();
    /// Jumps to the end.
    void complete();
    /// For sequences: until it has ended or was stopped.
    Wait wait() const;

  private:
    friend class Tweens;
    explicit Tween(std::uint64_t id) : id_(id) {}
    std::uint64_t id_ = 0;
};

/// Local position, turn and scale; each axis for itself where it is named.
Tween move_to(Object& object, vec3 position, float seconds);
Tween move_x_to(Object& object, float x, float seconds);
Tween move_y_to(Object& object, float y, float seconds);
Tween move_to_world(Object& object, vec3 position, float seconds);
/// To these angles about x, y and z, the short way round.
Tween turn_to(Object& object, vec3 degrees, float seconds);
/// By that many degrees about z, full turns too.
Tween turn_by(Object& object, float degrees, float seconds);
Tween scale_to(Object& object, vec3 scale, float seconds);
inline Tween scale_to(Object& object, float scale, float seconds) {
    return scale_to(object, vec3(scale), seconds);
}
/// A short bump of the size, and a shake. Both are only seen: they disturb nobody who moves or scales the
/// object meanwhile.
Tween punch_scale(Object& object, float by, float seconds);
Tween shake(Object& object, float by, float seconds);

/// Any value of an owner: `set` gets the values from `from` to `to`. `property` names what it changes, so
/// that a newer one replaces the older; an empty name replaces nothing.
Tween change_value(Managed& owner, float from, float to, float seconds, std::function<void(float)> set,
                   std::string_view property = {});

class Tweens {
  public:
    /// `apply` gets the share of the way, and 1 at the end. A property replaces its parts, too: "color" also
    /// "color.alpha".
    static Tween start(Managed& target, std::string_view property, float seconds,
                       std::function<void(float)> apply);
    static void stop(const Managed& target);
    static void stop_all();
};

/// The colour or the alpha alone of a component that has color() and set_color().
template <class Part>
Tween tint_to(Part& part, decltype(std::declval<Part&>().color()) color, float seconds) {
    using Color = std::remove_cvref_t<decltype(part.color())>;
    return Tweens::start(part, "color", seconds,
                         [&part, from = Color(), to = Color(color), begun = false](float share) mutable {
                             if (!std::exchange(begun, true)) from = part.color();
                             Color mixed = to;
                             mixed.r = from.r + (to.r - from.r) * share;
                             mixed.g = from.g + (to.g - from.g) * share;
                             mixed.b = from.b + (to.b - from.b) * share;
                             mixed.a = from.a + (to.a - from.a) * share;
                             part.set_color(mixed);
                         });
}
template <class Part>
Tween fade_to(Part& part, float alpha, float seconds) {
    return Tweens::start(part, "color.alpha", seconds,
                         [&part, from = 0.0f, alpha, begun = false](float share) mutable {
                             auto color = part.color();
                             if (!std::exchange(begun, true)) from = color.a;
                             color.a = from + (alpha - from) * share;
                             part.set_color(color);
                         });
}

std::unique_ptr<System> make_motion_system();

}  // namespace vt
