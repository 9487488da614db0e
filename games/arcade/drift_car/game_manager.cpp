/*
 * Turns touches and arrow keys into a steering side and leads a run from waiting to started to
 * finished. The touch pad calls PointerDown and PointerUp; the manager starts the run on the first
 * press and, once the run is finished, replays it on a release. The run's flags are static and
 * outlive the scene's objects, so each newly created manager has to clear them.
 */
#include "games/arcade/drift_car/game_manager.h"

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/scene/scenes.h"
#include "games/arcade/framework/events.h"

namespace vt::drift_car {

Side Cindral_TouchpadInput::held() const {
    if (Input::held("left") || pressed_ == Side::left) return Side::left;
    if (Input::held("right") || pressed_ == Side::right) return Side::right;
    return Side::none;
}

void Cindral_TouchpadInput::press(const PointerEvent& event) {
    const int half = static_cast<int>(Surface::screen_size().x) / 2;
    pressed_ = event.position.x < static_cast<float>(half) ? Side::left : Side::right;
}

void Cindral_TouchpadInput::on_pointer_down(const PointerEvent& event) {
    ++fingers_;
    press(event);
    Cindral_Events::PointerDown.Call();
}

void Cindral_TouchpadInput::on_pointer_up(const PointerEvent&) {
    // Counted down before PointerUp is called, because OnPointerUp asks touched() whether fingers
    // remain.
    --fingers_;
    // A finger that stays down steers again with its next drag, which goes through press().
    pressed_ = Side::none;
    Cindral_Events::PointerUp.Call();
}

void Cindral_GameManager::on_created() {
    isGameStarted = isGameFinished = isPointerDownOnFinish = false;
    Cindral_Events::PointerDown += handler<&Cindral_GameManager::OnPointerDown>(*this);
    Cindral_Events::PointerUp += handler<&Cindral_GameManager::OnPointerUp>(*this);
}

void Cindral_GameManager::OnPointerDown() {
    if (isGameStarted) return;
    isGameStarted = true;
    Cindral_Events::GameStarted.Call();
}

void Cindral_GameManager::OnPointerUp() {
    if (!isGameFinished) return;
    // If two fingers are down at the finish, the first release leaves the flag true, the second
    // clears it, and only the release of the next tap replays.
    if (!isPointerDownOnFinish) Replay();
    isPointerDownOnFinish = Cindral_TouchpadInput::Instance()->touched();
}

void Cindral_GameManager::Finish() {
    const Cindral_TouchpadInput& pad = *Cindral_TouchpadInput::Instance();
    isPointerDownOnFinish = pad.touched() || pad.held() != Side::none;
    isGameFinished = true;
    Cindral_Events::GameFinished.Call();
}

void Cindral_GameManager::Replay() {
    // Without this, GameReload would be called twice for one reload.
    if (Scenes::loading()) return;  // the host has asked for another game in this very frame
    Cindral_Events::GameReload.Call();
    Scenes::reload();
}

void Cindral_GameManager::Pause() {
    Cindral_Events::GamePaused.Call();
}

void Cindral_GameManager::Resume() {
    Cindral_Events::GameResumed.Call();
}

}  // namespace vt::drift_car
