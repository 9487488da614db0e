/*
 * Holds the geometry and the scoring of mirrored figures made of grid dots and straight edges.
 * Figure::add puts in an edge together with its images, can_be_drawn tests the spacing, crossings
 * and angles of the result, and beauty cuts the edges at their crossings, walks round the fields
 * between them and mixes several measures into one score. Equality and crossings are tested on
 * whole grid numbers; distances, angles and areas are taken after place, because columns and rows
 * have different widths.
 */
#include "tools/levels/one_stroke/figure.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>

namespace vt::one_stroke {
namespace {

constexpr float least_gap = 0.9f;        // between dots
constexpr float least_clearance = 0.5f;  // between an edge and a dot that isn't its own
constexpr float least_angle = 19;        // between two edges of a dot, in degrees

// Positive where b lies counterclockwise of a, negative where it lies clockwise, and zero where
// the two are parallel.
float turn(vec2 a, vec2 b) {
    return a.x * b.y - a.y * b.x;
}

/// The fields that the lines enclose, with the crossings as corners.
struct Fields {
    // neighbours[i] belongs to corners[i], so both grow together in corner. The constructor stores
    // each link at both of its ends and sorts the lists by angle last; all relies on that order.
    std::vector<vec2> corners;
    std::vector<std::vector<int>> neighbours;

    // A crossing is worked out once from each of its two edges, with slightly different rounding,
    // so points closer than 0.01 share one index. Otherwise the two edges would not be joined
    // there.
    int corner(vec2 at) {
        for (std::size_t i = 0; i < corners.size(); ++i)
            if (glm::distance(corners[i], at) < 0.01f) return static_cast<int>(i);
        corners.push_back(at);
        neighbours.emplace_back();
        return static_cast<int>(corners.size()) - 1;
    }

    explicit Fields(const Figure& figure) {
        for (const Edge& edge : figure.edges) {
            const vec2 a = place(edge.a), b = place(edge.b);
            std::vector<std::pair<float, int>> on_it{{0.0f, corner(a)}, {1.0f, corner(b)}};
            for (const Edge& other : figure.edges) {
                if (!cross(edge, other)) continue;
                const vec2 c = place(other.a), way = place(other.b) - c;
                // How far along the edge the other one meets it, 0 at a and 1 at b. From (0,0) to
                // (4,0), met by (1,-1) to (1,1), it is 2 / 8 = 0.25. The divisor isn't zero, since
                // cross has ruled out parallel edges.
                const float share = turn(c - a, way) / turn(b - a, way);
                on_it.emplace_back(share, corner(a + (b - a) * share));
            }
            // Sorted by share, the points stand in their order along the edge, so linking each to
            // the next gives pieces without a crossing inside.
            std::sort(on_it.begin(), on_it.end());
            for (std::size_t i = 0; i + 1 < on_it.size(); ++i) {
                neighbours[on_it[i].second].push_back(on_it[i + 1].second);
                neighbours[on_it[i + 1].second].push_back(on_it[i].second);
            }
        }
        for (std::size_t i = 0; i < corners.size(); ++i)
            std::sort(neighbours[i].begin(), neighbours[i].end(),
                      [&](int p, int q) { return angle(i, p) < angle(i, q); });
    }

    float angle(std::size_t from, int to) const {
        const vec2 way = corners[to] - corners[from];
        return std::atan2(way.y, way.x);
    }

