#pragma once

#include "games/arcade/space_lanes/level_loader.h"
#include "games/arcade/space_lanes/rocket.h"

namespace vt::space_lanes {

/// Opens and closes the window of its object.
class SpaceAdventureAnimationController : public Component {
  public:
    void OpenWindow();
    void CloseWindow();
};

/// Stops the rocket and the lines, not the time, while its window is open.
class SpaceAdventurePause : public Component {
  public:
    Ref<SpaceAdventureRocketController> rocketController;

    void PauseGame();
    void ResumeGame();
};

/// The pause button with its window: going on, difficulty, garage, sound, vibration.
void add_pause(Object& screen, SpaceAdventureRocketController& rocket, SpaceAdventureLevelLoader& loader);

}  // namespace vt::space_lanes
