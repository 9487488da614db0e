#pragma once

namespace vt {

/// So many millimetres of the screen, in pixels. A display that doesn't tell its dots is taken for a phone
/// 67 mm high when it is long, else for a tablet of 154 mm.
float screen_length(float millimetres);

/// The same in units of the world as the main camera shows it. Ask once the scene is awake.
float world_length(float millimetres);

}  // namespace vt
