/*
 * Backs the record templates with the JSON library, so that code which only reads and writes
 * records needn't compile it. The templates ask for the kind of a value, walk its items and
 * recurse, and end at read_plain or write_plain. Whole texts go through read_text and write_text,
 * whose callbacks get a document that lives only for the call.
 */
#include "engine/storage/record.h"

#include <cmath>
#include <cstdint>
#include <limits>

#include "engine/storage/json.h"

namespace vt::record {
namespace {

/// Whether a real number can be held by the integer type.
template <class T>
bool fits(double number) {
    // Strict bounds one wider than the type let a fraction through that the cast then cuts off:
    // for int, 2147483647.5 passes and becomes 2147483647, while 2147483648 is refused.
    return std::isfinite(number) && number > static_cast<double>(std::numeric_limits<T>::min()) - 1 &&
           number < static_cast<double>(std::numeric_limits<T>::max()) + 1;
}

}  // namespace

template <class T>
bool read_plain(const Json& json, T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        if (!json.is_boolean()) return false;
    } else if constexpr (std::is_same_v<T, std::string>) {
        if (!json.is_string()) return false;
    } else {
        if (!json.is_number()) return false;
        if constexpr (std::is_integral_v<T>)
            if (!fits<T>(json.get<double>())) return false;
    }
    value = json.get<T>();
    return true;
}

template <class T>
void write_plain(Json& json, const T& value) {
    json = value;
}

// The templates' bodies stand only here, so a further plain type needs a line below or it won't
// link.
#define VT_PLAIN(T)                            \
    template bool read_plain(const Json&, T&); \
    template void write_plain(Json&, const T&);
VT_PLAIN(bool)
VT_PLAIN(std::string)
VT_PLAIN(int)
VT_PLAIN(unsigned)
VT_PLAIN(std::int64_t)
VT_PLAIN(std::uint64_t)
VT_PLAIN(float)
VT_PLAIN(double)
#undef VT_PLAIN

bool is_map(const Json& json) {
    return json.is_object();
}
bool is_list(const Json& json) {
    return json.is_array();
}

const Json* find(const Json& map, const char* key) {
    const auto found = map.find(key);
    return found == map.end() ? nullptr : &*found;
}

void each_item(const Json& json, const std::function<void(const std::string&, const Json&)>& visit) {
    for (const auto& [key, item] : json.items()) visit(key, item);
}

void make_map(Json& json) {
    json = Json::object();
}
void make_list(Json& json) {
    json = Json::array();
}

// A key that is there already gives its old value back, so of duplicates the last one written
// wins. The reference holds until the next add, which may move the items.
Json& add(Json& map, const std::string& key) {
    return map[key];
}
Json& add(Json& list) {
    return list.emplace_back();
}

bool read_text(std::string_view text, const std::function<bool(const Json&)>& read) {
    const auto json = parse_json(text);
    return json && read(*json);
}

std::string write_text(const std::function<void(Json&)>& write) {
    Json json;
    write(json);
    return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace vt::record
