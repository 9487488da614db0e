#pragma once

#include <vector>

#include "engine/model/paint.h"
#include "games/arcade/sky_hover/services.h"
#include "games/common/event.h"
#include "games/common/of_this_run.h"
#include "games/common/pool.h"

namespace vt::sky_hover {

enum class ZephraneGameState { Prepare, Playing, GameOver };

/// What the track looks like for a while: its ground, and its segments in the order in which they are laid,
/// again and again.
struct ZephraneEnvironmentPath {
    Color groundColor;
    std::vector<Pool> listPath;
};

/// Owns the run: its state, its score, and the track, which is laid on ahead of the ship segment by segment.
class ZephraneGameManager
    : public arcade_template::Manager<ZephraneGameManager, arcade_template::InstanceRule::replace_older> {
  public:
    static inline Event<ZephraneGameState> GameStateChanged;
    /// From the first game over on, every start begins at once, until the host begins another run: nobody
    /// steers yet then.
    static inline OfThisRun<bool> isRestart;

    int firstPathNumer = 4;  // segments that are laid before the start
    int distanceToUpdateEnvironment = 500;
    float groundColorLerpTime = 10;
    PaintPtr groundMaterial;
    Pool::Make coinExplodeTemplate;
    std::vector<Ref<Object>> firstPaths;  // the track begins after the last one
    std::vector<ZephraneEnvironmentPath> listEnvironmentPath;

    ZephraneGameState GameState() const { return gameState; }

    /// Begins a run, or goes on with one that has ended.
    void PlayingGame();
    void GameOver();
    void LoadScene(const char* sceneName, float delay) { run(LoadingScene(sceneName, delay)); }

    void CreateNextEnvironmentPath();
    void CreateCoinExplode(vec3 position);

    void on_started() override;

  private:
    void set_state(ZephraneGameState state);
    ZephraneEnvironmentPath& environment() {
        return listEnvironmentPath[static_cast<std::size_t>(environmentIndex)];
    }
    Object& GetPath();

    Sequence PlayBackgroundMusic(float delay);
    Sequence PauseBackgroundMusic(float delay);
    Sequence WaitAndDestroyFirstPaths();
    Sequence CountScore();
    Sequence LoadingScene(const char* sceneName, float delay);
    Sequence PlayCoinExplode(Ref<Object> coin_explode);

    ZephraneGameState gameState = ZephraneGameState::GameOver;
    Pool listCoinExplode;
    Ref<Object> currentPath;  // the far end of the track
    int environmentIndex = 0;
    int previousEnvironmentIndex = 0;  // that of the last segment
    int pathTemplateIndex = -1;
};

}  // namespace vt::sky_hover
