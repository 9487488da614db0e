// Makes the pictures that the tables "pictures.txt" below content/ ask for. content/README.md describes the
// tables.

#include <cmath>
#include <cstdio>
#include <set>

#include "tools/content/pictures/canvas.h"
#include "tools/content/pictures/drawing.h"
#include "tools/content/pictures/spiral.h"
#include "tools/content/road/workshop.h"

namespace content {
namespace {

namespace fs = std::filesystem;

/// What a table's line asks for, the options of its section included.
struct Order {
    Line line;
    std::string source;
    std::string drawing;  ///< the vector source of our own, or none
};

/// The options that every picture has; others fill the blanks of its drawing.
const std::set<std::string> general_options{"size", "fit", "crop",    "margin",
                                            "tint", "hue", "outline", "outline-width"};

std::map<std::string, std::string> drawing_options(const Line& line) {
    std::map<std::string, std::string> options;
    for (const auto& option : line.options)
        if (!general_options.contains(option.first)) options.insert(option);
    return options;
}

std::vector<double> numbers(const Line& line, const std::string& key, char separator) {
    std::vector<double> values;
    const std::string text = line.option(key) + separator;
    for (std::size_t start = 0; start < text.size();) {
        const std::size_t end = text.find(separator, start);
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
    const Size size{static_cast<int>(values.front()), static_cast<int>(values.back())};
    if (values.size() > 2 || size.width < 1 || size.height < 1 || size.width > 4096 || size.height > 4096)
        throw std::runtime_error("size is a number or WIDTHxHEIGHT, up to 4096");
    return size;
}

/// The part of a source that is shown, in shares of its width and height.
struct Frame {
    double left = 0, top = 0, width = 1, height = 1;
};

/// "crop=LEFT,TOP,WIDTH,HEIGHT" in hundredths.
Frame cropped(const Line& line) {
    if (line.option("crop").empty()) return {};
    const std::vector<double> part = numbers(line, "crop", ',');
    if (part.size() != 4 || part[2] <= 0 || part[3] <= 0)
        throw std::runtime_error("crop is LEFT,TOP,WIDTH,HEIGHT in hundredths of the source");
    return {part[0] / 100, part[1] / 100, part[2] / 100, part[3] / 100};
}

/// The frame around all that a drawing shows.
Frame visible(const std::string& svg) {
    constexpr int probe = 256;
    Canvas canvas(probe, probe);
    canvas.draw(svg, 0, 0, probe, probe);
    int left = probe, top = probe, right = 0, bottom = 0;
    for (int y = 0; y < probe; ++y)
        for (int x = 0; x < probe; ++x) {
            if (canvas.row(y)[x] >> 24 < 8) continue;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = std::max(bottom, y + 1);
        }
    if (left >= right) throw std::runtime_error("the drawing shows nothing");
    constexpr double unit = 1.0 / probe;
    return {left * unit, top * unit, (right - left) * unit, (bottom - top) * unit};
}

/// Draws the frame's part of a square drawing as large as the canvas allows, in its middle.
void draw_framed(Canvas& canvas, const std::string& svg, const Frame& frame, double margin) {
    const double scale =
        std::min((canvas.width() - 2 * margin) / frame.width, (canvas.height() - 2 * margin) / frame.height);
    const double left = canvas.width() / 2.0 - (frame.left + frame.width / 2) * scale;
    const double top = canvas.height() / 2.0 - (frame.top + frame.height / 2) * scale;
    canvas.draw(svg, left, top, scale, scale);
}

std::vector<Ink> inks(const std::string& list) {
    std::vector<Ink> colours;
    for (std::size_t start = 0; start <= list.size(); start += 7)
        colours.push_back(Ink::parse(list.substr(start, 6)));
    return colours;
}

std::string make_spiral(const Line& line) {
    const Size size = size_of(line);
    Canvas canvas(size.width, size.height);
    draw_spiral(canvas, Ink::parse(line.option("field")), inks(line.option("arms")),
                line.number("pitch", 100));
    return canvas.png();
}

std::string make_picture(const Order& order, const IconSets& icons) {
    const Line& line = order.line;
    if (order.source == "draw:spiral") return make_spiral(line);

    const std::string svg = order.drawing.empty() ? icons.drawing(order.source)
                                                  : own_drawing(icons, order.drawing, drawing_options(line));
    if (order.drawing.empty() && !drawing_options(line).empty())
        throw std::runtime_error("pictures have no option " + drawing_options(line).begin()->first);

    const Size size = size_of(line);
    Canvas canvas(size.width, size.height);
    const bool outlined = !line.option("outline").empty();
    const double outline =
        outlined ? line.number("outline-width", 3) / 100 * std::min(size.width, size.height) : 0;
    const double margin =
        std::ceil(outline * (1 + outline_shade)) + line.number("margin", 0) / 100 * size.width;
    const std::string fit = line.option("fit", "visible");
    if (fit == "whole")
        canvas.draw(svg, margin, margin, size.width - 2 * margin, size.height - 2 * margin);
    else if (fit == "visible")
        draw_framed(canvas, svg, line.option("crop").empty() ? visible(svg) : cropped(line), margin);
    else
        throw std::runtime_error("fit is \"visible\" or \"whole\"");

    if (line.options.contains("hue")) canvas.turn_hue(line.number("hue", 0));
    if (line.options.contains("tint")) canvas.tint(Ink::parse(line.option("tint")));
    if (outlined) canvas.outline(Ink::parse(line.option("outline")), outline);
    return canvas.png();
}

std::string recipe_of(const Order& order, const std::string& icons) {
    std::string recipe = icons + order.source;
    for (const auto& [key, value] : order.line.options) recipe += " " + key + "=" + value;
    return recipe + order.drawing;
}

/// "[skins/flower]" names a bundle, "[resources/icons]" a folder of built-in resources.
std::string folder_of(const Line& heading) {
    const std::string& word = heading.words[0];
    if (heading.words.size() != 1 || word.back() != ']' || word.find('/') == std::string::npos)
        throw Mistake(heading.place, "a section is \"[FOLDER/BUNDLE] option=value...\"");
    const std::string path = word.substr(1, word.size() - 2);
    return path.starts_with("resources/") ? path : "streaming/" + path;
}

std::string drawing_at(const Place& place, const fs::path& file) {
    try {
        return read_drawing(file);
    } catch (const std::exception& error) {
        throw Mistake(place, error.what());
    }
}

void order_table(Workshop& shop, const fs::path& table, const IconSets& icons) {
    const std::string version = icons.version();
    std::string folder;
    std::map<std::string, std::string> shared;
    for (Line& line : read_table(table)) {
        if (line.words.empty()) throw Mistake(line.place, "a picture's name is missing");
        if (line.words[0][0] == '[') {
            folder = folder_of(line);
            shared = line.options;
            continue;
        }
        if (folder.empty()) throw Mistake(line.place, "a table begins with a section: \"[FOLDER/BUNDLE]\"");
        if (line.words.size() > 2) throw Mistake(line.place, "a picture is \"NAME SOURCE option=value...\"");
        line.options.insert(shared.begin(), shared.end());

        Order order{line, line.words.back(), {}};
        if (order.source.ends_with(".svg"))
            order.drawing = drawing_at(line.place, table.parent_path() / order.source);
        shop.order(line.place, folder + "/" + line.words[0] + ".png", recipe_of(order, version),
                   [order, &icons] { return make_picture(order, icons); });
    }
}

bool make_pictures(const fs::path& content, const fs::path& work, const fs::path& icon_folder) {
    const IconSets icons(icon_folder);
    Workshop shop(work);
    for (const fs::path& table : files_named(content, "pictures.txt")) order_table(shop, table, icons);
    return shop.finish();
}

}  // namespace
}  // namespace content

int main(int count, char** arguments) {
    if (count != 4) {
        std::fprintf(stderr, "usage: build-pictures CONTENT WORK ICON_SET\n");
        return 2;
    }
    return content::run_tool(
        [&] { return content::make_pictures(arguments[1], arguments[2], arguments[3]); });
}
