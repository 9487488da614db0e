// What stands where in the visual acuity test: set-up, presentation and history.
#include "acuity/qh_config_panel.h"
#include "acuity/qh_history_panel.h"
#include "acuity/qh_tool.h"
#include "engine/scene/scenes.h"
#include "hub/background_running.h"
#include "hub/tool.h"

namespace vt {
namespace {

using ui::Corner;
using ui::Style;

constexpr float drill_text = 60;

/// A button of the presentation: large, at the side, far from the optotype.
Ref<Button> side_button(Object& panel, const char* name, const char* icon, const char* word, Style style,
                        Corner corner, float y) {
    auto made = ui::button(panel, name, "", style)
                    .size(300, 300)
                    .at(corner, {corner == Corner::left ? 30.0f : -30.0f, y});
    made.object().need<RoundBox>().radius = 60;
    ui::icon(made, "Icon", icon).size(140, 140).at(Corner::top, {0, -30});
    ui::text(made, "Word", word, 64, Color::white).at(Corner::bottom, {0, 20}).size(280, 90)->style.weight =
        Weight::bold;
    return made.part();
}

QH_DrillPanel& build_drill(Object& canvas, const std::function<void()>& leave) {
    Object& panel = ui::image(canvas, "DrillPanel").fill().hidden().object();
    QH_DrillPanel& drill = panel.add<QH_DrillPanel>();
    Object& optotype = ui::box(panel, "OnlyImage").object();
    drill.OnlyImage = optotype.add<Optotype>();
    drill.Title = ui::text(panel, "Title", "", drill_text).at(Corner::top, {0, -10}).size(1000, 80).part();
    drill.Text_Tip = ui::text(panel, "Text_Tip", "", 44, look::faint_ink)
                         .at(Corner::bottom, {0, 10})
                         .size(1100, 70)
                         .part();
    auto mode = ui::button(panel, "Button_Self", "自动", Style::plain)
                    .size(300, 124)
                    .at(Corner::top_right, {-30, -24});
    drill.Text_Self = mode.object().at("Text").need<Label>();
    mode.click([&drill] { drill.ButtonSelfOnClick(); });
    ui::button(panel, "Back", "返回", Style::quiet)
        .size(300, 124)
        .at(Corner::top_left, {30, -24})
        .click(leave);
    drill.But_Top = side_button(panel, "But_Top", "arrow_left", "上一个", Style::accent, Corner::left, 180);
    drill.But_Down =
        side_button(panel, "But_Down", "arrow_right", "下一个", Style::accent, Corner::right, 180);
    drill.But_False = side_button(panel, "But_False", "cross", "错误", Style::bad, Corner::left, -200);
    drill.But_True = side_button(panel, "But_True", "check", "正确", Style::good, Corner::right, -200);
    drill.But_Top->on_click_do([&drill] { drill.DownOrTopOnClick(false); });
    drill.But_Down->on_click_do([&drill] { drill.DownOrTopOnClick(true); });
    drill.But_False->on_click_do([&drill] { drill.TrueOrFalseOnClick(false); });
    drill.But_True->on_click_do([&drill] { drill.TrueOrFalseOnClick(true); });
    return drill;
}

Ref<DropDown> choice(Object& rows, const char* name, const char* caption, std::vector<std::string> options,
                     int value = 0) {
    Object& row = ui::row(rows, std::string("Row") + name, 40).size(1240, 132);
    ui::text(row, "Caption", caption, 60).size(420, 132).with([](Label& label) {
        label.style.align = TextStyle::Align::right;
        label.style.weight = Weight::bold;
    });
    auto made = ui::drop_down(row, name, std::move(options), value).size(760, 132);
    made.object().at("Caption").need<Label>().style.size = 60;
    return made.part();
}

std::vector<std::string> eye_distances() {
    std::vector<std::string> all;
    for (int millimetres = 48; millimetres <= 76; millimetres += 2)
        all.push_back(std::to_string(millimetres) + "毫米");
    return all;
}

QH_ConfigPanel& build_config(Object& canvas, QH_DrillPanel& drill,
                             const std::function<void()>& show_history) {
    Object& panel = ui::card(canvas, "ConfigPanel").size(1420, 1400).object();
    QH_ConfigPanel& config = panel.add<QH_ConfigPanel>();
    config.DrillPanel = drill;
    ui::title(panel, "Title", "视力检查").at(Corner::top, {0, -30});
    Object& rows = ui::column(panel, "Rows", 22).fill({60, 260, 60, 170});
    config.VersionDropdown = choice(rows, "VersionDropdown", "视标",
                                    {"E字表", "图形表", "水果表", "字母数字表", "C字表", "凹字表"});
    config.DistanceDropdown = choice(rows, "DistanceDropdown", "检查距离", {"一米", "二米", "三米"});
    config.StartPlanDropdown = choice(rows, "StartPlanDropdown", "开始视力", QH_Tool::levels());
    config.EndPlanDropdown = choice(rows, "EndPlanDropdown", "结束视力", QH_Tool::levels(),
                                    static_cast<int>(QH_Tool::levels().size()) - 1);
    config.EyeDropdown = choice(rows, "EyeDropdown", "检查眼", {"右眼", "左眼", "双眼"});
    config.EyeDistanceDropdown = choice(rows, "EyeDistanceDropdown", "瞳距", eye_distances(), 7);
    config.Text_Tip = ui::text(panel, "Text_Tip", "结束视力不能低于开始视力", 52, look::bad)
                          .at(Corner::bottom, {0, 206})
                          .size(1200, 70)
                          .object();
    Object& buttons = ui::row(panel, "Buttons", 60).across(Corner::bottom, 150, 60, 48);
    ui::button(buttons, "History", "检查记录", Style::quiet).click(show_history);
    ui::button(buttons, "But_Affirm", "开始检查", Style::good).size(560, 150).click([&config] {
        config.But_Affirm();
    });
    return config;
}

constexpr float column_widths[] = {90, 220, 130, 250, 120, 160, 130, 120, 120, 270};
constexpr float table_width = 1760;

Object& build_row(Object& parent, Color color) {
    Object& row = ui::row(parent, "Row", 16).size(table_width, 65);
    for (const float width : column_widths)
        ui::text(row, "Text", "", 38, color).size(width, 65)->wraps = false;
    return row;
}

void build_history(Object& canvas, const std::function<void()>& leave) {
    Object& panel = ui::card(canvas, "HistoryPanel").size(1920, 1420).hidden().object();
    ui::title(panel, "Title", "检查记录").at(Corner::top, {0, -30});
    Object& heads = build_row(panel, look::faint_ink);
    ui::Made<Rect>(heads.need<Rect>()).at(Corner::top, {0, -170});
    const char* captions[] = {"序号", "视标", "距离", "视力", "眼别", "瞳距", "张数", "正确", "错误", "时间"};
    for (int i = 0; i < heads.child_count(); ++i) heads.child(i).need<Label>().text = captions[i];
    auto list = ui::scroll(panel, "List", 0).fill({70, 230, 70, 250});
    Stack& rows = ui::content(list).need<Stack>();
    rows.hug = false;
    rows.justify = 0;
    ui::button(panel, "Back", "返回", Style::quiet).at(Corner::bottom, {0, 44}).click(leave);
    panel.add<QH_HistoryPanel>([&](QH_HistoryPanel& history) {
        history.Content = ui::content(list);
        history.Prefab = [](Object& content) -> Object& { return build_row(content, look::ink); };
    });
}

void build_acuity() {
    Object::make("SendDate").add<SendDate>();
    Object::make("BackgroundRunning").add<BackgroundRunning>();
    Object& canvas = ui::canvas("Canvas");
    // The sizes of optotypes are measured in these units; the largest one must fit.
    canvas.need<Canvas>().reference = {2048, 1536};
    const auto show = [&canvas](const char* panel, bool shown) { canvas.at(panel).set_active(shown); };
    // The presentation lies over the set-up and hides it whole: nothing moves around an optotype.
    QH_DrillPanel& drill = build_drill(canvas, [show] { show("DrillPanel", false); });
    build_config(canvas, drill, [show] {
        show("ConfigPanel", false);
        show("HistoryPanel", true);
    });
    build_history(canvas, [show] {
        show("HistoryPanel", false);
        show("ConfigPanel", true);
    });
    drill.object().bring_to_front();
}

const SceneEntry acuity{"QuantitativeHyperopia", build_acuity};

}  // namespace
}  // namespace vt
