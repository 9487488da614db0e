#pragma once

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/common/event.h"

namespace vt::flying {

/// Counts the rings. The last one ends the level: time slows down, then the next one comes.
class GameProgressTracker : public Component {
  public:
    // Clear until the first ring is collected; looked up by their names where they aren't set.
    Ref<Label> pickupsCurrentText, pickupsTotalText;
    Ref<Group> pickupIconImage;

    virtual void RegisterLevelComplete();

    void on_created() override;
    void on_started() override;
    void on_disabled() override;

  private:
    void count();
    void show_counter();
    Sequence complete();

    int num_pickups_collected_ = 0;
    int num_pickups_total_ = 0;
};

class LevelCompleteController : public Component {
  public:
    bool restartCurrentScene = false;

    virtual void HandleLevelComplete();
};

}  // namespace vt::flying
