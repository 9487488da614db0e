#pragma once

#include "engine/scene/component.h"

namespace vt {

/// Drivers make a shader ready when it first draws, which takes long. Each frame in which the host has not
/// asked for a game yet draws a little of another kind, too small or too dark to be seen. Add it to a
/// camera's object, which is gone when all is done.
class FirstDraws : public Component {
  public:
    void on_frame() override;

  private:
    void draw_pattern();
    void draw_solid(float distance);

    int frame_ = 0;
};

}  // namespace vt
