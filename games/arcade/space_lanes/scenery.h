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

/// Planets and the like beside the lanes, far away: they come by slowly.
class Scenery : public Component {
  public:
    std::vector<std::shared_ptr<const Picture>> pictures;

    void on_started() override;
    void on_frame() override;

  private:
    struct Thing {
        Ref<Sprite> sprite;
        float x, y;
    };
    void renew(const Thing& thing);

    std::vector<Thing> things_;
    std::size_t next_ = 0;  // the picture of the next one that comes
};

}  // namespace vt::space_lanes
