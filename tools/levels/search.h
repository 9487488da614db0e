// A breadth-first search through the positions of a puzzle: its shortest solution, or how far every position
// is.
//
//     const auto moves = [](Position position, auto visit) { ... visit(position_after_a_move); ... };
//
//     Search<Position> all;                      // everything that can be reached, each with its distance
//     all.run({start}, moves);
//     for (const auto& step : all.steps()) ... step.position, step.distance
//
//     Search<Position> game;                     // up to the first solution, or until 200,000 positions are
//     known if (game.run({start}, moves, is_solved, 200'000)) game.path();  // the positions from the start
//     to it
#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <limits>
#include <unordered_map>
#include <vector>

namespace vt::levels {

template <typename Position, typename Hash = std::hash<Position>>
class Search {
  public:
    static constexpr std::size_t no_limit = std::numeric_limits<std::size_t>::max();

    struct Step {
        Position position;
        int distance;         // moves from the nearest start
        std::ptrdiff_t from;  // the step before it in steps(), -1 at a start
    };

    /// Walks from the starts to everything that can be reached, nearest first, until `solved(position)` holds
    /// or `limit` positions are known. True when it ended at a solution.
    template <typename Moves, typename Solved>
    bool run(const std::vector<Position>& starts, Moves moves, Solved solved, std::size_t limit = no_limit) {
        steps_.clear();
        known_.clear();
        end_ = -1;
        for (const Position& start : starts) add(start, 0, -1);
        for (std::size_t i = 0; i < steps_.size(); ++i) {
            const Position position = steps_[i].position;  // a copy: the list grows below
            if (solved(position)) return end_ = static_cast<std::ptrdiff_t>(i), true;
            if (steps_.size() >= limit) continue;  // those already known may still be solved
            const int distance = steps_[i].distance + 1;
            moves(position,
                  [&](const Position& next) { add(next, distance, static_cast<std::ptrdiff_t>(i)); });
        }
        return false;
    }

    template <typename Moves>
    void run(const std::vector<Position>& starts, Moves moves) {
        run(starts, moves, [](const Position&) { return false; });
    }

    /// All positions that were reached, nearest first.
    const std::vector<Step>& steps() const { return steps_; }

    /// The moves from the nearest start, or -1 for a position that was not reached.
    int distance(const Position& position) const {
        const auto found = known_.find(position);
        return found == known_.end() ? -1 : steps_[found->second].distance;
    }

    /// The positions from a start to the solution, both included; empty without one.
    std::vector<Position> path() const { return path_to(end_); }

    /// The positions from a start to the one at an index of steps(), both included.
    std::vector<Position> path_to(std::ptrdiff_t index) const {
        std::vector<Position> path;
        for (; index >= 0; index = steps_[static_cast<std::size_t>(index)].from)
            path.push_back(steps_[static_cast<std::size_t>(index)].position);
        std::reverse(path.begin(), path.end());
        return path;
    }

  private:
    void add(const Position& position, int distance, std::ptrdiff_t from) {
        if (known_.try_emplace(position, steps_.size()).second) steps_.push_back({position, distance, from});
    }

    std::vector<Step> steps_;
    std::unordered_map<Position, std::size_t, Hash> known_;
    std::ptrdiff_t end_ = -1;
};

}  // namespace vt::levels
