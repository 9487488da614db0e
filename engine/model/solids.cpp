/*
 * Builds simple bodies, and outlines and paths to make others from. The builders collect points
 * and triangles in a Maker, which drops triangles without area and hands over the finished part.
 * Round bodies are strings of rings that a Skin joins: most of them describe a profile and leave
 * the rest to lathe(), while tubes and closed rings place their own. The angle at which edges stay
 * sharp is chosen to suit the form, and some impossible requests end in std::invalid_argument.
 */
#include "engine/model/solids.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

#include "engine/model/triangles.h"

namespace vt::solids {
namespace {

constexpr float pi = 3.14159265f;

/// Adds points and triangles to a part; those without an area are left out.
struct Maker {
    Solid::Part part;

    int point(vec3 place) {
        part.points.push_back(place);
        return static_cast<int>(part.points.size()) - 1;
    }
    vec3 place(int point) const { return part.points[point]; }
    void triangle(int a, int b, int c) {
        // The length is twice the area. Dropping empty triangles lets callers collapse edges and
        // rings freely, as a box without bevels or a capsule without a straight wall does.
        if (glm::length(glm::cross(place(b) - place(a), place(c) - place(a))) > 1e-10f)
            part.triangles.push_back({{a, b, c}});
    }
    void quad(int a, int b, int c, int d) {
        triangle(a, b, c);
        triangle(a, c, d);
    }
    /// The same for a body without hollows around the origin: any order of the corners will do.
    void outward_triangle(int a, int b, int c) {
        const vec3 normal = glm::cross(place(b) - place(a), place(c) - place(a));
        // The sum of the corners points from the origin towards the triangle. If the normal runs
        // against it, swapping two corners turns it round; this holds only for convex bodies with
        // the origin inside.
        if (glm::dot(normal, place(a) + place(b) + place(c)) < 0) std::swap(b, c);
        triangle(a, b, c);
    }
    void outward_quad(int a, int b, int c, int d) {
        outward_triangle(a, b, c);
        outward_triangle(a, c, d);
    }
    Solid done(float crease = 50) {
        // Moves the part out, so the maker is spent afterwards.
        part.crease = crease;
        return Solid(std::move(part));
    }
};

float softness(float asked, float smallest_side, float share = 0.07f) {
    // A negative request means a share of the smallest side. Others stop just short of half of it,
    // so that bevels from opposite sides can't meet: 0.8 on a side of 1 becomes 0.499.
    return asked < 0 ? smallest_side * share : std::min(asked, smallest_side * 0.499f);
}

/// Rings of points, joined one to the next by a skin that faces away from the axis on the way up.
class Skin {
  public:
    Skin(Maker& maker, int sides) : maker_(maker), sides_(sides) {}

    /// `place` gives a point for the cosine and the sine of an angle; a ring without width is a single point.
    template <class Place>
    void ring(bool single, Place place) {
        // Rings must come in order from bottom to top, because each is joined to the one before
        // and the winding depends on the direction. The first is kept for close().
        std::vector<int> ring;
        for (int i = 0; i < (single ? 1 : sides_); ++i) {
            const float angle = 2 * pi * static_cast<float>(i) / static_cast<float>(sides_);
            ring.push_back(maker_.point(place(std::cos(angle), std::sin(angle))));
        }
        if (!last_.empty()) join(last_, ring);
        if (first_.empty()) first_ = ring;
        last_ = std::move(ring);
    }
    void close() { join(last_, first_); }

  private:
    void join(const std::vector<int>& below, const std::vector<int>& above) {
        const auto at = [&](const std::vector<int>& ring, int i) {
            // The remainder leads from the last side back to point 0.
            return ring[static_cast<std::size_t>(i) % ring.size()];
        };
        for (int i = 0; i < sides_; ++i) {
            // Two single points in a row have no skin between them, so a profile may repeat its
            // tip.
            if (below.size() == 1 && above.size() == 1) return;
            if (below.size() == 1)
                maker_.triangle(below[0], at(above, i), at(above, i + 1));
            else if (above.size() == 1)
                maker_.triangle(at(below, i), above[0], at(below, i + 1));
            else
                maker_.quad(at(below, i), at(above, i), at(above, i + 1), at(below, i + 1));
        }
    }

