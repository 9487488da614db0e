#pragma once

#include "engine/ui/build.h"

namespace vt::one_stroke {

/// The list of worlds, and the levels of one.
class OneLine_UIController : public Component {
  public:
    static constexpr int totalLevelInWorld = 50;
    static constexpr int totalLevel = 600;

    Ref<Object> packagesContent;  // an entry for each world, and a sign at the end
    Ref<Object> levelsContent;    // a button for each level
    Ref<Object> levelScreen, worldScene;

    void EnableWorldScreen();
    void EnableStageScreen(int indexWorld);
    void LoadLevel(int levelSelected);

    void on_started() override;

  private:
    void PrepareWorldScreen();
    void UpdateWorld(Object& entry, int index);
    void LevelScreenReader(int indexWorld);
};

}  // namespace vt::one_stroke
