#pragma once

#include "engine/ui/part.h"

namespace vt {

/// Rays that turn slowly around the middle of its rectangle and fade outwards.
class Sunburst : public UiPart {
  public:
    Sunburst() { takes_presses = false; }

    Color tint = Color::hex(0xffe27a, 0.75f);

    const Color& color() const { return tint; }
    void set_color(const Color& color) { tint = color; }

    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;
};

}  // namespace vt
