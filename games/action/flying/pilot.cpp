/*
 * Reads the axes on each fixed step and passes them to the plane's Move; for the first three
 * seconds after its start the plane flies with an aerodynamic effect of 0.
 */
#include "games/action/flying/pilot.h"

#include "games/action/flying/controls.h"
#include "games/action/flying/controls_prefs.h"

namespace vt::flying {

/// At first the air has no hold of the plane.
Sequence AirplaneUserControl::gain_grip() {
    // Read before it is zeroed: the coroutine keeps the value across the wait and puts it back.
    const float effect = airplane_->AerodynamicEffect();
    airplane_->SetAerodynamicEffect(0);
    co_await seconds(3);
    airplane_->SetAerodynamicEffect(effect);
}

void AirplaneUserControl::on_fixed_step() {
    const bool mouse = ControlsPrefs::IsMouseEnabled();
    const float roll = (mouse ? Controls::axis("Mouse X") : 0) + Controls::axis("Roll");
    // The inversion applies to the Pitch axis alone; the mouse keeps its direction.
    const float pitch = (mouse ? Controls::axis("Mouse Y") : 0) +
                        Controls::axis("Pitch") * (ControlsPrefs::IsInversePitch() ? -1.0f : 1.0f);
    const bool brakes = Controls::held("Brakes");
    airplane_->Move(ControlsPrefs::IsRollEnabled() ? roll : 0, pitch, Controls::axis("Yaw"),
                    brakes ? -1.0f : 1.0f, brakes);
}

}  // namespace vt::flying
