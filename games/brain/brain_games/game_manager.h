#pragma once

#include <array>
#include <string>
#include <utility>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/layout.h"
#include "games/brain/brain_games/answer_button.h"
#include "games/brain/brain_games/fields.h"
#include "games/brain/brain_games/level_row.h"
#include "games/brain/brain_games/sound_manager.h"
#include "games/brain/brain_games/tasks.h"
#include "games/brain/brain_games/time_bar.h"

namespace vt::brain_games {

/// Leads the player from the list of tasks through the levels of one to its questions, and judges the
/// answers.
class BrainGamesGameManager : public Component {
  public:
    Ref<Object> task_list;
    std::vector<Ref<Object>> won_in_tasks;  // how many stars each has brought

    Ref<Object> level_list;
    Ref<Image> task_icon;
    Ref<Label> task_name;  // unseen: for who reads the scene
    Ref<Label> task_title;
    Ref<Label> description;
    Ref<Label> help_lesson;
    Ref<Label> help_text;
    Ref<Object> help_card;  // takes the place of the levels
    Ref<Grid> level_grid;
    std::vector<Ref<LevelRow>> levels;

    Ref<Object> question_screen;
    Ref<Object> question_parts;  // all of it but for the panels
    Ref<Button> help;
    Ref<Label> assignment;
    Ref<Image> assignment_mark;
    Ref<Object> state;  // the number of the question and the stars
    Ref<Label> question_number;
    Ref<Object> note;  // on the answers before
    Ref<Object> question_card;
    Ref<Object> fields;  // one for each layout
    std::array<Ref<AnswerButton>, 4> buttons;
    Ref<Object> star_row;
    Ref<BrainGamesTimeBar> time_bar;
    Ref<Object> get_ready;  // with the countdown
    Ref<Label> countdown;
    Ref<Object> practice_panel;
    Ref<Object> lesson;  // on it
    Ref<Label> practice_title;
    Ref<Label> rule;
    Ref<Object> result_panel;
    Ref<Object> won_stars;
    Ref<Label> result_title;
    Ref<Label> result;
    Ref<Object> seconds_used;
    Ref<Object> longest_streak;
    Ref<Object> best_stars;
    Ref<Object> ways_on;  // the buttons
    Ref<Object> play_on_button;

    Ref<BrainGamesSoundManager> sounds;

    void SelectGameTypeHandler(std::string_view nameGameType);
    void selectLevelHandler(int levelNumber);
    void play_again() { play_level(level_); }
    /// To the next level, or from the last one to the other tasks.
    void play_on();
    void TrainingConfirmationHandler();
    void skip_countdown();
    void CallHelp();
    /// To the list of tasks (1) or of levels (2).
    void BackScreenHandler(int getScreenNumber);
    void ButtonSelectAnswerHandler(AnswerButton& pressed);
    /// Shows the levels, or in their place how the task is played.
    void DisableObjectVisibility();
    void EnableObjectVisibility();

    void on_started() override;

  private:
    enum class Phase { menus, practice, countdown, question, judged, completed };

    void play_level(int level);
    void count_won_stars();
    void show_levels();
    void show_field();

    void enter(Phase phase);
    void begin_practice(std::string_view advice);
    void ask_practice();
    void solve_practice();
    void end_practice(bool right);
    /// Below the lesson, or in the middle of its room.
    void place_card(bool below_lesson);
    Sequence count_down();
    void begin_questions();
    void CreateGame();
    void accept_answers();
    void set_answers(const std::array<std::string, 4>& answers);

    void judge(AnswerButton& pressed);
    void fill_gap(std::string_view gap, std::string_view text);
    void show_solution();
    std::string together(const AnswerButton& first, const AnswerButton& second) const;
    std::pair<Ref<AnswerButton>, Ref<AnswerButton>> right_pair() const;
    void write_pair(const AnswerButton& first, const AnswerButton& second);
    void show_right_answer();
    const std::string& solution() const;
    void remark(bool right);
    bool take_star();
    void next_step();
    void show_result(int best_before);
    Sequence award_stars();
    void stop_question();

    Phase phase_ = Phase::menus;
    const Task* task_ = nullptr;
    Ref<BrainGamesInterfacePlaceholder> field_;
    int level_ = 1;
    int asked_ = 0;  // questions asked in this level
    int stars_ = most_stars;
    int wrong_answers_ = 0;
    int streak_ = 0;  // right answers in a row
    int longest_streak_ = 0;
    float card_size_ = 1;  // of the question's card

    std::string advice_;  // for practice
    Question question_;
    bool accepts_answers_ = false;
    std::vector<Ref<AnswerButton>> pressed_;  // two for an equation
};

}  // namespace vt::brain_games
