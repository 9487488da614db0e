// Joins what the makers made and the texts of content/ into the built-in resources and the asset bundles.

#include <algorithm>
#include <cstdio>
#include <map>
#include <nlohmann/json.hpp>

#include "tools/content/pack/landscapes.h"
#include "tools/content/pack/resources.h"
#include "tools/content/pack/zip.h"
#include "tools/content/road/workshop.h"

namespace content {
namespace {

namespace fs = std::filesystem;

/// A bundle's assets: entry name and file.
using Bundle = std::map<std::string, fs::path>;

// A folder that doesn't exist counts as empty, so a maker need not have filled both "resources"
// and "streaming". Hidden files and those ending in ".new" are left out.
std::vector<fs::path> files_below(const fs::path& folder) {
    std::vector<fs::path> files;
    if (!fs::exists(folder)) return files;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && entry.path().filename().string()[0] != '.' &&
            entry.path().extension() != ".new")
            files.push_back(entry.path());
    return files;
}

/// Changes whenever the file does.
std::string state_of(const fs::path& file) {
    return file.string() + " " + std::to_string(fs::file_size(file)) + " " +
           std::to_string(fs::last_write_time(file).time_since_epoch().count()) + "\n";
}

/// Copies a tree of resources, as "resources/PATH".
void order_resources(Workshop& shop, const fs::path& tree) {
    // Paths below the tree are kept: TREE/Config/a.json becomes resources/Config/a.json. The file
    // goes through read_resource, so it is checked, and an option file gets its version, on the
    // way.
    for (const fs::path& file : files_below(tree))
        shop.order({file, 1}, "resources" / fs::relative(file, tree), state_of(file),
                   [file] { return read_resource(file); });
}

// The bundle must not be empty, as its first file stands for it in the order; collect_bundles
// makes a bundle only together with a file. The map sorts by entry name, so the recipe doesn't
// depend on the order in which files were found.
void order_bundle(Workshop& shop, const std::string& path, const Bundle& bundle) {
    std::string recipe;
    for (const auto& [name, file] : bundle) recipe += name + " " + state_of(file);
    shop.order({bundle.begin()->second, 1}, path, recipe, [bundle] {
        std::map<std::string, std::string> entries;
        for (const auto& [name, file] : bundle) entries[name] = read_file(file);
        return zip(entries);
    });
}

/// One resource of the files with that name in all games' folders.
void order_joined(Workshop& shop, const fs::path& content, const std::string& name, const fs::path& resource,
                  std::string (*join)(const std::vector<fs::path>&)) {
    // The recipe has a line for each file, so a file that is added or removed changes it just as
    // an edited one does.
    const std::vector<fs::path> files = files_named(content, name);
    std::string recipe;
    for (const fs::path& file : files) recipe += state_of(file);
    shop.order({content, 1}, "resources" / resource, recipe, [files, join] { return join(files); });
}

/// The bundles that the makers filled, by path.
std::map<std::string, Bundle> collect_bundles(const std::vector<fs::path>& makers) {
    std::map<std::string, Bundle> bundles;
    for (const fs::path& maker : makers)
        for (const fs::path& file : files_below(maker / "streaming")) {
            // The folder's path within the maker's folder is the bundle, the file's name the
            // entry: MAKER/streaming/a/b.png is "b.png" in "streaming/a". Several makers may fill
            // one bundle, but not with the same name: emplace then leaves the first file in place,
            // and the error names both.
            const auto [other, added] =
                bundles[fs::relative(file.parent_path(), maker)].emplace(file.filename(), file);
            if (!added)
                throw std::runtime_error(file.string() + ": error: is also made as " +
                                         other->second.string());
        }
    return bundles;
}

/// The bundle of every landscape object, and the index that finds them.
void order_landscapes(Workshop& shop, const fs::path& content, const std::map<std::string, Bundle>& bundles) {
    const std::vector<Landscape> landscapes = read_landscapes(content);
    for (const Landscape& landscape : landscapes) {
        // The table gives dependencies without their folder. Just the bundles that makers filled
        // count, so collect_bundles has to run before this.
        for (const std::string& dependency : landscape.dependencies)
            if (!bundles.contains("streaming/gameresourecs/" + dependency))
                throw Mistake(landscape.place, "there is no bundle gameresourecs/" + dependency);
        // A zip with one small file: for the asset ".../Pop_Landscape.prefab" it holds
        // {"template":"Pop_Landscape"}. The recipe names both values that the zip is made from.
        shop.order(landscape.place, "streaming/uiprefabs/" + landscape.bundle,
                   landscape.bundle + " " + landscape.object(), [landscape] {
                       const nlohmann::json object{{"template", landscape.object()}};
                       return zip({{landscape.bundle + ".json", object.dump()}});
                   });
    }
    const std::string index = bundle_index(landscapes);
    // The index serves as its own recipe, so whatever changes in it changes the recipe.
    shop.order({content, 1}, "resources/Config/Common/AssetBundle/AssetBundleConfig.json", index,
               [index] { return index; });
}

/// Who made what goes with the content, wherever that goes.
void order_credits(Workshop& shop, const fs::path& notice) {
    if (fs::exists(notice))
        shop.order({notice, 1}, "resources/NOTICE.txt", state_of(notice),
                   [notice] { return read_file(notice); });
}

/// `makers` are the folders that the makers filled.
bool pack(const fs::path& content, const fs::path& assets, const std::vector<fs::path>& makers) {
    Workshop shop(assets);
    // Folders called "resources" count at any depth, so each game's folder can have its own.
    for (const auto& entry : fs::recursive_directory_iterator(content))
        if (entry.is_directory() && entry.path().filename() == "resources")
            order_resources(shop, entry.path());
    for (const fs::path& maker : makers) order_resources(shop, maker / "resources");
    order_credits(shop, content.parent_path() / "NOTICE");
    order_joined(shop, content, "start_panel.json", "Config/Common/MainListData/MainListData.json",
                 join_start_panels);
    order_joined(shop, content, "how_to_play.txt", "Config/Common/HowToPlay.txt", join_how_to_play);
    const auto bundles = collect_bundles(makers);
    for (const auto& [path, bundle] : bundles) order_bundle(shop, path, bundle);
    order_landscapes(shop, content, bundles);
    return shop.finish();
}

}  // namespace
}  // namespace content

int main(int count, char** arguments) {
    // The program's name is counted too, so CONTENT and ASSETS are required. Without makers the
    // range of folders is empty.
    if (count < 3) {
        std::fprintf(stderr, "usage: pack-content CONTENT ASSETS [MAKERS_FOLDER...]\n");
        return 2;
    }
    return content::run_tool([&] {
        return content::pack(arguments[1], arguments[2], {arguments + 3, arguments + count});
    });
}
