/*
 * Finds presses that bring the penguin from a start to the goal or a cannon and stay right when
 * they come a little early or late. Moments of rest become nodes, found again by time, height and
 * held jump. try_out() simulates a deed from a node, merge() demands that presses around it end on
 * one way, and value() rates nodes from the end backwards. follow() walks the rated nodes and
 * turns them into presses by place, which play() runs once more for the path. Nodes are made on
 * demand during all this, so they are passed around by index.
 */
#include "tools/levels/penguin/solver.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

namespace vt::penguin {
namespace {

constexpr int widest = 35;                            // steps: more room than this is no easier
constexpr std::array slides = {35, 50, 70, 95, 130};  // how many steps a slide lasts
constexpr int actions = 5 + static_cast<int>(slides.size());
// All below 0, so that `at >= 0` tells a node from these; none of them may index nodes_.
constexpr int dead = -1, goal = -2, unknown = -3;

// Actions 0 to 4 are one deed each, 5 to 9 are slides that last slides[action - 5] steps: action 7
// lasts 70.
Deed deed_of(int action) {
    constexpr Deed plain[] = {Deed::tap, Deed::hold, Deed::throw_ball, Deed::fly, Deed::drop};
    return action < 5 ? plain[action] : Deed::slide;
}

/// All moments in which the penguin rests, and what leads from one to another.
class Search {
  public:
    Search(const Simulation& level, int room) : level_(level), room_(room) {}

    // Moments at the same time share a node if their heights round to the same fiftieth and the
    // jump is held alike: 1.996 and 2.004 both give 100. The first one seen stands for the others.
    int node(const Moment& moment, int time) {
        const Key key{time, static_cast<int>(std::lround(moment.y * 50)), moment.held.jump};
        const auto [found, fresh] = known_.try_emplace(key, static_cast<int>(nodes_.size()));
        if (fresh) nodes_.push_back({moment, time, unknown, {}, {}, std::nullopt, -1, dead});
        return found->second;
    }

    // Where the penguin rests next if nothing is pressed, worked out once. Time grows by at least
    // one step, so no way comes back to a node it has left.
    int next(int from) {
        if (nodes_[from].next != unknown) return nodes_[from].next;
        Simulation::Run run(level_, nodes_[from].moment);
        int time = nodes_[from].time;
        const int reached = go_on(run, time);
        return nodes_[from].next = reached;
    }

    /// The most room that is left on the way from here; below 0: there is none.
    int value(int start) {
        // Along the way first: recursion only where a press leads.
        std::vector<int> way;
        int at = start;
        while (at >= 0 && !nodes_[at].value) {
            way.push_back(at);
            nodes_[at].value = -1;
            at = next(at);
        }
        // What it is worth to wait until the way ends. From here best is carried from the last
        // node to the first, as an earlier node can always wait for a later one.
        int best = at == goal ? widest : at == dead ? -1 : *nodes_[at].value;
        for (auto each = way.rbegin(); each != way.rend(); ++each) {
            nodes_[*each].value = std::nullopt;
            int chosen = -1, leads = dead;
            for (int action = 0; action < actions; ++action) {
                // A press in the middle of the window has half of it on either side: 21 places
                // give 10 steps.
                const int half = std::min(widest, window(*each, action) / 2);
                if (half < room_ || half <= best) continue;
                const int landing = merge(ahead(*each, half), action);
                const int after = landing == goal ? widest : landing == dead ? -1 : value(landing);
                // A way is worth as much as its tightest press: 12 steps here and 8 later make 8.
                // On a tie the action stays with the later node, and the earlier ones wait.
                if (std::min(half, after) <= best) continue;
                best = std::min(half, after);
                chosen = action;
                leads = landing;
            }
            nodes_[*each].value = best;
            nodes_[*each].action = chosen;
            nodes_[*each].leads = leads;
        }
        return *nodes_[start].value;
    }

    Solution follow(int at) {
        Solution solution;
        // value() has to come first: it fills in the action and leads that are read below. It is
        // -1 if there is no way; then no press is made, and end is the farthest rest without one.
        solution.slack = static_cast<float>(value(at)) * step_seconds;
        std::vector<int> way;
        while (at >= 0) {
            solution.end = std::max(solution.end, nodes_[at].moment.x);
            way.push_back(at);
            const int action = nodes_[at].action;
            if (value(at) < 0 || action < 0) {
                at = next(at);
                continue;
            }
            // In the middle of all the places where it is right.
            int before = 0;
            // Counts the places just before this one where the action is right too. value() left
            // them waiting because they were no better.
            while (before + 1 < static_cast<int>(way.size()) &&
                   outcome(way[way.size() - 2 - before], action).ok)
                ++before;
            const int after = window(at, action);
            // The place that value() has rated, kept if no middle further forward will do.
            int centre = ahead(at, std::min(widest, after / 2));
            int landing = nodes_[at].leads;
            for (int back = before; back > 0; --back) {
                const int first = way[way.size() - 1 - back];
                // With 6 places before and 11 from here on, the middle is 8 steps from the first:
                // 2 after this node, not 5.
                const int tried = ahead(first, (back + after) / 2);
                if (tried < 0 || (back + after) / 2 < room_) continue;
                const int leads = merge(tried, action);
                // The goal will do as it is, but a node must be worth no less than this one, or
                // the slack would promise too much.
                if (leads == dead || (leads >= 0 && value(leads) < value(at))) continue;
                centre = tried;
                landing = leads;
                break;
            }
            solution.presses.push_back(
                {deed_of(action), nodes_[centre].moment.x, outcome(centre, action).released});
            at = landing;
            // The next way begins at the landing; places of the old one must not count as coming
            // before it.
            way.clear();
        }
        solution.solved = at == goal;
        return solution;
    }

