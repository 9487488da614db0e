#pragma once

#include <functional>
#include <vector>

#include "engine/physics/body3.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "games/common/singleton_component.h"

namespace vt::towers {

/// One block: slides and waits, falls, and lands on what stands below.
class TowersObstacle : public Component {
  public:
    float minXPosition = -2.5f;
    float maxXPosition = 2.5f;
    float movingSpeed = 5;
    Ref<Body3> rigBody;
    bool waitingToDrop = false;
    bool down = false;
    int index = 0;
    float yPos = 0;  // the height at which it slides

    void InitBlock(float movingSpeed, int blockIndex, float positionY);
    void DropBlock();

    void on_frame() override;
    void on_contact_enter(const Contact& contact) override;

  private:
    void slide();

    bool direction = false;  // true: to the right
};

class TowersScoreManager : public SingletonComponent<TowersScoreManager> {
  public:
    Ref<Label> currentScoreLabel;
    Ref<Label> highScoreLabel;
    Ref<Label> currentScoreGameOverLabel;
    Ref<Label> highScoreGameOverLabel;

    void UpdateScore(int value);
    void UpdateHighScore();
    void UpdateScoreGameover();
    void ResetCurrentScore();

    void on_started() override;

  private:
    int currentScore = 0;
    int highScore = 0;
};

/// Builds one tower after another out of dropped blocks.
class TowersGameManager : public SingletonComponent<TowersGameManager> {
  public:
    std::function<Object&()> obstaclePrefab;
    vec3 firstObstaclePosition{0, 5, 10};
    float blockHeight = 1.25f;
    int minTowerSize = 5;
    int maxTowerSize = 10;
    int minObstacleSpeed = 4;
    int maxObstacleSpeed = 8;  // the first speed that no block has
    Ref<Label> currentBlockText;
    Ref<Label> towerSizeText;
    Ref<Slider> barFill;

    void DropObstacle();
    void CreateNewObstacle();
    void GameOver();
    void ResetTower();
    void RestartGame();

    /// A block that belongs on the tower lies on the floor, which ends the game, unless the tower's last
    /// block lands in the same step. One that misses the tower behind the menu ends it when play goes on: no
    /// other would come.
    void fell(TowersObstacle& block);
    /// The block that ended the game, or is about to.
    TowersObstacle* fallen() const { return fallen_.get(); }
    /// The block that waits or falls.
    TowersObstacle* moving() const { return previousObstacle.get(); }
    /// The block below, on which that one should land; none for the first.
    TowersObstacle* top() const { return top_.get(); }

    void on_started() override;
    void on_frame() override;

  private:
    void CreateFirstObstacle();
    TowersObstacle& add_block();
    void show_progress();

    Ref<TowersObstacle> previousObstacle;
    Ref<TowersObstacle> top_;
    Ref<TowersObstacle> fallen_;
    int currentObstacleIndex = 0;
    int towerSize = 0;
    bool dropping = false;
};

}  // namespace vt::towers
