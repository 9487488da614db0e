/*
 * Builds the main menu and the cards for pause, settings and failure, and ties their buttons to
 * components. Each card sits on a hidden veil whose Group is what gets faded, and panel_of leads
 * from the card back to it. add_panels makes all panels first and fills them afterwards, since
 * they refer to each other: settings open from both the main menu and the pause, and lead back to
 * either. Controllers go on the level object, while what a single button does lies on that button.
 */
#include "games/action/flying/panels.h"

#include "engine/sound/sound.h"
#include "engine/ui/build.h"
#include "games/action/flying/failure.h"
#include "games/action/flying/menu.h"
#include "games/action/flying/pause.h"
#include "games/action/flying/scenes.h"
#include "games/action/flying/settings.h"
#include "games/common/switch_icon.h"
#include "hub/how_to_play.h"

namespace vt::flying {
namespace {

using ui::Corner;
using ui::Style;

constexpr vec2 wide{600, 150};

/// A card in the middle, over all else; its panel is the veil below it.
Object& add_card(Object& screen, const char* name, const char* title) {
    // Returns the card, not the veil, so that callers can go on adding content; the veil is
    // reached through panel_of.
    Object& panel = ui::veil(screen, name).hidden();
    panel.add<Group>();
    Object& card = ui::card(panel, "Card").size(820, 0).stacked(look::gap, {70, 70, 70, 120});
    ui::banner(card, "Title", title);
    return card;
}
Group& panel_of(Object& card) {
    // Works only for a card made by add_card, whose parent carries the Group.
    return card.parent()->need<Group>();
}

/// A component on the button, of which a click calls an operation.
template <class T>
T& on_click(ui::Made<Button> button, void (T::*operation)()) {
    // The component lies on the button's own object, so the reference kept by the click handler
    // stays valid as long as the button does. T follows from the operation passed in.
    T& component = button.object().add<T>();
    button.click([&component, operation] { (component.*operation)(); });
    return component;
}

void open_on_click(ui::Made<Button> button, Group& from, Group& to) {
    CrossFadeCanvasGroups& fade = on_click(button, &CrossFadeCanvasGroups::Activate);
    fade.fromGroup = from;
    fade.toGroup = to;
}

void add_ways_out(Object& card) {
    on_click(ui::button(card, "Restart", "重新开始").size(wide), &RestartLevelButton::Restart);
    // The scene's name is set on the component that on_click returns, and is read only when the
    // button is clicked.
    on_click(ui::button(card, "Leave", "返回", Style::quiet).size(wide), &LoadSceneButton::OnClick)
        .sceneName = scenes::completed;
}

void fill_pause(Object& card, PauseController& controller, Group& settings) {
    controller.pausePanelObject = panel_of(card);
    ui::button(card, "Resume", "继续", Style::good).size(wide).click([&controller] { controller.Unpause(); });
    add_ways_out(card);
    Object& switches = ui::row(card, "Switches", 60).size(wide.x, look::touch);
    open_on_click(ui::icon_button(switches, "Settings", "settings", Style::plain), panel_of(card), settings);
    auto sound = ui::icon_button(switches, "Sound", "sound", Style::plain);
    SoundButton& master = sound.object().add<SoundButton>();
    // Both switches change music and effects together, so the state of the effects stands for all
    // sound. It is read at each click and not remembered here.
    sound.click([&master] { Sound::effects_on() ? master.TurnOff() : master.TurnOn(); });
    show_switch(sound, "sound", [] { return Sound::effects_on(); });
}

void fill_settings(Object& card, ControlsSetting& setting, Group& main_menu, Group& pause) {
    Object& row = ui::row(card, "InversePitch", 60).size(680, 130);
    ui::text(row, "Caption", "上下反转", 60).size(400, 100);
    auto toggle = ui::toggle(row, "Toggle", false);
    toggle->changed += [&setting](bool on) { setting.OnInversePitchChanged(on); };
    setting.inversePitchMobile = toggle.part();
    auto made = ui::button(card, "Back", "返回", Style::quiet).size(wide);
    // BackButton needs this beside it when it starts. Only the origin of the fade is set here, as
    // BackButton chooses the goal.
    made.object().add<CrossFadeCanvasGroups>().fromGroup = panel_of(card);
    BackButton& back = on_click(made, &BackButton::Activate);
    back.mainMenu = main_menu;
    back.pauseMenu = pause;
    // Makes Cancel do the same as a click, but only while the panel takes presses.
    made.object().add<KeyButton>().axis = {"Cancel"};
}

void fill_failure(Object& card, LevelFailController& controller) {
    controller.levelFailMenu = panel_of(card);
    RevivePermissionProvider& provider = controller.object().add<RevivePermissionProvider>();
    ui::button(card, "Revive", "继续飞行", Style::good).size(wide).click([&provider] {
        // The request is granted in the same click, with nothing to wait for in between. Both
        // events are still sent in this order, since listeners such as the music react to each.
        provider.RequestRevive();
        provider.GrantRevive();
    });
    add_ways_out(card);
}

/// What the menu shows one after the other.
struct MenuParts {
    // The order matters: fill_main_menu fills these by position, and the references can't be set
    // later.
    Group &title, &play, &settings, &instructions;
};

// A template because the fade-in and fade-out controllers have equally named fields but no common
// base that holds them.
template <class Controller>
void tell(Controller& controller, const MenuParts& parts) {
    controller.gameLogoImage = parts.title;
    controller.playButton = parts.play;
    controller.controlsButton = parts.settings;
    controller.instructionsImage = parts.instructions;
}

void fill_main_menu(Object& menu, Object& level, Group& settings) {
    Object& title = add_title(menu);
    auto play = ui::button(menu, "Play", "起飞", Style::good).size(560, 180).at(Corner::bottom, {0, 190});
    // The level must already have its publisher. The reference is kept by the click handler, so
    // the publisher has to outlive the button's use.
    UIEventsPublisher& publisher = level.need<UIEventsPublisher>();
    play.click([&publisher] { publisher.PublishPlay(); });
    play.object().add<KeyButton>().keys = {"return"};
    auto controls =
        ui::icon_button(menu, "Controls", "settings", Style::plain).at(Corner::bottom, {400, 212});
    open_on_click(controls, menu.need<Group>(), settings);
    Object& how = ui::card(menu, "Instructions").size(1060, 120).at(Corner::bottom, {0, 40});
    show_how_to_play(ui::row(how, "HowToPlay", 16).fill(), scenes::completed);
    // Each part gets a Group of its own, as they fade at different times; the one on the menu
    // covers them all.
    const MenuParts parts{title.add<Group>(), play.object().add<Group>(), controls.object().add<Group>(),
                          how.add<Group>()};
    // They lie on the level and not on the menu, so they aren't switched off along with it when a
    // pause hides the menu.
    tell(level.add<MenuFadeInController>(), parts);
    tell(level.add<MenuFadeOutController>(), parts);
}

}  // namespace

Object& add_title(Object& parent) {
    Object& plate = ui::plate(parent, "Title").size(1000, 190).at(Corner::top, {0, -60});
    ui::text(plate, "Text", "小飞机冒险", 124, Color::white).fill({40, 0, 40, 0})->style.weight =
        Weight::title;
    return plate;
}

void add_panels(Object& screen, Object& level) {
    // MenuFadeInController isn't given this object and finds it by this name, so the two must stay
    // the same.
    Object& menu = ui::box(screen, "MainMenu").fill();
    Group& main_menu = menu.add<Group>();
    // A pause may come while the end without fuel fades in: it lies over that.
    Object& failure = add_card(screen, "FailMenu", "燃料用完了");
    Object& pause = add_card(screen, "PausePanel", "休息一下");
    // Added last, so it lies over the main menu and the pause panel, from both of which it opens.
    Object& settings = add_card(screen, "SettingsPanel", "操作设置");
    fill_main_menu(menu, level, panel_of(settings));
    fill_failure(failure, level.add<LevelFailController>());
    // Starts disabled, so pausing has to be switched on from elsewhere.
    fill_pause(pause, level.add<PauseController>([](PauseController& it) { it.set_enabled(false); }),
               panel_of(settings));
    fill_settings(settings, level.add<ControlsSetting>(), main_menu, panel_of(pause));
}

}  // namespace vt::flying
