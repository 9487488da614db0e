#pragma once

#include <memory>
#include <vector>

#include "engine/draw/sprite.h"

namespace vt::space_lanes {

/// Dashes between the lanes and lights along their edge, which come by as fast as the lines.
class LaneMarks : public Drawable {
  public:
    std::shared_ptr<const Picture> beacon;

    void on_frame() override;
    void draw(Batch& batch, const View& view) override;

  private:
    float passed_ = 0;  // units
};

/// Large planets far away, which pass slowly, half hidden by the edges of the screen.
class Planets : public Component {
  public:
    std::vector<std::shared_ptr<const Picture>> pictures;

    void on_started() override;
    void on_frame() override;

  private:
    std::vector<Ref<Sprite>> planets_;
    std::size_t next_ = 0;  // the picture of the next one that comes
};

}  // namespace vt::space_lanes
