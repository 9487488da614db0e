// The title with the result in its place, and the values in flight.
#include "games/arcade/sky_hover/services.h"
#include "games/arcade/sky_hover/ships.h"
#include "games/arcade/sky_hover/ui_manager.h"
#include "games/common/how_to_play_plate.h"
#include "games/common/parts.h"
#include "games/common/showcase.h"
#include "games/common/title_blocks.h"
#include "hub/game.h"

namespace vt::sky_hover {
namespace {

using ui::Corner;
using ui::Style;

// Gap between the canvas border and the values in flight. Offsets count up and to the right, so
// from a top corner the gap is subtracted in y, and from the right corner in x too.
constexpr float edge = 40;

/// Every button of the game is heard through its own sounds, which can be muted.
template <class Press>
void bind(ZephraneUIManager& screens, Button& button, Press press) {
    // Switches off the button's built-in sound, or a press would be heard twice: once from the
    // button and once from PlayButtonSound.
    button.sounds = false;
    // The manager is held by reference and must outlive the button. The handler is copied, because
    // the parameter is gone once bind returns.
    button.on_click_do([&screens, press] {
        screens.PlayButtonSound();
        press(screens);
    });
}

// Returns the label inside the plate, not the plate, since the text is what changes in flight. The
// radius of 50 is half the height of 100, which rounds the ends fully. The plate takes no presses,
// so it can't catch those meant for steering.
Ref<Label> add_value(Object& flight, const char* name, float width, float x) {
    auto plate = ui::plate(flight, name).size(width, 100).at(Corner::top_left, {x, -edge});
    plate->radius = 50;
    plate->takes_presses = false;
    return ui::number(plate, "Value", "", 52, Color::white).fill({30, 0, 30, 0}).part();
}

// The distance plate reaches from x 40 to 440 and the speed plate starts at 470, which leaves 30
// between them. Widening the first means moving the second.
void add_flight_values(ZephraneUIManager& screens, Object& canvas) {
    Object& flight = ui::box(canvas, "gameplayUI").fill().hidden();
    screens.gameplayUI = flight;
    screens.distanceTxt = add_value(flight, "distanceTxt", 400, edge);
    screens.speedTxt = add_value(flight, "speedTxt", 440, edge + 430);
    Object& coins = ui::counter(flight, "coinsTxt", "gold_coin").at(Corner::top_right, {-edge, -edge});
    screens.coinsTxt = coins.at("Value").need<Label>();
}

/// The chosen ship, hovering.
void add_picture(Object& title) {
    Showcase& picture = add_showcase(title, "Ship").size(900, 460).at(vec2(0.5f, 0.5f), {0, 30});
    picture.takes_presses = false;
    picture.camera().size = 3.3f;
    picture.look_down(14);
    // The chosen ship is read once, while the title is built. A later choice shows when the scene
    // is built anew.
    Model& model = Model::make("Ship", ship_of(ships.chosen()).mesh, &picture.stage());
    model.rim = 0;
    // The clip holds no object of its own, as the object is handed in while it plays, so one
    // static copy serves every build of the scene. In 4 seconds the ship bobs twice and turns once
    // from -52 to -38 degrees and back. Both tracks end on their first value, so the repeat has no
    // jump.
    static const auto sway = std::make_shared<const Clip>(
        Clip(4, true)
            .y({{0, -0.3f}, {1, 0.3f}, {2, -0.3f}, {3, 0.3f}, {4, -0.3f}})
            .value({{0, -52}, {2, -38}, {4, -52}}, [](Object& object, float turn) {
                // Sets all three angles together, so the constant roll of 8 degrees has to be
                // given along with the turn.
                object.transform().set_local_degrees({0, turn, 8});
            }));
    model.object().add<Animator>().state("Hover", sway).start_in("Hover");
}

void add_title(ZephraneUIManager& screens, Object& panel) {
    Object& title = ui::box(panel, "gameNameTxt").fill();
    screens.title = title;
    add_title_blocks(title, hub::title(game_scene)).at(vec2(0.5f, 1), {0, -200});
    add_how_to_play(title, game_scene).at(vec2(0.5f, 1), {0, -400})->radius = 60;
    add_picture(title);
}

void add_result(ZephraneUIManager& screens, Object& panel) {
    // Starts hidden while the title does not, so the panel first opens on the title.
    Object& result = ui::box(panel, "Result").fill().hidden();
    screens.result = result;
    auto plate = ui::plate(result, "bestScoreTxt").size(860, 170).at(Corner::top, {0, -120});
    plate->radius = 85;
    ui::icon(plate, "Trophy", "trophy", look::gold).size(100, 100).at(Corner::left, {50, 0});
    screens.bestScoreTxt = ui::number(plate, "Value", "", 80, Color::white).fill({170, 0, 50, 0}).part();
    constexpr float restart_delay = 0.5f;
    Button& restart =
        ui::button(result, "Restart", "重新开始", Style::plain).size(480, 140).at(Corner::top, {0, -330});
    bind(screens, restart, [](ZephraneUIManager& it) { it.RestartBtn(restart_delay); });
}

void add_speeds(ZephraneUIManager& screens, Object& panel) {
    Object& speeds = ui::row(panel, "Speeds", 50).size(1500, 190).at(Corner::bottom, {0, 70});
    // The number passed on to PlayBtn is also part of the button's name, as in "Speed0". Three
    // buttons of 400 with two gaps of 50 take 1300 of the row's 1500.
    const auto add = [&](int speed, const char* words, Style style) {
        Button& button = ui::button(speeds, "Speed" + std::to_string(speed), words, style).size(400, 190);
        // The speed is captured by value, because the parameter no longer exists when the button
        // is pressed.
        bind(screens, button, [speed](ZephraneUIManager& it) { it.PlayBtn(speed); });
    };
    add(0, "慢速", Style::good);
    add(1, "中速", Style::accent);
    add(2, "快速", Style::warm);
}

/// Buttons at the right edge, which slide in and out.
Animator& add_group(Object& panel, const std::string& name) {
    // The way out is longer than the column's width of 240, so a group that has slid out leaves
    // nothing at the edge.
    constexpr float out = 400, time = 0.35f;
    const auto slide = [](float from, float to) {
        return std::make_shared<const Clip>(
            Clip(time).value({{0, from}, {time, to, ease::in_out_quad}}, [](Object& object, float x) {
                object.need<Rect>().set_position({x, 0});
            }));
    };
    // Shared by both groups, since the clips move whatever object they are given. The third goes
    // from 400 to 400: it holds a group outside without a visible slide, for one that starts out
    // of view.
    static const auto comes = slide(out, 0), goes = slide(0, out), away = slide(out, out);
    Object& group = ui::column(panel, name, 40).size(240, 800).at(Corner::right);
    return group.add<Animator>().state(name + "_Show", comes).state(name + "_Hide", goes).state("Away", away);
}

void add_groups(ZephraneUIManager& screens, Object& panel) {
    // Both groups rest at the same place on the right edge, so one starts in view and the other
    // away. The state names are the group's name plus a suffix, and must match those made in
    // add_group.
    screens.servicesAnim = add_group(panel, "servicesBtns").start_in("servicesBtns_Show");
    screens.settingAnim = add_group(panel, "settingBtns").start_in("Away");
    // Takes the handler as a pointer to a member of the manager, so that one helper can wire every
    // button of both groups. It returns the button's object for those that the manager must reach
    // later.
    const auto add = [&](const Ref<Animator>& group, const char* name, const char* icon, Style style,
                         void (ZephraneUIManager::*press)()) {
        Button& button = ui::icon_button(group->object(), name, icon, style);
        bind(screens, button, [press](ZephraneUIManager& it) { (it.*press)(); });
        return Ref<Object>(button.object());
    };
    using It = ZephraneUIManager;
    enlarge(*add(screens.servicesAnim, "Character", "shop", Style::accent, &It::CharacterBtn), 200);
    add(screens.servicesAnim, "Setting", "settings", Style::plain, &It::SettingBtn);
    // The on and off buttons of a pair call the same toggle. The manager gets a reference to both,
    // so that it can show the one that fits the setting.
    screens.soundOnBtn = add(screens.settingAnim, "soundOnBtn", "sound", Style::accent, &It::ToggleSound);
    screens.soundOffBtn =
        add(screens.settingAnim, "soundOffBtn", "sound_off", Style::quiet, &It::ToggleSound);
    screens.musicOnBtn = add(screens.settingAnim, "musicOnBtn", "music", Style::accent, &It::ToggleMusic);
    screens.musicOffBtn =
        add(screens.settingAnim, "musicOffBtn", "music_off", Style::quiet, &It::ToggleMusic);
    add(screens.settingAnim, "Back", "back", Style::plain, &It::BackBtn);
}

}  // namespace

// Fills the manager's references to the screens, so it has to run before the manager uses them.
// The flight values and the panel both start hidden: nothing is seen until the manager shows one
// of them.
void add_screens(ZephraneUIManager& screens) {
    Object& canvas = ui::canvas("Screens");
    add_flight_values(screens, canvas);
    Object& panel = ui::box(canvas, "gameOverUI").fill().hidden();
    screens.gameOverUI = panel;
    add_title(screens, panel);
    add_result(screens, panel);
    add_speeds(screens, panel);
    add_groups(screens, panel);
}

}  // namespace vt::sky_hover
