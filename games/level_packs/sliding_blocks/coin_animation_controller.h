#pragma once

#include <functional>
#include <vector>

#include "engine/ui/image.h"

namespace vt::sliding_blocks {

/// Lets a reward burst into coins that fly to the counter, which rises with each.
class ShuntboxCoinAnimationController : public Component {
  public:
    /// Told after each coin that lands.
    using CoinLanded = std::function<void(int landed, int all)>;

    Ref<Rect> animateToMarker;
    Ref<Rect> coinAnimationContainer;
    int amountPerCoin = 10;
    float animationDuration = 0.6f;
    float explodeAnimationDuration = 0.3f;
    float minExpodeForce = 60;
    float maxExpodeForce = 160;

    /// The amount is in the player's balance already; only the counter follows.
    void Play(const Image& coinObject, int amount, CoinLanded onCoinFinishedAnimating);
    /// Takes all coins out of the air.
    void ResetUI();

  private:
    void burst(const Image& coinObject);
    void travel(Rect& coin);
    void land(Rect& coin);

    std::vector<Ref<Rect>> animatingCoins;
    CoinLanded onCoinFinishedAnimating;
    int numCoins = 0;
    int numCoinsFinished = 0;
    int amountOfCoinsGiven = 0;
};

}  // namespace vt::sliding_blocks
