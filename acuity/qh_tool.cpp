/*
 * Holds the fixed tables of optotype sets and acuity levels, computes the optotype's size and
 * keeps the history. Levels and distances are looked up by the captions the examiner saw, sets by
 * their index. Picture names come from a configuration text that is read when a set is first
 * missing and then stays in memory. The history is one JSON text in the preferences: saving reads
 * it, puts the new records in front and writes it back whole.
 */
#include "acuity/qh_tool.h"

#include <cmath>
#include <cstdio>
#include <ctime>
#include <map>

#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "engine/storage/record.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {

/// The picture table: which pictures each set has.
struct AssetNameDate {
    // The member names in these three types are the keys of the JSON text, so renaming one stops
    // it from being read.
    std::string AssetName;
};
struct AssetBundleMessage {
    std::string ABName;
    // The member bears the name of its element type, hence the qualification.
    std::vector<vt::AssetNameDate> AssetNameDate;
};
struct PictureTable {
    std::vector<vt::AssetBundleMessage> AssetBundleMessage;
};
BOOST_DESCRIBE_STRUCT(AssetNameDate, (), (AssetName))
BOOST_DESCRIBE_STRUCT(AssetBundleMessage, (), (ABName, AssetNameDate))
BOOST_DESCRIBE_STRUCT(PictureTable, (), (AssetBundleMessage))

namespace {

constexpr const char* history_key = "QH_HistoryData";
constexpr std::size_t most_records = 200;

struct OptotypeSet {
    const char* name;
    float seconds;
};
// In the order of the set-up's options, whose index arrives here. The name is also the key in the
// picture table and the end of the bundle's path.
constexpr OptotypeSet optotype_sets[QH_Tool::sets] = {
    {"standard", 3}, {"graph", 5}, {"fruits", 5}, {"alphanumeric", 5}, {"ctable", 3}, {"concavetable", 3}};

struct Level {
    const char* caption;
    float acuity;
    int pictures;
};
// From the lowest acuity up, which But_Affirm relies on when it compares indices. The captions are
// keys as well: stored records and lookups use the whole text, brackets included.
constexpr Level level_table[] = {
    {"0.1（4.0）", 0.1f, 2},   {"0.12（4.1）", 0.12f, 2}, {"0.15（4.2）", 0.15f, 2}, {"0.2（4.3）", 0.2f, 3},
    {"0.25（4.4）", 0.25f, 3}, {"0.3（4.5）", 0.3f, 3},   {"0.4（4.6）", 0.4f, 4},   {"0.5（4.7）", 0.5f, 4},
    {"0.6（4.8）", 0.6f, 5},   {"0.8（4.9）", 0.8f, 5},   {"1.0（5.0）", 1.0f, 6},   {"1.2（5.1）", 1.2f, 6},
    {"1.5（5.2）", 1.5f, 7},
};

const Level* find_level(std::string_view caption) {
    for (const Level& level : level_table)
        if (caption == level.caption) return &level;
    return nullptr;
}

/// What is kept; a damaged history counts as none.
std::vector<QH_Data> kept_records() {
    const std::string stored = Preferences::text(history_key);
    QH_Response history;
    // Nothing stored yet is no error and gives an empty list.
    if (!stored.empty() && !read_json_text(stored, history)) {
        log_error("the acuity history is damaged: a new one begins");
        return {};
    }
    return history.Datas;
}

/// Set names to picture names.
std::map<std::string, std::vector<std::string>> abNameDic;

void load_picture_table() {
    PictureTable table;
    read_json_text(ResourceManager::GetInstance().loadConfigStringResource(
                       ResourceConst::JSONCONFIG::QuantitativeHyperopia),
                   table);
    for (const AssetBundleMessage& set : table.AssetBundleMessage) {
        std::vector<std::string>& names = abNameDic[set.ABName];
        // The table may be read more than once, and names would otherwise pile up.
        names.clear();
        for (const AssetNameDate& picture : set.AssetNameDate) names.push_back(picture.AssetName);
    }
}

}  // namespace

