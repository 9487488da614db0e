/*
 * Finds ways over the ground by a depth-first search that steps back from dead ends, and tracks
 * how far along such a way the young have come. The search looks further than the stop, so that
 * the mother does not end in a corner. Within it an empty list means failure.
 */
#include "games/arcade_template/follow/route.h"

#include <algorithm>

#include "engine/scene/random.h"

namespace vt::follow {
namespace {

constexpr int steps_beyond_stop = 10;  // so far a way has to lead on from where the mother stops
constexpr int most_tries = 20000;      // cells that a search looks at before it gives up

bool contains(const std::vector<Cell>& cells, Cell cell) {
    return std::find(cells.begin(), cells.end(), cell) != cells.end();
}

class Search {
  public:
    Search(const Ground& ground, float turning) : ground_(ground), turning_(turning) {}

    // Gives steps + 1 cells, beginning with the cell itself. Once the tries are used up, the calls
    // that are still open fail too, so the search ends soon.
    std::vector<Cell> from(Cell last, Cell cell, int steps) {
        if (++tries_ > most_tries) return {};
        std::vector<Cell> ways = open_ways(last, cell);
        // Checked before the steps run out, so even the last cell has a way out.
        if (ways.empty()) return {};
        std::vector<Cell> route{cell};
        if (steps == 0) return route;
        put_in_order(ways, cell - last);
        for (const Cell way : ways) {
            const std::vector<Cell> rest = from(cell, cell + way, steps - 1);
            // The rest knows nothing of the cells before it, so a way that comes back to this one
            // is dropped here.
            if (rest.empty() || contains(rest, cell)) continue;
            route.insert(route.end(), rest.begin(), rest.end());
            return route;
        }
        return {};
    }

  private:
    std::vector<Cell> open_ways(Cell last, Cell cell) const {
        const Cell aside = ground_.right_dir(cell);
        std::vector<Cell> ways{ground_.up_dir(cell), aside, -aside};
        std::erase_if(ways, [&](Cell way) { return way == last - cell || !ground_.walkable(cell + way); });
        return ways;
    }

    void put_in_order(std::vector<Cell>& ways, Cell straight) const {
        const bool turns = Random::real(0, 1) < turning_;
        const auto found = std::find(ways.begin(), ways.end(), straight);
        // Going straight on to the right makes {up, right, left} into {right, up, left}.
        if (turns || found == ways.end())
            Random::shuffle(ways);
        else
            std::rotate(ways.begin(), found, found + 1);
    }

    const Ground& ground_;
    float turning_;
    int tries_ = 0;
};

}  // namespace

std::vector<Cell> find_route(const Ground& ground, Cell last, Cell from, int steps, float turning) {
    return Search(ground, turning).from(last, from, steps);
}

std::vector<Cell> route_to_next_stop(const Ground& ground, Cell last, Cell from, int cells, float turning) {
    // For 3 cells it first asks for 13 steps, which are 14 cells, and keeps 3 of them. Each
    // failure asks for one step less, with new tries.
    for (int steps = cells + steps_beyond_stop; steps > 0; --steps) {
        std::vector<Cell> route = find_route(ground, last, from, steps, turning);
        if (route.empty()) continue;
        if (static_cast<int>(route.size()) > cells) route.resize(static_cast<std::size_t>(cells));
        return route;
    }
    return {from};
}

bool RecentPath::allows(Cell cell) const {
    // With one of four cells reached, the first two are allowed.
    const auto end = cells_.begin() + static_cast<std::ptrdiff_t>(std::min(reached_ + 1, cells_.size()));
    return std::find(cells_.begin(), end, cell) != end;
}

void RecentPath::reach(Cell cell) {
    // Stepping back onto an earlier cell leaves the count as it is.
    if (reached_ < cells_.size() && cells_[reached_] == cell) ++reached_;
}

Cell RecentPath::next() const {
    if (cells_.empty()) return {0, 0};
    return cells_[std::min(reached_, cells_.size() - 1)];
}

}  // namespace vt::follow
