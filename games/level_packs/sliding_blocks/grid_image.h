#pragma once

#include "engine/ui/part.h"

namespace vt::sliding_blocks {

/// The lines between the cells of a square board.
class ShuntboxGridImage : public UiPart {
  public:
    int GridSize = 0;
    float Thickness = 0;
    float Padding = 0;  // the gap around every cell
    Color line_color;

    ShuntboxGridImage() { takes_presses = false; }
    const Color& color() const { return line_color; }
    void set_color(const Color& color) { line_color = color; }

    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;
};

}  // namespace vt::sliding_blocks
