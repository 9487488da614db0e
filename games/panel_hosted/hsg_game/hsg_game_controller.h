#pragma once

#include <string>
#include <vector>

#include "engine/ui/build.h"
#include "games/common/countdown.h"
#include "games/panel_hosted/hsg_game/hsg_game_rules.h"
#include "hub/panel_hosted/ugui_game_base.h"
#include "hub/panel_hosted/ugui_main_base.h"
#include "hub/panel_hosted/ugui_settlement.h"

namespace vt::hsg_game {

/// Runs the game.
class HSGGameController : public Component {
  public:
    Ref<Object> shapeHolder;       // the shape, on its card
    Ref<Object> ShapeHolderPanel;  // the card
    Ref<Object> answersHolder;     // the buttons
    Ref<Label> progress;           // which picture of how many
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
    /// The answers take presses once their names can have been read.
    Sequence open_answers();
    /// The shape and its card grow or shrink to that part of their full size.
    Sequence resize(float to, float duration);
    void set_size(float part);
    Sequence RevealObject();
    Sequence LevelUp();
    /// The first end counts, alone.
    Sequence end(bool won, float delay);
    void time_out();
    void show_time();
    void UpdateScore();
    void set_answers(bool pressable, const char* clip);
    /// Whether a button bears the name of the picture.
    bool is_right(Object& answer) const;
    void mark(Object& answer, const char* sign);

    std::vector<Shape> shapeList;
    std::vector<std::string> allAnswers;
    std::size_t objectIndex = 0;
    float fade_ = 0;
    vec2 full_size_{0};  // of the shape
    vec2 card_edge_{0};
    float shadow_size_ = 1;  // part of the full size while it is a shadow
    float size_ = 1;         // now
    Countdown time_;
    float score = 0;
    float scoreCount = 0;  // shown: catches up with the score
    bool timeRunning = false;
    bool answered_ = true;  // or not yet to be answered
    bool isGameOver = false;
};

}  // namespace vt::hsg_game
