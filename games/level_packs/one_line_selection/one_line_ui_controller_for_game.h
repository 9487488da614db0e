#pragma once

#include "engine/ui/build.h"
#include "games/level_packs/one_line_selection/one_line_hints.h"
#include "hub/panel_hosted/ugui_settlement.h"

namespace vt::one_line {

/// Makes a button act when it is pressed, and again and again while it is held.
class HeldDown : public Component {
  public:
    std::function<void()> pressed;

    void on_pointer_down(const PointerEvent&) override;
    void on_pointer_up(const PointerEvent&) override { held_ = false; }
    void on_disabled() override { held_ = false; }
    void on_frame() override;

  private:
    bool held_ = false;
    double next_ = 0;  // the moment of the next call
};

/// The buttons around a figure, its place on the screen, and what happens when it is drawn.
class OneLine_UIControllerForGame : public Component {
  public:
    Ref<OneLine_PathReader> reader;
    Ref<OneLine_TextManger> hints;
    Ref<Object> canvas;
    Ref<Label> hintText, stageText, packageName;
    Ref<Object> hint_button, undo_button, dead_end, pauseScene;
    Ref<UGUI_Settlement> settlement;

    void UpdateHint();
    void press_hint();
    void undo();
    void restart();
    void ShowPauseScene() { pauseScene->set_active(true); }
    void ResumeGame() { pauseScene->set_active(false); }
    void OpenHomeMode();

    void on_started() override;
    void on_frame() override;

  private:
    void ShowAnimationOnAllNodes();
    void ShowWinUi();
    void LoadNextLevel();
    void show_dead_end(bool stuck);
    static bool reached_goal();
    void show_figure_in_result();
    void show_progress_in_result();
    void give_tip();
    void fit_camera();

    vec2 fitted_{0};  // the screen that the camera fits
    Ref<Object> tip_;
    Ref<Object> hand_;
    // Figures drawn one after another without a hint and without taking back, and the one that isn't.
    static inline int in_a_row_ = 0;
    static inline std::pair<int, int> helped_;
};

}  // namespace vt::one_line
