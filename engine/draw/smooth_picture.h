#pragma once

#include <GLES3/gl3.h>

#include "engine/draw/gpu_part.h"

namespace vt {

/// Takes what is drawn in place of the surface, with smooth edges: where there is no GPU that smooths them in
/// every frame, single pictures still show what users see.
class SmoothPicture {
  public:
    SmoothPicture(int width, int height);
    ~SmoothPicture();
    SmoothPicture(const SmoothPicture&) = delete;
    SmoothPicture& operator=(const SmoothPicture&) = delete;

    bool fits(int width, int height) const { return width == width_ && height == height_; }
    void begin() { glBindFramebuffer(GL_FRAMEBUFFER, frame_); }
    /// Brings what was drawn to the surface, where drawing goes on.
    void finish();

  private:
    void make();

    int width_, height_;
    GLuint frame_ = 0;
    GLuint parts_[2] = {};  // colours; depth and stencil
    GpuPart part_{[this] { make(); }};
};

}  // namespace vt
