#pragma once

#include "engine/ui/build.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::sliding_bars {

class Barquell_GameController;

/// Ties the game to the start and the result panel, and runs its settings.
class Barquell_ScreenManager : public Component {
  public:
    Ref<Barquell_GameController> game_manager;
    Ref<Object> PopupObjs;  // the settings
    Ref<Slider> SoundSlider;
    Ref<Button> tutorial;  // begins only between two turns
    Ref<UGUI_Settlement> uGUI_Settlement;
    Ref<UGUI_MainBase> uGUI_MainBase;

    void on_started() override;
    void on_frame() override;

    void OpenPopup();
    void ClosePopup();
    void BtnReStart();
    void BtnHome();
    void BtnTutorial();
    void GameOver(bool new_flag);
};

}  // namespace vt::sliding_bars
