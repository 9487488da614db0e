#pragma once

#include <functional>
#include <vector>

#include "games/chrome_hosted/odd_colour/rules.h"
#include "hub/chrome/fgui_manager.h"

namespace vt::odd_colour {

class ColorChoice_Manager;

/// One cell of the grid.
class ColorChoice_Item : public Component {
  public:
    Ref<ColorChoice_Manager> Manager;
    bool IsColor = false;  // the odd one

    void on_started() override;
    void CooseButton();
};

/// Runs the game. Its object carries the board and is switched off when the run ends.
class ColorChoice_Manager : public Component {
  public:
    std::function<ColorChoice_Item&(Object& grid)> Item;  // makes a cell
    Ref<Object> Parent;                                   // the grid
    Ref<Object> board;

    void on_started() override;
    void on_frame() override;

    /// Begins a run with the player's choices.
    void Init();
    void CooseTrue();
    /// The pick was another cell, or none in time.
    void CooseFalse();

  private:
    /// New colours, another odd cell.
    void Refresh();
    void end();
    void show_score();
    void show_clocks();

    Ref<FGUIManager> FGUI;
    std::vector<Ref<ColorChoice_Item>> Items;
    int Score = 100;
    int AddScore = 0;
    bool isStartGame = false;
    float playTime = run_seconds;
    float pauseTime = 0;  // left for this pick
    int timer = 0;        // seconds for each pick
};

}  // namespace vt::odd_colour
