#pragma once

#include <functional>
#include <vector>

#include "engine/ui/build.h"
#include "games/common/countdown.h"
#include "games/panel_hosted/finding_fault/finding_fault_scenes.h"
#include "hub/panel_hosted/ugui_game_base.h"
#include "hub/panel_hosted/ugui_main_base.h"
#include "hub/panel_hosted/ugui_settlement.h"

namespace vt::finding_fault {

class FindingFaultManager;

/// The current pair of pictures.
class FindingFaultItem : public Component {
  public:
    Ref<FindingFaultManager> Manager;
    int Index = difference_count;                 // to be found
    int id = 0;                                   // found
    std::vector<std::vector<Ref<Object>>> marks;  // of each difference, hidden until it is found

    /// One of the differences was tapped: its marks light up in both pictures.
    void ChooseTrue(const std::vector<Ref<Object>>& marks);
    void ChooseFalse(const PointerEvent& event);
    /// Shows those that were not found.
    void reveal();
};

/// Runs the game.
class FindingFaultManager : public Component {
  public:
    /// Makes the pair of that number below a parent.
    std::function<FindingFaultItem&(Object& parent, int number, FindingFaultManager& manager)> make_pair;
    Ref<Object> BG;       // holds the pictures
    Ref<Object> False;    // the cross of a wrong tap
    Ref<Object> success;  // the badge of a solved pair
    Ref<UGUI_GameBase> gameBase;
    Ref<UGUI_MainBase> mainBase;
    Ref<UGUI_Settlement> settlement;

    void on_started() override;
    void on_frame() override;

    void StartGame();
    void NetLevel();
    /// A tap beside the differences, there on the screen.
    void FalseAnim(vec2 screen);
    void show_left(int differences);
    bool running() const { return IsGame; }

  private:
    void show_pair();
    /// Opens all that the pairs may show, the first pair's before, so that it is read while nothing else is
    /// to do and no pair appears with a halt.
    void open_pictures() const;
    void GameOver();

    std::vector<int> LevelPrefabs;  // the numbers of the pairs, in this run's order
    Ref<FindingFaultItem> Go;
    std::size_t CurIevle = 0;
    Countdown Timer;
    bool IsGame = false;
    bool IDOScale = false;  // the cross shows
};

}  // namespace vt::finding_fault
