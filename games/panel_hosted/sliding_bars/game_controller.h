#pragma once

#include <deque>
#include <map>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/ui/build.h"
#include "games/panel_hosted/sliding_bars/bar.h"
#include "games/panel_hosted/sliding_bars/game.h"

namespace vt::sliding_bars {

class Barquell_ScreenManager;

enum class Barquell_GAME_STATE { NONE, READY, WATING, PLAY, PAUSE, FINISH };

/// Runs the game: lets the player slide a bar, and shows the steps that follow from it.
class Barquell_GameController : public Component {
  public:
    Ref<Camera> camera;
    Ref<Animator> camera_animator;
    Ref<Barquell_ScreenManager> screen_manager;
    Ref<Object> canvas;  // of the scores and the buttons; panels would half cover it before and after a game
    Ref<Label> UI_BestScore;
    Ref<Label> UI_CurrentScore;
    Ref<Animator> UI_BestTrophy;  // moves once the best score is beaten
    Ref<Object> UI_WarningArea;
    Ref<Object> UI_Magnetic;  // flies over the board
    Ref<Object> UI_Magnetic_Get;
    Ref<Object> UI_Magnetic_Item_Btn;
    Ref<Group> UI_Magnetic_Explain;
    Ref<Plate> MoveGuide;      // the columns that the held bar covers
    Ref<Plate> lesson_target;  // where the tutorial wants a bar
    Ref<Object> lesson_words;
    Ref<Sprite> scenery;

    int CurrentScore = 0;

    void on_started() override;
    void on_frame() override { Controller(); }

    /// No turn runs, and no bar is held: magnets and the tutorial wait for that.
    bool may_act() const { return CURRENT_STATE == Barquell_GAME_STATE::PLAY && !SelectBlock; }
    /// False when it can't begin now.
    bool DoTutorial();
    void ReStart() { run(ReStartAction()); }
    void ReSetGame(bool now);
    void Item_Magnetic();

  private:
    using Bars = std::vector<Ref<Barquell_BrokenEffect>>;

    // The finger.
    void Controller();
    void pick(vec2 point);
    void drag(vec2 point);
    void drop();
    void ClearSelection();

    // What a move leads to.
    Sequence BlockSetup(int bar, int column);
    Sequence play(Steps steps);
    Sequence DeleteRow(Cleared cleared);
    void push(const Row& row);
    void ComboAction(int count);
    void ScoreCountTo(int points);
    void show_score(int score);
    void cheer(vec3 place, int points, int combo);
    void WarningCheck();

    // How games begin and end.
    Sequence ReStartAction();
    Sequence StartHurdleUpdate();
    Sequence StartToturialHurdleUpdate();
    void show_lesson();
    void end_lesson();
    void EndAction();

    // The magnet.
    Sequence Item_Magnetic_Act();
    Sequence Item_Get_Magnetic_Act(int magnets);
    Sequence Magnetic_Explain();
    void count_magnets();
    void light_magnets(bool lit, float seconds);
    vec3 magnet_button_place() const;

    /// Takes the bars of these numbers out of the game; their objects stay.
    Bars take(const std::vector<int>& numbers);
    /// Those on the board, row by row from below.
    Bars on_board() const;

    Game game_;
    std::map<int, Ref<Barquell_BrokenEffect>> bars_;  // by their numbers; those that wait too
    std::deque<std::vector<int>> HurdleList;          // the rows that wait below
    Barquell_GAME_STATE CURRENT_STATE = Barquell_GAME_STATE::NONE;
    int shown_score_ = 0;
    int Item_Magnetic_Total = 0;

    Ref<Barquell_BrokenEffect> SelectBlock;
    Ref<Object> FakeBlock;  // its ghost, where it was
    Ref<Object> hand_;      // shows the lesson's move
    Stretch select_;        // where its left cell may go
    vec2 FirstSelectPoint{0};
    vec2 FirstBlockPoint{0};
};

}  // namespace vt::sliding_bars
