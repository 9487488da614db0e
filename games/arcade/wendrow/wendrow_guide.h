#pragma once

#include "engine/scene/object.h"

namespace vt::wendrow {

/// Shows beginners their first balls: an arrow above the one to take, and a hand that swipes to its lane.
class Guide : public Component {
  public:
    static constexpr int run_order = 2;  // after the camera

    Ref<Object> canvas;

    void on_started() override;
    void on_late_frame() override;

  private:
    Object* next_ball() const;
    void point_at(const Object& ball);
    void show_swipe(float way);

    Ref<Object> arrow_;
    Ref<Object> hand_;
    float shown_way_ = 0;  // to the right, to the left, or 0: none
};

}  // namespace vt::wendrow
