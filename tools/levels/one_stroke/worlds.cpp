#include "tools/levels/one_stroke/worlds.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <unordered_map>
#include <utility>

#include "engine/scene/random.h"
#include "tools/levels/one_stroke/facets.h"
#include "tools/levels/one_stroke/outlines.h"

namespace vt::one_stroke {
namespace {

constexpr int levels = OneLine_LevelData::totalLevelsPerWorld;
constexpr int rest_every = 5;  // levels

struct Plan {
    Span dots;
    Span strokes;
    Rules rules;
    float least_wins, most_wins;  // of the blind player
};
const Plan plans[] = {
    {{4, 7}, {4, 10}, {}, 0.30f, 1.00f},
    {{6, 9}, {8, 14}, {}, 0.15f, 0.40f},
    {{6, 9}, {9, 15}, {}, 0.15f, 0.36f},
    {{7, 12}, {10, 19}, {{1, 2}, {0, 0}}, 0.08f, 0.20f},
    {{8, 12}, {12, 20}, {{1, 3}, {0, 0}}, 0.08f, 0.18f},
    {{8, 13}, {12, 22}, {{0, 2}, {1, 2}}, 0.05f, 0.15f},
    {{9, 14}, {14, 24}, {{0, 2}, {1, 2}}, 0.05f, 0.13f},
    {{10, 15}, {16, 28}, {{2, 4}, {1, 3}}, 0.03f, 0.08f},
    {{11, 16}, {18, 30}, {{2, 5}, {1, 3}}, 0.03f, 0.07f},
    {{12, 18}, {20, 32}, {{2, 5}, {2, 4}, true}, 0.004f, 0.04f},
    {{12, 18}, {20, 34}, {{2, 6}, {2, 5}, true}, 0.004f, 0.036f},
    {{12, 20}, {22, 37}, {{2, 6}, {2, 5}, true}, 0.002f, 0.032f},
};

float likeness(const Figure& one, const Figure& other) {
    std::size_t shared = 0;
    for (const Edge& edge : one.edges) shared += other.edges.contains(edge);
    return static_cast<float>(shared) / static_cast<float>(one.edges.size() + other.edges.size() - shared);
}

/// The same for figures that are joined alike, whatever their shape: the numbers of edges at each dot and its
/// neighbours.
std::string joints(const Figure& figure) {
    std::map<Dot, std::string> around;
    std::map<Dot, int> counts;
    for (const Edge& edge : figure.edges) ++counts[edge.a], ++counts[edge.b];
    for (const Edge& edge : figure.edges) {
        around[edge.a] += static_cast<char>('0' + counts[edge.b]);
        around[edge.b] += static_cast<char>('0' + counts[edge.a]);
    }
    std::vector<std::string> all;
    for (auto& [dot, text] : around) {
        std::ranges::sort(text);
        all.push_back(text);
    }
    std::ranges::sort(all);
    std::string joined;
    for (const std::string& text : all) joined += text + " ";
    return joined;
}

/// The numbers of edges at the dots where more than two meet.
std::string knots(const Figure& figure) {
    std::map<Dot, int> counts;
    for (const Edge& edge : figure.edges) ++counts[edge.a], ++counts[edge.b];
    std::string all;
    for (const auto& [dot, count] : counts)
        if (count > 2) all += static_cast<char>('0' + count);
    std::ranges::sort(all);
    return all;
}

/// What is drawn by hand comes first; of the others, those that are mirrored both ways look most like
/// something.
float foreignness(const Figure& figure) {
    if (!figure.name.starts_with("turned")) return 0;
    return figure.symmetry == Symmetry::both ? 0.05f : figure.symmetry == Symmetry::left_right ? 0.13f : 0.2f;
}

/// A level of a figure that fits the plan, or none after some tries.
bool fit(Level& level, const Plan& plan, Span length) {
    for (int tries = 0; tries < 40; ++tries) {
        const auto ways = make_level(level.figure, plan.rules);
        if (!ways || !length.has(strokes(*ways))) continue;
        const float quick = blind_wins(*ways, 250);
        if (quick < plan.least_wins * 0.7f || quick > plan.most_wins * 1.2f) continue;
        level.blind = blind_wins(*ways, 2000);
        if (level.blind < plan.least_wins || level.blind > plan.most_wins) continue;
        level.ways = *ways;
        return true;
    }
    return false;
}

/// Whether nobody has to find out where to begin: anywhere, or at a loose end.
bool has_plain_start(const Level& level) {
    const std::map<int, int> passes = passes_at_dots(level.ways);
    return std::ranges::any_of(passes, [](const auto& dot) { return dot.second == 1; }) ||
           std::ranges::none_of(passes, [](const auto& dot) { return dot.second % 2; });
}

/// One with a plain start comes first, and then after every four riddles.
void spread_rests(World& world) {
    const World sorted = std::exchange(world, {});
    World riddles, rests;
    for (const Level& level : sorted) (has_plain_start(level) ? rests : riddles).push_back(level);
    for (std::size_t rest = 0, riddle = 0; world.size() < sorted.size();) {
        const bool rests_now = world.size() % rest_every == 0 || riddle == riddles.size();
        world.push_back(rests_now && rest < rests.size() ? rests[rest++] : riddles[riddle++]);
    }
}

/// From easy to hard, but after each hard level comes an easier one; the prettiest carry hints.
void put_in_order(World& world) {
    std::ranges::sort(world, [](const Level& a, const Level& b) {
        const auto hardness = [](const Level& level) {
            return -std::log(level.blind + 0.004f) + 0.04f * static_cast<float>(strokes(level.ways));
        };
        return hardness(a) < hardness(b);
    });
    if (static_cast<int>(world.size()) < levels) return;
    spread_rests(world);
    for (std::size_t i = 4; i + 5 < world.size(); i += 5) std::swap(world[i], world[i + 3]);
    // Figures that are joined alike are one puzzle: each comes once before any comes again.
    std::set<std::string> known;
    std::ranges::stable_partition(
        world, [&known](const Level& level) { return known.insert(joints(level.figure)).second; });
    // Those with knots alike keep apart: most are a ring with a bar.
    const auto comes_again = [&world](std::size_t place) {
        const Figure& now = world[place].figure;
        const std::size_t apart = knots(now).empty() ? 12 : 2;  // a ring always succeeds
        for (std::size_t back = 1; back <= place; ++back) {
            const Figure& other = world[place - back].figure;
            if (joints(other) == joints(now) || (back <= apart && knots(other) == knots(now))) return true;
        }
        return false;
    };
    constexpr std::size_t ahead = 25;
    for (std::size_t i = 1; i < known.size(); ++i)
        for (std::size_t k = i + 1; k < std::min(i + ahead, known.size()) && comes_again(i); ++k)
            std::swap(world[i], world[k]);
    for (const int hint : OneLine_LevelData::hintLevel) {
        const auto place = world.begin() + hint - 1;
        const auto prettiest = std::max_element(place - 3, place + 4, [](const Level& a, const Level& b) {
            return a.figure.beauty < b.figure.beauty;
        });
        std::iter_swap(place, prettiest);
    }
}

}  // namespace

std::vector<Figure> draw_figures(int tries) {
    constexpr std::size_t best = 5;  // of an outline with so many dots and edges
    std::vector<Figure> outlines = drawn_outlines();
    for (Figure& turned : turned_outlines(260)) outlines.push_back(std::move(turned));
    std::map<std::string, Figure> all;
    for (const Figure& outline : outlines) {
        if (!can_be_drawn(outline)) {
            std::printf("%s can't be drawn\n", outline.name.c_str());
            continue;
        }
        std::map<std::pair<std::size_t, std::size_t>, std::vector<Figure>> kinds;
        std::set<std::string> known;
        const int share = outline.name.starts_with("turned") ? tries / 4 : tries;
        cut(outline, share, [&](Figure figure) {
            if (figure.odd_dots().size() > 8 || !known.insert(figure.key()).second) return;
            figure.beauty = beauty(figure);
            auto& kind = kinds[{figure.edges.size(), figure.odd_dots().size()}];
            kind.push_back(std::move(figure));
            std::ranges::sort(kind, std::greater(), &Figure::beauty);
            if (kind.size() > best) kind.pop_back();
        });
        for (auto& [kind, figures] : kinds)
            for (Figure& figure : figures) all.emplace(figure.key(), std::move(figure));
    }
    std::vector<Figure> figures;
    for (auto& [key, figure] : all) figures.push_back(std::move(figure));
    return figures;
}

namespace {

/// Fills one world after another, and remembers what it has used.
class Chooser {
  public:
    explicit Chooser(const std::vector<Figure>& figures) : figures_(figures) {}

