#pragma once

#include <vector>

#include "games/arcade_template/orbit/variant.h"

namespace vt::orbit {

class SpindrelPlayerController;
class SpindrelTargetCameraController;

/// Things that are out in the field, in the order of their making.
using Things = std::vector<Ref<Object>>;

class SpindrelGameManager : public arcade_template::OwnGameManager<SpindrelGameManager, variant> {
  public:
    Ref<Object> generatorManager;  // asleep until a run begins
    vec3 startPlayerPosition{0};
    // How often one comes with a food.
    float coinFrequency = 0.1f;
    float magnetFrequency = 0.1f;
    float starFrequency = 0.2f;

    Ref<SpindrelPlayerController> playerController;
    Ref<SpindrelTargetCameraController> targetCameraController;

    static inline bool isPlayerWalking = false;
    static inline Things foods;
    /// The first one hunts the creature, each later one hunts the one before it.
    static inline Things enemys;
    static inline Things trees;
    static inline Things items;
    static inline Things coins;  // stay in view when a run ends

    void PrepareGame() override;
    void CreateNewCharacter(int curChar);
    void HidePlayer();
    void ShowPlayer();
    void DestroyEnemys();

    void on_created() override;

  protected:
    void start_run() override;
    void on_game_over() override;

  private:
    Sequence make_character(int number);
    Sequence DelayStartGame();
};

}  // namespace vt::orbit
