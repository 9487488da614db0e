/*
 * Builds clips from keyed tracks and timed events, and applies them to an object. The x, y, turn,
 * scale and shown builders all end in value(), which stores a track with the function that sets
 * its value. pose() evaluates the tracks in the order they were added; call_events() tells the
 * components. A clip keeps no playing position, so the caller passes the times.
 */
#include "engine/motion/clip.h"

#include <algorithm>

#include "engine/scene/world.h"

namespace vt {
namespace {

// Needs at least one key, in order of time. Before the first key its value holds, after the last
// that one's. With linear easing, keys (0, 0) and (2, 10) give 5 at 1. Of two keys at the same
// moment the later counts from then on, which makes a jump.
float value_at(const std::vector<Key>& keys, float at) {
    const auto next = std::find_if(keys.begin(), keys.end(), [at](const Key& key) { return key.at > at; });
    if (next == keys.begin()) return next->value;
    const Key& last = *(next - 1);
    if (next == keys.end()) return last.value;
    return last.value + (next->value - last.value) * next->ease(share_between(last.at, next->at, at));
}

Clip::Apply set_position(int axis) {
    return [axis](Object& object, float value) {
        vec3 position = object.transform().local_position();
        position[axis] = value;
        object.transform().set_local_position(position);
    };
}

}  // namespace

Clip&& Clip::x(std::vector<Key> keys, std::string path) && {
    return std::move(*this).value(std::move(keys), set_position(0), std::move(path));
}
Clip&& Clip::y(std::vector<Key> keys, std::string path) && {
    return std::move(*this).value(std::move(keys), set_position(1), std::move(path));
}
Clip&& Clip::turn(std::vector<Key> keys, std::string path) && {
    const auto apply = [](Object& object, float degrees) {
        object.transform().set_local_degrees({0, 0, degrees});
    };
    return std::move(*this).value(std::move(keys), apply, std::move(path));
}
Clip&& Clip::scale(std::vector<Key> keys, std::string path) && {
    const auto apply = [](Object& object, float scale) { object.transform().set_local_scale(scale); };
    return std::move(*this).value(std::move(keys), apply, std::move(path));
}
Clip&& Clip::shown(std::vector<Key> keys, std::string path) && {
    // A share of 0 holds the value of the key before until the next key is reached, so there are
    // no values in between that would count as on.
    for (Key& key : keys) key.ease = [](float) { return 0.0f; };
    const auto apply = [](Object& object, float shown) { object.set_active(shown != 0); };
    return std::move(*this).value(std::move(keys), apply, std::move(path));
}

Clip&& Clip::value(std::vector<Key> keys, Apply apply, std::string path) && {
    // An empty track is left out because value_at() reads the first key.
    if (!keys.empty()) tracks_.push_back({std::move(path), std::move(keys), std::move(apply)});
    return std::move(*this);
}

Clip&& Clip::event(float at, std::string name) && {
    events_.push_back({at, std::move(name)});
    return std::move(*this);
}

void Clip::pose(Object& object, float at) const {
    for (const Track& track : tracks_)
        track.apply(track.path.empty() ? object : object.at(track.path), value_at(track.keys, at));
}

void Clip::call_events(Object& object, float from, float to) const {
    for (const Event& event : events_) {
        // Leaving out `from` lets spans that follow each other share a bound without calling an
        // event twice.
        if (event.at <= from || event.at > to) continue;
        const auto& components = object.components();
        // The size is read anew and each component is tested just before its call, since a handler
        // may add components or switch some off.
        for (std::size_t i = 0; i < components.size(); ++i) {
            Component& component = *components[i];
            if (component.active())
                World::guarded(component, "on_clip_event", [&] { component.on_clip_event(event.name); });
        }
    }
}

}  // namespace vt
