#pragma once

#include "engine/sound/sound_source.h"
#include "hub/singleton.h"

namespace vt::helicopter {

/// All that the game lets hear, by its occasion.
enum class Effect {
    getCoin,
    click,  // the hangar opens and closes
    playerExplode,
    enemyShootSinger,
    enemyShootSpread,
    enemyShootRocket,
    rescue,
    explodeTower,
    enemySmallExplode,
    enemyMediumExplode,
    shootHitEnemy,
    victory,
    gamesucess,  // three calls after a win
    great,
    xiaoyang,
    playagain,  // and three after a loss
    boy,
    ganbugan,
    readygo,
    takeDamage,
};

/// Plays the game's sounds. Those of the flight are silent when the player has stored that.
class Helicopter_SoundManager : public MonoSingleton<Helicopter_SoundManager> {
  public:
    Ref<SoundSource> chopGoingLoop;

    static void play(Effect effect);
    void stop_chopping();
};

}  // namespace vt::helicopter
