/*
 * Leads the player from the list of tasks through a level's practice to its questions and the
 * result. phase_ says where that stands, and enter() fits the help button, the state row and the
 * card to it. CreateGame() hands a question to the field, whose callback leads to
 * accept_answers(); a press goes to judge(), and a delay leads on to next_step(), until the level
 * has had its questions. Timers and the countdown run under names, so stop_question() can end them
 * before the screen changes. Within a level stars can only be lost; BackScreenHandler() fills them
 * again.
 */
#include "games/brain/brain_games/game_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/sound/sound.h"
#include "engine/ui/build.h"
#include "games/brain/brain_games/result_text.h"
#include "games/brain/brain_games/screens.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::brain_games {
namespace {

const std::array<std::string, 4> no_answers{" ", " ", " ", " "};
constexpr float judged_seconds = 0.4f;
constexpr float unread_seconds = 0.25f;
constexpr float bounce_seconds = 0.3f;  // a finger that trembles presses once
constexpr float practice_seconds = 15;  // until the practice question is solved
constexpr float practised_seconds = 0.8f;
constexpr float solution_seconds = 2.5f;  // to be read
constexpr float above_room = 62;          // the lesson reaches that far above the room of the question

/// A lost star drops out of its row.
void drop(const Object& star, const Object& row) {
    constexpr float seconds = 0.7f;
    auto falling = ui::icon(*row.parent(), "LostStar", "star", look::gold).size(star.need<Rect>().size());
    Object& object = falling;
    // The falling copy hangs on the row's parent, so the two local positions add up to the star's
    // place there.
    const vec3 place = row.transform().local_position() + star.transform().local_position();
    object.transform().set_local_position(place);
    move_y_to(object, place.y - 420, seconds).ease(ease::in_quad);
    turn_by(object, -200, seconds);
    fade_to(falling.part(), 0, 0.2f).delay(seconds - 0.2f).then([&object] { destroy(object); });
}

/// Wraps a text into lines of like length, none of which may be wider than that.
void even_out(Label& text, float widest) {
    text.wraps = false;
    // Measured without wrapping, as one line. A length of 1000 with a widest line of 450 takes 3
    // lines of about 333 each; one letter size is added as slack, since words don't break evenly.
    const float length = text.text_size().x;
    text.wraps = true;
    const float lines = std::ceil(length / widest);
    text.rect().set_size({std::min(length / lines + text.style.size, widest), text.rect().size().y});
}

}  // namespace

void BrainGamesGameManager::on_started() {
    // Comes first, because count_won_stars() reads this data.
    BrainGamesPlayerDataManager::InitPlayerData();
    sounds->PlayMusic(music_mainMenuThem);
    count_won_stars();
    place_answers(*this);
    // Larger where there is room, as long as a third of the pattern stays in view.
    constexpr float share_of_screen = 0.365f;
    const vec2 screen = need<Rect>().size();
    const vec2 card = question_card->need<Rect>().size();
    const float room = question_card->parent()->need<Rect>().size().y;
    // The scale at which the card covers 0.365 of the screen: 1000 by 2000 with a card of 800 by
    // 600 gives about 1.23. It must not be below 1, since clamp() needs its bounds in order.
    const float largest = std::sqrt(share_of_screen * screen.x * screen.y / (card.x * card.y));
    card_size_ = std::clamp(room / (card.y + look::gap), 1.0f, largest);
    Rect& rule_card = lesson->need<Rect>();
    const float lines = std::clamp(0.3f * room, rule_card.size().y, 250.0f);  // narrow screens need three
    rule_card.set_size_delta({rule_card.size_delta().x, lines});
    // The time bar takes stars the same way a wrong answer does, and learns from the result
    // whether one was left.
    time_bar->take_star = [this] { return take_star(); };
    for (auto* field : fields->all_in_children<BrainGamesInterfacePlaceholder>(true))
        field->shown = [this] { accept_answers(); };
}

// Choosing.

