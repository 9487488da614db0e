#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/motion/animator.h"
#include "engine/ui/button.h"
#include "games/action/duel/startable.h"

namespace vt::duel {

/// What the buttons of the menu do, and some of other screens.
class DuelmarkPlayerUIManager : public Component, public DuelmarkPlayerIStartable {
  public:
    Ref<Object> mainPanel;
    Ref<Object> buttons;
    Ref<Object> leavingPanel;
    Ref<Object> comingSoonPanel;
    Ref<Object> chooseDifficultyPanel;
    Ref<Object> gamemodesPanel;
    Ref<Object> statsExplainWindow;
    Ref<Object> questionMark;
    std::array<Ref<Object>, 3> difficultyButtons;  // left, middle, right
    float difficultyButtonsExpandSpeed = 5;
    float difficultyButtonsShrinkSpeed = 8;
    Ref<Animator> heroes;  // the switch "Away"

    void StartGame() override;
    void LoadLevel(const std::string& levelName);

    void LoadDifficultyMenu();
    void BackFromDifficulty();
    void ChangeDifficulty(const std::string& difficulty);

    void LoadLeavingPanel();
    void FromLeavingToMenu();
    void Exit();

    void ComingSoonActiveTrue();

    void SetGamemodesPanelActive(bool active) { gamemodesPanel->set_active(active); }
    void BackToMain() { mainPanel->set_active(true); }
    /// Shows what the numbers of a character mean, or hides it.
    void ExplainStatsWindow();

    void on_frame() override;

  private:
    /// What is shown again isn't hidden by what was asked for before.
    void show(Object& part);
    /// Until then it is still seen, but takes no presses.
    void hide_later(Object& part, float seconds);
    /// Lets a panel spring up; or lets it go, and hides it when it has gone.
    void open(Object& panel);
    void close(Object& panel);

    bool difficultyMenuOpen = false;
};

/// Which events may happen in a match, and what the zone may give.
class DuelmarkPlayerGameModesPanel : public Component {
  public:
    std::vector<Ref<Toggle>> toggles;  // in the order of the settings

    /// Every time that it opens.
    void on_enabled() override;
    void SaveStatus();
};

}  // namespace vt::duel
