/*
 * Turns the drawn rows into a graph of the open cells. All cells get their numbers in a first
 * pass, because the second one looks up neighbours that come later in the grid.
 */
#include "tools/levels/connect_dots/ground.h"

namespace vt::line_levels {

Ground::Ground(std::vector<std::string> rows) : drawn(std::move(rows)) {
    const int height = static_cast<int>(drawn.size());
    const int width = static_cast<int>(drawn.front().size());
    const Cells grid{.columns = width, .rows = height};
    std::vector<int> number(grid.count(), -1);
    for (const Cell cell : grid) {
        if (drawn[cell.y][cell.x] != '.') continue;
        number[grid.index(cell)] = count();
        cells.push_back(cell);
    }
    edges_of.resize(cells.size());
    beside.resize(cells.size());
    // Looking only two ways meets each pair of neighbours once: an open board of 2 by 2 gets 4
    // edges, not 8.
    for (int a = 0; a < count(); ++a)
        for (const Cell way : {Cell{1, 0}, Cell{0, 1}}) {
            const Cell next = cells[a] + way;
            const int b = grid.has(next) ? number[grid.index(next)] : -1;
            if (b < 0) continue;
            for (const int end : {a, b}) edges_of[end].push_back(static_cast<int>(edges.size()));
            beside[a].push_back(b);
            beside[b].push_back(a);
            edges.push_back({a, b});
        }
}

}  // namespace vt::line_levels
