#include "games/action/ball_slicing/round.h"

#include <algorithm>

#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/action/ball_slicing/launchers.h"
#include "games/action/ball_slicing/menu.h"
#include "games/action/ball_slicing/rules.h"
#include "games/common/capped_sum.h"
#include "hub/game.h"

namespace vt::ball_slicing {

using Variables = BallSlicingGameVariables;

void BallSlicingCountdownTimer::StartTimer(float from) {
    timeLeft = from;
    stop_ = false;
    run(UpdateTimeTextDisplay());
}

void BallSlicingCountdownTimer::on_frame() {
    if (stop_) return;
    timeLeft -= Time::step();
    if (timeLeft < 0) stop_ = true;
}

Sequence BallSlicingCountdownTimer::UpdateTimeTextDisplay() {
    while (!stop_) {
        uiText->set_text(timer_text(timeLeft));
        if (timeLeft > timeTextStartsFlashing) {
            co_await seconds(0.2);
            continue;
        }
        uiText->set_color(flashingColor);
        co_await seconds(timeBetweenTimerTextFlashes);
        if (timeLeft < 0.02f) DisableTimerText();
        uiText->set_text("");
        co_await seconds(timeBetweenTimerTextFlashes);
    }
}

void BallSlicingCountdownTimer::DisableTimerText() {
    if (timeLeft <= 0 || stop_) uiText->set_enabled(false);
}

void BallSlicingGameController::on_created() {
    roundTimer = need<BallSlicingCountdownTimer>();
    gameOverPanel->set_active(false);
}

void BallSlicingGameController::on_enabled() {
    Variables::BallsMissed = 0;
    Variables::RegularModeScore = 0;
    Variables::ChillModeScore = 0;
    Variables::splatterQuadSpawnDistance = 55;
}

void BallSlicingGameController::on_started() {
    run(ChooseGameModeAndCallRoundStart());
    constexpr float pause = 0.33f;
    delay(
        "Tarv_SlowUpdate", pause,
        [this] {
            if (gameIsRunning_) UpdateUIText();
        },
        pause);
}

Sequence BallSlicingGameController::ChooseGameModeAndCallRoundStart() {
    if (regular()) {
        roundTimer->DisableTimerText();
        for (const Ref<Object>& mark : blueXRegMode) mark->set_active(true);
    } else {
        co_await seconds(3.5);
        Variables::ChillModeScore = 0;
        roundTimer->StartTimer(90);
    }
    gameHasStarted = true;
}

void BallSlicingGameController::UpdateUIText() {
    regularModeText->set_text(std::to_string(Variables::RegularModeScore));
    chillModeText->set_text(std::to_string(Variables::ChillModeScore));
    regularModeHighestText->set_text(std::to_string(Variables::RegularModeHighestScore()));
    chillModeHighestText->set_text(std::to_string(Variables::ChillModeHighestScore()));
}

void BallSlicingGameController::on_frame() {
    if (gameIsRunning_) MonitorGameState();
}

void BallSlicingGameController::MonitorGameState() {
    if (regular()) {
        const int missed = std::min(Variables::BallsMissed, lives);
        if (missed > 0) lose_life(missed - 1);
        if (missed == lives) return end_round();
    } else if (gameHasStarted && roundTimer->timeLeft <= 0.01f) {
        return end_round();
    }
    need<BallSlicingLauncherController>().ReduceLaunchTimersAndLaunchObjects();
}

void BallSlicingGameController::lose_life(int life) {
    blueXRegMode[life]->set_active(false);
    redXRegMode[life]->set_active(true);
}

void BallSlicingGameController::end_round() {
    gameOverPanel->set_active(true);
    slicerGO->set_active(false);
    hub::play("BallSlicingOver");
    delay(waitForMenuAtEnd, [] { BallSlicingSettingsAndPauseMenu::Instance()->CallMenuOnly(); });
    const char* const best =
        regular() ? BallSlicingTags::highestRegularScore : BallSlicingTags::highestChillScore;
    if (score() > Preferences::integer(best)) Preferences::set(best, score());
    Preferences::set(BallSlicingTags::experience, capped_sum(Variables::Experience(), score()));
    gameIsRunning_ = false;
}

void BallSlicingGameController::TakeBallAndEndGame() {
    Variables::BallsMissed = 5;
    if (!regular()) return;
    slicerGO->set_active(false);
    for (int life = 0; life < lives; ++life) lose_life(life);
}

void BallSlicingDojoBoundaryController::on_trigger_enter(const Contact& contact) {
    Object& fallen = contact.other;
    if (fallen.tag() == BallSlicingTags::bombTag) fallen.set_active(false);
    if (fallen.tag() != BallSlicingTags::ballTag) return;
    const BallSlicingGameController& game = *BallSlicingGameController::Instance();
    if (game.regular() && game.gameIsRunning() && Variables::BallsMissed <= 2 &&
        usedRedXs < ballMissedX.size()) {
        Object& mark = *ballMissedX[usedRedXs++];
        const vec3 place = fallen.transform().position();
        mark.transform().set_position({place.x, redXHeight, place.z});
        mark.set_active(true);
        hub::play("BallSlicingMiss");
    }
    fallen.set_active(false);
    fallen.transform().set_position(vec3(0));
    fallen.transform().set_degrees(vec3(0));
    ++Variables::BallsMissed;
}

}  // namespace vt::ball_slicing
