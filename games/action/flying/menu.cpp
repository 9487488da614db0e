/*
 * Runs the main menu and the small actions behind buttons. The fade-in brings up the menu's parts
 * in turn, and the Play event starts the fade-out. Both switch takes_presses on the groups, which
 * KeyButton also reads, so that keys reach a button only when its groups allow presses. BackButton
 * picks its goal by whether the level has started.
 */
#include "games/action/flying/menu.h"

#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/sound/sound.h"
#include "games/action/flying/controls.h"
#include "games/action/flying/pause.h"

namespace vt::flying {

void MenuFadeInController::on_started() {
    if (!mainMenu) mainMenu = find_object("MainMenu");
    // Without a menu nothing is shown and the pause event isn't listened to, so the handler below
    // can rely on mainMenu.
    if (!mainMenu) return log_error("Can't find MainMenu object in the scene.");
    run(show());
    // What still fades after Play would stand behind the pause panel.
    PauseController::OnPauseEvent.tell(*this, [this] { mainMenu->set_active(false); });
}

// Counted from the start, the logo begins at 3 seconds, Play at 5, the controls at 5.5 and the
// instructions at 6.
Sequence MenuFadeInController::show() {
    const auto fade_in = [](Group& button) {
        Fader::FadeAlpha(button, true, 0.7f);
        // Set as the fade begins, so the button can be pressed while it is still appearing.
        button.takes_presses = true;
    };
    mainMenu->set_active(true);
    for (const Ref<Group>& part : {gameLogoImage, playButton, controlsButton, instructionsImage}) {
        part->opacity = 0;
        // Opacity alone would leave unseen buttons in reach of a finger or a key during the wait.
        part->takes_presses = false;
    }
    co_await seconds(3);
    fade_to(*gameLogoImage, 1, 3);
    co_await seconds(2);
    fade_in(*playButton);
    co_await seconds(0.5);
    fade_in(*controlsButton);
    co_await seconds(0.5);
    fade_to(*instructionsImage, 1, 2.5f);
}

void MenuFadeOutController::on_created() {
    UIEventsPublisher::OnPlayEvent.tell(*this, [this] { FadeOut(); });
}

void MenuFadeOutController::FadeOut() {
    // Comes first, so that a second press during the fade can't publish Play again.
    playButton->takes_presses = controlsButton->takes_presses = false;
    fade_to(*gameLogoImage, 0, 3);
    Fader::FadeAlpha(*playButton, false, 1);
    Fader::FadeAlpha(*controlsButton, false, 1.5f);
    fade_to(*instructionsImage, 0, 2);
}

void BackButton::on_started() {
    cross_fade_ = need<CrossFadeCanvasGroups>();
    start_level_controller_ = first_of<StartLevelController>();
    cross_fade_->toGroup = mainMenu;
}

void BackButton::Activate() {
    // Decided at each press, as the same panel opens before and during a flight. With no
    // StartLevelController the goal stays the main menu set at the start.
    if (start_level_controller_)
        cross_fade_->toGroup = start_level_controller_->levelStarted() ? pauseMenu : mainMenu;
    cross_fade_->Activate();
}

void RestartLevelButton::Restart() {
    Scenes::reload();
}

void LoadSceneButton::OnClick() {
    Scenes::load(sceneName);
}

// The volume belongs to the host, which raises it when it goes on after a pause.
void SoundButton::TurnOff() {
    Sound::set_music_on(false);
    Sound::set_effects_on(false);
}
void SoundButton::TurnOn() {
    Sound::set_music_on(true);
    Sound::set_effects_on(true);
}

bool KeyButton::in_reach() const {
    // One closed group anywhere above the button is enough to block it, even if the button's own
    // group is open.
    for (const Object* each = &object(); each; each = each->parent())
        if (const Group* group = each->get<Group>(); group && !group->takes_presses) return false;
    return button_->interactable();
}

void KeyButton::on_frame() {
    // All asked in every frame, or the phone's Back key would leave the training.
    bool pressed = false;
    // The |= asks for every name even after a hit, where || would stop at the first. Several keys
    // in one frame still make one press.
    for (const std::string& name : axis) pressed |= Controls::pressed(name);
    for (const std::string& key : keys) pressed |= Input::pressed(key);
    if (pressed && in_reach()) button_->press();
}

}  // namespace vt::flying
