/*
 * Turns the text of a level into a board with its solution and checks the one against the other. A
 * text is an id line followed by JSON: parse reads the grid, then the lines, and check_cover
 * accepts them only if they fill the open cells. A LevelTextError goes through from_text to its
 * caller, while read, which the getters of a level go through, logs it and leaves the level empty
 * and unreadable. PackInfo makes the records of its levels on first use, without reading their
 * texts yet.
 */
#include "games/level_packs/connect_dots/levels.h"

#include <algorithm>
#include <cctype>

#include "engine/assets/resources.h"
#include "engine/platform/log.h"
#include "games/level_packs/framework/level_text.h"

namespace vt::connect_dots {
namespace {

using level_packs::LevelJson;
using level_packs::LevelTextError;
using level_packs::Range;

constexpr Range sides{1, 32};

GridCells parse_cells(const LevelJson& level) {
    const int rows = level["rows"].number(sides);
    const int columns = level["cols"].number(sides);
    GridCells cells;
    for (const LevelJson& row : level["cells"].items(rows)) {
        cells.emplace_back();
        for (const int kind : row.numbers({0, 2}, columns))
            cells.back().push_back(static_cast<CellKind>(kind));
    }
    return cells;
}

// Takes the numbers in pairs of row and column: 2,0, 1,0 becomes the cells (2,0) and (1,0). Two
// cells need four numbers, and an odd count would leave a row without its column.
CellPositions parse_line(const LevelJson& line) {
    const std::vector<int> numbers = line.numbers();
    if (numbers.size() < 4 || numbers.size() % 2 != 0) line.fail("is no list of at least two cells");
    CellPositions cells;
    for (std::size_t i = 0; i < numbers.size(); i += 2) cells.push_back({numbers[i], numbers[i + 1]});
    return cells;
}

/// Lines go from neighbour to neighbour and cover every open cell once.
void check_cover(const LevelJson& lines, const GridCells& cells, const std::vector<CellPositions>& paths) {
    // Needs at least one row for front(), and rows of one width, since the first row sets the
    // width for all.
    std::vector<std::vector<bool>> covered(cells.size(), std::vector<bool>(cells.front().size()));
    for (const CellPositions& path : paths)
        for (std::size_t i = 0; i < path.size(); ++i) {
            const auto [row, col] = path[i];
            const std::string cell = std::to_string(row) + "_" + std::to_string(col);
            if (i > 0 && !AreCellsAdjacent(path[i - 1], path[i])) lines.fail("a line jumps to " + cell);
            // Has to come before covered is indexed. kind_of answers blank for a place beside the
            // board, so a cell outside is turned down here, as are blocks and blanks.
            if (kind_of(cells, path[i]) != CellKind::open)
                lines.fail("a line leaves the open cells at " + cell);
            if (covered[row][col]) lines.fail("two lines meet at " + cell);
            covered[row][col] = true;
        }
    for (std::size_t row = 0; row < cells.size(); ++row)
        for (std::size_t col = 0; col < cells[row].size(); ++col)
            if (cells[row][col] == CellKind::open && !covered[row][col])
                lines.fail("no line covers " + std::to_string(row) + "_" + std::to_string(col));
}

bool is_id(std::string_view id) {
    // The character is taken as unsigned because isalnum is undefined for negative values, which a
    // plain char of non-ASCII text can have.
    return !id.empty() && std::all_of(id.begin(), id.end(), [](unsigned char character) {
        return std::isalnum(character) || character == '_';
    });
}

}  // namespace

CellKind kind_of(const GridCells& cells, LinePuzzleGame_CellPos cell) {
    // The row is tested before its own length is asked for; the other order would index outside
    // the grid.
    const bool there = cell.row >= 0 && cell.row < static_cast<int>(cells.size()) && cell.col >= 0 &&
                       cell.col < static_cast<int>(cells[cell.row].size());
    return there ? cells[cell.row][cell.col] : CellKind::blank;
}

LinePuzzleGame_LevelData::Text LinePuzzleGame_LevelData::parse(const std::string& name,
                                                               std::string_view text) {
    const auto line_feed = text.find('\n');
    Text level;
    level.id = text.substr(0, line_feed);
    // Without a line feed the whole text would be the id and no board would follow, so that is
    // refused too.
    if (line_feed == std::string_view::npos || !is_id(level.id))
        throw LevelTextError(name, "id", "the first line is none");
    const LevelJson board(name, text.substr(line_feed + 1));
    level.cells = parse_cells(board);
    const LevelJson lines = board["line_coords"];
    for (const LevelJson& line : lines.items()) level.lines.push_back(parse_line(line));
    check_cover(lines, level.cells, level.lines);
    level.readable = true;
    return level;
}

LinePuzzleGame_LevelData LinePuzzleGame_LevelData::from_text(std::string name, std::string_view text) {
    // Belongs to no pack. The text is set at once, so read never looks for a resource of this
    // name.
    LinePuzzleGame_LevelData level(std::move(name), {}, 0);
    level.text_ = parse(level.levelFile_, text);
    return level;
}

const LinePuzzleGame_LevelData::Text& LinePuzzleGame_LevelData::read() {
    if (text_) return *text_;
    // An empty text is put in place first. If parse throws, it stays with readable false, so the
    // fault is logged once and not tried again at every getter. A resource that isn't there gives
    // "", which fails at the id.
    text_.emplace();
    try {
        text_ = parse(levelFile_, Resources::text(levelFile_).value_or(""));
    } catch (const LevelTextError& error) {
        log_error(error.what());
    }
    return *text_;
}

std::vector<LinePuzzleGame_LevelData>& PackInfo::LevelDatas() {
    // The size before each addition is the index of the new level: 0, 1, 2 and so on, in the order
    // of the files.
    if (levelDatas.empty())
        for (const std::string& file : levelFiles)
            levelDatas.emplace_back(file, packId, static_cast<int>(levelDatas.size()));
    return levelDatas;
}

}  // namespace vt::connect_dots
