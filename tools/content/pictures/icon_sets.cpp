/*
 * Finds icons by name in several JSON sets, and reads a set when it is first asked for. shapes()
 * and drawing() both go through find(), which splits the name, gets the set from set() and works
 * out the icon's size. The parsed sets stay in a map that all calls share, guarded by a lock.
 */
#include "tools/content/pictures/icon_sets.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "tools/content/road/table.h"

namespace content {
namespace {

/// Some names that share the longest word of the wanted one, as "; similar: a, b".
std::string similar(const nlohmann::json& icons, const std::string& wanted) {
    std::string word;
    for (std::size_t start = 0; start < wanted.size();) {
        const std::size_t end = std::min(wanted.find('-', start), wanted.size());
        // Only a longer word replaces the one before, so "red-apple-tree" is searched for as
        // "apple".
        if (end - start > word.size()) word = wanted.substr(start, end - start);
        start = end + 1;
    }
    std::string names;
    int count = 0;
    for (const auto& [name, icon] : icons.items())
        if (name.find(word) != std::string::npos && ++count <= 8) names += (count > 1 ? ", " : "") + name;
    return names.empty() ? "" : "; similar: " + names;
}

}  // namespace

std::string IconSets::version() const {
    return read_file(folder_ / "../.package-lock.json");
}

std::string IconSets::shapes(const std::string& name) const {
    return find(name).shapes;
}

std::string IconSets::drawing(const std::string& name) const {
    const Icon icon = find(name);
    // Shapes alone are no document. The root also declares xlink, so that shapes with xlink:href
    // can be parsed.
    return R"(<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 )" +
           std::to_string(icon.width) + " " + std::to_string(icon.height) + "\">" + icon.shapes + "</svg>";
}

IconSets::Icon IconSets::find(const std::string& name) const {
    const std::size_t colon = name.find(':');
    const nlohmann::json& icons = set(colon == std::string::npos ? "noto" : name.substr(0, colon));
    const std::string icon_name = colon == std::string::npos ? name : name.substr(colon + 1);
    const auto icon = icons.at("icons").find(icon_name);
    if (icon == icons.at("icons").end())
        throw std::runtime_error("there is no icon \"" + name + "\"" + similar(icons.at("icons"), icon_name));
    // The icon's own size counts first, then the set's, then 16. An icon without a width in a set
    // with a width of 128 is 128 wide.
    return {icon->at("body"), icon->value("width", icons.value("width", 16.0)),
            icon->value("height", icons.value("height", 16.0))};
}

const nlohmann::json& IconSets::set(const std::string& name) const {
    // Held while the file is read, so that a second thread waits for the set instead of finding it
    // half done.
    const std::lock_guard guard(lock_);
    const auto [set, added] = sets_.try_emplace(name);
    if (added) {
        const std::filesystem::path file = folder_ / name / "icons.json";
        if (!std::filesystem::exists(file)) throw std::runtime_error("there is no icon set \"" + name + "\"");
        set->second = nlohmann::json::parse(read_file(file));
    }
    // The reference stays valid after the lock is released: a std::map doesn't move its elements
    // when others are added, and a set that has been read isn't changed again.
    return set->second;
}

}  // namespace content
