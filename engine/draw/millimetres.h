#pragma once

namespace vt {

/// Pixels of the screen a millimetre. A display that doesn't tell is taken for a phone 67 mm high when it is
/// long, else for a tablet of 154 mm.
float pixels_a_millimetre();

/// So many millimetres of the screen, in units of the world as the main camera shows it. Ask once the scene
/// is awake.
float world_length(float millimetres);

}  // namespace vt
