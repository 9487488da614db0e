#pragma once

#include "engine/scene/object.h"

namespace vt::brain_games {

/// The way from the first screen to the list of tasks and back.
class BrainGamesMainMenuManager : public Component {
  public:
    Ref<Object> main_menu;
    Ref<Object> task_list;

    void callGameScreen() { show_menu(false); }
    void backToMainScreen() { show_menu(true); }

  private:
    void show_menu(bool shown) const {
        main_menu->set_active(shown);
        task_list->set_active(!shown);
    }
};

}  // namespace vt::brain_games
