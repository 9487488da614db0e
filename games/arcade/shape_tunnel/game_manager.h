#pragma once

#include <vector>

#include "engine/model/model.h"
#include "engine/ui/label.h"
#include "hub/chrome/ugui_settlement.h"
#include "hub/singleton.h"

namespace vt::shape_tunnel {

/// The points of this run.
class ColorTunnelScoreManager : public Component {
  public:
    Ref<Label> scoreText;

    int score() const { return score_; }
    void IncrementScore();

  private:
    int score_ = 0;
};

/// Leads through a run: waiting for the choice of a speed, running, over.
class ColorTunnelGameManager : public MonoSingleton<ColorTunnelGameManager> {
  public:
    /// Wakes before all that it keeps waiting.
    static constexpr int run_order = -1;

    Ref<UGUI_Settlement> Settlement;
    Ref<Object> StartPanel;
    Ref<Object> RunningPanel;  // what shows during a run
    Ref<Label> highScoreText;
    Ref<ColorTunnelScoreManager> points;
    std::vector<Color> materials;           // one of them paints the pipe
    std::vector<Ref<Model>> meshRenderers;  // the pipe's parts

    void on_created() override;
    void on_started() override;

    /// Waits for the player's choice.
    void Initialize();
    /// Starts the run at speed 0, 1 or 2.
    void StartButton(int speed);
    void RestartButton();

    void add_point();
    /// The player met another shape. A run ends once.
    void end_run();

  private:
    void set_running(bool running);
    void EndPanelActivation();
    void HighScoreCheck();
    void show_best();
    /// The pipe lights up for a moment.
    void flash();

    Ref<Object> actPlayer;
};

}  // namespace vt::shape_tunnel