  private:
    // What an action leads to from one node. It is ok if all lengths that were tried survive and
    // end on the same way.
    struct Outcome {
        bool known = false;
        bool ok = false;
        int landing = dead;  // the latest of those that small differences lead to
        float released = 0;  // where the finger is lifted
    };
    struct Node {
        Moment moment;
        int time;
        int next;
        std::array<Outcome, actions> outcomes;
        std::array<int, actions> windows;  // how long an action stays right from here on; 0: not counted yet
        std::optional<int> value;
        // -1: wait and go to next.
        int action;
        int leads;
    };
    using Key = std::tuple<int, int, bool>;

    /// Lets it run until it rests.
    int go_on(Simulation::Run& run, int& time) {
        // Whatever does not rest within 400 steps counts as dead. Death is checked before the
        // goal, and the goal before rest.
        for (int i = 0; i < 400; ++i) {
            run.step();
            ++time;
            const Moment& now = run.now();
            if (!now.alive) return dead;
            if (now.at_goal || now.in_cannon) return goal;
            if (run.rests()) return node(now, time);
        }
        return dead;
    }

    // Stops early at dead or goal and returns that.
    int ahead(int at, int steps) {
        while (steps-- > 0 && at >= 0) at = next(at);
        return at;
    }

    /// For how many steps from here on the action stays right.
    int window(int at, int action) {
        std::vector<int> way;
        // Walks to the first node that is wrong or counted already, then fills in the counts
        // backwards: three right places before a wrong one get 3, 2 and 1. The limit of 140 nodes
        // is twice what a half of widest needs.
        while (at >= 0 && nodes_[at].windows[action] == 0 && outcome(at, action).ok &&
               way.size() < 4 * widest) {
            way.push_back(at);
            at = next(at);
        }
        int count = at >= 0 && outcome(at, action).ok ? std::max(1, nodes_[at].windows[action]) : 0;
        for (auto each = way.rbegin(); each != way.rend(); ++each) nodes_[*each].windows[action] = ++count;
        return count;
    }

    /// Where all lead who do it a little early or late.
    int merge(int centre, int action) {
        if (centre < 0) return dead;
        int first = centre;
        const int time = nodes_[centre].time;
        // The nodes before it: found by their height, which is that of the centre on one way.
        std::vector<int> landings;
        for (int early = room_; early > 0; --early) {
            const auto found = known_.find(key_at(centre, time - early));
            // An early place that is no node, perhaps because the penguin was in the air, is
            // passed over. Late places are stricter.
            if (found == known_.end()) continue;
            first = found->second;
            landings.push_back(outcome(first, action).landing);
        }
        int at = centre;
        for (int late = 0; late <= room_; ++late) {
            // With room_ at 3, the centre and the three nodes after it all have to be right.
            if (at < 0 || !outcome(at, action).ok) return dead;
            landings.push_back(outcome(at, action).landing);
            at = next(at);
        }
        return latest(landings);
    }

    // Must round just as node() does, or nothing is found.
    Key key_at(int like, int time) {
        return {time, static_cast<int>(std::lround(nodes_[like].moment.y * 50)),
                nodes_[like].moment.held.jump};
    }

    /// The last of several places, if the ways from all others lead there.
    int latest(const std::vector<int>& landings) {
        int last = dead;
        for (const int landing : landings) {
            if (landing == dead) return dead;
            // The goal is no node: it has no time to compare and no next.
            if (landing == goal) return goal;
            if (last == dead || nodes_[landing].time > nodes_[last].time) last = landing;
        }
        for (int landing : landings) {
            while (landing >= 0 && nodes_[landing].time < nodes_[last].time) landing = next(landing);
            // Landings at times 40 and 43 agree only if waiting leads from the first to the very
            // node of the second.
            if (landing != last) return dead;
        }
        return last;
    }

    // try_out() may add nodes and so move them in memory. Its result is therefore taken before the
    // slot is looked up, and the reference returned here holds only until nodes_ grows.
    const Outcome& outcome(int at, int action) {
        if (!nodes_[at].outcomes[action].known) {
            const Outcome found = try_out(at, action);
            nodes_[at].outcomes[action] = found;
        }
        return nodes_[at].outcomes[action];
    }

