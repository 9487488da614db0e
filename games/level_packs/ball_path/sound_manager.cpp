/*
 * Puts a source for each effect, an endless roll and the music on its own object, and lets the
 * player's sound setting decide what is heard. on_created fills the references, so it has to run
 * before follow_switch, which uses the music. PlaySound reads the setting at each call and drops
 * the sound when it is off.
 */
#include "games/level_packs/ball_path/sound_manager.h"

#include "engine/sound/sound.h"
#include "games/level_packs/ball_path/game_manager.h"
#include "hub/game.h"

namespace vt::ball_path {

void BS_SoundManager::on_created() {
    instance = *this;
    moveTileSound = hub::add_sound(object(), "BallTileMove");
    star1Sound = hub::add_sound(object(), "BallStar1");
    star2Sound = hub::add_sound(object(), "BallStar2");
    star3Sound = hub::add_sound(object(), "BallStar3");
    pathCompletedSound = hub::add_sound(object(), "BallPathCompleted");
    hintSound = hub::add_sound(object(), "BallHint");
    scoreSound = hub::add_sound(object(), "BallScore");
    goalSound = hub::add_sound(object(), "BallGoal");
    rollSound = hub::add_endless_sound(object(), "BallRoll", 0.5f);
    music = hub::add_music(object());
    music->set_clip(hub::music("BGM_07"));
}

void BS_SoundManager::PlaySound(SoundSource& source) {
    if (BS_GameManager::soundEnabled) source.play();
}

void BS_SoundManager::follow_switch() {
    Sound::set_effects_on(BS_GameManager::soundEnabled);
    // A call while the music already plays leaves it alone, so it does not begin again.
    if (!BS_GameManager::soundEnabled)
        music->stop();
    else if (!music->playing())
        PlaySound(*music);
}

}  // namespace vt::ball_path
