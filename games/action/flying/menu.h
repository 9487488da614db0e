#pragma once

#include <string>
#include <vector>

#include "engine/ui/button.h"
#include "games/action/flying/fader.h"
#include "games/action/flying/start.h"

namespace vt::flying {

/// Shows the parts of the main menu one after the other.
class MenuFadeInController : public Component {
  public:
    Ref<Object> mainMenu;  // looked up by its name where it isn't set
    Ref<Group> playButton, controlsButton, gameLogoImage, instructionsImage;

    void on_started() override;

  private:
    Sequence show();
};

/// Hides them again on Play.
class MenuFadeOutController : public Component {
  public:
    Ref<Group> playButton, controlsButton, gameLogoImage, instructionsImage;

    virtual void FadeOut();

    void on_created() override;
};

/// Leads from a panel back to the menu that it was opened from. Lies beside the CrossFadeCanvasGroups that
/// does it.
class BackButton : public Component {
  public:
    Ref<Group> mainMenu, pauseMenu;

    virtual void Activate();

    void on_started() override;

  private:
    Ref<CrossFadeCanvasGroups> cross_fade_;
    Ref<StartLevelController> start_level_controller_;
};

struct RestartLevelButton : Component {
    virtual void Restart();
};

struct LoadSceneButton : Component {
    std::string sceneName;

    virtual void OnClick();
};

/// Switches all sound off and on.
struct SoundButton : Component {
    virtual void TurnOff();
    virtual void TurnOn();
};

/// Lets keys press the button beside it while a finger could.
class KeyButton : public Component {
  public:
    std::vector<std::string> axis;  // buttons of Controls
    std::vector<std::string> keys;

    void on_created() override { button_ = need<Button>(); }
    void on_frame() override;

  private:
    bool in_reach() const;

    Ref<Button> button_;
};

}  // namespace vt::flying
