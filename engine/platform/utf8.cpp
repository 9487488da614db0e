/*
 * Decodes UTF-8 strictly and converts between it and UTF-16 by way of single code points. Both
 * loops end because each call of a next_character removes at least one byte or unit, even from
 * broken input, which yields U+FFFD.
 */
#include "engine/platform/utf8.h"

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
    // An opening half without its partner is broken by itself; the unit that follows is left for
    // the next call.
    if (text.empty() || !closes_pair(text.front())) return broken;
    const char16_t second = text.front();
    text.remove_prefix(1);
    return 0x10000 + ((first - 0xD800u) << 10) + (second - 0xDC00u);
}

void append(std::string& text, char32_t character) {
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

char32_t next_character(std::string_view& text) {
    const auto first = static_cast<unsigned char>(text.front());
    const std::size_t length = first < 0x80    ? 1
                               : first >= 0xF0 ? 4
                               : first >= 0xE0 ? 3
                               : first >= 0xC0 ? 2
                                               : 0;
    // Length 0 is a continuation byte with no start; the other case is a sequence cut off by the
    // end of the text.
    if (length == 0 || length > text.size()) {
        text.remove_prefix(1);
        return broken;
    }
    // The mask keeps the start byte's payload: 0x1F for two bytes, 0x0F for three, 0x07 for four.
    char32_t character = length == 1 ? first : first & (0x7Fu >> length);
    for (std::size_t i = 1; i < length; ++i) {
        const auto byte = static_cast<unsigned char>(text[i]);
        // Only the start byte goes, so that the byte that broke the sequence is read anew: E2 41
        // 42 gives U+FFFD, "A", "B".
        if ((byte & 0xC0) != 0x80) {
            text.remove_prefix(1);
            return broken;
        }
        character = character << 6 | (byte & 0x3F);
    }
    text.remove_prefix(length);
    // The smallest code point that needs each length. C0 80 decodes to 0, below 0x80, so this
    // overlong form is broken.
    constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
    const bool half_a_pair = character >= 0xD800 && character < 0xE000;
    return character >= least[length] && character <= 0x10FFFF && !half_a_pair ? character : broken;
}

std::u16string to_utf16(std::string_view utf8) {
    std::u16string text;
    while (!utf8.empty()) {
        const char32_t character = next_character(utf8);
        if (character < 0x10000) {
            text += static_cast<char16_t>(character);
        } else {
            text += static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10));
            // Needs no subtraction: 0x10000 has none of the low ten bits set.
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
