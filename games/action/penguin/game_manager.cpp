/*
 * Takes a level from the first press to its end and carries a checkpoint over the reload of the
 * scene. A press turns Menu into Playing; a defeat reloads the scene after a pause, and a success
 * stores the progress and shows the result. The checkpoint saves the counts in PA_GlobalValue,
 * whose static values outlive the scene, and puts them back when the scene starts anew.
 */
#include "games/action/penguin/game_manager.h"

#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/motion/animator.h"
#include "engine/physics/contact.h"
#include "engine/scene/scenes.h"
#include "games/action/penguin/global_value.h"
#include "games/action/penguin/menu_manager.h"
#include "games/action/penguin/progress.h"
#include "games/action/penguin/sound_manager.h"

namespace vt::penguin {

using Global = PA_GlobalValue;

void PA_GameManager::on_started() {
    state = GameState::Menu;
    player = first_of<PA_PlayerController>();
}

void PA_GameManager::on_frame() {
    Input::pressed("escape");  // a phone's Back key belongs to the level: it begins the run as all keys do
    // GameSuccess sets the state back to Menu, so without won_ a press on the result panel would
    // begin the run again.
    if (Input::anything_pressed() && state != GameState::Playing && !won_) Play();
}

void PA_GameManager::Play() {
    state = GameState::Playing;
    player->Play();
}

void PA_GameManager::GameOver() {
    // The state leaves Playing just below, so a second deadly hit neither starts another reload
    // nor repeats the sound.
    if (state != GameState::Playing) return;
    state = GameState::Menu;
    run(Restartcheckpoint(2));
    PA_SoundManager::PlaySfx(soundFail, 0.5f);
    player->Dead();
}

Sequence PA_GameManager::Restartcheckpoint(float time) {
    co_await seconds(time);
    Scenes::reload();
}

void PA_GameManager::GameSuccess() {
    state = GameState::Menu;
    won_ = true;
    const int world = Global::worldPlaying, level = Global::levelPlaying;
    // Winning an earlier level again opens nothing: with 5 as the highest, level 3 changes nothing
    // and level 5 opens 6.
    if (level >= progress::highest_level(world)) progress::open_level(world, level + 1);
    // Stored before the panel opens, so that anything read from the progress then includes this
    // run.
    keep_best();
    PA_MenuManager::Instance()->ShowLevelComplete();
    PA_SoundManager::PlaySfx(soundSuccess);
    // Tested for equality, so that finishing world 1 again when world 3 is reached does not call
    // open_world(2).
    if (isFinishWorld && progress::world_reached() == world) progress::open_world(world + 1);
}

void PA_GameManager::keep_best() {
    const int world = Global::worldPlaying, level = Global::levelPlaying;
    // An equal or lower score leaves the stars alone too.
    if (score <= progress::best(world, level)) return;
    progress::set_best(world, level, score);
    // Tested from the top, so the limits must rise. With 100, 500 and 1000, a score of 640 earns
    // two stars.
    const int rating = score >= star3 ? 3 : score >= star2 ? 2 : score >= star1 ? 1 : 0;
    progress::set_stars(world, level, std::max(progress::stars(world, level), rating));
}

void PA_CheckPoint::on_started() {
    player = first_of<PA_PlayerController>();
    if (!Global::checkpoint) return;
    const vec3 here = transform().position();
    Transform& penguin = player->transform();
    // The penguin keeps its own z, and the camera below takes over only x, keeping its height.
    penguin.set_position({here.x, here.y, penguin.position().z});
    Transform& camera = Camera::main()->transform();
    camera.set_position({here.x, camera.position().y, camera.position().z});
    PA_GameManager::Stars() = Global::checkpointstars;
    PA_GameManager::Bullets() = Global::checkpointbullet;
    PA_GameManager::Score() = Global::checkpointscore;
    raise_flag();
}

void PA_CheckPoint::on_trigger_enter(const Contact& contact) {
    const auto* penguin = contact.other.get<PA_PlayerController>();
    // Once set, the checkpoint keeps its first counts: passing it again after a restart saves
    // nothing.
    if (!penguin || Global::checkpoint) return;
    Global::checkpoint = true;
    Global::isUsingJetpack = penguin->isUsingJetPack;
    Global::checkpointstars = PA_GameManager::Stars();
    Global::checkpointbullet = PA_GameManager::Bullets();
    Global::checkpointscore = PA_GameManager::Score();
    PA_SoundManager::PlaySfx(checkpointSound, 0.5f);
    raise_flag();
}

void PA_CheckPoint::raise_flag() {
    need<Animator>().trigger("Raise");
}

}  // namespace vt::penguin
