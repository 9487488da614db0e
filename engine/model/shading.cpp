/*
 * Turns the parts of a solid into one mesh with normals and baked shade. For each part, mesh()
 * gets a normal per triangle corner from corner_normals(), which groups flat neighbouring
 * triangles into surfaces and weighs those that meet at a point. It then merges equal corners into
 * vertices and finally darkens these by what a coarse grid of filled cells shows around them. That
 * grid covers the whole solid, so parts darken one another although they share neither normals nor
 * vertices.
 */
#include "engine/model/shading.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

namespace vt {
namespace {

struct Surfaces {
    std::vector<vec3> normals;  // of each triangle
    std::vector<int> surface;   // of each triangle: the first triangle of the flat surface that it belongs to
    std::vector<float> area;    // of each surface
};

// Walks up to the root, which is its own parent, and points entries on the way at their
// grandparents to shorten later walks. So even a look-up writes to the array.
int root_of(std::vector<int>& parents, int index) {
    while (parents[index] != index) {
        int& parent = parents[index];
        parent = parents[parent];
        index = parent;
    }
    return index;
}

struct Edge {
    int low, high;  // its points
    int triangle;
};

/// All edges, those between the same two points side by side.
std::vector<Edge> sorted_edges(const Solid::Part& part) {
    // A counting sort by the lower point. Counts go one place further on, so that after the
    // running sum next[p] is where the edges of point p begin: 2 edges from point 0 and 3 from
    // point 1 give 0, 2, 5.
    std::vector<int> next(part.points.size() + 1);
    for (const auto& [corners, colours] : part.triangles)
        for (std::size_t k = 0; k < 3; ++k)
            ++next[static_cast<std::size_t>(std::min(corners[k], corners[(k + 1) % 3])) + 1];
    std::partial_sum(next.begin(), next.end(), next.begin());
    std::vector<Edge> edges(part.triangles.size() * 3);
    for (std::size_t i = 0; i < part.triangles.size(); ++i) {
        const auto& corners = part.triangles[i].points;
        for (std::size_t k = 0; k < 3; ++k) {
            const auto [low, high] = std::minmax(corners[k], corners[(k + 1) % 3]);
            edges[next[low]++] = {low, high, static_cast<int>(i)};
        }
    }
    // Few share their first point: moving each to its place beats any other way to sort them.
    for (std::size_t i = 1; i < edges.size(); ++i) {
        const Edge edge = edges[i];
        std::size_t place = i;
        for (; place > 0 && edges[place - 1].low == edge.low && edges[place - 1].high > edge.high; --place)
            edges[place] = edges[place - 1];
        edges[place] = edge;
    }
    return edges;
}

/// Joins triangles that share an edge and lie in one plane.
Surfaces find_surfaces(const Solid::Part& part) {
    const std::size_t count = part.triangles.size();
    Surfaces found{std::vector<vec3>(count), std::vector<int>(count), std::vector<float>(count)};
    std::vector<float> areas(count);
    for (std::size_t i = 0; i < count; ++i) {
        const auto& corners = part.triangles[i].points;
        const vec3 a = part.points[corners[0]];
        const vec3 across = glm::cross(part.points[corners[1]] - a, part.points[corners[2]] - a);
        const float length = glm::length(across);
        areas[i] = length / 2;
        // A triangle without area gets an upward normal instead of a division by zero.
        found.normals[i] = length > 0 ? across / length : vec3(0, 1, 0);
    }

    std::iota(found.surface.begin(), found.surface.end(), 0);
    const std::vector<Edge> edges = sorted_edges(part);
    for (std::size_t i = 1; i < edges.size(); ++i) {
        if (edges[i].low != edges[i - 1].low || edges[i].high != edges[i - 1].high) continue;
        const int a = edges[i].triangle, b = edges[i - 1].triangle;
        // The bound allows about 0.8 degrees between two neighbours. Joining is transitive, so
        // triangles far apart in a surface need not have passed this test against each other. The
        // root that remains is just a name for the surface.
        if (glm::dot(found.normals[a], found.normals[b]) > 0.9999f)
            found.surface[root_of(found.surface, a)] = root_of(found.surface, b);
    }
    for (std::size_t i = 0; i < count; ++i) {
        found.surface[i] = root_of(found.surface, static_cast<int>(i));
        found.area[found.surface[i]] += areas[i];
    }
    return found;
}

/// The triangles around each point: those of point p are list[first[p]] to list[first[p + 1] - 1].
struct Neighbours {
    std::vector<int> first;
    std::vector<int> list;