    World fill(const Plan& plan) {
        here_.clear();
        joined_.clear();
        World world;
        const bool is_first = taken_.empty();
        if (is_first) world.push_back(first());
        for (int slot = static_cast<int>(world.size()); slot < levels; ++slot) {
            const float way = static_cast<float>(slot) / (levels - 1);
            // Few small figures differ: the first world grows quickly.
            const float share = is_first ? std::sqrt(way) : way;
            const int aim =
                plan.strokes.low +
                static_cast<int>(share * static_cast<float>(plan.strokes.high - plan.strokes.low));
            bool added = add_best(world, plan, aim, levels / rest_every);
            // Long riddles may be too hard for the plan.
            for (int less = aim - 1; !added && less >= plan.strokes.low; --less)
                added = add_best(world, plan, less, levels / rest_every);
            if (!added) add_best(world, plan, aim, levels);
        }
        put_in_order(world);
        if (is_first)
            std::iter_swap(world.begin(), std::ranges::find(world, "heart", [](const Level& level) {
                               return level.figure.name;
                           }));
        return world;
    }

  private:
    /// A heart: a ring, which shows what is to be done and always succeeds.
    Level first() {
        const auto heart = std::ranges::find_if(figures_, [](const Figure& figure) {
            return figure.name == "heart" && figure.edges.size() == 6 && figure.odd_dots().empty();
        });
        taken_.insert(&*heart);
        return {*heart, make_level(*heart, {}).value(), 1};
    }

