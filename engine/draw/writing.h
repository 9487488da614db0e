#pragma once

#include <string_view>
#include <vector>

#include "engine/draw/font.h"

namespace vt {

/// A character as it stands in a line, or a part of several that are written as one. Lengths are shares of
/// the font size.
struct Written {
    Font* font;
    char32_t character;
    float advance;
    vec2 shift{0};  // off the line's pen
};

/// A line in any script, from left to right as it is seen. What the app font lacks comes from the fonts of
/// its script; what no font has is a box.
std::vector<Written> write_out(std::string_view line, Weight weight);

}  // namespace vt
