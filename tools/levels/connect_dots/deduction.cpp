/*
 * Counts how many suppositions a board takes until each edge is known to be a line or a gap. What
 * each cell still needs and the two ends of each piece of line are updated with every noted fact,
 * and plain deduction repeats until a pass adds nothing. Where that stalls, a fact is supposed for
 * one edge on a copy of the state; if the copy runs into a contradiction, the opposite fact is
 * learned by the original.
 */
#include "tools/levels/connect_dots/deduction.h"

#include <algorithm>
#include <array>

namespace vt::line_levels {
namespace {

// Cell numbers are stored as signed char, so this must not exceed 128. A grid has fewer than two
// edges for each cell, hence twice as many edges below.
constexpr int most_cells = 96;
constexpr int most_edges = 192;

enum class Fact : signed char { no, line, gap };

/// What is known of a board. Copied for each "what if".
class Knowledge {
  public:
    Knowledge(const Ground& ground, const std::vector<Path>& paths)
        : ground_(&ground), open_(static_cast<int>(ground.edges.size())) {
        for (int cell = 0; cell < ground.count(); ++cell) {
            far_[cell] = static_cast<signed char>(cell);
            color_[cell] = -1;
            needs_[cell] = 2;
            free_[cell] = static_cast<signed char>(ground.edges_of[cell].size());
        }
        for (std::size_t color = 0; color < paths.size(); ++color)
            for (const int end : {paths[color].front(), paths[color].back()}) {
                color_[end] = static_cast<signed char>(color);
                needs_[end] = 1;
            }
    }

    bool solved() const { return open_ == 0; }
    bool knows(int edge) const { return edges_[edge] != Fact::no; }

    /// Notes it and all that follows from it; false when something can't be.
    bool learn(int edge, Fact what) { return note(edge, what) && conclude(); }

    bool conclude() {
        // Each noted fact lowers open_, so an unchanged count means that a whole pass found
        // nothing. Starting from -1 forces one pass even on a ground without edges.
        for (int before = -1; before != open_;) {
            before = open_;
            for (int edge = 0; edge < static_cast<int>(ground_->edges.size()); ++edge)
                if (!knows(edge) && !may_join(edge) && !note(edge, Fact::gap)) return false;
            for (int cell = 0; cell < ground_->count(); ++cell)
                if (!conclude_for(cell)) return false;
        }
        return true;
    }

  private:
    bool conclude_for(int cell) {
        if (needs_[cell] > free_[cell]) return false;
        if (free_[cell] == 0 || (needs_[cell] != 0 && needs_[cell] != free_[cell])) return true;
        // A corner that needs 2 lines and has 2 open edges gets both as lines; a cell that needs 0
        // gets gaps. This is settled before the loop because note() changes both counts.
        const Fact what = needs_[cell] == 0 ? Fact::gap : Fact::line;
        for (const int edge : ground_->edges_of[cell])
            if (!knows(edge) && !note(edge, what)) return false;
        return true;
    }

    /// Neither closes a loop nor joins two colours. Only ends of lines are asked for.
    bool may_join(int edge) const {
        const auto [a, b] = ground_->edges[edge];
        // Must come first: far_ is outdated for cells inside a line, and those need nothing more.
        if (needs_[a] == 0 || needs_[b] == 0) return false;
        if (far_[a] == b) return false;
        const int one = color_[far_[a]], other = color_[far_[b]];
        const int mine = color_[a] >= 0 ? color_[a] : one, theirs = color_[b] >= 0 ? color_[b] : other;
        return mine < 0 || theirs < 0 || mine == theirs;
    }

    bool note(int edge, Fact what) {
        if (what == Fact::line && !may_join(edge)) return false;
        edges_[edge] = what;
        --open_;
        const auto [a, b] = ground_->edges[edge];
        --free_[a];
        --free_[b];
        if (what == Fact::line) {
            --needs_[a];
            --needs_[b];
            // With 3-4 already a line, joining 4 to 5 gives from = 3 and to = 5, which now name
            // each other as far ends.
            const signed char from = far_[a], to = far_[b];
            far_[from] = to;
            far_[to] = from;
        }
        return needs_[a] <= free_[a] && needs_[b] <= free_[b];
    }

    const Ground* ground_;
    int open_;  // edges of which nothing is known
    std::array<Fact, most_edges> edges_{};
    std::array<signed char, most_cells> needs_{};  // lines that still have to meet the cell
    std::array<signed char, most_cells> free_{};   // its edges of which nothing is known
    std::array<signed char, most_cells> far_{};    // for the end of a piece of line: its other end
    std::array<signed char, most_cells> color_{};  // of dots
};

}  // namespace

std::optional<int> what_ifs(const Ground& ground, const std::vector<Path>& paths) {
    Knowledge known(ground, paths);
    if (!known.conclude()) return {};
    const int edges = static_cast<int>(ground.edges.size());
    int asked = 0;
    for (int edge = 0, in_vain = 0; !known.solved(); edge = (edge + 1) % edges) {
        // Known edges count too, so this ends the search after a full round in which no
        // supposition was refuted.
        if (++in_vain > edges) return {};
        if (known.knows(edge)) continue;
        for (const auto& [what, otherwise] : {std::pair{Fact::line, Fact::gap}, {Fact::gap, Fact::line}}) {
            Knowledge supposed = known;
            // A supposition without contradiction proves nothing: the copy is dropped and the
            // question is not counted.
            if (supposed.learn(edge, what)) continue;
            if (!known.learn(edge, otherwise)) return {};
            ++asked;
            in_vain = 0;
            break;
        }
    }
    return asked;
}

}  // namespace vt::line_levels
