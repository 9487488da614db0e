#include "games/arcade/spindrel/spindrel_guide.h"

#include "engine/input/input.h"
#include "engine/scene/time.h"
#include "games/arcade/spindrel/spindrel_game_manager.h"
#include "games/arcade/spindrel/spindrel_player.h"
#include "games/common/gesture.h"

namespace vt::spindrel {

void Guide::on_frame() {
    if (!SpindrelGameManager::is_playing()) return;
    if (Input::pointer().pressed || SpindrelGameManager::Instance->playerController->isDead) {
        if (hand_) destroy(*hand_);
        return set_enabled(false);
    }
    // Who has played before is not bothered at once.
    const float patience = SpindrelGameManager::GameCount() == 0 ? 0.4f : 3;
    waited_ += Time::step();
    if (!hand_ && waited_ > patience) hand_ = show_gesture(*canvas, Gesture::hold, "按住往上飞，松手就落下");
}

}  // namespace vt::spindrel