    /// Each as its corners, counterclockwise; what lies outside is left out.
    std::vector<std::vector<vec2>> all() const {
        std::vector<std::vector<vec2>> found;
        std::set<std::pair<int, int>> walked;
        for (int start = 0; start < static_cast<int>(corners.size()); ++start)
            for (const int first : neighbours[start]) {
                if (walked.contains({start, first})) continue;
                std::vector<vec2> field;
                float area = 0;
                // Each piece is walked once in each direction, as a field lies on either side of
                // it. The walk ends when it comes back to a step already taken.
                for (int from = start, to = first; walked.insert({from, to}).second;) {
                    field.push_back(corners[from]);
                    area += turn(corners[from], corners[to]);
                    const auto& around = neighbours[to];
                    const auto back = std::find(around.begin(), around.end(), from) - around.begin();
                    // The list runs counterclockwise, so the entry before the way back is the next
                    // one clockwise from it, which keeps the same field on the left. At a dead end
                    // the only entry is the way back, and the walk turns round.
                    const int next = around[(back + around.size() - 1) % around.size()];
                    from = to;
                    to = next;
                }
                // The sum is twice the area. It is negative for the walk around the outside and
                // about zero for lines that enclose nothing, so both drop out here.
                if (area > 0.001f) found.push_back(std::move(field));
            }
        return found;
    }
};

struct Measures {
    float area = 0;
    float roundness = 0;  // 1 for a circle, 0.6 for a triangle of equal sides
};
Measures measure(const std::vector<vec2>& field) {
    float area = 0, around = 0;
    for (std::size_t i = 0; i < field.size(); ++i) {
        const vec2 a = field[i], b = field[(i + 1) % field.size()];
        area += turn(a, b) / 2;
        around += glm::distance(a, b);
    }
    // Independent of size: a square of side 1 has 4 * pi * 1 / 16, about 0.79.
    return {area, 4 * std::numbers::pi_v<float> * area / (around * around)};
}

/// The smallest angle between two edges of one dot, in degrees.
float smallest_angle(const Figure& figure) {
    std::map<Dot, std::vector<float>> ways;
    for (const auto& [a, b] : figure.edges) {
        const vec2 way = place(b) - place(a);
        ways[a].push_back(std::atan2(way.y, way.x));
        ways[b].push_back(std::atan2(-way.y, -way.x));
    }
    float smallest = 180;
    for (auto& [dot, angles] : ways)
        for (std::size_t i = 0; i < angles.size(); ++i)
            for (std::size_t k = 0; k < i; ++k) {
                // The remainder takes the short way round: 170 and -170 degrees differ by 340,
                // which becomes -20 and so 20 degrees apart.
                const float apart =
                    std::abs(std::remainder(angles[i] - angles[k], 2 * std::numbers::pi_v<float>));
                smallest = std::min(smallest, glm::degrees(apart));
            }
    return smallest;
}

/// How many of the edges that end among others go on straight behind the dot: then lines are seen, not a net.
float straight_on(const Figure& figure) {
    std::map<Dot, std::vector<vec2>> ways;
    for (const auto& [a, b] : figure.edges) {
        ways[a].push_back(glm::normalize(place(b) - place(a)));
        ways[b].push_back(glm::normalize(place(a) - place(b)));
    }
    int ends = 0, straight = 0;
    for (const auto& [dot, around] : ways) {
        if (around.size() < 4) continue;
        for (const vec2 way : around) {
            ++ends;
            // A dot product below -0.985 means that the other edge leaves within about 10 degrees
            // of the opposite direction.
            straight += std::any_of(around.begin(), around.end(),
                                    [&](vec2 other) { return glm::dot(way, other) < -0.985f; });
        }
    }
    // Figures without a dot of four or more edges get a fixed middling value instead of a division
    // by zero.
    return ends == 0 ? 0.8f : static_cast<float>(straight) / static_cast<float>(ends);
}

}  // namespace

// The order depends only on the symmetry, so the same index in the lists of two dots means the
// same mirroring. A dot on an axis appears more than once.
std::vector<Dot> images(Dot dot, Symmetry symmetry) {
    std::vector<Dot> all{dot};
    if (symmetry != Symmetry::up_down) all.push_back({-dot.x, dot.y});
    if (symmetry != Symmetry::left_right) all.push_back({dot.x, -dot.y});
    if (symmetry == Symmetry::both) all.push_back({-dot.x, -dot.y});
    return all;
}

std::set<Dot> Figure::dots() const {
    std::set<Dot> found;
    for (const Edge& edge : edges) found.insert({edge.a, edge.b});
    return found;
}

std::vector<Dot> Figure::odd_dots() const {
    std::map<Dot, int> counts;
    for (const Edge& edge : edges) ++counts[edge.a], ++counts[edge.b];
    std::vector<Dot> odd;
    for (const auto& [dot, count] : counts)
        if (count % 2) odd.push_back(dot);
    return odd;
}

void Figure::add(Dot from, Dot to) {
    const auto starts = images(from, symmetry), ends = images(to, symmetry);
    // Pairing by index mirrors both ends alike; the set drops images that fall on an edge already
    // there.
    for (std::size_t i = 0; i < starts.size(); ++i) edges.emplace(starts[i], ends[i]);
}

std::string Figure::key() const {
    int low_x = 99, high_x = -99, low_y = 99, high_y = -99;
    for (const Dot dot : dots()) {
        low_x = std::min(low_x, dot.x), high_x = std::max(high_x, dot.x);
        low_y = std::min(low_y, dot.y), high_y = std::max(high_y, dot.y);
    }
    std::string least;
    for (const int turned : {0, 1, 2, 3}) {
        // Bit 1 mirrors the columns and bit 2 the rows, both together being a half turn; quarter
        // turns are not tried. Counting from the outermost dots also gives shifted figures the
        // same key.
        const auto moved = [&](Dot dot) -> Dot {
            return {turned & 1 ? high_x - dot.x : dot.x - low_x, turned & 2 ? high_y - dot.y : dot.y - low_y};
        };
        std::set<Edge> all;
        for (const Edge& edge : edges) all.emplace(moved(edge.a), moved(edge.b));
        std::string text;
        for (const Edge& edge : all)
            for (const int part : {edge.a.x, edge.a.y, edge.b.x, edge.b.y})
                text += static_cast<char>('a' + part);
        if (least.empty() || text < least) least = text;
    }
    return least;
}

float distance_to(vec2 point, vec2 a, vec2 b) {
    const vec2 way = b - a;
    // Clamping keeps the nearest point on the edge itself, so beyond an end the distance to that
    // end counts.
    const float share = std::clamp(glm::dot(point - a, way) / glm::dot(way, way), 0.0f, 1.0f);
    return glm::distance(point, a + way * share);
}

bool cross(const Edge& one, const Edge& other) {
    if (one.a == other.a || one.a == other.b || one.b == other.a || one.b == other.b) return false;
    const auto side = [](const Edge& edge, Dot dot) {
        // Whole numbers make the sign exact. An end that lies right on the other line gives 0, so
        // touching is no crossing; can_be_drawn catches that by the clearance.
        const int value =
            (edge.b.x - edge.a.x) * (dot.y - edge.a.y) - (edge.b.y - edge.a.y) * (dot.x - edge.a.x);
        return (value > 0) - (value < 0);
    };
    return side(one, other.a) * side(one, other.b) < 0 && side(other, one.a) * side(other, one.b) < 0;
}

bool can_be_drawn(const Figure& figure) {
    const std::set<Dot> dots = figure.dots();
    for (const Dot dot : dots)
        for (const Dot other : dots)
            if (dot < other && glm::distance(place(dot), place(other)) < least_gap) return false;
    for (const Edge& edge : figure.edges) {
        for (const Dot dot : dots)
            if (dot != edge.a && dot != edge.b &&
                distance_to(place(dot), place(edge.a), place(edge.b)) < least_clearance)
                return false;
        for (const Edge& other : figure.edges) {
            if (!cross(edge, other)) continue;
            const auto a = images(edge.a, figure.symmetry), b = images(edge.b, figure.symmetry);
            bool mirrored = false;
            // Starts at 1 because index 0 is the edge itself.
            for (std::size_t i = 1; i < a.size(); ++i) mirrored |= Edge(a[i], b[i]) == other;
            if (!mirrored) return false;
        }
    }
    return smallest_angle(figure) >= least_angle;
}

float beauty(const Figure& figure) {
    const auto fields = Fields(figure).all();
    if (fields.empty()) return 0;
    float total = 0, roundness = 0, least = 1;
    for (const auto& field : fields) {
        const Measures one = measure(field);
        total += one.area;
        roundness += one.roundness;
        least = std::min(least, one.roundness);
    }
    const auto count = static_cast<float>(fields.size());
    float uneven = 0;
    // Fields of areas 1 and 3 have a mean of 2 and give (1 + 1) / 4 = 0.5; equal fields give 0.
    for (const auto& field : fields) uneven += std::abs(measure(field).area - total / count) / total;

    std::set<std::pair<int, int>> ways;  // directions and lengths, mirrored ones alike
    for (const auto& [a, b] : figure.edges) ways.emplace(std::abs(a.x - b.x), std::abs(a.y - b.y));
    // Eight edges of three kinds give 1 - 2 / 8 = 0.75. There is at least one edge here, since
    // fields were found.
    const float shared = 1 - static_cast<float>(ways.size() - 1) / static_cast<float>(figure.edges.size());

    int crossings = 0;
    for (const Edge& edge : figure.edges)
        for (const Edge& other : figure.edges) crossings += edge < other && cross(edge, other);

    const float open = std::clamp((smallest_angle(figure) - least_angle) / 26, 0.0f, 1.0f);
    // The weights add up to 1, so a change to one needs a change to another. Crossings are then
    // taken off: one costs 0.025, two cost 0.075.
    return 0.12f * open + 0.15f * std::min(least / 0.5f, 1.0f) +
           0.15f * std::min(roundness / count / 0.62f, 1.0f) + 0.2f * (1 - std::min(uneven, 1.0f)) +
           0.2f * shared + 0.18f * straight_on(figure) -
           0.05f * std::max(static_cast<float>(crossings) - 0.5f, 0.0f);
}

}  // namespace vt::one_stroke
