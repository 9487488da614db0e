#pragma once

#include "games/arcade/template/spindrel.h"

namespace vt::spindrel {

/// The result tells what ended the run: a food that was missed, and what it has become.
class SpindrelScreens : public arcade::SpindrelUIManager {
  protected:
    void add_own_parts() override;
    void ShowGameOverUI() override;

  private:
    Ref<Object> story_;
    Ref<Image> missed_, culprit_;
};

}  // namespace vt::spindrel
