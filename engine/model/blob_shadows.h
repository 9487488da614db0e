#pragma once

#include <GLES3/gl3.h>

#include <vector>

#include "engine/draw/shader.h"
#include "engine/draw/view.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"

namespace vt {

/// The soft shadows on the ground below models, all in one draw call.
class BlobShadows {
  public:
    BlobShadows();
    ~BlobShadows();
    BlobShadows(const BlobShadows&) = delete;
    BlobShadows& operator=(const BlobShadows&) = delete;

    void clear() { shadows_.clear(); }
    /// The shadow of a model; `left` is what the fog leaves of it.
    void add(const Model& model, const Environment& air, float left);
    bool empty() const { return shadows_.empty(); }
    /// What is drawn from here on can carry shadows. They fall on nothing else: never on the background.
    static void begin_ground();
    void draw(const View& view);

  private:
    struct Shadow {
        vec4 centre_strength;
        vec4 along_blur;  // half of its length, as a step over the ground
        vec3 across;      // half of its width
    };

    void make_buffer();

    Shader shader_;
    GLint to_clip_, ahead_, shift_;
    GLuint array_ = 0;
    GLuint buffer_ = 0;
    GpuPart part_{[this] { make_buffer(); }};
    std::vector<Shadow> shadows_;
};

}  // namespace vt
