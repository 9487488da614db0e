#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/sprite.h"
#include "games/board/gobang/gobang_patterns.h"

namespace vt::gobang {

/// Shows where a finger that is still down will place its stone: the stone, faint, with lines to the board's
/// edges, and where cells are smaller than a fingertip the same enlarged beside the finger.
class GobangAim : public Component {
  public:
    std::shared_ptr<const Picture> stones[2];  // black, white

    void on_started() override;
    void show(Cell cell, ChessType colour, vec2 finger);
    void hide();

  private:
    void come();
    void add_glass();
    void place_glass(vec2 finger);

    Cell cell_;
    Ref<Sprite> stone_;
    Ref<Object> lines_[2];
    Ref<Object> glass_;
    Ref<Camera> view_;  // draws what the glass shows
};

}  // namespace vt::gobang
