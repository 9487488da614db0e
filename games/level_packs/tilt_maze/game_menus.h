#pragma once

#include <vector>

#include "engine/sound/sound_source.h"
#include "games/level_packs/tilt_maze/maze.h"

namespace vt::tilt_maze {

inline constexpr float level_seconds = 31;

struct FindHoleVars {
    inline static float levelTimer = level_seconds;  // seconds left
};

/// Runs both scenes: their panels, the level that is played, and how it ends.
class FindHoleGameMenus : public Component {
  public:
    static constexpr const char* menu_scene = "FindHoleMenu";
    static constexpr const char* game_scene = "FindHoleGame";
    inline static int level = 0;  // that is played, from 0

    // In the menu's scene.
    Ref<Object> MainMenu, LevelSelectMenu;
    // In the game's.
    Ref<Object> LevelCompletedDialog, GameOverMenu, PauseMenu, PauseButton;
    Ref<Object> timer;  // the countdown
    Ref<Object> ExplosionParticle;
    std::vector<Maze> levels;

    Ref<SoundSource> buttonClickSound, ballSplatSound;
    Ref<SoundSource> audioSource;  // music

    void ShowMainMenu();
    void ShowLevelSelectMenu();
    void LoadLevel(int number);
    void Button_MusicOnClick();

    void ShowPauseMenu();
    void HidePauseMenu();
    void Reply();
    void NextLevel();
    void ExitToMainMenu();

    /// The ball is in the hole. The first outcome counts.
    void LevelCompleted();
    void GameOver();
    bool ended() const { return ended_; }

    void on_started() override;

  private:
    void create_level();
    void stop_wheel();
    void ShowLevelCompleteDialog();
    void ShowGameOverMenu();

    Ref<Object> maze_;
    bool ended_ = false;
};

/// The mazes, in their order.
std::vector<Maze> load_mazes();

}  // namespace vt::tilt_maze
