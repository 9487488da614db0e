/*
 * Makes changed copies of solids: moved, bent, cut or given another look. The changes run through
 * changed(), directly or by way of another method, which copies the parts one by one, so the
 * original stays as it was. Form changes rewrite points and leave triangles alone, except where
 * mirroring or cutting forces new ones; colours sit on triangle corners, and crease, gloss and
 * glow on the part.
 */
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
    // Rounding to steps of 1/4096 gives points at the same place the same numbers even if they are
    // separate entries, so seams between parts don't tear open. The low 16 bits then map 0 to -1
    // and 65535 to 1.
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

/// Splits the triangles of a part wherever they cross a multiple of a length along one axis.
class Knife {
  public:
    // The constructor does the whole job. It empties the part's triangle list and refills it with
    // pieces, while new points go to the end of the point list, so existing indices stay valid.
    Knife(Solid::Part& part, int axis, float step) : part_(part), axis_(axis), step_(step) {
        std::vector<Solid::Triangle> whole;
        whole.swap(part.triangles);
        for (const auto& [points, colours] : whole) {
            left_.clear();
            for (std::size_t i = 0; i < 3; ++i) left_.push_back({points[i], colours[i]});
            while (cut_off_slice()) {
            }
            keep(left_);
        }
    }

  private:
    struct Corner {
        int point;
        Color colour;
    };
    using Face = std::vector<Corner>;  // convex

    /// Takes what lies before the first multiple off the rest of a triangle; false when it reaches none.
    bool cut_off_slice() {
        float low = along(left_[0]), high = low;
        for (const Corner& corner : left_) {
            low = std::min(low, along(corner));
            high = std::max(high, along(corner));
        }
        // The first multiple above the lowest corner. With a step of 0.5, a triangle from 0.2 to
        // 1.2 is cut at 0.5 and 1.0, and the rest is kept since 1.5 lies beyond it. The small
        // addition makes a corner just below a multiple count as on it; without it, rounding could
        // bring the same cut up again.
        place_ = (std::floor(low / step_ + 1e-4f) + 1) * step_;
        if (high < place_ + nothing) return false;
        slice_.clear();
        rest_.clear();
        for (std::size_t i = 0; i < left_.size(); ++i) {
            const Corner &from = left_[i], &to = left_[(i + 1) % left_.size()];
            const int side = side_of(from);
            if (side <= 0) slice_.push_back(from);
            if (side >= 0) rest_.push_back(from);
            // A corner on the cut has gone to both pieces already, so a new one is needed only
            // where the two ends lie strictly on opposite sides. That also keeps the division in
            // between() away from zero.
            if (side * side_of(to) >= 0) continue;
            slice_.push_back(between(from, to));
            rest_.push_back(slice_.back());
        }
        keep(slice_);
        left_.swap(rest_);
        return true;
    }

    void keep(const Face& face) {
        // A fan from the first corner, which works because the faces are convex; it keeps their
        // winding.
        for (std::size_t i = 2; i < face.size(); ++i)
            part_.triangles.push_back({{face[0].point, face[i - 1].point, face[i].point},
                                       {face[0].colour, face[i - 1].colour, face[i].colour}});
    }

    float along(const Corner& corner) const { return part_.points[corner.point][axis_]; }
    /// -1, 0 or 1: before, on or behind the cut.
    int side_of(const Corner& corner) const {
        const float beyond = along(corner) - place_;
        return std::abs(beyond) < nothing ? 0 : beyond < 0 ? -1 : 1;
    }

    /// The corner on an edge; the triangle on its other side gets the same one.
    Corner between(const Corner& from, const Corner& to) {
        const float share = (place_ - along(from)) / (along(to) - along(from));
        const std::pair<int, int> edge = std::minmax(from.point, to.point);
        // The key is the edge with its lower point first, as the neighbour runs along it the other
        // way. Sharing the point avoids a crack, while the colour is blended anew, since the
        // neighbour may have others.
        const auto [found, is_new] = made_.try_emplace(edge, static_cast<int>(part_.points.size()));
        if (is_new) {
            const vec3 middle = glm::mix(part_.points[from.point], part_.points[to.point], share);
            part_.points.push_back(middle);
        }
        return {found->second, Color::lerp(from.colour, to.colour, share)};
    }

    static constexpr float nothing = 1e-4f;

    Solid::Part& part_;
    int axis_;
    float step_, place_ = 0;
    Face left_, slice_, rest_;
    std::map<std::pair<int, int>, int> made_;
};

}  // namespace

Solid Solid::warped(const std::function<vec3(vec3)>& warp) const {
    return changed(parts_, [&](Part& part) {
        // The corners keep their order, so a warp that mirrors would turn the triangles inside
        // out; scaled() swaps corners for that case.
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
    // An odd number of negative factors mirrors the body, and two corners then trade places so
    // that the triangles still face outwards. (-1, -1, 1) is a mere half turn and needs no swap.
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
    // The limit applies to each coordinate, so a point can move up to about 1.73 times `amount` in
    // a straight line.
    return warped([&](vec3 point) { return point + scatter(point, seed) * amount; });
}

Solid Solid::cut(vec3 steps) const {
    return changed(parts_, [&](Part& part) {
        for (int axis = 0; axis < 3; ++axis)
            if (steps[axis] > 0) Knife(part, axis, steps[axis]);
    });
}

Solid Solid::coloured(Color colour) const {
    return painted([&](vec3, vec3) { return colour; });
}

Solid Solid::shaded(Color low, Color high) const {
    const Mesh::Bounds box = bounds();
    // The box is that of the whole solid, so the blend runs on across parts. The minimum avoids a
    // division by zero: a flat solid gets the low colour.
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
    // Starts inside out, so that the first point sets both ends. The default box is for a solid
    // without parts.
    Mesh::Bounds box{vec3(1e30f), vec3(-1e30f)};
    for (const Part& part : parts_)
        for (const vec3& point : part.points) box = {glm::min(box.low, point), glm::max(box.high, point)};
    return parts_.empty() ? Mesh::Bounds{} : box;
}

}  // namespace vt
