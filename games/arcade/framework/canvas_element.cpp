#include "games/arcade/framework/canvas_element.h"

#include "engine/motion/tween.h"
#include "engine/ui/part.h"

namespace vt::norrance {
namespace {

Group& group_of(Object& panel) {
    Group* group = panel.get<Group>();
    return group ? *group : panel.add<Group>();
}

}  // namespace

void Cindral_CanvasElement::Show() {
    stop("go");
    Group& group = group_of(object());
    if (!object().active_self()) group.opacity = 0;
    group.takes_presses = true;
    object().set_active(true);
    fade_to(group, 1, showTime).in_real_time();
    OnStartShowing();
}

void Cindral_CanvasElement::Hide() {
    if (!object().active_self()) return;
    stop("go");
    Group& group = group_of(object());
    group.takes_presses = false;
    OnStartHiding();
    if (hideTime <= 0) return object().set_active(false);
    fade_to(group, 0, hideTime).in_real_time();
    run(go(), "go");
}

Sequence Cindral_CanvasElement::go() {
    co_await real_seconds(hideTime);
    object().set_active(false);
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

}  // namespace vt::norrance
