/*
 * Fades five shared paints towards a set of colours. ChangeColors starts a fade for each paint
 * towards the set drawn beforehand, then draws the index for the next call.
 */
#include "games/board/towers/colors.h"

#include <algorithm>

#include "engine/scene/random.h"
#include "engine/scene/time.h"

namespace vt::towers {

void TowersColorManager::on_started() {
    colorIndex = next_index();
    ChangeColors();
}

int TowersColorManager::next_index() const {
    // The upper bound is itself excluded: seven sets give range(0, 6), so an index from 0 to 5.
    return Random::range(0, static_cast<int>(colorSets.size()) - 1);
}

void TowersColorManager::ChangeColors() {
    const TowersColorList& set = colorSets[static_cast<std::size_t>(colorIndex)];
    run(ChangeColor(ground1Mat, ground1Mat->color(), set.Ground1, 1));
    run(ChangeColor(ground2Mat, ground2Mat->color(), set.Ground2, 1));
    run(ChangeColor(obstacleMat, obstacleMat->color(), set.Obstacle, 1));
    run(ChangeColor(backgroundMainMat, backgroundMainMat->color(), set.backgroundMain, 1));
    run(ChangeColor(backgroundSubMat, backgroundSubMat->color(), set.backgroundSub, 1));
    colorIndex = next_index();
}

Sequence TowersColorManager::ChangeColor(PaintPtr mat, Color startColor, Color endColor, int alpha) {
    for (float t = 0; t < 1;) {
        // The clamp makes the last pass use exactly 1, so the paint ends on endColor without
        // overshooting.
        t = std::min(t + Time::step(), 1.0f);
        const float opacity = 1 + (static_cast<float>(alpha) - 1) * t;
        mat->set_color(Color::lerp(startColor, endColor, t).with_alpha(opacity));
        co_await next_frame();
    }
}

}  // namespace vt::towers
