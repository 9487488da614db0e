#pragma once

#include <vector>

#include "engine/motion/animator.h"
#include "engine/ui/build.h"

namespace vt::box_tunnel {

/// The screens around a run, its numbers, and the options in the pause window.
class zr_UIManager : public Component {
  public:
    Ref<Label> ScoreText;
    Ref<Object> ScoreBox;  // holds it
    Ref<Label> LastScoreText;
    Ref<Label> BestScoreText;
    Ref<Label> GameOverScoreText;
    Ref<Label> InstructionText;
    Ref<RoundBox> InstructionGround;
    Ref<Label> LevelGameOverText;
    Ref<Label> QualityText;
    Ref<Label> AudioEnableText;
    Ref<Slider> VolumeSlider;
    Ref<Animator> MenuAnim;   // the screen after a run
    Ref<Animator> BeginAnim;  // the one before
    Ref<Animator> NewHighScoreAnim;
    Ref<Animator> PointScoreAnim;
    Ref<Animator> PMWindows;
    Ref<Object> NewHighScoreBox;
    Ref<Object> ScoreUI;  // the progress bar
    Ref<Object> PauseButton;
    std::vector<Ref<Object>> PauseWindows;

    void on_created() override;
    void on_started() override;

    // What the buttons call.
    void OnPlayAgain();
    void ChangePauseWindow(int id);
    void SetQuality();
    void SetAudioEnable();
    void SetVolume(float v);

  private:
    void SetupScore();
    void OnStartPlay();
    void OnFailGame();
    void show_options();
    Sequence hide_later(Ref<Object> screen);
    Sequence WaitForShowGOUI();
    Sequence show_new_best();
    Sequence WaitActiveInArray(int id);

    bool quality = false;  // low
    bool audioEnable = true;
};

/// Counts points that follow quickly upon each other.
class zr_StreakManager : public Component {
  public:
    float TimeToCombo = 0.5f;
    float TimeToHide = 0.5f;
    Ref<Label> ComboText;
    Ref<Animator> Anim;

    void on_created() override;

  private:
    void OnPoint();

    double time = 0;  // until then the next point counts
    int Combo = 0;
};

}  // namespace vt::box_tunnel
