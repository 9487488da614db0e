/*
 * Follows the craft at a set distance behind and switches off what it touches. A piece tagged
 * "Path" also brings one point and has new path made, so both go by the way flown.
 */
#include "games/arcade/maglunt/maglunt_object_resetter.h"

#include "engine/physics/contact.h"
#include "games/arcade/maglunt/maglunt_game_manager.h"

namespace vt::maglunt {

void MagluntObjectResetter::follow() {
    transform().set_position({craft->transform().position().x - distance, 0, 0});
}

void MagluntObjectResetter::on_frame() {
    if (MagluntGameManager::is_playing()) follow();
}

void MagluntObjectResetter::on_trigger_enter(const Contact& contact) {
    if (!MagluntGameManager::is_playing()) return;
    // The collider may sit on a child, so its parent is taken, but only one level up.
    Object& target = contact.other.parent() ? *contact.other.parent() : contact.other;
    if (target.tag() == "Path") {
        MagluntScoreManager::Instance->AddScore(1);
        MagluntGameManager::Instance->CreatePath(false);
    }
    target.set_active(false);
}

}  // namespace vt::maglunt
