/*
 * Values a cell by the lines through it, as if a stone of the given colour lay there. run_value()
 * and window_value() each collect a Window along one way, and its code is the index into a table
 * that values_of() fills at first use. cell_value() adds up the lines of both colours, and
 * best_cell() compares the free cells with it.
 */
#include "games/board/gobang/patterns.h"

#include <algorithm>
#include <initializer_list>
#include <string>
#include <string_view>

namespace vt::gobang {
namespace {

/// "a" is an own stone, "_" a free cell.
struct Pattern {
    std::string_view cells;
    float value;
};

constexpr Pattern runs[] = {
    {"aa_", 50},
    {"_aa", 50},
    {"_aa_", 100},
    {"aaa_", 500},
    {"_aaa", 500},
    {"_aaa_", 1000},
    {"aaaa_", 5000},
    {"_aaaa", 5000},
    {"_aaaa_", 10000},
    {"aaaaa", highest_value},
    {"aaaaa_", highest_value},
    {"_aaaaa", highest_value},
    {"_aaaaa_", highest_value},
};

// Each pattern has five cells or more, so a line with less room is worth nothing to
// window_value().
constexpr Pattern windows[] = {
    {"aa___", 100},   {"a_a__", 100},   {"___aa", 100},      {"__a_a", 100},           {"a__a_", 100},
    {"_a__a", 100},   {"a___a", 100},   {"__aa__", 500},     {"_a_a_", 500},           {"_a__a_", 500},
    {"_aa__", 500},   {"__aa_", 500},   {"a_a_a", 1000},     {"aa__a", 1000},          {"_aa_a", 1000},
    {"a_aa_", 1000},  {"_a_aa", 1000},  {"aa_a_", 1000},     {"aaa__", 1000},          {"_aa_a_", 9000},
    {"_a_aa_", 9000}, {"_aaa_", 10000}, {"a_aaa", 15000},    {"aaa_a", 15000},         {"_aaaa", 15000},
    {"aaaa_", 15000}, {"aa_aa", 15000}, {"_aaaa_", 1000000}, {"aaaaa", highest_value},
};

/// The value of every window, by its code.
using Values = std::array<float, 256>;

template <std::size_t N>
Values values_of(const Pattern (&patterns)[N], bool whole) {
    // With `whole` the window must equal a pattern, otherwise contain one; the highest match
    // counts. A leading 1 marks the length: "_a_" is 1010, or 10, and the longest code is 255,
    // which fits the table.
    Values values{};
    for (int length = 1; length <= 7; ++length)
        for (unsigned bits = 0; bits < 1u << length; ++bits) {
            std::string cells;
            for (int i = length - 1; i >= 0; --i) cells += bits >> i & 1 ? 'a' : '_';
            float& value = values[1u << length | bits];
            for (const Pattern& pattern : patterns)
                if (whole ? cells == pattern.cells : cells.find(pattern.cells) != cells.npos)
                    value = std::max(value, pattern.value);
        }
    return values;
}

}  // namespace

float run_value(const Grid& grid, Cell cell, Cell step, ChessType colour) {
    static const Values values = values_of(runs, true);
    Window window;
    const auto grow = [&](Cell way, void (Window::*add)(bool)) {
        for (Cell at = cell + way; on_board(at) && window.length() <= 7; at = at + way) {
            const bool own = grid[at] == colour;
            if (own || grid.free(at)) (window.*add)(own);
            // The first free cell is still added, then the run ends. A stone of the other colour
            // or the edge adds nothing: two own stones on one side, a free cell behind them and an
            // opposing stone on the other side give "aaa_", worth 500.
            if (!own) return;
        }
    };
    grow(step, &Window::append);
    grow(Cell{} - step, &Window::prepend);
    // The loop can reach eight cells, whose code would lie beyond the table.
    return window.length() <= 7 ? values[window.code()] : 0;
}

float window_value(const Grid& grid, Cell cell, Cell step, ChessType colour) {
    static const Values values = values_of(windows, false);
    Window window;
    // `next` is the cell to read and `way` leads outwards; a closed side isn't read again.
    struct Side {
        Cell next, way;
        bool open = true;
    };
    Side sides[] = {{cell - step, Cell{} - step}, {cell + step, step}};
    int turn = 0;
    // The sides take turns at free cells, but own stones are followed without a change. With two
    // own stones to the right of the cell and all else free, the window grows to "__aaa__", which
    // contains "_aaa_" and is worth 10000.
    while (window.length() <= 6 && (sides[0].open || sides[1].open)) {
        Side& side = sides[turn];
        // Stays on the same side once the other one is closed.
        const int other = sides[1 - turn].open ? 1 - turn : turn;
        if (!side.open || !on_board(side.next)) {
            side.open = false;
            turn = other;
            continue;
        }
        const ChessType stone = grid[side.next];
        side.next = side.next + side.way;
        if (stone != colour && stone != ChessType::Watch) {
            side.open = false;
            turn = other;
            continue;
        }
        const bool own = stone == colour;
        turn == 0 ? window.prepend(own) : window.append(own);
        if (!own) turn = other;
    }
    return values[window.code()];
}

float cell_value(const Grid& grid, Cell cell, LineValue line) {
    float value = 0;
    // Eight lines in all. A cell that blocks the other colour thus counts as much as one that
    // helps the own.
    for (const ChessType colour : {ChessType::Black, ChessType::White})
        for (const Cell step : steps) value += line(grid, cell, step, colour);
    return value;
}

Cell best_cell(const Grid& grid, LineValue line) {
    Cell best;
    float highest = 0;
    for (Cell cell; cell.x < board_cells; ++cell.x)
        for (cell.y = 0; cell.y < board_cells; ++cell.y) {
            if (!grid.free(cell)) continue;
            const float value = cell_value(grid, cell, line);
            // Cells worth 0 pass as well, so a free cell is found even where nothing matches. With
            // none free the default Cell is returned.
            if (value < highest) continue;
            best = cell;
            highest = value;
        }
    return best;
}

}  // namespace vt::gobang
