/*
 * Holds the farm's numbers in one shared object and mirrors them in the stored preferences. A
 * visit starts with resetData, and initData then loads what the board needs. The add functions
 * write their counter at once, while the score and the coins are changed from outside and wait for
 * saveOthers. At the end settle pays out, and clearGame wipes the stored game but leaves the
 * fields in memory as they are.
 */
#include "games/snake_merge/farm/game_data.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "games/snake_merge/farm/codes.h"
#include "games/snake_merge/farm/stored.h"
#include "hub/game.h"

namespace vt::farm {
namespace {

std::string key_of(int type) {
    return "nj" + std::to_string(type);
}

constexpr int tombs[] = {small_tomb, big_tomb, chest};

}  // namespace

GV_GameData& GV_GameData::getInstance() {
    static GV_GameData data;
    return data;
}

// Animals, wildcards and tools have no counter and give null. The loops over 1 to maxN and over
// tombs may therefore use the result unchecked, addJewNo may not.
std::int64_t* GV_GameData::made(int type) {
    if (type >= 1 && type <= maxN) return &nj[static_cast<std::size_t>(type)];
    if (type == small_tomb) return &nj200;
    if (type == big_tomb) return &nj201;
    return type == chest ? &nj202 : nullptr;
}

void GV_GameData::resetData() {
    isFail = false;
    isLock = 0;
    cBuyItem.clear();
    bestJew = Preferences::integer("bestjew", 4);
    mapType = Preferences::integer("mapType", 2);
    if (mapType < 1 || mapType > opponents) mapType = 2;
    for (int type = 1; type <= maxN; ++type) *made(type) = stored_number(key_of(type));
    for (const int type : tombs) *made(type) = stored_number(key_of(type));
    gameStep = stored_number("gameStep");
    itemUsed = stored_number("itemUsed");
}

void GV_GameData::initData() {
    cScore = stored_number("Harlowscore");
    cCoin = stored_number("Harlowcoin", 1000);
    nAllFit = Preferences::integer("nAllFit");
    nBomb = Preferences::integer("nBomb");
    nShove = Preferences::integer("nShove");
}

void GV_GameData::saveOthers() const {
    store_number("Harlowscore", cScore);
    store_number("Harlowcoin", cCoin);
}

void GV_GameData::addJewNo(int type) {
    if (std::int64_t* count = made(type)) store_number(key_of(type), ++*count);
    // Keeps tombs and animals, with codes from 200 up, from passing for the highest plant.
    if (type > 12 || type < bestJew) return;
    bestJew = type;
    Preferences::set("bestjew", bestJew);
}

void GV_GameData::addKill(int type, int num) const {
    if (type != animal) return;
    // Counted per opponent, as in "monsterkilled_1001_2". clearGame doesn't touch these keys, so
    // the count runs on over many games.
    const std::string key = "monsterkilled_" + std::to_string(type) + "_" + std::to_string(mapType);
    store_number(key, stored_number(key) + num);
}

void GV_GameData::addStep() {
    store_number("gameStep", ++gameStep);
}

void GV_GameData::addItemUse() {
    store_number("itemUsed", ++itemUsed);
}

bool GV_GameData::reached(int level) const {
    return nj.at(static_cast<std::size_t>(level)) != 0 || bestJew >= level;
}

// With 5000 points, 2 items used, 40 steps and level 6 as the highest, the total is 5000 + 2000 +
// 400 + 2500 = 9900, and the stored coins grow by 9900 / 300 + 100 = 133. Each call pays, so it
// belongs once at the end of a game.
std::int64_t GV_GameData::settle() {
    std::int64_t total = cScore + 1000 * itemUsed + 10 * gameStep;
    std::int64_t bonus = 0;
    for (int level = 6; level <= maxN; ++level)
        if (reached(level)) {
            total += 500 * (level - 1);
            bonus += 100 * (level - 5);
        }
    cCoin += static_cast<std::int32_t>(total) / 300 + bonus;
    store_number("Harlowcoin", cCoin);
    cCoin += total / 100;  // for the hub's result panel: the board reads the stored coins again
    if (total >= bestScore) store_number("HarlowbestScore", bestScore = total);
    return total;
}

// Coins, owned items, the best score and the highest plant stay stored, as they outlast a single
// game.
void GV_GameData::clearGame() const {
    for (int type = 1; type <= maxN; ++type) store_number(key_of(type), 0);
    for (const int type : tombs) Preferences::remove(key_of(type));
    for (const char* key :
         {"gameStep", "itemUsed", "Harlowscore", "jewMap", "energy", "cpreview", "cjew", "ready1", "ready2"})
        Preferences::remove(key);
    log_info("clearing...");
    Preferences::save();
}

GV_GameManager& GV_GameManager::getInstance() {
    static GV_GameManager manager;
    return manager;
}

void GV_GameManager::init() {
    // Later calls return here, so they can't overwrite a score that has moved on since.
    if (std::exchange(inited, true)) return;
    GV_GameData& data = GV_GameData::getInstance();
    data.cScore = stored_number("Harlowscore");
    // A game in progress may already have passed the stored best.
    data.bestScore = std::max(stored_number("HarlowbestScore"), data.cScore);
}

void GV_GameManager::playSfx(const std::string& str) const {
    hub::play("Farm_" + str);
}

}  // namespace vt::farm
