/*
 * Fills the history table each time the panel is shown. It reads the kept records, sets the length
 * of the scrolled content and writes one row per record; rows from an earlier showing are used
 * again, and Prefab makes those that are still lacking.
 */
#include "acuity/qh_history_panel.h"

#include "acuity/qh_tool.h"

namespace vt {
namespace {

constexpr float row_height = 65;
constexpr float margin = 50;

}  // namespace

void QH_HistoryPanel::on_enabled() {
    Datas = QH_Tool::GetPlayerPrefsData();
    Text_None->set_active(Datas.empty());
    Content->get_in_parents<ScrollView>()->set_offset(0);
    // Three records give 3 * 65 + 50 = 245, the last 50 being free space.
    Content->need<Rect>().set_size_delta({0, static_cast<float>(Datas.size()) * row_height + margin});
    for (int i = 0; i < static_cast<int>(Datas.size()); ++i) {
        // A new row is added at the end of Content, so it becomes child i and later showings find
        // it there.
        Object& row = i < Content->child_count() ? Content->child(i) : Prefab(*Content);
        row.set_active(true);
        SetItem(row, Datas[i], i + 1);
    }
}

void QH_HistoryPanel::SetItem(Object& row, const QH_Data& record, int index) {
    // In the order of the scene's columns; a row must have a label for each of these ten texts.
    const std::string texts[] = {std::to_string(index),
                                 record.VersionDropdown,
                                 record.DistanceDropdown,
                                 record.PlanDropdown,
                                 record.EyeDropdown,
                                 record.EyeDistanceDropdown,
                                 std::to_string(record.TextureCount),
                                 std::to_string(record.TrueCount),
                                 std::to_string(record.FalseCount),
                                 record.DateTime};
    for (int i = 0; i < static_cast<int>(std::size(texts)); ++i) row.child(i).need<Label>().text = texts[i];
}

}  // namespace vt
