#pragma once

#include <functional>
#include <map>
#include <memory>

#include "engine/ui/build.h"
#include "games/chrome_hosted/game_2048/board.h"
#include "games/common/swipe.h"
#include "hub/chrome/fgui_manager.h"

namespace vt::game_2048 {

/// One tile: slides, grows a level, and shows both.
class Two_Trellis : public Component {
  public:
    const char* presons = "";  // the first part of its pictures' names; empty for numbers alone

    void show(int level);
    void appear_at(Cell cell);
    void slide_to(Cell cell);
    /// Slides under the one that takes it in, and is gone.
    void vanish_at(Cell cell);
    void grow(int level);
};

/// Runs the game: turns swipes into moves and shows what they did.
class Two_GameManager : public Component {
  public:
    std::function<Two_Trellis&(Object& board)> itemPrefab;
    Ref<Object> SetParent;  // the board

    void on_started() override;
    void on_frame() override;

    /// Begins a run with the player's choices.
    void Init();

  private:
    void move(Way way);
    void show(const std::vector<Change>& changes);
    void UpdateScore();
    void EndGame();

    Ref<FGUIManager> two_FGUI;
    Board board_;
    std::map<int, Ref<Two_Trellis>> tiles_;  // by their numbers
    Swipes swipes_;
    bool isStart = false;
};

}  // namespace vt::game_2048
