#include "games/arcade/space_lanes/garage.h"

#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "games/arcade/space_lanes/counters.h"
#include "games/arcade/space_lanes/rockets.h"
#include "hub/game.h"

namespace vt::space_lanes {

void SpaceAdventureGarage::on_started() {
    LoadItems();
    LoadRocket();
    LoadPart();
    LoadButton();
}

void SpaceAdventureGarage::LoadItems() {
    for (const auto& look : rocket->children())
        if (look->name() != "Base") rocketItems.emplace_back(*look);
    for (const auto& item : part->children()) partItems.emplace_back(*item);
}

void SpaceAdventureGarage::LoadRocket() {
    show_skin(rocketItems);
}

void SpaceAdventureGarage::LoadPart() {
    for (int i = 0; i < static_cast<int>(partItems.size()); ++i) partItems[i]->set_active(i == partIndex);
    partName->text = partItems[partIndex]->need<SpaceAdventurePart>().name;
}

void SpaceAdventureGarage::LoadButton() {
    const bool bought = Preferences::integer(bought_key()) == 1;
    DisplayButton(!bought, bought);
    if (!bought) partPrice->text = std::to_string(partItems[partIndex]->need<SpaceAdventurePart>().price);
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
    return "SpaceAdventurePartBought-" + partItems[partIndex]->name();
}

void SpaceAdventureGarage::Previous() {
    if (partIndex == 0) return;
    --partIndex;
    LoadPart();
    LoadButton();
}

void SpaceAdventureGarage::Next() {
    if (partIndex + 1 >= static_cast<int>(partItems.size())) return;
    ++partIndex;
    LoadPart();
    LoadButton();
}

void SpaceAdventureGarage::Buy() {
    const int price = partItems[partIndex]->need<SpaceAdventurePart>().price;
    if (SpaceAdventureWallet::GetAmount() < price) {
        notEnough->play("Not-Enough-In");
        return hub::play("Denied");
    }
    Preferences::set(bought_key(), 1);
    LoadButton();
    SpaceAdventureWallet::SetAmount(SpaceAdventureWallet::GetAmount() - price);
    hub::play("Unlock");
    ui::pop_up(*partItems[partIndex]);
}

void SpaceAdventureGarage::Add() {
    Preferences::set(skin_key, std::stoi(partItems[partIndex]->name()));
    LoadButton();
    LoadRocket();
    hub::play("Snap");
    ui::pop_up(*rocket);
}

}  // namespace vt::space_lanes
