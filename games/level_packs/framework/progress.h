#pragma once

#include <functional>

#include "engine/scene/component.h"
#include "engine/ui/label.h"
#include "games/level_packs/framework/ui_behaviour.h"

namespace vt::level_packs {

/// A bar whose filling grows with a progress from 0 to 1.
class ProgressBar : public Component {
  public:
    Ref<Rect> barFillArea;  // as wide as the full bar
    Ref<Rect> bar;
    float minSize = 60;  // the filling's width at 0

    /// At the end of this frame, when the bar has its size.
    virtual void SetProgress(float progress);
    void SetProgressAnimated(float fromProgress, float toProgress, float animDuration, float startDelay);
    float GetBarWidth(float progress) const;

  private:
    Sequence show(float progress);
};

/// Waits until it is in view.
class ShuntboxProgressBar : public ProgressBar {
  public:
    void SetProgress(float progress) override;
    void on_frame() override;

  private:
    bool setOnUpdate = false;
    float setProgress = 0;
};

using LinePuzzleGame_ProgressBar = ProgressBar;

/// A ring of two halves, each of which turns into view for one half of the way.
class ShuntboxProgressRing : public Component {
  public:
    Ref<Rect> firstHalf;
    Ref<Rect> secondHalf;

    void SetProgress(float percent);
    void on_created() override { SetProgress(0); }
};

/// A switch whose knob slides, or follows the finger.
class ToggleSlider : public UIBehaviour {
  public:
    bool defaultIsOn = true;
    Ref<Rect> handle;
    Ref<Rect> handleSlideArea;
    float handleAnimSpeed = 0.15f;  // seconds; 0: it jumps
    bool handleFollowsMouse = false;
    Ref<UiPart> handleColorGraphic;
    Color handleOnColor;
    Color handleOffColor;
    Ref<Label> onText;
    Ref<Label> offText;
    std::function<void(bool)> OnValueChanged;

    bool IsOn() const { return isOn; }
    void Toggle() { SetToggle(!isOn, true); }
    void SetToggle(bool on, bool animate);

    void on_started() override;
    void on_frame() override;
    void on_pointer_down(const PointerEvent& event) override;
    void on_drag(const PointerEvent& event) override;
    void on_pointer_up(const PointerEvent& event) override;

  private:
    void SetUI(float t) const;
    void place_by(vec2 screen, bool ended);

    bool isOn = false;
    bool isHandleMoving = false;
    bool isHandleAnimating = false;
};

}  // namespace vt::level_packs
