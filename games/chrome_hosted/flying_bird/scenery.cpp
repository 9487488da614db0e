/*
 * Keeps a strip at the camera and shifts it back by less than one tile, so that its pattern seems
 * to run on for ever.
 */
#include "games/chrome_hosted/flying_bird/scenery.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "games/chrome_hosted/flying_bird/rules.h"

namespace vt::flying_bird {

void Bird_Scenery::on_started() {
    camera_ = Camera::main()->object();
}

void Bird_Scenery::on_late_frame() {
    const vec3 eye = camera_->transform().position();
    const float rise = (eye.y - camera_middle) * (1 - pace) * 0.5f;
    // With the camera at 30, a pace of 0.5 and a tile of 12 the remainder is 3 and the strip
    // stands at 27.
    transform().set_position({eye.x - std::fmod(eye.x * pace, tile), height + rise, 0});
}

int Bird_Scenery::passed() const {
    return static_cast<int>(camera_->transform().position().x * pace / tile);
}

}  // namespace vt::flying_bird
