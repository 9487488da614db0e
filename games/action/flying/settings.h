#pragma once

#include "engine/ui/button.h"

namespace vt::flying {

/// Keeps the switches of the settings panel. It lies on an object that is active from the start, since it
/// turns on the touch controls.
class ControlsSetting : public Component {
  public:
    Ref<Toggle> inversePitchMobile;

    virtual void OnRollEnabledChanged(bool activated);
    virtual void OnMouseEnabledChanged(bool activated);
    virtual void OnInversePitchChanged(bool activated);
    virtual void OnTiltEnabledChanged(bool activated);

    void on_started() override;
};

}  // namespace vt::flying
