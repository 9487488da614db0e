#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/layout.h"
#include "games/brain/answer_button.h"
#include "games/brain/level_row.h"
#include "games/brain/sound_manager.h"
#include "games/brain/tasks/fields.h"
#include "games/brain/tasks/tasks.h"
#include "games/brain/time_bar.h"

namespace vt::brain {

/// Leads the player from the list of tasks through the levels of one to its questions, and judges the
/// answers.
class BrainGamesGameManager : public Component {
  public:
    Ref<Object> task_list;

    Ref<Object> level_list;
    Ref<Image> task_icon;
    Ref<Label> task_name;  // unseen: for who reads the scene
    Ref<Label> task_title;
    Ref<Label> description;
    Ref<Label> help_text;
    Ref<Object> help_card;  // takes the place of the levels
    Ref<Grid> level_grid;
    std::vector<Ref<LevelRow>> levels;

    Ref<Object> question_screen;
    Ref<Object> question_parts;  // all of it but for the panels
    Ref<Button> help;
    Ref<Label> assignment;
    Ref<Image> assignment_mark;
    Ref<Label> question_number;
    Ref<Object> question_card;
    Ref<Object> fields;   // one for each layout
    Ref<Object> answers;  // the buttons
    std::array<Ref<AnswerButton>, 4> buttons;
    Ref<Object> star_row;
    Ref<BrainGamesTimeBar> time_bar;
    Ref<Label> countdown;
    Ref<Object> practice_panel;  // in the place of the answers
    Ref<Object> result_panel;
    Ref<Object> won_stars;
    Ref<Label> result;

    Ref<BrainGamesSoundManager> sounds;

    void SelectGameTypeHandler(std::string_view nameGameType);
    void selectLevelHandler(int levelNumber);
    void TrainingConfirmationHandler();
    void CallHelp();
    /// To the list of tasks (1) or of levels (2).
    void BackScreenHandler(int getScreenNumber);
    void ButtonSelectAnswerHandler(AnswerButton& pressed);
    /// Shows the levels, or in their place how the task is played.
    void DisableObjectVisibility();
    void EnableObjectVisibility();

    void on_started() override;

  private:
    void show_levels();
    void show_field();

    void begin_practice();
    Sequence count_down();
    void stop_question();

    void CreateGame();
    void accept_answers();
    void set_answers(const std::array<std::string, 4>& answers);

    void judge(AnswerButton& pressed);
    std::string together() const;
    void fill_gap(const std::string& number);
    bool take_star();
    void next_step();
    void end_level();
    void show_result();

    const Task* task_ = nullptr;
    Ref<BrainGamesInterfacePlaceholder> field_;
    int level_ = 1;
    int asked_ = 0;  // questions asked in this level
    int stars_ = most_stars;
    int wrong_answers_ = 0;

    Question question_;
    bool is_practice_ = false;
    bool accepts_answers_ = false;
    std::vector<Ref<AnswerButton>> pressed_;  // two for an equation
};

}  // namespace vt::brain
