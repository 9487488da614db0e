#pragma once

#include <string>
#include <string_view>

namespace vt {

/// Texts as Java keeps them, and back. What is broken becomes the replacement character.
std::u16string to_utf16(std::string_view utf8);
std::string to_utf8(std::u16string_view utf16);

}  // namespace vt
