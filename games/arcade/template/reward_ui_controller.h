#pragma once

#include <functional>

#include "engine/ui/build.h"

namespace vt::arcade {

/// The feast of the daily gift: the box shakes and bursts, and its coins are counted.
class RewardUIController : public Component {
  public:
    Ref<Object> animatedGiftBox;
    Ref<Object> congratsText;
    Ref<Object> sunburst;
    Ref<Object> reward;
    Ref<Label> rewardText;
    Ref<Object> closeButton;

    std::function<void(int)> add_coins;
    std::function<void()> play_tick;
    std::function<void()> play_rewarded;
    std::function<void()> closed;

    /// Nothing happens while one is being unwrapped.
    void Reward(int rewardValue);
    void Close();
    bool isRewarding() const { return rewarding_; }

    /// However it goes, the player gets what is still owed.
    void on_disabled() override;
    void on_application_pause(bool paused) override;

  private:
    Sequence unwrap(int coins);
    Sequence shake_box();
    Sequence burst_box();
    void pay();

    bool rewarding_ = false;
    int owed_ = 0;
};

/// Builds it over a canvas, hidden.
RewardUIController& add_reward_ui(Object& canvas);

}  // namespace vt::arcade
