// How the pieces of the course are drawn.
#pragma once

#include "engine/draw/drawable.h"
#include "engine/draw/picture.h"
#include "games/arcade/twin_ball/colors.h"

namespace vt::twin_ball {

/// A glossy block with the shape of its colour.
class BlockFace : public Drawable {
  public:
    vec2 size{0};
    void show(const GameColor& look);
    /// A ring of light spreads: a ball passes.
    void ring();
    void draw(Batch& batch, const View&) override;

  private:
    GameColor look_;
    std::shared_ptr<const Picture> shape_;
    float ring_ = 1;  // how far it has spread, 0 to 1
};

/// A pale one with thorns.
class ObstacleFace : public Drawable {
  public:
    vec2 size{0};
    void draw(Batch& batch, const View&) override;
};

/// A disc with the shapes of all colours.
class SwitcherFace : public Drawable {
  public:
    void on_created() override;
    void draw(Batch& batch, const View&) override;

  private:
    std::vector<std::shared_ptr<const Picture>> shapes_;
};

/// A chequered band.
class FinishFace : public Drawable {
  public:
    vec2 size{0};
    void draw(Batch& batch, const View&) override;
};

/// The line on which the balls rest, in dashes that glide with the course.
class LineFace : public Drawable {
  public:
    Ref<Object> course;
    void draw(Batch& batch, const View& view) override;
};

}  // namespace vt::twin_ball
