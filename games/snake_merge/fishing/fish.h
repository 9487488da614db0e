#pragma once

#include "games/snake_merge/fishing/drive.h"
#include "games/snake_merge/fishing/rope.h"

namespace vt::fishing {

/// Swims to and fro until it hangs on the hook.
class FishingFish : public Component {
  public:
    Drive drive{.gain = 2, .loss = 3};
    int num = 0;  // which of the pictures it has

    void on_frame() override;
    void hang_on(FishingTarget& hook);
};

/// A fish on the hook: it wriggles up to the boat, or until a black one eats it.
class FishingFish2 : public Component {
  public:
    Ref<FishingTarget> Target;

    void on_late_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void leave_hook();

    float angle_ = 360;
    bool up_ = false;
};

/// Swims to and fro, and eats the fish on the hook.
class FishingBlackfish : public Component {
  public:
    Drive drive{.gain = 2, .loss = 3, .top = 1.5f};

    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void set_eating(bool eating);

    bool Hunt = false;  // it eats
};

}  // namespace vt::fishing
