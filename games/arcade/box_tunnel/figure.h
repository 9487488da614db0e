#pragma once

#include "engine/draw/particles.h"
#include "engine/model/paint.h"
#include "engine/scene/object.h"

namespace vt::box_tunnel {

/// What the player looks like: a box with bright edges and a face, "Figure/Body" below its object.
Object& make_figure(Object& player, const PaintPtr& box, const PaintPtr& edges);

/// Turns the figure with its feet to the wall that it rides on, and leans it into its way.
class RollsWithWall : public Component {
  public:
    void on_late_frame() override;

  private:
    float roll_ = 0;
    float roll_speed_ = 0;
    float lean_ = 0;
};

/// Turns about the way through the tunnel.
class zr_AutoRotate : public Component {
  public:
    float Speed = 10;  // degrees a second
    void on_enabled() override { run(turn()); }

  private:
    Sequence turn();
};

/// A burst whenever it is switched on.
class Sparks : public Particles {
  public:
    void on_enabled() override {
        Particles::on_enabled();
        burst(24);
    }
};

}  // namespace vt::box_tunnel
