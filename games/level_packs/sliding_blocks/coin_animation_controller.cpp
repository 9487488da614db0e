/*
 * Sends a reward to the counter as flying coins. Play sets the counts and calls burst for each
 * coin, which throws it a little way off; the end of its vertical animation starts travel, and the
 * end of that one calls land. There the coin is removed, the caller is told and the counter
 * catches up. The counts are shared by the coins in the air and set anew by each Play.
 */
#include "games/level_packs/sliding_blocks/coin_animation_controller.h"

#include <algorithm>

#include "engine/scene/random.h"
#include "engine/ui/build.h"
#include "games/level_packs/framework/currencies.h"
#include "games/level_packs/framework/sounds.h"
#include "games/level_packs/framework/ui_animation.h"
#include "games/level_packs/framework/utilities.h"
#include "games/level_packs/sliding_blocks/game_manager.h"

namespace vt::sliding_blocks {

using namespace level_packs;

void ShuntboxCoinAnimationController::Play(const Image& coinObject, int amount, CoinLanded landed) {
    const int per_coin = std::max(amountPerCoin, 1);
    onCoinFinishedAnimating = std::move(landed);
    amountOfCoinsGiven = amount;
    // Rounds up, so a rest gets a coin of its own: 25 at 10 per coin makes 3. per_coin is at least
    // 1, which keeps this from dividing by zero.
    numCoins = (amount + per_coin - 1) / per_coin;
    numCoinsFinished = 0;
    ShuntboxSoundManager::Instance()->Play("coins_rewarded");
    for (int i = 0; i < numCoins; ++i) burst(coinObject);
}

void ShuntboxCoinAnimationController::burst(const Image& coinObject) {
    Object& container = coinAnimationContainer->object();
    Rect& coin = ui::image(container, "Coin", coinObject.picture).size(coinObject.rect().size()).rect();
    coin.need<Image>().takes_presses = false;
    const vec2 start = ShuntboxUtilities::SwitchToLayoutRect(coinObject.rect(), *coinAnimationContainer);
    coin.set_position(start);
    animatingCoins.emplace_back(coin);

    vec2 way(Random::real(-1, 1), Random::real(-1, 1));
    // A zero vector has no direction and can't be normalized, so it is left as it is.
    way = way == vec2(0) ? way : glm::normalize(way);
    const vec2 to = start + way * Random::real(minExpodeForce, maxExpodeForce);
    const auto seconds = [this] { return explodeAnimationDuration + Random::real(-0.05f, 0.05f); };
    UIAnimation& x = UIAnimation::PositionX(coin, to.x, seconds());
    UIAnimation& y = UIAnimation::PositionY(coin, to.y, seconds());
    y.OnAnimationFinished = [this, &coin](Object&) { travel(coin); };
    for (UIAnimation* animation : {&x, &y}) {
        animation->style = UIAnimation::Style::EaseOut;
        animation->Play();
    }
}

void ShuntboxCoinAnimationController::travel(Rect& coin) {
    const float seconds = animationDuration + Random::real(-0.1f, 0.1f);
    const vec2 to = ShuntboxUtilities::SwitchToLayoutRect(*animateToMarker, *coinAnimationContainer);
    const vec2 size = animateToMarker->size();
    UIAnimation& y = UIAnimation::PositionY(coin, to.y, seconds);
    y.OnAnimationFinished = [this, &coin](Object&) { land(coin); };
    for (UIAnimation* animation :
         {&UIAnimation::Width(coin, size.x, seconds), &UIAnimation::Height(coin, size.y, seconds),
          &UIAnimation::PositionX(coin, to.x, seconds), &y}) {
        animation->style = UIAnimation::Style::EaseIn;
        animation->Play();
    }
}

void ShuntboxCoinAnimationController::land(Rect& coin) {
    std::erase_if(animatingCoins, [&coin](const Ref<Rect>& each) { return each == &coin; });
    destroy(coin.object());
    ++numCoinsFinished;
    ShuntboxSoundManager::Instance()->Play("coin");
    if (onCoinFinishedAnimating) onCoinFinishedAnimating(numCoinsFinished, numCoins);

    ShuntboxCurrencyManager& currencies = *ShuntboxCurrencyManager::Instance();
    // Holds back the share of the coins still flying. With 25 in 3 coins, 25 / 3 = 8 each, so the
    // counter lags by 16, 8 and then 0; the rounding is gone with the last coin.
    const int in_the_air = amountOfCoinsGiven / numCoins * (numCoins - numCoinsFinished);
    currencies.UpdateCurrencyText(coins_id, currencies.GetAmount(coins_id) - in_the_air);
}

void ShuntboxCoinAnimationController::ResetUI() {
    // Neither the callback nor the counter is touched for coins removed here.
    for (const Ref<Rect>& coin : animatingCoins)
        if (coin) destroy(coin->object());
    animatingCoins.clear();
}

}  // namespace vt::sliding_blocks
