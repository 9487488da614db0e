#pragma once

#include "engine/ui/build.h"

namespace vt::brain {

/// The way from the first screen to the list of tasks and back.
class BrainGamesMainMenuManager : public Component {
  public:
    Ref<Object> main_menu;
    Ref<Object> task_list;

    void callGameScreen() const { change(*main_menu, *task_list); }
    void backToMainScreen() const { change(*task_list, *main_menu); }

  private:
    static void change(Object& from, Object& to) {
        from.set_active(false);
        ui::open_screen(to);
    }
};

}  // namespace vt::brain
