#pragma once

#include <string>
#include <string_view>

namespace vt {

/// Takes the next character off a text that isn't empty. A broken byte gives the replacement character.
char32_t next_character(std::string_view& text);

/// Texts as Java keeps them, and back. What is broken becomes the replacement character.
std::u16string to_utf16(std::string_view utf8);
std::string to_utf8(std::u16string_view utf16);

}  // namespace vt
