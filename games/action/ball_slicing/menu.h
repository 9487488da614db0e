#pragma once

#include "engine/scene/holds_time.h"
#include "engine/sound/sound_source.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "games/common/singleton_component.h"

namespace vt::ball_slicing {

/// The panel that slides in for a pause, and by itself after a round.
class BallSlicingSettingsAndPauseMenu : public SingletonComponent<BallSlicingSettingsAndPauseMenu> {
  public:
    Ref<Object> tintedColorBG;  // behind the panel, while any of it shows
    Ref<Group> pauseMenu;       // the panel
    Ref<Object> open;           // the buttons that open it, and close it in a pause
    Ref<Object> close;
    Ref<Label> menuScoreField;
    Ref<Label> menuLevelField;
    Ref<SoundSource> musicASource;
    vec2 slideFromPosition{0};
    vec2 slideToPosition{0};

    /// Opens or closes it, and time stands still meanwhile. Does nothing after a round.
    void CallPauseAndMenu();
    /// Opens it after a round.
    void CallMenuOnly();
    /// Turns the music off or on.
    void MuteAudio();
    void FaderReloadLevel();
    void FaderLoadMainMenu();

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void PauseGame();
    void SetupAudio();
    void UpdateUIText();
    void MoveMenuWhenReady();
    void leave();

    Ref<Slider> musicOnOffSlider;
    Ref<HoldsTime> standstill;  // active while it pauses the game
    float step = 0;             // 0: out of view, 1: in view
    bool readyToMove = false;
    bool onlyMenuIsUp = false;
    bool theGameIsResetting = false;
};

}  // namespace vt::ball_slicing
