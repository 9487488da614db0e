#pragma once

#include <cairo.h>

#include <cstdint>
#include <memory>
#include <string>

namespace content {

/// A colour written as six hexadecimal digits.
struct Ink {
    double red = 0, green = 0, blue = 0;

    static Ink parse(const std::string& digits);
};

/// A picture in the making: pixels with opacity.
class Canvas {
  public:
    Canvas(int width, int height);

    int width() const { return cairo_image_surface_get_width(surface_.get()); }
    int height() const { return cairo_image_surface_get_height(surface_.get()); }
    /// A row of pixels, from the top; opacity in the highest byte, colours multiplied with it.
    std::uint32_t* row(int y);
    const std::uint32_t* row(int y) const { return const_cast<Canvas*>(this)->row(y); }

    /// Draws an SVG document so that it fills the rectangle, its proportions kept.
    void draw(const std::string& svg, double left, double top, double width, double height);
    /// The same canvas with its visible part in one colour.
    void tint(const Ink& ink);
    /// Turns all colours on the colour wheel.
    void turn_hue(double degrees);
    /// Makes colours less pure, from 0 (as they are) to 1, so that a single one of red, green and blue shows
    /// the whole drawing.
    void soften(double share);
    /// Puts an edge around the visible part, and a faint dark line around that: so it stands out on any
    /// ground.
    void outline(const Ink& ink, double width);

    std::string png() const;
    /// With a palette: several times as quick to read. Empty when it shows more than 256 colours, or opacity.
    std::string png_of_few_colors() const;

  private:
    struct Free {
        void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    };

    std::unique_ptr<cairo_surface_t, Free> surface_;
};

/// How far the dark line around an outline reaches beyond it, as a part of the outline's width.
constexpr double outline_shade = 0.4;

}  // namespace content
