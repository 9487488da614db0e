#pragma once

#include "games/arcade_template/follow/variant.h"
#include "games/arcade_template/template/host_result.h"

namespace vt::follow {

/// Has a button to the host's leaderboard, which is where a run's score gets into the record.
class TK_UIManager : public arcade_template::UIManager<variant> {
  public:
    /// A card covers the middle of the screen; or it has closed.
    static inline Event<bool> CardOpened;

    Ref<Object> leaderboardBtn;

    void OpenUGUI_Settlement();
    void ShowCharacterSelectionScene() override;
    void CloseCharacterSelectionScene() override;

  protected:
    void add_own_parts() override;

  private:
    arcade_template::HostResult result_;
};

}  // namespace vt::follow
