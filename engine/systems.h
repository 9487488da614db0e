#pragma once

namespace vt {

class Engine;

/// Adds the engine's systems in the order in which they take their turn.
void add_systems(Engine& engine);

}  // namespace vt
