/*
 * Keeps the player's progress in memory and in one file. LoadData() sets defaults first and then
 * lets take() merge what was read, so there are usable values even without a file. Crossed levels
 * are held as text, which the queries parse anew through levels_in(). SetLevelCrossed() saves by
 * itself; whoever changes NumberOfHints directly has to call SaveData() afterwards.
 */
#include "games/level_packs/one_stroke/player_data.h"

#include <algorithm>
#include <charconv>

#include "engine/platform/log.h"
#include "engine/storage/stored_text.h"
#include "games/level_packs/one_stroke/levels.h"
#include "hub/resource_const.h"

namespace vt::one_stroke {
namespace {

constexpr int worlds = OneLine_LevelData::worlds;

std::string path() {
    return ResourceConst::PersistentDataPath::PERSISTENDATAPATH() + "userInfo3.dat";
}

/// The numbers of a list as it is stored, "0" first. What is no number is left out.
std::vector<int> levels_in(std::string_view list) {
    std::vector<int> levels;
    while (!list.empty()) {
        const std::string_view piece = list.substr(0, list.find(','));
        int level = 0;
        // from_chars stops at the first character that does not fit, so the end is checked as
        // well: "0,3,7x,9" gives 0, 3 and 9.
        const auto [end, error] = std::from_chars(piece.data(), piece.data() + piece.size(), level);
        if (error == std::errc() && end == piece.data() + piece.size()) levels.push_back(level);
        // The last piece has no comma behind it, and its size plus one would go past the end of
        // the list without the minimum.
        list.remove_prefix(std::min(list.size(), piece.size() + 1));
    }
    return levels;
}

}  // namespace

void OneLine_PlayerData::on_created() {
    instance = this;
    LoadData();
}

void OneLine_PlayerData::LoadData() {
    for (int world = 1; world <= worlds; ++world) {
        // The count and the search for the highest level rely on this leading "0", which keeps the
        // list from being empty.
        TotalLevelCrossed[world] = "0";
        LEVELUNLOCKED[world] = 0;
    }
    NumberOfHints = first_hints;
    PlayerDataObj data;
    if (!StoredText::read_or_copy(path(),
                                  [&](const std::string& text) { return read_json_text(text, data); }))
        return;
    log_info(path());
    take(data);
}

/// One odd value costs no more than itself.
void OneLine_PlayerData::take(const PlayerDataObj& data) {
    for (int world = 1; world <= worlds; ++world) {
        const std::string key = std::to_string(world);
        for (const auto& [name, list] : data.levelcross) {
            if (name != key) continue;
            // Levels join the fresh "0" list one at a time, which drops repeats, the stored 0 and
            // numbers out of range: "0,3,3,7" becomes "0,3,7".
            for (const int level : levels_in(list))
                if (level <= OneLine_LevelData::totalLevelsPerWorld && level > 0 &&
                    !IsLevelCrossed(world, level))
                    TotalLevelCrossed[world] += "," + std::to_string(level);
        }
        for (const auto& [name, open] : data.currentLevel)
            if (name == key) LEVELUNLOCKED[world] = open;
    }
    // Files from before worlds 11 and 12 begin with new hints.
    NumberOfHints = data.currentLevel.size() <= 10 ? first_hints : std::max(data.totalhints, 0);
}

void OneLine_PlayerData::SaveData() const {
    PlayerDataObj data;
    for (const auto& [world, list] : TotalLevelCrossed)
        data.levelcross.emplace_back(std::to_string(world), list);
    for (const auto& [world, open] : LEVELUNLOCKED)
        data.currentLevel.emplace_back(std::to_string(world), open);
    data.totalhints = NumberOfHints;
    StoredText::write_in_play(path(), to_json_text(data));
}

int OneLine_PlayerData::LevelCrossedForOneWorld(int worldNumber) const {
    // "0,3,7" holds three numbers, thus two crossed levels.
    return static_cast<int>(levels_in(TotalLevelCrossed.at(worldNumber)).size()) - 1;
}

bool OneLine_PlayerData::IsLevelCrossed(int worldNumber, int levelToWatch) const {
    const std::vector<int> levels = levels_in(TotalLevelCrossed.at(worldNumber));
    return std::count(levels.begin(), levels.end(), levelToWatch) > 0;
}

int OneLine_PlayerData::GetLargestLevel(int worldNumber) const {
    const std::vector<int> levels = levels_in(TotalLevelCrossed.at(worldNumber));
    // The leading "0" gives max_element something to point at; a world with nothing crossed yields
    // 1.
    return std::max(1, *std::max_element(levels.begin(), levels.end()));
}

int OneLine_PlayerData::GetTotalLevelCrossed() const {
    int total = 0;
    for (int world = 1; world <= worlds; ++world) total += LevelCrossedForOneWorld(world);
    return total;
}

void OneLine_PlayerData::SetLevelCrossed(int worldNumber, int level) {
    // Winning a level again neither lengthens the list nor writes the file.
    if (IsLevelCrossed(worldNumber, level)) return;
    TotalLevelCrossed.at(worldNumber) += "," + std::to_string(level);
    SaveData();
}

bool OneLine_PlayerData::locked(int world) const {
    // World 1 is tested first, since there is no world 0 before it and at(0) would throw. A later
    // world opens by its own flag or by enough crossed levels in the world before it.
    return world != 1 && LEVELUNLOCKED.at(world) == 0 &&
           LevelCrossedForOneWorld(world - 1) < OneLine_LevelData::prvLevelToCrossToUnLock;
}

}  // namespace vt::one_stroke
