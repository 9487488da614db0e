// What stands where in the visual acuity test: set-up, presentation and history.
#include "acuity/qh_config_panel.h"
#include "acuity/qh_history_panel.h"
#include "acuity/qh_tool.h"
#include "hub/game.h"
#include "hub/tool.h"

namespace vt {
namespace {

using ui::Corner;
using ui::Style;

// The largest optotype leaves this much free above and below itself; the words of the presentation stand
// there.
constexpr float band = 118;

/// A button of the presentation: large, at the side, far from the optotype.
Ref<Button> side_button(Object& panel, const char* name, const char* icon, const char* word, Style style,
                        Corner corner, float y) {
    // The sign of the inset follows the side: 30 inwards from the left edge, -30 from the right
    // one, so the two columns of buttons mirror each other.
    auto made = ui::button(panel, name, "", style)
                    .size(300, 300)
                    .at(corner, {corner == Corner::left ? 30.0f : -30.0f, y});
    made.object().need<RoundBox>().radius = 60;
    ui::icon(made, "Icon", icon).size(140, 140).at(Corner::top, {0, -30});
    ui::text(made, "Word", word, 64, Color::white)
        .at(Corner::bottom, {0, 20})
        .size(280, 90)
        .with([style](Label& label) {
            label.style.weight = Weight::bold;
            // A style gives its outline as a share of the text size, hence the product with the
            // label's size, 64 here.
            label.style.outline = ui::paint(style).outline * label.style.size;
        });
    return made.part();
}

/// A card that lies on the scene's plain ground, where a soft shadow is enough.
Object& sheet(Object& canvas, const char* name, vec2 size) {
    return ui::card(canvas, name).size(size).with([](RoundBox& box) { box.shadow_color.a = 0.18f; }).object();
}

// Builds the presentation, hidden until QH_ConfigPanel shows it. It has to stay hidden while the
// references below are filled in, because on_enabled writes through Text_Self and the four side
// buttons. Hiding it again, as `leave` does, ends the test: on_disabled then hands over the
// records.
QH_DrillPanel& build_drill(Object& canvas, const std::function<void()>& leave) {
    Object& panel =
        ui::veil(canvas, "DrillPanel").hidden().with([](Image& ground) { ground.tint = Color::white; });
    QH_DrillPanel& drill = panel.add<QH_DrillPanel>();
    // Gets no size here: QH_DrillPanel::show_size sets it from level and distance at each step.
    Object& optotype = ui::box(panel, "OnlyImage").object();
    drill.OnlyImage = optotype.add<Optotype>();
    drill.Title = ui::text(panel, "Title", "", 64).size(1000, band).at(Corner::top, {0, -10}).part();
    drill.Text_Tip = ui::text(panel, "Text_Tip", "", 56).size(1300, band).at(Corner::bottom, {0, 6}).part();
    auto mode = ui::button(panel, "Button_Self", "自动", Style::plain)
                    .size(300, 136)
                    .at(Corner::top_right, {-30, -12});
    mode.object().need<RoundBox>().border = 3;
    mode.object().need<RoundBox>().border_color = look::line;
    // This label also holds the mode: QH_DrillPanel::automatic() compares its text with "自动", so
    // the wording can't be changed in one place alone.
    drill.Text_Self = mode.object().at("Text").need<Label>();
    drill.Text_Self->rect().fill({20, 46, 20, 4});
    ui::text(mode, "Hint", "点击切换", 34, look::faint_ink).at(Corner::bottom, {0, 14}).size(260, 40);
    // This handler and those below keep a plain reference to drill, which holds because their
    // buttons are children of the panel that carries it.
    mode.click([&drill] { drill.ButtonSelfOnClick(); });
    ui::button(panel, "Back", "返回", Style::quiet)
        .size(300, 136)
        .at(Corner::top_left, {30, -12})
        .click(leave);
    // The two buttons on a side are 380 apart from centre to centre; at a height of 300 that
    // leaves a gap of 80 between them.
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

/// A drop-down below its caption, both large enough for someone who stands beside the screen.
Ref<DropDown> choice(Object& fields, const char* name, const char* caption, std::vector<std::string> options,
                     int value = 0) {
    // The drop-down itself bears `name`, its wrapper "Field" and the name. Caption (64) and
    // drop-down (150) take 214 of the 226 that a cell of the grid in build_config is high.
    Object& field = ui::box(fields, std::string("Field") + name).object();
    ui::text(field, "Name", caption, 50, look::faint_ink).across(Corner::top, 64, 12).with([](Label& label) {
        label.style.align = TextStyle::Align::left;
    });
    auto made = ui::drop_down(field, name, std::move(options), value).across(Corner::bottom, 150);
    TextStyle& chosen = made.object().at("Caption").need<Label>().style;
    chosen.size = 72;
    chosen.weight = Weight::bold;
    return made.part();
}

// Fifteen entries; the one at index 7, which build_config preselects, is 48 + 7 * 2 = 62
// millimetres.
std::vector<std::string> eye_distances() {
    std::vector<std::string> all;
    for (int millimetres = 48; millimetres <= 76; millimetres += 2)
        all.push_back(std::to_string(millimetres) + "毫米");
    return all;
}

// Builds the set-up. Its option lists are more than wording: the position of an optotype set is
// the index into QH_Tool's table of sets, and the captions of distance and level are compared as
// text when the optotype's size is worked out. Whoever reorders or rewords them has to change
// QH_Tool as well.
QH_ConfigPanel& build_config(Object& canvas, QH_DrillPanel& drill,
                             const std::function<void()>& show_history) {
    Object& panel = sheet(canvas, "ConfigPanel", {1800, 1340});
    QH_ConfigPanel& config = panel.add<QH_ConfigPanel>();
    config.DrillPanel = drill;
    ui::title(panel, "Title", "视力检查").at(Corner::top, {0, -40});
    // Two cells of 780 and a gap of 80 make 1640, just what the sheet's 1800 leave between margins
    // of 80.
    Object& fields = ui::grid(panel, "Fields", {780, 226}, {80, 44}, 2).fill({80, 290, 80, 180});
    config.VersionDropdown = choice(fields, "VersionDropdown", "视标",
                                    {"E字表", "图形表", "水果表", "字母数字表", "C字表", "凹字表"});
    config.DistanceDropdown = choice(fields, "DistanceDropdown", "检查距离", {"一米", "二米", "三米"});
    config.StartPlanDropdown = choice(fields, "StartPlanDropdown", "开始视力", QH_Tool::levels());
    // Starts at the last level, as the list above starts at the first, so an untouched set-up runs
    // through the whole range. Both lists come from levels(), which lets But_Affirm compare their
    // indices.
    config.EndPlanDropdown = choice(fields, "EndPlanDropdown", "结束视力", QH_Tool::levels(),
                                    static_cast<int>(QH_Tool::levels().size()) - 1);
    config.EyeDropdown = choice(fields, "EyeDropdown", "检查眼", {"右眼", "左眼", "双眼"});
    config.EyeDistanceDropdown = choice(fields, "EyeDistanceDropdown", "瞳距", eye_distances(), 7);
    config.Text_Tip = ui::text(panel, "Text_Tip", "结束视力不能低于开始视力", 52, look::bad_low)
                          .at(Corner::bottom, {0, 236})
                          .size(1200, 70)
                          .object();
    Object& buttons = ui::row(panel, "Buttons", 60).across(Corner::bottom, 150, 60, 56);
    ui::button(buttons, "History", "检查记录", Style::quiet).click(show_history);
    ui::button(buttons, "But_Affirm", "开始检查", Style::good).size(560, 150).click([&config] {
        config.But_Affirm();
    });
    return config;
}

struct Column {
    const char* caption;
    float width;
};
// The order is that of the texts in QH_HistoryPanel::SetItem, which fills a row by position. The
// widths add up to table_width; a changed width needs a changed sum.
constexpr Column columns[] = {{"序号", 110}, {"视标", 230}, {"距离", 130}, {"视力", 270}, {"眼别", 130},
                              {"瞳距", 180}, {"张数", 130}, {"正确", 130}, {"错误", 130}, {"时间", 300}};
constexpr float table_width = 1740;

// Makes the heading as well as the records, so that their columns line up. The ground is a
// component of the row and not a child, so child(i) is the label of columns[i]. The height of 65
// is also row_height in the history panel, which computes the length of the list from it.
Object& build_row(Object& parent, const char* name, Color ground, Color words) {
    Object& row = ui::row(parent, name, 0).size(table_width, 65).object();
    row.add<RoundBox>([&](RoundBox& box) {
        box.set_color(ground);
        box.radius = 16;
        box.takes_presses = false;
    });
    for (const Column& column : columns)
        ui::text(row, "Text", "", 42, words).size(column.width, 65)->wraps = false;
    return row;
}

void build_history(Object& canvas, const std::function<void()>& leave) {
    Object& panel = sheet(canvas, "HistoryPanel", {1900, 1440});
    // Hidden before the component is added, since on_enabled needs Text_None, Content and Prefab.
    // As it runs at each showing, the table is read anew whenever the panel opens.
    panel.set_active(false);
    ui::title(panel, "Title", "检查记录").at(Corner::top, {0, -40});
    Object& heads = build_row(panel, "Heads", look::quiet_low, Color::white);
    ui::Made<Rect>(heads.need<Rect>()).at(Corner::top, {0, -190});
    for (int i = 0; i < heads.child_count(); ++i) heads.child(i).need<Label>().text = columns[i].caption;
    // The heading begins 190 below the top and is 65 high, so it ends at 255; the list begins at
    // 262.
    auto list = ui::scroll(panel, "List", 0).fill({50, 70, 50, 262});
    Stack& rows = ui::content(list).need<Stack>();
    // QH_HistoryPanel sets the height of the content from the number of records, so the stack must
    // not size itself or its rows.
    rows.hug = rows.stretch = false;
    rows.justify = 0;
    // Far from the buttons of the set-up below it: a second tap must not begin a test.
    ui::button(panel, "Back", "返回", Style::quiet)
        .size(300, 120)
        .at(Corner::top_left, {80, -40})
        .click(leave);
    Object& none = ui::text(panel, "Text_None", "还没有检查记录", 64, look::faint_ink).object();
    panel.add<QH_HistoryPanel>([&](QH_HistoryPanel& history) {
        history.Text_None = none;
        history.Content = ui::content(list);
        history.Prefab = [](Object& content) -> Object& {
            // Counted before the new row is added: the first row sees 0 and stays clear, the
            // second sees 1 and is tinted.
            const bool striped = content.child_count() % 2 == 1;
            return build_row(content, "Row", striped ? look::well : Color::clear, look::ink);
        };
    });
}

// Builds the presentation before the set-up, which keeps a reference to it, and connects the
// panels through callbacks that show and hide them by name.
void build_acuity() {
    Object::make("SendDate").add<SendDate>();
    Object& canvas = ui::canvas("Canvas");
    // Where the display doesn't report its size, optotypes are measured in these units; the largest must fit.
    canvas.need<Canvas>().reference = {2048, 1536};
    // The callbacks below take copies of this function, because they are called long after
    // build_acuity has returned; the canvas it refers to stays with the scene.
    const auto show = [&canvas](const char* panel, bool shown) { canvas.at(panel).set_active(shown); };
    // No moving pattern here: it would leave after-images in the eyes that are to be measured.
    ui::veil(canvas, "Ground")->tint = look::well;
    // The presentation lies over the set-up and hides it whole.
    QH_DrillPanel& drill = build_drill(canvas, [show] { show("DrillPanel", false); });
    build_config(canvas, drill, [show] {
        show("ConfigPanel", false);
        show("HistoryPanel", true);
    });
    build_history(canvas, [show] {
        show("HistoryPanel", false);
        show("ConfigPanel", true);
    });
    // Built first, it would otherwise lie beneath the set-up and the history.
    drill.object().bring_to_front();
}

const BareGameScene acuity{"QuantitativeHyperopia",
                           "A visual acuity test: which way each letter E opens is told", build_acuity};

}  // namespace
}  // namespace vt
