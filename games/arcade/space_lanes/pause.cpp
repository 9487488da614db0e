/*
 * Builds the pause button with its window and sends presses on to the rocket, the level loader and
 * the settings. Pausing first stops the rocket and the lines and then plays the opening clip;
 * resuming sets them going and then plays the closing clip, so the run goes on while the window
 * still fades. The clips find what they move by the names of the boxes that add_pause makes, so
 * both have to be changed together. The click handlers keep references, so the components they
 * call must live as long as the buttons.
 */
#include "games/arcade/space_lanes/pause.h"

#include "engine/motion/animator.h"
#include "games/arcade/space_lanes/lines.h"
#include "games/arcade/space_lanes/rules.h"
#include "games/arcade/space_lanes/settings.h"

namespace vt::space_lanes {
namespace {

using ui::Style;

constexpr const char* window_path = "Window";
constexpr const char* card_path = "Window/Card";

/// While it closes, presses already steer the rocket.
void set_presses(Object& window, float taken) {
    // A clip can only carry numbers here, so 1 stands for taking presses and 0 for letting them
    // through.
    window.need<Group>().takes_presses = taken > 0;
}

void add_clips(Object& pause) {
    // Built once and shared by every scene that follows. The window is opaque after 0.12 s, while
    // the card still grows from 0.7 to 1 until 0.3 s and swings a little past its full size on the
    // way.
    static const auto in =
        std::make_shared<const Clip>(Clip(0.3f)
                                         .shown({{0, 1}}, window_path)
                                         .value({{0, 1}}, set_presses, window_path)
                                         .alpha<Group>({{0, 0}, {0.12f, 1}}, window_path)
                                         .scale({{0, 0.7f}, {0.3f, 1, ease::out_back}}, card_path));
    // Presses end at the very start, but the window is hidden only at 0.16 s, when its alpha has
    // come to 0. Hiding it sooner would cut the fade off.
    static const auto out = std::make_shared<const Clip>(Clip(0.16f)
                                                             .value({{0, 0}}, set_presses, window_path)
                                                             .alpha<Group>({{0, 1}, {0.16f, 0}}, window_path)
                                                             .scale({{0, 1}, {0.16f, 0.8f}}, card_path)
                                                             .shown({{0, 1}, {0.16f, 0}}, window_path));
    // OpenWindow and CloseWindow play these states by name.
    pause.add<Animator>().state("Window-In", in).state("Window-Out", out);
}

void add_switches(Object& card) {
    Object& row = ui::row(card, "Switches", 80).size(600, look::touch);
    Object& sound = ui::icon_button(row, "Sound", "sound", Style::plain);
    Object& vibration = ui::icon_button(row, "Vibration", "vibration", Style::plain);
    // On an object that is always awake: who has switched the sound off hears none from the start.
    SpaceAdventureSettings& settings =
        Object::make("Settings").add<SpaceAdventureSettings>([&](SpaceAdventureSettings& settings) {
            // on_started already writes these pictures into the two images, so all six have to be
            // set here.
            settings.soundOn = ui::icon_picture("sound");
            settings.soundOff = ui::icon_picture("sound_off");
            settings.vibrationOn = ui::icon_picture("vibration");
            settings.vibrationOff = ui::icon_picture("vibration_off");
            settings.soundImage = sound.at("Icon").need<Image>();
            settings.vibrationImage = vibration.at("Icon").need<Image>();
        });
    // The switch holds no state of its own: a click changes what is stored, and the icon follows
    // from that.
    sound.need<Button>().on_click_do([&settings] { settings.ChangeSounds(); });
    vibration.need<Button>().on_click_do([&settings] { settings.ChangeVibration(); });
}

}  // namespace

void SpaceAdventureAnimationController::OpenWindow() {
    need<Animator>().play("Window-In");
}
void SpaceAdventureAnimationController::CloseWindow() {
    need<Animator>().play("Window-Out");
}

void SpaceAdventurePause::PauseGame() {
    // After a crash the rocket stands still for good and Resume does nothing, so the window would
    // have nothing to go back to.
    if (rocketController->crashed()) return;
    rocketController->Pause();
    need<SpaceAdventureAnimationController>().OpenWindow();
}

void SpaceAdventurePause::ResumeGame() {
    rocketController->Resume();
    need<SpaceAdventureAnimationController>().CloseWindow();
}

void add_pause(Object& screen, SpaceAdventureRocketController& rocket, SpaceAdventureLevelLoader& loader) {
    constexpr vec2 size{600, 150};
    Object& object = ui::box(screen, "Pause").fill();
    // The window's controller looks for the Animator on its own object, so the clips and both
    // components belong on this box and not on the window.
    add_clips(object);
    object.add<SpaceAdventureAnimationController>();
    SpaceAdventurePause& pause = object.add<SpaceAdventurePause>();
    pause.rocketController = rocket;
    ui::icon_button(object, "PauseButton", "pause", Style::plain)
        .at(ui::Corner::top_right, {-28, -24})
        .click([&pause] { pause.PauseGame(); });

    // Hidden until the opening clip shows it. The Group below is what the clips fade and what
    // set_presses needs.
    Object& window = ui::box(object, "Window").fill().hidden();
    window.add<Group>();
    ui::veil(window);
    Object& card = ui::card(window, "Card")
                       .size(820, 0)
                       .at(ui::Corner::centre, {0, -24})
                       .stacked(look::gap, {70, 60, 70, 120});
    ui::banner(card, "Title", "休息一下");
    ui::button(card, "Resume", "继续", Style::good).size(size).click([&pause] { pause.ResumeGame(); });
    // Used as an index, so dif has to stay from 0 to 2. It outlives the scene, so a scene built
    // anew shows the difficulty set last.
    const char* mode = difficulties[SpaceAdventureObstacleLineSpawner::dif].mode;
    Object& difficulty = ui::button(card, "Difficulty", mode, Style::accent).size(size).click([&loader] {
        loader.DifModel();
    });
    loader.DifTxt = difficulty.at("Text").need<Label>();
    ui::button(card, "Garage", "火箭库", Style::warm).size(size).click([&loader] {
        loader.LoadLevel(garage_scene);
    });
    add_switches(card);
}

}  // namespace vt::space_lanes
