/*
 * Connects the two switches with the stored settings and shows the number of apples. The switches
 * take their stored state at the start and from then on write each change back. The apples are
 * polled every frame, so whoever earns or spends them need not report it here.
 */
#include "games/arcade/knife_throw/setting_ui.h"

#include <utility>

#include "engine/motion/tween.h"
#include "games/arcade/knife_throw/game_manager.h"
#include "games/arcade/knife_throw/sound_manager.h"
#include "hub/game.h"

namespace vt::knife_throw {

void JabwoodSettingUI::on_started() {
    // Both switches are set before the handlers are attached, so taking over the stored state
    // gives neither a click nor a buzz.
    soundToggle->set_on(JabwoodGameManager::Sound());
    vibrationToggle->set_on(JabwoodGameManager::Vibration());
    soundToggle->changed += [](bool on) {
        // The sound goes on first, or the click that confirms it would still be muted.
        JabwoodSoundManager::SwitchSound(on);
        if (on) hub::play("ButtonClick");
    };
    vibrationToggle->changed += [](bool on) {
        // Stored first, because playVibrate asks the stored setting.
        JabwoodGameManager::SetVibration(on);
        if (on) JabwoodSoundManager::playVibrate();
    };
}

void JabwoodSettingUI::on_frame() {
    // The count shown starts at -1, so the first frame writes even a 0, but without the punch,
    // which is kept for later changes.
    const int apples = knives.coins();
    const int before = std::exchange(shown_apples_, apples);
    if (apples == before) return;
    appleLbl->set_text(std::to_string(apples));
    if (before >= 0) punch_scale(appleLbl->object(), 0.25f, 0.25f);
}

void JabwoodSettingUI::ShowUI() {
    ui::open_screen(*UIParent);
}

void JabwoodSettingUI::CloseUI() {
    UIParent->set_active(false);
}

namespace {

Ref<Toggle> add_switch(Object& card, const char* name, const char* words, float height) {
    Object& row = ui::well(card, name).size(660, 150).at(vec2(0.5f), {0, height});
    ui::text(row, "Text", words, 60).at(ui::Corner::left, {48, 0}).size(300, 90).with([](Label& label) {
        label.style.align = TextStyle::Align::left;
        label.style.weight = Weight::bold;
    });
    Toggle& made = ui::toggle(row, "Switch", true).at(ui::Corner::right, {-36, 0});
    // The handler of the sound switch plays its own click, after the setting has changed.
    made.sounds = false;
    return made;
}

}  // namespace

// The apples and the component hang on the canvas and not in the panel, so the count goes on while
// the panel is closed.
JabwoodSettingUI& add_settings(Object& canvas) {
    Object& panel = ui::veil(canvas, "Settings").hidden();
    Object& apples = ui::counter(canvas, "Apples", "apple").at(ui::Corner::top_left, {28, -24});
    return ui::box(canvas, "SettingUI").object().add<JabwoodSettingUI>([&](JabwoodSettingUI& settings) {
        settings.UIParent = panel;
        settings.appleLbl = apples.at("Value").need<Label>();
        Object& card = ui::card(panel, "Card").size(840, 560);
        ui::banner(card, "Title", "设置").size(520, 140);
        ui::icon_button(card, "Close", "cross", ui::Style::plain)
            .at(vec2(1, 1), {-20, -20})
            .click([&settings] { settings.CloseUI(); });
        // The rows are 150 high and their centres 180 apart, which leaves a gap of 30.
        settings.soundToggle = add_switch(card, "Sound", "音效", 50);
        settings.vibrationToggle = add_switch(card, "Vibration", "震动", -130);
    });
}

}  // namespace vt::knife_throw
