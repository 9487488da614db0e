/*
 * Fades panels in and out through their Group's opacity, in real time, and deactivates a panel
 * only once its fade out has ended. The manager subscribes the panels on its own creation, since
 * they may still be inactive then.
 */
#include "games/arcade/framework/canvas_element.h"

#include "engine/motion/tween.h"
#include "engine/ui/part.h"

namespace vt::drift_car {

void Cindral_CanvasElement::Show() {
    Group& group = need<Group>();
    // A panel called back while it is still fading out goes on from its present opacity instead of
    // jumping to 0.
    if (!object().active_self()) group.opacity = 0;
    group.takes_presses = true;
    object().set_active(true);
    fade_to(group, 1, showTime).in_real_time();
    OnStartShowing();
}

void Cindral_CanvasElement::Hide() {
    if (!object().active_self()) return;
    Group& group = need<Group>();
    group.takes_presses = false;
    OnStartHiding();
    fade_to(group, 0, hideTime).in_real_time().then([this] { object().set_active(false); });
}

void Cindral_CanvasManager::on_created() {
    for (Cindral_CanvasElement* panel : object().all_in_children<Cindral_CanvasElement>(true))
        panel->Subscribe();
}

void AnimateScaleShow(Object& button, float delay, float showTime) {
    UiPart& image = button.need<UiPart>();
    image.takes_presses = false;
    button.transform().set_local_scale(0);
    scale_to(button, 1, showTime).delay(delay).ease(ease::out_back).in_real_time().then([&image] {
        image.takes_presses = true;
    });
}

}  // namespace vt::drift_car
