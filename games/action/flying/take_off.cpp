/*
 * Tells a take-off from a bounce by the time since the recorded touch of the platform, and
 * switches on the waiting objects when the event comes.
 */
#include "games/action/flying/take_off.h"

#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/action/flying/tags.h"

namespace vt::flying {

void TakeOffPublisher::on_contact_enter(const Contact& contact) {
    // Touches within ten seconds keep the first time: down at 2, a bounce at 2.5 and off at 4
    // count as two seconds.
    const bool recorded =
        collision_enter_time_ >= 0 && Time::now() - collision_enter_time_ <= MIN_TIME_BETWEEN_LANDINGS;
    if (!recorded && contact.other.tag() == Tags::TakeOffPlatform) collision_enter_time_ = Time::now();
}

void TakeOffPublisher::on_contact_exit(const Contact& contact) {
    if (Time::now() - collision_enter_time_ > MIN_LANDING_DURATION &&
        contact.other.tag() == Tags::TakeOffPlatform)
        OnTakeOffEvent();
}

void ActivateOnTakeOff::on_created() {
    TakeOffPublisher::OnTakeOffEvent.tell(*this, [this] {
        for (const Ref<Object>& each : objectsToActivate) each->set_active(true);
    });
}

}  // namespace vt::flying
