#include "engine/model/triangles.h"

#include <algorithm>
#include <cstddef>
#include <numeric>

namespace vt {
namespace {

using glm::vec2;

float cross(vec2 a, vec2 b) {
    return a.x * b.y - a.y * b.x;
}
float side(vec2 a, vec2 b, vec2 point) {
    return cross(b - a, point - a);
}

/// The corners of an outline that are not yet cut off, anticlockwise.
class Rest {
  public:
    explicit Rest(const std::vector<vec2>& outline) : outline_(outline), corners_(outline.size()) {
        std::iota(corners_.begin(), corners_.end(), 0);
        if (double_area(outline) < 0) std::reverse(corners_.begin(), corners_.end());
    }

    std::size_t size() const { return corners_.size(); }
    std::array<int, 3> triangle(std::size_t corner) const {
        const std::size_t count = size();
        return {corners_[(corner + count - 1) % count], corners_[corner], corners_[(corner + 1) % count]};
    }
    void cut_off(std::size_t corner) {
        corners_.erase(corners_.begin() + static_cast<std::ptrdiff_t>(corner));
    }

    /// Whether the corner can be cut off: it points outwards and nothing of the outline lies in it.
    bool is_ear(std::size_t corner) const {
        const auto [before, own, after] = triangle(corner);
        const vec2 a = at(before), b = at(own), c = at(after);
        if (side(a, b, c) <= 0) return false;
        return std::none_of(
            corners_.begin(), corners_.end(), [&, before = before, own = own, after = after](int other) {
                if (other == before || other == own || other == after) return false;
                const vec2 point = at(other);
                return side(a, b, point) >= 0 && side(b, c, point) >= 0 && side(c, a, point) >= 0;
            });
    }

  private:
    vec2 at(int corner) const { return outline_[corner]; }

    const std::vector<vec2>& outline_;
    std::vector<int> corners_;
};

}  // namespace

float double_area(const std::vector<vec2>& outline) {
    // From a corner, not from the origin: far out, rounding would be all that is left of a small one.
    float sum = 0;
    for (std::size_t i = 2; i < outline.size(); ++i) sum += side(outline[0], outline[i - 1], outline[i]);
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
    return !(left && right);
}

std::vector<std::array<int, 3>> cut_into_triangles(const std::vector<vec2>& outline) {
    Rest rest(outline);
    std::vector<std::array<int, 3>> triangles;
    while (rest.size() >= 3) {
        std::size_t ear = 0;
        while (ear < rest.size() && !rest.is_ear(ear)) ++ear;
        ear %= rest.size();  // corners on one line, or a crossing: any cut goes on
        triangles.push_back(rest.triangle(ear));
        rest.cut_off(ear);
    }
    return triangles;
}

}  // namespace vt
