/*
 * Holds the parts of the writer that need no template: separators, texts, floating-point numbers
 * and whole documents. add_document walks a document recursively through add_member and add_item,
 * which lead back to it by way of add.
 */
#include "games/level_packs/framework/json_writer.h"

#include <array>
#include <charconv>
#include <cmath>

namespace vt::level_packs {

// A last character equal to the opening bracket means that nothing stands inside it yet, so the
// first item gets no comma. The bracket must be written before this is called, as `text` must not
// be empty.
void JsonWriter::separate(char opening) {
    if (text.back() != opening) text += ',';
}

void JsonWriter::add_text(std::string_view words, bool quoted) {
    if (quoted) text += quote_;
    text += words;
    if (quoted) text += quote_;
}

void JsonWriter::add_number(double number) {
    if (!std::isfinite(number)) throw std::invalid_argument("only finite numbers can be written");
    std::array<char, 32> digits;
    const auto end = std::to_chars(digits.data(), digits.data() + digits.size(), number).ptr;
    text.append(digits.data(), end);
}

void JsonWriter::add_document(const Json& document) {
    switch (document.type()) {
        case Json::value_t::object:
            text += '{';
            for (const auto& [key, item] : document.items()) add_member(key, item);
            text += '}';
            return;
        case Json::value_t::array:
            text += '[';
            for (const Json& item : document) add_item(item);
            text += ']';
            return;
        case Json::value_t::string:
            return add_text(document.get_ref<const std::string&>(), true);
        case Json::value_t::boolean:
            return add(document.get<bool>());
        case Json::value_t::number_float:
            return add_number(document.get<double>());
        // Integers take the integral overload, as double can't hold every whole number above 2^53.
        case Json::value_t::number_integer:
            return add_number(document.get<std::int64_t>());
        case Json::value_t::number_unsigned:
            return add_number(document.get<std::uint64_t>());
        // Null values end here as well.
        default:
            throw std::invalid_argument("there is a value that is none");
    }
}

}  // namespace vt::level_packs
