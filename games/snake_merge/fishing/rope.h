#pragma once

#include "engine/physics/collider2.h"
#include "games/snake_merge/fishing/drive.h"
#include "games/snake_merge/fishing/manage.h"

namespace vt::fishing {

/// Swings under the boat, runs out when it is cast, and winds back. Its length is its vertical scale.
class FishingRope : public Component {
  public:
    static constexpr float rest_length = 1;

    Ref<FishingManage> manage;
    Drive drive{.gain = 150, .loss = 150, .top = 90, .up = true};  // in degrees
    bool Fishing = false;                                          // it runs out

    float length() const { return transform().local_scale().y; }
    void on_frame() override;

  private:
    void swing();

    float angle_ = 0;
};

/// The hook at the rope's end: it holds one fish at a time.
class FishingTarget : public Component {
  public:
    Ref<FishingManage> manage;
    Ref<FishingRope> Rope;
    bool Hunt = false;  // a fish hangs on it

    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;
};

}  // namespace vt::fishing
