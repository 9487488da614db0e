#pragma once

#include <yaml-cpp/yaml.h>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace vt {

/// Plain records to and from JSON and YAML. A record names its fields once:
///
///     struct Level { int Target = 0; std::vector<std::string> Names; };
///     BOOST_DESCRIBE_STRUCT(Level, (), (Target, Names))
///
/// Keys are the field names, in the order named. Reading keeps a field's default where its key is missing or
/// its value has another type, and ignores unknown keys.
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

/// Whether a real number can be held by the integer type.
template <class T>
bool fits(double number) {
    return std::isfinite(number) && number > static_cast<double>(std::numeric_limits<T>::min()) - 1 &&
           number < static_cast<double>(std::numeric_limits<T>::max()) + 1;
}

}  // namespace record

/// Fills the value from JSON; false, and the value as it was, where the types differ.
template <class T>
bool read_json(const Json& json, T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        if (!json.is_boolean()) return false;
        value = json.get<bool>();
    } else if constexpr (std::is_integral_v<T>) {
        if (!json.is_number() || !record::fits<T>(json.get<double>())) return false;
        value = json.get<T>();
    } else if constexpr (std::is_floating_point_v<T>) {
        if (!json.is_number()) return false;
        value = json.get<T>();
    } else if constexpr (std::is_same_v<T, std::string>) {
        if (!json.is_string()) return false;
        value = json.get<std::string>();
    } else if constexpr (record::IsMap<T>::value) {
        if (!json.is_object()) return false;
        value.clear();
        for (const auto& [key, item] : json.items()) {
            typename T::value_type entry{key, {}};
            if (read_json(item, entry.second)) value.push_back(std::move(entry));
        }
    } else if constexpr (record::IsList<T>::value) {
        if (!json.is_array()) return false;
        value.clear();
        for (const Json& item : json) {
            typename T::value_type entry{};
            if (read_json(item, entry)) value.push_back(std::move(entry));
        }
    } else {
        if (!json.is_object()) return false;
        record::each_field(value, [&](const char* name, auto& field) {
            if (const auto found = json.find(name); found != json.end()) read_json(*found, field);
        });
    }
    return true;
}

template <class T>
Json write_json(const T& value) {
    if constexpr (record::IsMap<T>::value) {
        Json json = Json::object();
        for (const auto& [key, item] : value) json[key] = write_json(item);
        return json;
    } else if constexpr (record::IsList<T>::value) {
        Json json = Json::array();
        for (const auto& item : value) json.push_back(write_json(item));
        return json;
    } else if constexpr (record::Described<T>) {
        Json json = Json::object();
        record::each_field(value,
                           [&](const char* name, const auto& field) { json[name] = write_json(field); });
        return json;
    } else {
        return Json(value);
    }
}

/// The document; none where the text is no valid JSON or is nested deeper than 64 levels. A broken character
/// is replaced, and a number that is too large for any type reads as null: neither costs the rest.
std::optional<Json> parse_json(std::string_view text);

/// Compact JSON; bytes that are no UTF-8 are replaced.
template <class T>
std::string to_json_text(const T& value) {
    return write_json(value).dump(-1, ' ', false, Json::error_handler_t::replace);
}

/// Fills the value from YAML, by the same rules.
template <class T>
bool read_yaml(const YAML::Node& node, T& value) {
    if constexpr (record::IsMap<T>::value) {
        if (!node.IsMap()) return false;
        value.clear();
        for (const auto& item : node) {
            typename T::value_type entry{item.first.Scalar(), {}};
            if (read_yaml(item.second, entry.second)) value.push_back(std::move(entry));
        }
        return true;
    } else if constexpr (record::IsList<T>::value) {
        if (!node.IsSequence()) return false;
        value.clear();
        for (const auto& item : node) {
            typename T::value_type entry{};
            if (read_yaml(item, entry)) value.push_back(std::move(entry));
        }
        return true;
    } else if constexpr (record::Described<T>) {
        if (!node.IsMap()) return false;
        record::each_field(value, [&](const char* name, auto& field) {
            if (const YAML::Node found = node[name]) read_yaml(found, field);
        });
        return true;
    } else {
        return node.IsScalar() && YAML::convert<T>::decode(node, value);
    }
}

template <class T>
void emit_yaml(YAML::Emitter& out, const T& value) {
    if constexpr (record::IsMap<T>::value) {
        out << YAML::BeginMap;
        for (const auto& [key, item] : value) {
            out << YAML::Key << key << YAML::Value;
            emit_yaml(out, item);
        }
        out << YAML::EndMap;
    } else if constexpr (record::IsList<T>::value) {
        out << YAML::BeginSeq;
        for (const auto& item : value) emit_yaml(out, item);
        out << YAML::EndSeq;
    } else if constexpr (record::Described<T>) {
        out << YAML::BeginMap;
        record::each_field(value, [&](const char* name, const auto& field) {
            out << YAML::Key << name << YAML::Value;
            emit_yaml(out, field);
        });
        out << YAML::EndMap;
    } else {
        out << value;
    }
}

template <class T>
std::string to_yaml_text(const T& value) {
    YAML::Emitter out;
    emit_yaml(out, value);
    return std::string(out.c_str()) + "\n";
}

}  // namespace vt
