#pragma once

#include "engine/scene/object.h"

namespace vt::flying_bird {

/// A strip of land without an end that glides past the slower, the further away it lies.
class Bird_Scenery : public Component {
  public:
    static constexpr int run_order = 2;  // after the camera

    float tile = 12;   // after this length it repeats
    float pace = 1;    // 1: fixed to the world; 0: to the camera
    float height = 0;  // of its middle while the camera is at its own middle

    void on_started() override;
    void on_late_frame() override;

  protected:
    /// So many tiles have gone by.
    int passed() const;

  private:
    Ref<Object> camera_;
};

}  // namespace vt::flying_bird
