/*
 * Searches for pours that sort the tubes, the most promising position first. All positions reached
 * stay in one list, where each knows the index of the one before it; the queue holds costs and
 * indexes into that list, and the set of names keeps out what was reached before. When a sorted
 * position comes up, the way is read backwards from it.
 */
#include "tests/games/level_packs/colour_sort/way_out.h"

#include <algorithm>
#include <queue>
#include <set>

namespace vt::colour_sort {
namespace {

// At this many positions the search gives up and returns no pours, just as when there is no way.
constexpr int most_positions = 4000;

struct Position {
    Tubes tubes;
    int before = -1;  // the index of the one that it came from
    Pour pour;
    int poured = 0;
};

/// Those with the fewest runs come first, among them those that took few pours.
struct Next {
    int cost = 0, position = 0;
    // The queue hands out its greatest element, so the lower cost has to count as the greater.
    // Among equals the one reached last wins.
    bool operator<(const Next& other) const {
        return cost != other.cost ? cost > other.cost : position < other.position;
    }
};

/// The same for the same tubes in another order.
std::vector<int> name_of(const Tubes& tubes) {
    std::vector<int> names;
    for (const Layers& tube : tubes) {
        int name = 0;
        // Reads the layers as digits of one number. Colours begin at 1, so an empty tube, 0, is
        // like no other.
        for (int i = 0; i < tube.count(); ++i) name = name * (liquids + 1) + tube.at(i);
        names.push_back(name);
    }
    std::sort(names.begin(), names.end());
    return names;
}

class Search {
  public:
    explicit Search(const Tubes& tubes) { reach({tubes}); }

    std::vector<Pour> run() {
        while (!open_.empty() && reached_.size() < most_positions) {
            const int position = open_.top().position;
            open_.pop();
            if (sorted(reached_[position].tubes)) return way_to(position);
            go_on_from(position);
        }
        return {};
    }

  private:
    void reach(Position position) {
        constexpr int hurry = 2;
        if (!known_.insert(name_of(position.tubes)).second) return;
        // Three pours made and five runs left cost 3 + 2 * 5 = 13. The size of the list is the
        // index that the position gets in the next line, so this must come first.
        open_.push({position.poured + hurry * runs(position.tubes), static_cast<int>(reached_.size())});
        reached_.push_back(std::move(position));
    }

    void go_on_from(int position) {
        // A copy, because reach appends to the list and may move its elements.
        const Position here = reached_[position];
        const int count = static_cast<int>(here.tubes.size());
        for (int from = 0; from < count; ++from)
            for (int to = 0; to < count; ++to) {
                if (!changes_something(here.tubes[from], here.tubes[to])) continue;
                Position next{here.tubes, position, {from, to}, here.poured + 1};
                pour(next.tubes[from], next.tubes[to]);
                reach(std::move(next));
            }
    }

    std::vector<Pour> way_to(int position) const {
        std::vector<Pour> pours;
        // Stops at the start, whose before is -1 and which no pour led to.
        for (int at = position; reached_[at].before >= 0; at = reached_[at].before)
            pours.push_back(reached_[at].pour);
        std::reverse(pours.begin(), pours.end());
        return pours;
    }

    std::vector<Position> reached_;
    std::priority_queue<Next> open_;
    std::set<std::vector<int>> known_;
};

}  // namespace

std::vector<Pour> find_way_out(const Tubes& tubes) {
    return Search(tubes).run();
}

}  // namespace vt::colour_sort
