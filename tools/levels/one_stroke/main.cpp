// draw-figures FOLDER [SEED]: draws the figures of the one-stroke puzzle, writes its levels to
// FOLDER/Package_1/level_1.txt and so on, and a picture of each world to FOLDER/../world_1.svg.

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "engine/scene/random.h"
#include "tools/levels/one_stroke/worlds.h"

using namespace vt;
using namespace vt::one_stroke;

namespace {

namespace fs = std::filesystem;

// Draws one level around middle, in pixels. Lines go out before the dots because SVG paints in
// order and the dots should cover the line ends.
void draw(std::ostream& out, const Level& level, vec2 middle) {
    constexpr float unit = 40;
    const auto at = [&](int position) {
        const vec3 place = OneLine_GridManager::GetGridManger().GetPosForGrid(position);
        // Pixels count downwards in SVG, so the height changes its sign.
        return middle + vec2(place.x, -place.y) * unit;
    };
    for (const OneLine_Ways& way : level.ways) {
        const vec2 a = at(way.startingGridPosition), b = at(way.endGridPositon);
        out << "<line x1='" << a.x << "' y1='" << a.y << "' x2='" << b.x << "' y2='" << b.y << "' stroke='"
            << (way.repeated() ? "#d33" : "#357") << "' stroke-width='" << 2 + 3 * way.pathTag << "'/>";
        if (!way.one_way()) continue;
        // The arrowhead is centred at 30% of the way and points to its end. For a line from (0,0)
        // to (100,0) the tip is at x = 39 and the base at x = 21, 9 pixels to either side.
        const vec2 ahead = glm::normalize(b - a) * 9.0f, aside(-ahead.y, ahead.x),
                   tip = a + (b - a) * 0.3f + ahead;
        const vec2 left = tip - ahead * 2.0f + aside, right = tip - ahead * 2.0f - aside;
        out << "<path d='M" << tip.x << "," << tip.y << "L" << left.x << "," << left.y << "L" << right.x
            << "," << right.y << "Z' fill='#e80'/>";
    }
    for (const OneLine_Ways& way : level.ways)
        for (const int dot : {way.startingGridPosition, way.endGridPositon})
            out << "<circle cx='" << at(dot).x << "' cy='" << at(dot).y << "' r='7' fill='#124'/>";
}

void draw_sheet(const fs::path& file, const World& world) {
    constexpr int columns = 10;
    constexpr vec2 field{250, 205};
    // The size is that of 10 columns of 250 and 5 rows of 205 pixels, so it has room for 50
    // levels; change it together with field and columns.
    std::ofstream out(file);
    out << "<svg xmlns='http://www.w3.org/2000/svg' width='2500' height='1025'><rect width='100%' "
           "height='100%' "
           "fill='#fff'/>";
    for (std::size_t i = 0; i < world.size(); ++i) {
        // Level index 23 goes to column 3 and row 2, with its corner at (750, 410).
        const vec2 corner = field * vec2(i % columns, i / columns);
        draw(out, world[i], corner + field / 2.0f + vec2(0, 8));
        char words[120];
        std::snprintf(words, sizeof words, "%zu %s %zu/%d %.1f%% %.2f", i + 1, world[i].figure.name.c_str(),
                      world[i].figure.dots().size(), strokes(world[i].ways),
                      100 * static_cast<double>(world[i].blind), static_cast<double>(world[i].figure.beauty));
        out << "<text x='" << corner.x + 6 << "' y='" << corner.y + 16 << "' font-size='15' fill='#666'>"
            << words << "</text>";
    }
    out << "</svg>\n";
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 2) return std::fprintf(stderr, "usage: draw-figures FOLDER [SEED [TRIES]]\n"), 2;
    const fs::path folder = arguments[1];
    // Has to come before draw_figures, as the making of outlines and cuts draws on Random.
    Random::seed(count > 2 ? std::stoull(arguments[2]) : 1);
    const auto figures = draw_figures(count > 3 ? std::stoi(arguments[3]) : 6000);
    std::printf("%zu figures\n", figures.size());
    const auto worlds = fill_worlds(figures);
    bool full = true;
    for (std::size_t w = 0; w < worlds.size(); ++w) {
        const std::string number = std::to_string(w + 1);
        // An output stream creates a file but not its folder, so this has to come first.
        fs::create_directories(folder / ("Package_" + number));
        float beauty = 0;
        for (std::size_t i = 0; i < worlds[w].size(); ++i) {
            std::ofstream(folder / ("Package_" + number) / ("level_" + std::to_string(i + 1) + ".txt"))
                << write_ways(worlds[w][i].ways) << "\n";
            // Adds up to the mean; a world without levels keeps 0 because the loop doesn't run.
            beauty += worlds[w][i].figure.beauty / static_cast<float>(worlds[w].size());
        }
        // For out/levels the picture lands in out; for a bare folder name the parent is empty and
        // it lands in the current folder.
        draw_sheet(folder.parent_path() / ("world_" + number + ".svg"), worlds[w]);
        full &= worlds[w].size() == OneLine_LevelData::totalLevelsPerWorld;
        std::printf("world %zu: %zu levels, beauty %.2f\n", w + 1, worlds[w].size(),
                    static_cast<double>(beauty));
    }
    // A world with too few levels is still written, and only the exit code 1 tells of it.
    return full ? 0 : 1;
}
