#pragma once

#include <functional>
#include <vector>

#include "engine/scene/object.h"
#include "games/level_packs/colour_sort/liquid.h"

namespace vt::colour_sort {

/// Builds the current level, and leads to the others.
class ColorSortPuzzleLevelHandler : public Component {
  public:
    inline static int currentLevel = 0;  // from 0

    std::vector<Tubes> Levels;
    std::function<Object&(Object& parent, const Tubes&)> build;  // makes the object of a level
    std::function<Object&(Object& parent, int number, bool unlocked)> level_button;
    Ref<Object> Content;  // holds the buttons of the level list

    /// Fills the level list; each call adds all buttons.
    void ShowLevelHome();
    void SceletLevel(int i);
    void Next();
    void Restart();
    /// Hide and show the level.
    void pause() { Go->set_active(false); }
    void play() { Go->set_active(true); }

    void on_started() override;

  private:
    Ref<Object> Go;  // the current level
};

}  // namespace vt::colour_sort
