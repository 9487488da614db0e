/*
 * Declares the part that reports a take-off and the part that switches objects on for it; a static
 * event joins them, so neither holds a reference to the other.
 */
#pragma once

#include <vector>

#include "games/common/event.h"

namespace vt::flying {

/// On the plane: tells when it leaves the platform.
class TakeOffPublisher : public Component {
  public:
    static inline Event<> OnTakeOffEvent;
    static constexpr float MIN_LANDING_DURATION = 1;
    static constexpr float MIN_TIME_BETWEEN_LANDINGS = 10;

    void on_contact_enter(const Contact& contact) override;
    void on_contact_exit(const Contact& contact) override;

  private:
    // Below 0 until the platform is first touched.
    double collision_enter_time_ = -1;
};

class ActivateOnTakeOff : public Component {
  public:
    std::vector<Ref<Object>> objectsToActivate;

    void on_created() override;
};

}  // namespace vt::flying
