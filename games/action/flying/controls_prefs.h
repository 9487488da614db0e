#pragma once

#include "games/common/event.h"

namespace vt::flying {

/// How the plane is steered: four switches that outlive the process.
class ControlsPrefs {
  public:
    static inline Event<> OnTiltEnabledEvent, OnTiltDisabledEvent;

    static bool IsRollEnabled();
    static bool IsMouseEnabled();
    static bool IsTiltEnabled();
    static bool IsInversePitch();
    static void SetRollEnabled(bool on);
    static void SetMouseEnabled(bool on);
    /// Tells those who show the controls, also when nothing changes.
    static void SetTiltEnabled(bool on);
    static void SetInversePitch(bool on);
};

}  // namespace vt::flying
