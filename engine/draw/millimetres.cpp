/*
 * Turns millimetres into pixels by the display's dots per inch or an assumed screen height, and
 * those into world units through the main camera.
 */
#include "engine/draw/millimetres.h"

#include "engine/draw/camera.h"
#include "engine/draw/surface.h"

namespace vt {

float screen_length(float millimetres) {
    if (const float dots = Surface::dots_per_inch(); dots > 0) return millimetres * dots / 25.4f;
    const vec2 size = Surface::screen_size();
    // 2400 by 1080 pixels count as long, so 10 mm are 10 * 1080 / 67, about 161 pixels.
    return millimetres * size.y / (size.x > 1.7f * size.y ? 67.0f : 154.0f);
}

float world_length(float millimetres) {
    const Camera& camera = *Camera::main();
    return screen_length(millimetres) * 2 * camera.size / camera.screen_size().y;
}

}  // namespace vt
