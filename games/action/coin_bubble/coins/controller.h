#pragma once

#include <string>
#include <vector>

#include "engine/motion/animator.h"
#include "engine/ui/label.h"
#include "games/action/coin_bubble/coins/player.h"
#include "games/action/coin_bubble/coins/records.h"

namespace vt::coin_bubble {

/// Runs the coin-collecting game: leads the figure, sends items and creatures, and keeps score, levels and
/// power-ups.
class DBXGameController : public Component, public NamedOperations {
  public:
    DBXGameController();

    GameArea gameAreaLimits;
    Ref<DBXPlayer> playerObject;
    vec3 targetPosition{0};  // where the figure walks to
    std::vector<DBXLevel> levels;
    std::vector<DBXSpawn> enemies;
    std::vector<DBXSpawn> items;
    float enemyDelay = 1;
    float itemDelay = 1;
    std::vector<DBXPowerup> powerups;
    float startDelay = 1;
    Ref<Label> scoreText;
    Ref<Object> gameCanvas;
    Ref<Image> progressCanvas;
    Ref<Object> pauseCanvas;
    Ref<Object> gameOverCanvas;
    Ref<Animator> levelUpCanvas;

    // What items, power-ups and buttons ask for by name.
    void ChangeScore(int amount);
    void LevelUp();
    void ActivatePowerup(int index);
    void SetSpeedMultiplier(float multiplier);
    void SetScoreMultiplier(int multiplier) { scoreMultiplier = static_cast<float>(multiplier); }
    void RescalePlayer(float scale);
    void ToggleImmortal();
    void ToggleKiller();
    void SetGiant(float scale);
    void GameOver(float delay);
    void Pause(bool showMenu);
    void Unpause();
    void Restart();

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    using Templates = std::vector<Template>;

    void UpdateScore();
    void UpdateLevel();
    void steer();
    void spawn_items();
    void spawn_enemies();
    Object* spawn(const Templates& list) const;
    Sequence run_powerup(int index);
    Sequence end_game(float delay);

    // Each template as often as its chance says.
    Templates itemsList;
    Templates enemyList;
    float itemDelayCount = 0;
    float enemyDelayCount = 0;
    int enemyCount = 0;
    int enemyLimit = 3;
    int currentLevel = 0;
    float score = 0;
    float scoreCount = 0;  // as it is shown: follows the score
    float highScore = 0;
    float scoreMultiplier = 1;
    bool usingMouse = false;
    vec2 mouse_{0};  // where it was in the last frame
    bool isGameOver = false;
    bool isPaused = false;
};

}  // namespace vt::coin_bubble
