#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "games/common/cells.h"

namespace vt::line_levels {

/// The cells of a board that lines may fill, as a graph: numbered row by row, with an edge between any two
/// neighbours.
struct Ground {
    struct Edge {
        int a;
        int b;
    };

    /// Rows from the top: '.' an open cell, '#' a block, ' ' no cell at all.
    explicit Ground(std::vector<std::string> rows);

    std::vector<std::string> drawn;
    std::vector<Cell> cells;
    std::vector<Edge> edges;
    std::vector<std::vector<int>> edges_of;  // by cell
    std::vector<std::vector<int>> beside;    // by cell: its neighbours

    int count() const { return static_cast<int>(cells.size()); }
};

}  // namespace vt::line_levels
