#pragma once

#include <functional>
#include <vector>

#include "engine/ui/build.h"
#include "games/chrome_hosted/color_choice/color_choice_rules.h"
#include "hub/chrome_hosted/fgui_manager.h"

namespace vt::color_choice {

class ColorChoice_Manager;

/// One cell of the grid.
class ColorChoice_Item : public Component {
  public:
    Ref<ColorChoice_Manager> Manager;
    bool IsColor = false;  // the odd one

    void on_started() override;
    void CooseButton();
    /// Takes on a colour; with a delay it stays as it was so long, and shakes.
    void paint(const Color& color, float delayed = 0);
};

/// Runs the game. Its object carries the board and is switched off when the run ends.
class ColorChoice_Manager : public Component {
  public:
    std::function<ColorChoice_Item&(Object& grid)> Item;  // makes a cell
    Ref<Object> Parent;                                   // the grid
    Ref<Slider> pick_bar;
    Ref<Object> board;

    void on_started() override;
    void on_frame() override;

    /// Begins a run with the player's choices.
    void Init();
    void CooseTrue();
    void CooseFalse();
    /// A tap that was meant for the colours of a moment ago.
    bool forgives(const ColorChoice_Item& cell) const;

  private:
    /// New colours, another odd cell. After a miss the old one shows itself for a moment.
    void Refresh(bool missed = false);
    void end();
    void show_points(int points);
    void show_score();
    void show_clocks();

    Ref<FGUIManager> FGUI;
    std::vector<Ref<ColorChoice_Item>> Items;
    Ref<ColorChoice_Item> odd_, odd_before_;
    double dealt_ = 0;  // when
    int Score = 100;
    int AddScore = 0;
    bool isStartGame = false;
    float playTime = run_seconds;
    float pauseTime = 0;  // left for this pick
    float timer = 0;      // for each pick
};

}  // namespace vt::color_choice