    Outcome try_out(int at, int action) {
        const Moment start = nodes_[at].moment;
        const bool flying = level_.jetpack_at(start.x);
        const Deed deed = deed_of(action);
        const bool needs_jetpack = deed == Deed::fly || deed == Deed::drop;
        // Fly and drop need a jetpack at this place, the others need that there is none. Drop also
        // needs the jump held, the others need it free.
        if (needs_jetpack != flying || (deed == Deed::drop) != start.held.jump) return {true, false, dead, 0};
        std::vector<int> lengths;
        if (deed == Deed::tap) lengths = {3, 5, 8};
        if (deed == Deed::slide) {
            const int length = slides[static_cast<std::size_t>(action - 5)];
            lengths = {length - room_, length, length + room_};
        }
        if (deed == Deed::hold) {
            const int flight = flight_of(at);
            if (flight < 0) return {true, false, dead, 0};
            // At least 9 steps, one more than the longest tap.
            lengths = {std::max(9, flight - room_), flight, flight + room_};
        }
        if (lengths.empty()) lengths = {0};
        Outcome all{true, true, dead, 0};
        std::vector<int> landings;
        for (std::size_t i = 0; i < lengths.size(); ++i) {
            float released = 0;
            landings.push_back(do_it(at, deed, lengths[i], released));
            if (landings.back() == dead) return {true, false, dead, 0};
            // The middle length stands for the press: index 1 of three, index 0 of one.
            if (i == lengths.size() / 2) all.released = released;
        }
        all.landing = latest(landings);
        all.ok = all.landing != dead;
        return all;
    }

    /// How many steps a held jump lasts.
    int flight_of(int at) {
        Simulation::Run run(level_, nodes_[at].moment);
        run.press_jump();
        for (int steps = 1; steps < 200; ++steps) {
            run.step();
            if (!run.now().alive) return -1;
            if (run.now().at_goal || run.now().in_cannon || run.rests()) return steps;
        }
        return -1;
    }

    int do_it(int at, Deed deed, int length, float& released) {
        Simulation::Run run(level_, nodes_[at].moment);
        int time = nodes_[at].time;
        if (jumps(deed)) run.press_jump();
        if (deed == Deed::slide) run.hold({.slide = true});
        if (deed == Deed::drop) run.hold({});
        if (deed == Deed::throw_ball) run.throw_ball();
        for (int i = 0; i < length; ++i) {
            run.step();
            ++time;
            if (!run.now().alive) return dead;
            if (run.now().at_goal || run.now().in_cannon) return goal;
        }
        released = run.now().x;
        if (lasts(deed)) run.hold({});
        // Not for length 0: without a step this could be the node it started from, and value()
        // relies on landings that come later.
        if (length > 0 && run.rests()) return node(run.now(), time);
        const int landing = go_on(run, time);
        if (deed != Deed::throw_ball || landing < 0) return landing;
        // A throw that destroys nothing is not worth a press.
        if (run.destroyed() == 0) return dead;
        // On past what it has destroyed.
        const float beyond = run.now().x + 6;
        int reached = landing;
        while (reached >= 0 && run.now().x < beyond) reached = go_on(run, time);
        return reached;
    }

    const Simulation& level_;
    const int room_;
    // Indices into nodes_, which stay valid because no node is ever removed.
    std::map<Key, int> known_;
    std::vector<Node> nodes_;
};

/// What the penguin does when each press comes at its place.
std::vector<vec2> play(const Simulation& level, const Moment& start, const std::vector<Press>& presses) {
    std::vector<vec2> path;
    Simulation::Run run(level, start);
    std::size_t next = 0;
    bool pressed = false;
    // Presses go by place here, not by step as in the search. The limit ends a run that neither
    // arrives nor dies.
    while (run.now().alive && !run.now().in_cannon && !run.now().at_goal && path.size() < 10000) {
        const float x = run.now().x;
        if (next < presses.size()) {
            const Press& press = presses[next];
            if (!pressed && x >= press.from) {
                pressed = true;
                if (jumps(press.deed)) run.press_jump();
                if (press.deed == Deed::slide) run.hold({.slide = true});
                if (press.deed == Deed::drop) run.hold({});
                if (press.deed == Deed::throw_ball) run.throw_ball();
            }
            // A deed that does not last is over in the same pass, and its `to` is not looked at.
            // The press after it waits for the next step.
            if (pressed && (!lasts(press.deed) || x >= press.to)) {
                if (lasts(press.deed)) run.hold({});
                pressed = false;
                ++next;
            }
        }
        run.step();
        path.emplace_back(run.now().x, run.now().y);
    }
    return path;
}

}  // namespace

// Room is rounded to whole steps. The path comes from a fresh run with the finished presses, not
// from the nodes.
Solution solve(const Simulation& level, const Moment& start, float room) {
    Search search(level, static_cast<int>(std::lround(room / step_seconds)));
    Solution solution = search.follow(search.node(start, 0));
    solution.path = play(level, start, solution.presses);
    return solution;
}

}  // namespace vt::penguin
