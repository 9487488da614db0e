/*
 * Runs the shadow quiz from the start panel to the result. Init() shuffles the pictures and starts
 * UpdateLevel(), which shows one with its answers; ChooseAnswer() judges the tap and LevelUp()
 * moves on to the next picture or to Victory(). Meanwhile on_frame() runs the one clock and ends
 * the run when it is empty. The steps are sequences that wait between their parts, so isGameOver
 * is what keeps a waiting one from going on after the end.
 */
#include "games/panel_hosted/hidden_shape/controller.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/particles.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "hub/game.h"

namespace vt::hidden_shape {
namespace {

// Together with the delay of 0.1 before it, this must fit into the second that LevelUp() waits
// before it hides the shape.
constexpr float reveal_seconds = 0.6f;
constexpr float lost_delay = 1.5f;
constexpr float won_delay = 0.5f;

// The places of the values on the bar.
enum Value { time_value, score_value };

// Rounded up, so that the clock shows 0 no sooner than the time is over: 0.2 seconds left read as
// 1.
std::string whole(float value) {
    return std::to_string(static_cast<int>(std::ceil(value)));
}

}  // namespace

void HSGGameController::on_started() {
    mainBase->MyDelegate += [this] { Init(); };
}

void HSGGameController::Init() {
    // A copy, so shuffling leaves the shared list of the skin as it is.
    shapeList = shapes_of(StartChoice::get("HSGGame", StartChoice::skin));
    log_info(std::to_string(shapeList.size()));
    UpdateScore();
    for (const Shape& shape : shapeList) allAnswers.emplace_back(shape.name);
    ShuffleArray(shapeList);
    ShapeHolderPanel->set_active(true);
    answersHolder->set_active(true);
    // The clock is let go at the end of the frame at the earliest, by which time SetFREE() has
    // filled it.
    run(UpdateLevel());
    SetFREE();
}

void HSGGameController::SetFREE() {
    const Difficulty difficulty = difficulty_of(StartChoice::get("HSGGame", StartChoice::difficulty));
    timeLeft = difficulty.seconds;
    Rect& shape = shapeHolder->need<Rect>();
    Rect& card = ShapeHolderPanel->need<Rect>();
    // The border of the card keeps its width while the shape shrinks: a shape of 500 on a card of
    // 560, at a size of 0.4, gives 200 on 260. The sizes are scaled from what they are now, so a
    // second call would shrink them again.
    const vec2 edge = card.size() - shape.size();
    shape.set_size(shape.size() * difficulty.size);
    card.set_size(shape.size() + edge);
    if (difficulty.fade > 0) fade_to(shapeHolder->need<Image>(), 0, difficulty.fade).repeat(-1);
}

// Without a clip the buttons keep the look they have.
void HSGGameController::set_answers(bool pressable, const char* clip) {
    for (const auto& button : answersHolder->children()) {
        button->need<Group>().takes_presses = pressable;
        if (clip) button->need<Animator>().play(clip);
    }
}

Sequence HSGGameController::UpdateLevel() {
    set_answers(true, "ButtonShow");
    const Shape& shape = shapeList[objectIndex];
    Image& image = shapeHolder->need<Image>();
    image.picture = hub::picture("hidden_shape", shape.file);
    // The object's name holds the right answer, with which ChooseAnswer() compares the text of the
    // button.
    shapeHolder->set_name(shape.name);
    shapeHolder->need<Animator>().play("ObjectShow");
    // Back to a shadow, as RevealObject() leaves the image white.
    image.tint = Color::black;

    // The first names of the mixed list go onto the buttons, so there must be at least as many
    // names as buttons. If the right one is not among them, it replaces the name on the first
    // button.
    ShuffleArray(allAnswers);
    const int buttons = answersHolder->child_count();
    bool offered = false;
    for (int i = 0; i < buttons; ++i) {
        const std::string& answer = allAnswers[i];
        answersHolder->child(i).at("Text").need<Label>().text = answer;
        answersHolder->child(i).need<Button>().renew();
        offered |= answer == shape.name;
    }
    if (!offered) answersHolder->child(0).at("Text").need<Label>().text = shape.name;
    // Mixes the buttons themselves; otherwise a right name put in afterwards would be found at the
    // first place too often.
    for (int i = 0; i < buttons; ++i)
        answersHolder->child(i).set_index_in_parent(Random::real(0, 1) > 0.5f ? 0 : -1);
    co_await end_of_frame();
    timeRunning = true;
    // The next picture is read while nothing moves.
    co_await seconds(0.5f);
    // The picture returned is dropped, as the call is just for loading ahead; after the last shape
    // there is none to load.
    if (objectIndex + 1 < shapeList.size()) hub::picture("hidden_shape", shapeList[objectIndex + 1].file);
}

void HSGGameController::ChooseAnswer(Object& answerButton) {
    // Time stands still, so a tap must not count.
    if (Time::scale() == 0) return;
    const bool right = answerButton.at("Text").need<Label>().text == shapeHolder->name();
    // Locks all the buttons, so each picture takes one answer; UpdateLevel() frees them again.
    set_answers(false, nullptr);
    answerButton.need<Animator>().play(right ? "ButtonCorrect" : "ButtonWrong");
    hub::play(right ? "HSGRight" : "HSGWrong");
    Object& mark = answerButton.at(right ? "Right" : "Wrong");
    mark.set_active(true);
    ui::pop_up(mark);
    if (right) {
        // The clock rests after a right answer until the next picture is up. After a wrong one it
        // runs on, which is the price of the mistake.
        timeRunning = false;
        // Later pictures are worth more: the third gives 10 * 3 = 30 points.
        score += bonusPerLevel * (objectIndex + 1);
        UpdateScore();
        timeLeft += timeBonus;
        show_time();
        gameBase->ShowChange(time_value, "+" + whole(timeBonus), true);
        throw_particles(
            {0, 0, 0}, 60,
            {.life = {0.7f, 1.3f},
             .speed = {5, 12},
             .size = {0.3f, 0.7f},
             .colors = {look::spark, Color::hex(0xffffff), Color::hex(0x7ee081), Color::hex(0x4dd4ff)}});
        // Brought forward for the reveal; RevealObject() puts the card back behind the rest.
        ShapeHolderPanel->bring_to_front();
        run(RevealObject());
    }
    run(LevelUp());
}

Sequence HSGGameController::RevealObject() {
    co_await seconds(0.1f);
    shapeHolder->need<Animator>().play("ObjectReveal");
    Image& image = shapeHolder->need<Image>();
    for (float passed = 0; passed < reveal_seconds; passed += Time::step()) {
        // Moves by a share of what is still missing, fast at first and then slower. The limit of 1
        // keeps a long frame from overshooting, and the line after the loop sets the exact white.
        image.tint = Color::lerp(image.tint, Color::white, std::min(5 * Time::step(), 1.0f));
        co_await next_frame();
    }
    image.tint = Color::white;
    ShapeHolderPanel->set_index_in_parent(0);
}

Sequence HSGGameController::LevelUp() {
    co_await seconds(1);
    // The clock may have run out during the wait, and then GameOver() has the last word. The same
    // holds after the second wait.
    if (isGameOver) co_return;
    shapeHolder->need<Animator>().play("ObjectHide");
    set_answers(false, "ButtonHide");
    co_await seconds(0.5f);
    for (const auto& button : answersHolder->children())
        for (const char* mark : {"Right", "Wrong"}) button->at(mark).set_active(false);
    if (isGameOver) co_return;
    // A wrong answer moves on as well, so the run is passed once all pictures were shown in time.
    if (++objectIndex == shapeList.size())
        run(Victory(won_delay));
    else
        run(UpdateLevel());
}

void HSGGameController::on_frame() {
    if (isGameOver) return;
    if (score > scoreCount) {
        // The shown score closes in on the real one without quite reaching it; rounding up makes
        // 29.2 read as 30.
        scoreCount += (score - scoreCount) * std::min(10 * Time::step(), 1.0f);
        UpdateScore();
    }
    if (!timeRunning || timeLeft <= 0) return;
    timeLeft -= Time::step();
    show_time();
    // Reached once in a run, since the check above stops at an empty clock.
    if (timeLeft <= 0) UpdateTime();
}

void HSGGameController::UpdateTime() {
    log_info(whole(timeLeft));
    shapeHolder->need<Animator>().play("ObjectHide");
    set_answers(false, "ButtonHide");
    hub::play("HSGTimeUp");
    run(GameOver(lost_delay));
}

Sequence HSGGameController::GameOver(float delay) {
    // Set before the wait, so that on_frame() and LevelUp() stop at once and not after the delay.
    isGameOver = true;
    co_await seconds(delay);
    ShapeHolderPanel->set_active(false);  // it would stick out behind the result
    settlement->lost(static_cast<int>(std::ceil(scoreCount)));
    log_info("游戏结束");
}

Sequence HSGGameController::Victory(float delay) {
    isGameOver = true;
    co_await seconds(delay);
    ShapeHolderPanel->set_active(false);
    settlement->passed(static_cast<int>(std::ceil(scoreCount)));
    log_info("恭喜过关");
}

void HSGGameController::show_time() {
    gameBase->SetValueText(time_value, whole(timeLeft), false);
}

void HSGGameController::UpdateScore() {
    gameBase->SetValueText(score_value, whole(scoreCount), true);
}

}  // namespace vt::hidden_shape
