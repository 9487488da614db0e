// Makes the pictures to colour that the tables "colouring.txt" below content/ list: an outline each, a white
// sprite for each area, and a table of the areas. content/README.md describes their sources.

#include <cmath>
#include <cstdio>
#include <nlohmann/json.hpp>

#include "tools/content/colouring/areas.h"
#include "tools/content/colouring/ink.h"
#include "tools/content/pictures/canvas.h"
#include "tools/content/road/workshop.h"

namespace content {
namespace {

namespace fs = std::filesystem;

constexpr int pixels_per_unit = 128;
constexpr double pixel = unit / pixels_per_unit;

/// A part of the sheet in whole pixels.
struct Frame {
    int left, top, width, height;
};

/// Around an area and the edge with which it reaches under the outline.
Frame frame_of(const Area& area) {
    ClipperLib::Clipper clipper;
    clipper.AddPaths(area.region, ClipperLib::ptSubject, true);
    const ClipperLib::IntRect box = clipper.GetBounds();
    constexpr int edge = 3;
    const int left = int(std::floor(box.left / pixel)) - edge, top = int(std::floor(box.top / pixel)) - edge;
    return {left, top, int(std::ceil(box.right / pixel)) + edge - left,
            int(std::ceil(box.bottom / pixel)) + edge - top};
}

std::string outline_picture(const Page& page) {
    constexpr int size = int(sheet_units * pixels_per_unit);
    Canvas canvas(size, size);
    canvas.draw(outline_of(page), 0, 0, size, size);
    return canvas.png();
}

std::string area_picture(const Area& area) {
    const Frame frame = frame_of(area);
    const int coarser = area.name == "paper" ? 4 : 1;  // so large a picture would halt a frame
    const double size = sheet_units * pixels_per_unit / coarser;
    Canvas canvas(frame.width / coarser, frame.height / coarser);
    canvas.draw(
        "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 1000 1000\" fill=\"#fff\" stroke=\"#fff\" "
        "stroke-width=\"3\" stroke-linejoin=\"round\"><path fill-rule=\"evenodd\" d=\"" +
            svg_path(area.region) + "\"/></svg>",
        -double(frame.left) / coarser, -double(frame.top) / coarser, size, size);
    return canvas.png();
}

/// In the sheet's units: its middle is 0, and y grows upwards.
nlohmann::json on_sheet(double x, double y) {
    const auto rounded = [](double value) { return std::round(value * 1e4) / 1e4; };
    return {rounded(x / unit - sheet_units / 2), rounded(sheet_units / 2 - y / unit)};
}

nlohmann::json table_of(const Area& area) {
    const Frame frame = frame_of(area);
    nlohmann::json polygon = nlohmann::json::array();
    for (const auto& point : area.polygon) polygon.push_back(on_sheet(point.X, point.Y));
    return {{"name", area.name},
            {"place",
             on_sheet((frame.left + frame.width / 2.0) * pixel, (frame.top + frame.height / 2.0) * pixel)},
            {"size", {double(frame.width) / pixels_per_unit, double(frame.height) / pixels_per_unit}},
            {"polygon", polygon}};
}

/// Orders the pictures of a page and returns its part of the table.
nlohmann::json order_page(Workshop& shop, const Place& place, const fs::path& source,
                          const std::string& folder) {
    const Page page = read_page(source);
    const std::string recipe = read_file(source), path = folder + "/" + page.name;
    shop.order(place, path + ".png", recipe, [page] { return outline_picture(page); });
    nlohmann::json areas = nlohmann::json::array();
    for (const Area& area : areas_of(page)) {
        shop.order(place, path + "_" + area.name + ".png", recipe, [area] { return area_picture(area); });
        areas.push_back(table_of(area));
    }
    return {{"name", page.name}, {"areas", areas}};
}

/// "[drawing] table=Config/Pictures.json": the bundle below gameresourecs/ and the table's path.
void order_book(Workshop& shop, const fs::path& file) {
    const std::vector<Line> lines = read_table(file);
    const std::string bundle = lines.empty() || lines[0].words.empty() ? "" : lines[0].words[0];
    if (bundle.size() < 3 || bundle.front() != '[' || bundle.back() != ']' ||
        lines[0].option("table").empty())
        throw Mistake({file, 1}, "the table begins with \"[BUNDLE] table=PATH\"");
    nlohmann::json pictures = nlohmann::json::array();
    for (std::size_t i = 1; i < lines.size(); ++i)
        pictures.push_back(order_page(shop, lines[i].place,
                                      file.parent_path() / (lines[i].words.at(0) + ".svg"),
                                      "streaming/gameresourecs/" + bundle.substr(1, bundle.size() - 2)));
    const std::string table = nlohmann::json{{"pictures", pictures}}.dump();
    shop.order(lines[0].place, "resources/" + lines[0].option("table"), table, [table] { return table; });
}

bool make_books(const fs::path& content, const fs::path& work) {
    Workshop shop(work);
    for (const fs::path& book : files_named(content, "colouring.txt")) order_book(shop, book);
    return shop.finish();
}

}  // namespace
}  // namespace content

int main(int count, char** arguments) {
    if (count != 3) {
        std::fprintf(stderr, "usage: build-colouring CONTENT WORK\n");
        return 2;
    }
    return content::run_tool([&] { return content::make_books(arguments[1], arguments[2]); });
}
