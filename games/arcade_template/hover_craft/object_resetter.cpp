/*
 * Keeps a trigger at a fixed distance behind the craft, and switches off what touches it; a pack
 * of the path also scores and has the next one laid.
 */
#include "games/arcade_template/hover_craft/object_resetter.h"

#include "engine/physics/contact.h"
#include "games/arcade_template/hover_craft/game_manager.h"

namespace vt::hover_craft {

void MagluntObjectResetter::follow() {
    const vec3 place = craft->transform().position();
    transform().set_position({place.x - distance, place.y, 0});
}

void MagluntObjectResetter::on_trigger_enter(const Contact& contact) {
    // A tile stands for its whole pack, so the parent is taken where there is one.
    Object& target = contact.other.parent() ? *contact.other.parent() : contact.other;
    if (target.tag() == "Path") {
        MagluntScoreManager::Instance->AddScore(1);
        MagluntGameManager::Instance->CreatePath(false);
    }
    target.set_active(false);
}

}  // namespace vt::hover_craft
