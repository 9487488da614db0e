#pragma once

#include "engine/scene/component.h"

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

/// Who never got far.
bool is_beginner();

/// Shows a beginner what to do about the next thing in the way: to shoot what breaks, to fly around the rest.
/// The plane is slow until that is done; its shots and turns are as quick as ever.
class Lessons : public Component {
  public:
    Ref<Object> fire_button;
    Ref<Object> turn_button;

    void on_started() override;
    void on_frame() override;
    void on_disabled() override;

  private:
    void show(Object* button, const char* text);

    Ref<playerControl> player_;
    Ref<Object> hand_, words_;
    Object* shown_ = nullptr;  // the button that the hand is on
};

}  // namespace vt::plane_main
