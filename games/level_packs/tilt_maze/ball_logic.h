#pragma once

#include "engine/physics/body2.h"
#include "engine/sound/sound_source.h"

namespace vt::tilt_maze {

/// What the ball runs into ends the level, well or badly.
class FindHoleBallLogic : public Component {
  public:
    bool levelEnd = false;
    Ref<Object> target;  // the hole, once it is reached

    void on_trigger_enter(const Contact& contact) override;
    void on_fixed_step() override;
};

/// Lets the ball turn as it rolls along the walls, and makes it heard.
class Rolling : public Component {
  public:
    bool heard = true;

    void on_started() override;
    void on_frame() override;
    void on_late_frame() override;
    void on_destroyed() override;
    void on_contact_enter(const Contact& contact) override;
    void on_contact_stay(const Contact& contact) override;

  private:
    Ref<SoundSource> sound_;
    float speed_ = 0;     // along the wall, units a second
    float loudness_ = 0;  // of the rolling
    double knocked_ = 0;
};

}  // namespace vt::tilt_maze
