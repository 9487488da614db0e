#pragma once

#include <string>
#include <vector>

#include "engine/draw/particles.h"
#include "engine/input/pointer_event.h"
#include "engine/ui/canvas.h"
#include "games/common/countdown.h"
#include "games/panel_hosted/sweets/board.h"
#include "games/panel_hosted/sweets/sweet.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"
#include "hub/singleton.h"

namespace vt::sweets {

/// A row of the level table.
struct PopLevelConfig {
    float poY = 0;
    float gameTime = 0;
    int xColumn = 0;
    int yRow = 0;
    float orthographicSize = 0;
    int leveScore = 0;
    std::string levelName;
};

/// The places of the values on the bar.
enum Value { time_left, score_now, score_wanted, this_level, next_level };

/// Runs the game: time, score and swipes, and shows the board's sweets, which stand below its object.
class Pop_GameManager : public MonoSingleton<Pop_GameManager> {
  public:
    // What the scene holds.
    Ref<Canvas> CanvasUI;
    Ref<UGUI_GameBase> Fgui;
    Ref<UGUI_MainBase> UGUI_Main;
    Ref<UGUI_Settlement> Settlement;
    Ref<Particles> sparks, rings;
    std::vector<ColorSprite> colorSprites;  // by colour, the one of the rainbow last

    void on_created() override;
    void on_frame() override;

    /// Starts a run with the player's choices.
    void Init();

    /// The middle of a cell in the world; row -1 lies above the board.
    vec3 CorrectPositon(int x, int y) const;
    /// Where a sweet bursts.
    void sparkle(vec3 place, const std::vector<Color>& colors);
    /// The player's skin, an index into the pictures of a colour.
    std::size_t skin() const { return skin_; }
    const ColorSprite& look_of(ColorType color) const {
        return colorSprites[static_cast<std::size_t>(color)];
    }

    /// A finger on a sweet: it may swipe it, which FindTouch1 sees, or carry it over to its neighbour.
    void PressSweet(Pop_GameSweet& sweet, const PointerEvent& event);
    void EnterSweet(Pop_GameSweet& sweet, const PointerEvent& event);
    void ReleaseSweet(const PointerEvent& event);

  private:
    // The run (game_manager.cpp).
    void count_score_up();
    void NextLevelPanel();
    void OpenGameOverPanel();
    void end();

    // The board (game_manager_board.cpp).
    void build_board(int columns, int rows);
    Pop_GameSweet& CreateNewSweet(int x, int y, SweetsType type);
    Ref<Pop_GameSweet>& sweet(Cell cell);
    /// Lets the sweets fall and clears what they make, until the board rests.
    Sequence AllFill();
    /// Shows what the board did last.
    void show_changes();
    void fall(Pop_GameSweet& sweet, Cell to);
    void clear(Pop_GameSweet& sweet);
    void land_sweets();

    // Swipes and swaps (game_manager_board.cpp).
    bool takes_presses() const;
    void let_go();
    void FindTouch1();
    void swap_towards(Way way);
    void ExChangeSweets(Pop_GameSweet& sweet1, Pop_GameSweet& sweet2);
    Sequence WaitPopSweetTime(Ref<Pop_GameSweet> sweet1, Ref<Pop_GameSweet> sweet2);

    std::size_t skin_ = 0;
    Countdown gameTime;
    int leveScore = 0;
    int PlayerScore = 0;
    int currentScore = 0;  // the score shown, which counts up to PlayerScore
    float addScoreTime = 0;
    bool gameOver = true;

    SweetsBoard board_{1, 1};
    std::vector<Ref<Pop_GameSweet>> sweets;  // by rows; none where the board is free
    bool needFill = false;                   // the board is not at rest
    bool IsRefresh = false;                  // it clears what came together by itself, which scores nothing
    int fall_step_ = 0;

    Ref<Pop_GameSweet> pressedSweet;
    Ref<Pop_GameSweet> enteredSweet;
    bool sliding_back_ = false;  // a refused swap is being undone
    vec2 touchFirst{0};
    Way currentVector = Way::none;
    float timer = 0;
};

}  // namespace vt::sweets
