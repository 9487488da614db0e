#pragma once

#include "games/common/singleton_component.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::space_lanes {

// The scenes of the game. The host starts the first.
inline constexpr const char* play_scene = "SpaceAdventureMain";
inline constexpr const char* garage_scene = "SpaceAdventureGarage";

/// Turns while a scene loads.
class SpaceAdventureLoadBar : public Component {
  public:
    float progress = 1;  // degrees a frame

    void on_frame() override { transform().turn({0, 0, progress}); }
};

/// Opens the doors to a scene and closes them before the next one. In play it also changes the difficulty and
/// shows the result.
class SpaceAdventureLevelLoader : public SingletonComponent<SpaceAdventureLevelLoader> {
  public:
    bool openDoors = true;
    Ref<Label> DifTxt;
    Ref<UGUI_Settlement> _Settlement;

    /// The next difficulty, for the next time that the scene loads.
    void DifModel();
    void LoadLevel(const std::string& sceneIndex);
    /// The run is over.
    void GameUI();

    void on_started() override;

  private:
    Sequence LoadLevelAsync(std::string sceneIndex);
};

/// The doors, with their loader.
SpaceAdventureLevelLoader& add_level_loader();

}  // namespace vt::space_lanes
