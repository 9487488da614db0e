#include "engine/systems.h"

#include "engine/engine.h"

namespace vt {

// One line a system, in this order: input, ui, physics, motion, sound, storage, draw.
// Those that need a screen or a sound device are added only when options().visible is set.
void add_systems(Engine&) {}

}  // namespace vt
