#include "tools/levels/one_stroke/facets.h"

#include <algorithm>

#include "engine/scene/random.h"

namespace vt::one_stroke {
namespace {

constexpr float longest_cut = 4.1f;

/// Whether a point lies inside an outline: a line from it to the right meets an odd number of edges. Edges
/// between two inner fields count as none.
struct Inside {
    std::vector<Edge> rim;

    explicit Inside(const Figure& outline) : rim(outline.edges.begin(), outline.edges.end()) {
        // What lies between two fields is no rim: points close to both of its sides are inside without it.
        std::vector<Edge> outer;
        for (const Edge& edge : rim) {
            const vec2 a = place(edge.a), b = place(edge.b), middle = (a + b) / 2.0f;
            const vec2 aside = glm::normalize(vec2(a.y - b.y, b.x - a.x)) * 0.02f;
            if (!(reaches(middle + aside) && reaches(middle - aside))) outer.push_back(edge);
        }
        rim = std::move(outer);
    }
    /// Whether edges lie on all four sides of a point.
    bool reaches(vec2 point) const {
        for (const vec2 way : {vec2(1, 0.013f), vec2(-1, 0.017f), vec2(0.011f, 1), vec2(0.019f, -1)})
            if (count(point, way) == 0) return false;
        return true;
    }
    int count(vec2 point, vec2 way) const {
        int met = 0;
        for (const Edge& edge : rim) {
            const vec2 a = place(edge.a) - point, b = place(edge.b) - point;
            const float side_a = way.x * a.y - way.y * a.x, side_b = way.x * b.y - way.y * b.x;
            if ((side_a > 0) == (side_b > 0)) continue;
            const vec2 at = a + (b - a) * (side_a / (side_a - side_b));
            met += glm::dot(at, way) > 0;
        }
        return met;
    }
    bool has(vec2 point) const { return count(point, {1, 0.0137f}) % 2 == 1; }
};

bool add_dots(const Figure& outline, const Inside& inside, std::set<Dot>& dots, int count) {
    for (int tries = 0; count > 0 && tries < 60; ++tries) {
        const Dot dot{Random::range(-4, 5), Random::range(-4, 5)};
        if (dots.contains(dot) || !inside.has(place(dot) + vec2(0.003f, 0.002f))) continue;
        const auto all = images(dot, outline.symmetry);
        bool fits = true;
        for (const Dot other : all) fits &= other == dot || glm::distance(place(dot), place(other)) >= 0.9f;
        for (const Dot other : dots) fits &= glm::distance(place(dot), place(other)) >= 0.9f;
        for (const Edge& edge : outline.edges)
            fits &= distance_to(place(dot), place(edge.a), place(edge.b)) >= 0.5f;
        if (!fits) continue;
        dots.insert(all.begin(), all.end());
        --count;
    }
    return count == 0;
}

/// All lines that could be drawn between the dots, one of each set of images.
std::vector<Edge> possible_cuts(const Figure& outline, const Inside& inside, const std::set<Dot>& dots) {
    std::vector<Edge> cuts;
    std::set<Edge> known = outline.edges;
    for (const Dot a : dots)
        for (const Dot b : dots) {
            const Edge edge(a, b);
            if (!(a < b) || known.contains(edge) || edge.length() > longest_cut) continue;
            const auto from = images(a, outline.symmetry), to = images(b, outline.symmetry);
            for (std::size_t i = 0; i < from.size(); ++i) known.emplace(from[i], to[i]);
            const vec2 start = place(a), way = place(b) - start;
            bool fits = inside.has(start + way * 0.5f) && inside.has(start + way * 0.1f) &&
                        inside.has(start + way * 0.9f);
            for (const Dot dot : dots) {
                if (!fits) break;
                fits = dot == a || dot == b || distance_to(place(dot), start, place(b)) >= 0.5f;
            }
            for (const Edge& other : outline.edges) {
                if (!fits) break;
                fits = !cross(edge, other);
            }
            if (fits) cuts.push_back(edge);
        }
    return cuts;
}

/// Of the same length and direction, or mirrored.
bool alike(const Edge& one, const Edge& other) {
    return std::abs(one.a.x - one.b.x) == std::abs(other.a.x - other.b.x) &&
           std::abs(one.a.y - one.b.y) == std::abs(other.a.y - other.b.y);
}

}  // namespace

void cut(const Figure& outline, int tries, const std::function<void(Figure)>& take) {
    const Inside inside(outline);
    const std::set<Dot> corners = outline.dots();
    for (int i = 0; i < tries; ++i) {
        std::set<Dot> dots = corners;
        const int more = Random::range(0, outline.symmetry == Symmetry::both ? 5 : 6);
        if (!add_dots(outline, inside, dots, more)) continue;
        std::vector<Edge> cuts = possible_cuts(outline, inside, dots);
        Random::shuffle(cuts);
        // Lines that run like one that is there come first.
        if (Random::chance(0.7f))
            std::ranges::stable_partition(cuts, [&](const Edge& cut) {
                return std::ranges::any_of(outline.edges, [&](const Edge& edge) { return alike(cut, edge); });
            });
        Figure figure = outline;
        int left = Random::range(0, 3 + 3 * more + static_cast<int>(corners.size()) / 2);
        for (const Edge& edge : cuts) {
            if (left == 0) break;
            Figure tried = figure;
            tried.add(edge.a, edge.b);
            if (!can_be_drawn(tried)) continue;
            figure = std::move(tried);
            --left;
        }
        const auto drawn = figure.dots();
        if (drawn.size() != dots.size()) continue;
        // A new dot where two lines only meet is a bend, not a corner.
        const auto bends = std::any_of(drawn.begin(), drawn.end(), [&](Dot dot) {
            return !corners.contains(dot) &&
                   std::count_if(figure.edges.begin(), figure.edges.end(),
                                 [&](const Edge& edge) { return edge.a == dot || edge.b == dot; }) < 3;
        });
        if (!bends && can_be_drawn(figure)) take(std::move(figure));
    }
}

}  // namespace vt::one_stroke