    Maker& maker_;
    int sides_;
    std::vector<int> first_;
    std::vector<int> last_;
};

/// A counterclockwise outline with every side moved inwards.
std::vector<vec2> shrunk(const std::vector<vec2>& outline, float by) {
    std::vector<vec2> result;
    const std::size_t count = outline.size();
    for (std::size_t i = 0; i < count; ++i) {
        const vec2 before = glm::normalize(outline[i] - outline[(i + count - 1) % count]);
        const vec2 after = glm::normalize(outline[(i + 1) % count] - outline[i]);
        const vec2 inward_a(-before.y, before.x), inward_b(-after.y, after.x);
        // Dividing by this moves the sides by exactly `by`. At a right angle the dot product is 0,
        // and the corner moves by `by` along both normals; on a straight side it is 1, and the
        // doubled normal is halved again. Below about 45 degrees the limit of 0.3 takes over and
        // the corner moves less. Successive points must differ, or the directions have no length.
        const float reach = std::max(1 + glm::dot(inward_a, inward_b), 0.3f);  // keeps sharp corners near
        result.push_back(outline[i] + (inward_a + inward_b) * (by / reach));
    }
    return result;
}

void require(bool holds, const char* otherwise) {
    if (!holds) throw std::invalid_argument(otherwise);
}

}  // namespace

Solid box(vec3 size, float soft) {
    const vec3 half = size / 2.0f;
    const float edge = softness(soft, std::min({size.x, size.y, size.z}), 0.09f);
    Maker maker;
    // For each axis, the eight corners as the two faces across that axis have them.
    int corner[3][8];
    for (int axis = 0; axis < 3; ++axis)
        for (int sign = 0; sign < 8; ++sign) {
            vec3 place;
            // Bit i of `sign` picks the side along axis i: 5 is 101 in binary, so plus in x and z
            // and minus in y. The place reaches the full half along its own axis and stops short
            // by the bevel along the others.
            for (int i = 0; i < 3; ++i)
                place[i] = (half[i] - (i == axis ? 0 : edge)) * (sign >> i & 1 ? 1.0f : -1.0f);
            corner[axis][sign] = maker.point(place);
        }
    for (int axis = 0; axis < 3; ++axis) {
        // The bits of the two other axes and of this one: combining u and v walks round a face,
        // and `own` leads to the opposite face.
        const int u = 1 << (axis + 1) % 3, v = 1 << (axis + 2) % 3, own = 1 << axis;
        for (const int side : {0, own})
            maker.outward_quad(corner[axis][side], corner[axis][side | u], corner[axis][side | u | v],
                               corner[axis][side | v]);
        // The four edges along this axis join the faces across the two others.
        const int* one = corner[(axis + 1) % 3];
        const int* two = corner[(axis + 2) % 3];
        for (const int edge_at : {0, u, v, u | v})
            maker.outward_quad(one[edge_at], two[edge_at], two[edge_at | own], one[edge_at | own]);
    }
    for (int sign = 0; sign < 8; ++sign)
        maker.outward_triangle(corner[0][sign], corner[1][sign], corner[2][sign]);
    // A face meets its bevels at 45 degrees and the small corner triangles at about 55, so light
    // blends across them, while two faces at 90 degrees stay apart.
    return maker.done(65);
}

Solid ball(float radius, int detail) {
    require(detail >= 0 && detail <= 5, "a ball's detail goes from 0 to 5");
    // The golden ratio: with it the twelve points below are the corners of a regular icosahedron.
    const float g = (1 + std::sqrt(5.0f)) / 2;
    Maker maker;
    for (const vec3& p :
         {vec3(-1, g, 0), vec3(1, g, 0), vec3(-1, -g, 0), vec3(1, -g, 0), vec3(0, -1, g), vec3(0, 1, g),
          vec3(0, -1, -g), vec3(0, 1, -g), vec3(g, 0, -1), vec3(g, 0, 1), vec3(-g, 0, -1), vec3(-g, 0, 1)})
        maker.point(glm::normalize(p) * radius);
    std::vector<std::array<int, 3>> faces{{0, 11, 5}, {0, 5, 1},  {0, 1, 7},   {0, 7, 10}, {0, 10, 11},
                                          {1, 5, 9},  {5, 11, 4}, {11, 10, 2}, {10, 7, 6}, {7, 1, 8},
                                          {3, 9, 4},  {3, 4, 2},  {3, 2, 6},   {3, 6, 8},  {3, 8, 9},
                                          {4, 9, 5},  {2, 4, 11}, {6, 2, 10},  {8, 6, 7},  {9, 8, 1}};
    for (int level = 0; level < detail; ++level) {
        // Both triangles at an edge must get the same middle, or the ball would come apart into
        // loose pieces. Each level cuts other edges, so the map starts afresh.
        std::map<std::pair<int, int>, int> middles;
        const auto middle = [&](int a, int b) {
            const auto [place, is_new] = middles.try_emplace(std::minmax(a, b), 0);
            if (is_new) place->second = maker.point(glm::normalize(maker.place(a) + maker.place(b)) * radius);
            return place->second;
        };
        std::vector<std::array<int, 3>> finer;
        for (const auto& [a, b, c] : faces) {
            const int ab = middle(a, b), bc = middle(b, c), ca = middle(c, a);
            // One triangle becomes three at its corners and one in the middle, so a detail of 2
            // has 20 * 4 * 4 = 320 faces.
            finer.insert(finer.end(), {{a, ab, ca}, {b, bc, ab}, {c, ca, bc}, {ab, bc, ca}});
        }
        faces = std::move(finer);
    }
    for (const auto& [a, b, c] : faces) maker.outward_triangle(a, b, c);
    return maker.done(180);
}

Solid globe(float radius, int sides, int rings) {
    std::vector<vec2> outline;
    for (int i = 0; i <= rings; ++i) {
        // Runs from -90 to 90 degrees, so the profile starts and ends on the axis and lathe()
        // needs no caps. `rings` must not be 0.
        const float angle = pi * (static_cast<float>(i) / static_cast<float>(rings) - 0.5f);
        outline.push_back({std::cos(angle) * radius, std::sin(angle) * radius});
    }
    return lathe(outline, sides).smooth();
}

Solid cylinder(float radius, float height, float soft, int sides) {
    return cone(radius, height, radius, soft, sides);
}

Solid cone(float radius, float height, float top_radius, float soft, int sides) {
    const float edge = softness(soft, std::min(2 * std::max(radius, top_radius), height));
    const float low = -height / 2, high = height / 2;
    // How far the slanted side moves inwards over the height of the bevel, so that the bevel ends
    // on that side. With radii 1 and 0.5, height 1 and an edge of 0.1 this is 0.05, and the lower
    // bevel runs from (0.9, -0.5) to (0.95, -0.4).
    const float slope = (radius - top_radius) / height * edge;
    std::vector<vec2> outline;
    // A radius no larger than the bevel leaves no room for one, so the end stays a plain point of
    // the profile; with radius 0 that is the tip.
    if (radius > edge)
        outline.insert(outline.end(), {{radius - edge, low}, {radius - slope, low + edge}});
    else
        outline.push_back({radius, low});
    if (top_radius > edge)
        outline.insert(outline.end(), {{top_radius + slope, high - edge}, {top_radius - edge, high}});
    else
        outline.push_back({top_radius, high});
    return lathe(outline, sides);
}

Solid capsule(float radius, float height, int sides) {
    constexpr int steps = 4;
    const float straight = std::max(height / 2 - radius, 0.0f);
    std::vector<vec2> outline;
    for (int i = 0; i <= 2 * steps + 1; ++i) {
        const bool upper = i > steps;
        // The equator comes twice, as i = 4 and i = 5 both give angle 0; the two rings, one moved
        // down and one up, span the straight wall. With radius 0.5 and height 2 they lie at -0.5
        // and 0.5, and the tips at -1 and 1.
        const float angle = pi / 2 * (static_cast<float>(i - upper) / steps - 1);
        outline.push_back(
            {std::cos(angle) * radius, std::sin(angle) * radius + (upper ? straight : -straight)});
    }
    return lathe(outline, sides).smooth();
}

Solid ring(float radius, float thickness, int sides, int band_sides) {
    Maker maker;
    Skin skin(maker, sides);
    for (int i = 0; i < band_sides; ++i) {
        const float angle = 2 * pi * static_cast<float>(i) / static_cast<float>(band_sides);
        // `thickness` is the full width of the band, and `radius` leads to its middle. The bands
        // start outside and go up, which makes the skin face out of the band all the way round.
        const float away = radius + std::cos(angle) * thickness / 2, height = std::sin(angle) * thickness / 2;
        skin.ring(false, [&](float x, float z) { return vec3(x * away, height, z * away); });
    }
    skin.close();
    return maker.done(180);
}

Solid lathe(const std::vector<vec2>& outline, int sides) {
    require(outline.size() >= 2 && sides >= 3, "a lathe needs two points and three sides");
    std::vector<vec2> closed = outline;
    // An open end gets a point on the axis at the same height, which closes it with a flat cap.
    // The profile has to run from bottom to top for the skin to face outwards.
    if (closed.front().x > 1e-5f) closed.insert(closed.begin(), vec2(0, closed.front().y));
    if (closed.back().x > 1e-5f) closed.push_back(vec2(0, closed.back().y));
    Maker maker;
    Skin skin(maker, sides);
    for (const vec2& at : closed)
        skin.ring(at.x <= 1e-5f, [&](float x, float z) {
            return at.x <= 1e-5f ? vec3(0, at.y, 0) : vec3(x * at.x, at.y, z * at.x);
        });
    // The default crease of 50 is just above the 45 degrees between a cylinder's bevel and its
    // side or cap, so these blend.
    return maker.done();
}

Solid extrude(const std::vector<vec2>& given, float depth, float soft) {
    require(given.size() >= 3, "an outline needs three corners");
    std::vector<vec2> outline = given;
    // shrunk() and the winding of the walls both rely on a counterclockwise outline, so this comes
    // first.
    if (double_area(outline) < 0) std::reverse(outline.begin(), outline.end());
    const float edge = softness(soft, depth, 0.15f);
    const std::vector<vec2> face = shrunk(outline, edge);

    Maker maker;
    const int count = static_cast<int>(outline.size());
    const auto layer = [&](const std::vector<vec2>& points, float z) {
        const int first = static_cast<int>(maker.part.points.size());
        for (const vec2& point : points) maker.point(vec3(point, z));
        return first;
    };
    // Bevel, wall and bevel lie between four layers with the same number of points. A depth of 1
    // and an edge of 0.15 put them at -0.5, -0.35, 0.35 and 0.5.
    const int layers[] = {layer(face, -depth / 2), layer(outline, edge - depth / 2),
                          layer(outline, depth / 2 - edge), layer(face, depth / 2)};
    for (int level = 0; level < 3; ++level)
        for (int i = 0; i < count; ++i) {
            const int next = (i + 1) % count, near = layers[level], far = layers[level + 1];
            maker.quad(near + i, near + next, far + next, far + i);
        }
    for (const auto& [a, b, c] : cut_into_triangles(face)) {
        // Both ends use one division; swapping two corners makes the first end face the other way.
        maker.triangle(layers[0] + a, layers[0] + c, layers[0] + b);
        maker.triangle(layers[3] + a, layers[3] + b, layers[3] + c);
    }
    return maker.done();
}

Solid tube(const std::vector<vec3>& path, float radius, float end_radius, int sides) {
    require(path.size() >= 2, "a tube needs two points");
    if (end_radius < 0) end_radius = radius;
    Maker maker;
    Skin skin(maker, sides);
    vec3 side(0);
    const auto ring = [&](vec3 centre, vec3 ahead, float width) {
        // Carries the last ring's side along, so that the tube doesn't twist.
        if (side == vec3(0)) side = std::abs(ahead.y) < 0.9f ? vec3(0, 1, 0) : vec3(1, 0, 0);
        // Takes out the part that points along the path, which leaves the side at a right angle to
        // it and as near to the last one as possible.
        side = glm::normalize(side - ahead * glm::dot(side, ahead));
        const vec3 other = glm::cross(side, ahead);
        skin.ring(width <= 1e-5f, [&](float x, float z) { return centre + (side * x + other * z) * width; });
    };
    const std::size_t last = path.size() - 1;
    const vec3 first_ahead = glm::normalize(path[1] - path[0]),
               last_ahead = glm::normalize(path[last] - path[last - 1]);
    // Two narrower rings beyond each end make a blunt cap: a tip half a radius out, then 0.7 of
    // the width at 0.35. With an end radius of 0 the last rings are single points, and the tube
    // ends in a tip.
    ring(path[0] - first_ahead * (radius * 0.5f), first_ahead, 0);
    ring(path[0] - first_ahead * (radius * 0.35f), first_ahead, radius * 0.7f);
    for (std::size_t i = 0; i <= last; ++i) {
        // Inside the path the direction runs from the point before to the point after, so the ring
        // halves the bend; the ends use their one neighbour.
        const vec3 ahead = glm::normalize(path[std::min(i + 1, last)] - path[i > 0 ? i - 1 : 0]);
        ring(path[i], ahead, glm::mix(radius, end_radius, static_cast<float>(i) / static_cast<float>(last)));
    }
    ring(path[last] + last_ahead * (end_radius * 0.35f), last_ahead, end_radius * 0.7f);
    ring(path[last] + last_ahead * (end_radius * 0.5f), last_ahead, 0);
    return maker.done(60);
}

Solid plane(vec2 size, int cells) {
    return terrain(size, cells, cells, [](float, float) { return 0.0f; });
}

Solid terrain(vec2 size, int cells_x, int cells_z, const std::function<float(float x, float z)>& height,
              float base) {
    require(cells_x > 0 && cells_z > 0, "ground needs at least one cell");
    Maker top;
    const auto place = [&](int i, int k) {
        const float x = size.x * (static_cast<float>(i) / static_cast<float>(cells_x) - 0.5f);
        const float z = size.y * (static_cast<float>(k) / static_cast<float>(cells_z) - 0.5f);
        // The rim below asks for its heights again, so `height` must give the same answer for the
        // same place, or gaps open between ground and walls.
        return vec3(x, height(x, z), z);
    };
    for (int k = 0; k <= cells_z; ++k)
        for (int i = 0; i <= cells_x; ++i) top.point(place(i, k));
    const int row = cells_x + 1;
    for (int k = 0; k < cells_z; ++k)
        for (int i = 0; i < cells_x; ++i) {
            const int a = k * row + i, b = a + row, c = b + 1, d = a + 1;
            // Turning every other cell's fold keeps slopes from looking combed.
            if ((i + k) % 2)
                top.quad(a, b, c, d);
            else
                top.quad(b, c, d, a);
        }
    Solid ground = top.done(30);
    if (base <= 0) return ground;

    // Walks once round the edge, and each side leaves its last corner to the next. The walls get
    // points of their own in a second part, so the ground's light doesn't run over the rim.
    std::vector<vec3> rim;
    for (int i = 0; i < cells_x; ++i) rim.push_back(place(i, 0));
    for (int k = 0; k < cells_z; ++k) rim.push_back(place(cells_x, k));
    for (int i = cells_x; i > 0; --i) rim.push_back(place(i, cells_z));
    for (int k = cells_z; k > 0; --k) rim.push_back(place(0, k));
    Maker walls;
    const int count = static_cast<int>(rim.size());
    for (const vec3& point : rim) walls.point(point);
    // The floor lies at -base whatever the heights are, so these must stay above it for the walls
    // to face outwards.
    for (const vec3& point : rim) walls.point({point.x, -base, point.z});
    for (int i = 0; i < count; ++i) walls.quad(i, (i + 1) % count, count + (i + 1) % count, count + i);
    // Where the rim turns: with 2 by 1 cells it has 6 points and its corners are 0, 2, 3 and 5.
    // The flat floor needs no more than these.
    const int corner_x = cells_x, corner_z = cells_x + cells_z, corner_back = corner_z + cells_x;
    walls.quad(count, count + corner_x, count + corner_z, count + corner_back);
    return ground + walls.done(30);
}

std::vector<vec2> polygon(int corners, float radius) {
    // A star whose inner points lie in the middle of the straight sides: for 4 corners and radius
    // 1 they are 0.707 away from the centre. The outline therefore has twice as many points as
    // corners.
    return star(corners, radius, radius * std::cos(pi / static_cast<float>(corners)));
}

std::vector<vec2> star(int points, float radius, float inner_radius) {
    std::vector<vec2> outline;
    for (int i = 0; i < 2 * points; ++i) {
        // Starts at the top and goes counterclockwise; even points are tips and odd ones lie
        // between them.
        const float angle = pi / 2 + pi * static_cast<float>(i) / static_cast<float>(points);
        outline.push_back(vec2(std::cos(angle), std::sin(angle)) * (i % 2 ? inner_radius : radius));
    }
    return outline;
}

std::vector<vec2> rounded(const std::vector<vec2>& outline, float radius, int steps) {
    std::vector<vec2> result;
    const std::size_t count = outline.size();
    for (std::size_t i = 0; i < count; ++i) {
        const vec2 corner = outline[i], before = outline[(i + count - 1) % count],
                   after = outline[(i + 1) % count];
        const auto towards = [&](vec2 other) {
            const float distance = glm::distance(corner, other);
            // Stops short of the middle of a side, so that the curves of two neighbouring corners
            // can't overlap: on a side of 1, a radius of 0.6 becomes 0.48.
            return corner + (other - corner) * std::min(radius / distance, 0.48f);
        };
        const vec2 from = towards(before), to = towards(after);
        for (int step = 0; step <= steps; ++step) {
            const float t = static_cast<float>(step) / static_cast<float>(steps);
            // A quadratic Bézier curve with the corner as its control point; halfway, the corner
            // counts with a half and the two ends with a quarter each. `steps` must be at least 1.
            result.push_back(glm::mix(glm::mix(from, corner, t), glm::mix(corner, to, t), t));
        }
    }
    return result;
}

std::vector<vec3> curve(const std::vector<vec3>& points, int steps) {
    std::vector<vec3> line;
    const auto at = [&](std::ptrdiff_t i) {
        // The first and last points stand in for the missing ones beyond them. The list must not
        // be empty.
        return points[std::clamp<std::ptrdiff_t>(i, 0, static_cast<std::ptrdiff_t>(points.size()) - 1)];
    };
    for (std::ptrdiff_t i = 0; i + 1 < static_cast<std::ptrdiff_t>(points.size()); ++i)
        for (int step = 0; step < steps; ++step) {
            const float t = static_cast<float>(step) / static_cast<float>(steps);
            const vec3 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
            // A Catmull-Rom spline between b and c. At t = 0 it gives b, and towards 1 it nears c,
            // which the next stretch adds as its own start, so the line passes through the given
            // points without doubles. Three points with 4 steps make 2 * 4 + 1 = 9.
            line.push_back(
                b +
                0.5f * t * (c - a + t * (2.0f * a - 5.0f * b + 4.0f * c - d + t * (3.0f * (b - c) + d - a))));
        }
    line.push_back(points.back());
    return line;
}

}  // namespace vt::solids
