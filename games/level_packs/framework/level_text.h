#pragma once

#include <limits>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/storage/json.h"

namespace vt::level_packs {

/// What is wrong with a level's text, with the file and the field: `level 3: block 2's size: "x" is no
/// number`.
struct LevelTextError : std::runtime_error {
    LevelTextError(std::string_view file, std::string_view field, std::string_view fault);
};

/// What a number of a level may be.
struct Range {
    int least = std::numeric_limits<int>::min();
    int most = std::numeric_limits<int>::max();

    /// An index into so many.
    static Range index(int count) { return {0, count - 1}; }
    static Range at_least(int least) { return {least, std::numeric_limits<int>::max()}; }
};

/// A level text made of fields between separators, read from the first to the last. Names serve the messages.
///
///     LevelFields fields("pack_1/level_3", text);
///     const int blocks = fields.count("number of blocks", 4);
///     for (int i = 0; i < blocks; ++i) x = fields.number("x of block", Range::index(grid_size), i);
class LevelFields {
  public:
    LevelFields(std::string file, std::string_view text, char separator = ';');

    /// The next field, unchanged.
    std::string text(std::string_view name, int item = -1);
    /// Blanks around numbers and truths are ignored, and the letter case of "True" and "False".
    int number(std::string_view name, Range range = {}, int item = -1);
    bool truth(std::string_view name, int item = -1);
    /// How many items follow, each of so many fields: as many as the text has fields for, at most.
    int count(std::string_view name, int fields_each);

    int left() const { return static_cast<int>(fields.size() - next); }
    /// For what only the game's own rules can tell.
    [[noreturn]] void fail(std::string_view name, std::string_view fault, int item = -1) const;

  private:
    std::string file;
    std::vector<std::string> fields;
    std::size_t next = 0;
};

/// A level text that is a JSON document, or a part of one.
///
///     const LevelJson level("pack_1/level_3", text);
///     const int rows = level["rows"].number(Range::at_least(1));
///     const auto cells = level["cells"].items(rows);
class LevelJson {
  public:
    LevelJson(std::string file, std::string_view text);

    /// A member that is missing reads as nothing: number 0, empty text, no items.
    LevelJson operator[](std::string_view key) const;
    int number(Range range = {}) const;
    std::string text() const;
    /// All of an array, which must have `count` of them where one is given.
    std::vector<LevelJson> items(int count = -1) const;
    std::vector<int> numbers(Range range = {}, int count = -1) const;

    [[noreturn]] void fail(std::string_view fault) const;

  private:
    LevelJson(std::string file, std::string field, Json value);

    std::string file;
    std::string field;
    Json value;
};

}  // namespace vt::level_packs
