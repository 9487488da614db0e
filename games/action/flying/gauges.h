#pragma once

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "games/action/flying/fuel.h"

namespace vt::flying {

/// What the three kinds of fuel gauge have in common. Each lies on a panel with a Group, is hidden until the
/// take-off and pulses while the fuel is low.
class FuelGauge : public Component {
  public:
    Ref<Image> barFuelFull;
    Ref<Image> barFuelLow;  // below the full one, which fades out over it
    float blendStart = 0.5f;
    float blendEnd = 0.2f;

    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_late_frame() override;  // after the fades: a low tank pulses through them

  protected:
    /// Brings the gauge up to the fuel.
    virtual void show(float fuel) = 0;
    virtual bool blinks() const;
    void blend(float fuel);

  private:
    Ref<FuelController> fuel_controller_;
    Ref<Group> canvas_group_;
    double blink_start_time_ = 0;
    bool is_blinking_ = false;
};

/// A bar that grows shorter.
class FuelProgressBarRect : public FuelGauge {
  public:
    Ref<Slider> slider;  // "Filling", which it draws out, is the full bar

    virtual void HandleSliderValueChanged();

  protected:
    void show(float fuel) override;
};

/// A ring that closes, or two discs that shrink.
class FuelProgressBarCircle : public FuelGauge {
  public:
    bool decreaseByScaling = false;

  protected:
    void show(float fuel) override;
    bool blinks() const override { return true; }
};

/// A needle over a half circle.
class FuelProgressBarDial : public FuelGauge {
  public:
    Ref<Image> dialHand;

  protected:
    void show(float fuel) override;
};

}  // namespace vt::flying
