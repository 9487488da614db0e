// Panels that show and hide themselves when something happens.
#pragma once

#include "engine/scene/component.h"

namespace vt::drift_car {

/// One such panel, hidden at first; its object has a Group. It hears what happens while it is hidden, too.
class Cindral_CanvasElement : public Component {
  public:
    // Real seconds in which it comes and goes. While it goes, presses pass through it.
    float showTime = 0.2f;
    float hideTime = 0.2f;

    virtual void Subscribe() {}
    void Show();
    void Hide();

  protected:
    virtual void OnStartShowing() {}
    virtual void OnStartHiding() {}
};

/// On a canvas: lets all panels below it hear what happens.
class Cindral_CanvasManager : public Component {
  public:
    void on_created() override;
};

/// Lets a button spring up after a delay, both in real seconds. It can't be pressed before it is there.
void AnimateScaleShow(Object& button, float delay, float showTime);

}  // namespace vt::drift_car
