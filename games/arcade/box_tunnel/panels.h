#pragma once

#include "engine/motion/animator.h"
#include "engine/ui/build.h"

namespace vt::box_tunnel {

inline constexpr float panel_seconds = 0.25f;

/// Lets a screen come and go by its animator's switch "show".
Animator& add_show_animation(Object& screen);
/// One that is on its way out takes no presses.
void show(Animator& screen, bool shown);

/// A panel that shows alone: what lies behind it goes meanwhile.
class ShowsAlone : public Component {
  public:
    Ref<Object> behind;

    void on_enabled() override { show_behind(false); }
    void on_disabled() override { show_behind(true); }

  private:
    void show_behind(bool shown) {
        if (behind && !behind->doomed()) behind->set_active(shown);
    }
};

/// A row with a caption and a button that says what is chosen; and one for the volume.
Label& add_option(Object& rows, const char* name, const char* caption, std::function<void()> press);
Slider& add_volume(Object& rows, std::function<void(float)> changed);

}  // namespace vt::box_tunnel
