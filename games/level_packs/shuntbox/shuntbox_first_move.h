#pragma once

#include "games/level_packs/shuntbox/shuntbox_game_area.h"

namespace vt::shuntbox {

/// In the very first level, a hand shows the next move for as long as no block is held.
class ShuntboxFirstMove : public Component {
  public:
    Ref<ShuntboxGameArea> gameArea;

    void on_started() override;
    void on_frame() override;

  private:
    void show_next();

    Ref<Object> hand_;
};

}  // namespace vt::shuntbox
