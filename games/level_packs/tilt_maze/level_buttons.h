#pragma once

#include <array>

#include "engine/ui/image.h"

namespace vt::tilt_maze {

/// Opens a level's button, which bears its number as its name, or leaves it locked.
class FindHoleUnlockLevel : public Component {
  public:
    void on_created() override;
};

/// Lights the stars that were won there.
class FindHoleLevelSelectButtonStars : public Component {
  public:
    std::array<Ref<Image>, 3> stars;

    void on_started() override;
};

}  // namespace vt::tilt_maze
