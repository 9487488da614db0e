#pragma once

#include "engine/model/environment.h"
#include "games/arcade_template/curved_track/variant.h"

namespace vt::curved_track {

/// Lights the balls from the front while one is chosen.
class Wendrow_UIManager : public arcade_template::UIManager<variant> {
  public:
    Ref<Environment> DirectionalLight;

    void ShowCharacterSelectionScene() override;
    void CloseCharacterSelectionScene() override;
};

}  // namespace vt::curved_track
