/*
 * Searches a flat array of 36 codes for pieces that belong together, and turns that array into
 * text and back. The searches build on each other: beside looks at the neighbours of one cell,
 * joined spreads from there over a whole patch, and checkCombine and trapped judge such patches.
 * They only read the board; the caller carries out what they find.
 */
#include "games/snake_merge/farm/board.h"

#include <algorithm>

#include "games/snake_merge/farm/stored.h"

namespace vt::farm {
namespace {

/// Cells in the order in which they are stored: column by column.
Cell stored_cell(int k) {
    // With 6 rows, k = 8 gives column 1 and row 2. The writer and the reader both go through here,
    // so a change of order would turn stored boards around.
    return {k / layout.rows, k % layout.rows};
}

std::int64_t factor(int code) {
    // Tombs score like low plants: 200 counts as 1 and 201 as 2.
    return code > 199 ? code - 199 : code;
}

}  // namespace

std::string Board::text() const {
    std::string text;
    for (int k = 0; k < static_cast<int>(mapData_.size()); ++k)
        text += std::to_string((*this)[stored_cell(k)]) + "_";
    return text;
}

std::optional<Board> Board::read(std::string_view text) {
    Board board;
    for (int k = 0; k < static_cast<int>(board.mapData_.size()); ++k) {
        const std::string_view field = text.substr(0, text.find('_'));
        const std::optional<std::int64_t> code = whole_number(field);
        if (!code || !may_stand(*code)) return std::nullopt;
        board.set(stored_cell(k), static_cast<int>(*code));
        // After the last field there may be no "_" left to skip, and removing more than the text
        // holds is undefined, hence the min.
        text.remove_prefix(std::min(field.size() + 1, text.size()));
    }
    return board;
}

bool Board::empty() const {
    return std::all_of(mapData_.begin(), mapData_.end(), [](int code) { return code == nothing; });
}

bool Board::full() const {
    return std::count(mapData_.begin(), mapData_.end(), nothing) == 0;
}

std::vector<Cell> Board::animals() const {
    std::vector<Cell> found;
    for (const Cell cell : layout)
        if (is_animal((*this)[cell])) found.push_back(cell);
    return found;
}

std::vector<Cell> Board::beside(Cell cell, int code) const {
    std::vector<Cell> found;
    for (const Way way : all_ways) {
        const Cell other = cell + step(way);
        // The bounds are checked first, as a cell off the board has no index.
        if (layout.has(other) && (*this)[other] == code) found.push_back(other);
    }
    return found;
}

std::vector<Cell> Board::joined(Cell start, int code) const {
    std::vector<Cell> found;
    std::array<bool, 36> checkedDick{};
    // The start is marked at once so that its neighbours don't find it again; it is added by hand
    // at the end.
    checkedDick[layout.index(start)] = true;
    const auto check4 = [&](Cell from) {
        for (const Cell cell : beside(from, code))
            if (!std::exchange(checkedDick[layout.index(cell)], true)) found.push_back(cell);
    };
    check4(start);
    // The list of results is also the queue: check4 appends while the loop runs, so it goes by
    // index, which survives a reallocation.
    for (std::size_t i = 0; i < found.size(); ++i) check4(found[i]);
    found.push_back(start);
    return found;
}

// Climbs kind by kind as long as three or more are joined to the start. A 1 next to two 1s and two
// 2s gives 1 * 3 * 100 + 2 * 3 * 100 = 900 points and a 3. The start belongs to each round, hence
// the search for duplicates.
Group Board::checkCombine(Cell start, int code) const {
    const bool fits_all = code == allfit;
    Group group;
    int kind = fits_all ? 1 : code;
    // The last kind of each chain is excluded: a 10 and a chest merge into nothing further.
    int end = kind > maxN ? chest : maxN;
    while (kind < end) {
        const std::vector<Cell> members = joined(start, kind);
        if (members.size() > 2) {
            for (const Cell member : members)
                if (std::find(group.cells.begin(), group.cells.end(), member) == group.cells.end())
                    group.cells.push_back(member);
            group.combineScore += factor(kind) * static_cast<std::int64_t>(members.size()) * 100;
            group.cCombineResult = ++kind;
        } else if (!fits_all || group) {
            // A plain piece stops at its first failure. A wildcard tries on until it has one
            // group, jumping from plant 9 to the small tombs.
            break;
        } else if (++kind == maxN) {
            kind = small_tomb;
            end = chest;
        }
    }
    return group;
}

std::vector<Cell> Board::trapped(Cell start) const {
    std::vector<Cell> herd = joined(start, animal);
    // One free cell beside any member saves the whole herd.
    if (std::any_of(herd.begin(), herd.end(), [this](Cell cell) { return !beside(cell, nothing).empty(); }))
        return {};
    return herd;
}

}  // namespace vt::farm
