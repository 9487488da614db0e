#pragma once

#include "games/arcade_template/racing/variant.h"

namespace vt::racing {

/// Has the car's buttons, its speed, and two cards that show how to steer before the first run of all.
class BKL_UIManager : public arcade_template::UIManager<variant> {
  public:
    // The car: the game ties them.
    std::function<float()> currentSpeed = [] { return 0.0f; };
    std::function<void()> TurnLeftButton = [] {};
    std::function<void()> TurnRightButton = [] {};
    std::function<void()> TurnSpeedButton = [] {};

    Ref<Object> tutorial;
    Ref<Object> swipeLR;
    Ref<Object> swipeUp;
    Ref<Object> velocityBoard;
    Ref<Label> velocityText;
    Ref<Object> velocityNote;  // says that it is the highest speed of the run
    Ref<Object> SpeedBtn, LeftBtn, RightBtn;

    void ShowTutorial();
    void ShowSwipeup();
    void HideTutorial();

    void on_frame() override;

  protected:
    void add_own_parts() override;
    void Reset() override;
    void ShowStartUI() override;
    void ShowGameUI() override;
    void ShowGameOverUI() override;

  private:
    void show_car(bool on);

    float timeCount = 0;
    float maxSpeed = 0;
};

}  // namespace vt::racing
