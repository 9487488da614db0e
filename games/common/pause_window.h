#pragma once

#include <functional>
#include <vector>

#include "engine/scene/object.h"

namespace vt {

struct PauseChoice {
    const char* name;
    const char* words;
    std::function<void()> chosen;
};

/// The pause of a game with a screen of its own: time stands still while it shows, and "继续" goes on at
/// once.
///
///     pause = add_pause_window(screen, {{"Restart", "重新开始", [this] { restart(); }},
///                                       {"Menu", "主菜单", [this] { leave(); }}});
///     pause->open();
class PauseWindow : public Component {
  public:
    std::function<void()> went_on = [] {};

    void open();
    void go_on();
};

/// Hidden at first; the choices stand below "继续", in its "Card".
PauseWindow& add_pause_window(Object& screen, std::vector<PauseChoice> choices);

}  // namespace vt
