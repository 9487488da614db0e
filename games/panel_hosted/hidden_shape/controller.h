#pragma once

#include <string>
#include <vector>

#include "engine/ui/build.h"
#include "games/panel_hosted/hidden_shape/rules.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::hidden_shape {

/// Runs the game.
class HSGGameController : public Component {
  public:
    Ref<Object> shapeHolder;       // the shape, on its card
    Ref<Object> ShapeHolderPanel;  // the card
    Ref<Object> answersHolder;     // the buttons
    Ref<UGUI_Settlement> settlement;
    Ref<UGUI_GameBase> gameBase;
    Ref<UGUI_MainBase> mainBase;

    void on_started() override;
    void on_frame() override;

    /// Begins a run; the start panel calls it.
    void Init();
    void ChooseAnswer(Object& answerButton);

  private:
    void SetFREE();
    Sequence UpdateLevel();
    Sequence RevealObject();
    Sequence LevelUp();
    Sequence GameOver(float delay);
    Sequence Victory(float delay);
    /// The time is over.
    void UpdateTime();
    void show_time();
    void UpdateScore();
    void set_answers(bool pressable, const char* clip);

    std::vector<Shape> shapeList;
    std::vector<std::string> allAnswers;
    std::size_t objectIndex = 0;
    float timeLeft = 0;
    float score = 0;
    float scoreCount = 0;  // shown: catches up with the score
    bool timeRunning = false;
    bool isGameOver = false;
};

}  // namespace vt::hidden_shape
