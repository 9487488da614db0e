#pragma once

#include <string>
#include <vector>

#include "engine/draw/particles.h"
#include "engine/input/pointer_event.h"
#include "engine/ui/canvas.h"
#include "games/common/countdown.h"
#include "games/common/gesture.h"
#include "games/common/praise.h"
#include "games/common/swipe.h"
#include "games/panel_hosted/pop/pop_board.h"
#include "games/panel_hosted/pop/pop_jar.h"
#include "games/panel_hosted/pop/pop_sweet.h"
#include "hub/panel_hosted/ugui_game_base.h"
#include "hub/panel_hosted/ugui_main_base.h"
#include "hub/panel_hosted/ugui_settlement.h"
#include "hub/singleton.h"

namespace vt::pop {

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

/// The preference that is set once the player has made a right swap.
inline constexpr const char* knows_swaps = "PopKnowsSwaps";

/// Runs the game: time, score and swipes, and shows the board's sweets, which stand below its object.
class Pop_GameManager : public MonoSingleton<Pop_GameManager> {
  public:
    // What the scene holds.
    Ref<Canvas> CanvasUI;
    Ref<UGUI_GameBase> Fgui;
    Ref<UGUI_MainBase> UGUI_Main;
    Ref<UGUI_Settlement> Settlement;
    Ref<Particles> sparks, rings;
    Ref<Object> mark;  // behind the sweet that was tapped
    Ref<Praise> praise;
    Ref<Pop_Jar> jar;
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

    /// A finger on a sweet: it may flick it, which FindTouch1 sees, carry it over to its neighbour, or tap
    /// one and then the other.
    void PressSweet(Pop_GameSweet& sweet, const PointerEvent& event);
    void EnterSweet(Pop_GameSweet& sweet, const PointerEvent& event);
    void ReleaseSweet(const PointerEvent& event);

  private:
    // The run (pop_game_manager.cpp).
    void count_score_up();
    void NextLevelPanel();
    void OpenGameOverPanel();
    void end(const std::string& words);

    // The board (pop_game_board.cpp).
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

    // Swipes and swaps (pop_game_board.cpp).
    bool takes_presses() const;
    void let_go();
    void FindTouch1();
    void swap_towards(Way way);
    void tap(Pop_GameSweet& sweet);
    void mark_sweet(Pop_GameSweet* sweet);
    void ExChangeSweets(Pop_GameSweet& sweet1, Pop_GameSweet& sweet2);
    Sequence WaitPopSweetTime(Ref<Pop_GameSweet> sweet1, Ref<Pop_GameSweet> sweet2);

    // What the player is told (pop_words.cpp).
    /// Shows a swap to who makes none, every frame.
    void help();
    void show_swap(const Swap& swap);
    void end_help();
    /// What came of the sweets that vanish now.
    void praise_cleared();
    void say(const std::string& words, vec3 place, float size, float seconds = 0.75f) const;
    vec3 middle_of(const std::vector<Cell>& cells) const;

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
    int note_ = 0;    // how high the next sweet bursts: a step more for each, and for each swap of the streak
    int streak_ = 0;  // right swaps without a wrong one or a long pause
    int chain_ = 0;   // how often sweets have vanished since the last swap, with it; 0 before the first

    Ref<Pop_GameSweet> pressedSweet;
    Ref<Pop_GameSweet> enteredSweet;
    Ref<Pop_GameSweet> marked_;  // tapped; a tap on its neighbour swaps them
    int finger_ = 0;             // that pressed it
    bool sliding_back_ = false;  // a refused swap is being undone
    vec2 touchFirst{0};
    Way currentVector = Way::none;
    float timer = 0;

    HelpingHand hand_;
    int hints_ = 0;  // given while it waits
};

}  // namespace vt::pop
