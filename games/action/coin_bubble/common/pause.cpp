/*
 * Stops and restarts scene time through a HoldsTime component, which is added on an object's first
 * hold and afterwards only enabled or disabled.
 */
#include "games/action/coin_bubble/common/pause.h"

#include "engine/scene/holds_time.h"

namespace vt::coin_bubble {

void hold_time(Object& object, bool held) {
    if (HoldsTime* hold = object.get<HoldsTime>())
        hold->set_enabled(held);
    else if (held)
        object.add<HoldsTime>();
}

void let_time_go() {
    for (HoldsTime* each : all_of<HoldsTime>()) each->set_enabled(false);
}

}  // namespace vt::coin_bubble
