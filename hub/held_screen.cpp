#include "hub/held_screen.h"

#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "engine/ui/panel_package.h"
#include "hub/chrome_hosted/fgui_base.h"

namespace vt {
namespace {

constexpr int over_all = 10000;  // the order of its canvas

}  // namespace

void HeldScreen::hold(bool held) {
    held_ = held;
    show();
}

void HeldScreen::show() {
    const bool shows = held_ && Time::own_scale() == 0 && !first_of<UIPanel>();
    if (shows == (panel_ && panel_->active())) return;
    if (shows) {
        panel_ = ui::canvas("HeldScreen", over_all, &object());
        PanelPackage::make("PanelPause", *panel_);
        panel_->need<Canvas>().lay_out();  // it covers the game before the next press
    } else {
        panel_->set_active(false);  // at once: the next press is the game's
        destroy(*panel_);
    }
}

}  // namespace vt
