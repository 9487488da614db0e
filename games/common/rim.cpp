/*
 * Stretches a frame picture over the whole view of the main camera, which must exist when this is
 * called.
 */
#include "games/common/rim.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/ui/build.h"

namespace vt {

void show_rim(Sprite& picture, const Rims& rims, int difficulty) {
    // A difficulty outside the list takes the nearest: -1 the first frame, 5 the last.
    show_rim(picture, rims[std::clamp<int>(difficulty, 0, std::size(rims) - 1)]);
}

void show_rim(Sprite& picture, const char* rim) {
    picture.size = Camera::main()->half_extent() * 2.0f;
    picture.picture = ui::icon_picture(rim);
}

}  // namespace vt
