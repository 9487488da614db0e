// Makes the pictures that the tables "pictures.txt" below content/ ask for. content/README.md describes the
// tables.

#include <cstdio>
#include <set>

#include "tools/content/pictures/drawing.h"
#include "tools/content/pictures/picture.h"
#include "tools/content/road/workshop.h"

namespace content {
namespace {

namespace fs = std::filesystem;

// Joins the version of the icons, the source, the options and the drawing's text with its included
// files, so that a change in any of them shows in the recipe. The section's options must be in the
// line by now.
std::string recipe_of(const PictureOrder& order, const std::string& icons) {
    std::string recipe = icons + order.source;
    for (const auto& [key, value] : order.line.options) recipe += " " + key + "=" + value;
    return recipe + order.drawing;
}

/// "[skins/flower]" names a bundle, "[resources/icons]" a folder of built-in resources.
std::string folder_of(const Line& heading) {
    static const std::set<std::string> bundle_folders{"backgroundtextures", "gameresourecs",
                                                      "quantitativehyperopia", "skins"};
    // The caller has made sure that there is a first word and that it begins with '['.
    const std::string& word = heading.words[0];
    const std::size_t slash = word.find('/');
    if (heading.words.size() != 1 || word.back() != ']' || slash == std::string::npos)
        throw Mistake(heading.place, "a section is \"[FOLDER/BUNDLE] option=value...\"");
    // "[skins/flower]" gives the folder "skins" and the path "skins/flower", which is returned as
    // "streaming/skins/flower".
    const std::string folder = word.substr(1, slash - 1), path = word.substr(1, word.size() - 2);
    if (folder == "resources") return path;
    if (!bundle_folders.contains(folder))
        throw Mistake(heading.place, "there is no folder \"" + folder + "\"");
    return "streaming/" + path;
}

std::string drawing_at(const Place& place, const fs::path& file) {
    try {
        return read_drawing(file);
    } catch (const std::exception& error) {
        // Errors from reading a drawing don't know the table's line, so its place is added here.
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
            // Replaces the options of the section before, so none of them carry over.
            shared = line.options;
            continue;
        }
        if (folder.empty()) throw Mistake(line.place, "a table begins with a section: \"[FOLDER/BUNDLE]\"");
        if (line.words.size() > 2) throw Mistake(line.place, "a picture is \"NAME SOURCE option=value...\"");
        if (line.words[0].find('/') != std::string::npos)
            throw Mistake(line.place, "a picture's name has no /");
        // insert() leaves existing keys alone, so a line's own size=64 wins over size=256 from its
        // section. This has to come before the order is made, which copies the line.
        line.options.insert(shared.begin(), shared.end());

        // A single word is both name and source: "apple" makes apple.png from the icon "apple".
        PictureOrder order{line, line.words.back(), {}};
        if (order.source.ends_with(".svg"))
            order.drawing = drawing_at(line.place, table.parent_path() / order.source);
        // The order is captured as a copy because it ends with this turn of the loop. The icons
        // belong to make_pictures(), and are captured by reference.
        shop.order(line.place, folder + "/" + line.words[0] + ".png", recipe_of(order, version),
                   [order, &icons] { return make_picture(order, icons); });
    }
}

bool make_pictures(const fs::path& content, const fs::path& work, const fs::path& icon_folder) {
    // Declared before the shop, and so destroyed after it, because the functions given to the shop
    // refer to the icons.
    const IconSets icons(icon_folder);
    Workshop shop(work);
    for (const fs::path& table : files_named(content, "pictures.txt")) order_table(shop, table, icons);
    return shop.finish();
}

}  // namespace
}  // namespace content

int main(int count, char** arguments) {
    // The program's own name counts as one, which leaves three arguments.
    if (count != 4) {
        std::fprintf(stderr, "usage: build-pictures CONTENT WORK ICON_SETS\n");
        return 2;
    }
    return content::run_tool(
        [&] { return content::make_pictures(arguments[1], arguments[2], arguments[3]); });
}
