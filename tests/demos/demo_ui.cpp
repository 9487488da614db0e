// All UI parts together, over a moving pattern.
#include "engine/draw/camera.h"
#include "engine/scene/scenes.h"
#include "engine/ui/build.h"
#include "hub/moving_pattern.h"

namespace vt {
namespace {

void build_buttons(Object& card) {
    using ui::Style;
    ui::banner(card, "Title", "快乐训练").size(500, 140);
    Object& buttons = ui::column(card, "Buttons").fill({50, 50, 50, 110});
    // The card must be a direct child of the canvas. Dialogs, toasts and floating words go on the
    // canvas and not on the card, so they aren't bound to its narrow column.
    Object& canvas = *card.parent();
    ui::button(buttons, "Dialog", "对话框").click([&canvas] {
        // The first answer carries an action of its own, which shows a toast; the second is given
        // only a label.
        ui::dialog(
            canvas, "要重新开始这一局吗？", "重新开始", [&canvas] { ui::toast(canvas, "新的一局"); }, "继续");
    });
    ui::button(buttons, "Toast", "提示", Style::good).click([&canvas] {
        ui::toast(canvas, "请保持一米距离");
    });
    ui::button(buttons, "Float", "得分", Style::warm).click([&canvas] {
        ui::floating_text(canvas, {0, 300}, "+10");
    });
    ui::button(buttons, "Plain", "返回", Style::plain);
    // The arrow reaches the button part itself, which is switched off to show how a disabled
    // button looks beside the live ones.
    ui::button(buttons, "Off", "不可用", Style::bad)->set_interactable(false);
}

// The controls get fixed starting values and no handlers, so each can be tried by hand without
// changing anything else.
void build_choices(Object& card) {
    Object& rows = ui::column(card, "Rows", 38).fill(vec4(40));
    ui::setting(rows, "Level", "关卡", {"3x3", "4x4", "5x5", "6x6", "7x7", "8x8", "9x9", "10x10", "11x11"}, 2)
        .size(640, 136);
    ui::drop_down(rows, "Skin", {"动物", "水果", "国旗"}).size(640, 136);
    Object& switches = ui::row(rows, "Switches", 60).size(560, 100);
    // One switch of each state, to compare the two looks side by side.
    ui::toggle(switches, "On", true);
    ui::toggle(switches, "Off", false);
    ui::slider(rows, "Volume", 0.6f).size(560, 40);
    ui::progress(rows, "Progress", 0.35f).size(560, 36);
    ui::stars(rows, "Stars", 2);
    Object& icons = ui::row(rows, "Icons", 24).size(600, 136);
    ui::icon_button(icons, "Home", "home");
    ui::icon_button(icons, "Retry", "retry", ui::Style::good);
    ui::icon_button(icons, "Music", "music", ui::Style::warm);
    ui::icon_button(icons, "Pause", "pause", ui::Style::plain);
}

void build_levels(Object& card) {
    std::vector<ui::LevelField> fields;
    for (int i = 1; i <= 40; ++i)
        fields.push_back({.number = i, .stars = i > 22 ? 0 : 1 + i % 3, .locked = i > 23});
    // As with the buttons, the toast belongs to the canvas, which is why this card must be its
    // direct child.
    Object& canvas = *card.parent();
    ui::levels(card, "Levels", fields, [&canvas](int level) {
        ui::toast(canvas, "第" + std::to_string(level) + "关");
    }).fill(vec4(20));
}

void build_demo_ui() {
    Object::make("Camera").add<Camera>();
    Object::make("Pattern").add<BackgroundRunning>();
    Object& canvas = ui::canvas("Canvas");
    // The three cards stand side by side without overlapping. Measured from the centre they reach
    // from -1002 to -422, from -410 to 310 and from 332 to 992, so widening one means moving its
    // neighbours.
    build_buttons(ui::card(canvas, "Left").size(580, 1020).at(ui::Corner::centre, {-712, -100}));
    build_choices(ui::card(canvas, "Middle").size(720, 1020).at(ui::Corner::centre, {-50, -100}));
    build_levels(ui::card(canvas, "Right").size(660, 1020).at(ui::Corner::centre, {662, -100}));
    Object& bar = ui::plate(canvas, "Bar").size(1000, 110).at(ui::Corner::top, {0, -24});
    // Colour tags inside the string tint the numbers, so one label holds the whole line.
    ui::text(bar, "Text", "时间 <color=#ffc02e>01:25</color>     得分 <color=#ffc02e>120</color>     第3关",
             56, Color::white)
        .fill();
}

const SceneEntry demo_ui{"DemoUI", build_demo_ui};

}  // namespace
}  // namespace vt
