/*
 * Carries a level from its choice to its outcome across the menu's and the game's scenes. The
 * level and the time left are static so that they survive Scenes::load, and the methods that start
 * a level reset the timer before they load. In the game's scene on_started builds the maze and
 * hands its wheel to the steering. LevelCompleted and GameOver share ended_, and each opens its
 * panel after panel_wait.
 */
#include "games/level_packs/tilt_maze/game_menus.h"

#include "engine/assets/resources.h"
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "games/level_packs/tilt_maze/level_rotate.h"
#include "games/level_packs/tilt_maze/maze_level.h"
#include "hub/game.h"

namespace vt::tilt_maze {
namespace {

constexpr float panel_wait = 1;  // from the end of a level to its panel

void play_object(const char* name) {
    find_object(name)->need<SoundSource>().play();
}

int stars_for(float seconds_left) {
    // The limits belong to the better result: 9 seconds give three stars, 8.9 two, 4 one and 1.9
    // none.
    return seconds_left >= 9 ? 3 : seconds_left >= 5 ? 2 : seconds_left >= 2 ? 1 : 0;
}

void raise(const std::string& key, int value) {
    // Writes only a higher value, so replaying a level with a worse result takes nothing away.
    if (Preferences::integer(key) < value) Preferences::set(key, value);
}

void open(Object& panel) {
    panel.set_active(true);
    ui::pop_up(panel.at("Card"));
}

}  // namespace

std::vector<Maze> load_mazes() {
    return read_mazes(Resources::text("Levels/FindHoleMenu/mazes").value_or(""));
}

void FindHoleGameMenus::on_started() {
    ballSplatSound = find_object("ballSplatSound")->need<SoundSource>();
    buttonClickSound = find_object("buttonClickSound")->need<SoundSource>();
    // The menu's scene runs this component too, but has no maze to build.
    if (Scenes::active() == game_scene) create_level();
    Button_MusicOnClick();
}

void FindHoleGameMenus::create_level() {
    // The levels must be filled before this runs, since at() throws for an index outside them.
    maze_ = make_level(levels.at(static_cast<std::size_t>(level)));
    Object& ball = maze_->at("Ball");
    ball.need<Sprite>().order_in_layer = 1;
    ExplosionParticle = ball.at("Explosion");
    Object& wheel = maze_->at("Level");
    add_cogs(wheel);
    Steering& steering = *first_of<Steering>();
    // Steering reads the wheel and the grip in its on_frame, so both have to be set before its
    // first frame.
    steering.wheel = wheel.need<FindHoleLevelRotate>();
    steering.grip = make_grip();
}

void FindHoleGameMenus::Button_MusicOnClick() {
    hub::begin_music(*audioSource);
}

void FindHoleGameMenus::ShowMainMenu() {
    buttonClickSound->play();
    MainMenu->set_active(true);
    LevelSelectMenu->set_active(false);
}

void FindHoleGameMenus::ShowLevelSelectMenu() {
    buttonClickSound->play();
    MainMenu->set_active(false);
    ui::open_screen(*LevelSelectMenu);
}

void FindHoleGameMenus::LoadLevel(int number) {
    log_info("道及时间31");
    FindHoleVars::levelTimer = level_seconds;
    buttonClickSound->play();
    // Buttons count from 1, the level from 0.
    level = number - 1;
    Scenes::load(game_scene);
}

void FindHoleGameMenus::ShowPauseMenu() {
    play_object("pauseSound");
    PauseMenu->set_active(true);
    PauseButton->set_active(false);
}

void FindHoleGameMenus::HidePauseMenu() {
    buttonClickSound->play();
    PauseMenu->set_active(false);
    PauseButton->set_active(true);
}

void FindHoleGameMenus::Reply() {
    FindHoleVars::levelTimer = level_seconds;
    buttonClickSound->play();
    Scenes::reload();
}

void FindHoleGameMenus::NextLevel() {
    ++level;
    // After the last maze there is no next one, so the menu is loaded instead; LoadLevel sets the
    // level anew from there.
    if (level >= static_cast<int>(levels.size())) return Scenes::load(menu_scene);
    FindHoleVars::levelTimer = level_seconds;
    buttonClickSound->play();
    Scenes::load(game_scene);
}

void FindHoleGameMenus::ExitToMainMenu() {
    buttonClickSound->play();
    Scenes::load(menu_scene);
}

void FindHoleGameMenus::stop_wheel() {
    maze_->at("Level").need<FindHoleLevelRotate>().set_enabled(false);
}

void FindHoleGameMenus::LevelCompleted() {
    if (ended_) return;
    ended_ = true;
    stop_wheel();
    PauseButton->set_active(false);
    hub::play("MazeHole");
    delay(panel_wait, [this] { ShowLevelCompleteDialog(); });
}

void FindHoleGameMenus::GameOver() {
    if (ended_) return;
    ended_ = true;
    ballSplatSound->play();
    // The explosion is a child of the ball and would vanish with it, so it is detached before the
    // ball is destroyed below.
    ExplosionParticle->set_parent(nullptr);
    ExplosionParticle->set_active(true);
    stop_wheel();
    timer->set_active(false);
    PauseButton->set_active(false);
    destroy(maze_->at("Ball"));
    shake(Camera::main()->object(), 0.12f, 0.35f);
    delay(panel_wait, [this] { ShowGameOverMenu(); });
}

void FindHoleGameMenus::ShowGameOverMenu() {
    open(*GameOverMenu);
}

void FindHoleGameMenus::ShowLevelCompleteDialog() {
    open(*LevelCompletedDialog);
    timer->set_active(false);
    PauseButton->set_active(false);
    play_object("levelCompleteSound");
    stop_wheel();
    const int number = level + 1;
    // With level at 4 the number is 5: this stores 6 in "levelUnlock", and the stars go to
    // "level5Stars". The menu's buttons read the same keys.
    raise("levelUnlock", number + 1);
    raise("level" + std::to_string(number) + "Stars", stars_for(FindHoleVars::levelTimer));
}

}  // namespace vt::tilt_maze
