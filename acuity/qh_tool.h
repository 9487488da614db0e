#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "acuity/qh_data.h"

namespace vt {

/// The acuity test's tables, formulas and history.
struct QH_Tool {
    static constexpr int sets = 6;

    /// An optotype set's name, which is also its bundle's, and the seconds between its pictures in automatic
    /// mode.
    static std::string GetSkinName(int set);
    static float GetSkinTime(int set);
    static std::string GetSkinPath(int set);
    /// The names of the set's pictures in their order; none when the picture table lacks the set.
    static std::vector<std::string> GetABNameJson(int set);

    /// All acuity levels by their captions, from the lowest acuity up.
    static const std::vector<std::string>& levels();
    /// The acuity of a level, and how many pictures it shows; 0 for an unknown caption.
    static float GetEyeDate(std::string_view level);
    static int GeTLoadNumber(std::string_view level);
    static float GetDistanceDate(std::string_view distance);
    /// An optotype's unit, as long as the eye must see it.
    static constexpr float inches_per_unit = 4.363335f / 1300 / 2.54f;
    /// The side of the optotype in units; none when the record's level is unknown.
    static std::optional<float> GetEyeSizeTexture(const QH_Data& record);

    /// Local date and time, as records carry it: "03/07 14:05 ".
    static std::string GetDateTime();

    /// Puts a test's records before the older ones; the newest 200 are kept.
    static void SetPlayerPrefsData(const std::vector<QH_Data>& Datas);
    /// The kept records, newest first.
    static std::vector<QH_Data> GetPlayerPrefsData();
};

}  // namespace vt
