/*
 * Switches off a segment once the trigger meets it, then asks the game manager for the next.
 */
#include "games/arcade/sky_hover/object_resetter.h"

#include "engine/physics/contact.h"
#include "games/arcade/sky_hover/game_manager.h"

namespace vt::sky_hover {

void ZephraneObjectResetter::on_trigger_enter(const Contact& contact) {
    Object& segment = contact.other.parent() ? *contact.other.parent() : contact.other;
    // Further contacts with the same segment must not lay another one.
    if (currentObject.get() == &segment) return;
    currentObject = segment;
    segment.set_active(false);
    ZephraneGameManager::Instance->CreateNextEnvironmentPath();
}

}  // namespace vt::sky_hover
