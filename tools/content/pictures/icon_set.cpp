/*
 * Looks up icons in one JSON file, first by name and then by alias, and gives their SVG shapes. A
 * name found in neither place ends in an error, with suggestions that similar() takes from the
 * icons alone.
 */
#include "tools/content/pictures/icon_set.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "tools/content/road/table.h"

namespace content {
namespace {

/// Names that share the longest word with the wanted one, as ": is it a, b or c?"
std::string similar(const nlohmann::json& icons, const std::string& wanted) {
    std::string word;
    for (std::size_t start = 0; start < wanted.size();) {
        const std::size_t end = std::min(wanted.find('-', start), wanted.size());
        // On a tie the first word stays: "blue-bird" is searched for as "blue".
        if (end - start > word.size()) word = wanted.substr(start, end - start);
        start = end + 1;
    }
    std::string names;
    int count = 0;
    // An empty word is found in every name, so an empty wish lists the first eight icons.
    for (const auto& [name, icon] : icons.items())
        if (name.find(word) != std::string::npos && ++count <= 8) names += (count > 1 ? ", " : "") + name;
    return names.empty() ? "" : "; similar: " + names;
}

}  // namespace

std::string IconSet::version() const {
    return read_file(folder_ / "info.json");
}

std::string IconSet::body(const std::string& name) const {
    static const nlohmann::json set = nlohmann::json::parse(read_file(folder_ / "icons.json"));
    const auto& icons = set.at("icons");
    const auto icon = icons.find(name);
    if (icon != icons.end()) return icon->at("body");
    const auto alias = set.at("aliases").find(name);
    // Follows one step only: the parent has to be an icon itself, or at() throws.
    if (alias != set.at("aliases").end()) return icons.at(alias->at("parent").get<std::string>()).at("body");
    throw std::runtime_error("the icon set has no \"" + name + "\"" + similar(icons, name));
}

}  // namespace content