std::string QH_Tool::GetSkinName(int set) {
    // An index out of range gives a text that is no set's name, so the lookup of pictures finds
    // none.
    return set >= 0 && set < sets ? optotype_sets[set].name : "请检查数据";
}
float QH_Tool::GetSkinTime(int set) {
    return set >= 0 && set < sets ? optotype_sets[set].seconds : 0;
}
std::string QH_Tool::GetSkinPath(int set) {
    return ResourceConst::StreamingAssets::QUANTITATIVEHYPEROPIA() + GetSkinName(set);
}

std::vector<std::string> QH_Tool::GetABNameJson(int set) {
    const std::string name = GetSkinName(set);
    // A set that the table lacks isn't remembered as missing: each request for it reads the table
    // again.
    if (!abNameDic.contains(name)) load_picture_table();
    const auto found = abNameDic.find(name);
    // Returns a copy, so the caller may reorder its list without touching the table.
    return found == abNameDic.end() ? std::vector<std::string>() : found->second;
}

const std::vector<std::string>& QH_Tool::levels() {
    // Built once, at the first call; the reference handed out stays valid.
    static const std::vector<std::string> captions = [] {
        std::vector<std::string> all;
        for (const Level& level : level_table) all.emplace_back(level.caption);
        return all;
    }();
    return captions;
}

float QH_Tool::GetEyeDate(std::string_view level) {
    const Level* found = find_level(level);
    return found ? found->acuity : 0;
}

int QH_Tool::GeTLoadNumber(std::string_view level) {
    const Level* found = find_level(level);
    return found ? found->pictures : 0;
}

// In centimetres. A caption other than the two compared here counts as one metre.
float QH_Tool::GetDistanceDate(std::string_view distance) {
    if (distance == "二米") return 200;
    if (distance == "三米") return 300;
    return 100;
}

std::optional<float> QH_Tool::GetEyeSizeTexture(const QH_Data& record) {
    const float acuity = GetEyeDate(record.PlanDropdown);
    // An unknown level has acuity 0, which would be a division by zero below.
    if (acuity <= 0) return std::nullopt;
    // The optotype spans five times the angle that the eye can just tell apart: 1 / acuity minutes of arc. At
    // three metres, acuity 0.1 takes 4.363335 centimetres: 1300 units.
    const float minute = 0.017453292f / 60;
    // Acuity 1.0 at one metre: the tangent of one minute times 100 times 5 is about 0.145
    // centimetres, or 43.3 units, a thirtieth of the 1300 above, for a tenth of the angle and a
    // third of the distance.
    return GetDistanceDate(record.DistanceDropdown) * std::tan(1 / acuity * minute) * 5 / 4.363335f * 1300;
}

std::string QH_Tool::GetDateTime() {
    // The offset is added by hand and the sum then split as if it were UTC: 06:05 with an offset
    // of 480 minutes becomes 14:05. A local conversion afterwards would add the offset twice.
    const std::int64_t local_seconds = Time::utc_milliseconds() / 1000 + Time::utc_offset_minutes() * 60;
    const std::time_t moment = static_cast<std::time_t>(local_seconds);
    std::tm parts{};
    gmtime_r(&moment, &parts);
    char text[64];
    std::snprintf(text, sizeof text, "%02d/%02d %02d:%02d ", parts.tm_mon + 1, parts.tm_mday, parts.tm_hour,
                  parts.tm_min);
    return text;
}

void QH_Tool::SetPlayerPrefsData(const std::vector<QH_Data>& Datas) {
    QH_Response history{Datas};
    const std::vector<QH_Data> older = kept_records();
    // Older records go behind the new ones, so the cut below takes the oldest: 5 new and 198 older
    // make 203, and the last 3 are dropped.
    history.Datas.insert(history.Datas.end(), older.begin(), older.end());
    if (history.Datas.size() > most_records) history.Datas.resize(most_records);
    Preferences::set(history_key, to_json_text(history));
    Preferences::save();  // at once: a test can't be done again
    if (!history.Datas.empty()) log_info(history.Datas.front().DateTime);
}

std::vector<QH_Data> QH_Tool::GetPlayerPrefsData() {
    std::vector<QH_Data> records = kept_records();
    if (!records.empty()) log_info(std::to_string(records.size()));
    return records;
}

}  // namespace vt
