// make-line-levels FOLDER: makes all levels of the connect-the-dots game, a text file each, in a folder for
// each pack. From level to level there are fewer lines and more to think.

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <set>

#include "tools/levels/connect_dots/deduction.h"
#include "tools/levels/connect_dots/shapes.h"

using namespace vt;
using namespace vt::line_levels;

namespace {

constexpr int levels = 50;     // of a pack
// Failed splits and boards without an answer count as tries too.
constexpr int patience = 400;  // boards that are tried until one may be a little easier or harder

struct Pack {
    const char* name;
    int rows, columns;
    // The first level gets most_lines and least_what_ifs, the last one fewest_lines and
    // most_what_ifs.
    int most_lines, fewest_lines;
    int least_what_ifs, most_what_ifs;
    const std::vector<Rows>* shapes;  // of every second level
};
const Pack packs[] = {{"5x5", 5, 5, 5, 3, 0, 5, nullptr},
                      {"6x6", 6, 6, 6, 4, 1, 10, nullptr},
                      {"6x8", 6, 8, 7, 5, 3, 14, nullptr},
                      {"7x9", 7, 9, 8, 6, 5, 18, &small_shapes},
                      {"7x11", 7, 11, 9, 7, 8, 26, &large_shapes}};

/// Somewhere between the values of the first and the last level.
int at_level(int level, int first, int last) {
    const int way = (last - first) * level;
    // Rounds to the nearest whole number. Division cuts towards zero, so the half that is added
    // takes the sign of way. From 5 down to 3, level 12 gives 5 + (-48 - 49) / 98 = 5, and level
    // 13 gives 5 + (-52 - 49) / 98 = 4.
    return first + (2 * way + (way < 0 ? 1 - levels : levels - 1)) / (2 * (levels - 1));
}

Rows rows_of(const Pack& pack, int level) {
    // Levels count from 0 here, so 1, 3, 5 take shapes 0, 1, 2, starting over when the shapes run
    // out. The pack's rows and columns do not matter for these.
    if (pack.shapes && level % 2 == 1) return (*pack.shapes)[level / 2 % pack.shapes->size()];
    return Rows(pack.rows, std::string(pack.columns, '.'));
}

/// Two boards with the same dots are one.
std::set<int> dots(const std::vector<Path>& paths) {
    std::set<int> found;
    for (const Path& path : paths) found.insert({path.front(), path.back()});
    return found;
}

using Known = std::set<std::pair<Rows, std::set<int>>>;

std::vector<Path> make_level(const Ground& ground, int lines, int wanted, Known& known,
                             std::mt19937& chance) {
    for (int tries = 0;; ++tries) {
        const auto paths = split(ground, lines, chance);
        if (!paths) continue;
        const auto asked = what_ifs(ground, *paths);
        // The first 400 tries must hit the wanted number exactly, the next 400 may miss it by 1,
        // then by 2, and so on. The loop has no other end than a board that fits.
        if (!asked || std::abs(*asked - wanted) > tries / patience) continue;
        // A board is entered only once it fits, and a repeated one sends the search on. The drawn
        // rows are part of the key, so equal dots on another shape are a new board.
        if (known.emplace(ground.drawn, dots(*paths)).second) return *paths;
    }
}

void write(const std::filesystem::path& file, const std::string& id, const Ground& ground,
           std::vector<Path> paths) {
    // Gives each path one direction and the paths one order, so that the file does not depend on
    // how the splitter happened to build them.
    for (Path& path : paths)
        if (path.front() > path.back()) std::reverse(path.begin(), path.end());
    std::sort(paths.begin(), paths.end());
    std::ofstream out(file);
    out << id << "\n{\n    \"rows\": " << ground.drawn.size() << ",\n    \"cols\": " << ground.drawn[0].size()
        << ",\n    \"cells\": [";
    // Holds what goes before the next number: an opening bracket, a comma, or the change to a new
    // row. It is written only when a number follows, so no comma is left after the last row.
    const char* next = "\n        [";
    for (const std::string& row : ground.drawn) {
        for (const char cell : row) {
            out << next << (cell == '.' ? 0 : cell == '#' ? 1 : 2);
            next = ", ";
        }
        next = "],\n        [";
    }
    out << "]\n    ],\n    \"line_coords\": [";
    next = "\n        [";
    for (const Path& path : paths) {
        for (const int cell : path) {
            // Row before column, in one flat list for each path.
            out << next << ground.cells[cell].y << ", " << ground.cells[cell].x;
            next = ", ";
        }
        next = "],\n        [";
    }
    out << "]\n    ]\n}\n";
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 2) return std::fprintf(stderr, "usage: make-line-levels FOLDER\n"), 2;
    // One generator with a fixed seed serves all packs in turn, so a change to one level can alter
    // the boards of all that come after it.
    std::mt19937 chance(1);
    for (const Pack& pack : packs) {
        const auto folder = std::filesystem::path(arguments[1]) / pack.name;
        std::filesystem::create_directories(folder);
        Known known;
        std::printf("%s: lines/what-ifs", pack.name);
        for (int level = 0; level < levels; ++level) {
            const Ground ground(rows_of(pack, level));
            const int lines = at_level(level, pack.most_lines, pack.fewest_lines);
            const int wanted = at_level(level, pack.least_what_ifs, pack.most_what_ifs);
            const auto paths = make_level(ground, lines, wanted, known, chance);
            // Asked again because make_level() returns only the paths; the printed number may
            // differ from the wanted one by what the tries allowed.
            std::printf(" %d/%d", lines, what_ifs(ground, paths).value_or(-1));
            char number[8];
            std::snprintf(number, sizeof number, "%02d", level + 1);
            write(folder / (number + std::string(".txt")), std::string(pack.name) + "_" + number, ground,
                  paths);
        }
        std::printf("\n");
    }
}
