#pragma once

#include <string>

#include "engine/sound/sound_source.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::twin_ball {

/// What the buttons around a run do: music, result, and the ways to other scenes.
class PR_GUIManager : public Component {
  public:
    float loadDelay = 1;  // in real time
    Ref<UGUI_Settlement> Settlement;
    Ref<SoundSource> audioSource;
    Ref<Object> end_panel;  // makes way for all that its buttons bring

    /// Another piece.
    void Button_MusicOnClick();
    /// The host's result panel, with the level.
    void Button_Settlement();
    void LoadLevel();
    void LoadGameLevelScene();
    void RestartLevel();
    void GoToShopScene();

    void on_started() override { Button_MusicOnClick(); }

  private:
    void leave_for(const std::string& scene);
    Sequence load(std::string scene);
};

}  // namespace vt::twin_ball
