#pragma once

#include <optional>

#include "engine/ui/build.h"
#include "games/arcade_template/template/reward_ui_controller.h"
#include "games/arcade_template/template/share_ui_controller.h"
#include "games/arcade_template/template/variant.h"

namespace vt::arcade_template {

/// The screens of an endless game on one canvas: title, a run's header, its result, settings and the gift.
/// This part shows them; UIManager ties them to the game.
class Screens : public Component {
  public:
    static constexpr int run_order = 10;  // after the managers and the world, before the game's own manager

    Ref<Object> mainCanvas;
    Ref<Object> characterSelectionUI;
    Ref<Object> header;
    Ref<Object> title;
    Ref<Label> score;
    Ref<Label> bestScore;
    Ref<Label> coinText;
    Ref<Object> newBestScore;
    Ref<Object> playBtn;
    Ref<Object> restartBtn;
    Ref<Object> menuButtons;
    Ref<Object> dailyRewardBtn;
    Ref<Label> dailyRewardBtnText;
    Ref<RewardUIController> rewardUI;
    Ref<Object> settingsUI;
    Ref<ShareUIController> shareUI;  // only where the picture of the run's end is shown
    Ref<Object> soundOnBtn, soundOffBtn, musicOnBtn, musicOffBtn;

    /// A row in the lower middle, with the button to restart: a game adds its own buttons there.
    Ref<Object> resultButtons;

    // What the buttons do.
    virtual void StartGame() = 0;
    virtual void RestartGame() = 0;
    virtual void GrabDailyReward() = 0;
    virtual void ToggleSound() = 0;
    virtual void ToggleMusic() = 0;
    virtual void ShowCharacterSelectionScene();
    virtual void CloseCharacterSelectionScene();
    void ShowSettingsUI();
    void HideSettingsUI();
    void ShowRewardUI(int reward);
    void ShowShareUI(std::shared_ptr<const Picture> picture);

  protected:
    /// Called when the parts that all games have are made.
    virtual void add_own_parts() {}
    /// Everything off but the canvas.
    virtual void Reset();
    virtual void ShowStartUI();
    virtual void ShowGameUI();
    virtual void ShowGameOverUI();

    /// All but the header steps back while a window lies over it.
    void step_back(bool back, float seconds = 0.2f);
    void show_values(int score, int best, int coins);
    /// The score has changed: a bump.
    void show_new_score();
    void show_new_best();
    void show_gift_button();
    /// Seconds until there is a gift; 0 or less: now. {} in the caption is that time.
    void show_gift(double wait, std::string_view countdown);
    void show_switches(bool sound_on, bool music_on);

  private:
    friend void build_screens(Screens& screens, const Variant& variant, Object* parent);

    Ref<Object> front_;  // all but the windows
    Ref<Object> how_to_play_;
    Ref<Object> result_;  // the plate below the score
    int shown_score_ = -1, shown_best_ = -1, shown_coins_ = -1;
    std::optional<int> gift_seconds_;  // as its button shows them; -1 when the gift is there
};

/// Makes the parts. The title and what to do come from the scene's list.
void build_screens(Screens& screens, const Variant& variant, Object* parent);

}  // namespace vt::arcade_template
