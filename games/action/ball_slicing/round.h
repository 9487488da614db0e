#pragma once

#include <array>

#include "engine/ui/label.h"
#include "games/action/ball_slicing/state.h"
#include "games/common/singleton_component.h"

namespace vt::ball_slicing {

/// The time that a round has left, with its text.
class BallSlicingCountdownTimer : public Component {
  public:
    Ref<Label> uiText;
    float timeTextStartsFlashing = 10;  // seconds
    float timeBetweenTimerTextFlashes = 0.25f;
    Color startColor;
    Color flashingColor;

    float timeLeft = 0;

    void StartTimer(float from);
    /// Hides the text when no time runs.
    void DisableTimerText();

    void on_started() override { uiText->set_color(startColor); }
    void on_frame() override;

  private:
    Sequence UpdateTimeTextDisplay();

    bool stop_ = true;
};

/// Runs a round, from its start to its end. The timer and the launchers' controller are on the same object.
class BallSlicingGameController : public SingletonComponent<BallSlicingGameController> {
  public:
    static constexpr int lives = 3;

    BallSlicingGameModes gameModes = BallSlicingGameModes::RegularGameMode;
    Ref<Object> gameOverPanel;
    std::array<Ref<Object>, lives> blueXRegMode;  // the lives that are left
    std::array<Ref<Object>, lives> redXRegMode;   // and those that are lost
    Ref<Label> regularModeText, chillModeText, regularModeHighestText, chillModeHighestText;
    Ref<Object> slicerGO;
    float waitForMenuAtEnd = 1.8f;

    bool regular() const { return gameModes == BallSlicingGameModes::RegularGameMode; }
    bool gameIsRunning() const { return gameIsRunning_; }
    /// The score of this round.
    int& score() const { return BallSlicingGameVariables::score(gameModes); }

    /// What a bomb does that is cut.
    void TakeBallAndEndGame();

    void on_created() override;
    void on_enabled() override;
    void on_started() override;
    void on_frame() override;

  private:
    Sequence ChooseGameModeAndCallRoundStart();
    void UpdateUIText();
    void MonitorGameState();
    void lose_life(int life);
    void end_round();

    Ref<BallSlicingCountdownTimer> roundTimer;
    bool gameHasStarted = false;
    bool gameIsRunning_ = true;
};

/// Lies below the field and takes what falls.
class BallSlicingDojoBoundaryController : public Component {
  public:
    std::array<Ref<Object>, BallSlicingGameController::lives> ballMissedX;  // mark where balls were missed
    float redXHeight = -40;

    void on_trigger_enter(const Contact& contact) override;

  private:
    std::size_t usedRedXs = 0;
};

}  // namespace vt::ball_slicing
