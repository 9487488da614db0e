/*
 * Turns C++ values into JSON text. add picks the form by the value's type, appends to `text`, and
 * reaches nested values through add_item and add_member, which call it again. The constructor
 * settles two things for the whole text: the generation, which decides how single characters look
 * and which map keys are allowed, and whether quotes get a backslash.
 */
#pragma once

#include <ranges>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/storage/json.h"

namespace vt::level_packs {

/// Writes values as JSON text in one line without blanks: maps, lists, texts, truths and numbers of any type,
/// and documents. Texts are written as they are: they must hold no quotes, backslashes or control characters.
class JsonWriter {
  public:
    enum class Generation { newer, older };

    // With quote_escapes the quotes come out with a backslash, {\"a\":1}, so the result can stand
    // inside another JSON string.
    JsonWriter(Generation generation, bool quote_escapes)
        : newer_(generation == Generation::newer), quote_(quote_escapes ? "\\\"" : "\"") {}

    template <class T>
    void add(const T& value) {
        // The order of the branches matters: bool and char are arithmetic types too and would come
        // out as numbers, and a std::string is also a range and would become a list of characters.
        if constexpr (std::is_same_v<T, Json>) {
            add_document(value);
        } else if constexpr (std::is_same_v<T, bool>) {
            text += value ? "true" : "false";
        } else if constexpr (std::is_same_v<T, char>) {
            add_text(std::string_view(&value, 1), newer_);
        } else if constexpr (std::is_convertible_v<const T&, std::string_view>) {
            add_text(value, true);
        } else if constexpr (std::is_arithmetic_v<T>) {
            add_number(value);
        } else if constexpr (requires { typename T::mapped_type; }) {
            // For the older generation even char keys are refused. The check looks at the key
            // type, so it throws for an empty map too.
            if (!newer_ && !std::is_convertible_v<typename T::key_type, std::string_view>)
                throw std::invalid_argument("only maps with texts as keys can be written");
            text += '{';
            for (const auto& [key, item] : value) add_member(key_text(key), item);
            text += '}';
        } else {
            static_assert(std::ranges::range<const T>, "no value that JSON text can hold");
            text += '[';
            for (const auto& item : value) add_item(item);
            text += ']';
        }
    }

    // The result. Calling add twice from outside joins the values without a comma: 1 and 2 give
    // 12.
    std::string text;

  private:
    template <class T>
    void add_item(const T& item) {
        separate('[');
        add(item);
    }
    template <class T>
    void add_member(std::string_view key, const T& item) {
        separate('{');
        add_text(key, true);
        text += ':';
        add(item);
    }
    // JSON keys must be texts, so a key of another type is first written as JSON and then quoted
    // by add_member: 3 becomes "3". A char has its own branch, since add would put a second pair
    // of quotes around it.
    template <class Key>
    static std::string key_text(const Key& key) {
        if constexpr (std::is_convertible_v<const Key&, std::string_view>) {
            return std::string(std::string_view(key));
        } else if constexpr (std::is_same_v<Key, char>) {
            return std::string(1, key);
        } else {
            JsonWriter writer(Generation::newer, false);
            writer.add(key);
            return writer.text;
        }
    }

    void separate(char opening);
    void add_document(const Json& document);
    void add_text(std::string_view words, bool quoted);
    /// The shortest form that reads the same; throws for what is no number.
    void add_number(double number);
    template <class T>
    requires std::is_integral_v<T>
    void add_number(T number) { text += std::to_string(number); }

    bool newer_;
    std::string_view quote_;
};

}  // namespace vt::level_packs
