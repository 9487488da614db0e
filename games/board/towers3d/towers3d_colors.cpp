#include "games/board/towers3d/towers3d_colors.h"

#include <algorithm>

#include "engine/scene/random.h"
#include "engine/scene/time.h"

namespace vt::towers3d {

void TowersColorManager::on_started() {
    colorIndex = next_index();
    ChangeColors();
}

int TowersColorManager::next_index() const {
    return Random::range(0, static_cast<int>(colorSets.size()) - 1);
}

void TowersColorManager::ChangeColors() {
    const TowersColorList& set = colorSets[static_cast<std::size_t>(colorIndex)];
    run(ChangeColor(ground1Mat, *ground1Mat, set.Ground1, 1));
    run(ChangeColor(ground2Mat, *ground2Mat, set.Ground2, 1));
    run(ChangeColor(obstacleMat, *obstacleMat, set.Obstacle, 1));
    run(ChangeColor(backgroundMainMat, *backgroundMainMat, set.backgroundMain, 1));
    run(ChangeColor(backgroundSubMat, *backgroundSubMat, set.backgroundSub, 1));
    colorIndex = next_index();
}

Sequence TowersColorManager::ChangeColor(Paint mat, Color startColor, Color endColor, int alpha) {
    for (float t = 0; t < 1;) {
        t = std::min(t + Time::step(), 1.0f);
        *mat = Color::lerp(startColor, endColor, t)
                   .with_alpha(1 + (static_cast<float>(alpha) - 1) * t);
        co_await next_frame();
    }
}

}  // namespace vt::towers3d
