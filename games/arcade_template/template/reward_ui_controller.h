#pragma once

#include <functional>

#include "engine/ui/build.h"

namespace vt::arcade_template {

/// The feast of the daily gift: the box shakes and bursts, and its coins are counted. They are the player's
/// from the start, so that nothing that cuts it off loses them.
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

    void on_disabled() override;

  private:
    Sequence unwrap(int coins);
    Sequence shake_box();
    Sequence burst_box();

    bool rewarding_ = false;
};

/// Builds it over a canvas, hidden.
RewardUIController& add_reward_ui(Object& canvas);

}  // namespace vt::arcade_template
