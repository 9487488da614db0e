#pragma once

#include "engine/scene/object.h"

namespace vt::sky_hover {

/// Pulses until the ship takes it. One that was taken is back when its segment is laid anew, but rests then.
class ZephraneCoinController : public Component {
  public:
    void on_enabled() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void show(bool shown);
    Sequence EnableMesh();
    Sequence Scaling();
    Sequence scale(vec3 from, vec3 to);

    bool taken_ = false;
};

}  // namespace vt::sky_hover
