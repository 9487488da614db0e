/*
 * Holds the player's progress in savedGame and mirrors it in the preferences: one JSON record, and
 * separate keys for coins, scores, the chosen character and the unlocked flags. LoadSavedGame has
 * to run first, because the unlock methods search lists that it fills. Where the record is
 * unreadable or too short, a new one is built and the flags are recovered from their own keys.
 * Coins, times played, high score and chosen character are then taken from their keys, whatever
 * the record says.
 */
#include "games/arcade/twin_ball/progress.h"

#include <algorithm>
#include <boost/describe/class.hpp>
#include <cmath>

#include "engine/platform/log.h"
#include "engine/storage/preferences.h"
#include "engine/storage/record.h"

namespace vt::twin_ball {

BOOST_DESCRIBE_STRUCT(PR_CharacterInfo, (), (id, isUnlocked, price, isSelected))
BOOST_DESCRIBE_STRUCT(PR_LevelItem, (), (Id, Value, IsLocked))
BOOST_DESCRIBE_STRUCT(PR_GameInfo, (),
                      (coins, highScore, timesPlay, lastGameMode, charInfos, currentCharId, currentMission,
                       splitLevels))

namespace {

constexpr int first_price = 20, price_step = 5;
// Itself still too few: a record needs at least 101 levels to count as whole.
constexpr std::size_t too_few_levels = 100;
constexpr const char* newest_version = "1.1.0";

constexpr const char* record_key = "Prismo";
constexpr const char* finished_key = "Split_CurrentLevel";

/// Ids, and a flag for each, under keys of their own: what is bought and finished outlives a damaged record.
struct FlagLists {
    const char* ids_key;
    const char* flags_key;

