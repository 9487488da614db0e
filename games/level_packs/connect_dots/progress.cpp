/*
 * Keeps what the player has reached and carries it to and from JSON. A pack has two records: its
 * furthest solved level, which opens the next level and fills the progress bar, and a status for
 * each solved level, which tells whether its star was won. complete moves both on together with
 * the stars and hints, and drops the board in progress. Save and Load share their keys and the
 * text form of join and split, so they have to change together. Load doesn't clear the maps first:
 * what the save leaves out stays as it was.
 */
#include "games/level_packs/connect_dots/progress.h"

#include <algorithm>
#include <charconv>

#include "games/level_packs/framework/saves.h"

namespace vt::connect_dots {

using level_packs::saved;
using level_packs::saved_list;

namespace {

/// An odd one is -1.
std::vector<int> numbers(const Json& list) {
    // The -1 is put in first and then read over. An entry that can't be read keeps its place that
    // way, and the pairs after it don't shift.
    std::vector<int> result;
    if (!list.is_array()) return result;
    for (const Json& each : list) record::read_plain(each, result.emplace_back(-1));
    return result;
}

// Level and status in turn, in the order of the levels: level 0 with its star and level 1 without
// become "0_1_1_0".
std::string join(const std::map<int, int>& statuses) {
    std::string result;
    for (const auto& [level, status] : statuses) {
        if (!result.empty()) result += '_';
        result += std::to_string(level) + '_' + std::to_string(status);
    }
    return result;
}

/// Whole pairs only, with the nearest status that there is.
std::map<int, int> split(std::string_view text) {
    std::vector<int> parts;
    // Takes one part at a time and stops at the first that isn't a number through to its end,
    // keeping those before it: "0_1_x_1" gives level 0 with status 1. An empty part counts as 0.
    while (!text.empty()) {
        const std::string_view part = text.substr(0, text.find('_'));
        int value = 0;
        if (std::from_chars(part.data(), part.data() + part.size(), value).ptr != part.data() + part.size())
            break;
        parts.push_back(value);
        // The last part has no '_' behind it, and removing one character more than there is would
        // be undefined.
        text.remove_prefix(std::min(text.size(), part.size() + 1));
    }
    std::map<int, int> statuses;
    // A level without its status at the end is dropped, and a status of 7 becomes 1. If a level
    // comes twice, the later one counts.
    for (std::size_t i = 0; i + 1 < parts.size(); i += 2) statuses[parts[i]] = std::clamp(parts[i + 1], 0, 1);
    return statuses;
}

// A line is written flat, row and column in turn, as in the level texts: (2,0), (1,0) becomes
// [2,0,1,0].
Json write_board(const std::string& id, const LevelSaveData& board) {
    Json lines = Json::array();
    for (const CellPositions& line : board.placedLineSegments) {
        Json cells = Json::array();
        for (const auto [row, col] : line) {
            cells.push_back(row);
            cells.push_back(col);
        }
        lines.push_back(std::move(cells));
    }
    return {{"placed_line_segments", std::move(lines)},
            {"num_moves", board.numMoves},
            {"hints", board.hintLineIndices},
            {"id", id}};
}

LevelSaveData read_board(const Json& save) {
    LevelSaveData board;
    for (const Json& line : saved_list(save, "placed_line_segments")) {
        const std::vector<int> parts = numbers(line);
        // Added even if no cell can be read, so that the lines after it keep their index. An odd
        // number at the end is left out.
        CellPositions& cells = board.placedLineSegments.emplace_back();
        for (std::size_t i = 0; i + 1 < parts.size(); i += 2) cells.push_back({parts[i], parts[i + 1]});
    }
    board.hintLineIndices = numbers(saved_list(save, "hints"));
    board.numMoves = saved(save, "num_moves", 0);
    return board;
}

}  // namespace

// -1 while the level is unsolved, so a plain >= 0 tells whether it is done.
int Progress::status(const LinePuzzleGame_LevelData& level) const {
    const auto pack = packLevelStatuses_.find(level.PackId);
    if (pack == packLevelStatuses_.end()) return -1;
    const auto found = pack->second.find(level.LevelIndex);
    return found == pack->second.end() ? -1 : found->second;
}

// -1 for a pack without a solved level: one more is then the count of levels done, 0.
int Progress::furthest(const std::string& pack) const {
    const auto found = packLastCompletedLevel_.find(pack);
    return found == packLastCompletedLevel_.end() ? -1 : found->second;
}

bool Progress::IsLevelLocked(const LinePuzzleGame_LevelData& level) const {
    // Level index 3 opens once the furthest is 2 or more. Only the furthest counts here, not the
    // statuses of the levels between.
    return level.LevelIndex > 0 && furthest(level.PackId) < level.LevelIndex - 1;
}

bool Progress::IsPackLocked(const PackInfo& pack) const {
    return pack.unlockType == PackUnlockType::Stars && StarAmount < pack.unlockStarsAmount;
}

int Progress::GetNumCompletedLevels(const PackInfo& pack) const {
    // A save may name a level that the pack no longer reaches: with 10 files a furthest of 14 is
    // held to 9 and counts as 10. An empty pack gives 0.
    return std::clamp(furthest(pack.packId), -1, static_cast<int>(pack.levelFiles.size()) - 1) + 1;
}

float Progress::GetPackProgress(const PackInfo& pack) const {
    // Keeps an empty pack from dividing by zero.
    if (pack.levelFiles.empty()) return 0;
    return static_cast<float>(GetNumCompletedLevels(pack)) / static_cast<float>(pack.levelFiles.size());
}

LevelComplete Progress::complete(const PackInfo& pack, LinePuzzleGame_LevelData& level, int moves,
                                 int levels_for_gift) {
    const int lines = static_cast<int>(level.LinePositions().size());
    // Taken before anything is changed, like the old star below. Asked for later, the level would
    // count as no advance and its star as already won.
    const int before = furthest(pack.packId);
    LevelComplete done{.last_of_pack = level.LevelIndex + 1 == static_cast<int>(pack.levelFiles.size()),
                       .moves = moves,
                       .lines = lines,
                       .earned_star = moves <= lines,
                       .had_star = HasEarnedStar(level),
                       .new_furthest = before < level.LevelIndex,
                       .completed_before = before + 1,
                       .level_number = level.LevelIndex + 1,
                       .levels_for_gift = levels_for_gift};
    // A gift comes only with an advance, so playing a level again brings none. With 5 levels for a
    // gift it comes at level numbers 5, 10 and 15. levels_for_gift must not be 0.
    done.gift = done.new_furthest && done.level_number % levels_for_gift == 0;
    if (done.earned_star && !done.had_star) ++StarAmount;
    if (done.gift) ++HintAmount;
    if (done.new_furthest) packLastCompletedLevel_[pack.packId] = level.LevelIndex;
    // The status never falls: a star once won stays when the level is played again with more
    // moves, and a first solution without a star goes from -1 to 0.
    const int reached = std::max(status(level), done.earned_star ? 1 : 0);
    packLevelStatuses_[pack.packId][level.LevelIndex] = reached;
    levelSaveDatas.erase(level.Id());
    // Counts down for a repeated level as well, and isn't stopped at 0 here.
    --NumLevelsTillAd;
    return done;
}

Json Progress::Save() const {
    Json stars = Json::array(), furthest = Json::array(), statuses = Json::array(), boards = Json::array();
    // These counts are only carried over from Load; solving a level doesn't change them.
    for (const auto& [pack, count] : packNumStarsEarned_)
        stars.push_back({{"pack_id", pack}, {"num_stars_earned", count}});
    for (const auto& [pack, level] : packLastCompletedLevel_)
        furthest.push_back({{"pack_id", pack}, {"last_completed_level", level}});
    for (const auto& [pack, levels] : packLevelStatuses_)
        statuses.push_back({{"pack_id", pack}, {"level_statuses", join(levels)}});
    // The boards are dereferenced unchecked, so the map must not hold an empty pointer.
    for (const auto& [id, board] : levelSaveDatas) boards.push_back(write_board(id, *board));
    return {{"num_stars_earned", std::move(stars)},
            {"last_completed", std::move(furthest)},
            {"level_statuses", std::move(statuses)},
            {"level_save_datas", std::move(boards)},
            {"star_amount", StarAmount},
            {"hint_amount", HintAmount},
            {"num_levels_till_ad", NumLevelsTillAd}};
}

void Progress::Load(const Json& save) {
    const auto text = [](const Json& from, const char* key) { return saved(from, key, std::string()); };
    for (const Json& each : saved_list(save, "num_stars_earned"))
        packNumStarsEarned_[text(each, "pack_id")] = saved(each, "num_stars_earned", 0);
    for (const Json& each : saved_list(save, "last_completed"))
        packLastCompletedLevel_[text(each, "pack_id")] = saved(each, "last_completed_level", 0);
    for (const Json& each : saved_list(save, "level_statuses"))
        packLevelStatuses_[text(each, "pack_id")] = split(text(each, "level_statuses"));
    // Makes a new board for each entry. Whoever still holds the earlier one of that id keeps the
    // old board and doesn't see this one.
    for (const Json& each : saved_list(save, "level_save_datas"))
        levelSaveDatas[text(each, "id")] = std::make_shared<LevelSaveData>(read_board(each));
    StarAmount = saved(save, "star_amount", 0);
    HintAmount = saved(save, "hint_amount", 0);
    NumLevelsTillAd = saved(save, "num_levels_till_ad", 0);
}

}  // namespace vt::connect_dots
