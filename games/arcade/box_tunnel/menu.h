#pragma once

#include <array>
#include <vector>

#include "engine/motion/animator.h"
#include "engine/ui/build.h"
#include "games/common/singleton_component.h"

namespace vt::box_tunnel {

/// The carousel of the menu, the choice of a mode, and the options.
class zr_MenuManager : public SingletonComponent<zr_MenuManager> {
  public:
    enum zr_MenuStates { PLAY, OPTIONS, CREDITS, INFO };

    std::vector<const char*> MenuNames;
    std::vector<Ref<Object>> Menus;  // none for PLAY
    Ref<Label> MenuNameText;
    Ref<Label> QualityText;
    Ref<Label> AudioText;
    Ref<Animator> LoadAnimator;
    Ref<Animator> ButtonSelectAnim;
    std::vector<Ref<Button>> GameModesButtons;
    Ref<Object> GameModeUI;
    Ref<Slider> VolumeSlider;
    Ref<Label> NonSelectGMText;

    void on_created() override;

    // What the buttons call.
    void ChangeMenu(bool forward);
    void LoadOption();
    void CloseMenu() { ActiveMenu(PLAY); }
    void SelectGameModeButton(const Button& pressed);
    void SelectGameMode(int id);
    void CloseSelectGM();
    void LoadScene();
    void turn_quality() { ChangeQuality(!low_quality_); }
    void turn_audio() { ChangeAudio(!audio_); }
    void Volume(float v);

  private:
    void ActiveMenu(int id);
    void ChangeQuality(bool b);
    void ChangeAudio(bool b);
    void show_name() { MenuNameText->set_text(MenuNames[static_cast<std::size_t>(CurrentMenu)]); }
    Sequence load();

    int CurrentMenu = PLAY;
    bool GMSelect = false;  // a mode was chosen during this visit
    bool low_quality_ = false;
    bool audio_ = true;
    bool loading_ = false;
};

}  // namespace vt::box_tunnel
