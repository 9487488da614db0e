/*
 * Passes the switches of the settings panel straight on to ControlsPrefs, where the pilot and the
 * touch controls read them.
 */
#include "games/action/flying/settings.h"

#include "games/action/flying/controls_prefs.h"

namespace vt::flying {

void ControlsSetting::on_started() {
    inversePitchMobile->set_on(ControlsPrefs::IsInversePitch());
    // Tilt is off after each start, whatever was set before.
    OnTiltEnabledChanged(false);
}

void ControlsSetting::OnRollEnabledChanged(bool activated) {
    ControlsPrefs::SetRollEnabled(activated);
}

void ControlsSetting::OnMouseEnabledChanged(bool activated) {
    ControlsPrefs::SetMouseEnabled(activated);
    // The pilot passes a roll of 0 while roll is disabled, which would leave the mouse without its
    // sideways axis.
    if (activated) ControlsPrefs::SetRollEnabled(true);
}

void ControlsSetting::OnInversePitchChanged(bool activated) {
    ControlsPrefs::SetInversePitch(activated);
}

void ControlsSetting::OnTiltEnabledChanged(bool activated) {
    ControlsPrefs::SetTiltEnabled(activated);
}

}  // namespace vt::flying
