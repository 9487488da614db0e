#pragma once

#include "engine/draw/drawable.h"
#include "engine/draw/strip.h"
#include "engine/scene/random.h"

namespace vt::fishing {

/// A picture that moves as things do in the water: its left end is still, the right one swings up and down.
class Rippling : public Drawable {
  public:
    std::shared_ptr<const Picture> picture;
    float width = 1;
    vec2 pivot{0.5f};
    float swing = 0.08f;  // how far the right end goes, as a share of the width
    float pace = 9;       // radians a second
    float phase = Random::real(0, 6.28f);

    void draw(Batch& batch, const View& view) override;
};

/// A light line with small waves, as wide as the view.
class Surface : public Drawable {
  public:
    void draw(Batch& batch, const View& view) override;

  private:
    Strip strip_;
};

/// A bubble: rises and fades.
class FishingGlobe : public Component {
  public:
    void on_started() override;
    void on_frame() override;

  private:
    float Speed = 0;
    float Col = 1;
};

/// What is left of an eaten fish: sinks and turns.
class FishingBone : public Component {
  public:
    void on_started() override;
    void on_frame() override;

  private:
    float turning_ = 0;  // degrees a second
};

}  // namespace vt::fishing