void BrainGamesGameManager::count_won_stars() {
    // won_in_tasks must follow the order of tasks(), for one index serves both.
    for (std::size_t i = 0; i < won_in_tasks.size(); ++i) {
        const Task& task = tasks()[i];
        int stars = 0;
        for (int level = 1; level <= task.levels; ++level)
            stars += BrainGamesPlayerDataManager::GetGamesData(task.texts.Name, level).stars;
        won_in_tasks[i]->set_active(stars > 0);
        won_in_tasks[i]->at("Value").need<Label>().set_text(std::to_string(stars));
    }
}

void BrainGamesGameManager::SelectGameTypeHandler(std::string_view nameGameType) {
    task_list->set_active(false);
    ui::open_screen(*level_list);
    const Task* task = find_task(nameGameType);
    if (!task) return log_error("Warning! game indefined (in function SelectGameTypeHandler)");
    // show_levels() and show_field() read task_, so it is set before them.
    task_ = task;
    task_name->set_text(task->texts.Name);
    task_title->set_text(task->title);
    description->set_text(task->texts.Description);
    even_out(*description, 450);
    help_lesson->set_text(task->lesson);
    help_text->set_text(task->texts.Help);
    even_out(*help_text, 1060);
    task_icon->picture = hub::picture("brain_games", "icon_" + std::string(task->stem));
    DisableObjectVisibility();
    show_levels();
    show_field();
}

void BrainGamesGameManager::show_levels() {
    bool next = true;  // the last open one calls, until it has a star
    // From the top level down, so the first open row met is the highest one. If levels 1 to 3 are
    // open, only 3 can call, and only without a star.
    for (int level = most_levels; level > 0; --level) {
        LevelRow& row = *levels[level - 1];
        row.object().set_active(level <= task_->levels);
        if (level > task_->levels) continue;
        const auto reached = BrainGamesPlayerDataManager::GetGamesData(task_->texts.Name, level);
        row.show(reached, next && reached.open && reached.stars == 0);
        if (reached.open) next = false;
    }
    // In two rows, as wide as they need.
    Grid& grid = *level_grid;
    // Rounded up: 5 levels make 3 columns, as 6 do.
    grid.columns = (task_->levels + 1) / 2;
    const float width = grid.columns * (grid.cell.x + grid.gap.x);
    grid.need<Rect>().set_size({width, 820});
}

void BrainGamesGameManager::show_field() {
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
    if (!BrainGamesPlayerDataManager::GetGamesData(task_->texts.Name, levelNumber).open) {
        shake(levels[levelNumber - 1]->object(), 10, 0.3f);
        return hub::play("Wrong0");
    }
    hub::play("ButtonClick");
    level_list->set_active(false);
    ui::open_screen(*question_screen);
    // The practice question is asked at this level too, so level_ must be set before
    // begin_practice().
    level_ = levelNumber;
    const bool knows_task = BrainGamesPlayerDataManager::GetGamesData(task_->texts.Name, 1).stars > 0;
    begin_practice(knows_task ? "答对这道题，马上开始第 " + std::to_string(level_) + " 关"
                              : std::string(task_->lesson));
}

void BrainGamesGameManager::play_level(int level) {
    // Clears the count, the streak and the lost stars of the level before; selectLevelHandler()
    // doesn't.
    BackScreenHandler(2);
    selectLevelHandler(level);
}

void BrainGamesGameManager::play_on() {
    if (level_ < task_->levels) return play_level(level_ + 1);
    hub::play("ButtonClick");
    // Two steps, because only the one to the level list starts the menu's music.
    BackScreenHandler(2);
    BackScreenHandler(1);
}

// Practice, and the way to the questions.

void BrainGamesGameManager::enter(Phase phase) {
    phase_ = phase;
    // The button stays as it is while an answer is judged, but CallHelp() acts only on an open
    // question.
    help->set_interactable(phase == Phase::question || phase == Phase::judged);
    state->set_active(phase != Phase::practice);
    place_card(phase == Phase::practice);
}

