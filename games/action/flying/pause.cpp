/*
 * Freezes the level by switching a HoldsTime part together with the pause panel, the music and two
 * static events. on_frame watches the Cancel key, while PauseButton searches for the controller
 * and calls the same Pause.
 */
#include "games/action/flying/pause.h"

#include "engine/scene/time.h"
#include "games/action/flying/controls.h"

namespace vt::flying {

void PauseController::on_created() {
    standstill_ = object().add<HoldsTime>([](HoldsTime& hold) { hold.set_enabled(false); });
}

void PauseController::on_frame() {
    if (!Controls::pressed("Cancel")) return;
    const bool shown = pausePanelObject->object().active();
    if (!paused_ && !shown) return Pause();
    // On its way to the settings the panel still shows, but takes no presses.
    if (paused_ && shown && pausePanelObject->takes_presses) Unpause();
}

void PauseController::Pause() {
    // A scale of 0 means that time is held already, by this pause or by something else, so no
    // further pause is laid over it.
    if (paused_ || Time::scale() == 0) return;
    paused_ = true;
    standstill_->set_enabled(true);
    pausePanelObject->object().set_active(true);
    if (music_controller_) music_controller_->Pause();
    OnPauseEvent();
}

void PauseController::Unpause() {
    paused_ = false;
    standstill_->set_enabled(false);
    pausePanelObject->object().set_active(false);
    if (music_controller_) music_controller_->UnPause();
    OnUnPauseEvent();
}

void PauseButton::OnClick() {
    if (PauseController* controller = first_of<PauseController>()) controller->Pause();
}

}  // namespace vt::flying
