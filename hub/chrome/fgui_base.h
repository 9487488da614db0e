#pragma once

#include <string>
#include <vector>

#include "engine/sound/sound_source.h"
#include "engine/ui/panel_package.h"
#include "hub/chrome/game_config.h"

namespace vt {

/// Shows one component of a UI package, filling the screen.
class UIPanel : public Component {
  public:
    std::string packageName;
    std::string componentName;

    /// The shown component; null before the first CreateUI.
    Object* ui() const { return root_.get(); }
    /// Builds the component anew.
    void CreateUI();

  private:
    Ref<Object> root_;
};

/// What the panel-package chrome stands on: the packages, the panel that shows them, the music and what all
/// panels share.
class FGUIBase : public Component {
  public:
    /// The chosen level, skin and difficulty; set when the player starts.
    std::vector<int> selectIndexs;
    Ref<UIPanel> uiPanel;
    Ref<SoundSource> BGAudioSource;
    /// The last value shown with IsScore.
    std::string score = "0";
    GameConfig currentGameConfig;
    /// False: the next chrome that starts skips its start panel.
    static inline bool IsMainPanel = true;
    PanelwickNameConfig panelwickNameConfig;

    void on_created() override { Init(); }

    /// Plays another background piece.
    void SwitchMusicCallback();

  protected:
    void Init();
};

}  // namespace vt
