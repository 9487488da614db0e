/*
 * Keeps a saved copy beside each built-in option text and decides which one counts. readStringFile
 * compares their versions: equal ones leave the saved text in force, otherwise the built-in text
 * gets the player's choices and becomes the new copy. Choices are compared in normalised form, so
 * that marks and the spelling of sizes make no difference.
 */
#include "hub/chrome/path_util.h"

#include <yaml-cpp/yaml.h>

#include <algorithm>
#include <optional>
#include <stdexcept>

#include "engine/platform/log.h"
#include "engine/storage/safe_file.h"
#include "engine/storage/stored_text.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

constexpr const char* version_key = "游戏版本";

std::string saved_path(const std::string& name) {
    return ResourceConst::PersistentDataPath::YAML() + name + ".txt";
}

// Has "3+4" and "3x4" count as the same item, so a choice saved in one spelling is found in the
// other.
std::string with_x(std::string text) {
    std::replace(text.begin(), text.end(), '+', 'x');
    return text;
}

/// An item's text without the mark of the chosen one.
std::string normalised(std::string item) {
    std::erase(item, '*');
    return with_x(std::move(item));
}

constexpr int unreadable_version = -1;

// A map without a version counts as 0; a text that is no map, or a version that is no number, as
// -1.
int version_of(const YAML::Node& file) {
    if (!file.IsMap()) return unreadable_version;
    const YAML::Node version = file[version_key];
    return version ? version.as<int>(unreadable_version) : 0;
}

/// The file, or an empty node where the text is no YAML map.
YAML::Node parse(const std::string& text) {
    try {
        const YAML::Node file = YAML::Load(text);
        if (file.IsMap()) return file;
    } catch (const YAML::Exception&) {
    }
    return {};
}

/// The normalised text of the chosen item: the marked one, or the first.
std::string chosen_item(const YAML::Node& items) {
    for (const YAML::Node& item : items)
        if (item.Scalar().find('*') != std::string::npos) return normalised(item.Scalar());
    return normalised(items[0].Scalar());
}

/// Puts the player's choices of the saved file, as far as they can be read, into the built-in one.
void take_over_choices(YAML::Node& built_in, const YAML::Node& saved) {
    // Walks the built-in file, so groups and items that exist only in the saved one disappear.
    for (const auto& entry : built_in) {
        const YAML::Node saved_groups = saved[entry.first.Scalar()];
        if (!entry.second.IsMap() || !saved_groups || !saved_groups.IsMap()) continue;
        for (const auto& group : entry.second) {
            const YAML::Node saved_items = saved_groups[group.first.Scalar()];
            if (!saved_items || !saved_items.IsSequence() || saved_items.size() == 0) continue;
            const std::string chosen = chosen_item(saved_items);
            bool there = false;
            for (YAML::Node item : group.second) {
                const std::string text = normalised(item.Scalar());
                there |= text == chosen;
                // Assigning to the node changes the document itself. Built-in {"3+3*", "4+4"} with
                // "4+4*" saved becomes {"3x3", "4x4*"}.
                item = text == chosen ? text + "*" : text;
            }
            // No item carries a mark now, which readers of the file take as the first one being
            // chosen.
            if (!there) log_warning("the choice " + chosen + " is gone; the first one takes its place");
        }
    }
}

std::string built_in_text(const std::string& name) {
    const std::string text =
        ResourceManager::GetInstance().loadConfigStringResource(ResourceConst::CONFIG::YAML + name);
    if (text.empty()) throw std::runtime_error("there is no option file " + name);
    return text;
}

void keep_damaged_aside(const std::string& name) {
    log_error("the saved option file " + name + " is damaged; the built-in one takes its place");
    SafeFile::keep_aside(saved_path(name));
}

}  // namespace

std::string PathUtil::readStringFile(const std::string& name) {
    const std::string built_in = built_in_text(name);
    const std::optional<std::string> saved = StoredText::read(saved_path(name));
    if (!saved) {
        writeStringFile(name, built_in);
        return built_in;
    }
    YAML::Node file = YAML::Load(built_in);
    const YAML::Node saved_file = parse(*saved);
    const int saved_version = version_of(saved_file);
    if (saved_version == version_of(file)) return with_x(*saved);
    // Has to come before the write below, which puts a new text at the same path. If the saved
    // text is no map, there are no choices to take over and the built-in marks stand.
    if (saved_version == unreadable_version) keep_damaged_aside(name);

    take_over_choices(file, saved_file);
    YAML::Emitter out;
    out << file;
    writeStringFile(name, out.c_str());
    return with_x(out.c_str());
}

std::string PathUtil::restoreStringFile(const std::string& name) {
    keep_damaged_aside(name);
    const std::string built_in = built_in_text(name);
    writeStringFile(name, built_in);
    return built_in;
}

void PathUtil::writeStringFile(const std::string& name, const std::string& content) {
    StoredText::write(saved_path(name), content);
}

}  // namespace vt
