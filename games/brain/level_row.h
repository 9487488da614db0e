#pragma once

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/brain/player_data_manager.h"

namespace vt::brain {

/// A level to choose: its number, the stars won in it, and a lock until it is open.
class LevelRow : public Component {
  public:
    Ref<Label> number;
    Ref<Object> image_lock_icon;
    Ref<Object> stars;

    void show(const BrainGamesPlayerDataManager::Level& level);
};

}  // namespace vt::brain
