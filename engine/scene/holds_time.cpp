/*
 * Joins the clock's list of holders when enabled, leaves it when disabled.
 */
#include "engine/scene/holds_time.h"

#include "engine/scene/clocks.h"

namespace vt {

void HoldsTime::on_enabled() {
    Clocks::current().holders.push_back(this);
}
void HoldsTime::on_disabled() {
    std::erase(Clocks::current().holders, this);
}

}  // namespace vt
