/*
 * Feeds the same points to two lines, fades both together and destroys their object once
 * lineRenderer has faded.
 */
#include "games/arcade_template/follow/jump_line.h"

#include "engine/motion/tween.h"

namespace vt::follow {

void TK_JumpLineController::AddPosition(vec3 worldPos) {
    edge->points.push_back(worldPos);
    lineRenderer->points.push_back(worldPos);
}

void TK_JumpLineController::FadeOut() {
    fade_to(*edge, 0, fadeOutDuration);
    fade_to(*lineRenderer, 0, fadeOutDuration).then([this] { destroy(object()); });
}

}  // namespace vt::follow
