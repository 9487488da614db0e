#pragma once

#include "engine/ui/build.h"
#include "games/level_packs/one_stroke/hints.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::one_stroke {

/// The buttons around a figure, its place on the screen, and what happens when it is drawn.
class OneLine_UIControllerForGame : public Component {
  public:
    Ref<OneLine_PathReader> reader;
    Ref<OneLine_TextManger> hints;
    Ref<Object> canvas;
    Ref<Label> hintText, stageText, packageName;
    Ref<Object> hint_button, pauseScene;
    Ref<UGUI_Settlement> settlement;

    void UpdateHint();
    void press_hint();
    void ShowPauseScene() { pauseScene->set_active(true); }
    void ResumeGame() { pauseScene->set_active(false); }
    void OpenHomeMode();

    void on_started() override;
    void on_frame() override;

  private:
    void ShowAnimationOnAllNodes();
    void store_win();
    void ShowWinUi();
    void LoadNextLevel();
    void fit_camera();

    vec2 fitted_{0};  // the screen that the camera fits
};

}  // namespace vt::one_stroke
