#pragma once

#include <compare>
#include <cstdint>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include <glm/glm.hpp>

namespace vt::one_stroke {

using glm::vec2;

/// A dot on the level's grid: columns from the middle one (-4 to 4), rows upwards from the middle one.
struct Dot {
    int x = 0;
    int y = 0;
    auto operator<=>(const Dot&) const = default;
};

/// Where it lies, in the game's units: ten row steps are as long as seven column steps.
inline vec2 place(Dot dot) {
    return {static_cast<float>(dot.x) * 2 / 3, static_cast<float>(dot.y) * 7 / 15};
}

/// The mirrorings that leave a figure as it is.
enum class Symmetry { left_right, up_down, both };
/// A dot with its images, itself first.
std::vector<Dot> images(Dot dot, Symmetry symmetry);

/// An edge; the smaller dot comes first.
struct Edge {
    Dot a;
    Dot b;
    Edge(Dot from, Dot to) : a(std::min(from, to)), b(std::max(from, to)) {}
    auto operator<=>(const Edge&) const = default;
    float length() const { return glm::distance(place(a), place(b)); }
};

struct Figure {
    std::string name;  // of the outline that it was made from
    Symmetry symmetry = Symmetry::left_right;
    std::set<Edge> edges;
    float beauty = 0;

    std::set<Dot> dots() const;
    /// The dots with an odd number of edges.
    std::vector<Dot> odd_dots() const;
    void add(Dot from, Dot to);  // with its images
    /// The same text for a figure and all that are mirrored or turned.
    std::string key() const;
};

float distance_to(vec2 point, vec2 a, vec2 b);
/// Whether two edges cross between their ends.
bool cross(const Edge& one, const Edge& other);

/// Whether a finger can draw it: dots far enough apart and from edges that aren't theirs, no flat angles, and
/// no edges that cross but mirror images of each other.
bool can_be_drawn(const Figure& figure);
/// How pleasing it is, from 0 to 1: even fields, open angles, few directions and lengths.
float beauty(const Figure& figure);

}  // namespace vt::one_stroke
