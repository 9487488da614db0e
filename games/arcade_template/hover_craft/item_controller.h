#pragma once

#include "engine/scene/object.h"

namespace vt::hover_craft {

class MagluntPlayerController;

enum class MagluntItemType { COIN, LASER, MAGNET };

/// Spins until the craft takes it. A coin flies to a craft with a magnet.
class MagluntItemController : public Component {
  public:
    MagluntItemType itemType = MagluntItemType::COIN;
    Ref<MagluntPlayerController> playerControl;  // none: the craft of the scene

    void on_enabled() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    Sequence wait_for_magnet();
};

}  // namespace vt::hover_craft
