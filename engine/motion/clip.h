#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/motion/easing.h"
#include "engine/scene/object.h"

namespace vt {

/// A value at a moment. The way to it from the key before follows its curve.
struct Key {
    float at;  // seconds
    float value;
    Ease ease = ease::in_out_sine;
};

/// A short animation of an object and its children: keyed values and named events. Made once, shared by all
/// objects:
///
///     const auto pop = std::make_shared<const Clip>(
///         Clip(0.3f).scale({{0, 1}, {0.1f, 1.3f}, {0.3f, 0, ease::in_quad}}).event(0.1f, "burst"));
class Clip {
  public:
    using Apply = std::function<void(Object&, float)>;

    explicit Clip(float seconds, bool loops = false) : seconds_(seconds), loops_(loops) {}

    /// Local position, turn about z in degrees, and scale, of the object or of the child at `path`.
    Clip&& x(std::vector<Key> keys, std::string path = {}) &&;
    Clip&& y(std::vector<Key> keys, std::string path = {}) &&;
    Clip&& turn(std::vector<Key> keys, std::string path = {}) &&;
    Clip&& scale(std::vector<Key> keys, std::string path = {}) &&;
    /// Whether the child at `path` is switched on; 0 is off. Changes at the key, not before it.
    Clip&& shown(std::vector<Key> keys, std::string path) &&;
    /// The alpha of a component that has color() and set_color().
    template <class Part>
    Clip&& alpha(std::vector<Key> keys, std::string path = {}) && {
        return std::move(*this).value(
            std::move(keys),
            [](Object& object, float alpha) {
                Part& part = object.need<Part>();
                auto color = part.color();
                color.a = alpha;
                part.set_color(color);
            },
            std::move(path));
    }
    /// Any value that can be set on an object.
    Clip&& value(std::vector<Key> keys, Apply apply, std::string path = {}) &&;
    /// Calls on_clip_event(name) of the animated object's components at that moment.
    Clip&& event(float at, std::string name) &&;

    float seconds() const { return seconds_; }
    bool loops() const { return loops_; }

    /// Sets all values as they are at that moment.
    void pose(Object& object, float at) const;
    /// Calls the events after `from`, up to and including `to`.
    void call_events(Object& object, float from, float to) const;

  private:
    struct Track {
        std::string path;
        std::vector<Key> keys;
        Apply apply;
    };
    struct Event {
        float at;
        std::string name;
    };

    float seconds_;
    bool loops_;
    std::vector<Track> tracks_;
    std::vector<Event> events_;
};

}  // namespace vt
