#pragma once

#include <GLES3/gl3.h>

namespace vt {

/// While it lives, drawing goes to a picture with smooth edges instead of the surface: where there is no
/// GPU that smooths them in every frame, single pictures still show what users see.
class SmoothPicture {
  public:
    SmoothPicture(int width, int height);
    ~SmoothPicture();
    SmoothPicture(const SmoothPicture&) = delete;
    SmoothPicture& operator=(const SmoothPicture&) = delete;

    /// Brings what was drawn to the surface, where drawing goes on.
    void finish();

  private:
    int width_, height_;
    GLuint frame_ = 0;
    GLuint parts_[2] = {};  // colours; depth and stencil
};

}  // namespace vt