    // Replaces both stored lists. Id and flag of an entry share an index, which is how read_into
    // pairs them again.
    template <class List, class Id, class Flag>
    void write(const List& list, Id id, Flag flag) const {
        std::vector<std::string> ids;
        std::vector<bool> flags;
        for (const auto& each : list) {
            ids.push_back(each.*id);
            flags.push_back(each.*flag);
        }
        Preferences::set(ids_key, to_json_text(ids));
        Preferences::set(flags_key, to_json_text(flags));
    }
    // Matches by id and not by position, so entries may be added or reordered. An entry whose id
    // is not stored keeps the flag it came with.
    template <class List, class Id, class Flag>
    void read_into(List& list, Id id, Flag flag) const {
        std::vector<std::string> ids;
        std::vector<bool> flags;
        read_json_text(Preferences::text(ids_key), ids);
        read_json_text(Preferences::text(flags_key), flags);
        for (auto& each : list) {
            const auto at =
                static_cast<std::size_t>(std::find(ids.begin(), ids.end(), each.*id) - ids.begin());
            // An id that was not found gives ids.size() and fails this test. The smaller size also
            // covers lists of unequal length: with 3 ids and 2 flags, the third id is skipped.
            if (at < std::min(ids.size(), flags.size())) each.*flag = flags[at];
        }
    }
};
constexpr FlagLists character_lists{"CharacterID", "CharacterUnlocked"};
constexpr FlagLists level_lists{"SplitLevelIDs", "SplitLevelLocked"};

void InitializeCharacterInfo() {
    character_lists.write(PR_SaveLoad::savedGame.charInfos, &PR_CharacterInfo::id,
                          &PR_CharacterInfo::isUnlocked);
}
void InitializeSplitLevel() {
    level_lists.write(PR_SaveLoad::savedGame.splitLevels, &PR_LevelItem::Id, &PR_LevelItem::IsLocked);
}

PR_GameInfo new_record() {
    PR_GameInfo game;
    // The first character is free to use from the start. Prices run from 20 for id "1" to 20 + 5 *
    // 19 = 115 for id "20".
    for (int i = 0; i < character_count; ++i)
        game.charInfos.push_back({std::to_string(i + 1), i == 0, first_price + price_step * i});
    for (int i = 0; i < last_level; ++i) game.splitLevels.push_back({std::to_string(i + 1), i + 1});
    character_lists.read_into(game.charInfos, &PR_CharacterInfo::id, &PR_CharacterInfo::isUnlocked);
    level_lists.read_into(game.splitLevels, &PR_LevelItem::Id, &PR_LevelItem::IsLocked);
    return game;
}

/// Then the record may have fewer characters.
bool is_older_version() {
    // Compared as text, character by character, so newest_version must also sort after its
    // predecessors as text. Without a stored version, "1.0.0" counts as older.
    return Preferences::text("CurrentVersion", "1.0.0") < newest_version;
}

bool is_whole(const PR_GameInfo& game) {
    return game.splitLevels.size() > too_few_levels &&
           game.charInfos.size() >= (is_older_version() ? 1 : character_count);
}

// Appends the characters that an older record lacks, all locked, and leaves the known ones alone.
// With 10 known, the eleventh costs 5 * 10 + 10 + 20 = 80 and the twelfth 85. A new record already
// has all 20, so just the version is written.
void UpgradeVersion() {
    auto& characters = PR_SaveLoad::savedGame.charInfos;
    const int known = static_cast<int>(characters.size());
    if (is_older_version() && known < character_count) {
        const int price = price_step * known + character_count / 2 + first_price;
        for (int i = known; i < character_count; ++i)
            characters.push_back({std::to_string(i + 1), false, price + price_step * (i - known)});
        PR_SaveLoad::SaveGameInfo();
        InitializeCharacterInfo();
    }
    Preferences::set("CurrentVersion", newest_version);
}

/// A stored level, and 0 for what is none.
int level_at(const char* key) {
    const int level = Preferences::integer(key);
    return level >= 0 && level <= last_level ? level : 0;
}

}  // namespace

void PR_SaveLoad::LoadSavedGame() {
    PR_GameInfo stored;
    // Parsed into a local first, so that a damaged record never reaches savedGame.
    if (read_json_text(Preferences::text(record_key), stored) && is_whole(stored)) {
        savedGame = std::move(stored);
    } else {
        // new_record reads the flag lists, and the two calls below write them back from savedGame.
        // In the other order, they would overwrite what was bought and finished.
        savedGame = new_record();
        InitializeCharacterInfo();
        InitializeSplitLevel();
        // An existing key stays, so finished levels survive the loss of the record.
        if (!Preferences::has(finished_key)) SaveCurrentLevel(0);
        SaveGameInfo();
    }
    // Has to follow is_whole, which accepts a short list of characters just while the old version
    // is still stored.
    UpgradeVersion();
    // From here on the separate keys overrule the record; a negative number of coins becomes 0.
    savedGame.coins = std::max(Preferences::integer("Coin"), 0);
    savedGame.timesPlay = Preferences::integer("TimesPlay");
    savedGame.highScore = Preferences::integer("HighScore");
    savedGame.currentCharId = Preferences::text("CurrentCharId", "1");
    Preferences::set("firstInitialize", 1);
    log_info("coins: " + std::to_string(savedGame.coins));
}

void PR_SaveLoad::SaveGame(float score) {
    SaveCoin();
    SaveScore(score);
    SaveGameInfo();
}

void PR_SaveLoad::SaveGameInfo() {
    Preferences::set(record_key, to_json_text(savedGame));
}

void PR_SaveLoad::SaveCoin() {
    Preferences::set("Coin", savedGame.coins);
}

// Rounds up: with a best of 12, a score of 12.3 is stored as 13. savedGame.highScore keeps the old
// value until the next load.
void PR_SaveLoad::SaveScore(float score) {
    if (score > static_cast<float>(savedGame.highScore))
        Preferences::set("HighScore", static_cast<int>(std::ceil(score)));
}

void PR_SaveLoad::SaveActiveLevel(int level) {
    Preferences::set("ActiveLevel", level);
}
int PR_SaveLoad::GetActiveLevel() {
    return level_at("ActiveLevel");
}

void PR_SaveLoad::SaveCurrentLevel(int level) {
    log_info(finished_key);
    Preferences::set(finished_key, level);
}
int PR_SaveLoad::GetCurrentLevel() {
    return level_at(finished_key);
}

void PR_SaveLoad::SaveCurrentCharId(const std::string& id) {
    savedGame.currentCharId = id;
    Preferences::set("CurrentCharId", id);
}

void PR_SaveLoad::SaveIncrDieTimes() {
    Preferences::set("DieTimes", Preferences::integer("DieTimes") + 1);
}

void PR_SaveLoad::SaveLastScene(const std::string& scene) {
    Preferences::set("LastSceneName", scene);
}

void PR_SaveLoad::UnlockCharacter(const std::string& id) {
    for (PR_CharacterInfo& character : savedGame.charInfos) {
        if (character.id != id) continue;
        character.isUnlocked = true;
        // Written to the flag list as well as the record, so the purchase can be recovered if the
        // record is lost.
        InitializeCharacterInfo();
        return SaveGameInfo();
    }
    log_warning("Character Unlock NOT SAVED, NOT FOUND ID");
}

void PR_SaveLoad::UnlockLevel(int level) {
    for (PR_LevelItem& item : savedGame.splitLevels) {
        if (item.Id != std::to_string(level)) continue;
        item.IsLocked = false;
        InitializeSplitLevel();
        return SaveGameInfo();
    }
    log_warning("Level Unlock NOT SAVED, NOT FOUND ID");
}

std::shared_ptr<const Picture> PR_SaveLoad::GetCurrentCharSprite(
    const std::vector<std::shared_ptr<const Picture>>& sprites) {
    const std::string chosen = Preferences::text("CurrentCharId", "1");
    const auto& all = savedGame.charInfos;
    // Pictures and characters are paired by position, so sprites must follow the order of
    // charInfos. The shorter list sets the limit.
    for (std::size_t i = 0; i < std::min(all.size(), sprites.size()); ++i)
        if (all[i].id == chosen) return sprites[i];
    return sprites.empty() ? nullptr : sprites.front();
}

}  // namespace vt::twin_ball
