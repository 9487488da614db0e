#pragma once

#include "engine/motion/animator.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/action/duel/score.h"
#include "games/action/duel/startable.h"

namespace vt::duel {

class DuelmarkPlayerPlayer;
class DuelmarkPlayerEnemy;

/// The score board: watches a match, and fills its texts when that has ended.
class DuelmarkPlayerScoreCounter : public Component {
  public:
    Ref<Label> scoreText;
    Ref<Label> difficultyText;
    Ref<Label> timePlayedText;

    void GameStarted();
    void GameEnded();
    void DamageDealt(float value) { match_.damage_dealt += value; }
    void DamageTaken(float value) { match_.damage_taken += value; }
    void PowerZoneTotalTime(float value) { match_.zone_seconds += value; }
    void InPowerUpZone(bool inzone) { inPowerZone = inzone; }
    void GameEnding(bool yes) { match_.won = yes; }

    void on_frame() override;

  private:
    MatchFacts match_;
    bool gameEnded = true;
    bool inPowerZone = false;
};

/// Runs a match: brings the fighters, lets them go after the countdown, and shows how it ended.
class DuelmarkPlayerGameManager : public Component, public DuelmarkPlayerIStartable {
  public:
    Ref<Label> howToText;
    Ref<Label> countdownText;
    std::shared_ptr<const Picture> loseScreenImage;
    std::shared_ptr<const Picture> winScreenImage;
    Ref<Image> endScreen;
    Ref<Animator> anim;
    Ref<Object> eventSign;  // gives way to the end screen

    bool gameEnded = true;  // also before the fight begins

    void StartGame() override;
    void EndGame();
    void Replay();
    void ExitToMenu();

    /// The countdown's steps.
    void on_clip_event(std::string_view name) override;

  private:
    void DecreaseCountdown();
    void StartingGame();
    void StartEndAnim();

    Ref<DuelmarkPlayerPlayer> player;
    Ref<DuelmarkPlayerEnemy> enemy;
    Ref<DuelmarkPlayerScoreCounter> scoreCounter;
    int countdownTime = 3;
};

}  // namespace vt::duel
