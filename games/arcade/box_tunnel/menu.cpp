/*
 * Runs the menu: restores the stored options, turns the carousel, opens panels and starts the
 * game. Changed options go to Preferences at once, and on_created() sends the stored values
 * through the same setters, so that labels and storage agree. A mode has to be picked with
 * SelectGameMode() before LoadScene() leaves the menu; one stored on an earlier visit isn't
 * enough.
 */
#include "games/arcade/box_tunnel/menu.h"

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "games/arcade/box_tunnel/game_speed.h"
#include "games/arcade/box_tunnel/options.h"
#include "games/arcade/box_tunnel/scenes.h"

namespace vt::box_tunnel {

void zr_MenuManager::on_created() {
    show_name();
    ChangeQuality(read_switch(zr_KeyMasters::Quality, false));
    ChangeAudio(read_switch(zr_KeyMasters::Sound, true));
    VolumeSlider->set_value(stored_volume());
    Volume(stored_volume());
    NonSelectGMText->style.color.a = 0;
    set_game_speed(1);
}

void zr_MenuManager::ChangeQuality(bool b) {
    low_quality_ = b;
    QualityText->set_text(b ? "低等" : "优良");
    Preferences::set(zr_KeyMasters::Quality, b ? 1 : 0);
}

void zr_MenuManager::ChangeAudio(bool b) {
    audio_ = b;
    AudioText->set_text(b ? "打开" : "关闭");
    Preferences::set(zr_KeyMasters::Sound, b ? 1 : 0);
    Sound::set_music_on(b);
    Sound::set_effects_on(b);
}

void zr_MenuManager::Volume(float v) {
    Preferences::set(zr_KeyMasters::Volume, v);
}

void zr_MenuManager::ChangeMenu(bool forward) {
    const int entries = static_cast<int>(MenuNames.size());
    // Adding entries - 1 steps back without a negative remainder: from 0 of 4, (0 + 3) % 4 is 3.
    CurrentMenu = (CurrentMenu + (forward ? 1 : entries - 1)) % entries;
    ButtonSelectAnim->play("change");
    // A quick second press drops the pending change, so the name is set once, 0.25 s after the
    // last press.
    cancel("Name");
    delay("Name", 0.25f, [this] { show_name(); });
}

void zr_MenuManager::LoadOption() {
    if (CurrentMenu == PLAY)
        GameModeUI->set_active(true);
    else
        ActiveMenu(CurrentMenu);
}

// Shows one panel and hides the others. PLAY has no panel, so its id hides them all, which is how
// CloseMenu() works.
void zr_MenuManager::ActiveMenu(int id) {
    for (std::size_t i = 0; i < Menus.size(); ++i)
        if (Menus[i]) Menus[i]->set_active(static_cast<int>(i) == id);
}

void zr_MenuManager::SelectGameModeButton(const Button& pressed) {
    for (const Ref<Button>& each : GameModesButtons) {
        const bool chosen = each == &pressed;
        each->set_interactable(!chosen);
        each->need<Group>().opacity = 1;  // it isn't out of order: a tick marks it
        each->object().at("Chosen").set_active(chosen);
    }
}

void zr_MenuManager::SelectGameMode(int id) {
    Preferences::set(zr_KeyMasters::GameMode, id);
    GMSelect = true;
    fade_to(*NonSelectGMText, 0, 0.2f).in_real_time();
}

void zr_MenuManager::CloseSelectGM() {
    GameModeUI->set_active(false);
}

void zr_MenuManager::LoadScene() {
    if (!GMSelect) {
        NonSelectGMText->style.color.a = 0;
        fade_to(*NonSelectGMText, 1, 1.3f).in_real_time();
        return;
    }
    // The flag stays set, so further presses during the animation don't start a second load().
    if (!std::exchange(loading_, true)) run(load());
}

Sequence zr_MenuManager::load() {
    LoadAnimator->object().set_active(true);
    co_await seconds(LoadAnimator->seconds("load"));
    Scenes::load(play_scene);
}

}  // namespace vt::box_tunnel
