#pragma once

#include <string>

#include "tools/content/pictures/icon_sets.h"
#include "tools/content/road/table.h"

namespace content {

/// What a line of a picture table asks for.
struct PictureOrder {
    Line line;            ///< with the options of its section
    std::string source;   ///< an icon's name, or "draw:spiral"
    std::string drawing;  ///< a vector source of our own in place of an icon
};

/// The picture as the bytes of a PNG file.
std::string make_picture(const PictureOrder& order, const IconSets& icons);

}  // namespace content
