#pragma once

#include <functional>
#include <vector>

#include "engine/ui/build.h"
#include "games/chrome_hosted/color_choice/color_choice_rules.h"
#include "games/common/praise.h"
#include "hub/chrome_hosted/fgui_manager.h"

namespace vt::color_choice {

class ColorChoice_Manager;

enum class Shape { square, round, diamond };

/// How all cells look until the next feast.
struct CellLook {
    Shape shape = Shape::square;
    const char* figure = nullptr;  // a picture of the game's that lies on them
};

/// One cell of the grid.
class ColorChoice_Item : public Component {
  public:
    Ref<ColorChoice_Manager> Manager;
    Ref<Image> figure;
    bool IsColor = false;  // the odd one

    void on_started() override;
    void CooseButton();
    /// No longer looks pressed, from one moment to the next.
    void let_go();
    /// Takes on a colour after so many seconds.
    void paint(const Color& color, float delayed);
    /// Shows for so long that it is the odd one.
    void confess(float seconds);
    /// Jumps after so many seconds.
    void cheer(float delayed);
    void take(const CellLook& look, float side);
};

/// Runs the game. Its object carries the board and is switched off when the run ends.
class ColorChoice_Manager : public Component {
  public:
    std::function<ColorChoice_Item&(Object& grid)> Item;  // makes a cell
    Ref<Object> Parent;                                   // the grid
    Ref<Slider> pick_bar;
    Ref<Object> board;
    Ref<Label> streak_text;
    Ref<Object> streak_stars;  // one for each pick until the next feast
    Ref<Praise> praise;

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
    void show_streak();
    /// All cells jump, away from the one that was found, and come back with another look.
    void feast();
    /// After the cells' jump they have new colours and another look.
    void come_back_changed();
    void change_look();
    /// Another minute has begun: from the second on the grid sways, in the last one two looks mix.
    void begin_stage(int stage);
    void sway();
    void lose();
    void count_down(int second);
    void end();
    void show_points(vec2 place, int points);
    void show_score();
    void show_clocks();

    Ref<FGUIManager> FGUI;
    std::vector<Ref<ColorChoice_Item>> Items;
    Ref<ColorChoice_Item> odd_, odd_before_;
    double seen_at_ = 0;  // when the newest colours are seen
    int streak_ = 0;      // right picks in a row
    int feasts_ = 0;
    int stage_ = 0;
    float sway_ = 0;  // how many times to and fro
    int Score = 100;
    int AddScore = 0;
    bool isStartGame = false;
    float playTime = run_seconds;
    float pauseTime = 0;  // left for this pick
    float timer = 0;      // for each pick
};

}  // namespace vt::color_choice
