#pragma once

#include "engine/ui/build.h"
#include "hub/panel_hosted/ugui_main_base.h"
#include "hub/panel_hosted/ugui_settlement.h"

namespace vt::barquell {

class Barquell_GameController;

/// Ties the game to the start and the result panel, and runs its settings.
class Barquell_ScreenManager : public Component {
  public:
    Ref<Barquell_GameController> game_manager;
    Ref<Object> PopupObjs;  // the settings
    Ref<Slider> SoundSlider;
    std::vector<Ref<Button>> endings;  // what ends the run from the settings: only between two turns
    Ref<Object> glow;           // leads to the settings, until a first move shows that no lesson is needed
    Ref<Object> tutorial_glow;  // until the tutorial was finished once
    Ref<UGUI_Settlement> uGUI_Settlement;
    Ref<UGUI_MainBase> uGUI_MainBase;

    void on_started() override;
    void on_frame() override;

    void OpenPopup();
    void ClosePopup();
    void BtnReStart();
    void BtnHome();
    void BtnTutorial();
    void BtnAgain();
    void BtnLeave();
    void GameOver(bool new_flag);
    void show_glow();

  private:
    /// Asks first where points are at stake.
    void end_run(const char* how, std::function<void()> end);
};

}  // namespace vt::barquell
