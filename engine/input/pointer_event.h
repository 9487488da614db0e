#pragma once

#include "engine/scene/object.h"

namespace vt {

/// A press, move or release of a finger or the mouse, as a UI part or an object with a collider hears it.
/// Screen positions are in pixels from the lower left corner, y up.
struct PointerEvent {
    int id = 0;  // the finger, or 0 for the mouse
    vec2 position{0};
    vec2 delta{0};  // since the last event of this pointer
    vec2 press_position{0};
    double came = 0;  // when the finger came down, in real time
    /// The same position in the world: on the plane of the UI part, or where the ray met the collider.
    vec3 world{0};
    Object* target = nullptr;
    bool dragging = false;   // has moved too far for a click
    bool cancelled = false;  // the system took the touch away; it arrives as a release, never as a click
};

}  // namespace vt