void BrainGamesGameManager::place_card(bool below_lesson) {
    const float room = question_card->parent()->need<Rect>().size().y;
    // What is left under the lesson. With a room of 900, a lesson of 250 and a gap of 20 that is
    // 692, and the card's middle moves by (692 - 900) / 2 = -104, downwards.
    const float free = room + above_room - lesson->need<Rect>().size().y - look::gap;
    const float fitting = free / (question_card->need<Rect>().size().y + look::gap);
    question_card->transform().set_local_scale(below_lesson ? std::min(fitting, card_size_) : card_size_);
    question_card->need<Rect>().set_position({0, below_lesson ? (free - room) / 2 : 0});
}

void BrainGamesGameManager::begin_practice(std::string_view advice) {
    // asked_, stars_ and the streak stay, so a level left for help goes on where it was.
    enter(Phase::practice);
    wrong_answers_ = 0;
    note->set_active(false);
    result_panel->set_active(false);
    question_parts->set_active(true);
    practice_panel->set_active(true);
    advice_ = advice;
    ui::pop_up(*lesson);
    ask_practice();
    // The same music plays on without starting over when help interrupts a level.
    if (sounds->currentMusic() != music_inGameTheme) sounds->PlayMusic(music_inGameTheme);
}

void BrainGamesGameManager::ask_practice() {
    // solve_practice() may have changed title, text and size, so all three are set again.
    practice_title->set_text("先练一道题");
    rule->set_text(advice_);
    rule->style.size = 70;
    CreateGame();
}

/// The player has tried: on to the level, or to another one.
void BrainGamesGameManager::end_practice(bool right) {
    // Otherwise the timer from accept_answers() would solve a question that is answered already.
    cancel("solve");
    if (!right) return solve_practice();
    hub::play("Combo");
    practice_title->set_text("答对了！");
    punch_scale(practice_title->object(), 0.2f, 0.35f);
    delay("next step", practised_seconds, [this] { TrainingConfirmationHandler(); });
}

/// And asks another one.
void BrainGamesGameManager::solve_practice() {
    // The timer gets here without a press, so presses must be shut out now.
    accepts_answers_ = false;
    show_solution();
    show_right_answer();
    practice_title->set_text("正确答案");
    rule->set_text(solution());
    rule->style.size = 100;
    punch_scale(practice_title->object(), 0.2f, 0.35f);
    delay("next step", solution_seconds, [this] { ask_practice(); });
}

void BrainGamesGameManager::TrainingConfirmationHandler() {
    practice_panel->set_active(false);
    // Takes the practice question away; the time bar that it hides comes back in
    // begin_questions().
    stop_question();
    enter(Phase::countdown);
    get_ready->at("Title").need<Label>().set_text(level_text(level_) + " 准备开始");
    run(count_down(), "countdown");
}

Sequence BrainGamesGameManager::count_down() {
    get_ready->set_active(true);
    for (const int number : {3, 2, 1}) {
        countdown->set_text(std::to_string(number));
        countdown->transform().set_local_scale(0.5f);
        scale_to(countdown->object(), 1, 0.25f).ease(ease::out_back);
        hub::play("CountdownTick");
        // Half a second for 3 and one each for 2 and 1, so 2.5 in all.
        co_await seconds(number == 3 ? 0.5 : 1);
    }
    begin_questions();
}

void BrainGamesGameManager::skip_countdown() {
    if (phase_ != Phase::countdown) return;
    // A countdown left running would call begin_questions() again and count a second question.
    stop("countdown");
    begin_questions();
}

void BrainGamesGameManager::begin_questions() {
    get_ready->set_active(false);
    hub::play("CountdownGo");
    time_bar->object().parent()->set_active(true);
    CreateGame();
}

