/*
 * Lets the player step through the rockets, buy the shown one and choose it to fly. partIndex
 * selects the child of part on which all of this works, and LoadPart and LoadButton bring the
 * screen in line after a change. Purchases and the choice go to the preferences and so outlast the
 * scene.
 */
#include "games/arcade/space_lanes/garage.h"

#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "games/arcade/space_lanes/counters.h"
#include "games/arcade/space_lanes/rockets.h"
#include "hub/game.h"

namespace vt::space_lanes {

void SpaceAdventureGarage::on_started() {
    show_chosen(*rocket);
    LoadPart();
    LoadButton();
}

void SpaceAdventureGarage::LoadPart() {
    for (int i = 0; i < part->child_count(); ++i) part->child(i).set_active(i == partIndex);
    partName->text = shown().name;
}

void SpaceAdventureGarage::LoadButton() {
    const bool bought = Preferences::integer(bought_key()) == 1;
    DisplayButton(!bought, bought);
    if (!bought) partPrice->text = std::to_string(shown().price);
}

void SpaceAdventureGarage::DisplayButton(bool buy, bool add) {
    if (buy) ResetButtonRect(*buyButton);
    if (add) ResetButtonRect(*addButton);
    buyButton->set_active(buy);
    addButton->set_active(add);
}

void SpaceAdventureGarage::ResetButtonRect(Object& button) {
    button.transform().set_local_scale(1);
}

std::string SpaceAdventureGarage::bought_key() const {
    // The object "3" gives "SpaceAdventurePartBought-3", so another object name would lose the
    // purchase.
    return "SpaceAdventurePartBought-" + shown().object().name();
}

void SpaceAdventureGarage::Previous() {
    if (partIndex == 0) return;
    --partIndex;
    LoadPart();
    LoadButton();
}

void SpaceAdventureGarage::Next() {
    if (partIndex + 1 == part->child_count()) return;
    ++partIndex;
    LoadPart();
    LoadButton();
}

void SpaceAdventureGarage::Buy() {
    const int price = shown().price;
    // A wallet that holds exactly the price is enough and ends at 0.
    if (SpaceAdventureWallet::GetAmount() < price) {
        notEnough->play("Not-Enough-In");
        return hub::play("Denied");
    }
    // Must be stored before LoadButton, which reads it back to swap the buttons.
    Preferences::set(bought_key(), 1);
    LoadButton();
    SpaceAdventureWallet::SetAmount(SpaceAdventureWallet::GetAmount() - price);
    hub::play("Unlock");
    ui::pop_up(shown().object());
}

void SpaceAdventureGarage::Add() {
    // stoi throws unless the name begins with a number.
    Preferences::set(skin_key, std::stoi(shown().object().name()));
    LoadButton();
    show_chosen(*rocket);
    hub::play("Snap");
    ui::pop_up(*rocket);
}

}  // namespace vt::space_lanes
