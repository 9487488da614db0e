#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/platform/log.h"
#include "engine/storage/record.h"
#include "hub/singleton.h"

namespace vt {

/// Reads the games' difficulty tables: {"GameDateManager":[{"Difficulty":0,"Date":{…}},…]}, one record a
/// difficulty, found by position.
class DifficultyManager : public Singleton<DifficultyManager> {
  public:
    /// The built-in text at the path; empty when there is none. Read once.
    const std::string& loadJsonFile(const std::string& path);

    /// The record of one difficulty. One that the table lacks counts as the nearest one; an empty table gives
    /// a record with its defaults.
    template <class T>
    T LoadDifficultyConfigDate(const std::string& path, int difficulty) {
        const Json table = rows(path);
        T record{};
        if (difficulty < 0 || difficulty >= static_cast<int>(table.size())) {
            log_info("当前没有此困难等级！");
            if (table.empty()) return record;
            difficulty = difficulty < 0 ? 0 : static_cast<int>(table.size()) - 1;
        }
        const Json& row = table[static_cast<std::size_t>(difficulty)];
        if (!row.contains("Difficulty") || row["Difficulty"] != difficulty)
            log_info("Json难度数据配置错误！");
        read_row(row, record);
        return record;
    }

    /// The records of all difficulties in their order, or none when the table is empty.
    template <class T>
    std::optional<std::vector<T>> LoadDifficultyListConfigDate(const std::string& path) {
        const Json table = rows(path);
        if (table.empty()) {
            log_info("当前没有此困难等级数据！");
            return std::nullopt;
        }
        std::vector<T> records(table.size());
        for (std::size_t i = 0; i < table.size(); ++i) read_row(table[i], records[i]);
        return records;
    }

  private:
    /// The array under "GameDateManager"; an empty one when the text holds none.
    Json rows(const std::string& path);
    template <class T>
    static void read_row(const Json& row, T& record) {
        if (row.is_object() && row.contains("Date")) read_json(row["Date"], record);
    }
};

}  // namespace vt
