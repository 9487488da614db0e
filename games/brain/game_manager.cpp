/*
 * Leads from choosing a task and level through a practice question and a countdown to the level's
 * questions and the result. CreateGame hands a question to the field; when the field reports it
 * shown, accept_answers fills the buttons and starts the time bar. A press goes to judge, and
 * after a short delay next_step asks again or ends the level. stop_question is the shared way out:
 * it ends the delay, the countdown and the field's work, so it has to run before a question is
 * left.
 */
#include "games/brain/game_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/brain/result_text.h"
#include "games/brain/screens.h"
#include "hub/game.h"

namespace vt::brain {
namespace {

const std::array<std::string, 4> no_answers{" ", " ", " ", " "};
constexpr float judged_seconds = 0.4f;

/// A lost star drops out of its row.
void drop(const Object& star, const Object& row) {
    constexpr float seconds = 0.7f;
    // The falling copy hangs on the row's parent, so the row keeps its children and their indices,
    // which take_star relies on.
    auto falling = ui::icon(*row.parent(), "LostStar", "star", look::gold).size(star.need<Rect>().size());
    Object& object = falling;
    const vec3 place = row.transform().local_position() + star.transform().local_position();
    object.transform().set_local_position(place);
    move_y_to(object, place.y - 420, seconds).ease(ease::in_quad);
    turn_by(object, -200, seconds);
    // Fades from 0.5 to 0.7 seconds, ending with the fall, and only then is the copy destroyed.
    fade_to(falling.part(), 0, 0.2f).delay(seconds - 0.2f).then([&object] { destroy(object); });
}

/// Wraps a text into lines of like length, none of which may be wider than that.
void even_out(Label& text, float widest) {
    // Measured without wrapping, so that the width is that of the unbroken text.
    text.wraps = false;
    const float length = text.text_size().x;
    text.wraps = true;
    const float lines = std::ceil(length / widest);
    // A length of 1000 with 450 allowed needs 3 lines of about 333. One font size is added as
    // slack for words that don't break evenly, but the width stays within 450.
    text.rect().set_size({std::min(length / lines + text.style.size, widest), text.rect().size().y});
}

}  // namespace

void BrainGamesGameManager::on_started() {
    BrainGamesPlayerDataManager::InitPlayerData();
    sounds->PlayMusic(music_mainMenuThem);
    fit_question_screen(*this);
    // The bar takes its stars through the same method as a wrong answer, and the result tells it
    // whether there was one left.
    time_bar->take_star = [this] { return take_star(); };
    for (auto* field : fields->all_in_children<BrainGamesInterfacePlaceholder>(true))
        field->shown = [this] { accept_answers(); };
}

// Choosing.

void BrainGamesGameManager::SelectGameTypeHandler(std::string_view nameGameType) {
    task_list->set_active(false);
    ui::open_screen(*level_list);
    const Task* task = find_task(nameGameType);
    if (!task) return log_error("Warning! game indefined (in function SelectGameTypeHandler)");
    task_ = task;
    task_name->set_text(task->texts.Name);
    task_title->set_text(task->title);
    description->set_text(task->texts.Description);
    even_out(*description, 450);
    help_text->set_text(task->texts.Help);
    even_out(*help_text, 1060);
    task_icon->picture = hub::picture("brain", "icon_" + std::string(task->stem));
    // The help card may still be open from the task looked at before.
    DisableObjectVisibility();
    show_levels();
    show_field();
}

void BrainGamesGameManager::show_levels() {
    for (int level = 1; level <= most_levels; ++level) {
        LevelRow& row = *levels[level - 1];
        row.object().set_active(level <= task_->levels);
        if (level <= task_->levels)
            row.show(BrainGamesPlayerDataManager::GetGamesData(task_->texts.Name, level));
    }
    // In two rows, as wide as they need.
    Grid& grid = *level_grid;
    // Rounds up, so 9 levels get 5 columns.
    grid.columns = (task_->levels + 1) / 2;
    const float width = grid.columns * (grid.cell.x + grid.gap.x);
    grid.need<Rect>().set_size({width, 820});
}

void BrainGamesGameManager::show_field() {
    // The layout named in the task has to match the name of a child here. field_ has to be set
    // before a question starts or stops, as both use it.
    for (const auto& field : fields->children()) field->set_active(field->name() == task_->layout);
    field_ = fields->at(task_->layout).need<BrainGamesInterfacePlaceholder>();
}

void BrainGamesGameManager::EnableObjectVisibility() {
    level_grid->object().set_active(false);
    help_card->set_active(true);
    ui::pop_up(*help_card);
}

void BrainGamesGameManager::DisableObjectVisibility() {
    level_grid->object().set_active(true);
    help_card->set_active(false);
}

void BrainGamesGameManager::selectLevelHandler(int levelNumber) {
    // A locked level only shakes; level_ and the screens stay as they are.
    if (!BrainGamesPlayerDataManager::GetGamesData(task_->texts.Name, levelNumber).open) {
        shake(levels[levelNumber - 1]->object(), 10, 0.3f);
        return hub::play("Wrong0");
    }
    hub::play("ButtonClick");
    level_list->set_active(false);
    ui::open_screen(*question_screen);
    level_ = levelNumber;
    begin_practice();
}

// Practice, and the way to the questions.

void BrainGamesGameManager::begin_practice() {
    // Set before CreateGame, so that the practice question isn't counted and accept_answers leaves
    // its buttons blank and the time bar still.
    is_practice_ = true;
    wrong_answers_ = 0;
    result_panel->set_active(false);
    question_parts->set_active(true);
    help->set_interactable(false);
    answers->set_active(false);
    practice_panel->set_active(true);
    ui::pop_up(*practice_panel);
    CreateGame();
    // Coming back here through the help doesn't start the same piece over.
    if (sounds->currentMusic() != music_inGameTheme) sounds->PlayMusic(music_inGameTheme);
}

void BrainGamesGameManager::TrainingConfirmationHandler() {
    practice_panel->set_active(false);
    answers->set_active(true);
    // The field is stopped while is_practice_ still holds; a practice question reported late would
    // otherwise open the answers and start the time.
    stop_question();
    is_practice_ = false;
    run(count_down(), "countdown");
}

// Runs under the name "countdown", by which stop_question can end it at any wait. The 3 stands for
// half a second and the others for one, 2.5 in all. Help opens only afterwards, when there is a
// question to take back.
Sequence BrainGamesGameManager::count_down() {
    Object& disc = *countdown->object().parent();
    disc.set_active(true);
    for (const int number : {3, 2, 1}) {
        countdown->set_text(std::to_string(number));
        ui::pop_up(disc);
        co_await seconds(number == 3 ? 0.5 : 1);
    }
    disc.set_active(false);
    hub::play("CountdownGo");
    help->set_interactable(true);
    CreateGame();
    time_bar->object().parent()->set_active(true);
}

void BrainGamesGameManager::CallHelp() {
    if (is_pending("next step")) return;  // the question is answered
    stop_question();
    // CreateGame has already counted the question that is broken off. Taken back from 4 to 3, the
    // count is 4 again when the next one is asked after practice.
    --asked_;
    begin_practice();
}

/// Takes the question off the screen; the level can go on.
void BrainGamesGameManager::stop_question() {
    // Left pending, it would ask a new question on a screen the player has left.
    cancel("next step");
    stop("countdown");
    // A stopped countdown doesn't reach its own line that hides the disc.
    countdown->object().parent()->set_active(false);
    accepts_answers_ = false;
    field_->StopWork();
    set_answers(no_answers);
    time_bar->StopScrollBar();
    time_bar->object().parent()->set_active(false);
}

void BrainGamesGameManager::BackScreenHandler(int getScreenNumber) {
    stop_question();
    time_bar->ResetScrollBar();
    // Count and stars start anew here and not in begin_practice, which the help also uses in the
    // middle of a level.
    asked_ = 0;
    stars_ = most_stars;
    ui::light_stars(*star_row, stars_);
    question_screen->set_active(false);
    level_list->set_active(false);
    ui::open_screen(getScreenNumber == 2 ? *level_list : *task_list);
    if (getScreenNumber == 2) sounds->PlayMusic(music_mainMenuThem);
}

// Questions.

void BrainGamesGameManager::CreateGame() {
    if (!is_practice_) ++asked_;
    question_ = task_->ask(level_);
    pressed_.clear();
    set_answers(no_answers);
    const std::string_view own = question_.assignment.text;
    // A question's own assignment goes before the general one of its task.
    assignment->set_text(own.empty() ? task_->texts.Assignment : own);
    assignment_mark->object().set_active(question_.assignment.kind != 0);
    assignment_mark->picture = mark_of(question_.assignment.kind);
    question_number->set_text(std::to_string(asked_) + "/" + std::to_string(questions_in_level));
    time_bar->StopScrollBar();
    // Comes last, since the field may call accept_answers, which reads question_ and fills the
    // buttons blanked above.
    field_->StartWork(question_);
}

/// The question is whole; from now on time counts.
void BrainGamesGameManager::accept_answers() {
    if (is_practice_) return;
    set_answers(question_.answers);
    accepts_answers_ = true;
    time_bar->StartScrollBar();
}

void BrainGamesGameManager::set_answers(const std::array<std::string, 4>& answers) {
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        buttons[i]->set_text(answers[i]);
        buttons[i]->need<Button>().rest(0);  // an earlier press isn't for it
    }
}

