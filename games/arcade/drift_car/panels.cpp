/*
 * Fills the panels with numbers, pictures and messages and ties their showing and hiding to the
 * game's events. Subscribe connects a panel to its events, and OnStartShowing brings its content
 * up to date from the managers just before it is seen. Purchases and skin choices go out to those
 * managers, and the labels are then read back from them rather than computed here. Tweens and
 * waits run in real time, so they don't depend on the game's clock.
 */
#include "games/arcade/drift_car/panels.h"

#include <algorithm>
#include <sstream>

#include "engine/motion/tween.h"
#include "games/arcade/drift_car/car.h"
#include "games/arcade/drift_car/game_manager.h"
#include "games/arcade/drift_car/skins.h"
#include "games/arcade/drift_car/upgrades.h"
#include "games/arcade/framework/events.h"

namespace vt::drift_car {

void CoinText::show(int number) const {
    text->text = std::to_string(number);
    const Rect& room = text->rect();
    // The label shrinks a long number to its room, so the width counted here is never more than
    // that room.
    const float width = std::min(text->text_size().x, room.size().x);
    // The coin begins at the holder's origin and the number at room.position().x, so the pair is
    // as wide as that offset plus the number. With an offset of 76.8 and a number 100 wide, the
    // holder moves to -88.4, half the width to the left.
    holder->set_position({-(room.position().x + width) / 2, holder->position().y});
}

// The menu.

void Cindral_Menu::Subscribe() {
    Cindral_Events::SceneLoaded += handler<&Cindral_Menu::OnSceneLoaded>(*this);
    Cindral_Events::GameStarted += handler<&Cindral_Menu::OnGameStarted>(*this);
    Cindral_Events::SkinChanged += handler<&Cindral_Menu::OnSkinChanged>(*this);
}

void Cindral_Menu::OnStartShowing() {
    OnSkinChanged();
    run(AnimateCar());
    UpdateMaxScoreText();
}

void Cindral_Menu::OnSkinChanged() {
    carPivot->picture = skin_picture(skins.chosen());
}

Sequence Cindral_Menu::AnimateCar() {
    while (true) {
        co_await real_seconds(0.25);
        // A full turn ends at the angle it began with, so the rounds join without a jump. Between
        // two turns the car rests for 0.75 + 0.25 = 1 second.
        co_await turn_by(carPivot->object(), 360, 2).ease(ease::in_out_quad).in_real_time().wait();
        co_await real_seconds(0.75);
    }
}

void Cindral_Menu::UpdateMaxScoreText() {
    Label& text = *maxDistanceText;
    text.text = std::to_string(Cindral_DistanceManager::GetPlayerMaxPassedDistance()) + "m";
    // The label stands in a row beside the trophy, so it takes exactly the width of its words; the
    // height stays as it was.
    text.rect().set_size({text.text_size().x, text.rect().size().y});
}

void Cindral_Menu::OnShowStore() {
    Cindral_Events::RequestStoreShow.Call();
}

// The upgrades.

void Cindral_Upgrade::Subscribe() {
    Cindral_Events::SceneLoaded += handler<&Cindral_Upgrade::OnSceneLoaded>(*this);
    Cindral_Events::GameStarted += handler<&Cindral_Upgrade::OnGameStarted>(*this);
}

void Cindral_Upgrade::OnStartShowing() {
    UpdateTankCapacityButtonInfo();
    UpdateTankLoseMultiplierButtonInfo();
}

void Cindral_Upgrade::UpdateTankCapacityButtonInfo() {
    const int additional = Cindral_UpgradeManager::GetAdditionalTankCapacity();
    log_info("油耗" + std::to_string(additional));
    tankCapacityButton.price.show(Cindral_UpgradeManager::GetAdditionalTankCapacityPrice());
    // The upgrade is a surplus over the basic tank: 0 shows 100%, 20 shows 120%.
    tankCapacityButton.upgradeValueText->text = std::to_string(100 + additional) + "%";
}

void Cindral_Upgrade::UpdateTankLoseMultiplierButtonInfo() {
    const float multiplier = Cindral_UpgradeManager::GetTankLoseMultiplier();
    log_info((std::ostringstream() << "耗油" << multiplier).str());
    Label& value = *tankLoseMultiplierButton.upgradeValueText;
    // At the lowest value the price is left alone, so the plate keeps the last one shown. The
    // words are fixed here and must be changed together with lowest_multiplier.
    if (multiplier <= Cindral_UpgradeManager::lowest_multiplier) {
        Cindral_UpgradeManager::set_lowest_multiplier();
        value.text = "20%";
        return;
    }
    // The cast cuts off the fraction: 0.555 shows 55%.
    value.text = std::to_string(static_cast<int>(multiplier * 100)) + "%";
    tankLoseMultiplierButton.price.show(Cindral_UpgradeManager::GetTankLoseMultiplierPrice());
}

void Cindral_Upgrade::OnUpgradeTankCapacity() {
    Cindral_UpgradeManager::UpgradeTankCapacity();
    // Read back whether or not the purchase went through, so the card shows what the manager
    // holds.
    UpdateTankCapacityButtonInfo();
}

void Cindral_Upgrade::OnUpgradeTankLoseMultiplier() {
    // At the lowest multiplier a press buys nothing; the card is only refreshed.
    if (Cindral_UpgradeManager::GetTankLoseMultiplier() > Cindral_UpgradeManager::lowest_multiplier)
        Cindral_UpgradeManager::UpgradeTankLoseMultiplier();
    UpdateTankLoseMultiplierButtonInfo();
}

// The store.

void Cindral_Store::Subscribe() {
    Cindral_Events::RequestStoreShow += handler<&Cindral_Store::Show>(*this);
    Cindral_Events::SkinUnlocked += handler<&Cindral_Store::OnSkinUnlocked>(*this);
    Cindral_Events::SkinUnlockFailed += handler<&Cindral_Store::OnSkinUnlockFailed>(*this);
    Cindral_Events::SkinChanged += handler<&Cindral_Store::OnSkinChanged>(*this);
}

void Cindral_Store::OnStartShowing() {
    UpdateButtonsInfo();
    // Stopped before the text is made clear. A fade left over from an earlier message would
    // otherwise bring the old words back.
    Tweens::stop(*infoText);
    infoText->set_color(infoText->color().with_alpha(0));
}

void Cindral_Store::OnStartHiding() {
    // A second tap on the close button mustn't begin the run behind it.
    need<Group>().takes_presses = true;
    Cindral_Events::StoreClose.Call();
}

void Cindral_Store::UpdateButtonsInfo() {
    for (int skin = 0; skin < skins.count(); ++skin) {
        // Needs one button for each skin, in the order of their numbers, as add_store makes them;
        // at() throws if one is missing.
        const Cindral_StoreButton& button = buttons.at(static_cast<std::size_t>(skin));
        const bool current = skin == skins.chosen(), owned = skins.owns(skin);
        // The chosen skin is tested first, since it would otherwise read "unlocked". A skin that
        // isn't owned gets no words, and its price appears instead.
        button.infoText->text = current ? "selected" : owned ? "unlocked" : "";
        button.price.holder->object().set_active(!current && !owned);
        button.price.show(skins.price(skin));
        // The same buttons are used again at each update, so the skin chosen before has to be set
        // back to 1.
        button.object->transform().set_local_scale(current ? 1.2f : 1);
    }
}

void Cindral_Store::UpdateInfoText(const char* words) {
    infoText->text = words;
    // The second fade is started only when the first has ended, so the two don't pull at the same
    // alpha. A message lasts 0.4 + 2 + 0.8 = 3.2 seconds.
    fade_to(*infoText, 1, 0.4f).ease(ease::in_sine).in_real_time().then([this] {
        fade_to(*infoText, 0, 0.8f).delay(2).ease(ease::in_sine).in_real_time();
    });
}

void Cindral_Store::press(int skin) {
    // Neither call returns anything here; the buttons and the message change only through the
    // events the store subscribes to.
    if (skins.owns(skin))
        skins.SetCurrentSkin(skin);
    else
        skins.TryUnlockSkin(skin);
}

// During a run.

void Cindral_Game::Subscribe() {
    Cindral_Events::GameStarted += handler<&Cindral_Game::OnGameStarted>(*this);
    Cindral_Events::GameFinished += handler<&Cindral_Game::OnGameFinished>(*this);
}

void Cindral_Game::on_frame() {
    distanceText->text = std::to_string(Cindral_DistanceManager::GetPlayerCurrentPassedDistance()) + "m";
    // Read anew each frame and without a check, so the scene must have a car as long as this panel
    // gets frames.
    tankCapacityProgress->set_value(Cindral_Car::Instance()->GetTankCapacityProgress());
}

void Cindral_Pause::Subscribe() {
    Cindral_Events::GamePaused += handler<&Cindral_Pause::Show>(*this);
    Cindral_Events::GameResumed += handler<&Cindral_Pause::Hide>(*this);
}

void Cindral_Pause::OnStartShowing() {
    AnimateScaleShow(*resumeButton, 0.05f, 0.3f);
    AnimateScaleShow(*replayButton, 0.2f, 0.3f);
}

void Cindral_Coins::Subscribe() {
    Cindral_Events::SceneLoaded += handler<&Cindral_Coins::OnSceneLoaded>(*this);
    Cindral_Events::CoinCountChanged += handler<&Cindral_Coins::UpdateCoinsText>(*this);
    Cindral_Events::GameFinished += handler<&Cindral_Coins::OnGameFinished>(*this);
}

void Cindral_Coins::UpdateCoinsText() {
    coins.show(Cindral_CoinManager::GetCoinsCount());
}

void Cindral_FuelIncrease::Subscribe() {
    Cindral_Events::PlayerFuelIncreased += handler<&Cindral_FuelIncrease::OnPlayerFuelIncreased>(*this);
}

void Cindral_FuelIncrease::OnPlayerFuelIncreased(int fuel) {
    Show();
    run(AnimateIncreaseText(fuel));
}

Sequence Cindral_FuelIncrease::AnimateIncreaseText(int fuel) {
    Label& text = *increaseText;
    text.text = "+" + std::to_string(fuel) + "\n燃料";
    // Made clear first, so that the new words fade in from nothing whatever the alpha was before.
    text.set_color(text.color().with_alpha(0));
    co_await fade_to(text, 1, 0.5f).ease(ease::in_sine).in_real_time().wait();
    co_await real_seconds(0.7);
    co_await fade_to(text, 0, 0.5f).ease(ease::in_sine).in_real_time().wait();
    // Comes after the last fade has been waited for; hiding earlier would cut it off. The whole
    // takes 0.5 + 0.7 + 0.5 = 1.7 seconds.
    Hide();
}

// The end.

void Cindral_Finish::Subscribe() {
    Cindral_Events::GameFinished += handler<&Cindral_Finish::OnGameFinished>(*this);
}

void Cindral_Finish::OnStartShowing() {
    // The settlement must have been set by then; build_screen does it when it adds the panel.
    settlement->passed(Cindral_DistanceManager::GetPlayerCurrentPassedDistance(),
                       Cindral_CoinManager::GetCoinsCount());
}

}  // namespace vt::drift_car
