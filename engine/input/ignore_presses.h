#pragma once

namespace vt {

/// For so many real seconds no press is heard, nor a click of one that began before. A screen that comes asks
/// for it until it stands: a tap was meant for what it covers. A finger that stays down is heard after that.
void ignore_presses(float seconds = 0.25f);
bool hears_presses();

}  // namespace vt
