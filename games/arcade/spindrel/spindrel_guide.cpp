/*
 * Shows the holding gesture once the player has left the screen untouched for a while during play.
 */
#include "games/arcade/spindrel/spindrel_guide.h"

#include "engine/input/input.h"
#include "games/arcade/spindrel/spindrel_game_manager.h"
#include "games/arcade/spindrel/spindrel_player.h"

namespace vt::spindrel {

void Guide::on_frame() {
    if (!SpindrelGameManager::is_playing()) return;
    const bool waits = !Input::pointer().pressed && !SpindrelGameManager::Instance->playerController->isDead;
    // Who has played before is not bothered at once.
    if (hand_.is_due(waits, SpindrelGameManager::GameCount() == 0 ? 0.4f : 3))
        hand_ = show_gesture(*canvas, Gesture::hold, "按住往上飞，松手就落下");
    // The first press, or a death, switches the component off, and on_frame with it.
    set_enabled(waits);
}

}  // namespace vt::spindrel