void BrainGamesGameManager::CallHelp() {
    if (phase_ != Phase::question) return;
    stop_question();
    // CreateGame() counts the next question again: help at number 4 leads back to a new number 4.
    --asked_;
    begin_practice(task_->lesson);
}

/// Takes the question off the screen; the level can go on.
void BrainGamesGameManager::stop_question() {
    // A delay left over would open the answers or lead on after the question has gone.
    cancel("next step");
    cancel("accept");
    cancel("solve");
    stop("countdown");
    get_ready->set_active(false);
    accepts_answers_ = false;
    field_->StopWork();
    set_answers(no_answers);
    time_bar->StopScrollBar();
    time_bar->object().parent()->set_active(false);
}

// 2 leads to the level list, other numbers to the task list.
void BrainGamesGameManager::BackScreenHandler(int getScreenNumber) {
    stop_question();
    time_bar->ResetScrollBar();
    enter(Phase::menus);
    asked_ = 0;
    streak_ = longest_streak_ = 0;
    stars_ = most_stars;
    ui::light_stars(*star_row, stars_);
    // award_stars() reads stars_, which is full again by now, and would light them all.
    stop("award");
    if (Object* confetti = question_screen->find("Confetti")) destroy(*confetti);
    question_screen->set_active(false);
    level_list->set_active(false);
    ui::open_screen(getScreenNumber == 2 ? *level_list : *task_list);
    if (getScreenNumber == 2) sounds->PlayMusic(music_mainMenuThem);
}

// Questions.

void BrainGamesGameManager::CreateGame() {
    if (phase_ != Phase::practice) {
        enter(Phase::question);
        ++asked_;
    }
    question_ = task_->ask(level_);
    pressed_.clear();
    // The buttons stay blank until the field reports that the question is shown.
    set_answers(no_answers);
    const std::string_view own = question_.assignment.text;
    assignment->set_text(own.empty() ? task_->texts.Assignment : own);
    assignment_mark->object().set_active(question_.assignment.kind != 0);
    assignment_mark->picture = mark_of(question_.assignment.kind);
    question_number->set_text(std::to_string(asked_) + "/" + std::to_string(questions_in_level));
    time_bar->StopScrollBar();
    // Comes last, since the field's callback uses question_ and fills the buttons.
    field_->StartWork(question_);
}

/// The question is whole; from now on time counts.
void BrainGamesGameManager::accept_answers() {
    set_answers(question_.answers);
    if (phase_ == Phase::practice)
        delay("solve", practice_seconds, [this] { solve_practice(); });
    else
        time_bar->StartScrollBar();
    // Who still taps at the question before can't have read this one.
    delay("accept", unread_seconds, [this] { accepts_answers_ = true; });
}

void BrainGamesGameManager::set_answers(const std::array<std::string, 4>& answers) {
    for (std::size_t i = 0; i < buttons.size(); ++i) buttons[i]->set_text(answers[i]);
}

void BrainGamesGameManager::ButtonSelectAnswerHandler(AnswerButton& pressed) {
    // A press in the countdown starts the questions and isn't judged itself: accepts_answers_
    // stays false until the delay in accept_answers() is over.
    skip_countdown();
    if (accepts_answers_) judge(pressed);
}

void BrainGamesGameManager::judge(AnswerButton& pressed) {
    // Only an equation takes a second press. On the same button it is dropped within 0.3 seconds
    // of the first; later it counts as the second number.
    const bool twice = !pressed_.empty() && pressed_.front().get() == &pressed;
    if (twice && is_pending("bounce")) return;
    std::string given = pressed.text();
    pressed_.emplace_back(pressed);
    // The first number only fills its gap and waits. The second makes the result: 3 and 5 with a
    // plus give "8", which is compared with the right answer.
    if (question_.currentOperator) {
        fill_gap("[ ]", given);
        if (pressed_.size() < 2) {
            delay("bounce", bounce_seconds, [] {});
            return pressed.choose();
        }
        given = together(*pressed_.front(), pressed);
    }
    accepts_answers_ = false;
    const bool practice = phase_ == Phase::practice;
    if (!practice) enter(Phase::judged);
    const bool right = given == question_.correctAnswer;
    for (const Ref<AnswerButton>& button : pressed_) button->judge(right);
    show_solution();
    if (right) {
        punch_scale(*question_card, 0.04f, 0.3f);
        if (!question_.currentOperator) show_right_answer();  // may stand on several buttons
    } else {
        shake(*question_card, 14, 0.3f);
        show_right_answer();
        hub::play("Wrong0");
        if (!practice) {
            // With no star left nothing more is lost, and the level goes on.
            take_star();
            ++wrong_answers_;
        }
    }
    if (practice) return end_practice(right);
    remark(right);
    delay("next step", judged_seconds, [this] { next_step(); });
}

