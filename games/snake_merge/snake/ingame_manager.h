#pragma once

#include "games/common/event.h"
#include "games/snake_merge/snake/rules.h"

namespace vt::snake {

enum class K_V_IngameState { Ingame_Playing, Ingame_Pause, Ingame_GameOver };

/// Runs a run: its state, the tiles of the track and how much lies on them.
class K_V_IngameManager : public Component {
  public:
    static constexpr int run_order = 1;  // after the snake, which has to be whole when it begins
    static inline Ref<K_V_IngameManager> Instance;
    /// Told when the state really changes.
    static inline Event<K_V_IngameState> GameStateChanged;
    /// The landscape that was chosen last in this process.
    static inline int EnvironmentIndex = 0;

    int firstEmptyGround = 5;
    int nextNormalGround = 5;
    float firstGroundZPos = -5;
    int minCoin = 0, maxCoin = 5;
    float shieldFrequency = 0.15f;
    float magnetFrequency = 0.01f;
    float textMovingUpSpeed = 10;

    K_V_IngameState IngameState() const { return gameState; }

    void PlayingGame();
    void PauseGame();
    void UnPauseGame();
    void GameOver();
    /// Goes to a scene by way of the one that loads it, after so many seconds.
    void LoadScene(const char* scene, float delay);

    /// The next tile at the far end of the track, with its walls.
    void CreateGround(bool isCreateObjects);
    void CreateBodyPartAdder(vec3 pos);
    void CreateBlock(vec3 pos);
    void CreateObstacle(vec3 pos);
    void CreateCoinItem(vec3 pos);
    void CreateShieldItem(vec3 pos);
    void CreateMagnetItem(vec3 pos);
    /// A word that rises where a block of that kind broke.
    void CreateFadingText(vec3 pos, K_V_BlockType blockType);

    void on_created() override { Instance = this; }
    void on_started() override;

  private:
    void set_state(K_V_IngameState state);
    Sequence increase_bounds();

    K_V_IngameState gameState = K_V_IngameState::Ingame_GameOver;
    vec3 nextGroundPos{0};
    int currentBodyPartAdderNumber = 0;
    int currentBlockNumber = 0;
    int currentObstacleNumber = 0;
};

}  // namespace vt::snake
