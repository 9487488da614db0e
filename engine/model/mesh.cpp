/*
 * Takes over the corners and indices and works out the box around the corners once; without
 * corners it stays at zero.
 */
#include "engine/model/mesh.h"

#include <utility>

namespace vt {

Mesh::Mesh(std::vector<MeshVertex> vertices, std::vector<std::uint32_t> indices)
    : vertices_(std::move(vertices)), indices_(std::move(indices)) {
    if (vertices_.empty()) return;
    // Starting from a corner keeps the origin out of the box.
    bounds_ = {vertices_[0].position, vertices_[0].position};
    for (const MeshVertex& vertex : vertices_) {
        bounds_.low = glm::min(bounds_.low, vertex.position);
        bounds_.high = glm::max(bounds_.high, vertex.position);
    }
}

}  // namespace vt
