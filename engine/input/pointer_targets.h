#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/scene/object.h"

namespace vt {

class System;
struct PointerEvent;  // engine/input/pointer_event.h
struct ScreenRect;    // engine/draw/batch.h

/// What lies under a point of the screen.
struct PointerHit {
    Object* object;
    vec3 world;
};

/// Who is asked what lies under a pointer: the UI first, then the world. A press, its moves and its release
/// go to the nearest object upwards from what was hit that has a component with such callbacks. UI parts keep
/// the world from hearing a press, whether or not they do something with it.
class PointerTargets {
  public:
    using Find = std::function<std::optional<PointerHit>(vec2 screen)>;
    static void set_ui(Find find);
    static void set_world(Find find);

    /// A second tap is meant for what the first one hit. After this click, a press that follows at once and
    /// close by is heard only while the same object still lies there. `filled` is what it fills of the
    /// screen: a press beside it is meant for something else.
    static void keep_second_tap(const PointerEvent& click, const ScreenRect& filled);
    /// It is no longer the object that was clicked.
    static void lose_second_tap(const Object& object);
};

std::unique_ptr<System> make_pointer_system();

}  // namespace vt
