#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>
#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace vt {

/// Plain records to and from JSON. A record names its fields once:
///
///     struct Level { int Target = 0; std::vector<std::string> Names; };
///     BOOST_DESCRIBE_STRUCT(Level, (), (Target, Names))
///
/// Keys are the field names, in the order named. Reading keeps a field's default where its key is missing or
/// its value has another type, and ignores unknown keys.
///
/// Whoever handles JSON itself includes "engine/storage/json.h", for YAML "engine/storage/yaml.h": their
/// libraries take seconds to compile.
using Json = nlohmann::ordered_json;

/// A map that keeps its order.
template <class T>
using OrderedMap = std::vector<std::pair<std::string, T>>;

namespace record {

template <class T>
concept Described = boost::describe::has_describe_members<T>::value;

template <class T>
struct IsMap : std::false_type {};
template <class T>
struct IsMap<std::vector<std::pair<std::string, T>>> : std::true_type {};
template <class T>
struct IsList : std::false_type {};
template <class T>
struct IsList<std::vector<T>> : std::bool_constant<!IsMap<std::vector<T>>::value> {};

template <class T, class Visit>
void each_field(T&& object, Visit&& visit) {
    using Fields = boost::describe::describe_members<std::remove_cvref_t<T>, boost::describe::mod_any_access>;
    boost::mp11::mp_for_each<Fields>([&](auto field) { visit(field.name, object.*field.pointer); });
}

// Texts, booleans and numbers.
template <class T>
bool read_plain(const Json& json, T& value);
template <class T>
void write_plain(Json& json, const T& value);

bool is_map(const Json& json);
bool is_list(const Json& json);
/// What a map holds under that key, or null.
const Json* find(const Json& map, const char* key);
void each_item(const Json& json, const std::function<void(const std::string& key, const Json& item)>& visit);

void make_map(Json& json);
void make_list(Json& json);
/// A new value under that key, or at the list's end.
Json& add(Json& map, const std::string& key);
Json& add(Json& list);

bool read_text(std::string_view text, const std::function<bool(const Json&)>& read);
std::string write_text(const std::function<void(Json&)>& write);

}  // namespace record

/// Fills the value from JSON; false, and the value as it was, where the types differ.
template <class T>
bool read_json(const Json& json, T& value) {
    if constexpr (record::IsMap<T>::value) {
        if (!record::is_map(json)) return false;
        value.clear();
        record::each_item(json, [&](const std::string& key, const Json& item) {
            typename T::value_type entry{key, {}};
            if (read_json(item, entry.second)) value.push_back(std::move(entry));
        });
        return true;
    } else if constexpr (record::IsList<T>::value) {
        if (!record::is_list(json)) return false;
        value.clear();
        record::each_item(json, [&](const std::string&, const Json& item) {
            typename T::value_type entry{};
            if (read_json(item, entry)) value.push_back(std::move(entry));
        });
        return true;
    } else if constexpr (record::Described<T>) {
        if (!record::is_map(json)) return false;
        record::each_field(value, [&](const char* name, auto& field) {
            if (const Json* found = record::find(json, name)) read_json(*found, field);
        });
        return true;
    } else {
        return record::read_plain(json, value);
    }
}

template <class T>
void write_json(Json& json, const T& value) {
    if constexpr (record::IsMap<T>::value) {
        record::make_map(json);
        for (const auto& [key, item] : value) write_json(record::add(json, key), item);
    } else if constexpr (record::IsList<T>::value) {
        record::make_list(json);
        for (const auto& item : value) write_json(record::add(json), item);
    } else if constexpr (record::Described<T>) {
        record::make_map(json);
        record::each_field(
            value, [&](const char* name, const auto& field) { write_json(record::add(json, name), field); });
    } else {
        record::write_plain(json, value);
    }
}

/// Fills the value from a JSON text; false, and the value as it was, where that is no JSON or the types
/// differ.
template <class T>
bool read_json_text(std::string_view text, T& value) {
    return record::read_text(text, [&](const Json& json) { return read_json(json, value); });
}

/// Compact JSON; bytes that are no UTF-8 are replaced.
template <class T>
std::string to_json_text(const T& value) {
    return record::write_text([&](Json& json) { write_json(json, value); });
}

}  // namespace vt
