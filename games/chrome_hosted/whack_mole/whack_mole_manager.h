// Whack the figures: they look out of holes for a moment. Those with a face want to be hit, things don't.
#pragma once

#include <utility>
#include <vector>

#include "games/chrome_hosted/whack_mole/whack_mole_item.h"
#include "games/chrome_hosted/whack_mole/whack_mole_lamps.h"
#include "games/common/gesture.h"
#include "hub/chrome_hosted/fgui_manager.h"
#include "hub/singleton.h"

namespace vt::whack_mole {

/// One difficulty.
struct WhackMoleConfig {
    int Level = 0;            // in the table; the player chooses the map
    int Score = 0;            // at the start
    int PassScore = 0;        // wins
    float RandTimeRange = 0;  // the longest wait before a figure comes
    float ClickWaitTime = 0;  // so long it stays, also after a hit
};

constexpr int points = 10;

/// Runs the game.
class WhackMole_GameManager : public MonoSingleton<WhackMole_GameManager> {
  public:
    std::vector<Ref<Object>> mapObjList;  // by level

    void on_started() override;
    void on_frame() override;

    /// Begins a run with the player's choices.
    void Init();
    void UpdateScore(bool isAdd);
    /// The player's own hit goes on with the row, or ends it.
    void count_hit(bool target);
    /// Whether the next face is a golden one: once for every few in a row.
    bool take_golden() { return std::exchange(golden_due_, false); }
    /// Hammers come down on all other faces, also on those that waited: they come out at once.
    void hammer_rain(const WhackMole_Item& golden);

    /// Whether the hammer is at hand for a press. A stuck one quivers instead.
    bool take_hammer();
    /// It struck there what it shouldn't, and sticks for so many seconds: hardly any at first, and longer for
    /// those who miss more than they hit. So nobody wins by tapping without a look.
    float lose_hammer(WhackMole_Item& where);
    void free_hammer() { stuck_in_ = nullptr; }
    /// A face is to be seen in this frame.
    void end_lull() { lull_ = 0; }

    bool IsStartGame() const { return isStartGame; }
    const WhackMoleConfig& config() const { return config_; }
    int skin() const { return whackMole_FGUI->selectIndexs[1]; }

  private:
    void OpenLevel(int level);
    int first_burrows() const;
    /// Another burrow opens now and then, on the way to the goal: so a run begins calmly and ends in a rush.
    void dig();
    /// Twice on the way the ground trembles from left to right, and everybody comes out at once.
    void tremble();
    /// Shows those who hesitate whom to hit.
    void point_out();
    void fill_lull();
    void end_run();

    Ref<FGUIManager> whackMole_FGUI;
    WhackMoleConfig config_;
    std::vector<Ref<Object>> burrows_;  // of the map, in the order in which they open
    int open_ = 0;                      // so many of them are
    int score = 0;
    int gift_ = 0;  // what the run began with, until the first stroke tells
    int row_ = 0;   // faces hit without a thing between them
    int longest_row_ = 0;
    int trembles_ = 0;   // so far
    float seconds_ = 0;  // of the run
    float lull_ = 0;     // seconds without a face
    int slips_ = 0;      // misses that no hit has made up for
    Ref<WhackMole_Item> stuck_in_;
    Ref<Lamps> lamps_;
    HelpingHand hand_;  // points at a face
    Ref<WhackMole_Item> pointed_at_;
    bool golden_due_ = false;
    bool isStartGame = false;
    bool on_burrow_ = false;  // the press of this frame
};

}  // namespace vt::whack_mole
