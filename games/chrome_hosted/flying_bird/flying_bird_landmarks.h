#pragma once

#include <memory>
#include <vector>

#include "engine/draw/sprite.h"

namespace vt::flying_bird {

/// Large things that stand behind the nearer hills, another one each time.
class Bird_Landmarks : public Component {
  public:
    static constexpr int run_order = 2;    // after the camera
    static constexpr float distance = 12;  // on the strip of the nearer hills
    static constexpr float pace = 0.5f;    // that strip's

    std::vector<std::shared_ptr<const Picture>> pictures;  // in their order on the way
    float height = 0;                                      // of their middle

    void on_started() override;
    void on_late_frame() override;

  private:
    Ref<Object> camera_;
    std::vector<Ref<Sprite>> standing_;  // as many as are in view
};

}  // namespace vt::flying_bird
