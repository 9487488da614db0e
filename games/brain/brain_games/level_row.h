#pragma once

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/brain/brain_games/player_data_manager.h"

namespace vt::brain_games {

/// A level to choose: its number with the stars won in it, or a lock.
class LevelRow : public Component {
  public:
    Ref<Label> number;
    Ref<Object> image_lock_icon;
    Ref<Object> stars;

    /// `next`: the one to play now.
    void show(const BrainGamesPlayerDataManager::Level& level, bool next);
};

}  // namespace vt::brain_games
