#pragma once

#include "games/board/drawing/draw_area.h"

namespace vt::drawing {

/// Moves the drawing under the camera, as far as it is larger than the sheet: with the hand tool, or with the
/// mouse's right button.
class DrawingAndColoring_CameraDrag : public Component {
  public:
    Ref<Camera> targetCamera;
    Ref<DrawArea> sheet;

    static inline bool isRunning = false;  // a finger moves it

    void on_started() override;
    void on_frame() override;
    void on_late_frame() override;

  private:
    void OnSceeenTouch();
    void follow_right_button();
    void TouchBegan(vec2 screen);
    void TouchMoved(vec2 screen);
    void TouchRelease();
    void LerpToTouchPosition(vec2 reach);
    vec2 in_units(vec2 screen) const;

    vec2 currentTouchPosition{0}, previousTouchPosition{0}, firstTouchPosition{0};
    vec2 offset{0};  // from the camera to the finger, at the press
    float speed = 0;
    bool touchBegan = false, rightClickBegan = false;
};

}  // namespace vt::drawing
