#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/scene/object.h"

namespace vt {

class System;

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
};

std::unique_ptr<System> make_pointer_system();

}  // namespace vt
