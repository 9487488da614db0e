#pragma once

#include "games/common/event.h"

namespace vt::flying {

/// A glowing ring that the plane flies through once.
class PickupSphere : public Component {
  public:
    static inline Event<> OnCollectEvent;
    /// Whether all of them grow; from the first start of a level on.
    static inline bool growingEnabled = false;

    float growthSpeed = 0.1f;  // of its scale, a second
    float maxScale = 40;
    float ringRotationSpeed = 150;
    Ref<Object> ring1, ring2, sphere;

    void on_started() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void collect();
    void destroy_visible_parts();

    float bloom_init_value_ = 0;
    bool activated_ = false;
    bool is_tweening_out_ = false;
    bool is_destroyed_ = false;
};

/// Holds a level's rings, which are inactive at first, and shows ten of them or more: the first ones, since
/// they lie in the order of the way.
class Aerovane_PickUps : public Component {
  public:
    void on_created() override;
};

}  // namespace vt::flying
