/*
 * Lets a fixed set of sprites pass as an endless row of landmarks that moves past the view at
 * `pace` times the camera's speed. In each late frame it finds the landmark nearest to the view's
 * middle and places the whole set around it, so nothing has to be created on the way.
 */
#include "games/chrome_hosted/flying_bird/flying_bird_landmarks.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/scene/object.h"
#include "games/chrome_hosted/flying_bird/flying_bird_rules.h"

namespace vt::flying_bird {

void Bird_Landmarks::on_started() {
    camera_ = Camera::main()->object();
    for (const auto& child : object().children()) standing_.emplace_back(child->need<Sprite>());
}

void Bird_Landmarks::on_late_frame() {
    const vec3 eye = camera_->transform().position();
    // With a pace of 0.5 and a distance of 10, an eye at 40 gives place 2, which is then set at 20
    // + 20 = 40, right in the middle.
    const int nearest = static_cast<int>(std::lround(eye.x * pace / distance));
    const int count = static_cast<int>(standing_.size());
    for (int place = nearest - count / 2; place < nearest - count / 2 + count; ++place) {
        // The first ones stand behind the start.
        const std::size_t number = std::max(place, 0);
        // The remainder of a negative place is negative, so `count` is added: with 5 sprites,
        // place -1 uses sprite 4. A place keeps its sprite while it is in the row.
        Sprite& sprite = *standing_[(place % count + count) % count];
        sprite.picture = pictures[number % pictures.size()];
        const float rise = (eye.y - camera_middle) * (1 - pace) * 0.5f;
        sprite.transform().set_position(
            {eye.x * (1 - pace) + distance * static_cast<float>(place), height + rise, 0});
    }
}

}  // namespace vt::flying_bird
