#pragma once

#include "engine/ui/part.h"

namespace vt {

/// Paper that flies up from both sides of its rectangle and sails down; then its object is gone.
class Confetti : public UiPart {
  public:
    Confetti() { takes_presses = false; }

    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;
    void on_frame() override;

  private:
    float age_ = 0;
};

}  // namespace vt
