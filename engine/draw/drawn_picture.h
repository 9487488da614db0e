#pragma once

#include <memory>

#include "engine/draw/batch.h"
#include "engine/draw/picture.h"

namespace vt {

/// A picture that is drawn on: by a camera in every frame (Camera::target), or by effects.
class DrawnPicture {
  public:
    /// `samples` above 0 smooths the edges of what is drawn.
    DrawnPicture(int width, int height, int samples = 0);
    ~DrawnPicture();
    DrawnPicture(const DrawnPicture&) = delete;
    DrawnPicture& operator=(const DrawnPicture&) = delete;

    const std::shared_ptr<const Picture>& picture() const { return picture_; }
    int width() const { return picture_->width(); }
    int height() const { return picture_->height(); }
    int samples() const { return samples_; }

    void clear(const Color& color = Color::clear);

    /// While it lives, all drawing goes to that picture.
    class Use {
      public:
        explicit Use(DrawnPicture& picture);
        ~Use();
        Use(const Use&) = delete;
        Use& operator=(const Use&) = delete;

      private:
        DrawnPicture& picture_;
        int before_ = 0;
        int viewport_[4] = {};
    };

  private:
    void make();

    std::shared_ptr<const Picture> picture_;
    int samples_;
    unsigned frame_ = 0;        // what is drawn on
    unsigned smoothed_ = 0;     // takes the finished picture when that one has samples
    unsigned buffers_[2] = {};  // depth and stencil; colours with samples
    GpuPart part_{[this] { make(); }};
};

}  // namespace vt
