/*
 * Reads a game's option file, preferring the player's saved copy to the built-in one. A copy of
 * the same version is used as saved; after a version change the built-in text takes over the
 * player's choices and replaces the copy. A damaged copy is set aside and the built-in text
 * written in its place. In these files a * marks the chosen item of a list.
 */
#include "hub/chrome_hosted/path_util.h"

#include <yaml-cpp/yaml.h>

#include <algorithm>
#include <optional>
#include <stdexcept>

#include "engine/platform/log.h"
#include "engine/storage/safe_file.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

constexpr const char* version_key = "游戏版本";

std::string saved_path(const std::string& name) {
    return ResourceConst::PersistentDataPath::YAML() + name + ".txt";
}

std::string with_x(std::string text) {
    std::replace(text.begin(), text.end(), '+', 'x');
    return text;
}

/// An item's text without the mark of the chosen one.
std::string normalised(std::string item) {
    // Makes texts comparable across files: "4+4*" and "4x4" both become "4x4".
    std::erase(item, '*');
    return with_x(std::move(item));
}

int version_of(const YAML::Node& file) {
    const YAML::Node version = file[version_key];
    // A file without the key counts as version 0.
    return version ? version.as<int>() : 0;
}

/// The normalised text of the chosen item: the marked one, or the first.
std::string chosen_item(const YAML::Node& items) {
    for (const YAML::Node& item : items)
        if (item.as<std::string>().find('*') != std::string::npos) return normalised(item.as<std::string>());
    // An empty list has no first item; reading it throws a YAML exception, which current_text
    // takes for damage.
    return normalised(items[0].as<std::string>());
}

/// Puts the player's choices of the saved file into the built-in one.
void take_over_choices(YAML::Node& built_in, const YAML::Node& saved) {
    for (const auto& entry : built_in) {
        const YAML::Node saved_groups = saved[entry.first.as<std::string>()];
        // Skips entries that are no maps, such as the version, and those the saved file lacks,
        // which keep their built-in marks.
        if (!entry.second.IsMap() || !saved_groups) continue;
        for (const auto& group : entry.second) {
            const YAML::Node saved_items = saved_groups[group.first.as<std::string>()];
            if (!saved_items) continue;
            const std::string chosen = chosen_item(saved_items);
            for (YAML::Node item : group.second) {
                const std::string text = normalised(item.as<std::string>());
                // A node is a handle, so this writes into built_in. With 4x4 chosen, "3+3*"
                // becomes "3x3" and "4+4" becomes "4x4*". A choice that the built-in list no
                // longer has leaves no mark, and chosen_item then takes the first.
                item = text == chosen ? text + "*" : text;
            }
        }
    }
}

/// The text after a build changed the file's version; none when the saved text is damaged.
std::optional<std::string> current_text(const std::string& name, const std::string& built_in,
                                        const std::string& saved) {
    // Outside the try, so that a syntax error in the built-in text reaches the caller and is not
    // blamed on the saved file.
    YAML::Node built_in_file = YAML::Load(built_in);
    try {
        const YAML::Node saved_file = YAML::Load(saved);
        if (!saved_file.IsMap()) return std::nullopt;
        if (version_of(built_in_file) == version_of(saved_file)) return with_x(saved);
        take_over_choices(built_in_file, saved_file);
    } catch (const YAML::Exception&) {
        return std::nullopt;
    }
    YAML::Emitter out;
    out << built_in_file;
    // The written text carries the built-in version, so the next read finds both equal and returns
    // early.
    PathUtil::writeStringFile(name, out.c_str());
    return with_x(out.c_str());
}

std::string built_in_text(const std::string& name) {
    const std::string text =
        ResourceManager::GetInstance().loadConfigStringResource(ResourceConst::CONFIG::YAML + name);
    if (text.empty()) throw std::runtime_error("there is no option file " + name);
    return text;
}

}  // namespace

std::string PathUtil::readStringFile(const std::string& name) {
    const std::string built_in = built_in_text(name);
    const std::optional<std::string> saved = SafeFile::read(saved_path(name));
    if (saved) {
        if (const auto text = current_text(name, built_in, *saved)) return *text;
        return restoreStringFile(name);
    }
    writeStringFile(name, built_in);
    return built_in;
}

std::string PathUtil::restoreStringFile(const std::string& name) {
    log_error("the saved option file " + name + " is damaged; the built-in one takes its place");
    // Has to come before the write, which goes to the same path.
    SafeFile::keep_aside(saved_path(name));
    const std::string built_in = built_in_text(name);
    writeStringFile(name, built_in);
    return built_in;
}

void PathUtil::writeStringFile(const std::string& name, const std::string& content) {
    SafeFile::write(saved_path(name), content);
}

}  // namespace vt
