#pragma once

namespace vt {

/// Loads the first scene, which holds the bridge that the host speaks to. A program calls it once its engine
/// stands.
void open_main_scene();

}  // namespace vt
