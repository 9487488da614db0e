#pragma once

#include <cmath>
#include <cstddef>
#include <cstdlib>

#include "engine/scene/transform.h"

namespace vt {

/// A cell of a board: column from the left, row from the top. Also the way from one cell to another.
struct Cell {
    int x = 0;
    int y = 0;

    friend constexpr bool operator==(Cell, Cell) = default;
    friend constexpr Cell operator+(Cell a, Cell b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Cell operator-(Cell a, Cell b) { return {a.x - b.x, a.y - b.y}; }
};

/// Whether two cells share an edge.
inline bool neighbours(Cell a, Cell b) {
    return std::abs(a.x - b.x) + std::abs(a.y - b.y) == 1;
}

enum class Way { none, up, down, left, right };
inline constexpr Way all_ways[] = {Way::up, Way::down, Way::left, Way::right};

/// One cell further that way.
constexpr Cell step(Way way) {
    switch (way) {
        case Way::up:
            return {0, -1};
        case Way::down:
            return {0, 1};
        case Way::left:
            return {-1, 0};
        case Way::right:
            return {1, 0};
        case Way::none:
            break;
    }
    return {};
}

/// The cells of a board: which there are, where they lie around its middle (y up), and their indexes for a
/// list that holds them row by row.
///
///     const Cells cells{.columns = 4, .rows = 4, .size = {2, 2}};
///     std::vector<int> tiles(cells.count());
///     for (const Cell cell : cells) tiles[cells.index(cell)] = cell.x;
///     tile.transform().set_local_position(vec3(cells.place({1, 0}), 0));
struct Cells {
    int columns = 1;
    int rows = 1;
    vec2 size{1};  // from one cell's middle to the next one's

    std::size_t count() const { return columns * rows; }
    bool has(Cell cell) const { return cell.x >= 0 && cell.x < columns && cell.y >= 0 && cell.y < rows; }
    std::size_t index(Cell cell) const { return cell.y * columns + cell.x; }
    Cell cell(std::size_t index) const {
        const int number = static_cast<int>(index);
        return {number % columns, number / columns};
    }

    /// Goes through all cells, row by row from the top.
    struct Walk {
        int columns;
        Cell cell;
        Cell operator*() const { return cell; }
        bool operator!=(const Walk& other) const { return cell != other.cell; }
        Walk& operator++() {
            cell = cell.x + 1 < columns ? Cell{cell.x + 1, cell.y} : Cell{0, cell.y + 1};
            return *this;
        }
    };
    Walk begin() const { return {columns, {0, 0}}; }
    Walk end() const { return {columns, {0, rows}}; }

    /// The middle of a cell; those beside the board have a place too.
    vec2 place(Cell cell) const {
        return size * vec2(static_cast<float>(cell.x) - static_cast<float>(columns - 1) / 2,
                           static_cast<float>(rows - 1) / 2 - static_cast<float>(cell.y));
    }
    /// The cell that a place lies in; ask `has` whether the board has it.
    Cell at(vec2 place) const {
        const vec2 cells = place / size;
        return {static_cast<int>(std::floor(cells.x + static_cast<float>(columns) / 2)),
                static_cast<int>(std::floor(static_cast<float>(rows) / 2 - cells.y))};
    }
};

}  // namespace vt
