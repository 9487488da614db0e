#pragma once

#include <vector>

#include "games/common/pool.h"

namespace vt::curved_track {

/// Clouds and balloons that float beside the track.
class Scenery : public Component {
  public:
    void on_started() override;
    void on_frame() override;

  private:
    void float_by(float z);

    std::vector<Pool> kinds_;
    float next_ = 40;  // how far along the track the next one floats
    float side_ = 1;
};

}  // namespace vt::curved_track
