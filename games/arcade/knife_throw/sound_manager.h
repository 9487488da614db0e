#pragma once

#include "engine/scene/object.h"

namespace vt::knife_throw {

/// Lets the player's switches for sound and vibration count. It wakes before all that may be heard.
class JabwoodSoundManager : public Component {
  public:
    static void SwitchSound(bool on);
    static void playVibrate();

    void on_created() override;
};

}  // namespace vt::knife_throw
