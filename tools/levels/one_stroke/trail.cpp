/*
 * Turns a figure into a level and measures how hard it is. First it is drawn by lot how often each
 * edge is crossed, then several random walks over those crossings are made and the smoothest is
 * kept. That path becomes the game's ways, and some of them get an arrow. Each draw may fail and
 * then gives no level, so a caller has to try again. The finished ways can be counted in passes
 * and played at random, which gives the share of lucky wins.
 */
#include "tools/levels/one_stroke/trail.h"

#include <algorithm>
#include <map>

#include "engine/scene/random.h"

namespace vt::one_stroke {
namespace {

constexpr float least_one_way = 1.99f;  // on a shorter edge the arrow lies under the dot

struct Crossing {
    Edge edge;
    Dot from;
    Dot to;
};

/// Rows 4 to 12 of the grid's 14.
int position(Dot dot) {
    // Dot (0, 0) becomes 84. Column 0 gets the last number of its row, so (-4, 0) becomes 90, and
    // x has to stay within -4 and 5 for the numbers to differ.
    const int column = dot.x + 4, row = 8 - dot.y;
    return column == 0 ? row * 10 + 10 : row * 10 + column;
}

/// How often each edge is crossed: some several times, so that a path over all of them exists. Mirror images
/// go together where that works out.
std::optional<std::map<Edge, int>> choose_times(const Figure& figure, const Rules& rules) {
    std::map<Edge, int> times;
    for (const Edge& edge : figure.edges) times[edge] = 1;
    const std::vector<Edge> edges(figure.edges.begin(), figure.edges.end());
    // The upper end of range is left out, hence the 1 more. What is drawn counts edges, not
    // additional passes.
    int left = Random::range(rules.repeated.low, rules.repeated.high + 1);
    for (int tries = 0; left > 0 && tries < 20; ++tries) {
        const Edge& edge = Random::pick(edges);
        // A set, since an edge on the mirror axis may be its own image and must count once. The
        // figure has to hold the images as edges, or the map would gain new ones.
        std::set<Edge> all;
        const auto from = images(edge.a, figure.symmetry), to = images(edge.b, figure.symmetry);
        for (std::size_t i = 0; i < from.size(); ++i) all.emplace(from[i], to[i]);
        // With 3 left, a group of 4 images is passed over, so the number drawn is met exactly or
        // the try fails.
        if (times[edge] > 1 || static_cast<int>(all.size()) > left) continue;
        const int count = rules.thrice && Random::chance(0.3f) ? 3 : 2;
        for (const Edge& image : all) times[image] = count;
        left -= static_cast<int>(all.size());
    }
    if (left > 0) return {};
    std::map<Dot, int> counts;
    for (const auto& [edge, count] : times) counts[edge.a] += count, counts[edge.b] += count;
    // A path over all edges can have odd counts only at its two ends. Crossing an edge twice
    // changes whether its dots are odd, while three times leaves that as it was.
    const auto odd =
        std::count_if(counts.begin(), counts.end(), [](const auto& dot) { return dot.second % 2; });
    if (odd > 2) return {};
    return times;
}

/// A path over all edges. Loops are put in where the path so far passes.
std::vector<Crossing> walk(std::map<Edge, int> left) {
    // Hierholzer's way: go on until stuck, then step back and branch off where edges are left. The
    // figure has to hang together, as only what can be reached from the start is walked.
    std::map<Dot, std::vector<Edge>> around;
    std::map<Dot, int> counts;
    for (const auto& [edge, count] : left) {
        around[edge.a].push_back(edge), around[edge.b].push_back(edge);
        counts[edge.a] += count, counts[edge.b] += count;
    }
    std::vector<Dot> starts, odd;
    for (const auto& [dot, count] : counts) (count % 2 ? odd : starts).push_back(dot);
    std::vector<Dot> path;
    // If there are odd dots, the path has to begin at one of them; otherwise any dot will do.
    std::vector<Dot> open{odd.empty() ? Random::pick(starts) : Random::pick(odd)};
    while (!open.empty()) {
        const Dot at = open.back();
        std::vector<Edge> free;
        for (const Edge& edge : around[at])
            if (left[edge] > 0) free.push_back(edge);
        if (free.empty()) {
            // Dots are noted on the way back, so the path runs from the end to the start. That is
            // as good, since no edge has a direction yet.
            path.push_back(at);
            open.pop_back();
            continue;
        }
        const Edge edge = Random::pick(free);
        --left[edge];
        open.push_back(edge.a == at ? edge.b : edge.a);
    }
    std::vector<Crossing> crossings;
    for (std::size_t i = 0; i + 1 < path.size(); ++i)
        crossings.push_back({Edge(path[i], path[i + 1]), path[i], path[i + 1]});
    return crossings;
}

/// How little a path pleases: sharp turns, and edges crossed back at once.
float roughness(const std::vector<Crossing>& path) {
    float sum = 0;
    for (std::size_t i = 0; i + 1 < path.size(); ++i) {
        const vec2 way = glm::normalize(place(path[i].to) - place(path[i].from));
        const vec2 next = glm::normalize(place(path[i + 1].to) - place(path[i + 1].from));
        // Straight on costs 0, a right angle 1, and turning back on the same edge 2 + 10 = 12.
        sum += 1 - glm::dot(way, next) + (path[i].edge == path[i + 1].edge ? 10.0f : 0.0f);
    }
    return sum;
}

std::vector<OneLine_Ways> edges_of(const std::vector<Crossing>& path) {
    std::vector<OneLine_Ways> strokes;
    for (const Crossing& pass : path)
        strokes.push_back({position(pass.from), position(pass.to), static_cast<int>(strokes.size()) + 1});
    return join_strokes(strokes);
}

}  // namespace

std::optional<std::vector<OneLine_Ways>> make_level(const Figure& figure, const Rules& rules) {
    const auto times = choose_times(figure, rules);
    if (!times) return {};
    std::vector<Crossing> path = walk(*times);
    for (int tries = 0; tries < 12; ++tries) {
        std::vector<Crossing> other = walk(*times);
        if (roughness(other) < roughness(path)) path = std::move(other);
    }
    std::vector<OneLine_Ways> ways = edges_of(path);

    std::vector<std::size_t> long_ones;
    const auto& grid = OneLine_GridManager::GetGridManger();
    // A repeated edge may be passed once each way, and an arrow would forbid one of these passes.
    for (std::size_t i = 0; i < ways.size(); ++i)
        if (!ways[i].repeated() && glm::distance(grid.GetPosForGrid(ways[i].startingGridPosition),
                                                 grid.GetPosForGrid(ways[i].endGridPositon)) >= least_one_way)
            long_ones.push_back(i);
    const int arrows = Random::range(rules.one_way.low, rules.one_way.high + 1);
    Random::shuffle(long_ones);
    std::set<int> starts;  // two arrows at one dot would hide one another
    // The set also counts the arrows. Once there are enough, the first condition keeps further
    // dots out of it.
    for (const std::size_t i : long_ones)
        if (static_cast<int>(starts.size()) < arrows && starts.insert(ways[i].startingGridPosition).second)
            ways[i].direction = 2;
    if (static_cast<int>(starts.size()) < arrows) return {};
    return ways;
}

int strokes(const std::vector<OneLine_Ways>& ways) {
    int sum = 0;
    for (const OneLine_Ways& way : ways) sum += way.pathTag;
    return sum;
}

float blind_wins(const std::vector<OneLine_Ways>& ways, int rounds) {
    struct End {
        int edge, to;
    };
    std::map<int, int> numbers;
    std::vector<std::vector<End>> around;
    // Gives dots numbers from 0 without holes, in step with around, so that a number is also an
    // index there.
    const auto number = [&](int dot) {
        const auto [found, added] = numbers.emplace(dot, static_cast<int>(numbers.size()));
        if (added) around.emplace_back();
        return found->second;
    };
    for (int edge = 0; edge < static_cast<int>(ways.size()); ++edge) {
        const OneLine_Ways& way = ways[static_cast<std::size_t>(edge)];
        const int a = number(way.startingGridPosition), b = number(way.endGridPositon);
        around[static_cast<std::size_t>(a)].push_back({edge, b});
        // With an arrow, the edge isn't offered at its far end.
        if (!way.one_way()) around[static_cast<std::size_t>(b)].push_back({edge, a});
    }
    int won = 0;
    const int all = strokes(ways);
    std::vector<int> left(ways.size());
    std::vector<End> open;
    for (int round = 0; round < rounds; ++round) {
        for (std::size_t i = 0; i < ways.size(); ++i) left[i] = ways[i].pathTag;
        int at = Random::range(0, static_cast<int>(around.size())), made = 0;
        for (;; ++made) {
            open.clear();
            for (const End& end : around[static_cast<std::size_t>(at)])
                if (left[static_cast<std::size_t>(end.edge)] > 0) open.push_back(end);
            if (open.empty()) break;
            const End chosen = Random::pick(open);
            --left[static_cast<std::size_t>(chosen.edge)];
            at = chosen.to;
        }
        // A round ends when no edge is open; it is won only if all passes were made by then.
        won += made == all;
    }
    // There must be at least one round and one way, for the division and for the draw of the first
    // dot.
    return static_cast<float>(won) / static_cast<float>(rounds);
}

}  // namespace vt::one_stroke
