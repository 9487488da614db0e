/*
 * Turns the text of stored levels into Level values and back. read_levels() evens out the white
 * space, then read_level() takes the words strictly in order: name, size, the rows of both boards
 * side by side, two lists of moves. write_level() keeps the same order, and both directions share
 * the tables of kinds and ways, so a change there alters reading and writing alike.
 */
#include "games/level_packs/ball_path/ball_levels.h"

#include <algorithm>
#include <sstream>

#include "games/level_packs/framework/level_text.h"

namespace vt::ball_path {
namespace {

using level_packs::LevelFields;
using level_packs::Range;

// Indexed by Kind, so a new kind needs its word at the same place. No word may begin another, as
// read_tile() takes the first one that the text starts with.
constexpr std::string_view kinds[] = {".",  "#",  "-",  "|",  "L",  "F",  "7",  "J",
                                      "S^", "S>", "Sv", "S<", "G^", "G>", "Gv", "G<"};
constexpr std::string_view ways = "@^v<>";  // as the values of Way

Tile read_tile(LevelFields& fields) {
    constexpr const char* name = "tile";
    const std::string text = fields.text(name);
    const auto kind =
        std::find_if(std::begin(kinds), std::end(kinds), [&](auto each) { return text.starts_with(each); });
    // This relies on fail() not returning: kind would point behind the table.
    if (kind == std::end(kinds)) fields.fail(name, "there is no tile " + text);
    Tile tile{.kind = static_cast<Kind>(kind - std::begin(kinds))};
    for (const char mark : text.substr(kind->size())) {
        if (mark == '!')
            tile.fixed = true;
        else if (mark == '@')
            tile.turns = true;
        else if (mark == '*')
            tile.star = true;
        else
            fields.fail(name, "unknown mark in " + text);
    }
    return tile;
}

std::vector<Move> read_moves(LevelFields& fields, const Cells& cells) {
    constexpr const char* name = "move";
    std::vector<Move> moves(fields.count("number of moves", 1));
    for (Move& move : moves) {
        const std::string text = fields.text(name);
        const std::size_t way = text.size() == 3 ? ways.find(text[2]) : ways.npos;
        if (way == ways.npos) fields.fail(name, "there is no move " + text);
        // b2^ becomes column 1, row 1 and way 1, which is up. A letter or digit out of range gives
        // a cell that the check below turns down.
        move = {{text[0] - 'a', text[1] - '1'}, static_cast<Way>(way)};
        if (!cells.has(move.cell)) fields.fail(name, "the board has no cell " + text.substr(0, 2));
    }
    return moves;
}

Level read_level(LevelFields& fields, std::string name) {
    const int columns = fields.number("columns", {1, Board::most_columns});
    const int rows = fields.number("rows", {1, Board::most_rows});
    Level level{.name = std::move(name), .start = {columns, rows}, .solved = {columns, rows}};
    // Goes row by row across both boards, since a line holds a row of the start and then the same
    // row of the solved board.
    for (int row = 0; row < rows; ++row)
        for (Board* board : {&level.start, &level.solved})
            for (int column = 0; column < columns; ++column) board->set({column, row}, read_tile(fields));
    level.quickest = read_moves(fields, level.start.cells());
    level.all_stars = read_moves(fields, level.start.cells());
    return level;
}

void write_moves(std::ostream& out, const std::vector<Move>& moves) {
    out << moves.size();
    for (const Move& move : moves)
        out << ' ' << static_cast<char>('a' + move.cell.x) << move.cell.y + 1
            << ways[static_cast<int>(move.way)];
    out << '\n';
}

}  // namespace

std::vector<Level> read_levels(std::string_view text) {
    std::istringstream words{std::string(text)};
    std::string fields_text;
    // Line breaks and padding shrink to single spaces, the only separator that the fields are
    // given.
    for (std::string word; words >> word;) fields_text += (fields_text.empty() ? "" : " ") + word;
    std::vector<Level> levels;
    LevelFields fields("ball sliding levels", fields_text, ' ');
    while (fields.left() > 1) levels.push_back(read_level(fields, fields.text("name")));
    return levels;
}

// The name must hold no white space, or read_levels() would take its second word for the number of
// columns.
std::string write_level(const Level& level) {
    std::ostringstream out;
    const Cells& cells = level.start.cells();
    out << level.name << ' ' << cells.columns << ' ' << cells.rows << '\n';
    for (int row = 0; row < cells.rows; ++row) {
        std::string line;
        for (const Board* board : {&level.start, &level.solved}) {
            for (int column = 0; column < cells.columns; ++column) {
                const Tile tile = board->at({column, row});
                std::string word(kinds[static_cast<int>(tile.kind)]);
                if (tile.fixed) word += '!';
                if (tile.turns) word += '@';
                if (tile.star) word += '*';
                // The longest word has 5 characters, two for the kind and three marks, so at least
                // one space follows it.
                line += word + std::string(6 - word.size(), ' ');
            }
            line += "  ";
        }
        out << line.substr(0, line.find_last_not_of(' ') + 1) << '\n';
    }
    write_moves(out, level.quickest);
    write_moves(out, level.all_stars);
    return out.str();
}

}  // namespace vt::ball_path
