#include "engine/model/outline.h"

#include <cmath>
#include <map>
#include <tuple>

namespace vt {
namespace {

using Place = std::tuple<long, long, long>;

Place place_of(const MeshVertex& vertex) {
    const vec3 fine = vertex.position * 4096.0f;
    return {std::lround(fine.x), std::lround(fine.y), std::lround(fine.z)};
}

vec3 normal_of(const MeshVertex& vertex) {
    return vec3(vertex.normal[0], vertex.normal[1], vertex.normal[2]);
}

}  // namespace

MeshPtr outlined(const Mesh& mesh, const Mesh& around, float width, Color colour) {
    std::vector<MeshVertex> vertices = mesh.vertices();
    std::vector<std::uint32_t> indices = mesh.indices();
    const auto count = static_cast<std::uint32_t>(vertices.size());

    // Corners of sharp edges have several normals: all go the same way, or the line would tear.
    std::map<Place, vec3> outward;
    for (const MeshVertex& vertex : around.vertices())
        outward.try_emplace(place_of(vertex), 0).first->second += normal_of(vertex);

    for (MeshVertex vertex : around.vertices()) {
        const vec3 away = outward[place_of(vertex)];
        if (const float length = glm::length(away); length > 0) vertex.position += away * (width / length);
        for (int axis = 0; axis < 3; ++axis)
            vertex.normal[axis] = static_cast<std::int8_t>(-vertex.normal[axis]);
        vertex.normal[3] = 0;
        vertex.colour[0] = to_byte(colour.r);
        vertex.colour[1] = to_byte(colour.g);
        vertex.colour[2] = to_byte(colour.b);
        vertex.colour[3] = 255;  // no light changes it
        vertices.push_back(vertex);
    }
    // Turned inside out: only what lies behind the body is seen, which leaves a line around it.
    for (std::size_t i = 0; i < around.indices().size(); i += 3)
        for (const std::size_t corner : {i, i + 2, i + 1})
            indices.push_back(around.indices()[corner] + count);
    return std::make_shared<const Mesh>(std::move(vertices), std::move(indices));
}

}  // namespace vt
