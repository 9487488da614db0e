/*
 * Reads level texts in two forms and reports faults with a LevelTextError that names the file and
 * the field. LevelFields splits a text at its separators and hands out the fields in order, moving
 * `next` on with each read, so calls must follow the order of the text. LevelJson wraps one value
 * of a document together with its path; operator[] and items make new wrappers with a longer path.
 * Numbers in both pass the same range check.
 */
#include "games/level_packs/framework/level_text.h"

#include <algorithm>
#include <cctype>
#include <charconv>

namespace vt::level_packs {
namespace {

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n\v\f";
    const auto first = text.find_first_not_of(blanks);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

// The lambda takes an unsigned char because std::tolower is undefined for negative values other
// than EOF.
std::string lower(std::string_view text) {
    std::string result(text);
    std::transform(result.begin(), result.end(), result.begin(),
                   [](unsigned char c) { return std::tolower(c); });
    return result;
}

std::string in_quotes(std::string_view text) {
    return "\"" + std::string(text) + "\"";
}

// The range 0 to 4 gives "9 is not in 0 to 4"; without an upper bound it reads "-1 is not in 0 and
// up".
std::string out_of_range(long long number, Range range) {
    const std::string most =
        range.most == std::numeric_limits<int>::max() ? "" : " to " + std::to_string(range.most);
    return std::to_string(number) + " is not in " + std::to_string(range.least) +
           (most.empty() ? " and up" : most);
}

bool within(long long number, Range range) {
    return number >= range.least && number <= range.most;
}

std::string named(std::string_view name, int item) {
    return std::string(name) + (item < 0 ? "" : " " + std::to_string(item));
}

}  // namespace

LevelTextError::LevelTextError(std::string_view file, std::string_view field, std::string_view fault)
    : std::runtime_error(std::string(file) + ": " + std::string(field) + (field.empty() ? "" : ": ") +
                         std::string(fault)) {}

// There is one field more than separators: "a;b;" gives "a", "b" and an empty one, and an empty
// text gives one empty field. The fields are copies, so the text needn't outlive the constructor.
LevelFields::LevelFields(std::string file, std::string_view text, char separator) : file(std::move(file)) {
    while (true) {
        const auto end = text.find(separator);
        fields.emplace_back(text.substr(0, end));
        if (end == std::string_view::npos) return;
        text.remove_prefix(end + 1);
    }
}

void LevelFields::fail(std::string_view name, std::string_view fault, int item) const {
    throw LevelTextError(file, named(name, item), fault);
}

std::string LevelFields::text(std::string_view name, int item) {
    if (next == fields.size()) fail(name, "the text ends before it", item);
    return fields[next++];
}

int LevelFields::number(std::string_view name, Range range, int item) {
    const std::string field = text(name, item);
    std::string_view digits = trimmed(field);
    // std::from_chars takes no plus sign, so one is removed: "+5" reads as 5. In "+-5" it stays,
    // and the field is refused.
    if (digits.size() > 1 && digits[0] == '+' && digits[1] != '-') digits.remove_prefix(1);
    int number = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    // The number must fill the whole field: "12a" and "1.5" stop early. An empty field or a number
    // beyond int sets the error.
    if (error != std::errc() || end != digits.data() + digits.size())
        fail(name, in_quotes(field) + " is no whole number", item);
    if (!within(number, range)) fail(name, out_of_range(number, range), item);
    return number;
}

bool LevelFields::truth(std::string_view name, int item) {
    const std::string field = text(name, item);
    const std::string word = lower(trimmed(field));
    if (word != "true" && word != "false") fail(name, in_quotes(field) + " is neither True nor False", item);
    return word == "true";
}

int LevelFields::count(std::string_view name, int fields_each) {
    const int count = number(name, Range::at_least(0));
    // With 11 fields left and 4 for each item, 11 / 4 is 2, so a count of 3 is refused. Dividing
    // avoids the overflow that count * fields_each could have, and std::max keeps zero out of the
    // divisor.
    if (count > left() / std::max(fields_each, 1))
        fail(name, std::to_string(count) + ", but only " + std::to_string(left()) + " fields follow");
    return count;
}

LevelJson::LevelJson(std::string file, std::string_view text) : file(std::move(file)) {
    auto document = parse_json(text);
    if (!document || !document->is_object()) fail("the text is no JSON object");
    value = std::move(*document);
}

LevelJson::LevelJson(std::string file, std::string field, Json value)
    : file(std::move(file)), field(std::move(field)), value(std::move(value)) {}

void LevelJson::fail(std::string_view fault) const {
    throw LevelTextError(file, field, fault);
}

LevelJson LevelJson::operator[](std::string_view key) const {
    // A missing member is wrapped as null, which is no object, so looking up a member of it in
    // turn fails here.
    if (!value.is_object()) fail("is no object");
    const auto member = value.find(std::string(key));
    return {file, (field.empty() ? "" : field + ".") + std::string(key),
            member == value.end() ? Json() : *member};
}

int LevelJson::number(Range range) const {
    if (!value.is_null() && !value.is_number_integer()) fail(value.dump() + " is no whole number");
    // A missing number counts as 0 and must still be in the range: with at_least(1) it fails. The
    // check also keeps the cast to int from losing anything.
    const long long number = value.is_null() ? 0 : value.get<long long>();
    if (!within(number, range)) fail(out_of_range(number, range));
    return static_cast<int>(number);
}

std::string LevelJson::text() const {
    if (value.is_null()) return {};
    if (!value.is_string()) fail(value.dump() + " is no text");
    return value.get<std::string>();
}

std::vector<LevelJson> LevelJson::items(int count) const {
    if (!value.is_null() && !value.is_array()) fail("is no list");
    // A null value has size 0, so a missing list gives no items, or fails when count is above 0.
    const int size = static_cast<int>(value.size());
    if (count >= 0 && size != count)
        fail("has " + std::to_string(size) + " items instead of " + std::to_string(count));
    std::vector<LevelJson> result;
    // Each item's path gets its index, such as cells[4], so a later error names the very item.
    for (int i = 0; i < size; ++i)
        result.push_back(LevelJson(file, field + "[" + std::to_string(i) + "]", value[i]));
    return result;
}

std::vector<int> LevelJson::numbers(Range range, int count) const {
    std::vector<int> result;
    for (const LevelJson& item : items(count)) result.push_back(item.number(range));
    return result;
}

}  // namespace vt::level_packs
