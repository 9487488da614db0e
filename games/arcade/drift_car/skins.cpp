/*
 * Sells cars for coins and keeps the owned ones as a JSON list in the preferences. marked and mark
 * read that list afresh on each call, so nothing is cached here. A purchase that succeeds fires
 * CoinCountChanged, then SkinUnlocked, then SkinChanged if the choice differs, and on that last
 * one a Cindral_SkinChanger swaps its sprite's picture.
 */
#include "games/arcade/drift_car/skins.h"

#include <algorithm>
#include <vector>

#include "engine/storage/preferences.h"
#include "engine/storage/record.h"
#include "games/arcade/framework/events.h"
#include "hub/game.h"

namespace vt::drift_car {

const Cindral_SkinsManager skins;

namespace {

constexpr const char* UnlockedSkinsIndexesKey = "unlockedSkins";
constexpr int defaultSkinIndex = 0;

struct JsonArrayWrapper {
    std::vector<int> array;
};
BOOST_DESCRIBE_STRUCT(JsonArrayWrapper, (), (array))

JsonArrayWrapper unlocked() {
    JsonArrayWrapper read;
    read_json_text(Preferences::text(UnlockedSkinsIndexesKey), read);
    // A list that reads as empty counts as owning skin 0. If mark then adds skin 3, the stored
    // list becomes [0,3].
    if (read.array.empty()) read.array = {defaultSkinIndex};
    return read;
}

std::vector<Good> goods() {
    std::vector<Good> all;
    // Names count from the size before the push: price 0 is Skin 1 at index 0, price 50 is Skin 2
    // at index 1.
    for (const int price : {0, 50, 80, 120, 180, 250, 350, 500})
        all.push_back({"Skin " + std::to_string(all.size() + 1), price});
    return all;
}

}  // namespace

Cindral_SkinsManager::Cindral_SkinsManager()
    : Shop({.coins = "CoinsCount", .chosen = "currentSkin", .goods = goods(), .first_coins = 100}) {}

bool Cindral_SkinsManager::marked(int good) const {
    const std::vector<int> owned = unlocked().array;
    return std::find(owned.begin(), owned.end(), good) != owned.end();
}

void Cindral_SkinsManager::mark(int good) const {
    JsonArrayWrapper owned = unlocked();
    owned.array.push_back(good);
    Preferences::set(UnlockedSkinsIndexesKey, to_json_text(owned));
}

bool Cindral_SkinsManager::TryUnlockSkin(int index) const {
    if (!buy(index)) {
        Cindral_Events::SkinUnlockFailed.Call();
        return false;
    }
    Cindral_Events::CoinCountChanged.Call();
    Cindral_Events::SkinUnlocked.Call(index);
    SetCurrentSkin(index);
    return true;
}

void Cindral_SkinsManager::SetCurrentSkin(int index) const {
    // Choosing the car already driven fires nothing, so no sound plays.
    if (index == chosen()) return;
    choose(index);
    Cindral_Events::SkinChanged.Call();
}

std::shared_ptr<const Picture> skin_picture(int index) {
    // Indexes start at 0, picture names at 1: index 2 gives car_3.
    return hub::picture("drift_car", "car_" + std::to_string(index + 1));
}

void Cindral_SkinChanger::on_created() {
    Cindral_Events::SkinChanged += handler<&Cindral_SkinChanger::UpdateSkin>(*this);
}

void Cindral_SkinChanger::UpdateSkin() {
    spriteRenderer->picture = skin_picture(skins.chosen());
}

}  // namespace vt::drift_car
