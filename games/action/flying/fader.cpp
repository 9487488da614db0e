/*
 * Fades panels in and out, alone or one against the other.
 */
#include "games/action/flying/fader.h"

#include "engine/motion/tween.h"

namespace vt::flying {

void Fader::FadeAlpha(Group& group, bool fadeIn, float speed, std::function<void()> onComplete) {
    // A panel that is not active gets no fade, and its `onComplete` is not called.
    if (!group.object().active()) return;
    const float goal = fadeIn ? 1 : 0;
    // Only the way still to go takes time: from 0.25 to 1 at speed 1 it is 0.75 seconds.
    Tween fade = fade_to(group, goal, std::abs(goal - group.opacity) / speed).in_real_time();
    if (onComplete) fade.then(std::move(onComplete));
}

void CrossFadeCanvasGroups::Activate() {
    // Comes first, as FadeAlpha() passes over an inactive panel.
    toGroup->object().set_active(true);
    toGroup->opacity = 0;
    toGroup->takes_presses = true;
    fromGroup->takes_presses = false;
    Fader::FadeAlpha(*fromGroup, false, speed, [from = fromGroup] { from->object().set_active(false); });
    Fader::FadeAlpha(*toGroup, true, speed);
}

}  // namespace vt::flying
