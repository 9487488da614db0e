/*
 * Runs a test from the moment the panel is shown until it is hidden. Steps come from the buttons
 * or, in automatic mode, from the timer in on_frame, and go through DownOrTopOnClick, which
 * counts, moves on within the level or to the next one and refreshes size, picture and tip. The
 * current level's caption is the key to its record in DataDic. Showing the panel clears the
 * records, so a test has to be started after that; hiding it delivers them.
 */
#include "acuity/qh_drill_panel.h"

#include <algorithm>

#include "acuity/qh_tool.h"
#include "engine/draw/surface.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "engine/storage/record.h"
#include "engine/ui/canvas.h"
#include "hub/common_tool.h"
#include "hub/host_bridge.h"
#include "hub/resource_manager.h"

namespace vt {

void QH_DrillPanel::on_enabled() {
    // Set to manual so that the toggle two lines below ends in automatic mode, with colour and
    // buttons to match.
    Text_Self->text = "手动";
    timer = 0;
    ButtonSelfOnClick();
    DataDic.clear();
}

void QH_DrillPanel::on_disabled() {
    // Without a started test there is nothing to deliver.
    if (DataDic.empty()) return;
    GantryOrAndroid::gantryUploadAndroid(to_json_text(QH_Response{DataDic}));
    QH_Tool::SetPlayerPrefsData(DataDic);
}

// The record of the current level, or null before a test. The pointer goes into DataDic, so it is
// lost once switch_level adds a record.
QH_Data* QH_DrillPanel::data() {
    const auto found = std::find_if(DataDic.begin(), DataDic.end(),
                                    [this](const QH_Data& record) { return record.PlanDropdown == level_; });
    return found == DataDic.end() ? nullptr : &*found;
}

void QH_DrillPanel::StartGameTran(int v, QH_Data da, std::vector<std::string> pl) {
    PlaneList = std::move(pl);
    Versio = v;
    da.DateTime = QH_Tool::GetDateTime();
    // Copied before `da` is moved away below; data() finds the first record by it.
    level_ = da.PlanDropdown;
    Title->text = "请保持" + da.DistanceDropdown + "距离";
    DataDic = {std::move(da)};
    SpriteList = QH_Tool::GetABNameJson(v);
    if (Surface::dots_per_inch() <= 0)
        log_warning(
            "the display doesn't report its dots per inch: optotypes are as large as the screen makes them");
    if (SpriteList.empty()) log_error("the picture table has no optotypes " + QH_Tool::GetSkinName(v));
    show_size();
    show_picture(1);
    show_tip();
}

void QH_DrillPanel::ButtonSelfOnClick() {
    const bool to_automatic = !automatic();
    // The first automatic picture gets its full interval.
    if (to_automatic) timer = 0;
    Text_Self->text = to_automatic ? "自动" : "手动";
    Text_Self->style.color = to_automatic ? Color(0, 128.0f / 255, 0) : Color(1, 0, 0);
    for (const auto& button : {But_Top, But_Down, But_True, But_False})
        button->object().set_active(!to_automatic);
}

void QH_DrillPanel::TrueOrFalseOnClick(bool isAction) {
    // Counted before the step, which may already lead to another level.
    if (QH_Data* record = data()) ++(isAction ? record->TrueCount : record->FalseCount);
    DownOrTopOnClick(true);
}

void QH_DrillPanel::DownOrTopOnClick(bool isAction) {
    QH_Data* record = data();
    if (!record) return;
    // Counts for the level that is being left. After switch_level `record` may dangle, so it isn't
    // used below.
    if (!automatic()) ++record->TextureCount;
    const int pictures = static_cast<int>(SpriteList.size());
    if (isAction) {
        ++index;
        // A level ends at its own number of pictures or at the end of the set, whichever comes
        // first: 0.1 shows 2, so index 2 leads on to the next level.
        if (index >= pictures || index == QH_Tool::GeTLoadNumber(level_)) {
            index = 0;
            switch_level(1);
        }
    } else {
        --index;
        if (index < 0) {
            // Switches first, because the last index depends on the new level: back to 0.1 with
            // its 2 pictures gives 1. Without pictures it stays at 0.
            switch_level(-1);
            index = std::max(std::min(pictures, QH_Tool::GeTLoadNumber(level_)) - 1, 0);
        }
    }
    ResourceManager::GetInstance().UnloadAssetBundle(true);
    SpriteList = Common_Tool::RandomSortA(SpriteList);
    show_size();
    show_picture(index);
    show_tip();
}

/// To the next or previous level of the range, round its ends. A level that comes again goes on with its
/// record.
void QH_DrillPanel::switch_level(int by) {
    const int count = static_cast<int>(PlaneList.size());
    if (count <= 1) return;
    const auto place = std::find(PlaneList.begin(), PlaneList.end(), level_) - PlaneList.begin();
    // Copied while level_ still names the old record; set, distance and eye carry over to the new
    // one. The caller has made sure that there is a record.
    QH_Data next = *data();
    // Adding count keeps the remainder from going negative: from place 0 back by 1 in 5 levels
    // gives 4.
    level_ = PlaneList[(static_cast<int>(place) + by + count) % count];
    if (data()) return;
    next.PlanDropdown = level_;
    next.TextureCount = next.TrueCount = next.FalseCount = 0;
    next.DateTime = QH_Tool::GetDateTime();
    DataDic.push_back(std::move(next));
}

void QH_DrillPanel::show_size() {
    const auto size = data() ? QH_Tool::GetEyeSizeTexture(*data()) : std::nullopt;
    if (!size) return log_error("there is no acuity level " + level_);
    const Canvas& canvas = *object().get_in_parents<Canvas>();
    const float dots = Surface::dots_per_inch();
    // From units to screen pixels: at 100 dots per inch, 1300 units are 4.363335 centimetres,
    // about 171.8 pixels. Dividing by the canvas's scale below cancels the scale that drawing
    // applies again.
    const float pixels_per_unit = dots > 0 ? dots * QH_Tool::inches_per_unit : canvas.whole_screen_scale();
    OnlyImage->rect().set_size(vec2(*size * pixels_per_unit / canvas.scale()));
}

void QH_DrillPanel::show_picture(std::size_t place) {
    if (SpriteList.empty()) return;
    // A place beyond the list falls back to the last picture. If loading fails, the previous
    // picture stays.
    const std::string& name = SpriteList[std::min(place, SpriteList.size() - 1)];
    if (auto picture = ResourceManager::GetInstance().loadAB<Pixels>(QH_Tool::GetSkinPath(Versio), name))
        OnlyImage->show(std::move(picture));
}

void QH_DrillPanel::show_tip() {
    Text_Tip->text = "图片序号：" + std::to_string(index + 1) + "       目前视力：" + level_;
}

void QH_DrillPanel::on_frame() {
    if (!automatic() || DataDic.empty()) return;
    timer += Time::step();
    const float interval = QH_Tool::GetSkinTime(Versio);
    if (timer <= interval) return;
    log_info(std::to_string(static_cast<int>(interval)));
    // Starts from zero; the time beyond the interval isn't carried over.
    timer = 0;
    DownOrTopOnClick(true);
}

}  // namespace vt
