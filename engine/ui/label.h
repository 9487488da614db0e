#pragma once

#include <string>

#include "engine/draw/text_block.h"
#include "engine/ui/look.h"
#include "engine/ui/part.h"

namespace vt {

/// A text in its rectangle. Wraps at its width, and shrinks when it is still too large.
class Label : public UiPart {
  public:
    enum class Vertical { top, middle, bottom };

    Label() { takes_presses = false; }

    std::string text;
    TextStyle style{.size = 48, .color = Color::hex(0x24324a), .outline_color = look::ink};
    Vertical vertical = Vertical::middle;
    bool wraps = true;
    bool shrinks = true;

    void set_text(std::string_view given) { text = given; }
    const Color& color() const { return style.color; }
    void set_color(const Color& color) { style.color = color; }
    /// The size that the text takes at its full size, wrapped at the rectangle's width.
    vec2 text_size();

    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;

  private:
    void fit();

    TextBlock block_;
    std::string fitted_text_;
    TextStyle fitted_style_;
    vec2 fitted_box_{-1};
};

}  // namespace vt