void BrainGamesGameManager::ButtonSelectAnswerHandler(AnswerButton& pressed) {
    // Presses made while the time scale is 0 are dropped, as are those before the question is
    // whole or after it is judged.
    if (accepts_answers_ && Time::scale() != 0) judge(pressed);
}

void BrainGamesGameManager::judge(AnswerButton& pressed) {
    pressed_.emplace_back(pressed);
    // An equation takes two presses: the first fills a gap and marks its button, the second goes
    // on to the verdict.
    if (question_.currentOperator) {
        fill_gap(pressed.text());
        if (pressed_.size() < 2) return pressed.choose();
    }
    // Closed before anything else, so a further press during the delay can't be judged as well.
    accepts_answers_ = false;
    const bool right = (question_.currentOperator ? together() : pressed.text()) == question_.correctAnswer;
    for (const Ref<AnswerButton>& button : pressed_) button->judge(right);
    if (right) {
        punch_scale(*question_card, 0.04f, 0.3f);
    } else {
        shake(*question_card, 14, 0.3f);
        hub::play("Wrong0");
        // Without stars left this does nothing, but the answer still counts as wrong.
        take_star();
        ++wrong_answers_;
    }
    delay("next step", judged_seconds, [this] { next_step(); });
}

/// What an equation makes of the two pressed numbers.
std::string BrainGamesGameManager::together() const {
    // The order of pressing counts: for a minus, 9 then 1 makes 8, but 1 then 9 makes -8. Any pair
    // that gives the wanted result is right. The buttons must hold whole numbers, or stoi throws.
    const int first = std::stoi(pressed_.front()->text());
    return std::to_string(combine(first, question_.currentOperator, std::stoi(pressed_.back()->text())));
}

