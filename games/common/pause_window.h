#pragma once

#include <functional>
#include <vector>

#include "games/common/resume_countdown.h"

namespace vt {

struct PauseChoice {
    const char* name;
    const char* words;
    std::function<void()> chosen;
};

/// The pause of a game with a screen of its own: time stands still while it shows. "继续" goes on at once, or
/// after a countdown in which thumbs find their buttons.
///
///     pause = add_pause_window(screen, {{"Restart", "重新开始", [this] { restart(); }},
///                                       {"Menu", "主菜单", [this] { leave(); }}});
///     pause->open();  // also in on_application_pause
class PauseWindow : public Component {
  public:
    bool counts_down = false;  // after the host's pause, too
    std::function<void()> went_on = [] {};

    void open();
    void go_on();

  private:
    friend PauseWindow& add_pause_window(Object& screen, std::vector<PauseChoice> choices);

    Ref<ResumeCountdown> countdown_;
};

/// Hidden at first; the choices stand below "继续", in its "Card".
PauseWindow& add_pause_window(Object& screen, std::vector<PauseChoice> choices);

}  // namespace vt
