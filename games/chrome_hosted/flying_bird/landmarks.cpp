/*
 * Moves the row as its base does, then gives each child the picture that belongs to the tile it
 * now stands on.
 */
#include "games/chrome_hosted/flying_bird/landmarks.h"

#include <algorithm>

#include "engine/draw/sprite.h"

namespace vt::flying_bird {

void Bird_Landmarks::on_late_frame() {
    Bird_Scenery::on_late_frame();
    for (int i = 0; i < object().child_count(); ++i) {
        // The first ones stand behind the start.
        const std::size_t number = std::max(passed() + i - 1, 0);
        // With 3 tiles passed, children 0 to 3 show pictures 2 to 5.
        object().child(i).need<Sprite>().picture = pictures[number % pictures.size()];
    }
}

}  // namespace vt::flying_bird
