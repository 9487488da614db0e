#pragma once

#include "engine/scene/time.h"

namespace vt::box_tunnel {

/// While the host has stopped time, only the host lets it go on.
inline void set_game_speed(float scale) {
    if (Time::own_scale() > 0) Time::set_scale(scale);
}

}  // namespace vt::box_tunnel
