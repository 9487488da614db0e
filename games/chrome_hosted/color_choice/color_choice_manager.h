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
    /// Takes on a colour after so many seconds.
    void paint(const Color& color, float delayed);
    /// Shows for so long that it is the odd one.
    void confess(float seconds);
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
    /// The pick was another cell, or none in time.
    void CooseFalse(ColorChoice_Item* picked = nullptr);
    /// A tap that was meant for the colours of a moment ago counts neither way.
    bool ignores(const ColorChoice_Item& cell) const;

  private:
    /// New colours, another odd cell; both are seen after so many seconds.
    void Refresh(float delayed = 0);
    void lose();
    void end();
    void show_points(vec2 place, int points);
    void show_score();
    void show_clocks();

    Ref<FGUIManager> FGUI;
    std::vector<Ref<ColorChoice_Item>> Items;
    Ref<ColorChoice_Item> odd_, odd_before_;
    double seen_at_ = 0;  // when the newest colours are seen
    int Score = 100;
    int AddScore = 0;
    bool isStartGame = false;
    float playTime = run_seconds;
    float pauseTime = 0;  // left for this pick
    float timer = 0;      // for each pick
};

}  // namespace vt::color_choice
