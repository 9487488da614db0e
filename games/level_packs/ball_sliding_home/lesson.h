#pragma once

#include "games/level_packs/ball_sliding_home/ball_board.h"

#include "engine/scene/object.h"

namespace vt::ball_sliding_home {

/// Shows the next move of the first level of a mode: a hand on the tile, and a few words below the tray.
class Lesson : public Component {
  public:
    /// Nothing while the player goes a way of their own.
    void show(const Board& board);

    void on_frame() override;

  private:
    void point_at(Move move);

    Board shown_;
    Ref<Object> hand_;
    Ref<Object> words_;
    Move move_;
    float wait_ = 0;  // until the hand comes; below 0: nothing is to be shown
};

}  // namespace vt::ball_sliding_home
