#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "tools/content/pictures/icon_sets.h"
#include "tools/content/road/table.h"

namespace content {

/// A vector source of our own. "{face.svg}" in it stands for the shapes of that file, which lies beside it.
std::string read_drawing(const std::filesystem::path& file);

/// The drawing with its blanks filled in: "{petal}" takes the option petal=..., "{petal:ff0000}" has a value
/// for when there is none. A value "icon:NAME" stands for that icon's shapes. Options without a blank are
/// mistakes.
std::string own_drawing(const IconSets& icons, const std::string& drawing,
                        const std::map<std::string, std::string>& options);

}  // namespace content
