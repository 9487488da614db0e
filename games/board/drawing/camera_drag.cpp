#include "games/board/drawing/camera_drag.h"

#include <cmath>
#include <utility>

#include "engine/input/input.h"
#include "games/board/drawing/camera_zoom.h"
#include "games/board/drawing/ease.h"
#include "games/board/drawing/game_manager.h"

namespace vt::drawing {
namespace {

using Zoom = DrawingAndColoring_CameraZoom;

constexpr float maxSpeed = 10;      // how quickly the camera follows
constexpr float releaseFactor = 5;  // a released drag goes on by so many of its last steps

}  // namespace

void DrawingAndColoring_CameraDrag::on_started() {
    isRunning = false;
    speed = maxSpeed;
}

void DrawingAndColoring_CameraDrag::on_frame() {
    if (!DrawingAndColoring_GameManager::pointerInDrawArea) return;
    follow_right_button();
    if (isRunning && !rightClickBegan) OnSceeenTouch();
}

void DrawingAndColoring_CameraDrag::follow_right_button() {
    const Mouse& mouse = Input::mouse();
    if (mouse.right_pressed) {
        TouchBegan(mouse.position);
        rightClickBegan = true;
    } else if (rightClickBegan && !mouse.right_down) {
        TouchRelease();
    } else if (rightClickBegan) {
        TouchMoved(mouse.position);
    }
}

void DrawingAndColoring_CameraDrag::OnSceeenTouch() {
    const auto& touches = sheet->touches();
    if (touches.size() != 1 || Zoom::isCameraZooming) return;
    const Touch& finger = touches.front();
    switch (finger.phase) {
        case Touch::Phase::began:
            return TouchBegan(finger.position);
        case Touch::Phase::moved:
            // After two fingers have zoomed, the one that stays begins anew.
            if (std::exchange(Zoom::zoomStartedBefore, false)) return TouchBegan(finger.position);
            if (touchBegan) TouchMoved(finger.position);
            return;
        case Touch::Phase::still:
            return;
        case Touch::Phase::ended:
            if (touchBegan && !Zoom::zoomStartedBefore) TouchRelease();
    }
}

/// A length on the screen as the drawing shows it now.
vec2 DrawingAndColoring_CameraDrag::in_units(vec2 screen) const {
    return screen * targetCamera->view().unit_of_pixel;
}

void DrawingAndColoring_CameraDrag::TouchBegan(vec2 screen) {
    touchBegan = true;
    speed = maxSpeed;
    firstTouchPosition = currentTouchPosition = previousTouchPosition = in_units(screen);
    offset = firstTouchPosition - vec2(targetCamera->transform().position());
}

void DrawingAndColoring_CameraDrag::TouchMoved(vec2 screen) {
    previousTouchPosition = currentTouchPosition;
    currentTouchPosition = in_units(screen);
}

void DrawingAndColoring_CameraDrag::TouchRelease() {
    speed = maxSpeed * 0.5f;
    currentTouchPosition += (currentTouchPosition - previousTouchPosition) * releaseFactor;
    touchBegan = rightClickBegan = false;
}

void DrawingAndColoring_CameraDrag::on_late_frame() {
    const float nearer = std::abs(Zoom::initialOrthographicSize - Zoom::currentOrthographicSize);
    LerpToTouchPosition({nearer * targetCamera->aspect(), nearer});
}

void DrawingAndColoring_CameraDrag::LerpToTouchPosition(vec2 reach) {
    Transform& place = targetCamera->transform();
    const vec3 now = place.position();
    const float share = eased_share(speed);
    // Where the camera was at the press, moved against the finger's way.
    const vec2 aim = firstTouchPosition - (currentTouchPosition - firstTouchPosition) - offset;
    vec2 target = glm::clamp(glm::mix(vec2(now), aim, share), -reach, reach);
    for (int axis = 0; axis < 2; ++axis) {
        if (std::abs(target[axis]) < reach[axis]) continue;
        // At the edge it takes hold anew, so that the way back moves the camera at once.
        firstTouchPosition[axis] = currentTouchPosition[axis];
        offset[axis] = currentTouchPosition[axis] - target[axis];
    }
    place.set_position({target, now.z});
}

}  // namespace vt::drawing