    explicit Neighbours(const Solid::Part& part)
        : first(part.points.size() + 1), list(part.triangles.size() * 3) {
        for (const auto& triangle : part.triangles)
            for (const int point : triangle.points) ++first[static_cast<std::size_t>(point) + 1];
        std::partial_sum(first.begin(), first.end(), first.begin());
        // The filling advances a copy, because `first` must keep the starts for later look-ups.
        std::vector<int> next(first.begin(), first.end() - 1);
        for (std::size_t i = 0; i < part.triangles.size(); ++i)
            for (const int point : part.triangles[i].points) list[next[point]++] = static_cast<int>(i);
    }
};

}  // namespace

std::vector<vec3> corner_normals(const Solid::Part& part) {
    const Surfaces surfaces = find_surfaces(part);
    const Neighbours neighbours(part);
    // The allowance keeps faces of one direction together at a crease of 0, where rounding may put
    // their dot product just below 1. A crease of 50 gives about 0.643, so faces at a right angle,
    // with 0, stay sharp.
    const float least = std::cos(glm::radians(part.crease)) - 1e-4f;

    std::vector<vec3> normals;
    normals.reserve(part.triangles.size() * 3);
    std::vector<int> counted;
    for (std::size_t i = 0; i < part.triangles.size(); ++i) {
        const vec3 own = surfaces.normals[i];
        for (const int point : part.triangles[i].points) {
            vec3 sum(0);
            counted.clear();
            for (int n = neighbours.first[point]; n < neighbours.first[static_cast<std::size_t>(point) + 1];
                 ++n) {
                const auto other = static_cast<std::size_t>(neighbours.list[n]);
                const int surface = surfaces.surface[other];
                if (glm::dot(own, surfaces.normals[other]) < least) continue;
                // A surface counts once, by its whole area, however many of its triangles meet
                // here; otherwise the way a face is cut up would tilt the normal.
                if (std::find(counted.begin(), counted.end(), surface) != counted.end()) continue;
                counted.push_back(surface);
                sum += surfaces.normals[other] * surfaces.area[surface];
            }
            const float length = glm::length(sum);
            normals.push_back(length > 1e-12f ? sum / length : own);
        }
    }
    return normals;
}

Nooks::Nooks(const Solid& solid) {
    const Mesh::Bounds box = solid.bounds();
    const vec3 size = box.size();
    cell_ = std::max({size.x, size.y, size.z, 1e-6f}) / longest_side;
    low_ = box.low - cell_ * margin;
    // The extra cell holds points right on the upper bound. A solid 2.8 long has cells of 0.1, and
    // 28 + 16 + 1 = 45 of them along that side.
    size_ = glm::ivec3(glm::ceil(size / cell_)) + 2 * margin + 1;
    cells_.resize(size_.x * size_.y * size_.z);
    for (const Solid::Part& part : solid.parts())
        for (const auto& triangle : part.triangles)
            fill(part.points[triangle.points[0]], part.points[triangle.points[1]],
                 part.points[triangle.points[2]]);
}

void Nooks::fill(vec3 a, vec3 b, vec3 c) {
    const float longest = std::max({glm::distance(a, b), glm::distance(b, c), glm::distance(c, a)});
    // Keeps samples along the sides less than 0.8 of a cell apart. With cells of 0.1 and a longest
    // side of 1, 12.5 becomes 12 + 1 = 13 steps of 0.77 cells.
    const int steps = static_cast<int>(longest / (cell_ * 0.8f)) + 1;
    const vec3 along = (b - a) / (cell_ * static_cast<float>(steps)),
               across = (c - a) / (cell_ * static_cast<float>(steps));
    const vec3 start = (a - low_) / cell_;
    for (int i = 0; i <= steps; ++i)
        for (int k = 0; k <= steps - i; ++k) {
            const glm::ivec3 cell(start + along * static_cast<float>(i) + across * static_cast<float>(k));
            cells_[(cell.z * size_.y + cell.y) * size_.x + cell.x] = 1;
        }
}

float Nooks::filled(vec3 place) const {
    // A cell's value belongs to its centre, hence the half: 3.75 becomes 3.25, so cell 3 counts
    // with 0.75 and cell 4 with 0.25. The conversion below rounds down only for coordinates that
    // aren't negative, which the margin provides.
    const vec3 at = (place - low_) / cell_ - 0.5f;
    const glm::ivec3 cell(at);
    const vec3 share = at - vec3(cell);
    const vec3 shares[] = {1.0f - share, share};
    const std::uint8_t* const first = &cells_[(cell.z * size_.y + cell.y) * size_.x + cell.x];
    float sum = 0;
    for (int z = 0; z < 2; ++z)
        for (int y = 0; y < 2; ++y)
            for (int x = 0; x < 2; ++x)
                if (first[(z * size_.y + y) * size_.x + x]) sum += shares[x].x * shares[y].y * shares[z].z;
    return sum;
}

float Nooks::at(vec3 place, vec3 normal) const {
    const vec3 side =
        glm::normalize(glm::cross(normal, std::abs(normal.y) < 0.9f ? vec3(0, 1, 0) : vec3(1, 0, 0)));
    const vec3 other = glm::cross(normal, side);
    const vec3 directions[] = {normal, normal + side, normal - side, normal + other, normal - other};
    float taken = 0;
    for (const vec3& direction : directions)
        for (const float distance : {2.2f, 3.6f, 5.2f})
            taken += filled(place + direction * (distance * cell_)) / distance;
    // Looks that are all blocked add up to about 4.6, so a place counts as fully enclosed at
    // roughly two thirds of that.
    return std::min(taken / 3, 1.0f);
}

MeshPtr Solid::mesh() const {
    constexpr float darkest = 0.5f;
    std::vector<MeshVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<vec3> vertex_normals;
    std::vector<std::uint32_t> before;
    std::size_t corners = 0;
    for (const Part& part : parts_) corners += part.triangles.size() * 3;
    indices.reserve(corners);
    vertices.reserve(corners);
    vertex_normals.reserve(corners);
    before.reserve(corners);

    for (const Part& part : parts_) {
        const std::vector<vec3> normals = corner_normals(part);
        // The vertices made so far for each point, each leading to the one before: corners that agree in all
        // share one.
        constexpr std::uint32_t none = ~0u;
        std::vector<std::uint32_t> last(part.points.size(), none);
        for (std::size_t i = 0; i < normals.size(); ++i) {
            const Triangle& triangle = part.triangles[i / 3];
            const auto point = static_cast<std::size_t>(triangle.points[i % 3]);
            const Color colour = triangle.colours[i % 3];
            MeshVertex vertex{
                .position = part.points[point],
                .colour = {to_byte(colour.r), to_byte(colour.g), to_byte(colour.b), to_byte(part.glow)}};
            for (int axis = 0; axis < 3; ++axis)
                vertex.normal[axis] = static_cast<std::int8_t>(std::lround(normals[i][axis] * 127));
            vertex.normal[3] = static_cast<std::int8_t>(glm::clamp(part.gloss, 0.0f, 1.0f) * 127);

            std::uint32_t same = last[point];
            while (same != none && vertices[same] != vertex) same = before[same];
            if (same == none) {
                same = static_cast<std::uint32_t>(vertices.size());
                // The new vertex heads its point's list and `before` keeps the old head. `before`,
                // `vertices` and `vertex_normals` grow together, so one index fits all three.
                before.push_back(std::exchange(last[point], same));
                vertices.push_back(vertex);
                vertex_normals.push_back(normals[i]);
            }
            indices.push_back(same);
        }
    }

    const Nooks nooks(*this);
    for (std::size_t i = 0; i < vertices.size(); ++i) {
        // Runs from 1 in the open down to 0.5. There a colour of 200 becomes 141 in red, by the
        // root 0.707, and 100 in green and blue. The fourth byte, the glow, stays as it is.
        const float shade = 1 - (1 - darkest) * nooks.at(vertices[i].position, vertex_normals[i]);
        const vec3 shades(std::sqrt(shade), shade, shade);  // light that comes out of a nook is warm
        for (int part = 0; part < 3; ++part)
            vertices[i].colour[part] =
                static_cast<std::uint8_t>(static_cast<float>(vertices[i].colour[part]) * shades[part] + 0.5f);
    }
    return std::make_shared<const Mesh>(std::move(vertices), std::move(indices));
}

}  // namespace vt
