/*
 * Keeps the player's progress in memory and mirrors it to one JSON file. Each world, counted from
 * 1, has a comma-separated string of crossed levels and an unlock number, and all worlds share one
 * count of hints. Creation publishes the static instance and then loads. Every question about
 * levels parses the string again through levels_in, so the strings are the one source of truth.
 */
#include "games/level_packs/one_line_selection/one_line_player_data.h"

#include <algorithm>
#include <charconv>

#include "engine/platform/log.h"
#include "engine/storage/safe_file.h"
#include "engine/storage/stored_text.h"
#include "games/level_packs/one_line_selection/one_line_levels.h"
#include "hub/resource_const.h"

namespace vt::one_line {
namespace {

constexpr int worlds = OneLine_LevelData::worlds;

std::string path() {
    return ResourceConst::PersistentDataPath::PERSISTENDATAPATH() + "userInfo3.dat";
}

/// The numbers of a list as it is stored, "0" first; none where it holds anything else.
std::vector<int> levels_in(const std::string& list) {
    // "0,3,7" gives three numbers. An empty item, as in "0,,3", stops the parse and yields an
    // empty list, which callers take as unreadable; a comma at the very end is tolerated.
    std::vector<int> levels;
    const char* at = list.data();
    const char* const end = at + list.size();
    while (at < end) {
        int level = 0;
        const auto [next, error] = std::from_chars(at, end, level);
        if (error != std::errc() || (next < end && *next != ',')) return {};
        levels.push_back(level);
        at = next + 1;
    }
    return levels;
}

}  // namespace

void OneLine_PlayerData::on_created() {
    instance = this;
    LoadData();
}

void OneLine_PlayerData::begin_anew() {
    for (int world = 1; world <= worlds; ++world) {
        // The leading "0" stands for no level. It keeps the list from being empty and lets new
        // levels be appended with a comma in front.
        TotalLevelCrossed[world] = "0";
        LEVELUNLOCKED[world] = 0;
    }
    NumberOfHints = first_hints;
}

void OneLine_PlayerData::LoadData() {
    begin_anew();
    const auto text = StoredText::read(path());
    if (!text) return;
    log_info(path());
    PlayerDataObj data;
    if (read_json_text(*text, data) && take(data)) return;
    log_error("the one-stroke progress can't be read; it is kept beside a new one");
    SafeFile::keep_aside(path());
    // take may have copied some worlds before it met a bad one, so everything is reset once more.
    begin_anew();
}

/// False when the record is none of ours.
bool OneLine_PlayerData::take(const PlayerDataObj& data) {
    if (data.levelcross.empty() || data.currentLevel.empty()) return false;
    for (int world = 1; world <= worlds; ++world) {
        const std::string key = std::to_string(world);
        for (const auto& [name, list] : data.levelcross) {
            if (name != key) continue;
            // One unreadable list rejects the whole record. A world that the record doesn't name
            // keeps the values from begin_anew.
            if (levels_in(list).empty()) return false;
            TotalLevelCrossed[world] = list;
        }
        for (const auto& [name, open] : data.currentLevel)
            if (name == key) LEVELUNLOCKED[world] = open;
    }
    // Files from before worlds 11 and 12 begin with new hints.
    NumberOfHints = data.currentLevel.size() <= 10 ? first_hints : data.totalhints;
    return true;
}

void OneLine_PlayerData::SaveData() const {
    PlayerDataObj data;
    for (const auto& [world, list] : TotalLevelCrossed)
        data.levelcross.emplace_back(std::to_string(world), list);
    for (const auto& [world, open] : LEVELUNLOCKED)
        data.currentLevel.emplace_back(std::to_string(world), open);
    data.totalhints = NumberOfHints;
    StoredText::write(path(), to_json_text(data), false);
}

int OneLine_PlayerData::LevelCrossedForOneWorld(int worldNumber) const {
    // The "0" entry isn't a level: "0,3,7" counts as 2.
    return static_cast<int>(levels_in(TotalLevelCrossed.at(worldNumber)).size()) - 1;
}

bool OneLine_PlayerData::IsLevelCrossed(int worldNumber, int levelToWatch) const {
    const std::vector<int> levels = levels_in(TotalLevelCrossed.at(worldNumber));
    return std::count(levels.begin(), levels.end(), levelToWatch) > 0;
}

int OneLine_PlayerData::GetLargestLevel(int worldNumber) const {
    const std::vector<int> levels = levels_in(TotalLevelCrossed.at(worldNumber));
    // Dereferencing the maximum needs a list with at least one number, which begin_anew and take
    // see to. A bare "0" gives 1.
    return std::max(1, *std::max_element(levels.begin(), levels.end()));
}

int OneLine_PlayerData::GetTotalLevelCrossed() const {
    int total = 0;
    for (int world = 1; world <= worlds; ++world) total += LevelCrossedForOneWorld(world);
    return total;
}

void OneLine_PlayerData::SetLevelCrossed(int worldNumber, int level) {
    // A level must stand in the list only once, because LevelCrossedForOneWorld counts entries and
    // not distinct levels.
    if (IsLevelCrossed(worldNumber, level)) return;
    TotalLevelCrossed.at(worldNumber) += "," + std::to_string(level);
    SaveData();
}

bool OneLine_PlayerData::locked(int world) const {
    // World 1 has to be ruled out first, as the last test would otherwise ask for the list of
    // world 0.
    return world != 1 && LEVELUNLOCKED.at(world) == 0 &&
           LevelCrossedForOneWorld(world - 1) < OneLine_LevelData::prvLevelToCrossToUnLock;
}

}  // namespace vt::one_line
