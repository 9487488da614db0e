// What stands where in the menu of the box tunnel.
#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "games/arcade/box_tunnel/figure.h"
#include "games/arcade/box_tunnel/menu.h"
#include "games/arcade/box_tunnel/panels.h"
#include "games/arcade/box_tunnel/scenes.h"
#include "games/arcade/box_tunnel/tunnel.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::box_tunnel {
namespace {

using ui::Corner;
using ui::Style;

/// The box at home in its tunnel.
void make_view() {
    // Negative z leads towards the camera, which stands at z -14, so the marks come at the viewer.
    for (const Ref<Repeating>& marks : make_tunnel().marks) marks->speed = {0, 0, -20};

    Object& box = Object::make("Box");
    box.transform().set_local_position({0, -2.2f, 0});
    box.transform().set_local_degrees({14, 24, 0});
    box.transform().set_local_scale(2.1f);
    Object& figure = make_figure(box, make_paint(), make_paint(Color::hex(0xfff4d6)));
    // The last height and angle equal the first ones, so that the repeat has no jump.
    static const auto hover = std::make_shared<const Clip>(
        Clip(3, true).y({{0, 0}, {1.5f, 0.3f}, {3, 0}}).turn({{0, -4}, {1.5f, 4}, {3, -4}}));
    figure.add<Animator>().state("Hover", hover).start_in("Hover");
    Object& face = figure.at("Body/Box");
    face.need<Model>().tint = Color::hex(0xff9a3d);
    face.add<zr_ColorChanger>([](zr_ColorChanger& changer) {
        for (const Palette& each : palettes()) changer.ColorArray.push_back(each.PlayerColor);
        changer.Lerp = 2;
    });

    Object& eye = Object::make("Camera");
    eye.transform().set_local_position({0, -1.5f, -14});
    eye.add<Camera>([](Camera& camera) {
        camera.perspective = true;
        camera.field_of_view = 62;
    });
    eye.add<Environment>([](Environment& air) {
        air.sky = Color::hex(0xdbe6ff);
        air.ground = Color::hex(0xa9a3bd);
        air.fog_start = 70;
        air.fog_end = 128;
    });
}

void make_carousel(Object& home, zr_MenuManager& menu) {
    // Smallest at 0.22 s; ChangeMenu() swaps the name at 0.25 s, while the button is still small.
    static const auto change = std::make_shared<const Clip>(
        Clip(0.5f).scale({{0, 1}, {0.22f, 0.8f, ease::in_quad}, {0.5f, 1, ease::out_back}}));
    ui::banner(home, "Title", "方块冲冲冲").size(900, 170).at(Corner::top, {0, -60});
    Object& row = ui::row(home, "Carousel", 48).size(1240, 220).at(Corner::bottom, {0, 70});
    ui::icon_button(row, "BackwardButton", "arrow_left", Style::plain).click([&menu] {
        menu.ChangeMenu(false);
    });
    Object& select =
        ui::button(row, "SelectButton", "", Style::good).size(640, 190).click([&menu] { menu.LoadOption(); });
    menu.ButtonSelectAnim = select.add<Animator>().state("change", change);
    // The button's own label shows the name of the entry, hence the empty text above. It is looked
    // up as Text before it gets its new name.
    menu.MenuNameText = select.at("Text").need<Label>();
    menu.MenuNameText->style.size = 92;
    menu.MenuNameText->object().set_name("MenuNameText");
    ui::icon_button(row, "ForwardButton", "arrow_right", Style::plain).click([&menu] {
        menu.ChangeMenu(true);
    });
}

/// A card with a title over everything, and the way back.
Object& make_panel(Object& screen, const char* name, const char* title, vec2 size,
                   std::function<void()> close) {
    Object& ground = ui::veil(screen, name).hidden();
    Object& card = ui::card(ground, "Card").size(size);
    ui::banner(card, "Title", title).size(640, 156);
    // Home is looked up by name under the same parent, so the carousel's box has to exist before a
    // panel is made.
    ground.add<ShowsAlone>([&](ShowsAlone& it) { it.behind = screen.at("Home"); });
    ui::icon_button(card, "CloseButton", "cross", Style::quiet)
        .at(Corner::top_right, {30, 30})
        .click(std::move(close));
    return ground;
}

// Makes the panel of a carousel entry: the title is the entry's name, and the panel goes into
// Menus, where ActiveMenu() finds it. MenuNames and Menus must have that entry already. Returns
// the card, to be filled, not the veil that is shown and hidden.
Object& make_panel(Object& screen, zr_MenuManager& menu, const char* name, int entry, vec2 size) {
    Object& panel = make_panel(screen, name, menu.MenuNames[static_cast<std::size_t>(entry)], size,
                               [&menu] { menu.CloseMenu(); });
    menu.Menus[static_cast<std::size_t>(entry)] = panel;
    return panel.at("Card");
}

// Makes the controls and hands them to the menu; zr_MenuManager::on_created() fills in the stored
// values.
void make_options(Object& screen, zr_MenuManager& menu) {
    Object& card = make_panel(screen, menu, "Options", zr_MenuManager::OPTIONS, {880, 650});
    Object& rows = ui::column(card, "Rows", 28).fill({40, 40, 40, 90});
    menu.QualityText = add_option(rows, "QualityButton", "画质", [&menu] { menu.turn_quality(); });
    menu.AudioText = add_option(rows, "AudioButton", "声音", [&menu] { menu.turn_audio(); });
    menu.VolumeSlider = add_volume(rows, [&menu](float value) { menu.Volume(value); });
}

void make_credits(Object& screen, zr_MenuManager& menu) {
    Object& card = make_panel(screen, menu, "Credits", zr_MenuManager::CREDITS, {1240, 700});
    Object& rows = ui::column(card, "Rows", 22).fill({40, 40, 40, 90});
    for (const auto& [work, maker] :
         {std::pair("文字", "Noto Sans CJK · 站酷快乐体"), std::pair("图标", "Noto Emoji"),
          std::pair("乐器", "Fluid (R3) Mono")}) {
        Object& row = ui::well(rows, work).size(1120, 140);
        ui::text(row, "Work", work, 50, look::faint_ink)
            .at(Corner::left, {44, 0})
            .size(200, 80)
            ->style.align = TextStyle::Align::left;
        ui::text(row, "Maker", maker).at(Corner::right, {-44, 0}).size(840, 80)->style.align =
            TextStyle::Align::right;
    }
    ui::text(rows, "Thanks", "感谢所有分享作品的人", 46, look::faint_ink).size(1000, 70);
}

void make_info(Object& screen, zr_MenuManager& menu) {
    Object& card = make_panel(screen, menu, "Info", zr_MenuManager::INFO, {1240, 700});
    ui::image(card, "Rule", hub::picture("box_tunnel", "rule")).size(1100, 420).at(Corner::top, {0, -100});
    ui::text(card, "Line", how_to_play(menu_scene).line, 56).size(1140, 90).at(Corner::bottom, {0, 50});
}

void make_mode_chooser(Object& screen, zr_MenuManager& menu) {
    // Uses the general make_panel(), as the chooser isn't in Menus: LoadOption() opens it through
    // GameModeUI, and CloseSelectGM() closes it.
    Object& chooser =
        make_panel(screen, "GameModes", "选择模式", {1240, 820}, [&menu] { menu.CloseSelectGM(); });
    menu.GameModeUI = chooser;
    Object& card = chooser.at("Card");
    Object& modes = ui::row(card, "Modes", 40).size(1120, 430).at(Corner::top, {0, -100});
    const auto mode = [&](int id, const char* name, const char* words, const char* picture) {
        Button& button = ui::button(modes, name, words, Style::plain).size(540, 420);
        button.get<RoundBox>()->radius = look::radius;
        // Keeps the words below the picture, which takes 30 to 300 from the top: of 420, 300 above
        // and 16 below leave 104.
        button.object().at("Text").need<Rect>().fill({20, 16, 20, 300});
        ui::image(button.object(), "Picture", hub::picture("box_tunnel", picture))
            .size(420, 270)
            .at(Corner::top, {0, -30})
            ->takes_presses = false;
        // SelectGameModeButton() looks for this tick by its name, Chosen, and shows it on the
        // pressed button alone.
        ui::icon(button.object(), "Chosen", "check", look::good_low)
            .size(110, 110)
            .at(Corner::top_right, {-16, -16})
            .hidden();
        // The id is copied, because the parameter is gone when the press comes; menu and button
        // are held by reference and must outlive the handler.
        button.on_click_do([&menu, &button, id] {
            menu.SelectGameModeButton(button);
            menu.SelectGameMode(id);
        });
        menu.GameModesButtons.emplace_back(button);
    };
    // The ids are the values of zr_GameMode, as SelectGameMode() stores them unchanged.
    mode(1, "PickUpButton", "收集", "pick_up");
    mode(2, "FreeButton", "自由", "free");
    // Fits between the button, whose top is at 48 + 150 = 198 from the bottom, and the row of
    // modes, which ends at 820 - 100 - 430 = 290: the notice takes 212 to 276.
    menu.NonSelectGMText = ui::text(card, "NonSelectGMText", "请先选择一个模式", 46, look::bad_low)
                               .size(900, 64)
                               .at(Corner::bottom, {0, 212})
                               .part();
    ui::button(card, "PlayButton", "出发", Style::good)
        .size(620, 150)
        .at(Corner::bottom, {0, 48})
        .click([&menu] { menu.LoadScene(); });
}

/// The box tumbles off while the tunnel is made ready.
void make_loading_screen(Object& screen, zr_MenuManager& menu) {
    // zr_MenuManager::load() waits for the length of this clip, so a longer one also delays the
    // game. The path must match the names Plate and Box below. From -330 to 330 the box, 140 wide,
    // stays on the plate: its side reaches 400 of 450.
    static const auto load =
        std::make_shared<const Clip>(Clip(0.9f)
                                         .turn({{0, 0}, {0.9f, -360, ease::linear}}, "Plate/Box")
                                         .x({{0, -330}, {0.9f, 330}}, "Plate/Box"));
    Object& ground = ui::veil(screen, "Loading").hidden();
    // Lies beside Panels rather than in it, because Panels as a whole is what stands behind it.
    ground.add<ShowsAlone>([&](ShowsAlone& it) { it.behind = screen.at("Panels"); });
    Object& plate = ui::plate(ground, "Plate").size(900, 200).at(Corner::bottom, {0, 80});
    ui::image(plate, "Box", hub::picture("box_tunnel", "box")).size(140, 140)->takes_presses = false;
    menu.LoadAnimator = ground.add<Animator>().state("load", load).start_in("load");
}

// The order matters: the names and slots come before the panels that use them, and Home before the
// panels that look it up. zr_MenuManager::on_created() uses labels and the slider that are made
// further down, so it may run only after they are set.
void build_menu() {
    make_view();
    Object& screen = ui::canvas("Screen");
    zr_MenuManager& menu = screen.add<zr_MenuManager>();
    // In the order of zr_MenuStates, whose values index both lists. The slot of PLAY stays empty.
    menu.MenuNames = {"开始", "选项", "致谢", "帮助"};
    menu.Menus.resize(menu.MenuNames.size());
    Object& panels = ui::box(screen, "Panels").fill();
    make_carousel(ui::box(panels, "Home").fill(), menu);
    make_options(panels, menu);
    make_credits(panels, menu);
    make_info(panels, menu);
    make_mode_chooser(panels, menu);
    make_loading_screen(screen, menu);
}

const GameScene scene{menu_scene, "A box rides along the four walls of a tunnel", build_menu};

}  // namespace
}  // namespace vt::box_tunnel
