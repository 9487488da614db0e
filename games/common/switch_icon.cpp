/*
 * Adds a component to a button that asks `is_on` each frame and shows one of two pictures fetched
 * beforehand.
 */
#include "games/common/switch_icon.h"

#include "engine/ui/build.h"

namespace vt {
namespace {

class SwitchIcon : public Component {
  public:
    Ref<Image> icon;
    std::shared_ptr<const Picture> on, off;
    std::function<bool()> is_on;

    // An empty `is_on` would throw here, and whatever it refers to has to outlive the button.
    void on_frame() override { icon->picture = is_on() ? on : off; }
};

}  // namespace

void show_switch(Object& button, const std::string& icon, std::function<bool()> is_on) {
    button.add<SwitchIcon>([&](SwitchIcon& shown) {
        // The button needs a child "Icon" that carries an Image.
        shown.icon = button.at("Icon").need<Image>();
        shown.on = ui::icon_picture(icon);
        shown.off = ui::icon_picture(icon + "_off");
        shown.is_on = std::move(is_on);
    });
}

}  // namespace vt
