#pragma once

#include <vector>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"

namespace vt::colour_sort {

/// The counter along the lower edge of the screen, with fruit at its ends. Fits the camera to the row of
/// tubes on it and to the room above in which they pour.
class Counter : public Component {
  public:
    static constexpr float height = 204;  // in units of the canvas: room for its buttons
    static constexpr float margin = 26;   // below them

    Ref<Camera> camera;
    Ref<Object> canvas;
    float row = 0;  // from the first tube's middle to the last one's

    /// Where nothing lies over it.
    void show_fruit(bool shown);

    void on_started() override;
    void on_frame() override;

  private:
    void fit();
    void set_out_fruit(float left, float right);

    vec2 fitted_{0};  // to a screen of that size
    Ref<Sprite> wood_;
    Ref<Object> fruit_;  // holds the pictures
    std::vector<Ref<Sprite>> pieces_;
};

}  // namespace vt::colour_sort