/// Puts a pressed number into the equation's first gap.
void BrainGamesGameManager::fill_gap(const std::string& number) {
    constexpr std::string_view gap = "[ ]";
    std::string& line = field_->cells.front()->text;
    // Each press fills the leftmost gap still there: "[ ] - [ ] = 8" becomes "9 - [ ] = 8" and
    // then "9 - 1 = 8". The line must still have a gap.
    line.replace(line.find(gap), gap.size(), number);
}

bool BrainGamesGameManager::take_star() {
    if (stars_ == 0) return false;
    --stars_;
    ui::light_stars(*star_row, stars_);
    // After the decrement stars_ is the index of the star just lost: going from 3 to 2 drops child
    // 2, the third.
    drop(star_row->child(stars_), *star_row);
    return true;
}

void BrainGamesGameManager::next_step() {
    if (asked_ < questions_in_level) return CreateGame();
    end_level();
}

void BrainGamesGameManager::end_level() {
    stop_question();
    hub::play("Win");
    show_result();
    sounds->PlayMusic(music_winTheme);
    const std::string_view name = task_->texts.Name;
    // The next level opens however few stars are left; the last level has none to open.
    if (level_ < task_->levels) BrainGamesPlayerDataManager::SetLevelOpening(name, level_ + 1);
    BrainGamesPlayerDataManager::SetPointsPerLevel(name, level_, stars_);
    // Comes after both are stored, so the rows show the new stars and the opened level.
    show_levels();
}

void BrainGamesGameManager::show_result() {
    question_parts->set_active(false);
    result_panel->set_active(true);
    ui::pop_up(*result_panel);
    result->set_text(GetTextForPanelLevelCompleted(stars_, wrong_answers_, questions_in_level));
    even_out(*result, 1080);
    ui::light_stars(*won_stars, stars_);
    for (int i = 0; i < most_stars; ++i) {
        Object& star = won_stars->child(i);
        star.transform().set_local_scale(0);
        // The stars grow one after another: the first starts at 0.3 seconds, the third at 0.6.
        scale_to(star, 1, 0.35f).ease(ease::out_back).delay(0.3f + 0.15f * i);
    }
}

}  // namespace vt::brain
