// The flow of a run: taps, the course, and what an end brings.
#pragma once

#include "engine/draw/camera.h"
#include "engine/ui/label.h"
#include "games/arcade/twin_ball/balls.h"
#include "games/arcade/twin_ball/course.h"
#include "games/common/singleton_component.h"

namespace vt::twin_ball {

enum class PR_GameState { Running, GameOver, Finished, OverFinished };

class PR_GameController : public SingletonComponent<PR_GameController>, public NamedOperations {
  public:
    PR_GameController();

    Ref<PR_PlayerController> playerObject;
    Ref<PR_PlayerController> playerObject2;
    std::vector<GameColor> colorList{all_colors.begin(), all_colors.end()};  // shuffled for each run
    Ref<Object> obstacleBG;                                                  // carries the course
    Ref<Object> firstSection;                                                // the newest one
    Ref<Label> scoreText;
    Ref<Object> gameCanvas;
    Ref<Object> gameOverCanvas;
    Ref<Object> mainCamera;
    Ref<Object> cameraUI;  // takes over at the end
    PR_GameState gameState = PR_GameState::Running;

    /// The balls have died; the payout comes after the delay.
    void GameOver(float delay);
    /// The level is completed.
    void Finish(float delay);
    void ChangeScore(int changeValue);
    void SetScoreMultiplier(int setValue) { scoreMultiplier = setValue; }

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void UpdateScore();
    void grow_course();
    Sequence show_game_over(float delay);
    Sequence show_finish(float delay);
    /// Pays the run and shows the end panel with these words.
    void pay(const char* words, int level);
    Sequence SwitchCamera(float delayTime);

    float score = 0;
    float scoreCount = 0;  // what is shown; follows the score
    int scoreMultiplier = 1;
    int gameLevel = 0;
    int levelCount = 0;  // sections so far
    bool is_paid_ = false;
};

}  // namespace vt::twin_ball
