#pragma once

#include "engine/draw/gpu_part.h"

namespace vt {

/// Room on the GPU for a large pattern of flat colours. A driver takes long to find fresh memory: the next
/// pattern of that size gets what the last one had. Belongs to the drawing system.
class LargeTexture {
  public:
    LargeTexture();
    ~LargeTexture();
    LargeTexture(const LargeTexture&) = delete;
    LargeTexture& operator=(const LargeTexture&) = delete;

    /// Patterns fill the screen: none is ever shown much smaller than it is.
    static constexpr int most_levels = 2;

    /// Binds one with any content.
    static unsigned take(int width, int height);
    static void give_back(unsigned texture, int width, int height);
    /// Finds room before it is needed.
    static void prepare(int side);

  private:
    unsigned waiting_ = 0;
    int width_ = 0;
    int height_ = 0;
    GpuPart part_{[this] { waiting_ = 0; }};  // a new context has none
};

}  // namespace vt
