#pragma once

#include "games/arcade_template/template/manager.h"
#include "games/common/event.h"
#include "games/common/shop.h"

namespace vt::arcade_template {

/// The balance that buys characters. The game's shop holds it.
template <const Variant& variant>
class CoinManager : public Manager<CoinManager<variant>, variant.other_managers> {
  public:
    static constexpr int run_order = -30;
    static inline Event<int> CoinsUpdated;

    const Shop* shop = nullptr;

    int Coins() const { return shop->coins(); }
    void AddCoins(int amount) {
        shop->earn(amount);
        CoinsUpdated(Coins());
    }
    /// Doesn't ask whether there are as many.
    void RemoveCoins(int amount) { AddCoins(-amount); }
};

}  // namespace vt::arcade_template
