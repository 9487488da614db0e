/*
 * Measures outlines and cuts them into triangles by taking off one ear at a time. The tests for
 * ears take left turns as pointing outwards, so cut_into_triangles() first turns a clockwise
 * outline round by the sign of its area.
 */
#include "engine/physics/triangles.h"

#include <algorithm>
#include <cstddef>

namespace vt {
namespace {

using glm::vec2;

float cross(vec2 a, vec2 b) {
    return a.x * b.y - a.y * b.x;
}
// Above 0 when the point lies left of the way from a to b: (0, 1) beside (0, 0) to (1, 0) gives 1.
float side(vec2 a, vec2 b, vec2 point) {
    return cross(b - a, point - a);
}

// Expects the corners counterclockwise; points on an edge count as inside.
bool inside(vec2 a, vec2 b, vec2 c, vec2 point) {
    return side(a, b, point) >= 0 && side(b, c, point) >= 0 && side(c, a, point) >= 0;
}

/// Whether the corner can be cut off: it points outwards and nothing of the outline lies in it.
bool is_ear(const std::vector<vec2>& outline, std::size_t corner) {
    const std::size_t count = outline.size();
    const std::size_t before = (corner + count - 1) % count;
    const std::size_t after = (corner + 1) % count;
    if (side(outline[before], outline[corner], outline[after]) <= 0) return false;
    for (std::size_t i = 0; i < count; ++i)
        if (i != before && i != corner && i != after &&
            inside(outline[before], outline[corner], outline[after], outline[i]))
            return false;
    return true;
}

}  // namespace

float double_area(const std::vector<vec2>& outline) {
    float sum = 0;
    for (std::size_t i = 0; i < outline.size(); ++i)
        sum += cross(outline[i], outline[(i + 1) % outline.size()]);
    // A unit square run counterclockwise gives 2, clockwise -2.
    return sum;
}

bool is_convex(const std::vector<vec2>& outline) {
    bool left = false;
    bool right = false;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const float turn =
            side(outline[i], outline[(i + 1) % outline.size()], outline[(i + 2) % outline.size()]);
        left |= turn > 0;
        right |= turn < 0;
    }
    // Straight corners turn neither way, so extra points along an edge don't matter.
    return !(left && right);
}

std::vector<vec2> cut_into_triangles(std::vector<vec2> outline) {
    if (double_area(outline) < 0) std::reverse(outline.begin(), outline.end());
    std::vector<vec2> triangles;
    // Each round removes one corner, so the loop ends and n points give n - 2 triangles: five give
    // three, fewer than three give none.
    while (outline.size() >= 3) {
        std::size_t ear = 0;
        while (ear < outline.size() && !is_ear(outline, ear)) ++ear;
        // An outline that crosses itself may have none: take any corner, rather than none.
        ear %= outline.size();
        const std::size_t count = outline.size();
        triangles.insert(triangles.end(),
                         {outline[(ear + count - 1) % count], outline[ear], outline[(ear + 1) % count]});
        outline.erase(outline.begin() + static_cast<std::ptrdiff_t>(ear));
    }
    return triangles;
}

}  // namespace vt
