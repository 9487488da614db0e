/*
 * Keeps the state of a stroke over a level's edges. reach() finds an edge with passes left, counts
 * the pass and remembers the dot it came from, which lets undo() go back step by step. complete()
 * compares the counts with what the edges ask for.
 */
#include "games/level_packs/one_stroke/stroke.h"

#include <algorithm>

namespace vt::one_stroke {

Stroke::Stroke(std::vector<OneLine_Ways> ways) : ways_(std::move(ways)), passes_(ways_.size(), 0) {
    for (const OneLine_Ways& way : ways_)
        for (const int dot : {way.startingGridPosition, way.endGridPositon})
            if (std::find(dots_.begin(), dots_.end(), dot) == dots_.end()) dots_.push_back(dot);
}

bool Stroke::complete() const {
    for (int edge = 0; edge < static_cast<int>(ways_.size()); ++edge)
        if (!connected(edge)) return false;
    // A figure without edges does not count as complete, although the loop finds nothing open in
    // it.
    return !ways_.empty();
}

void Stroke::begin_at(int dot) {
    if (!started()) dot_ = dot;
}

std::optional<int> Stroke::edge_between(int from, int to) const {
    for (int edge = 0; edge < static_cast<int>(ways_.size()); ++edge) {
        const OneLine_Ways& way = ways_[static_cast<std::size_t>(edge)];
        const bool along = way.startingGridPosition == from && way.endGridPositon == to;
        const bool back = way.startingGridPosition == to && way.endGridPositon == from && !way.one_way();
        // A full edge is passed over, so the search goes on to another between the same dots. An
        // edge with pathTag 2 can be found twice.
        if ((along || back) && !connected(edge)) return edge;
    }
    return {};
}

std::optional<int> Stroke::reach(int dot) {
    const std::optional<int> edge = edge_between(dot_, dot);
    if (!edge) return {};
    ++passes_[static_cast<std::size_t>(*edge)];
    // The old dot is stored before the next line moves on, as undo() returns to it.
    made_.push_back({*edge, dot_});
    dot_ = dot;
    return edge;
}

std::vector<int> Stroke::crossed() const {
    std::vector<int> edges;
    for (const Pass& pass : made_) edges.push_back(pass.edge);
    return edges;
}

std::optional<int> Stroke::undo() {
    if (made_.empty()) return {};
    const Pass last = made_.back();
    made_.pop_back();
    --passes_[static_cast<std::size_t>(last.edge)];
    dot_ = made_.empty() ? 0 : last.from;
    return last.edge;
}

}  // namespace vt::one_stroke
