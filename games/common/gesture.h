#pragma once

#include "engine/scene/object.h"

namespace vt {

enum class Gesture { tap, hold, drag, swipe };

/// A hand that makes a gesture again and again, from one place of a canvas to another (from its middle). Lies
/// over the game and takes none of its presses. Hide or destroy it when the player has understood.
Object& show_hand(Object& canvas, Gesture gesture, vec2 from, vec2 to);

/// Where a point of the world lies on a canvas over the screen, from its middle. Ask once the scene is awake:
/// before that no camera shows it.
vec2 place_on(const Object& canvas, vec3 world);

}  // namespace vt
