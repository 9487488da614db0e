#pragma once

#include <memory>

#include "engine/ui/part.h"

namespace vt {

/// A picture that fills its rectangle.
class Image : public UiPart {
  public:
    enum class Fill { whole, nine_slice, tiled, horizontal, vertical, radial };

    std::shared_ptr<const Picture> picture;  // none: a plain rectangle of its tint
    Color tint;
    Fill fill = Fill::whole;
    bool keep_proportions = false;  // whole: as large as fits, centred
    float amount = 1;  // horizontal (from the left), vertical (from below), radial (clockwise from the top)
    vec4 border{0};    // nine-slice: left, bottom, right, top in the picture's pixels
    float pixel = 1;   // nine-slice and tiled: units that a pixel of the picture covers

    const Color& color() const { return tint; }
    void set_color(const Color& color) { tint = color; }

    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;

  private:
    void draw_area(Batch& batch, const mat4& place, vec2 low, vec2 high, vec2 share_low,
                   vec2 share_high) const;
};

/// A rectangle with round corners, with what makes it look like a thing: gradient, edge and shadow.
class RoundBox : public UiPart {
  public:
    Color top;
    Color bottom;
    float radius = 24;
    float border = 0;
    Color border_color;
    float shadow = 0;  // how far a soft shadow reaches
    vec2 shadow_offset{0, -6};
    Color shadow_color{0, 0, 0, 0.3f};
    float lip = 0;  // the thickness of a darker edge below, which makes it a thing to press
    Color lip_color;
    float pressed = 0;  // 0 to 1: sunk into its ground and darker

    /// One colour; fades and tints keep the gradient's difference.
    const Color& color() const { return top; }
    void set_color(const Color& color) { top = bottom = color; }

    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;
};

}  // namespace vt
