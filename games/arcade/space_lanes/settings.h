#pragma once

#include <memory>
#include <string>

#include "engine/ui/image.h"

namespace vt::space_lanes {

/// The switches for sound and vibration. The game itself never vibrates.
class SpaceAdventureSettings : public Component {
  public:
    std::shared_ptr<const Picture> soundOn, soundOff, vibrationOn, vibrationOff;
    Ref<Image> soundImage, vibrationImage;

    static bool GetSetting(const std::string& name);
    static void ChangeSetting(const std::string& name, bool state);

    /// Each does and shows what is stored.
    void SetSounds();
    void SetVibration();
    void ChangeSounds();
    void ChangeVibration();

    void on_started() override;
};

}  // namespace vt::space_lanes
