/*
 * Runs a round of guessing shapes from their shadows against a countdown. The start panel's
 * delegate calls Init, which prepares the pictures, the clock and the sizes; then UpdateLevel,
 * open_answers, ChooseAnswer and LevelUp lead from one picture to the next. Meanwhile on_frame
 * drains the clock and can end the run during another method's wait, so open_answers and LevelUp
 * look at isGameOver again after waiting. answered_ lets one answer through per picture,
 * timeRunning holds or frees the clock, and end() accepts only the first outcome.
 */
#include "games/panel_hosted/hsg_game/hsg_game_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/animator.h"
#include "engine/motion/easing.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/common/choice.h"
#include "hub/game.h"

namespace vt::hsg_game {
namespace {

constexpr float reveal_seconds = 0.6f;
constexpr float lost_delay = 1.5f;
constexpr float won_delay = 0.5f;
constexpr float names_seconds = 0.4f;  // until the names of the answers have appeared
constexpr float resize_seconds = 0.25f;
constexpr int last_seconds = 5;  // are heard

// The places of the values on the bar.
enum Value { time_value, score_value };

// Rounds up, so a score that creeps towards its goal reads as the goal at the end: 29.3 shows as
// 30.
std::string whole(float value) {
    return std::to_string(static_cast<int>(std::ceil(value)));
}

}  // namespace

void HSGGameController::on_started() {
    mainBase->MyDelegate.push_back([this] { Init(); });
}

void HSGGameController::Init() {
    shapeList = shapes_of(StartChoice::get("HSGGame", StartChoice::skin));
    UpdateScore();
    // The names are taken before the list is cut to the length of a run, so wrong answers may also
    // come from pictures that won't be shown.
    for (const Shape& shape : shapeList) allAnswers.emplace_back(shape.name);
    ShuffleArray(shapeList);
    shapeList.resize(std::min(shapeList.size(), shapes_of_a_run));
    log_info(std::to_string(shapeList.size()));
    SetFREE();
    ShapeHolderPanel->set_active(true);
    answersHolder->set_active(true);
    run(UpdateLevel());
}

void HSGGameController::SetFREE() {
    const Difficulty difficulty =
        difficulty_of(known_choice(StartChoice::get("HSGGame", StartChoice::difficulty), 4));
    time_.set(difficulty.seconds);
    time_.ticks = last_seconds;
    fade_ = difficulty.fade;
    // Must be read before set_size below shrinks the shape, or the shrunken size would pass for
    // the full one.
    full_size_ = shapeHolder->need<Rect>().size();
    // The rim stays equally wide at every size. With a shape of 600 on a card of 760 it is 160, so
    // at a part of 0.4 the card measures 240 + 160 = 400.
    card_edge_ = ShapeHolderPanel->need<Rect>().size() - full_size_;
    shadow_size_ = difficulty.size;
    set_size(shadow_size_);
}

void HSGGameController::set_size(float part) {
    size_ = part;
    shapeHolder->need<Rect>().set_size(full_size_ * part);
    ShapeHolderPanel->need<Rect>().set_size(full_size_ * part + card_edge_);
}

Sequence HSGGameController::resize(float to, float duration) {
    const float from = size_;
    for (float passed = 0; passed < duration && from != to; passed += Time::step()) {
        set_size(from + (to - from) * ease::in_out_quad(passed / duration));
        co_await next_frame();
    }
    // The last step rarely falls exactly on the duration, so the goal is set outright. This also
    // covers a duration of 0 and a size that is already right.
    set_size(to);
}

// A null clip changes only whether the buttons take presses and leaves their animation alone.
void HSGGameController::set_answers(bool pressable, const char* clip) {
    for (const auto& button : answersHolder->children()) {
        button->need<Group>().takes_presses = pressable;
        if (clip) button->need<Animator>().play(clip);
    }
}

Sequence HSGGameController::UpdateLevel() {
    set_answers(false, "ButtonShow");
    progress->text = std::to_string(objectIndex + 1) + " / " + std::to_string(shapeList.size());
    const Shape& shape = shapeList[objectIndex];
    Image& image = shapeHolder->need<Image>();
    image.picture = hub::picture("hsg_game", shape.file);
    // The holder's name is the right answer: is_right compares the buttons' texts with it.
    shapeHolder->set_name(shape.name);
    shapeHolder->need<Animator>().play("ObjectShow");
    image.tint = Color::black;
    // A fade of 0 leaves the shadow solid. Otherwise the tween keeps working on the tint until it
    // is stopped, which RevealObject does before it shows the colours.
    if (fade_ > 0) fade_to(image, 0, fade_).repeat(-1);

    ShuffleArray(allAnswers);
    const int buttons = answersHolder->child_count();
    bool offered = false;
    for (int i = 0; i < buttons; ++i) {
        // Unchecked, so a set needs at least as many names as there are buttons.
        const std::string& answer = allAnswers[i];
        answersHolder->child(i).at("Text").need<Label>().text = answer;
        offered |= answer == shape.name;
    }
    // When the draw missed the right name, it replaces the first one, so a right answer is always
    // on offer.
    if (!offered) answersHolder->child(0).at("Text").need<Label>().text = shape.name;
    // The right name may just have been put on child 0, so the places are mixed by coin toss. i
    // counts places, not buttons: as children move, one button may be moved twice and another not
    // at all.
    for (int i = 0; i < buttons; ++i)
        answersHolder->child(i).set_index_in_parent(Random::real(0, 1) > 0.5f ? 0 : -1);
    co_await end_of_frame();
    // The clock runs from here, before open_answers lets presses in, so reading the names costs
    // time.
    timeRunning = true;
    run(open_answers());
    // The next picture is read while nothing moves.
    co_await seconds(0.5f);
    if (objectIndex + 1 < shapeList.size()) hub::picture("hsg_game", shapeList[objectIndex + 1].file);
}

Sequence HSGGameController::open_answers() {
    // A tap that comes before it only makes the wait longer: nobody gets through by drumming on one name.
    for (float quiet = 0; quiet < names_seconds; quiet += Time::step()) {
        co_await next_frame();
        for (const PointerInput& input : Input::events())
            if (input.kind == PointerInput::Kind::press) quiet = 0;
    }
    // The time may have run out during the wait; the buttons that time_out has closed must not
    // open again.
    if (isGameOver) co_return;
    answered_ = false;
    set_answers(true, nullptr);
}

bool HSGGameController::is_right(Object& answer) const {
    return answer.at("Text").need<Label>().text == shapeHolder->name();
}

void HSGGameController::mark(Object& answer, const char* sign) {
    Object& mark = answer.at(sign);
    mark.set_active(true);
    ui::pop_up(mark);
}

void HSGGameController::ChooseAnswer(Object& answerButton) {
    // The exchange tests and closes in one step, so a second click on the same picture does
    // nothing.
    if (isGameOver || std::exchange(answered_, true)) return;
    const bool right = is_right(answerButton);
    set_answers(false, nullptr);
    answerButton.need<Animator>().play(right ? "ButtonCorrect" : "ButtonWrong");
    hub::play(right ? "HSGRight" : "HSGWrong");
    if (!right) mark(answerButton, "Wrong");
    // After a wrong choice the right button is marked as well, so the player sees both.
    for (const auto& answer : answersHolder->children())
        if (is_right(*answer)) mark(*answer, "Right");
    if (right) {
        // Only a right answer stops the clock; after a wrong one it runs on through the wait in
        // LevelUp.
        timeRunning = false;
        // Later pictures are worth more: the third (index 2) brings three times bonusPerLevel.
        score += bonusPerLevel * (objectIndex + 1);
        UpdateScore();
        time_.add(timeBonus);
        show_time();
        gameBase->ShowChange(time_value, "+" + whole(timeBonus), true);
        throw_particles(
            {0, 0, 0}, 60,
            {.life = {0.7f, 1.3f},
             .speed = {5, 12},
             .size = {0.3f, 0.7f},
             .colors = {look::spark, Color::hex(0xffffff), Color::hex(0x7ee081), Color::hex(0x4dd4ff)}});
        // Keeps the growing card above the answers; RevealObject puts it back to index 0 when it
        // is done.
        ShapeHolderPanel->bring_to_front();
        run(RevealObject());
    }
    run(LevelUp());
}

Sequence HSGGameController::RevealObject() {
    co_await seconds(0.1f);
    shapeHolder->need<Animator>().play("ObjectReveal");
    Image& image = shapeHolder->need<Image>();
    // The fade has to stop first, or it would go on changing the alpha set in the next line.
    Tweens::stop(image);
    image.tint.a = 1;
    run(resize(1, resize_seconds));
    for (float passed = 0; passed < reveal_seconds; passed += Time::step()) {
        // Takes a share of what is left in each frame, at most all of it, so a long frame can't
        // overshoot. At 60 frames a second about 4% is left after 0.6 seconds, hence the plain
        // white after the loop.
        image.tint = Color::lerp(image.tint, Color::white, std::min(5 * Time::step(), 1.0f));
        co_await next_frame();
    }
    image.tint = Color::white;
    ShapeHolderPanel->set_index_in_parent(0);
}

Sequence HSGGameController::LevelUp() {
    co_await seconds(1);
    if (isGameOver) co_return;
    shapeHolder->need<Animator>().play("ObjectHide");
    set_answers(false, "ButtonHide");
    run(resize(shadow_size_, 0.5f));
    co_await seconds(0.5f);
    for (const auto& button : answersHolder->children())
        for (const char* mark : {"Right", "Wrong"}) button->at(mark).set_active(false);
    if (isGameOver) co_return;
    // Getting through all pictures in time wins, however many answers were wrong.
    if (++objectIndex == shapeList.size())
        run(end(true, won_delay));
    else
        run(UpdateLevel());
}

void HSGGameController::on_frame() {
    if (isGameOver) return;
    if (score > scoreCount) {
        // At 60 frames a second the shown score makes up a sixth of the gap in each frame: from 0
        // towards 30 it goes to 5, then to about 9.2.
        scoreCount += (score - scoreCount) * std::min(10 * Time::step(), 1.0f);
        UpdateScore();
    }
    if (!timeRunning || time_.seconds() <= 0) return;
    const bool over = time_.pass(Time::step());
    show_time();
    if (over) time_out();
}

void HSGGameController::time_out() {
    log_info(std::to_string(time_.shown()));
    shapeHolder->need<Animator>().play("ObjectHide");
    set_answers(false, "ButtonHide");
    hub::play("HSGTimeUp");
    run(end(false, lost_delay));
}

Sequence HSGGameController::end(bool won, float delay) {
    // Set before the delay, so that clicks, the clock and a second ending are shut out at once.
    if (std::exchange(isGameOver, true)) co_return;
    co_await seconds(delay);
    const int points = static_cast<int>(std::ceil(scoreCount));
    if (won)
        settlement->passed(points);
    else
        settlement->lost(points);
    log_info(won ? "恭喜过关" : "游戏结束");
}

void HSGGameController::show_time() {
    gameBase->SetValueText(time_value, std::to_string(time_.shown()), false);
}

void HSGGameController::UpdateScore() {
    gameBase->SetValueText(score_value, whole(scoreCount), true);
}

}  // namespace vt::hsg_game
