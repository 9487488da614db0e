/*
 * Drives a stage from the first wave to the result. on_frame lets startDelay run out, then turns
 * input into an aim and shots, or into restart and menu once the game is over. CheckBubbles looks
 * for bubbles at intervals and, finding none, goes through LevelUp to UpdateLevel, which sends one
 * bubble and restores the floor. GameOver starts end_game, which waits, then shows the score and
 * stores a new best. The static gravity and sceneName must be set before on_started reads them.
 */
#include "games/action/coin_bubble/bubbles/controller.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/input/ignore_presses.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/physics2.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/action/coin_bubble/bubbles/things.h"
#include "games/action/coin_bubble/common/keys.h"
#include "games/action/coin_bubble/common/panels.h"
#include "games/action/coin_bubble/common/pause.h"
#include "games/action/coin_bubble/common/ready_go.h"
#include "games/action/coin_bubble/common/sounds.h"
#include "games/action/coin_bubble/common/templates.h"

namespace vt::coin_bubble {

void FZKGameController::on_created() {
    pauseCanvas->set_active(true);  // wakes the sound switch on it
    // With startDelay at its default of 1 the first bubble is there before the check at 3. An
    // earlier check would find none and take the start for a finished wave.
    delay(
        "CheckBubbles", 3, [this] { CheckBubbles(); }, 1);
}

void FZKGameController::on_started() {
    if (on_mobile()) {
        Crosshair->set_active(false);
        Crosshair = nullptr;
    }
    // Gravity belongs to the whole physics world, not to this object, so on_destroyed sets it back
    // for the scene that follows.
    Physics2::set_gravity({0, gravity});
    show_score();
    gameOverCanvas->set_active(false);
    pauseCanvas->set_active(false);
    // The stage menu reads the same key, such as Level1HighScore, so both must build it alike.
    highScore = Preferences::real(sceneName + "HighScore");
    for (FZKBlock* block : all_of<FZKBlock>()) blocks.emplace_back(*block);
    bubbleSize = bubble_scale;
    mouse_ = Input::mouse().position;
    delay(startDelay, [this] { UpdateLevel(); });
    build_asleep(make_ready_go);
}

void FZKGameController::on_destroyed() {
    Physics2::set_gravity({0, -9.8f});
}

void FZKGameController::on_frame() {
    if (startDelay > 0) {
        startDelay -= Time::step();
        return;
    }
    const bool cancelled = Input::pressed(cancel_key);
    if (isGameOver) {
        if (Input::pressed(submit_key)) Restart();
        if (cancelled) MainMenu();
        return;
    }
    if (!isPaused) aim();
    if (cancelled) isPaused ? Unpause() : Pause(true);
}

void FZKGameController::aim() {
    const Camera& camera = *Camera::main();
    const vec2 mouse = Input::mouse().position;
    // Stores the new position and compares it with the old in one step. A mouse that merely rests
    // does not take the aim back from the keys.
    if (std::exchange(mouse_, mouse) != mouse || !Input::touches().empty()) usingMouse = true;
    if (usingMouse) aimPosition = camera.to_world(mouse);
    // The keys take hold gradually, from 0 to full in a third of a second, and fade at the same
    // rate after release.
    keys_ = move_towards(keys_, arrow_keys(), 3 * Time::step());
    if (keys_ != vec2(0)) usingMouse = false;
    // The limits lie evenly around 0, which fits the view as long as the camera stands at the
    // origin.
    const vec2 reach = camera.half_extent();
    aimPosition = glm::clamp(aimPosition + keys_ * CrosshairSpeed * Time::step(), -reach, reach);
    if (Crosshair) Crosshair->transform().set_position({aimPosition, 0});
    Shoot();
}

void FZKGameController::Shoot() {
    // on_frame already skips aim during this class's own pause; a step of 0 also stops shots when
    // time is held for another reason.
    if (Time::step() <= 0) return;
    // Two fingers set down in the same frame give two shots, each at its own place. aimPosition
    // stays at the last of them.
    for (const Pointer& touch : Input::touches()) {
        if (!touch.pressed) continue;
        aimPosition = Camera::main()->to_world(touch.position);
        place_shot();
    }
    if (Input::pressed("space")) place_shot();
}

void FZKGameController::place_shot() {
    create(make_shot, {aimPosition, 0});
    if (Crosshair) punch_scale(*Crosshair, 0.3f, 0.2f);
}

void FZKGameController::show_score() {
    scoreText->text = std::to_string(score);
    punch_scale(scoreText->object(), 0.3f, 0.2f);
}

void FZKGameController::ChangeScore(int amount) {
    score += amount;
    show_score();
}

void FZKGameController::UpdateLevel() {
    Object& bubble = *create(make_bubble, spawnArea->transform().position());
    // make_bubble has already scaled by 0.55, so the first wave ends at 0.55 * 0.55 = 0.3025 and,
    // with an increase of 0.1, the second at 0.55 * 0.65 = 0.3575.
    bubble.transform().set_local_scale(bubble.transform().local_scale() * bubbleSize);
    const float fastest = bubble.need<FZKBubble>().bounceRight;
    bubble.need<Body2>().set_velocity({Random::real(-fastest, fastest), 0});
    for (const Ref<FZKBlock>& block : blocks) block->object().set_active(true);
}

void FZKGameController::CheckBubbles() {
    if (!first_of<FZKBubble>()) LevelUp();
}

void FZKGameController::LevelUp() {
    bubbleSize += bubbleSizeIncrease;
    UpdateLevel();
    play_plain("LevelUp");
}

void FZKGameController::GameOver(float delay) {
    run(end_game(delay));
}

Sequence FZKGameController::end_game(float delay) {
    isGameOver = true;
    co_await seconds(delay);
    pauseCanvas->set_active(false);
    gameCanvas->set_active(false);
    // Who still shoots would leave the score behind. Each later bubble comes here again.
    if (!gameOverCanvas->active_self()) ignore_presses(0.5f);
    gameOverCanvas->set_active(true);
    // The score is read after the wait, so points made meanwhile still count.
    gameOverCanvas->at("Base/TextScore").need<Label>().text = "分数： " + std::to_string(score);
    if (static_cast<float>(score) > highScore) {
        highScore = static_cast<float>(score);
        Preferences::set(sceneName + "HighScore", highScore);
    }
    gameOverCanvas->at("Base/TextHighScore").need<Label>().text = "最佳分数：" + number_text(highScore);
    play_plain("Lose");
}

void FZKGameController::UnRanking() {
    if (Settlement->object().active()) return;     // two fingers pressed: one run, one score
    sky->set_active(false);                        // the pattern shows around the large panel
    gameOverCanvas->at("Base").set_active(false);  // not the canvas, which each later bubble shows again
    Settlement->SetEndDate(score, "泡泡射击", true, UGUI_Settlement::GameType::PassLevel,
                           UGUI_Settlement::none);
}

void FZKGameController::Pause(bool showMenu) {
    if (startDelay > 0) return;
    isPaused = true;
    hold_time(object(), true);
    // Without the menu, time is held but both canvases stay as they are.
    if (!showMenu) return;
    pauseCanvas->set_active(true);
    gameCanvas->set_active(false);
}

void FZKGameController::Unpause() {
    isPaused = false;
    hold_time(object(), false);
    pauseCanvas->set_active(false);
    gameCanvas->set_active(true);
}

void FZKGameController::Restart() {
    // The static gravity and sceneName outlive the reload, so the same stage begins again.
    Scenes::reload();
}
void FZKGameController::MainMenu() {
    Scenes::load("FZK_StartMenu");
}

}  // namespace vt::coin_bubble
