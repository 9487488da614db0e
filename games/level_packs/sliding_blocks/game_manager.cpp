/*
 * Keeps the player's progress and takes a level from its start to its rewards. StartLevel sets the
 * active pack, level and state before it announces the level, and the ActiveLevelCompleted event
 * later leads to OnActiveLevelCompleted, which gives the rewards, stores the progress and queues a
 * popup whose answer picks the next step. The state of a level is shared between the map that Save
 * writes and the active pointer. Once its entry leaves the map, the level counts as finished even
 * though the active pointer still holds the state.
 */
#include "games/level_packs/sliding_blocks/game_manager.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/storage/json.h"
#include "games/level_packs/framework/currencies.h"
#include "games/level_packs/framework/screens.h"
#include "games/level_packs/framework/sounds.h"
#include "games/level_packs/framework/utilities.h"
#include "games/level_packs/sliding_blocks/popups.h"

namespace vt::sliding_blocks {

using namespace level_packs;

// The table is built at the first call and lives on, so the returned reference stays valid. An
// event with an empty list carries no data.
const EventDataTypes& ShuntboxGameEventManager::GetEventDataTypes() const {
    static const EventDataTypes types{{BundleSelected, {typeid(ShuntboxBundleInfo*)}},
                                      {PackSelected, {typeid(ShuntboxPackInfo*)}},
                                      {ActiveLevelCompleted, {}},
                                      {LevelStarted, {}}};
    return types;
}

// The handler ignores the event's name and data: which level was finished is read from the active
// pointers.
void ShuntboxGameManager::on_created() {
    InitSave();
    ShuntboxGameEventManager::Instance()->RegisterEventHandler(
        ShuntboxGameEventManager::ActiveLevelCompleted,
        EventHandler([this](const std::string&, const Data&) { OnActiveLevelCompleted(); }));
}

// What is kept.

Json ShuntboxGameManager::Save() {
    // Both maps become arrays of objects that carry their own id, under the keys LoadSaveData
    // looks for. The active pack and level are not written, so after a load they stay unset until
    // StartLevel.
    Json last = Json::array(), states = Json::array();
    for (const auto& [pack, level] : packLastCompletedLevel)
        last.push_back({{"pack_id", pack}, {"last_completed_level", level}});
    for (const auto& [id, state] : levelSaveDatas) states.push_back({{"id", id}, {"data", state->Save()}});
    return {{"unlocked_packs", unlockedPacks},
            {"stars_earned", starsEarned},
            {"last_completed", last},
            {"level_save_datas", states},
            {"num_levels_till_ad", numLevelsTillAd},
            {"last_ad_timestamp", lastAdTimestamp},
            {"num_levels_completed", numLevelsCompleted}};
}

void ShuntboxGameManager::LoadSaveData(bool exists, const Json& saveData) {
    // Loading replaces the progress instead of adding to it, so everything is emptied before the
    // early return below.
    unlockedPacks.clear();
    starsEarned.clear();
    packLastCompletedLevel.clear();
    levelSaveDatas.clear();
    numLevelsCompleted = 0;
    if (!exists) {
        numLevelsTillAd = numLevelsBetweenAds;
        lastAdTimestamp = ShuntboxUtilities::SystemTimeInMilliseconds();
        return;
    }
    // Entries that aren't strings are skipped, and the set drops duplicates.
    const auto read_ids = [&saveData](const char* key, std::set<std::string>& ids) {
        for (const Json& id : saved_list(saveData, key))
            if (id.is_string()) ids.insert(id.get<std::string>());
    };
    read_ids("unlocked_packs", unlockedPacks);
    read_ids("stars_earned", starsEarned);
    for (const Json& pack : saved_list(saveData, "last_completed"))
        packLastCompletedLevel[saved(pack, "pack_id", std::string())] =
            saved(pack, "last_completed_level", 0);
    // An entry without a "data" field is passed over, so one damaged entry doesn't stop the
    // others. Of two entries with the same id the later one wins.
    for (const Json& level : saved_list(saveData, "level_save_datas"))
        if (const Json* data = level.is_object() ? record::find(level, "data") : nullptr)
            levelSaveDatas[saved(level, "id", std::string())] =
                std::make_shared<ShuntboxLevelSaveData>(*data);
    numLevelsTillAd = saved(saveData, "num_levels_till_ad", 0);
    lastAdTimestamp = saved(saveData, "last_ad_timestamp", 0.0);
    // The count has to stay below the reward's threshold. With 10 levels for a reward, a stored 12
    // becomes 9, and the next newly completed level pays out. This needs numLevelsForReward to be
    // at least 1, or the bounds of the clamp would cross.
    numLevelsCompleted = std::clamp(saved(saveData, "num_levels_completed", 0), 0, numLevelsForReward - 1);
}

// What is open.

bool ShuntboxGameManager::IsPackLocked(const ShuntboxPackInfo& packInfo) const {
    // A pack for coins opens by its stored id, while one for stars is compared with the current
    // amount each time and leaves nothing to save. Having exactly unlockAmount stars is enough.
    switch (packInfo.unlockType) {
        case PackUnlockType::Coins:
            return !unlockedPacks.contains(packInfo.packId);
        case PackUnlockType::Stars:
            return ShuntboxCurrencyManager::Instance()->GetAmount(stars_id) < packInfo.unlockAmount;
        default:
            return false;
    }
}

// The id is stored only after the coins were taken, so a refused payment changes nothing. Neither
// the unlock type nor an earlier purchase is looked at here, so ask IsPackLocked first.
bool ShuntboxGameManager::TryUnlockPackWithCoins(const ShuntboxPackInfo& packInfo) {
    if (!ShuntboxCurrencyManager::Instance()->TrySpend(coins_id, packInfo.unlockAmount)) return false;
    unlockedPacks.insert(packInfo.packId);
    ShuntboxSaveManager::Instance()->save_soon();
    return true;
}

int ShuntboxGameManager::last_completed(const std::string& packId) const {
    const auto found = packLastCompletedLevel.find(packId);
    return found == packLastCompletedLevel.end() ? -1 : found->second;
}

bool ShuntboxGameManager::IsLevelLocked(const ShuntboxLevelData& levelData) const {
    // Levels open one after another. With nothing completed the last index is -1, so level 0 is
    // open and level 1 is locked, as -1 < 0. Completing level 0 opens level 1, as 0 < 0 is false.
    return levelData.LevelIndex() > 0 && last_completed(levelData.PackId()) < levelData.LevelIndex() - 1;
}

// Progress is one index per pack, so each level up to that index counts as completed.
bool ShuntboxGameManager::IsLevelCompleted(const ShuntboxLevelData& levelData) const {
    return last_completed(levelData.PackId()) >= levelData.LevelIndex();
}

int ShuntboxGameManager::GetNumCompletedLevels(const ShuntboxPackInfo& packInfo) const {
    // Turns the last index into a count and keeps it within the pack: of 30 levels, -1 gives 0, 4
    // gives 5, and a stored 35 is held at 29 and gives 30.
    return std::clamp(last_completed(packInfo.packId), -1, static_cast<int>(packInfo.levelFiles.size()) - 1) +
           1;
}

float ShuntboxGameManager::GetPackProgress(const ShuntboxPackInfo& packInfo) const {
    if (packInfo.levelFiles.empty()) return 0;
    return static_cast<float>(GetNumCompletedLevels(packInfo)) /
           static_cast<float>(packInfo.levelFiles.size());
}

// The level in play.

ShuntboxGameManager::LevelState ShuntboxGameManager::GetLevelSaveData(ShuntboxLevelData& levelData) {
    // A kept state is resumed only if it has the level's timestamp and fits its data. Otherwise a
    // new one takes its place, so a changed level begins afresh.
    const auto found = levelSaveDatas.find(levelData.Id());
    if (found != levelSaveDatas.end() && found->second->timestamp == levelData.Timestamp() &&
        found->second->fits(levelData))
        return found->second;
    return CreateLevelSaveData(levelData);
}

ShuntboxGameManager::LevelState ShuntboxGameManager::CreateLevelSaveData(ShuntboxLevelData& levelData) {
    // The map and the caller hold the same object, so what changes during play is what Save
    // writes.
    return levelSaveDatas[levelData.Id()] = std::make_shared<ShuntboxLevelSaveData>(levelData);
}

void ShuntboxGameManager::StartLevel(ShuntboxPackInfo& packInfo, ShuntboxLevelData& levelData) {
    // Leaves before anything is touched, so a level that can't be read doesn't disturb the one
    // that was active.
    if (!levelData.can_be_played()) return;
    ShuntboxPopupManager::Instance()->forget_waiting();
    // Only the addresses are kept, so the pack and the level must outlive their time as the active
    // ones.
    activePackInfo = &packInfo;
    activeLevelData = &levelData;
    activeLevelSaveData = GetLevelSaveData(levelData);
    // Sent after the pointers are set, so that handlers can already read the new level and its
    // state.
    ShuntboxGameEventManager::Instance()->SendEvent(ShuntboxGameEventManager::LevelStarted);
    ShuntboxScreenManager::Instance()->Show("game");
    --numLevelsTillAd;
}

void ShuntboxGameManager::NextLevel() {
    if (!IsActiveDataAvailable()) return log_error("[GameManager] NextLevel | Data is null");
    const auto& levels = activePackInfo->LevelDatas();
    // After the last level nothing happens: in a pack of 30, index 29 gives 30, which is not below
    // the size.
    const auto next = static_cast<std::size_t>(activeLevelData->LevelIndex() + 1);
    if (next < levels.size()) StartLevel(*activePackInfo, *levels[next]);
}

bool ShuntboxGameManager::in_play() const {
    // Compares the objects and not just the ids, since starting a finished level again puts a new
    // state under the same id. The active level must be set before this is called.
    const auto found = levelSaveDatas.find(activeLevelData->Id());
    return found != levelSaveDatas.end() && found->second == activeLevelSaveData;
}

bool ShuntboxGameManager::TryUseHint() {
    if (!IsActiveDataAvailable()) {
        log_error("[GameManager] TryUseHint | Data is null");
        return false;
    }
    // Comes before the payment, so a hint that was already bought, or one for a finished level,
    // costs nothing.
    if (activeLevelSaveData->hintUsed || !in_play()) return false;
    if (!ShuntboxCurrencyManager::Instance()->TrySpend(coins_id, hintCoinCost)) {
        ShuntboxPopupManager::Instance()->Show("not_enough_coins");
        return false;
    }
    activeLevelSaveData->hintUsed = true;
    ShuntboxSaveManager::Instance()->save_soon();
    return true;
}

void ShuntboxGameManager::SetLevelComplete(const ShuntboxLevelData& levelData) {
    // A pack without an entry starts at -1, and the larger index stays: replaying level 2 after
    // level 7 leaves 7.
    int& last = packLastCompletedLevel.try_emplace(levelData.PackId(), -1).first->second;
    last = std::max(last, levelData.LevelIndex());
}

void ShuntboxGameManager::OnActiveLevelCompleted() {
    if (!IsActiveDataAvailable()) return;
    ShuntboxLevelData& level = *activeLevelData;
    const bool had_star = HasEarnedStar(level);
    // Taken before any progress changes. After SetLevelComplete the level would no longer look
    // new, and after the star is stored it would seem to have been there before.
    LevelComplete done{
        .newly_completed = !IsLevelCompleted(level),
        .had_star = had_star,
        .earned_star = !had_star && activeLevelSaveData->movesMade <= level.par(),
        .last_of_pack = level.LevelIndex() + 1 == static_cast<int>(activePackInfo->LevelDatas().size()),
        .count_before = numLevelsCompleted,
        .levels_for_reward = numLevelsForReward,
        .coins = numCoinsRewarded,
        .par = level.par()};
    if (done.newly_completed) ++numLevelsCompleted;
    // Read before the count is reset below, so the popup gets the full number. With 9 before and
    // 10 needed, count_after is 10 while numLevelsCompleted goes back to 0.
    done.count_after = numLevelsCompleted;

    ShuntboxCurrencyManager& currencies = *ShuntboxCurrencyManager::Instance();
    if (done.earned_star) {
        starsEarned.insert(level.Id());
        currencies.Give(stars_id, 1);
    }
    if (numLevelsCompleted >= numLevelsForReward) {
        numLevelsCompleted = 0;
        currencies.Give(coins_id, numCoinsRewarded);
    }
    SetLevelComplete(level);
    // Ends the level for in_play and makes the next start a fresh one. The state itself lives on
    // through activeLevelSaveData.
    levelSaveDatas.erase(level.Id());
    ShuntboxSaveManager::Instance()->save_soon();

    ShuntboxSoundManager::Instance()->Play("level-completed");
    ShuntboxPopupManager::Instance()->show_when_hidden(
        "level_complete", {done}, [this](bool, const Data& data) { OnLevelCompletePopupClosed(data); });
}

void ShuntboxGameManager::OnLevelCompletePopupClosed(const Data& data) {
    // The popup's first value names the button. Without it the player stays on the game screen.
    const std::string* action = data_at<std::string>(data, 0);
    if (!action) return;
    if (*action == "next_level") NextLevel();
    if (*action == "back_to_level_list") ShuntboxScreenManager::Instance()->Back();
    if (*action == "back_to_bundle_list") ShuntboxScreenManager::Instance()->BackTo("bundles");
}

}  // namespace vt::sliding_blocks