/// What an equation makes of two answers.
std::string BrainGamesGameManager::together(const AnswerButton& first, const AnswerButton& second) const {
    // Both texts must begin with a number, or stoi() throws.
    return std::to_string(
        combine(std::stoi(first.text()), question_.currentOperator, std::stoi(second.text())));
}

/// Two answers that make an equation right, in their order.
std::pair<Ref<AnswerButton>, Ref<AnswerButton>> BrainGamesGameManager::right_pair() const {
    // Tries both orders, because they differ for minus: 2 - 5 misses a 3 that 5 - 2 hits.
    for (const Ref<AnswerButton>& first : buttons)
        for (const Ref<AnswerButton>& second : buttons)
            if (first != second && together(*first, *second) == question_.correctAnswer)
                return {first, second};
    // If no pair fits, the first two buttons are taken.
    return {buttons[0], buttons[1]};
}

void BrainGamesGameManager::write_pair(const AnswerButton& first, const AnswerButton& second) {
    // Pressed numbers may have filled the gaps, so the line starts afresh; then each number takes
    // the first gap still open.
    field_->cells.front()->text = question_.cells.front().text;
    for (const AnswerButton* button : {&first, &second}) fill_gap("[ ]", button->text());
}

/// On its button; for an equation in its line too. What was pressed keeps its cross: right numbers in the
/// wrong order are wrong.
void BrainGamesGameManager::show_right_answer() {
    const auto show = [this](const Ref<AnswerButton>& button) {
        if (std::find(pressed_.begin(), pressed_.end(), button) == pressed_.end()) button->judge(true);
    };
    if (question_.currentOperator) {
        const auto [first, second] = right_pair();
        write_pair(*first, *second);
        show(first);
        show(second);
        return;
    }
    for (const Ref<AnswerButton>& button : buttons)
        if (button->text() == question_.correctAnswer) show(button);
}

/// Puts a text into the first gap of the question's line, where it has one.
void BrainGamesGameManager::fill_gap(std::string_view gap, std::string_view text) {
    std::string& line = field_->cells.front()->text;
    // Without such a gap the line stays as it is, so callers can try a gap that the question may
    // not have.
    const std::size_t place = line.find(gap);
    if (place != std::string::npos) line.replace(place, gap.size(), text);
}

void BrainGamesGameManager::show_solution() {
    const std::string_view answer = question_.correctAnswer;
    fill_gap("?", question_.seconds_shown > 0 ? question_.solution : answer);
    if (question_.currentOperator) return;
    // One character for each gap: "12" fills two. Characters beyond the last gap are dropped.
    for (const char& symbol : answer) fill_gap("[ ]", {&symbol, 1});
}

/// The whole sum, once the solution shows.
const std::string& BrainGamesGameManager::solution() const {
    // The field's line is whole only after show_solution() and changes with the next question, so
    // callers copy what they keep.
    return question_.solution.empty() ? field_->cells.front()->text : question_.solution;
}

