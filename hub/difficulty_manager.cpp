/*
 * Turns a difficulty table's text into rows and hands what each holds under "Date" to a callback,
 * with which the header's templates fill their records. Both readers go through rows(), which
 * parses the text anew each time and answers unusable text with an empty array, so neither has to
 * deal with a failed parse.
 */
#include "hub/difficulty_manager.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/storage/json.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

// A row without "Date" gives a null value, so the callback still runs for it and a list keeps one
// record a row.
Json date_of(const Json& row) {
    return row.is_object() && row.contains("Date") ? row["Date"] : Json();
}

}  // namespace

const std::string& DifficultyManager::loadJsonFile(const std::string& path) {
    return ResourceManager::GetInstance().loadConfigStringResource(path);
}

Json DifficultyManager::rows(const std::string& path) {
    const auto json = parse_json(loadJsonFile(path));
    if (!json || !json->is_object()) return Json::array();
    const auto found = json->find("GameDateManager");
    return found != json->end() && found->is_array() ? *found : Json::array();
}

void DifficultyManager::read_row(const std::string& path, int difficulty, const Read& read) {
    const Json table = rows(path);
    const int last = static_cast<int>(table.size()) - 1;
    if (difficulty < 0 || difficulty > last) log_info("当前没有此困难等级！");
    if (table.empty()) return;
    // With three rows last is 2: difficulty 5 reads row 2, and -1 reads row 0. An empty table has
    // to leave before this, since clamp needs last to be at least 0.
    const int nearest = std::clamp(difficulty, 0, last);
    const Json& row = table[nearest];
    if (!row.contains("Difficulty") || row["Difficulty"] != nearest) log_info("Json难度数据配置错误！");
    read(date_of(row));
}

void DifficultyManager::read_rows(const std::string& path, const Read& read) {
    const Json table = rows(path);
    if (table.empty()) log_info("当前没有此困难等级数据！");
    for (const Json& row : table) read(date_of(row));
}

}  // namespace vt
