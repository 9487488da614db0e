/*
 * Leads a run from the first tap to the payout. While the state is Running, each frame passes taps
 * to both balls and lets the course grow; points from elsewhere go into the score, which the label
 * catches up with. Either ending changes the state at once, waits, and then pays through the same
 * method, which swaps the canvases and soon after the cameras. The saved game is shared with the
 * menus, so the order of reading and saving levels and coins matters here.
 */
#include "games/arcade/twin_ball/game_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/input/ignore_presses.h"
#include "engine/input/input.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/arcade/twin_ball/character_manager.h"
#include "games/arcade/twin_ball/counting.h"
#include "games/arcade/twin_ball/progress.h"
#include "games/arcade/twin_ball/scenes.h"
#include "games/arcade/twin_ball/templates.h"
#include "hub/game.h"

namespace vt::twin_ball {
namespace {

bool is_tapped() {
    const auto& touches = Input::touches();
    return std::any_of(touches.begin(), touches.end(), [](const Pointer& touch) { return touch.pressed; }) ||
           Input::pressed("space") || Input::pressed("up");
}

}  // namespace

PR_GameController::PR_GameController() {
    answer("ChangeScore", &PR_GameController::ChangeScore);
    answer("SetScoreMultiplier", &PR_GameController::SetScoreMultiplier);
}

void PR_GameController::on_created() {
    Random::shuffle(colorList);
    const auto picture = PR_SaveLoad::GetCurrentCharSprite(PR_CharacterManager::Instance()->characterSprites);
    for (const auto& ball : {playerObject, playerObject2})
        ball->object().at("Base").need<Sprite>().picture = picture;
}

void PR_GameController::on_started() {
    UpdateScore();
    gameOverCanvas->set_active(false);
    // Kept for the whole run, because show_finish() already moves the saved active level on to the
    // next one.
    gameLevel = PR_SaveLoad::GetActiveLevel();
}

void PR_GameController::on_frame() {
    // With time stopped, taps and the keys of the end panel are ignored as well.
    if (Time::scale() == 0) return;
    if (score > scoreCount) {
        // Closes a share of the gap each frame: with a score of 11 and a step of 0.02 it is a
        // fifth, so 0 becomes 2.2 and the label shows 3. The limit of 1 keeps a frame longer than
        // 0.1 seconds from overshooting. The count only creeps up to the score, and rounding up in
        // UpdateScore() lets the label reach the full number.
        scoreCount += (score - scoreCount) * std::min(1.0f, Time::step() * 10);
        UpdateScore();
    }
    if (gameState == PR_GameState::Running) {
        if (is_tapped())
            for (const auto& ball : {playerObject, playerObject2}) ball->Jump();
        grow_course();
    } else if (gameState == PR_GameState::GameOver && is_paid_) {
        // The keys wait for the payout, so a lost run can't be left by them before its coins are
        // counted.
        if (Input::pressed("return")) Scenes::reload();
        if (Input::pressed("escape")) Scenes::load(level_scene);
    }
}

void PR_GameController::UpdateScore() {
    if (!scoreText) return;  // gone with its canvas
    scoreText->text = std::to_string(static_cast<int>(std::ceil(scoreCount)));
}

void PR_GameController::ChangeScore(int changeValue) {
    score += static_cast<float>(scoreMultiplier * changeValue);
    UpdateScore();
}

// Adds at most one piece a frame. With 12 regular sections, numbers 1 to 12 are sections and 13 is
// the finish; after that levelCount is past the last and the method returns at once.
void PR_GameController::grow_course() {
    const float ball = playerObject->transform().position().y;
    const int last = section_count(gameLevel);
    if (levelCount > last || !is_next_due(firstSection->transform().position().y, ball)) return;
    ++levelCount;
    log_info("level count:" + std::to_string(levelCount));
    if (levelCount > last) {
        make_finish(*obstacleBG, finish_place(ball));
        return;
    }
    // Built on the first call and kept for later runs. It holds pointers, so the sections must
    // outlive it. If nothing can be drawn, firstSection stays as it was while the number has gone
    // up, so a later frame tries with the next number.
    static const SectionList all = weighted_list(sections());
    if (const Section* drawn = draw_section(GetSectionByDiffLevel(all, difficulty_of(levelCount))))
        firstSection =
            make_section(*drawn, *obstacleBG, next_place(firstSection->transform().position().y, gameLevel));
}

void PR_GameController::GameOver(float delay) {
    // Set before the delay, so taps and the growth of the course stop immediately. Each call
    // starts its own payout, so an ending may be announced only once a run.
    gameState = PR_GameState::GameOver;
    run(show_game_over(delay));
}

void PR_GameController::Finish(float delay) {
    gameState = PR_GameState::OverFinished;
    run(show_finish(delay));
}

Sequence PR_GameController::show_game_over(float delay) {
    co_await seconds(delay);
    PR_SaveLoad::SaveIncrDieTimes();
    // Has to come before the counting: it adds the run's score to the coins that the label then
    // counts to.
    pay("当前关卡", PR_SaveLoad::GetActiveLevel());
    gameOverCanvas->at("Panel/3Star/CoinText").need<PR_Counting>().count_to(PR_SaveLoad::savedGame.coins);
}

Sequence PR_GameController::show_finish(float delay) {
    co_await seconds(delay);
    // Read before the active level is saved anew, as everything below is about the level just
    // played. On the last level the active one stays where it is.
    const int level = PR_SaveLoad::GetActiveLevel();
    PR_SaveLoad::SaveActiveLevel(std::min(level + 1, last_level));
    // The bonus must be in the score before pay() turns it into coins. Level 23 brings 2 + 4 = 6.
    score += static_cast<float>(level / 10 + 4);
    // Playing an earlier level again leaves the progress untouched.
    if (PR_SaveLoad::GetCurrentLevel() < level) {
        PR_SaveLoad::SaveCurrentLevel(level);
        PR_SaveLoad::UnlockLevel(level);
    }
    gameOverCanvas->at("Panel/ButtonReplay").set_active(false);
    gameOverCanvas->at("Panel/ButtonPlayNext").set_active(true);
    pay("FINISHED", level);
}

void PR_GameController::pay(const char* words, int level) {
    destroy(*gameCanvas);
    gameOverCanvas->set_active(true);
    ui::pop_up(gameOverCanvas->at("Panel"));
    ignore_presses();  // fingers still play
    int& coins = PR_SaveLoad::savedGame.coins;
    coins += static_cast<int>(std::ceil(score));
    PR_SaveLoad::SaveGame(score);
    is_paid_ = true;

    gameOverCanvas->at("Panel/GameStateText/LevelPanel/GameLevelText").need<Label>().text =
        three_digits(level);
    gameOverCanvas->at("Panel/GameStateText").need<Label>().text = words;
    gameOverCanvas->at("Panel/3Star/CoinText").need<Label>().text = std::to_string(coins);
    hub::play("TwinEnd");
    run(SwitchCamera(0.1f));
}

Sequence PR_GameController::SwitchCamera(float delayTime) {
    co_await seconds(delayTime);
    // Flips each camera, so it hands over only if exactly one of the two was on; a second call
    // would switch back.
    for (const auto& camera : {cameraUI, mainCamera}) camera->set_active(!camera->active_self());
}

}  // namespace vt::twin_ball
