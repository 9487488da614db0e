#pragma once

#include "games/board/drawing/draw_area.h"

namespace vt::drawing {

/// Brings the drawing nearer: two fingers, the mouse's wheel, or buttons that are held.
class DrawingAndColoring_CameraZoom : public Component {
  public:
    static constexpr vec2 cameraScope{2, 5};  // half the height that it shows, at least and at most
    static constexpr float speed = 5;         // how quickly the size is reached
    static constexpr float factor = 0.01f;    // a pixel's worth of two fingers' way

    Ref<Camera> targetCamera;
    Ref<DrawArea> sheet;

    static inline float currentOrthographicSize = 5;  // the size that it is on the way to
    static inline float initialOrthographicSize = 5;
    static inline bool isCameraZooming = false;    // two fingers are down
    static inline bool zoomStartedBefore = false;  // they were: moving begins anew
    static inline bool zoomInPress = false, zoomOutPress = false;

    static void ResetZoom() { currentOrthographicSize = initialOrthographicSize; }
    static void ZoomIn(float value);
    static void ZoomOut(float value) { ZoomIn(-value); }

    void on_started() override;
    void on_frame() override;
    void on_late_frame() override;

  private:
    void OnScreenTouches();

    float fingers_apart_ = 0;  // 0: there were no two in the last frame
};

}  // namespace vt::drawing
