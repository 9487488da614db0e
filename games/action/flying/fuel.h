#pragma once

#include "games/common/event.h"

namespace vt::flying {

/// The plane's tank: full at 1, drained from the take-off on, filled by what the plane collects.
class FuelController : public Component {
  public:
    static inline Event<> OnFuelLowEvent, OnFuelEmptyEvent;
    static constexpr float LOW_FUEL_PERCENT = 0.25f;

    float consumptionRate = 1;  // hundredths of a tank a second
    float pickupFuelAmount = 0.25f;
    float reviveFuelAmount = 0.5f;

    /// Above 1 after a collect with a full tank.
    float fuelAmount() const { return fuel_; }

    void on_created() override;
    void on_frame() override;

  private:
    void refuel();
    void revive();

    float fuel_ = 1;
    bool is_consuming_ = false;
    bool low_fuel_registered_ = false;
};

}  // namespace vt::flying
