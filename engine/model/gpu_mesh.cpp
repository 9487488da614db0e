/*
 * Copies a mesh into a vertex and an index buffer and draws it any number of times in one call.
 * The vertex array ties the mesh's own corners to attributes 0 to 2; the data of each instance
 * comes from a buffer of the caller's, which draw() ties to attributes 3 to 7 anew each time.
 */
#include "engine/model/gpu_mesh.h"

#include <cstddef>

namespace vt {
namespace {

const void* offset(std::size_t bytes) {
    return reinterpret_cast<const void*>(bytes);
}

template <class Item>
void fill(GLenum target, const std::vector<Item>& items) {
    glBufferData(target, static_cast<GLsizeiptr>(items.size() * sizeof(Item)), items.data(), GL_STATIC_DRAW);
}

}  // namespace

GpuMesh::GpuMesh(const MeshPtr& mesh)
    : mesh_(mesh), index_count_(static_cast<GLsizei>(mesh->indices().size())) {}

void GpuMesh::make() {
    // The mesh is held only weakly; if nobody else holds it any more, no buffers are made.
    const MeshPtr mesh = mesh_.lock();
    if (!mesh) return;
    glGenVertexArrays(1, &array_);
    glGenBuffers(2, buffers_);
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
    fill(GL_ARRAY_BUFFER, mesh->vertices());
    // The vertex array remembers this binding, so it has to be bound already; draw() then needs no
    // index buffer of its own.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
    fill(GL_ELEMENT_ARRAY_BUFFER, mesh->indices());

    constexpr GLsizei stride = sizeof(MeshVertex);
    glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, stride, offset(offsetof(MeshVertex, position)));
    glVertexAttribPointer(1, 4, GL_BYTE, GL_TRUE, stride, offset(offsetof(MeshVertex, normal)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, stride, offset(offsetof(MeshVertex, colour)));
    for (GLuint attribute = 0; attribute < 8; ++attribute) {
        glEnableVertexAttribArray(attribute);
        // 0 steps on with each corner, 1 with each instance.
        glVertexAttribDivisor(attribute, attribute < 3 ? 0 : 1);
    }
    glBindVertexArray(0);
}

GpuMesh::~GpuMesh() {
    glDeleteVertexArrays(1, &array_);
    glDeleteBuffers(2, buffers_);
}

void GpuMesh::draw(GLuint instances, std::size_t first, std::size_t count) const {
    constexpr GLsizei stride = sizeof(ModelInstance);
    // The draw call can't be told a first instance, so the pointers start further in: with 64
    // bytes each, instance 5 starts at byte 320 and its second row at 336.
    const std::size_t start = first * sizeof(ModelInstance);
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, instances);
    for (GLuint row = 0; row < 3; ++row)
        glVertexAttribPointer(3 + row, 4, GL_FLOAT, GL_FALSE, stride, offset(start + row * sizeof(vec4)));
    glVertexAttribPointer(6, 4, GL_UNSIGNED_BYTE, GL_TRUE, stride,
                          offset(start + offsetof(ModelInstance, tint)));
    glVertexAttribPointer(7, 3, GL_FLOAT, GL_FALSE, stride, offset(start + offsetof(ModelInstance, finish)));
    glDrawElementsInstanced(GL_TRIANGLES, index_count_, GL_UNSIGNED_INT, nullptr,
                            static_cast<GLsizei>(count));
}

}  // namespace vt
