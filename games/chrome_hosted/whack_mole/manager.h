// Whack the figures: they look out of holes for a moment. Those with a face want to be hit, things don't.
#pragma once

#include <vector>

#include "hub/chrome/fgui_manager.h"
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

    /// Begins a run with the player's choices.
    void Init();
    void UpdateScore(bool isAdd);

    bool IsStartGame() const { return isStartGame; }
    const WhackMoleConfig& config() const { return config_; }
    int skin() const { return whackMole_FGUI->selectIndexs[1]; }

  private:
    void OpenLevel(int level);

    Ref<FGUIManager> whackMole_FGUI;
    WhackMoleConfig config_;
    int score = 0;
    bool isStartGame = false;
};

}  // namespace vt::whack_mole
