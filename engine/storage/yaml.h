/*
 * Turns records into YAML and back by recursion over their type: maps, lists and described records
 * call the same template for each item or field, until a single value is left for yaml-cpp to
 * convert. Reading returns false for a node of the wrong kind; one level up, such an item is left
 * out and the next one is read. Writing needs each Begin matched by its End, and each key followed
 * by one value.
 */
#pragma once

#include <yaml-cpp/yaml.h>

#include "engine/storage/record.h"

namespace vt {

/// Records to and from YAML, by the rules of those to and from JSON.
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
            // The node is const, so asking for a missing key adds nothing and gives a node that
            // tests as false.
            if (const YAML::Node found = node[name]) read_yaml(found, field);
        });
        return true;
    } else {
        // decode answers false for text that doesn't fit the type, such as "abc" for an int, where
        // as<T>() would throw.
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
    // The text belongs to the emitter, so it is copied before that goes.
    return std::string(out.c_str()) + "\n";
}

}  // namespace vt
