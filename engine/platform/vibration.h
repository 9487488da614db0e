#pragma once

namespace vt {

/// Lets the device vibrate once, shortly. One without a motor, such as a desktop, stays still.
void vibrate();

}  // namespace vt
