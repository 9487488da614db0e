#include "engine/storage/json.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdlib>

#include "engine/platform/utf8.h"

namespace vt {
namespace {

constexpr int most_levels = 64;
constexpr std::size_t escape_length = 6;  // \uXXXX

/// The half of a surrogate pair that the text begins with, escaped; 0 for anything else.
int escaped_half(std::string_view text) {
    if (text.size() < escape_length || !text.starts_with("\\u")) return 0;
    const int unit = static_cast<int>(std::strtol(std::string(text.substr(2, 4)).c_str(), nullptr, 16));
    return unit >= 0xD800 && unit < 0xE000 ? unit : 0;
}

/// Takes an escaped character off the text, and half a pair as the replacement character.
void take_escape(std::string_view& text, std::string& taken) {
    const int half = escaped_half(text);
    const int next = half == 0 ? 0 : escaped_half(text.substr(escape_length));
    const bool pair = half != 0 && half < 0xDC00 && next >= 0xDC00;
    const std::size_t length = pair ? 2 * escape_length : half != 0 ? escape_length : 2;
    taken += half != 0 && !pair ? "\\ufffd" : text.substr(0, length);
    text.remove_prefix(std::min(length, text.size()));
}

/// Takes a number off the text; one that is too large for any type becomes null.
void take_number(std::string_view& text, std::string& taken) {
    const std::string number(text.substr(0, text.find_first_not_of("0123456789+-.eE")));
    taken += std::isinf(std::strtod(number.c_str(), nullptr)) ? "null" : number;
    text.remove_prefix(number.size());
}

/// The text without what one careless sender can spoil a whole document with; none where it is nested too
/// deeply.
std::optional<std::string> mended(std::string_view text) {
    std::string result;
    result.reserve(text.size());
    int level = 0;
    bool quoted = false;
    while (!text.empty()) {
        const char next = text.front();
        if (quoted && next == '\\') {
            take_escape(text, result);
            continue;
        }
        if (!quoted && (next == '-' || std::isdigit(static_cast<unsigned char>(next)))) {
            take_number(text, result);
            continue;
        }
        if (next == '"') quoted = !quoted;
        if (!quoted && (next == '[' || next == '{') && ++level > most_levels) return std::nullopt;
        if (!quoted && (next == ']' || next == '}')) --level;
        result += next;
        text.remove_prefix(1);
    }
    return result;
}

}  // namespace

std::optional<Json> parse_json(std::string_view text) {
    const auto whole = mended(to_utf8(to_utf16(text)));
    if (!whole) return std::nullopt;
    Json json = Json::parse(*whole, nullptr, false);
    if (json.is_discarded()) return std::nullopt;
    return json;
}

}  // namespace vt
