#pragma once

namespace vt {

class Engine;

/// Hands what happens to the window to the engine: fingers, mouse, keys, hiding. False when the user closes
/// it.
bool take_window_events(Engine& engine);

}  // namespace vt
