#pragma once

#include "engine/scene/holds_time.h"
#include "engine/ui/part.h"
#include "games/action/flying/music.h"

namespace vt::flying {

/// Stops the flight and shows the pause panel. It is switched on when the level starts.
class PauseController : public Component {
  public:
    static constexpr int run_order = -1;  // the key that closes the settings must not go on flying, too

    static inline Event<> OnPauseEvent, OnUnPauseEvent;

    Ref<Group> pausePanelObject;

    virtual void Pause();
    virtual void Unpause();

    void on_created() override;
    void on_started() override { music_controller_ = first_of<MusicController>(); }
    void on_frame() override;

  private:
    Ref<MusicController> music_controller_;
    Ref<HoldsTime> standstill_;
    bool paused_ = false;
};

struct PauseButton : Component {
    virtual void OnClick();
};

}  // namespace vt::flying
