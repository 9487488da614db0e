#pragma once

#include "engine/draw/particles.h"

namespace vt::coin_bubble {

/// Throws particles when it starts, larger and farther the larger its object is.
struct Burst : Component {
    int count = 10;
    ParticleLook look;

    void on_started() override;
};

}  // namespace vt::coin_bubble
