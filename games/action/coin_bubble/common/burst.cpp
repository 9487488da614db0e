/*
 * Throws the particles once, at the start, after multiplying their size and speed ranges by the
 * object's local x scale.
 */
#include "games/action/coin_bubble/common/burst.h"

namespace vt::coin_bubble {

void Burst::on_started() {
    const float scale = transform().local_scale().x;
    const auto scaled = [scale](Spread spread) { return Spread(spread.low * scale, spread.high * scale); };
    look.size = scaled(look.size);
    look.speed = scaled(look.speed);
    throw_particles(transform().position(), count, look);
}

}  // namespace vt::coin_bubble
