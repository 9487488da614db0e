/*
 * Waits, plays a closing clip if there is one, then creates an effect in the object's place and
 * ends the object.
 */
#include "games/action/coin_bubble/common/removal.h"

#include "engine/motion/animator.h"

namespace vt::coin_bubble {

void DBXRemoveAfterTime::on_started() {
    if (removeAnimation) {
        need<Animator>().state("Remove", removeAnimation);
        // A time of 10 s with a clip of 2 s waits 8 s, so the end still falls at 10 s.
        removeAfterTime -= removeAnimation->seconds();
    }
    run(remove());
}

Sequence DBXRemoveAfterTime::remove() {
    co_await seconds(removeAfterTime);
    if (removeAnimation) {
        need<Animator>().play("Remove");
        co_await seconds(removeAnimation->seconds());
    }
    create(removeEffect, transform().position());
    destroy(object());
}

}  // namespace vt::coin_bubble
