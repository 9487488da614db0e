#pragma once

#include "games/arcade_template/hover_craft/variant.h"
#include "games/arcade_template/template/host_result.h"

namespace vt::hover_craft {

/// Three buttons start the next run, each at a speed of its own, and every result goes to the host.
class MagluntUIManager : public arcade_template::UIManager<variant> {
  public:
    /// The speed of the last chosen restart, which stays for later runs.
    static float chosen_speed();

    Ref<Object> restartBtn1;
    Ref<Object> restartBtn2;
    Ref<Object> objectResetter;

    using UIManager::RestartGame;
    void RestartGame(int index);
    void OpenSettleUI();

  protected:
    void add_own_parts() override;
    void ShowGameOverUI() override;

  private:
    arcade_template::HostResult result_;
};

}  // namespace vt::hover_craft
