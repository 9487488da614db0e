#pragma once

#include "engine/draw/particles.h"
#include "games/level_packs/colour_sort/liquid.h"

namespace vt::colour_sort {

/// What falls from one tube into another. It starts at the lip, and its end falls after it.
class Stream : public Drawable {
  public:
    Ref<Particles> drops;  // where it hits the surface

    void begin(Liquid liquid);
    /// From the lip to the surface that it falls on.
    void follow(vec2 lip, float surface);
    void end() { ends_ = true; }

    void on_frame() override;
    void draw(Batch& batch, const View& view) override;

  private:
    Liquid liquid_ = 0;
    bool falls_ = false;
    bool ends_ = false;
    vec2 lip_{0};
    float surface_ = 0;
    float head_ = 0;  // how far both ends have fallen
    float tail_ = 0;
};

}  // namespace vt::colour_sort
