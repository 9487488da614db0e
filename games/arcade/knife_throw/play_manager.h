#pragma once

#include <string>
#include <vector>

#include "games/arcade/knife_throw/circle.h"
#include "games/arcade/knife_throw/counter.h"
#include "games/common/singleton_component.h"

namespace vt::knife_throw {

inline constexpr const char* home_scene = "JabwoodHome";  // which the host starts
inline constexpr const char* play_scene = "JabwoodGame";

/// Runs the play screen: one log after the other, and a knife for each press.
class JabwoodGamePlayManager : public SingletonComponent<JabwoodGamePlayManager> {
  public:
    // Set by the scene.
    float knifeHeightByScreen = 0.1f;
    Ref<Object> circleSpawnPoint;
    Ref<Object> KnifeSpawnPoint;
    Ref<Label> lblScore;
    Ref<Label> lblStage;
    std::vector<Ref<Image>> stageIcons;  // the last one stands for the boss
    Ref<JabwoodKnifeCounter> counter;
    Ref<Object> bossFightStart;
    Ref<Object> bossFightEnd;
    Ref<Object> gameOverView;
    Ref<Label> gameOverSocreLbl;
    Ref<Label> gameOverStageLbl;
    Ref<Object> newBestScore;
    bool isDebug = false;  // the run starts at stage `cLevel`
    int cLevel = 1;

    bool isGameOver = false;
    float knifeScale = 0;  // of all knives, whose pictures are one unit high

    int score() const { return score_; }
    int Stage() const { return stage_; }
    void SetScore(int score);

    /// The log has burst.
    void NextLevel();
    void GameOver();

    void on_started() override;
    void on_frame() override;

  private:
    void SetStage(int stage);
    void SetupGame();
    void SpawnCircle();
    Sequence GenerateKnife();
    void UpdateLable();
    Sequence OnBossFightStart();
    Sequence OnBossFightEnd();
    Sequence show_boss_screen(Ref<Object> screen, const char* sound);
    void ShowGameOverPopup();

    int score_ = 0;
    int stage_ = 1;
    std::string currentBossName;
    Ref<JabwoodCircle> currentCircle;
    Ref<JabwoodKnife> currentKnife;
    int totalSpawnKnife = 0;  // in this stage
};

}  // namespace vt::knife_throw
