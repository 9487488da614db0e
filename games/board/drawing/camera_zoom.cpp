/*
 * Keeps a wanted camera size, which fingers, wheel and held buttons change, and lets the camera
 * glide towards it late in each frame. The wanted size is static, so ZoomIn and ResetZoom work
 * without an instance. A smaller size brings the drawing nearer.
 */
#include "games/board/drawing/camera_zoom.h"

#include <algorithm>

#include "engine/input/input.h"
#include "engine/scene/time.h"
#include "games/board/drawing/ease.h"
#include "games/board/drawing/game_manager.h"

namespace vt::drawing {
namespace {

constexpr float wheel_speed = 1200, button_speed = 500;

}  // namespace

void DrawingAndColoring_CameraZoom::on_started() {
    zoomInPress = zoomOutPress = zoomStartedBefore = isCameraZooming = false;
    currentOrthographicSize = initialOrthographicSize = targetCamera->size;
}

void DrawingAndColoring_CameraZoom::on_frame() {
    if (!DrawingAndColoring_GameManager::pointerInDrawArea) return;
    OnScreenTouches();
    const float wheel = Input::mouse().wheel;
    if (wheel != 0) ZoomIn(wheel > 0 ? wheel_speed : -wheel_speed);
}

void DrawingAndColoring_CameraZoom::OnScreenTouches() {
    const auto& touches = sheet->touches();
    isCameraZooming = touches.size() >= 2;
    if (!isCameraZooming) {
        // Forgetting the distance lets the next pair only record its own first, so the size does
        // not jump.
        fingers_apart_ = 0;
        return;
    }
    zoomStartedBefore = true;
    const float apart = glm::distance(touches[0].position, touches[1].position);
    // Fingers that move 100 pixels further apart lower the size by 1.
    if (fingers_apart_ > 0) currentOrthographicSize += (fingers_apart_ - apart) * factor;
    fingers_apart_ = apart;
}

void DrawingAndColoring_CameraZoom::ZoomIn(float value) {
    currentOrthographicSize -= factor * value * Time::step();
}

void DrawingAndColoring_CameraZoom::on_late_frame() {
    currentOrthographicSize = std::clamp(currentOrthographicSize, cameraScope.x, cameraScope.y);
    const float share = eased_share(speed);
    targetCamera->size += (currentOrthographicSize - targetCamera->size) * share;
    // A held button changes the size by 5 a second (500 * 0.01); the clamp above catches any
    // excess in the next frame.
    if (zoomInPress)
        ZoomIn(button_speed);
    else if (zoomOutPress)
        ZoomOut(button_speed);
}

}  // namespace vt::drawing
