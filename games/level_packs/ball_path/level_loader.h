#pragma once

#include <optional>
#include <string>

#include "engine/scene/component.h"
#include "games/level_packs/ball_path/ball_levels.h"

namespace vt::ball_path {

/// A level by its name, LP2_level-17.
std::optional<Level> load_level(const std::string& name);

/// Builds the chosen level when its scene wakes.
class BS_LoadLevelTemplates : public Component {
  public:
    inline static std::string LevelName;

    void on_created() override;
};

/// Sets the level up once it stands, and gives the manager its frames.
class BS_LevelLoader : public Component {
  public:
    void on_started() override;
    void on_frame() override;
};

}  // namespace vt::ball_path
