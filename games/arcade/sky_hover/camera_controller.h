#pragma once

#include "engine/scene/object.h"

namespace vt::sky_hover {

/// Follows the ship softly, so that it falls back at speed, and rolls with it.
class ZephraneCameraController : public Component {
  public:
    static constexpr int run_order = 1;  // after the ship

    float smoothTime = 0.2f;
    Ref<Object> lens;  // looks up at the pattern while the run rests

    void on_started() override;
    void on_late_frame() override;

  private:
    void turn_lens(bool flies);

    vec3 velocity{0};
    float originalZDistance = 0;
    float lens_up_ = 1;  // from 0 to 1
};

}  // namespace vt::sky_hover
