#pragma once

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/draw/camera.h"
#include "engine/draw/picture.h"
#include "engine/platform/log.h"
#include "engine/ui/canvas.h"
#include "engine/ui/layout.h"
#include "engine/ui/part.h"
#include "games/level_packs/framework/json_writer.h"

namespace vt::level_packs {

/// Small things that the games of this family and their framework share.
struct Utilities {
    // Time, screen and world.
    /// Since 1970-01-01 00:00 UTC.
    static double SystemTimeInMilliseconds();
    /// What the main camera shows, in units.
    static float WorldWidth();
    static float WorldHeight();
    /// The screen against one of 1080 by 1920 pixels.
    static float XScale();
    static float YScale();

    // Easing and maths.
    static float EaseIn(float t) { return t * t * t; }
    static float EaseOut(float t) { return 1 - (1 - t) * (1 - t) * (1 - t); }
    /// The greatest common divisor; 1 where one of them is below 2.
    static int GCD(int a, int b);
    /// Counter-clockwise.
    static vec2 Rotate(vec2 v, float degrees);
    template <class T>
    static void SwapValue(T& value1, T& value2) {
        std::swap(value1, value2);
    }
    static char32_t CharToLower(char32_t c) { return c >= U'A' && c <= U'Z' ? c + 32 : c; }

    // The first finger, or the mouse.
    /// Of the first finger; (0, 0) when there is none. The mouse has no part in it.
    static vec2 MousePosition();
    static bool MouseDown();
    static bool MouseUp();
    static bool MouseNone();

    // Scene and UI.
    static Canvas* GetCanvas(const Rect& rect) { return rect.object().get_in_parents<Canvas>(); }
    /// None for a canvas over the screen.
    static Camera* GetCanvasCamera(const Rect& canvasChild);
    static void SetAlpha(UiPart& graphic, float alpha);
    static void SetLayer(Object& object, int layer, bool applyToChildren);
    static void DestroyAllChildren(Object& parent);
    /// A picture of one colour.
    static std::shared_ptr<const Picture> CreateTexture(int width, int height, const Color& color);
    /// Where `from` stands, in the space of `to`.
    static vec2 SwitchToLayoutRect(const Rect& from, const Rect& to);

    // Texts, lists and files.
    static std::string CalculateMD5Hash(std::string_view input);
    /// Fields between delimiters, line by line. There is no quoting.
    static std::vector<std::vector<std::string>> ParseCSVFile(std::string_view fileContents, char delimiter);
    template <class T, class MapFunc>
    static auto Map(const std::vector<T>& list, MapFunc func) {
        std::vector<std::invoke_result_t<MapFunc, const T&>> mapped;
        mapped.reserve(list.size());
        for (const T& item : list) mapped.push_back(func(item));
        return mapped;
    }
    /// Takes those out for which it returns true, the last one first.
    template <class T, class FilterFunc>
    static void Filter(std::vector<T>& list, FilterFunc func) {
        for (std::size_t i = list.size(); i-- > 0;)
            if (func(list[i])) list.erase(list.begin() + i);
    }
    /// Whether both hold the same in any order. Takes out of both what it finds in both.
    template <class T>
    static bool CompareLists(std::vector<T>& list1, std::vector<T>& list2) {
        if (list1.size() != list2.size()) return false;
        while (!list1.empty()) {
            const auto match = std::find(list2.begin(), list2.end(), list1.back());
            if (match == list2.end()) return false;
            list1.pop_back();
            list2.erase(match);
        }
        return true;
    }
    template <class T>
    static void PrintList(const std::vector<T>& list) {
        std::string line;
        for (const T& item : list) {
            if (&item != &list.front()) line += ", ";
            if constexpr (std::is_convertible_v<const T&, std::string_view>)
                line += std::string_view(item);
            else
                line += std::to_string(item);
        }
        log_info(line);
    }
    /// The first file of that name without its extension, depth first. Links to folders are not followed.
    static std::optional<std::filesystem::path> FindFile(std::string_view fileName,
                                                         const std::filesystem::path& directory);
    /// All files whose names match, breadth first; in the pattern, "*" stands for any text and "?" for any
    /// character.
    static std::vector<std::filesystem::path> GetFilesRecursively(const std::filesystem::path& path,
                                                                  std::string_view searchPattern);
    /// Calls a method of the application that embeds the system.
    static void CallExternalAndroid(const std::string& methodname, const std::vector<std::string>& args);
};

struct LinePuzzleGame_Utilities : Utilities {
    template <class T>
    static std::string ConvertToJsonString(const T& data, bool addQuoteEscapes = false) {
        JsonWriter writer(JsonWriter::Generation::older, addQuoteEscapes);
        writer.add(data);
        return std::move(writer.text);
    }
};

struct ShuntboxUtilities : Utilities {
    template <class T>
    static std::string ConvertToJsonString(const T& data, bool addQuoteEscapes = false) {
        JsonWriter writer(JsonWriter::Generation::newer, addQuoteEscapes);
        writer.add(data);
        return std::move(writer.text);
    }
    /// Scrambles a text, or restores it. The low 16 bits of the key count.
    static std::string EncryptDecrypt(std::string_view text, int key);
    /// Minutes and seconds: 01:15.
    static std::string FormatTimer(float elapsedTime);
    /// Square cells that fill the grid's width, or its height where it has no number of columns.
    static void SetGridCellSize(Grid& grid);
};

struct ShuntboxVector2Extension {
    static vec2 Rotate(vec2 v, float degrees) { return Utilities::Rotate(v, degrees); }
};

}  // namespace vt::level_packs
