#pragma once

#include <array>

#include "hub/chrome/ugui_settlement.h"

namespace vt::fishing {

/// Holds the game's state, and brings what comes into the water. Its sounds are its children.
class FishingManage : public Component {
  public:
    std::array<Ref<Object>, 3> Black;  // the black fish, in the order in which they join
    Ref<UGUI_Settlement> settlement;
    bool Startgame = false;
    int Score = 0;  // fish brought to the boat

    void on_started() override;

    void begin();
    void add_point();
    /// A new fish swims in from one side.
    void Supply();
    /// Bubbles rise from the ground.
    void Globe();
    /// The time is over: shows the result a moment later.
    void Endgame();

    /// Plays the sound of that name, unless the player has switched all of them off.
    void play(const char* name);

  private:
    void store_best();

    int BestScore = 0;
    int Sound = 0;  // 0 is on
};

}  // namespace vt::fishing
