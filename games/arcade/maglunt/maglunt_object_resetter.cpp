#include "games/arcade/maglunt/maglunt_object_resetter.h"

#include "engine/physics/contact.h"
#include "games/arcade/maglunt/maglunt_game_manager.h"

namespace vt::maglunt {
namespace {

bool run_goes_on() {
    return MagluntGameManager::Instance->GameState() == MagluntGameState::Playing;
}

}  // namespace

void MagluntObjectResetter::follow() {
    transform().set_position({craft->transform().position().x - distance, 0, 0});
}

void MagluntObjectResetter::on_frame() {
    if (run_goes_on()) follow();
}

void MagluntObjectResetter::on_trigger_enter(const Contact& contact) {
    if (!run_goes_on()) return;
    Object& target = contact.other.parent() ? *contact.other.parent() : contact.other;
    if (target.tag() == "Path") {
        MagluntScoreManager::Instance->AddScore(1);
        MagluntGameManager::Instance->CreatePath(false);
    }
    target.set_active(false);
}

}  // namespace vt::maglunt
