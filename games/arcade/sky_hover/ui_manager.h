#pragma once

#include <vector>

#include "engine/model/model.h"
#include "engine/motion/animator.h"
#include "engine/ui/build.h"
#include "games/arcade_template/template/manager.h"

namespace vt::sky_hover {

/// The title, which comes back with the best distance when a run has ended, and what is shown in flight.
class ZephraneUIManager
    : public arcade_template::Manager<ZephraneUIManager, arcade_template::InstanceRule::replace_older> {
  public:
    Ref<Model> Material;            // the marks on the ground
    std::vector<MeshPtr> Textures;  // among which the start buttons choose

    Ref<Object> gameplayUI;
    Ref<Label> coinsTxt, distanceTxt, speedTxt;
    Ref<Object> gameOverUI;
    Ref<Object> result, title;  // hold the best distance, and the name of the game
    Ref<Label> bestScoreTxt;
    Ref<Object> soundOnBtn, soundOffBtn, musicOnBtn, musicOffBtn;
    Ref<Animator> servicesAnim, settingAnim;

    /// Slow, medium or fast: 0 to 2.
    void PlayBtn(int index);
    void RestartBtn(float delay);
    void CharacterBtn();
    void SettingBtn();
    void BackBtn();
    void ToggleSound();
    void ToggleMusic();
    void PlayButtonSound();

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void show_playing();
    void ShowGameOverUI();
    void UpdateMusicButtons();
    void UpdateMuteButtons();

    int indexConut = 0;  // ends of runs in this scene
};

/// Builds both screens.
void add_screens(ZephraneUIManager& screens);

}  // namespace vt::sky_hover
