#pragma once

#include <vector>

#include "engine/ui/label.h"
#include "games/common/pause_window.h"
#include "games/common/singleton_component.h"

namespace vt::penguin {

/// The hearts, stars and bullets of a run; and the hearts run out.
class PA_Menu_UI : public Component {
  public:
    Ref<Label> bullets, stars;
    Ref<Object> tutorial;
    std::vector<Ref<Object>> hearts;
    float reduceHeartTime = 3;

    void on_started() override;
    void on_frame() override;

  private:
    Sequence ReduceHeart(float time);
    void lose_heart();
    void CheckHeart();
};

/// A level's panels, and the ways out of it.
class PA_MenuManager : public SingletonComponent<PA_MenuManager> {
  public:
    Ref<Object> UI, Controller;
    Ref<Object> LevelComplete, Loading;
    Ref<PauseWindow> GamePause;

    void Pause();
    void Restart();
    void MainMenu();
    void NextLevel();
    /// In a second.
    void ShowLevelComplete();

    void on_created() override;

  private:
    Sequence ShowMenu(float time, Ref<Object> Menu);
    void leave_for(const std::string& scene);
};

/// Counts the points of a run that was won.
class PA_Menu_Complete : public Component {
  public:
    Ref<Object> Menu, Restart, Next;
    std::vector<Ref<Object>> Stars;
    Ref<Label> Score, Best;

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void count_on();
    void show_stars();
    void finish();

    int scoreRunning = 0;  // points in 1/60 s
    float due_ = 0;        // steps of the count
    int score = 0;
    bool finishCounting = false;
};

/// The level that follows a level's scene; the menu after the last of a world.
std::string scene_after(const std::string& scene);

inline constexpr const char* menu_scene_name = "VedivovAvurazereMenu";

}  // namespace vt::penguin
