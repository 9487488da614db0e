#include "tools/levels/connect_dots/paths.h"

#include <algorithm>

namespace vt::line_levels {
namespace {

constexpr int shortest = 3;
constexpr int patience = 4000;  // moves until it begins anew

class Splitter {
  public:
    Splitter(const Ground& ground, std::mt19937& chance) : ground_(ground), chance_(chance) {
        for (int cell = 0; cell < ground.count(); ++cell) {
            paths_.push_back({cell});
            path_of_.push_back(cell);
        }
        left_ = ground.count();
    }

    std::optional<std::vector<Path>> run(int count) {
        for (int i = 0; i < patience; ++i) {
            if (left_ == count && all_long()) {
                std::erase_if(paths_, [](const Path& path) { return path.empty(); });
                return paths_;
            }
            move(count);
        }
        return {};
    }

  private:
    int below(std::size_t end) {
        return std::uniform_int_distribution<int>(0, static_cast<int>(end) - 1)(chance_);
    }
    bool all_long() const {
        return std::all_of(paths_.begin(), paths_.end(),
                           [](const Path& path) { return path.empty() || path.size() >= shortest; });
    }

    /// Lets the end of a path take something from another one: all of it, its last cell or a half.
    void move(int count) {
        const int taker = path_of_[below(path_of_.size())];
        Path& path = paths_[taker];
        if (below(2)) std::reverse(path.begin(), path.end());
        const auto& near = ground_.beside[path.back()];
        const int next = near[below(near.size())];
        const int giver = path_of_[next];
        if (giver == taker) return;
        Path& other = paths_[giver];
        auto at = std::find(other.begin(), other.end(), next);
        if (at != other.begin() && below(2)) {
            std::reverse(other.begin(), other.end());
            at = std::find(other.begin(), other.end(), next);
        }
        // The part from there to the end comes over.
        const Path part(at, other.end());
        if (at == other.begin() && left_ <= count) {
            if (other.size() > 1) take(taker, giver, {next});
            return;
        }
        take(taker, giver, part);
    }

    void take(int taker, int giver, const Path& part) {
        Path& path = paths_[taker];
        if (touches(taker, part)) return;
        Path& other = paths_[giver];
        std::erase_if(other,
                      [&part](int cell) { return std::find(part.begin(), part.end(), cell) != part.end(); });
        if (other.empty()) --left_;
        for (const int cell : part) {
            path.push_back(cell);
            path_of_[cell] = taker;
        }
    }

    /// Whether the part would lie beside the path anywhere but where it is joined to its end.
    bool touches(int taker, const Path& part) const {
        int contacts = 0;
        for (const int cell : part)
            for (const int near : ground_.beside[cell]) contacts += path_of_[near] == taker;
        return contacts != 1;
    }

    const Ground& ground_;
    std::mt19937& chance_;
    std::vector<Path> paths_;  // those that others have taken whole are empty
    std::vector<int> path_of_;
    int left_;
};

}  // namespace

std::optional<std::vector<Path>> split(const Ground& ground, int count, std::mt19937& chance) {
    return Splitter(ground, chance).run(count);
}

}  // namespace vt::line_levels
