/*
 * Turns one line of a picture table into the bytes of a PNG. make_picture() sets spirals apart
 * first, as they have options of their own. For other sources it works out size and margin, gets
 * the SVG from an icon or a filled-in drawing, draws it and then recolours it. The margin has to
 * be known before drawing, since the outline that is added last needs the room. Options that
 * aren't general ones are meant for a drawing's blanks, and are refused where no blank takes them.
 */
#include "tools/content/pictures/picture.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <stdexcept>
#include <vector>

#include "tools/content/pictures/canvas.h"
#include "tools/content/pictures/drawing.h"
#include "tools/content/pictures/spiral.h"

namespace content {
namespace {

/// The options that every picture has; others fill the blanks of its drawing.
const std::set<std::string> general_options{"size", "fit",    "crop",    "margin",       "tint",
                                            "hue",  "soften", "outline", "outline-width"};

std::map<std::string, std::string> drawing_options(const Line& line) {
    std::map<std::string, std::string> options;
    for (const auto& option : line.options)
        if (!general_options.contains(option.first)) options.insert(option);
    return options;
}

std::vector<double> numbers(const Line& line, const std::string& key, char separator) {
    std::vector<double> values;
    // The separator at the end spares the last piece a case of its own: "512x128" becomes
    // "512x128x" and gives 512 and 128.
    const std::string text = line.option(key) + separator;
    for (std::size_t start = 0; start < text.size();) {
        const std::size_t end = text.find(separator, start);
        // Each piece gets a line of its own with the same place and key, so that Line::number can
        // read it like a whole option.
        values.push_back(Line{line.place, {}, {{key, text.substr(start, end - start)}}}.number(key, 0));
        start = end + 1;
    }
    return values;
}

struct Size {
    int width, height;
};

/// "size=256" is a square, "size=512x128" a rectangle.
Size size_of(const Line& line) {
    if (line.option("size").empty()) throw std::runtime_error("size=... is missing");
    const std::vector<double> values = numbers(line, "size", 'x');
    // A single number is both front and back, which makes the square. Fractions are cut off, so
    // 0.5 becomes 0 and is refused below.
    const Size size{static_cast<int>(values.front()), static_cast<int>(values.back())};
    if (values.size() > 2 || size.width < 1 || size.height < 1 || size.width > 4096 || size.height > 4096)
        throw std::runtime_error("size is a number or WIDTHxHEIGHT, up to 4096");
    return size;
}

/// A part of the square around a drawing, in shares of the square.
struct Frame {
    double left = 0, top = 0, width = 1, height = 1;
};

/// "crop=LEFT,TOP,WIDTH,HEIGHT" in hundredths.
Frame cropped(const Line& line) {
    const std::vector<double> part = numbers(line, "crop", ',');
    // Width and height must be above zero because draw_framed() divides by them. Left and top may
    // be negative.
    if (part.size() != 4 || part[2] <= 0 || part[3] <= 0)
        throw std::runtime_error("crop is LEFT,TOP,WIDTH,HEIGHT in hundredths");
    // crop=25,0,50,100 gives the middle half at full height: 0.25, 0, 0.5 and 1.
    return {part[0] / 100, part[1] / 100, part[2] / 100, part[3] / 100};
}

/// The frame around all that a drawing shows, also of what reaches a little beyond the drawing's own.
Frame visible(const std::string& svg) {
    // The border of 32 pixels catches what reaches up to an eighth of the drawing's size beyond
    // its square.
    constexpr int size = 256, border = 32, probe = size + 2 * border;
    Canvas canvas(probe, probe);
    canvas.draw(svg, border, border, size, size);
    int left = probe, top = probe, right = 0, bottom = 0;
    for (int y = 0; y < probe; ++y)
        for (int x = 0; x < probe; ++x) {
            // Pixels this faint don't count, so that they can't widen the frame and make the
            // picture smaller.
            if (canvas.row(y)[x] >> 24 < 8) continue;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = std::max(bottom, y + 1);
        }
    if (left >= right) throw std::runtime_error("the drawing shows nothing");
    constexpr double unit = 1.0 / size;
    // Right and bottom lie one past the last pixel. Visible columns 32 to 159 give a left of 0 and
    // a width of 128 / 256 = 0.5; were column 16 the first, left would be -0.0625.
    return {(left - border) * unit, (top - border) * unit, (right - left) * unit, (bottom - top) * unit};
}

/// Draws the frame's part of a drawing as large as the canvas allows, in its middle.
void draw_framed(Canvas& canvas, const std::string& svg, const Frame& frame, double margin) {
    // The scale is the side of the drawing's whole square in pixels, and the tighter direction
    // decides it. On a canvas of 256 x 256 without a margin, a frame of 0, 0, 0.5, 1 allows 512
    // across but 256 down, so it is 256. Left is then 128 - 0.25 * 256 = 64, and the frame covers
    // columns 64 to 191.
    const double scale =
        std::min((canvas.width() - 2 * margin) / frame.width, (canvas.height() - 2 * margin) / frame.height);
    const double left = canvas.width() / 2.0 - (frame.left + frame.width / 2) * scale;
    const double top = canvas.height() / 2.0 - (frame.top + frame.height / 2) * scale;
    canvas.draw(svg, left, top, scale, scale);
}

/// Draws what the line's fit or crop asks for, with a margin on all sides.
void draw_fitted(Canvas& canvas, const std::string& svg, const Line& line, double margin) {
    const std::string fit = line.option("fit");
    const bool crops = line.options.contains("crop");
    if (!fit.empty() && (fit != "whole" || crops))
        throw std::runtime_error("fit=whole is all that fit can be, and without crop");
    // The drawing isn't measured here, so empty space at its own edges stays.
    if (fit == "whole")
        canvas.draw(svg, margin, margin, canvas.width() - 2 * margin, canvas.height() - 2 * margin);
    else
        draw_framed(canvas, svg, crops ? cropped(line) : visible(svg), margin);
}

/// The SVG document that the order shows.
std::string svg_of(const PictureOrder& order, const IconSets& icons) {
    const auto options = drawing_options(order.line);
    // The order has a drawing's text only for an .svg source. Otherwise the source is an icon's
    // name, and an icon has no blanks that could take further options.
    if (!order.drawing.empty()) return own_drawing(icons, order.drawing, options);
    if (!options.empty()) throw std::runtime_error("pictures have no option " + options.begin()->first);
    return icons.drawing(order.source);
}

std::vector<Ink> inks(const std::string& list) {
    std::vector<Ink> colours;
    // Six digits and one separator make a step of 7. Because of the <=, an empty list or a
    // separator at the end leads to an empty piece, which Ink::parse refuses.
    for (std::size_t start = 0; start <= list.size(); start += 7)
        colours.push_back(Ink::parse(list.substr(start, 6)));
    return colours;
}

std::string make_spiral(const Line& line) {
    static const std::set<std::string> known{"size", "pitch", "field", "arms"};
    // General options such as margin or outline are refused too, since nothing below would use
    // them.
    for (const auto& option : line.options)
        if (!known.contains(option.first)) throw std::runtime_error("spirals have no option " + option.first);
    const Size size = size_of(line);
    Canvas canvas(size.width, size.height);
    draw_spiral(canvas, Ink::parse(line.option("field")), inks(line.option("arms")),
                line.number("pitch", 100, 4, 4096));
    const std::string file = canvas.png_of_few_colors();
    // An empty result means too many colours or some opacity, so the full PNG is written instead.
    return file.empty() ? canvas.png() : file;
}

bool shows_nothing(const Canvas& canvas) {
    for (int y = 0; y < canvas.height(); ++y)
        if (std::any_of(canvas.row(y), canvas.row(y) + canvas.width(),
                        [](auto pixel) { return pixel >> 24 > 0; }))
            return false;
    return true;
}

}  // namespace

std::string make_picture(const PictureOrder& order, const IconSets& icons) {
    const Line& line = order.line;
    if (order.source == "draw:spiral") return make_spiral(line);

    const Size size = size_of(line);
    Canvas canvas(size.width, size.height);
    const bool outlined = line.options.contains("outline");
    if (!outlined && line.options.contains("outline-width"))
        throw std::runtime_error("outline-width=... needs an outline=...");
    // Hundredths of the shorter side, so a wide picture doesn't get a thicker outline than a
    // square of the same height.
    const double outline =
        outlined ? line.number("outline-width", 3, 0, 20) / 100 * std::min(size.width, size.height) : 0;
    // The dark line reaches 1.4 times the outline's width. With size=256 and an outline-width of
    // 3, the outline is 7.68 pixels wide, and 10.752 is rounded up to 11. The margin option is
    // added to that, as a part of the picture's width.
    const double margin =
        std::ceil(outline * (1 + outline_shade)) + line.number("margin", 0, 0, 25) / 100 * size.width;
    draw_fitted(canvas, svg_of(order, icons), line, margin);
    // visible() has refused empty drawings already, but with fit=whole or a crop it isn't called,
    // and a crop can lie beside all shapes.
    if (shows_nothing(canvas)) throw std::runtime_error("the picture shows nothing");

    // The order counts: tint replaces whatever colours hue and soften have made, and the outline
    // comes last so that its own colour stays as given.
    if (line.options.contains("hue")) canvas.turn_hue(line.number("hue", 0));
    if (line.options.contains("soften")) canvas.soften(line.number("soften", 0, 0, 100) / 100);
    if (line.options.contains("tint")) canvas.tint(Ink::parse(line.option("tint")));
    if (outlined) canvas.outline(Ink::parse(line.option("outline")), outline);
    return canvas.png();
}

}  // namespace content