/// Says beside the next question how long the streak is, or what the last answer should have been.
void BrainGamesGameManager::remark(bool right) {
    streak_ = right ? streak_ + 1 : 0;
    longest_streak_ = std::max(longest_streak_, streak_);
    std::string words = "连对 " + std::to_string(streak_);
    if (!right) {
        constexpr float letter = 24;  // no smaller
        // size() counts bytes, at 24 each: a note 480 wide takes 20. Chinese signs in UTF-8 count
        // threefold.
        const bool fits = solution().size() * letter <= note->need<Rect>().size().x;
        words = fits ? solution() : "上题答案 " + question_.correctAnswer;
    }
    // One right answer is no streak yet; from the second on it shows, from the fifth in gold.
    note->set_active(!right || streak_ > 1);
    const bool long_streak = streak_ >= 5;
    note->need<RoundBox>().set_color(long_streak ? look::gold : look::bar);
    Label& label = note->at("Text").need<Label>();
    label.set_text(words);
    label.set_color(long_streak ? look::ink : Color::white);
    punch_scale(*note, 0.2f, 0.3f);
}

bool BrainGamesGameManager::take_star() {
    if (stars_ == 0) return false;
    // Lowered first, so that it is the index of the star that goes out: of 3, child 2 drops.
    --stars_;
    ui::light_stars(*star_row, stars_);
    drop(star_row->child(stars_), *star_row);
    return true;
}

void BrainGamesGameManager::next_step() {
    if (asked_ < questions_in_level) return CreateGame();

    enter(Phase::completed);
    stop_question();
    hub::play("Win");
    sounds->PlayMusic(music_winTheme);
    const std::string_view name = task_->texts.Name;
    // The best result so far must be read before SetPointsPerLevel() writes the new one.
    show_result(BrainGamesPlayerDataManager::GetGamesData(name, level_).stars);
    // Finishing is enough to open the next level, even without a star.
    if (level_ < task_->levels) BrainGamesPlayerDataManager::SetLevelOpening(name, level_ + 1);
    BrainGamesPlayerDataManager::SetPointsPerLevel(name, level_, stars_);
    // Brings the menus up to date now, since BackScreenHandler() only shows them.
    show_levels();
    count_won_stars();
}

void BrainGamesGameManager::show_result(int best_before) {
    question_parts->set_active(false);
    result_panel->set_active(true);
    ui::pop_up(*result_panel);
    result_title->set_text(stars_ == most_stars ? "太棒了！" : stars_ > 0 ? "完成了" : "再练练");
    result->set_text(GetTextForPanelLevelCompleted(stars_, wrong_answers_, questions_in_level));
    ui::light_stars(*won_stars, 0);
    const auto show = [](const Object& value, int number, std::string_view unit) {
        value.at("Value").need<Label>().set_text(std::to_string(number) + std::string(unit));
    };
    show(*seconds_used, static_cast<int>(time_bar->seconds_used()), " 秒");
    show(*longest_streak, longest_streak_, " 题");
    show(*best_stars, std::max(best_before, stars_), " 颗星");
    // The first stars in a level are no record: 2 after 1 is one, 2 after 0 is not.
    const bool beaten = best_before > 0 && stars_ > best_before;
    best_stars->at("Caption").need<Label>().set_text(beaten ? "新纪录！" : "最好成绩");
    play_on_button->at("Text").need<Label>().set_text(level_ < task_->levels ? "下一关" : "换一种练习");
    ui::come_later(*ways_on, ui::result_seconds);
    run(award_stars(), "award");
    if (stars_ == most_stars || beaten) ui::celebrate(*question_screen);
}

Sequence BrainGamesGameManager::award_stars() {
    co_await seconds(0.3);
    for (int i = 0; i < stars_; ++i) {
        ui::light_stars(*won_stars, i + 1);
        punch_scale(won_stars->child(i), 0.5f, 0.3f);
        hub::play("Combo", 0.7f, Sound::pitch_of_note(i));
        // With 3 stars the last one lights after 0.3 + 2 * 0.15 = 0.6 seconds.
        co_await seconds(0.15);
    }
}

}  // namespace vt::brain_games
