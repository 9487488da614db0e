#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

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
        T record{};
        read_row(path, difficulty, [&](const Json& date) { read_json(date, record); });
        return record;
    }

    /// The records of all difficulties in their order, or none when the table is empty.
    template <class T>
    std::optional<std::vector<T>> LoadDifficultyListConfigDate(const std::string& path) {
        std::vector<T> records;
        read_rows(path, [&](const Json& date) { read_json(date, records.emplace_back()); });
        if (records.empty()) return std::nullopt;
        return records;
    }

  private:
    /// Takes what a row holds under "Date".
    using Read = std::function<void(const Json& date)>;
    void read_row(const std::string& path, int difficulty, const Read& read);
    void read_rows(const std::string& path, const Read& read);
    /// The array under "GameDateManager"; an empty one when the text holds none.
    Json rows(const std::string& path);
};

}  // namespace vt
