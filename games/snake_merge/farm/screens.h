// What the farm's three screens do.
#pragma once

#include <array>
#include <string>

#include "engine/ui/build.h"
#include "games/common/of_this_run.h"
#include "games/common/pause_window.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::farm {

namespace scenes {
inline constexpr const char* title = "GV_MainMenu";
inline constexpr const char* chooser = "GV_LevelMenu";
inline constexpr const char* board = "GV_Level";
}  // namespace scenes

/// The title, which hands the last game's total to the hub's result panel.
class GV_MainMenu : public Component {
  public:
    static inline OfThisRun<int> nScore;
    Ref<UGUI_Settlement> settlement;
    Ref<Object> front;  // all else; it makes room for the result panel

    void on_started() override;
    void on_frame() override { front->set_active(!settlement->object().active_self()); }
    void OnClickbtnGC();
    void loadLevelMenu();
};

/// Chooses one of three opponents, whose land and pictures the board gets.
class GV_LevelMenu : public Component {
  public:
    static constexpr float page = 330;  // from frame to frame
    Ref<Label> lbTotalScore;
    Ref<Label> lbTotalCoin;
    Ref<Label> lbCharactorName;
    Ref<Label> lbCharactorDetail;
    std::array<Ref<Object>, 3> levelframe;
    Ref<Object> btnLeft;
    Ref<Object> btnRight;

    void on_enabled() override;
    void OnLeftPage() { turn_to(cIndex + 1); }
    void OnRightPage() { turn_to(cIndex - 1); }
    void continueLevel();
    void backMain();

  private:
    void turn_to(int index);
    void switch_page();

    int cIndex = 2;  // 1 to 3, the last opponent first
    bool switching = false;
};

/// The frame of the board's scene: its buttons, each told apart by its name.
class GV_MainScript : public Component {
  public:
    Ref<PauseWindow> pause;

    void on_started() override;
    void buttonHandler(const std::string& name);
};

}  // namespace vt::farm
