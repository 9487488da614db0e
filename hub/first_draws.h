#pragma once

#include <array>

#include "engine/draw/pixel_memory.h"
#include "engine/scene/component.h"

namespace vt {

/// Drivers make a shader ready when it first draws, which takes long. Each frame in which the host has not
/// asked for a game yet draws a little of another kind, too small or too dark to be seen. Add it to a
/// camera's object, which is gone when all is done.
class FirstDraws : public Component {
  public:
    void on_frame() override;

  private:
    void draw_pattern();
    void draw_solid(float distance);

    int frame_ = 0;
};

/// Fresh memory takes as long as decoding a picture into it. The first scene leaves this to the pictures of
/// the next one.
class PictureMemory : public Component {
  private:
    std::array<PixelBytes, 2> blocks_{PixelBytes(largest, 0), PixelBytes(largest / 4, 0)};
    static constexpr std::size_t largest = 8'000'000;
};

}  // namespace vt
