#pragma once

#include <array>
#include <vector>

#include "engine/model/environment.h"
#include "engine/motion/animator.h"
#include "engine/sound/muffler.h"
#include "engine/sound/sound_source.h"
#include "engine/ui/build.h"
#include "games/arcade/box_tunnel/levels.h"
#include "games/common/singleton_component.h"
#include "games/common/surfaces.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::box_tunnel {

/// Runs the game in the tunnel: score and levels, pause, the end of a run and its record.
class zr_GameManager : public SingletonComponent<zr_GameManager> {
  public:
    static constexpr int run_order = -1;  // the others ask it for the mode when they are made

    float RateTimeScore = 0.25f;
    vec2 PerSecondPoints{3, 7};
    Ref<SoundSource> music;
    Ref<Muffler> mixer;
    Ref<Environment> air;
    Ref<Object> player;
    std::vector<Ref<Repeating>> LevelMats;  // the marks on the walls
    Ref<Label> LevelText;
    Ref<Label> SubLevelText;
    Ref<Label> ProgresiveScoreText;
    Ref<Slider> FilledScoreImg;
    std::array<Ref<Object>, 2> GameModeScore;  // by mode
    Ref<Animator> ScorePAnim;
    Ref<Animator> PauseAnim;
    Ref<UGUI_Settlement> Settlement;

    void on_created() override;
    void on_started() override;
    void on_frame() override;

    // What the buttons call.
    void StartGame();
    void Pause();
    void ShowLoaderboard();
    void Quit();

    void GameOver();
    zr_GameMode mode() const { return run_.mode; }
    int point() const { return run_.point; }
    void set_point(int points);
    /// For an obstacle that was passed.
    void SetProgresivePoint(int points);
    float ScrollSpeed() const { return static_cast<float>(run_.GetLevelSpeed()); }
    int CurrentLevel() const { return run_.lastLevel + 1; }
    int GetCacheScore() const { return CacheScore; }
    void ChangeQualityGame(bool low);

  private:
    void count_time();
    void show_progress() const;
    void OnSpeedLevel();
    void ShowLevelText(float hideIn);
    void SetScores();
    void open_pause_window() const;
    Sequence close_pause_window();

    Progress run_;
    int CacheScore = 0;  // of this run or the last one
    int CacheLastScore = 0;
    int PlayTimes = 0;  // since the scene was loaded
    bool isPause = false;
    bool isGameOver = true;
    vec3 player_place_{0};
};

}  // namespace vt::box_tunnel
