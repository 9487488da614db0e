/*
 * Tests a press against a part grown by a small margin on every side; a press inside the part
 * counts as well.
 */
#include "games/common/near_miss.h"

#include <algorithm>

#include "engine/draw/millimetres.h"
#include "engine/input/input.h"
#include "engine/ui/canvas.h"

namespace vt {

bool barely_missed(const Object& part) {
    constexpr float millimetres = 2.5f;
    constexpr float largest = 0.35f;  // as a share of the part
    const Canvas& canvas = *part.get_in_parents<Canvas>();
    const Rect& place = part.need<Rect>();
    const vec2 finger = Input::pointer().position;
    const vec2 pressed = canvas.point_on(place, finger);
    // The same point 2.5 mm to the right, converted too, so that the margin comes out in the
    // part's own units.
    const vec2 aside = canvas.point_on(place, finger + vec2(millimetres * pixels_a_millimetre(), 0));
    // Distance beyond the edge on each axis, negative inside: 60 from the centre of a part 100
    // wide gives 10.
    const vec2 off = glm::abs(pressed - place.centre()) - place.size() / 2.0f;
    return std::max(off.x, off.y) < std::min(aside.x - pressed.x, largest * place.size().x);
}

}  // namespace vt
