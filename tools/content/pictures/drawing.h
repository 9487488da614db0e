#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "tools/content/pictures/icon_set.h"
#include "tools/content/road/table.h"

namespace content {

/// The vector drawing of an icon of the set, as a whole SVG document.
std::string icon_drawing(const IconSet& icons, const std::string& name);

/// A vector source of our own with its blanks filled in: "{petal}" takes the option petal=...,
/// "{petal:ff0000}" has a value for when there is none. A value "icon:NAME" stands for that icon's shapes.
/// Options without a blank are mistakes.
std::string own_drawing(const IconSet& icons, const std::string& source,
                        const std::map<std::string, std::string>& options);

}  // namespace content
