#pragma once

#include <GLES3/gl3.h>

namespace vt {

/// While it lives, pixels are read from the texture that is attached to GL_READ_FRAMEBUFFER.
class TextureReader {
  public:
    TextureReader() {
        glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &before_);
        glGenFramebuffers(1, &frame_);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, frame_);
    }
    ~TextureReader() {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, static_cast<GLuint>(before_));
        glDeleteFramebuffers(1, &frame_);
    }
    TextureReader(const TextureReader&) = delete;
    TextureReader& operator=(const TextureReader&) = delete;

  private:
    GLint before_ = 0;
    GLuint frame_ = 0;
};

}  // namespace vt
