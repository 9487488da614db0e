/*
 * Puts a pulsing ring under the first of the young, and hides it while they may not move or there
 * are none.
 */
#include "games/arcade_template/follow/turn_ring.h"

#include <cmath>

#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "engine/scene/time.h"

namespace vt::follow {
namespace {

MeshPtr ring_mesh() {
    static const MeshPtr mesh = [] {
        const Solid band =
            solids::ring(0.5f, 0.09f, 28, 6).scaled({1, 0.5f, 1}).coloured(Color::hex(0xfffbe0));
        return outlined(*band.glowing(1).mesh(), 0.03f, Color::hex(0x2c3a52));
    }();
    return mesh;
}

}  // namespace

void TurnRing::on_created() {
    ring_ = Model::make("TurnRing", ring_mesh(), &object());
    ring_->rim = 0;
}

void TurnRing::on_frame() {
    const bool shown = flock && flock->allowToMove && !flock->Followers().empty();
    // The ring is a child, so switching it off leaves this component running to switch it on
    // again. The early return also guards front(), which needs a follower.
    ring_->object().set_active(shown);
    if (!shown) return;
    const vec3 place = flock->Followers().front()->transform().position();
    ring_->transform().set_position(place + vec3(0, 0.05f, 0));
    // Swings between 0.93 and 1.07, about once in 0.9 seconds.
    ring_->transform().set_local_scale(1 + 0.07f * static_cast<float>(std::sin(Time::now() * 7)));
}

}  // namespace vt::follow
