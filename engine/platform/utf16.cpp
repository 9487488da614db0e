/*
 * Converts between UTF-8 and UTF-16 one character at a time: each loop takes a code point off the
 * front of its input and appends it in the other encoding. Code points from 0x10000 on take two
 * UTF-16 units, a surrogate pair.
 */
#include "engine/platform/utf16.h"

#include "engine/draw/font.h"

namespace vt {
namespace {

constexpr char32_t broken = 0xFFFD;

bool opens_pair(char16_t unit) {
    return unit >= 0xD800 && unit < 0xDC00;
}
bool closes_pair(char16_t unit) {
    return unit >= 0xDC00 && unit < 0xE000;
}

/// Takes the first character off the text.
char32_t next_character(std::u16string_view& text) {
    const char16_t first = text.front();
    text.remove_prefix(1);
    if (!opens_pair(first)) return closes_pair(first) ? broken : first;
    // The unit after a lone opening half stays in the text and is read as a character of its own.
    if (text.empty() || !closes_pair(text.front())) return broken;
    const char16_t second = text.front();
    text.remove_prefix(1);
    // D83D DE00 gives 0x10000 + (0x3D << 10) + 0x200 = 0x1F600.
    return 0x10000 + ((first - 0xD800u) << 10) + (second - 0xDC00u);
}

void append(std::string& text, char32_t character) {
    // Each later byte carries six bits: 0x20AC becomes E2, then 82 (shift 6), then AC (shift 0).
    const auto rest = [&](int shift) { text += static_cast<char>(0x80 | (character >> shift & 0x3F)); };
    if (character < 0x80) {
        text += static_cast<char>(character);
    } else if (character < 0x800) {
        text += static_cast<char>(0xC0 | character >> 6);
        rest(0);
    } else if (character < 0x10000) {
        text += static_cast<char>(0xE0 | character >> 12);
        rest(6), rest(0);
    } else {
        text += static_cast<char>(0xF0 | character >> 18);
        rest(12), rest(6), rest(0);
    }
}

}  // namespace

std::u16string to_utf16(std::string_view utf8) {
    std::u16string text;
    while (!utf8.empty()) {
        const char32_t character = next_character(utf8);
        if (character < 0x10000) {
            text += static_cast<char16_t>(character);
        } else {
            text += static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10));
            text += static_cast<char16_t>(0xDC00 + (character & 0x3FF));
        }
    }
    return text;
}

std::string to_utf8(std::u16string_view utf16) {
    std::string text;
    while (!utf16.empty()) append(text, next_character(utf16));
    return text;
}

}  // namespace vt
