/*
 * Keeps each switch as 0 or 1 in the preferences. Reading goes through stored(), which first fills
 * in the starting values of a new store, and writing through store(), which saves at once.
 */
#include "games/action/flying/controls_prefs.h"

#include "engine/storage/preferences.h"

namespace vt::flying {
namespace {

constexpr const char* roll_key = "FlightControls_RollEnabled";
constexpr const char* mouse_key = "FlightControls_MouseEnabled";
constexpr const char* tilt_key = "FlightControls_TiltEnabled";
constexpr const char* inverse_pitch_key = "FlightControls_InversePitch";

void store(const char* key, bool on) {
    Preferences::set(key, on ? 1 : 0);
    Preferences::save();
}

/// A store without the first key has none of them.
bool stored(const char* key) {
    // The roll key doubles as the mark that the store has been filled.
    if (!Preferences::has(roll_key)) {
        Preferences::set(mouse_key, 0);
        Preferences::set(tilt_key, 1);
        Preferences::set(inverse_pitch_key, 0);
        // Written last and through store(), whose save covers the three values above as well.
        store(roll_key, true);
    }
    // A value other than 1 counts as off.
    return Preferences::integer(key) == 1;
}

}  // namespace

bool ControlsPrefs::IsRollEnabled() {
    return stored(roll_key);
}
bool ControlsPrefs::IsMouseEnabled() {
    return stored(mouse_key);
}
bool ControlsPrefs::IsTiltEnabled() {
    return stored(tilt_key);
}
bool ControlsPrefs::IsInversePitch() {
    return stored(inverse_pitch_key);
}

void ControlsPrefs::SetRollEnabled(bool on) {
    store(roll_key, on);
}
void ControlsPrefs::SetMouseEnabled(bool on) {
    store(mouse_key, on);
}
void ControlsPrefs::SetTiltEnabled(bool on) {
    store(tilt_key, on);
    // Told after storing, so a listener that reads the switch finds the new value.
    on ? OnTiltEnabledEvent() : OnTiltDisabledEvent();
}
void ControlsPrefs::SetInversePitch(bool on) {
    store(inverse_pitch_key, on);
}

}  // namespace vt::flying
