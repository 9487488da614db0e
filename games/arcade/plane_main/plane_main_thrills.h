#pragma once

#include "engine/scene/object.h"

namespace vt::plane_main {

class gameManage;
class playerControl;

/// What a flight has to tell on its way: an obstacle that was passed by a hair's breadth, and the next
/// stretch of the tunnel.
class Thrills : public Component {
  public:
    void on_started() override;
    void on_frame() override;

  private:
    void enter(int stretch);

    Ref<playerControl> player_;
    Ref<gameManage> game_;
    int stretch_ = 0;
    int passed_ = -1;  // the last segment whose obstacles lie behind
};

/// A hand on a button to roll, until the player has found out. Who never got far is given time for that: all
/// goes slowly while an obstacle stands in the way and nobody steers.
class FirstTurn : public Component {
  public:
    void on_started() override;
    void on_frame() override;
    void on_disabled() override;

  private:
    Ref<playerControl> player_;
    Ref<Object> hand_;
    double shown_from_ = 0;
    bool turned_ = false;
};

}  // namespace vt::plane_main
