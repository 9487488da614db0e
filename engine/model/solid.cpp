#include "engine/model/solid.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <map>
#include <utility>

namespace vt {
namespace {

template <class Change>
Solid changed(const std::vector<Solid::Part>& parts, Change change) {
    Solid result;
    for (Solid::Part part : parts) {
        change(part);
        result += Solid(std::move(part));
    }
    return result;
}

vec3 corner_of(const Solid::Part& part, const std::array<int, 3>& points, int corner) {
    return part.points[points[corner]];
}

/// Three numbers from -1 to 1 that depend on the place and the seed alone, so that equal points stay
/// together.
vec3 scatter(vec3 place, unsigned seed) {
    const glm::ivec3 cell(glm::round(place * 4096.0f));
    std::uint32_t bits = seed * 2654435761u;
    for (int i = 0; i < 3; ++i)
        bits = (bits ^ static_cast<std::uint32_t>(cell[i])) * 2246822519u + 3266489917u;
    vec3 result;
    for (int i = 0; i < 3; ++i) {
        bits ^= bits >> 15;
        bits *= 2246822519u;
        bits ^= bits >> 13;
        result[i] = static_cast<float>(bits & 0xffff) / 32767.5f - 1;
    }
    return result;
}

/// Splits the triangles of a part where a plane across one axis goes through them.
class Knife {
  public:
    Knife(Solid::Part& part, int axis, float place) : part_(part), axis_(axis), place_(place) {
        std::vector<Solid::Triangle> whole;
        whole.swap(part.triangles);
        for (const Solid::Triangle& triangle : whole) split(triangle);
    }

  private:
    struct Corner {
        int point;
        Color colour;
    };

    /// -1, 0 or 1: before, on or behind the plane.
    int side_of(int point) const {
        const float beyond = part_.points[point][axis_] - place_;
        return std::abs(beyond) < 1e-4f ? 0 : beyond < 0 ? -1 : 1;
    }

    void split(const Solid::Triangle& triangle) {
        const std::array<int, 3> sides{side_of(triangle.points[0]), side_of(triangle.points[1]),
                                       side_of(triangle.points[2])};
        const auto [least, most] = std::minmax({sides[0], sides[1], sides[2]});
        if (least * most >= 0) return part_.triangles.push_back(triangle);
        for (const int side : {-1, 1}) {
            std::vector<Corner> kept;
            for (std::size_t i = 0; i < 3; ++i) {
                const std::size_t next = (i + 1) % 3;
                if (sides[i] != -side) kept.push_back({triangle.points[i], triangle.colours[i]});
                if (sides[i] * sides[next] < 0) kept.push_back(between(triangle, i, next));
            }
            for (std::size_t i = 2; i < kept.size(); ++i)
                part_.triangles.push_back({{kept[0].point, kept[i - 1].point, kept[i].point},
                                           {kept[0].colour, kept[i - 1].colour, kept[i].colour}});
        }
    }

    /// The corner on an edge; the triangle on its other side gets the same one.
    Corner between(const Solid::Triangle& triangle, std::size_t from, std::size_t to) {
        const auto [a, b] = std::minmax(triangle.points[from], triangle.points[to]);
        const vec3 start = part_.points[a], end = part_.points[b];
        const float share = (place_ - start[axis_]) / (end[axis_] - start[axis_]);
        const auto [found, is_new] = made_.try_emplace({a, b}, static_cast<int>(part_.points.size()));
        if (is_new) part_.points.push_back(glm::mix(start, end, share));
        const float along = triangle.points[from] == a ? share : 1 - share;
        return {found->second, Color::lerp(triangle.colours[from], triangle.colours[to], along)};
    }

    Solid::Part& part_;
    int axis_;
    float place_;
    std::map<std::pair<int, int>, int> made_;
};

}  // namespace

Solid Solid::warped(const std::function<vec3(vec3)>& warp) const {
    return changed(parts_, [&](Part& part) {
        for (vec3& point : part.points) point = warp(point);
    });
}

Solid Solid::at(vec3 offset) const {
    return warped([&](vec3 point) { return point + offset; });
}

Solid Solid::turned(vec3 degrees) const {
    const quat turn = from_degrees(degrees);
    return warped([&](vec3 point) { return turn * point; });
}

Solid Solid::scaled(vec3 factors) const {
    const bool mirrored = factors.x * factors.y * factors.z < 0;
    return changed(parts_, [&](Part& part) {
        for (vec3& point : part.points) point *= factors;
        if (!mirrored) return;
        for (Triangle& triangle : part.triangles) {
            std::swap(triangle.points[1], triangle.points[2]);
            std::swap(triangle.colours[1], triangle.colours[2]);
        }
    });
}

Solid Solid::standing() const {
    return at({0, -bounds().low.y, 0});
}

Solid Solid::around(int copies) const {
    Solid result;
    for (int i = 0; i < copies; ++i)
        result += turned({0, 360.0f * static_cast<float>(i) / static_cast<float>(copies), 0});
    return result;
}

Solid Solid::roughened(float amount, unsigned seed) const {
    return warped([&](vec3 point) { return point + scatter(point, seed) * amount; });
}

Solid Solid::cut(vec3 steps) const {
    const Mesh::Bounds box = bounds();
    return changed(parts_, [&](Part& part) {
        for (int axis = 0; axis < 3; ++axis) {
            if (steps[axis] <= 0) continue;
            for (float n = std::ceil(box.low[axis] / steps[axis]); n * steps[axis] < box.high[axis]; ++n)
                Knife(part, axis, n * steps[axis]);
        }
    });
}

Solid Solid::coloured(Color colour) const {
    return painted([&](vec3, vec3) { return colour; });
}

Solid Solid::shaded(Color low, Color high) const {
    const Mesh::Bounds box = bounds();
    const float height = std::max(box.size().y, 1e-6f);
    return changed(parts_, [&](Part& part) {
        for (Triangle& triangle : part.triangles)
            for (int i = 0; i < 3; ++i) {
                const float share = (corner_of(part, triangle.points, i).y - box.low.y) / height;
                triangle.colours[i] = Color::lerp(low, high, share);
            }
    });
}

Solid Solid::painted(const std::function<Color(vec3 place, vec3 facing)>& paint) const {
    return changed(parts_, [&](Part& part) {
        for (Triangle& triangle : part.triangles) {
            const vec3 a = corner_of(part, triangle.points, 0), b = corner_of(part, triangle.points, 1);
            const vec3 c = corner_of(part, triangle.points, 2);
            triangle.colours.fill(paint((a + b + c) / 3.0f, glm::normalize(glm::cross(b - a, c - a))));
        }
    });
}

Solid Solid::glossy(float gloss) const {
    return changed(parts_, [&](Part& part) { part.gloss = gloss; });
}

Solid Solid::glowing(float glow) const {
    return changed(parts_, [&](Part& part) { part.glow = glow; });
}

Solid Solid::creased(float degrees) const {
    return changed(parts_, [&](Part& part) { part.crease = degrees; });
}

Solid& Solid::operator+=(const Solid& other) {
    const std::vector<Part> added = other.parts_;  // `other` may be this very solid
    parts_.insert(parts_.end(), added.begin(), added.end());
    return *this;
}

Mesh::Bounds Solid::bounds() const {
    Mesh::Bounds box{vec3(1e30f), vec3(-1e30f)};
    for (const Part& part : parts_)
        for (const vec3& point : part.points) box = {glm::min(box.low, point), glm::max(box.high, point)};
    return parts_.empty() ? Mesh::Bounds{} : box;
}

}  // namespace vt
