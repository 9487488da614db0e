#pragma once

#include <GLES3/gl3.h>

#include "engine/draw/gpu_part.h"
#include "engine/model/mesh.h"

namespace vt {

/// One model as the GPU gets it, beside the mesh that it shows.
struct ModelInstance {
    vec4 rows[3];  // its place in the world, row by row
    std::uint8_t tint[4];
    float finish[3];  // gloss, glow, rim
};

/// A mesh on the GPU.
class GpuMesh {
  public:
    explicit GpuMesh(const MeshPtr& mesh);
    ~GpuMesh();
    GpuMesh(const GpuMesh&) = delete;
    GpuMesh& operator=(const GpuMesh&) = delete;

    /// Whether nobody holds the mesh any more.
    bool dropped() const { return mesh_.expired(); }
    /// Draws it once for each of `count` instances, the first of which is `first` in the buffer.
    void draw(GLuint instances, std::size_t first, std::size_t count) const;

    float nearest = 0;  // of the models that show it in the current view

  private:
    void make();

    std::weak_ptr<const Mesh> mesh_;
    GLuint array_ = 0;
    GLuint buffers_[2] = {};
    GLsizei index_count_ = 0;
    GpuPart part_{[this] { make(); }};
};

}  // namespace vt
