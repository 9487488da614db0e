/*
 * Fetches a picture from the hub under this game's name, so that callers give only the picture's
 * own.
 */
#pragma once

#include "hub/game.h"

namespace vt::space_lanes {

inline std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("space_lanes", name);
}

}  // namespace vt::space_lanes
