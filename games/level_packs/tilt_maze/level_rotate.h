#pragma once

#include <optional>

#include "engine/physics/body2.h"

namespace vt::tilt_maze {

/// Lets the maze follow the finger around its middle, like a heavy wheel. Positions are on the screen, in
/// pixels.
class FindHoleLevelRotate : public Component {
  public:
    Ref<Object> steeringWheel;  // what turns
    Ref<Body2> rb;
    float zRot = 0;      // degrees: what the maze had when it was taken, less the finger's angle then
    float angle = 0;     // radians: the finger's around the maze
    float rotation = 0;  // degrees: the same as the maze turns
    bool move = false;

    void take(vec2 pointer);
    void RotateWheel(vec2 pointer);

    void on_started() override { rb = need<Body2>(); }
    void on_fixed_step() override;

  private:
    float angle_of(vec2 pointer) const;
    /// A click for each tooth of the wheel.
    void click(float degrees);

    float since_click_ = 0;  // degrees
    float quiet_ = 0;        // seconds
};

/// The part that is pressed and dragged on to turn the wheel.
class Steering : public Component {
  public:
    Ref<FindHoleLevelRotate> wheel;
    Ref<Object> grip;  // shows on the rim where the finger has it

    void on_pointer_down(const PointerEvent& event) override;
    void on_drag(const PointerEvent& event) override;
    void on_pointer_up(const PointerEvent& event) override;
    void on_frame() override;

  private:
    void take(const PointerEvent& event);

    std::optional<int> finger_;  // the one that steers: the last that was put down
    vec2 place_{0};
};

}  // namespace vt::tilt_maze
