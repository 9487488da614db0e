/*
 * Drains the tank from the take-off on and tells when it runs low and when it is empty. Collecting
 * adds to the fuel, while a revive sets it anew and starts the draining again.
 */
#include "games/action/flying/fuel.h"

#include "engine/scene/time.h"
#include "games/action/flying/failure.h"
#include "games/action/flying/pickups.h"
#include "games/action/flying/take_off.h"

namespace vt::flying {

void FuelController::on_created() {
    PickupSphere::OnCollectEvent.tell(*this, [this] { refuel(); });
    TakeOffPublisher::OnTakeOffEvent.tell(*this, [this] { is_consuming_ = true; });
    RevivePermissionProvider::OnReviveGranted.tell(*this, [this] { revive(); });
}

void FuelController::on_frame() {
    if (!is_consuming_) return;
    // At a rate of 1 a full tank lasts 100 seconds, at 2 only 50.
    fuel_ -= consumptionRate * Time::step() * 0.01f;
    if (!low_fuel_registered_ && fuel_ < LOW_FUEL_PERCENT) {
        // Tells once for each time the fuel sinks below the limit.
        low_fuel_registered_ = true;
        OnFuelLowEvent();
    }
    if (fuel_ > 0) return;
    // Cleared before the event, so a listener that revives at once is not overruled.
    is_consuming_ = false;
    OnFuelEmptyEvent();
}

void FuelController::refuel() {
    fuel_ += pickupFuelAmount;
    if (fuel_ >= LOW_FUEL_PERCENT) low_fuel_registered_ = false;
}

void FuelController::revive() {
    fuel_ = reviveFuelAmount;
    is_consuming_ = true;
    if (reviveFuelAmount > LOW_FUEL_PERCENT) low_fuel_registered_ = false;
}

}  // namespace vt::flying