    std::vector<const Figure*> best_for(const Plan& plan, int aim) const {
        std::vector<std::pair<float, const Figure*>> order;
        for (const Figure& figure : figures_) {
            const int edges = static_cast<int>(figure.edges.size());
            if (taken_.contains(&figure) || edges > aim + 1 ||
                edges < aim - 1 - 3 * plan.rules.repeated.high ||
                !plan.dots.has(static_cast<int>(figure.dots().size())) ||
                (plan.rules.repeated.high == 0 && figure.odd_dots().size() > 2))
                continue;
            const auto count = [&](const std::map<std::string, int>& uses) {
                const auto found = uses.find(figure.name);
                return found == uses.end() ? 0.0f : static_cast<float>(found->second);
            };
            order.emplace_back(
                figure.beauty - foreignness(figure) - 0.1f * count(here_) - 0.012f * count(ever_), &figure);
        }
        std::ranges::sort(order, [](const auto& a, const auto& b) { return a.first > b.first; });
        std::vector<const Figure*> best;
        for (const auto& [worth, figure] : order) best.push_back(figure);
        return best;
    }

    bool add_best(World& world, const Plan& plan, int aim, int most_rests) {
        const std::vector<const Figure*> best = best_for(plan, aim);
        for (int most_alike = plan.dots.high < 8 ? 3 : 1; most_alike < 6; ++most_alike)
            for (const Figure* figure : best)
                if (add(world, plan, aim, *figure, most_alike, most_rests)) return true;
        return false;
    }

    bool add(World& world, const Plan& plan, int aim, const Figure& figure, int most_alike, int most_rests) {
        for (const Level& other : world)
            if (likeness(figure, other.figure) > 0.62f) return false;
        const std::string kind = joints(figure);
        const bool loop = kind.find_first_not_of("2 ") == kind.npos;
        // Those that always succeed are soon known.
        if (joined_[kind] >= (loop ? 1 : most_alike)) return false;
        Level level{figure};
        if (!fit(level, plan, {std::max(aim - 1, plan.strokes.low), std::min(aim + 1, plan.strokes.high)}))
            return false;
        if (has_plain_start(level) && std::ranges::count_if(world, has_plain_start) >= most_rests)
            return false;
        taken_.insert(&figure);
        ++here_[figure.name], ++ever_[figure.name], ++joined_[kind];
        world.push_back(std::move(level));
        return true;
    }

    const std::vector<Figure>& figures_;
    std::set<const Figure*> taken_;
    std::map<std::string, int> ever_, here_;  // uses of an outline, in all worlds and in this one
    std::map<std::string, int> joined_;       // figures of this world that are joined alike
};

}  // namespace

std::vector<World> fill_worlds(const std::vector<Figure>& figures) {
    Chooser chooser(figures);
    std::vector<World> worlds;
    for (const Plan& plan : plans) worlds.push_back(chooser.fill(plan));
    return worlds;
}

}  // namespace vt::one_stroke
