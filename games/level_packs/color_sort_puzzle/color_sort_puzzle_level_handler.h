#pragma once

#include <functional>
#include <vector>

#include "engine/scene/object.h"
#include "games/level_packs/color_sort_puzzle/liquid.h"

namespace vt::color_sort {

/// Builds the current level, and leads to the others.
class ColorSortPuzzleLevelHandler : public Component {
  public:
    inline static int currentLevel = 0;      // from 0
    inline static bool keeps_music = false;  // through the load that comes

    std::vector<Tubes> Levels;
    std::function<Object&(const Tubes&)> build;  // makes the object of a level
    std::function<Object&(Object& parent, int level, bool unlocked, bool won)> level_button;
    Ref<Object> Content;  // holds the buttons of the level list

    /// Fills the level list; each call adds all buttons.
    void ShowLevelHome();
    void SceletLevel(int i);
    void Next();
    void Restart();
    /// Hide and show the level.
    void pause() { Go->set_active(false); }
    void play() { Go->set_active(true); }

    static std::string level_key(int level);
    /// Whether the player has moved on from it.
    bool is_won(int level) const;
    bool is_unlocked(int level) const;

    void on_started() override;

  private:
    void load();

    Ref<Object> Go;  // the current level
};

}  // namespace vt::color_sort
