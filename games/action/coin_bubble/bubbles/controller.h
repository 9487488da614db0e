#pragma once

#include <string>
#include <vector>

#include "engine/ui/label.h"
#include "games/action/coin_bubble/bubbles/bubble.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::coin_bubble {

/// Runs a stage of the bubble-splitting game: aims and shoots, sends the waves, counts, and ends the game
/// when a bubble is lost.
class FZKGameController : public Component {
  public:
    // Of the stage that the menu has chosen.
    static inline float gravity = -7;
    static inline std::string sceneName = "FZK_Stage";

    Ref<UGUI_Settlement> Settlement;
    Ref<Object> sky;
    Ref<Object> spawnArea;
    Ref<Object> fallArea;   // below it a bubble is lost
    Ref<Object> Crosshair;  // none on phones
    float CrosshairSpeed = 15;
    float bubbleSizeIncrease = 0.1f;
    float startDelay = 1;
    Ref<Label> scoreText;
    Ref<Object> gameCanvas;
    Ref<Object> pauseCanvas;
    Ref<Object> gameOverCanvas;

    void ChangeScore(int amount);
    /// Sends the next wave when no bubble is left.
    void CheckBubbles();
    void LevelUp();
    void Pause(bool showMenu);
    void Unpause();
    void Restart();
    void MainMenu();
    void GameOver(float delay);
    /// Shows the hub's result panel.
    void UnRanking();

    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_destroyed() override;

  private:
    void show_score();
    void UpdateLevel();
    void aim();
    void Shoot();
    void place_shot();
    Sequence end_game(float delay);

    std::vector<Ref<FZKBlock>> blocks;
    float bubbleSize = 0;  // of the next wave's bubble, times the size with which it is made
    int score = 0;
    float highScore = 0;
    bool isGameOver = false;
    bool isPaused = false;
    bool usingMouse = false;
    vec2 aimPosition{0};
    vec2 mouse_{0};  // where it was in the last frame
    vec2 keys_{0};   // how far the arrow keys steer, from -1 to 1
};

}  // namespace vt::coin_bubble
