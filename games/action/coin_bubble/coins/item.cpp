/*
 * Plays a spawn clip and then an idle one; the first touch by the wanted tag runs the touch
 * functions, leaves an effect and removes the item.
 */
#include "games/action/coin_bubble/coins/item.h"

#include "engine/motion/animator.h"
#include "engine/physics/contact.h"
#include "games/action/coin_bubble/common/sounds.h"

namespace vt::coin_bubble {

void DBXItem::on_started() {
    need<Animator>().state("Spawn", spawnAnimation).state("Idle", idleAnimation);
    run(appear());
}

Sequence DBXItem::appear() {
    need<Animator>().play("Spawn");
    co_await seconds(spawnAnimation->seconds());
    need<Animator>().play("Idle");
}

void DBXItem::on_trigger_enter(const Contact& contact) {
    if (isPickedUp || contact.other.tag() != touchTargetTag) return;
    // Set before the calls, so that a further contact cannot run the touch functions twice.
    isPickedUp = true;
    call_touch_functions(touchFunctions, contact.other);
    create(pickupEffect, transform().position());
    destroy(object());
    play_on(effects_tag, soundPickup);
}

}  // namespace vt::coin_bubble
